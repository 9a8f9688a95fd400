/*
 * Registers the calls that list, write, change and delete diary entries, and those for the weather
 * of the user's district. An entry is encrypted in save() and decrypted in opened(), so its text
 * is readable only between the two, while day and weather are stored in the open for SQL to sort
 * and filter by. Changing and deleting both fetch the entry through called() first. Weather is
 * filled in afterwards, when the user asks for it or sets a district.
 */
import { TZDate } from '@date-fns/tz'
import { z } from 'zod'
import { DIARY_MAX_LENGTH } from '@/domain/diary/diaryDays'
import type { DiaryEntry } from '@/domain/records/account/diary'
import { WEATHERS } from '@/domain/records/account/diary'
import { toISODate } from '@/domain/time/isoDate'
import type { UserRow } from '@/server/core/requests/auth'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { typed } from '@/server/core/requests/typed'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { decrypt, encrypt } from './cipher'
import { REGION_GROUPS, REGIONS, weatherOn } from './practiceWeather'

/**
 * The queries below spell this kind out in their SQL, so both must change together.
 */
const KIND = 'diary'
/** In place of one entry's text, so that the others can still be read. */
const UNREADABLE = '이 일기는 열 수 없어요.'

type StoredEntry = Omit<DiaryEntry, 'body'> & { encryptedBody: string }

const listQuery = z.object({ limit: z.coerce.number().int().min(1).default(60) })
const entryBody = z.object({
  body: typed('일기는', DIARY_MAX_LENGTH).min(1, '일기를 한 줄 적어 주세요.'),
  weather: z.enum(WEATHERS.map(({ key }) => key)).nullish(),
})
const regionBody = z.object({
  code: z.enum(
    REGIONS.map(({ code }) => code),
    '찾을 수 없는 동네예요.',
  ),
})

/** The one-line diary, whose texts are stored encrypted, and the weather with which its days are stamped. */
export function diaryCalls(service: Service) {
  const { http, db, items, clock, auth } = service
  const { diary, weather } = ENDPOINTS
  // One key serves the entries of all users; what tells them apart in the cipher is the entry's
  // id.
  const key = auth.keyFor('diary')

  // At 20:00 UTC on December 1 this gives December 2 for a user in Asia/Seoul.
  const todayOf = ({ zone }: UserRow) => toISODate(new TZDate(clock.now(), zone))
  const opened = ({ encryptedBody, ...entry }: StoredEntry): DiaryEntry =>
    versioned({ ...entry, body: decrypt(key, entry.id, encryptedBody) ?? UNREADABLE })
  // Storing under an id that exists keeps the time it was first stored, so a changed entry doesn't
  // move up in the list.
  const save = (user: UserRow, { body, ...entry }: DiaryEntry) => {
    const stored: StoredEntry = { ...entry, encryptedBody: encrypt(key, entry.id, body) }
    items.put(user.id, KIND, entry.id, stored)
    return { entry: opened(stored) }
  }

  http.get(diary.list, { query: listQuery }, ({ user, query }) => {
    // Count and list share this condition, so the total ignores the limit: of three entries,
    // limit=1 gives one and a total of 3.
    const [entriesOf, ofUser] = ["from items where userId = ? and kind = 'diary'", user.id]
    const total = db.one<{ count: number }>(`select count(*) as count ${entriesOf}`, ofUser)?.count ?? 0
    // After a flight to the east or west, a later entry may have an earlier day.
    const newest = db.all<{ data: StoredEntry }>(
      `select data ${entriesOf} order by data ->> 'day' desc, at desc, rowid desc limit ?`,
      ofUser,
      query.limit,
    )
    return { entries: newest.map(({ data }) => opened(data)), total }
  })

  http.post(diary.create, { body: entryBody }, ({ user, body }) =>
    save(user, { id: newId(), day: todayOf(user), body: body.body, weather: body.weather ?? null }),
  )

  // The lookup includes the user's id, so another user's entry is simply not found. An entry that
  // can't be decrypted still passes, and so can be deleted.
  const called = ({ user, params, query }: RecordCall & { query: z.output<typeof began> }) => {
    const entry = items.get<StoredEntry>(user.id, KIND, params.id)
    if (!entry) throw notFound()
    requirePresent(query.from, opened(entry))
    return entry
  }

  http.patch(diary.item(':id'), { body: entryBody, query: began }, call => {
    const { user, body } = call
    const before = called(call)
    // The key that opens it may come back.
    if (decrypt(key, before.id, before.encryptedBody) === null) throw new Refusal(409, 'unreadable', UNREADABLE)
    // What was sent goes last: without a weather the old one stays, while null clears it. The day
    // never changes.
    return save(user, { id: before.id, day: before.day, weather: before.weather, ...body })
  })

  http.delete(diary.item(':id'), { query: began }, call => {
    items.remove(call.user.id, KIND, called(call).id)
  })

  /** Today's weather where the user lives. Entries that have none get that of their own day. */
  const localWeather = (user: UserRow) => {
    const region = REGIONS.find(({ code }) => code === user.data.weatherRegion)
    if (!region) return { region: null, weather: null, filled: 0 }
    const bare = db.all<{ data: StoredEntry }>(
      "select data from items where userId = ? and kind = 'diary' and data ->> 'weather' is null",
      user.id,
    )
    // The cipher text is copied as it is, so entries that can't be opened get their weather too.
    for (const { data: entry } of bare)
      items.put(user.id, KIND, entry.id, { ...entry, weather: weatherOn(entry.day, region.code) })
    return { region, weather: weatherOn(todayOf(user), region.code), filled: bare.length }
  }

  http.get(weather.regions, {}, () => ({ sido: REGION_GROUPS }))
  // This get also writes, so finding the bare entries and filling them is one transaction.
  http.get(weather.mine, {}, ({ user }) => db.tx(() => localWeather(user)))
  http.put(weather.setRegion, { body: regionBody }, ({ user, body }) =>
    db.tx(() => localWeather(changeUser(service, user.id, { weatherRegion: body.code }))),
  )
}
