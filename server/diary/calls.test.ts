/*
 * Runs the diary's calls against a test service, with a temporary folder for each test. Database
 * and secret lie in that folder, so a test can close the service, call start() again and find the
 * same user and entries. The tests move the service's clock with service.wait, in seconds, so the
 * dates they expect are fixed.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { DiaryEntry } from '@/domain/records/account/diary'
import { mergeAccounts } from '@/server/account/accounts'
import { type TestService, testService } from '@/server/testing'
import { userById } from '@/server/users/user'
import { REGIONS, weatherOn } from './practiceWeather'

const PHONE = '01011112222'
const HOUR = 3600

let folder: string
let service: TestService
let me: Awaited<ReturnType<TestService['signIn']>>
/**
 * Signs in with the same number after each restart, so `me` stays the same user.
 */
const start = async () => {
  service = await testService({ folder })
  me = await service.signIn(PHONE)
}
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'diary-'))
  return start()
})
afterEach(async () => {
  await service.close()
  rmSync(folder, { recursive: true })
})

const write = async (body: string, weather?: string): Promise<DiaryEntry> =>
  (await me.call('POST', '/diary', { body, weather })).body.entry
const entries = async (): Promise<DiaryEntry[]> => (await me.call('GET', '/diary')).body.entries

// Fifteen hours take the user from December 1 into December 2. In Los Angeles it is still December
// 1 at that moment, so the entry written last comes second, ahead of the older one of the same
// day.
test('entries are dated where the user is, and come newest day first', async () => {
  await write(' 아침 ')
  await service.wait(15 * HOUR)
  await write('자정')
  await me.call('POST', '/me/timezone', { timezone: 'America/Los_Angeles' })
  await write('도착')
  expect((await entries()).map(({ day, body }) => `${day} ${body}`)).toEqual([
    '2026-12-02 자정',
    '2026-12-01 도착',
    '2026-12-01 아침',
  ])
  expect((await me.call('GET', '/diary?limit=1')).body).toMatchObject({ entries: [{ body: '자정' }], total: 3 })
})

test('a change keeps the day, and the weather unless one is sent; a deleted entry is gone', async () => {
  // The version is left out of the comparison, since a change may alter it; the day must stay,
  // even 24 hours later.
  const { version: _, ...entry } = await write('비', 'rain')
  const path = `/diary/${entry.id}`
  await service.wait(24 * HOUR)
  expect((await me.call('PATCH', path, { body: '소나기' })).body.entry).toMatchObject({ ...entry, body: '소나기' })
  await me.call('PATCH', path, { body: '갬', weather: null })
  expect(await entries()).toMatchObject([{ ...entry, body: '갬', weather: null }])

  expect((await me.call('DELETE', path)).status).toBe(204)
  expect((await me.call('PATCH', path, { body: '또' })).status).toBe(404)
  expect(await entries()).toEqual([])
})

test.each([
  ['POST', '/diary', { body: ' \n ' }, '일기를 한 줄 적어 주세요.'],
  ['POST', '/diary', { body: '가'.repeat(2001) }, '일기는 2000자까지 쓸 수 있어요.'],
  ['POST', '/diary', { body: '우박', weather: 'hail' }, undefined],
  ['PUT', '/me/weather-region', { code: '0000' }, '찾을 수 없는 동네예요.'],
])('%s %s refuses bad input (%#)', async (method, path, body, message) => {
  const answer = await me.call(method, path, body)
  expect([answer.status, answer.body.message]).toEqual([400, message])
})

test('the database holds none of the words, and only its own secret opens them', async () => {
  const words = '아무도 모르는 이야기'
  const { id } = await write(words)
  await me.call('PATCH', `/diary/${id}`, { body: `${words} 🌙` })
  // In WAL mode fresh rows can lie in service.db-wal, so every file whose name begins with
  // service.db is searched. Finding the id shows that the entry is there at all.
  const files = readdirSync(folder).filter(name => name.startsWith('service.db'))
  const stored = Buffer.concat(files.map(name => readFileSync(join(folder, name))))
  expect([stored.includes(id), stored.includes('이야기')]).toEqual([true, false])

  await service.close()
  await start()
  expect(await entries()).toMatchObject([{ body: `${words} 🌙` }])

  await service.close()
  const secret = join(folder, 'secret')
  const key = readFileSync(secret)
  // Any text that isn't blank is accepted as the key, so the service starts, but the old entry
  // doesn't open.
  writeFileSync(secret, 'another')
  await start()
  await write('새로 쓴 줄')
  expect(await entries()).toMatchObject([{ body: '새로 쓴 줄' }, { body: '이 일기는 열 수 없어요.' }])
  // Saving the placeholder would overwrite a cipher text that the old key still opens, as the next
  // restart shows.
  expect((await me.call('PATCH', `/diary/${id}`, { body: '이 일기는 열 수 없어요.' })).status).toBe(409)

  await service.close()
  writeFileSync(secret, key)
  await start()
  expect(await entries()).toMatchObject([{ body: '이 일기는 열 수 없어요.' }, { body: `${words} 🌙` }])
})

// An entry is bound to its own id and not to its user, so it can change accounts without being
// encrypted again.
test('entries stay readable when their account is merged into another', async () => {
  await write('옛 계정에서')
  const other = await service.signIn('01033334444')
  mergeAccounts(service.service, userById(service.service, other.user.id), userById(service.service, me.user.id))
  expect((await other.call('GET', '/diary')).body.entries).toMatchObject([{ body: '옛 계정에서' }])
})

test('with a district, entries without weather get that of their own day, once', async () => {
  await write('첫날')
  await write('천둥', 'storm')
  expect((await me.call('GET', '/me/weather')).body).toEqual({ region: null, weather: null, filled: 0 })
  await service.wait(48 * HOUR)

  const { sido } = (await me.call('GET', '/weather/regions')).body
  expect(sido).toHaveLength(17)
  const { code, name } = sido[0].regions[0]
  expect(name).toBe('종로구 · 연습 날씨')
  const [then, now] = [weatherOn('2026-12-01', code), weatherOn('2026-12-03', code)]
  // Were both alike, the test couldn't tell the weather of an entry's own day from today's.
  expect(then).not.toBe(now)
  const local = { region: { code, sido: '서울', name }, weather: now }
  expect((await me.call('PUT', '/me/weather-region', { code })).body).toEqual({ ...local, filled: 1 })

  await write('셋째 날')
  expect((await me.call('GET', '/me/weather')).body).toEqual({ ...local, filled: 1 })
  expect((await me.call('GET', '/me/weather')).body.filled).toBe(0)
  expect((await entries()).map(({ weather }) => weather)).toEqual([now, 'storm', then])
})

// The season is the month divided by three, rounded down, modulo four: 12 and 2 give 0 for winter,
// 3 gives 1, 11 gives 3. Only winter has snow among its odds.
test.each([
  ['2026-12-01', true],
  ['2027-02-28', true],
  ['2027-03-01', false],
  ['2026-11-30', false],
])('it snows in winter only: %s', (day, snows) => {
  expect(REGIONS.some(({ code }) => weatherOn(day, code) === 'snow')).toBe(snows)
})
