import { daysAfter } from '@/domain/time/calendarDay'
import { SEAL_PREFIX } from '@/formats/sealedBody'
import { everyMorning } from '@/server/core/time/everyMorning'
import type { Service } from '@/server/service'
import { dropMedia, type StoredMedia } from './store'

// A photo, video or recording outlives whatever was deleted with it: others may have the same file. It goes once no record
// has named it for a while.

/** Until then somebody may have the deleted letter open, or go on with it on another device. */
const ONCE_NAMED_DAYS = 60
/** A file that no record has named yet may belong to a letter that lies unfinished on a phone. */
const NEVER_NAMED_DAYS = 365

const ROWS_AT_ONCE = 200

/** A file's name without its ending, so that a thumbnail stands for its picture. */
const NAMED = /\/uploads\/(?:s\/[^/"]+\/)?([\da-f-]{36})/g

/** The files that any record names. What a job has done is over. */
function namedFiles({ db }: Service) {
  const named = new Set<string>()
  const tables = db.all<{ name: string }>(
    `select tables.name from sqlite_master as tables join pragma_table_info(tables.name) as columns
      where tables.type = 'table' and columns.name = 'data' and tables.name <> 'media'`,
  )
  for (const { name } of tables) {
    // Handwritten pages are long, and name their photos at the end.
    const rowsAfter = `select rowid as place, substr(data, instr(data, '/uploads/')) as text from ${name}
      where rowid > ? and instr(data, '/uploads/') ${name === 'jobs' ? "and state = 'pending'" : ''}
      order by rowid limit ${ROWS_AT_ONCE}`
    let rows: { place: number; text: string }[] = []
    do {
      rows = db.all(rowsAfter, rows.at(-1)?.place ?? 0)
      for (const { text } of rows) for (const [, file] of text.matchAll(NAMED)) if (file) named.add(file)
    } while (rows.length === ROWS_AT_ONCE)
  }
  return named
}

/** For queries: whether a photo may stick on a page by hand that was sealed, where nobody can look. */
const MAY_BE_SEALED = `type = 'photo' and userId in (
  select userId from letters where instr(data, '"body":"${SEAL_PREFIX}')
  union select coalesce(fromUserId, '') from received where instr(data, '"body":"${SEAL_PREFIX}'))`

/** Deletes an account's files, but for what others keep: with letters that reached them, with gifts, or as a person's picture. */
export function removeMedia(service: Service, userId: string) {
  const { db } = service
  const isKeptIn = ['received', 'gifts', 'people'].map(
    table => `exists (select 1 from ${table} where ${table}.userId is not media.userId and instr(${table}.data, path))`,
  )
  const isSealed = `type = 'photo' and exists (select 1 from received where fromUserId = media.userId
    and received.userId is not media.userId and instr(data, '"body":"${SEAL_PREFIX}'))`
  const own = 'select * from media where userId = ?'
  const files = db.all<StoredMedia>(`${own} and not (${[...isKeptIn, isSealed].join(' or ')})`, userId)
  for (const file of files) dropMedia(service, file)
  // From now on they are nobody's.
  db.run("update media set userId = '' where userId = ?", userId)
}

export function leftovers(service: Service) {
  const { db, clock } = service
  const inDays = (days: number) => daysAfter(clock.now(), days).toISOString()
  everyMorning(service, 'leftovers', () => {
    db.run(
      `update media set keptUntil = ?
        where substr(path, length('/uploads/') + 1, 36) in (select value from json_each(?)) or ${MAY_BE_SEALED}`,
      inDays(ONCE_NAMED_DAYS),
      JSON.stringify([...namedFiles(service)]),
    )
    db.run('update media set keptUntil = ? where keptUntil is null', inDays(NEVER_NAMED_DAYS))
    const files = db.all<StoredMedia>('select * from media where keptUntil < ?', clock.iso())
    for (const file of files) dropMedia(service, file)
  })
}
