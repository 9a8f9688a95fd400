/*
 * Checks the tone in which a birthday draft and a suggestion on the home screen speak to a person,
 * depending on the noted tone, a choice by the user and the letters saved. Each case starts with a
 * new service and goes through its HTTP calls.
 */
import { type TestService, testService } from '@/server/testing'
import { member, personOf, save } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

/**
 * Its 36 characters pass the 20 that a text needs to be learned from.
 */
const LETTER = '떡볶이 먹으러 가자. 요즘 날이 참 좋아. 곧 만나서 실컷 놀자.'
const MOTHER = { name: '엄마', relation: '어머니', tone: 'casual' }
const FRIEND = { name: '민지', relation: '친구' }

test.each<[string, object, string[], RegExp]>([
  ['politely, by what every new entry begins with', MOTHER, [], /축하드려요/],
  ['as was chosen', { ...MOTHER, isToneChosen: true }, [], /축하해/],
  ['as the user does in three letters', FRIEND, [LETTER, LETTER, LETTER], /축하해/],
  [
    'as was chosen, whatever the letters say',
    { ...FRIEND, tone: 'soft', isToneChosen: true },
    Array(3).fill(LETTER),
    /축하해요|축하드려요/,
  ],
  ['as ever, by fewer letters', FRIEND, [LETTER], /축하해요|축하드려요/],
])('drafts speak to somebody %s', async (_, fields, letters, said) => {
  const me = await member(service, '01011112222', '하늘')
  const person = await personOf(me, { birthdate: '1990-12-04', ...fields })
  for (const body of letters) await save(me, [person], { body, deliveryMode: undefined, status: undefined })
  const { name, relation, tone } = person
  const text = `일정: ${name}의 생일\n날짜: 3일 뒤`
  const asked = await me.call('POST', '/ai/from-context', { text, recipientName: name, relation, tone })
  expect(asked.body.draft).toMatch(said)
  // What home proposes is put alike, once no letter is recent.
  await service.wait(15 * 86_400)
  await me.call('PATCH', `/recipients/${person.id}`, { birthdate: '1990-12-20' })
  const [{ title }] = (await me.call('GET', '/suggestions?force=1')).body.suggestions
  // The pattern itself is tested here: /축하해/ matches the bare casual form, so those cases expect a
  // title without the polite ending 요, and the others expect one with it.
  expect(title.endsWith('요')).toBe(!said.test('축하해'))
})
