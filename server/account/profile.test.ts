/*
 * Checks what a user can write into their own record and what is refused, ignored or rewarded.
 * Each test starts with a new service and a new account, whose name is empty and whose balance is
 * 100 ml. Changes are mostly sent as PATCH /me and judged by the answer, or by reading the user
 * again where it matters what was stored.
 */
import { type TestService, testService } from '@/server/testing'

let service: TestService
let call: TestService['call']
beforeEach(async () => {
  service = await testService()
  call = (await service.signIn('01012345678')).call
})
afterEach(() => service.close())

const me = async () => (await call('GET', '/me')).body.user

test('a user writes their own record, field by field', async () => {
  const profile = {
    name: '미나',
    birthdate: '1990-05-05',
    gender: 'female',
    avatarUrl: '/avatar/color?hex=ffaa00',
    selfNotes: ['커피를 좋아해요'],
    aliveCheckDays: 30,
    graceHours: 120,
    receivePref: 'scheduled',
  }
  expect((await call('PATCH', '/me', profile)).body.user).toMatchObject(profile)
  // A change of one field leaves all others alone, and spaces around a name are cut off.
  expect((await call('PATCH', '/me', { name: ' 민아 ' })).body.user).toMatchObject({ ...profile, name: '민아' })
})

test('what others must prove or decide is not taken from the user', async () => {
  const before = await me()
  // Fields that the schema doesn't know are dropped, not refused: the call succeeds, and the whole
  // record compares equal to what it was.
  const { status } = await call('PATCH', '/me', {
    phone: '01099999999',
    email: 'other@example.com',
    narrationPoints: 1_000_000,
    isOwner: true,
    guardians: [],
    triggerStatus: 'released',
    id: 'x',
  })
  expect(status).toBe(200)
  expect(await me()).toEqual(before)
})

// Another host, a path that climbs out of its folder, a host without a scheme, and a colour that
// isn't hexadecimal.
test.each(['https://evil.example/a.jpg', '/uploads/../secret', '//evil.example/uploads/a.jpg', '/avatar/color?hex=zz'])(
  'the picture %s leaves the one that is there',
  async avatarUrl => {
    // A picture has to be there first, or the test couldn't tell one that was kept from one that
    // was cleared.
    await call('PATCH', '/me', { avatarUrl: '/uploads/mine.jpg' })
    expect((await call('PATCH', '/me', { avatarUrl })).body.user.avatarUrl).toBe('/uploads/mine.jpg')
  },
)

/**
 * Disguises of the service's name: spaces around it, an invisible character within, Hangul in
 * decomposed form, and words added to it. The name is normalised and stripped of these before the
 * search, and the search looks for the service's name anywhere in it.
 */
const AS_SERVICE = ['벨루', ' 다로미 ', '벨\u200b루', '벨루'.normalize('NFD'), '벨루(공식)', '벨루 고객센터']
const AS_MOTHER = ['엄마', '우리 엄마♥', '외할머니', '엄마 김말순']
test.each([...AS_SERVICE, '나', '지금의 나', ' \u200b나', ...AS_MOTHER, 'bit.ly/5xYz'])(
  'nobody can write letters as the service, as their very reader, as the mother of each, or as a link: %j',
  async name => {
    const answer = await call('PATCH', '/me', { name })
    expect(answer).toMatchObject({ status: 400, body: { message: expect.any(String) } })
    expect((await me()).name).toBe('')
  },
)

// Near misses that have to pass: a kinship word beside a person's name, one that is merely part of
// a name, the whale 벨루가, which is taken out before the search for 벨루, and a dot without the slash
// that would make it a link.
test.each(['민수 엄마', '김말순 할머니', '이모나', '키다리 아저씨', '벨루가', 'Jae.Hyun'])(
  '%s is somebody',
  async name => {
    expect((await call('PATCH', '/me', { name })).body.user).toMatchObject({ name })
  },
)

test('onboarding is over with a birth date or the first letter', async () => {
  // A name alone doesn't finish it.
  expect((await call('PATCH', '/me', { name: '미나' })).body.user.onboarded).toBe(false)
  expect((await call('PATCH', '/me', { birthdate: '1990-05-05' })).body.user.onboarded).toBe(true)
})

test('nobody is born in days to come', async () => {
  expect((await call('PATCH', '/me', { birthdate: '2999-01-01' })).status).toBe(400)
  expect((await me()).birthdate).toBeNull()
})

test('frequent words earn ml up to the tenth, and never twice', async () => {
  // The same index gives the same word, so a longer list repeats the shorter one and adds to it.
  const words = (count: number) => Array.from({ length: count }, (_, index) => `말버릇${index}`)
  const save = async (count: number) => (await call('PATCH', '/me', { frequentWords: words(count) })).body
  // Three ml a word: two words earn 6, on top of the 100 from signing up.
  expect(await save(2)).toMatchObject({ grantedWords: 2, grantedWordsMl: 6, user: { narrationPoints: 106 } })
  // Emptying the list takes nothing back and doesn't reset the count: the next save of three words
  // is paid for the third alone.
  expect(await save(0)).toMatchObject({ grantedWords: 0, grantedWordsMl: 0, grantedWordsMilestones: [] })
  expect(await save(3)).toMatchObject({ grantedWords: 1, grantedWordsMilestones: [3] })
  // Words four to ten earn 7 × 3 = 21 ml, which makes 100 + 30 = 130. The eleventh and twelfth
  // earn nothing.
  expect(await save(12)).toMatchObject({ grantedWords: 7, user: { narrationPoints: 130 } })
  expect(await save(30)).toMatchObject({ grantedWords: 0 })
  expect((await call('PATCH', '/me', { frequentWords: words(31) })).status).toBe(400)
})

test('a word is checked against those that are there', async () => {
  await call('PATCH', '/me', { frequentWords: ['화이팅'] })
  // The index is the place of a word that is being edited. Without it 화이팅! counts as the stored
  // 화이팅, as the exclamation mark makes no difference; with 0 the word isn't compared with itself.
  const check = async (word: string, index?: number) => (await call('POST', '/me/words/check', { word, index })).body
  expect(await check('화이팅!')).toEqual({ ok: false, message: '이미 저장된 단어예요' })
  expect(await check('화이팅!', 0)).toEqual({ ok: true })
  // A swear word is advised against but still allowed. The next word merely begins with the same
  // syllables as one and draws no remark.
  expect(await check('지랄')).toMatchObject({ ok: true, fit: 'poor', reason: expect.any(String) })
  expect(await check('시발점')).toEqual({ ok: true })
})

test.each([
  ['PUT', '/me/phone-discoverable', { enabled: false }, { phoneDiscoverable: false }],
  ['PUT', '/me/share-email', { enabled: true }, { shareEmailWithContacts: true }],
  ['PUT', '/me/share-birthdate', { enabled: true }, { shareBirthdateWithContacts: true }],
  ['PUT', '/me/stationery', { id: 'hanji' }, { stationery: 'hanji' }],
  [
    'POST',
    '/me/contacts/sync',
    { hashes: ['a'.repeat(64), 'a'.repeat(64)] },
    { contactsSyncedAt: '2026-12-01T00:00:00.000Z' },
  ],
])('%s %s changes the user', async (method, path, body, changed) => {
  expect((await call(method, path, body)).body.user).toMatchObject(changed)
  // Read again, since the answer alone wouldn't show that the change was stored.
  expect(await me()).toMatchObject(changed)
})

// The third column is what a new account reads before any choice, the fourth is both what is sent
// and what is read afterwards.
test.each([
  ['PUT', '/me/agent-settings', { readLetters: false }, { readLetters: true }],
  ['PATCH', '/me/self-initiate', { off: false }, { off: true }],
  ['PUT', '/me/hw-pen-colors', { colors: null }, { colors: ['#1A1D21', '#ff0000'] }],
])('%s %s is kept', async (method, path, before, after) => {
  expect((await call('GET', path)).body).toEqual(before)
  await call(method, path, after)
  expect((await call('GET', path)).body).toEqual(after)
})

test('only a time zone that exists is kept', async () => {
  expect((await call('POST', '/me/timezone', { timezone: 'Europe/Berlin' })).status).toBe(204)
  // Well formed, but no such zone exists.
  expect((await call('POST', '/me/timezone', { timezone: 'Mars/Base' })).status).toBe(400)
})
