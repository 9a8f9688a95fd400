/*
 * Lets somebody with a new number claim what a dead writer left to their old one. The proof is the
 * token from a letter's link together with the number it was sent to. Before each test a mother
 * leaves two letters to both a daughter and a son, due one and six months after her death, and
 * names the father as guardian. Links to them are texted only once she has died and the first is
 * due, so tokens are read after that.
 */
import { DAY_S, linkTo, nameGuardians, passAway, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save } from '@/server/testMembers'

const [MOTHER, FATHER, OLD, NEW, BROTHER] = ['01011112222', '01033334444', '01055556666', '01077778888', '01099990000']
/**
 * Spread first and then overridden where a letter is to come later than after one month.
 */
const AFTER_DEATH = { deliveryMode: 'after_death', deliveryAfterMonths: 1 }

let service: TestService
let mother: Member
beforeEach(async () => {
  service = await testService()
  mother = await member(service, MOTHER, '김말순')
  const people = [
    await personOf(mother, { name: '딸', phone: OLD }),
    await personOf(mother, { name: '아들', phone: BROTHER }),
  ]
  // The death is brought about through the father's number, so he has to be a guardian before
  // that.
  await nameGuardians(mother, [await personOf(mother, { name: '아빠', phone: FATHER })])
  await save(mother, people, { title: '먼저', ...AFTER_DEATH })
  await save(mother, people, { title: '나중', ...AFTER_DEATH, deliveryAfterMonths: 6 })
})
afterEach(() => service.close())

/**
 * The token is the last part of the link in a text to this address, so a letter must have gone
 * there already.
 */
const tokenTo = (address: string) => linkTo(service, address, 'l').split('/').at(-1)
const moveFrom = async (user: Member, token: string | undefined, address = OLD) =>
  (await user.call('POST', `/memorials/by-link/${token}/former-number`, { address })).status
const titles = async (user: Member) => (await mailbox(user)).map(({ title }: { title: string }) => title)
/**
 * After 31 days the letters due in one month have come, and those due in six have not. Another 180
 * days make 211, enough for both.
 */
const death = async () => {
  await passAway(service, FATHER)
  await service.wait(31 * DAY_S)
}

test('the link of a letter and the number that it went to bring what the dead leave to a new number', async () => {
  await death()
  const daughter = await member(service, NEW, '지영')
  const token = tokenTo(OLD)
  expect((await daughter.call('GET', `/memorials/by-link/${token}/former-number`)).body).toEqual({ isAwaited: true })
  // The second round repeats a claim that has already succeeded, and must get the same answer
  // rather than a refusal.
  for (const _ of ['', 'again, as the answer got lost'])
    expect(await moveFrom(daughter, token, '010-5555-6666')).toBe(204)
  expect(await titles(daughter)).toEqual(['먼저'])
  expect(textsTo(service, OLD)[0]).toContain('새 번호로 전해 드립니다')

  // Whoever gets the old number after the move must not receive the later letter.
  const stranger = await member(service, OLD, '낯선 이')
  await service.wait(180 * DAY_S)
  expect([await titles(daughter), await titles(stranger)]).toEqual([['나중', '먼저'], []])
})

test.each([
  ['whoever read for a small son gets what is left to both of them', '2020-05-05', ['여보', '아들에게']],
  ['a grown son who shared his father’s number gets his own letters alone', '2005-05-05', ['아들에게']],
])('at another number %s', async (_, birthdate, expected) => {
  // The son shares his father's number, and his date of birth alone differs between the two cases.
  const son = await personOf(mother, { name: '하준', phone: FATHER, birthdate })
  const { recipients } = (await mother.call('GET', '/recipients')).body
  const husband = recipients.find(({ name }: { name: string }) => name === '아빠')
  await save(mother, [son], { title: '아들에게', ...AFTER_DEATH })
  // This one is due later, so the link used for the claim is that of the son's letter. The newest
  // comes first in the mailbox.
  await save(mother, [husband], { title: '여보', ...AFTER_DEATH, deliveryAfterMonths: 6 })
  await death()
  const reader = await member(service, NEW, '정우')
  expect(await moveFrom(reader, tokenTo(FATHER), FATHER)).toBe(204)
  await service.wait(180 * DAY_S)
  expect(await titles(reader)).toEqual(expected)
})

// Each case gives the status of an attempt, and runs after the death because its token doesn't
// exist before.
test.each<[string, () => Promise<number>]>([
  ['a link without the number', async () => moveFrom(await member(service, NEW, '친구'), tokenTo(OLD), '01012341234')],
  ['the link of another receiver', async () => moveFrom(await member(service, NEW, '누군가'), tokenTo(BROTHER))],
  [
    'somebody to whom the writer has left letters too',
    async () => moveFrom(await member(service, BROTHER, '아들'), tokenTo(OLD)),
  ],
  [
    'a link to a letter whose receiver has signed up',
    async () => {
      await member(service, OLD, '딸')
      return moveFrom(await member(service, NEW, '친구'), tokenTo(OLD))
    },
  ],
])('%s brings nothing', async (_, tryToMove) => {
  await death()
  expect(await tryToMove()).toBeGreaterThanOrEqual(400)
  await service.wait(180 * DAY_S)
  // A refusal isn't enough: both letters must still reach the holder of the old number.
  expect(await titles(await service.signIn(OLD))).toEqual(['나중', '먼저'])
})

test('a link that its writer gives out, or who still lives, brings nothing', async () => {
  const { messages } = (await mother.call('GET', '/messages')).body
  const { url } = (await mother.call('POST', `/messages/${messages[0].id}/share-link`)).body
  const friend = await member(service, NEW, '친구')
  await mother.call('POST', `/messages/${messages[1].id}/share-now`)
  // The first token comes from a link that the mother made herself, the second from the text about
  // a letter she sent while alive.
  const asked = [url.split('/').at(-1), tokenTo(OLD)]
  for (const token of asked) expect(await moveFrom(friend, token)).toBe(404)
  await death()
  // Her death doesn't turn a link that she gave out into proof, since it never went to the old
  // number.
  expect(await moveFrom(friend, asked[0])).toBe(404)
})
