/*
 * Builds database files as they stood at some earlier step, opens them again with the full list of
 * steps, and checks what became of the rows. `SCHEMA_STEPS.slice(0, n)` gives a database that has
 * taken n steps, so what such a test puts in is first changed by step n + 1. This holds only while
 * steps are added at the end. Other tests go through a whole service on the same folder, to see
 * that it starts on old data, sends what is due and leaves no deleted text behind. Every test has
 * a new folder, shared through `folder` and `file`, and closes one connection before it opens the
 * next.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'
import { StartFailure } from '@/server/dataFolder'
import type { StoredLetter } from '@/server/letters/letters'
import { testService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf, save } from '@/server/testMembers'
import { itemsIn, openDb } from './db'
import { SCHEMA_STEPS } from './schema'

let folder: string
let file: string
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'velu-db-'))
  file = join(folder, 'service.db')
  writeFileSync(join(folder, 'secret'), 'key')
})
afterEach(() => rmSync(folder, { recursive: true }))

const NOTES = "create table notes (text); insert into notes values ('안녕')"
const STARS = 'alter table notes add column stars default 0'

/**
 * If a step throws, `openDb` closes its own connection before the error gets here, so no handle
 * stays open on the file.
 */
const notesAfter = (...steps: string[]) => {
  const db = openDb(file, steps)
  const notes = db.all('select * from notes')
  db.close()
  return notes
}

test('a database takes each step once, and keeps what it holds', () => {
  notesAfter(NOTES)
  notesAfter(NOTES, STARS)
  // The third opening finds `user_version` at 2 and runs nothing. Were a step taken twice, `create
  // table notes` would already fail on the table that is there.
  expect(notesAfter(NOTES, STARS)).toEqual([{ text: '안녕', stars: 0 }])
})

test('what was deleted can’t be found in the file any more', async () => {
  const service = await testService({ folder })
  const minsu = await member(service, '01011112222', '민수')
  const { message } = (await save(minsu, [], { body: '아무한테도 하지 못한 말' })).body
  await minsu.call('DELETE', `/messages/${message.id}`)
  writeFileSync(join(folder, 'media', '.half-arrived'), '사진')
  await service.close()
  // Reads the raw bytes of the database and of any file beside it whose name starts alike. The
  // text can be gone only because `secure_delete` overwrites freed pages and `close` empties the
  // write-ahead log into the main file. The name is compared too, so that a failure tells which
  // file still holds the text.
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(name =>
    name.startsWith('service'),
  ))
    expect([name, readFileSync(join(folder, name)).includes('아무한테도')]).toEqual([name, false])
  // Only a new start clears away the upload that broke off, so the service is opened once more
  // before the folder is looked at.
  await (await testService({ folder })).close()
  expect(readdirSync(join(folder, 'media'))).not.toContain('.half-arrived')
})

test('an update that fails halfway leaves the database as it was', () => {
  notesAfter(NOTES)
  expect(() => notesAfter(NOTES, STARS, 'drop table missing')).toThrow('missing')
  // Opening with one step checks both halves of the rollback. A count above 1 would be refused as
  // newer, and a `stars` column left over would show up in the row.
  expect(notesAfter(NOTES)).toEqual([{ text: '안녕' }])
})

test('a data folder from before the steps were counted opens, and what waits in it goes out', async () => {
  const old = openDb(file, SCHEMA_STEPS.slice(0, 1))
  const phone = '01011112222'
  old.put('users', { id: 'old', phone, zone: 'Asia/Seoul', createdAt: '2026-01-01', data: { name: '민수' } })
  const letter = { id: 'due', status: 'scheduled', createdAt: '2026-01-01', updatedAt: '2026-01-01' }
  const data = { ...letter, deliveryMode: 'scheduled_share', body: '', recipients: [{ id: 'self' }], attachments: [] }
  old.put('letters', { ...letter, userId: 'old', mode: data.deliveryMode, dueAt: '2026-06-01', isPrivate: 0, data })
  // A count of 0 makes the next opening run the first step again over tables that exist, which
  // works only because they are created with "if not exists".
  old.run('pragma user_version = 0')
  old.close()

  const service = await testService({ folder })
  await service.wait(1)
  const writer = await service.signIn(phone)
  const written = await letters(writer)
  await service.close()
  expect(writer.user).toMatchObject({ id: 'old', name: '민수' })
  expect(written).toMatchObject([{ id: 'due', status: 'sent' }])
})

test('a data folder that an earlier version has written opens with all its letters, and they go on to whom they are for', async () => {
  const earlier = openDb(file, [readFileSync(join(__dirname, 'earlierData.sql'), 'utf8')])
  // The whole dump went in as one step and was counted as 1. Set to 4, the count lets the next
  // opening go on with the fifth step.
  earlier.run('pragma user_version = 4')
  earlier.close()

  const service = await testService({ folder, startsAt: new Date('2026-12-02') })
  const titles = async (user: Member) => (await mailbox(user)).map(({ title }: { title: string }) => title)
  const minsu = await service.signIn('01011112222')
  const jiyeong = await service.signIn('01033334444')
  const hana = await service.signIn('01077778888')
  const written = (await letters(minsu)).map(({ title }: { title: string }) => title)
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  const unlocked = (await minsu.call('GET', '/memorials', undefined, { 'x-private-view': token })).body.memorials
  const [gift] = (await jiyeong.call('GET', '/me/velu-gifts/pending')).body.gifts
  const [diary] = (await minsu.call('GET', '/diary')).body.entries
  // Gathered before the clock moves on, since the 24 days that follow bring 지영 two more letters.
  const found = [await titles(jiyeong), await titles(hana), await titles(minsu), unlocked.length, gift.ml, diary.body]
  for (const days of [9, 15]) await service.wait(days * 86_400)
  const later = await titles(jiyeong)
  await service.close()

  expect(written.sort()).toEqual(['날짜', '둘에게', '떠난 뒤', '매년', '문자로', '선물', '임시'])
  expect(found).toEqual([['둘에게', '선물'], ['문자로'], ['전에'], 2, 1030, '첫눈이 왔다'])
  expect(later).toEqual(['매년', '날짜', '둘에게', '선물'])
})

test('letters from before their counts were kept are counted like new ones, and lose the note for their writer', async () => {
  const service = await testService({ folder })
  const writer = await member(service, '01011112222', '민수')
  const to = [await personOf(writer, { name: '지영' })]
  // Each body takes another way through the count. SQLite's `length` gives 3 for '꽃 🌷', where
  // JavaScript's gives 4. Handwriting counts its `handwrittenText`, so 3 for '손으로' and null
  // without one, and a sealed body counts as null. The practice note makes `isByHand` false unless
  // `bodyHandEdited` is set.
  for (const fields of [
    { body: '꽃 🌷', deliveryMode: 'date' },
    { body: `힘내\n\n${PRACTICE_NOTE}` },
    { body: PRACTICE_NOTE, bodyHandEdited: true },
    { body: 'hw1:strokes' },
    { body: 'hw1:strokes', handwrittenText: '손으로' },
    { body: 'seal1:c2VjcmV0' },
  ])
    await save(writer, to, fields)
  const { db } = service.service
  const rows = db.all<{ data: StoredLetter; counted: string; storedUntil: null }>('select * from letters')
  await service.close()

  const earlierFile = join(folder, 'earlier.db')
  const earlier = openDb(earlierFile, SCHEMA_STEPS.slice(0, 3))
  // Neither column exists after three steps, and `put` names every key of the row in its insert,
  // so both must go.
  for (const { counted: _, storedUntil: __, ...row } of rows) {
    const { isPractice, ...data } = row.data
    const body = isPractice ? `${data.body}\n\n${PRACTICE_NOTE}` : data.body
    earlier.put('letters', { ...row, data: { ...data, body } })
  }
  earlier.close()
  const updated = openDb(earlierFile)
  // Named `data` because `readRow` parses only the column of that name; `counted` in `rows` stays
  // text and is parsed below.
  const counted = updated.all<{ data: object }>('select counted as data from letters').map(({ data }) => data)
  const bodies = updated.all<{ body: string }>("select data ->> 'body' as body from letters").map(({ body }) => body)
  updated.close()
  expect(bodies).toContain('힘내')
  expect(bodies).toEqual(rows.map(({ data }) => data.body))
  expect(counted).toHaveLength(6)
  expect(counted).toMatchObject(rows.map(row => JSON.parse(row.counted)))
})

test('gifts from before their givers could leave are kept, in their order', () => {
  const earlier = openDb(file, SCHEMA_STEPS.slice(0, 4))
  const gift = { userId: 'a', fromUserId: 'b', receivedId: 'r', createdAt: '2026-01-01', data: { ml: 100 } }
  // The ids run against the alphabet and the dates are equal, so only the rowid can tell the order
  // that the copy into the new table must keep.
  for (const id of ['second', 'first']) earlier.put('gifts', { id, ...gift })
  const before = earlier.all('select * from gifts order by rowid')
  earlier.close()
  const updated = openDb(file)
  const kept = updated.all('select * from gifts order by rowid')
  updated.put('gifts', { id: 'third', ...gift, fromUserId: null })
  updated.close()
  // The updated rows have a column more, `fromPersonId`, so they are matched rather than compared
  // as equal.
  expect(kept).toMatchObject(before)
})

test('a video from before its voice was noted has the one that was there when it was made', () => {
  const earlier = openDb(file, SCHEMA_STEPS.slice(0, 12))
  const letter = { userId: 'a', status: 'scheduled', isPrivate: 0, createdAt: '2026-01-01', updatedAt: '2026-01-01' }
  for (const [id, narrationStartedAt] of [
    ['before', '2026-03-01'],
    ['after', '2026-05-01'],
    ['none', null],
  ])
    earlier.put('letters', { id, ...letter, data: { narrationStartedAt } })
  earlier.run(`insert into items values ('a', 'voice', 'v', '', '{"createdAt":"2026-04-01"}')`)
  earlier.close()
  const updated = openDb(file)
  const voices = updated.all<{ data: object }>('select data from letters order by rowid').map(({ data }) => data)
  updated.close()
  expect(voices).toMatchObject([{ narrationOwnVoice: false }, { narrationOwnVoice: true }, {}])
  // The empty object above matches anything, so that the field is missing has to be checked by
  // itself.
  expect(voices[2]).not.toHaveProperty('narrationOwnVoice')
})

test('of letters that were deleted before an update no title is left', () => {
  const earlier = openDb(file, SCHEMA_STEPS.slice(0, 13))
  const at = '2026-01-01'
  earlier.put('letters', {
    id: 'there',
    userId: 'a',
    status: 'sent',
    isPrivate: 0,
    createdAt: at,
    updatedAt: at,
    data: {},
  })
  // In the third entry the closing quote before ' · ' is character 3, so all from character 4 on
  // is kept behind the new title. The first keeps its title because its letter exists, the last
  // because it names no letter.
  const entries = [
    ['there', "'봄'"],
    ['gone', "'봄'"],
    ['gone', "'봄' · 3일 보관 · 보낼 편지 1통"],
    [null, "'봄' 맞히기"],
  ]
  for (const [index, [letterId, detail]] of entries.entries())
    earlier.put('ledger', { id: `${index}`, userId: 'a', reason: '', amount: 1, at, letterId, data: { detail } })
  earlier.close()
  const updated = openDb(file)
  const details = updated.all<{ detail: string }>("select data ->> 'detail' as detail from ledger order by id")
  updated.close()
  expect(details.map(({ detail }) => detail)).toEqual([
    "'봄'",
    "'지운 편지'",
    "'지운 편지' · 3일 보관 · 보낼 편지 1통",
    "'봄' 맞히기",
  ])
})

test('who was hidden or blocked before accounts were followed is so still', () => {
  const earlier = openDb(file, SCHEMA_STEPS.slice(0, 6))
  const put = (kind: string, key: string, data: object) =>
    itemsIn(earlier, () => '2026-01-01').put('me', kind, key, data)
  earlier.put('users', { id: 'here', phone: '01011112222', zone: 'Asia/Seoul', createdAt: '2026-01-01', data: {} })
  // An account that exists is followed by its id. The second block finds it through the phone
  // number; the third finds neither the id nor a user with that number, and falls back to the
  // address.
  put('block', 'by account', { phone: '', senderId: 'here' })
  put('block', 'by number', { phone: '01011112222' })
  put('block', 'who has left', { phone: '01033334444', senderId: 'gone' })
  const row = { userId: 'me', isPrivate: 1, createdAt: '2026-01-01', data: {} }
  earlier.put('people', { id: 'hidden', ...row, name: '민지', deleted: 0 })
  const letter = { userId: 'me', state: 'arrived', arrivedAt: '2026-01-01', isPrivate: 0 }
  // The space after the name is trimmed before it is looked up among the receiver's hidden people.
  // The next letter bears the same name, but `selfReply` keeps it out.
  earlier.put('received', { id: 'from who has left', ...letter, data: { fromName: '민지 ' } })
  earlier.put('received', { id: 'from myself', ...letter, data: { fromName: '민지', selfReply: true } })
  earlier.close()

  const updated = openDb(file)
  const blocks = updated.all<{ data: object }>('select data from items').map(({ data }) => data)
  const senders = updated.all('select fromPersonId from received')
  updated.close()
  expect(blocks).toEqual([
    { phone: '', accounts: ['here'], addresses: [] },
    { phone: '01011112222', accounts: ['here'], addresses: [] },
    { phone: '01033334444', accounts: [], addresses: ['01033334444'] },
  ])
  expect(senders).toEqual([{ fromPersonId: 'hidden' }, { fromPersonId: null }])
})

test('letters from before an update load no picture from elsewhere', () => {
  const earlier = openDb(file, SCHEMA_STEPS.slice(0, 10))
  const letter = { userId: 'me', state: 'arrived', arrivedAt: '2026-01-01', isPrivate: 0 }
  for (const image of ['https://elsewhere.example/a.jpg', '/uploads/a.jpg', null]) {
    earlier.put('received', { id: String(image), ...letter, data: { linkPreview: { title: '봄', image } } })
  }
  earlier.put('received', { id: 'no card', ...letter, data: { linkPreview: null } })
  earlier.close()
  const updated = openDb(file)
  const cards = updated.all<{ card: string }>("select data -> 'linkPreview' as card from received order by rowid")
  updated.close()
  // `->` gives JSON text, under a name that `readRow` doesn't parse. A letter without a card gives
  // undefined and a card without a picture null, so the two stay apart.
  expect(cards.map(({ card }) => JSON.parse(card)?.image)).toEqual([null, '/uploads/a.jpg', null, undefined])
})

test('what a day has had before an update does not come again', async () => {
  const old = openDb(file, SCHEMA_STEPS.slice(0, 5))
  const data = { name: '민수', birthdate: '1990-12-01' }
  old.put('users', { id: 'old', phone: '01011112222', zone: 'Asia/Seoul', createdAt: '2026-01-01', data })
  // The update turns this into kind 'period:lettersUnasked' with the key '2026-12-01', so the day
  // is found as done. The user's birthday falls on it too.
  itemsIn(old, () => '').put('', 'morning', 'lettersUnasked', '2026-12-01')
  old.close()

  const service = await testService({ folder })
  await service.wait(1)
  const received = service.service.db.all('select * from received')
  await service.close()
  expect(received).toEqual([])
})

test('a data folder from a newer version is refused in one sentence, and left as it is', async () => {
  const newer = [...SCHEMA_STEPS, NOTES]
  notesAfter(...newer)
  // One start, awaited twice: both expectations look at the same rejection.
  const start = testService({ folder })
  await expect(start).rejects.toThrow(StartFailure)
  await expect(start).rejects.toThrow('from a newer version')
  // The count must still include the extra step: if it had been lowered, `NOTES` would run again
  // and fail on its own table.
  expect(notesAfter(...newer)).toHaveLength(1)
})
