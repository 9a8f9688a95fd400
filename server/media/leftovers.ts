import { daysAfter } from '@/domain/time/calendarDay'
import { HW_PREFIX } from '@/formats/handwrittenBody'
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

const filesIn = (text: string) => [...text.matchAll(NAMED)].flatMap(([, file]) => file ?? [])

/** The files that any record names, or any but those of one user. What a job has done is over. */
function namedFiles({ db }: Service, exceptUserId: string | null = null) {
  const named = new Set<string>()
  const tables = db.all<{ name: string }>(
    `select tables.name from sqlite_master as tables join pragma_table_info(tables.name) as columns
      where tables.type = 'table' and columns.name = 'data' and tables.name <> 'media'`,
  )
  for (const { name } of tables) {
    // Handwritten pages are long, and name their photos at the end.
    const rowsAfter = `select rowid as place, substr(data, instr(data, '/uploads/')) as text from ${name}
      where rowid > ?1 and instr(data, '/uploads/') and (?2 is null or ${name === 'users' ? 'id' : 'userId'} is not ?2)
        ${name === 'jobs' ? "and state = 'pending'" : ''}
      order by rowid limit ${ROWS_AT_ONCE}`
    let rows: { place: number; text: string }[] = []
    do {
      rows = db.all(rowsAfter, rows.at(-1)?.place ?? 0, exceptUserId)
      for (const { text } of rows) for (const file of filesIn(text)) named.add(file)
    } while (rows.length === ROWS_AT_ONCE)
  }
  return named
}

/** For queries: whether a photo may stick on a page by hand that was sealed, where nobody can look. */
const MAY_BE_SEALED = `type = 'photo' and userId in (
  select userId from letters where instr(data, '"body":"${SEAL_PREFIX}')
  union select coalesce(fromUserId, '') from received where instr(data, '"body":"${SEAL_PREFIX}'))`

/**
 * Finds the photos that others may see on a page by hand that a user has sealed. Each was put up for its page alone, so
 * one that is named elsewhere is none of them, unless that is another page, of which the sealed one may be a copy.
 */
function sealedPhotosOf(service: Service, userId: string) {
  const { db } = service
  const sealed = db.one(
    `select id from received where fromUserId = ?1 and userId is not ?1 and instr(data, '"body":"${SEAL_PREFIX}')`,
    userId,
  )
  if (!sealed) return () => false
  const named = namedFiles(service)
  const pages = ['letters', 'received'].flatMap(table =>
    db.all<{ body: string }>(
      `select data ->> 'body' as body from ${table} where userId = ? and instr(data, '"body":"${HW_PREFIX}')`,
      userId,
    ),
  )
  const onPages = new Set(pages.flatMap(({ body }) => filesIn(body)))
  return ({ type }: StoredMedia, name: string) => type === 'photo' && (!named.has(name) || onPages.has(name))
}

/** Deletes an account's files, but for what others have: in their letters, with gifts, or as a person's picture. */
export function removeMedia(service: Service, userId: string) {
  const { db } = service
  const files = db.all<StoredMedia>('select * from media where userId = ?', userId)
  if (files.length === 0) return
  const ofOthers = namedFiles(service, userId)
  const isSealed = sealedPhotosOf(service, userId)
  for (const file of files) {
    const [name = ''] = filesIn(file.path)
    if (!ofOthers.has(name) && !isSealed(file, name)) dropMedia(service, file)
  }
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
