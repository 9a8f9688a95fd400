/*
 * Tests the daily question and the lines left in answer, through the HTTP calls of one member on a
 * service whose clock the tests move. Each test gets a new service and member, so turns, notes and
 * the day's question start empty. Asking is itself a step: the first prompt of a service day
 * chooses a question and records its turn, and later ones repeat it. The order of prompt, save,
 * swap and wait therefore decides what comes next.
 */
import { answerAsGuardian, linkTo, nameGuardians, staySilent } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { balance, type Member, member, personOf } from '@/server/testMembers'
import { ABOUT_THE_SMALL } from './memoQuestions'

const DAY_S = 86_400

let service: TestService
let minsu: Member
// The service starts on a Tuesday.
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
  // A member counts as new for less than an hour, so at exactly 3600 seconds the questions begin.
  await service.wait(3600)
})
afterEach(() => service.close())

const prompt = async (headers?: Record<string, string>) =>
  (await minsu.call('GET', '/memos/prompt', undefined, headers)).body.prompt
/**
 * A swap skips the checks for newcomers and for recent news of a death, which only the plain
 * prompt makes.
 */
const swap = async () => (await minsu.call('POST', '/memos/prompt/refresh', {})).body.prompt
/**
 * The default question is in none of the lists. A save with it neither closes the day's question
 * nor gives a question the extra turn of an answer.
 */
const save = async (recipientId: string, text = '커피를 좋아해요', question = '무엇을 좋아하나요?') =>
  (await minsu.call('POST', '/memos', { recipientId, text, question })).body

test('there is one question a day, until it is answered or skipped', async () => {
  await personOf(minsu, { name: '지영' })
  const first = await prompt()
  expect(first).toMatchObject({ recipient: { name: '지영', isSelf: false }, question: expect.stringContaining('지영') })
  expect(await prompt()).toEqual(first)

  const answered = await save(first.recipient.id, undefined, first.question)
  expect(answered).toEqual({ rewardMl: 3, notes: ['커피를 좋아해요'], noteAdded: true })
  expect(await prompt()).toBeNull()
  // Only the first line of a day earns something.
  const before = await balance(minsu)
  // The reward looks for an earlier one in the ledger since the start of the service day, whoever
  // the line is about.
  expect(await save(first.recipient.id, '산책도 좋아해요')).toMatchObject({ rewardMl: 0, notes: { length: 2 } })
  expect(await balance(minsu)).toBe(before)

  await service.wait(DAY_S)
  expect((await prompt()).question).not.toBe(first.question)
  // Skipping empties the day but leaves the turn that asking has recorded.
  await minsu.call('POST', '/memos/dismiss', {})
  expect(await prompt()).toBeNull()
  await service.wait(DAY_S)
  expect(await prompt()).not.toBeNull()
})

test('a newcomer is not asked in their first hour', async () => {
  minsu = await member(service, '01077778888', '새봄')
  await personOf(minsu, { name: '지영' })
  expect(await prompt()).toBeNull()
  await service.wait(3600)
  expect(await prompt()).not.toBeNull()
})

test('a question that is answered after midnight takes nothing from the new day', async () => {
  const { id } = await personOf(minsu, { name: '지영' })
  const { question } = await prompt()
  await service.wait(DAY_S)
  // The stored question is still that of the day before, so the save leaves it alone and the next
  // prompt chooses anew.
  await save(id, undefined, question)
  const next = await prompt()
  expect(next).toMatchObject({ question: expect.any(String) })
  // Now a question of today is stored, but its words differ from the answered one, so it stays.
  await save(id, undefined, question)
  expect(await prompt()).toEqual(next)
})

test('everybody has their turn; a near birthday comes first, and Sundays are for oneself', async () => {
  await personOf(minsu, { name: '지영' })
  await personOf(minsu, { name: '하나', birthdate: '1990-12-10' })
  await personOf(minsu, { name: '초코', relation: '강아지', isPet: true })
  const asked = []
  for (let day = 0; day < 6; day++) {
    asked.push((await prompt()).recipient.name)
    await service.wait(DAY_S)
  }
  // On Tuesday 하나 leads with a birthday nine days off, and that counts once. 지영 and 초코 were never
  // asked about, then 하나 and 지영 have waited longest, and the sixth day is a Sunday.
  expect(asked).toEqual(['하나', '지영', '초코', '하나', '지영', '민수'])
})

test.each([
  ['the day before', '12-02', true],
  ['the day itself', '12-01', false],
])('on %s a question says that a birthday comes near: %s %s', async (_, birthday, isNear) => {
  await personOf(minsu, { name: '하나', birthdate: `1990-${birthday}` })
  expect((await prompt()).question.includes('생일이 다가와요')).toBe(isNear)
})

test('what was asked about one is not asked about the next on the day after', async () => {
  const names = ['지영', '수아', '도윤']
  // For each of them every question has had no turn yet. What separates the questions is how often
  // each was asked about anybody.
  for (const name of names) await personOf(minsu, { name })
  const questions = new Set<string>()
  for (const _ of names) {
    const { recipient, question } = await prompt()
    questions.add(question.replace(recipient.name, ''))
    await service.wait(DAY_S)
  }
  expect(questions.size).toBe(3)
})

test('a baby has questions of its own, also before its birthday', async () => {
  // The birthday is nine days away, but a small child has no wishes to ask for, so the birthday
  // questions stay out.
  await personOf(minsu, { name: '하준', relation: '아들', birthdate: '2025-12-10' })
  const { recipient, example } = await prompt()
  expect(recipient.name).toBe('하준')
  // The example is compared because it comes back unchanged, while the question has the name
  // filled in.
  expect(ABOUT_THE_SMALL.map(([, fitting]) => fitting)).toContain(example)
})

test('a swap goes on to the next, and in the end back to another question', async () => {
  const { id } = await personOf(minsu, { name: '지영' })
  const first = await prompt()
  // Whoever was asked about today goes behind all others, so the user's own self comes up although
  // it is no Sunday.
  expect((await swap()).recipient).toMatchObject({ isSelf: true, name: '민수' })
  const again = await swap()
  // Both have been asked about today, so the weekday decides for 지영 again, whose first question
  // now has one turn.
  expect([again.recipient.id, again.question === first.question]).toEqual([id, false])
  expect(await prompt()).toEqual(again)
})

test('what was answered rests until all else has been asked, and what was skipped again', async () => {
  await personOf(minsu, { name: '지영' })
  await personOf(minsu, { name: '초코', relation: '강아지', isPet: true })
  const answered = new Set<string>()
  // There are 62 questions about them and the user, of which every second is answered.
  for (let day = 1; day <= 62 + 31; day++) {
    const { question, recipient } = await prompt()
    expect(answered).not.toContain(question)
    if (day % 2 === 0) {
      await save(recipient.id, `한 줄 ${day}`, question)
      // Asking gave this question one turn and the answer a second, so those that were only
      // skipped, with one turn, come before it.
      answered.add(question)
    }
    await service.wait(DAY_S)
  }
})

test('an older count of questions says which were asked', async () => {
  const { id } = await personOf(minsu, { name: '지영' })
  // A count of 2 gives the first two questions one turn each, so the third, with none, is next.
  const asked = { [id]: { at: '2026-11-01T00:00:00.000Z', count: 2 } }
  service.service.items.put(minsu.user.id, 'memoAsked', 'all', asked)
  expect((await prompt()).question).toBe('지영이가 가장 좋아하는 음식은 뭐예요?')
})

test('nobody is asked about while they are hidden', async () => {
  const { id } = await personOf(minsu, { name: '지영' })
  expect((await prompt()).recipient.id).toBe(id)
  await minsu.call('PATCH', `/recipients/${id}/private`, { private: true })
  // The stored question names somebody who can't be proposed now, so the same day gets a new one.
  expect((await prompt()).recipient.isSelf).toBe(true)
  expect(await save(id)).toEqual({ error: 'not_found' })

  await service.wait(DAY_S)
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  expect((await prompt({ 'x-private-view': token })).recipient.id).toBe(id)
})

test('a line goes where the notes of that person or self are, and stays out when they are full', async () => {
  const full = Array.from({ length: 20 }, (_, index) => `메모 ${index}`)
  const { id } = await personOf(minsu, { name: '지영', notes: full })
  expect(await save(id)).toEqual({ rewardMl: 3, notes: full, noteAdded: false })
  const kept = async (query = '') => (await minsu.call('GET', `/recipients/${id}/memos${query}`)).body
  expect(await kept()).toMatchObject({ memos: [{ text: '커피를 좋아해요' }], next: null })
  for (let day = 0; day < 40; day++) {
    // Lines of one moment are never split between pages, so each needs its own second for a page
    // of exactly 30.
    await service.wait(1)
    await save(id, `한 줄 ${day}`)
  }
  const { memos, next } = await kept()
  expect([memos.length, memos[0].text]).toEqual([30, '한 줄 39'])
  expect((await kept(`?before=${next}`)).memos.at(-1).text).toBe('커피를 좋아해요')
  await minsu.call('DELETE', `/recipients/${id}/memos/${memos[0].id}`)
  expect((await kept()).memos[0].text).toBe('한 줄 38')

  await minsu.call('PATCH', '/me', { birthdate: '1990-05-05' })
  const { persona } = (await minsu.call('POST', '/me/self-personas', { age: 10 })).body
  await save(`self:${persona.id}`, '떡볶이')
  // This id names the present self, whose notes also show as selfNotes of the user.
  await save(`self:sp_${minsu.user.id}`, '산책')
  const { personas } = (await minsu.call('GET', '/me/self-personas')).body
  expect(personas.map(({ notes }: { notes: string[] }) => notes)).toEqual([['산책'], ['떡볶이']])
  expect((await minsu.call('GET', '/me')).body.user.selfNotes).toEqual(['산책'])
})

test('in the days after the news of a death, nobody is asked unless they ask for a question', async () => {
  const father = await member(service, '01033334444', '김상철')
  await personOf(father, { name: '민수', phone: minsu.user.phone })
  await nameGuardians(father, [await personOf(father, { name: '영호', phone: '01055556666' })])
  await staySilent(service)
  expect(await prompt()).not.toBeNull()
  await answerAsGuardian(linkTo(service, '01055556666', 'g'), 'died')
  // The news is checked before the stored question, so even one that was already given that day is
  // held back.
  expect(await prompt()).toBeNull()
  expect(await swap()).not.toBeNull()
  // Only a letter that arrived less than seven days ago counts, so the pause is over now.
  await service.wait(7 * DAY_S)
  expect(await prompt()).not.toBeNull()
})
