import type { Memorial } from '@/domain/records/letters/memorial'
import { sendersOf } from './senders'
import { CIRCLE, MOTHER, received, someone } from './testing'

const people = [
  MOTHER,
  someone('h', '남편'),
  someone('w', '민지', '01011110000', '아내'),
  someone('f', '김민수', null, '친구'),
]
const STRANGER = '01000000000'

const senderOf = (from: Partial<Memorial>, ...others: Partial<Memorial>[]) => {
  const letters = [from, ...others].map(letter => received('a', 1, letter))
  return sendersOf(letters, { ...CIRCLE, people })(received('a', 1, from))
}

test.each<[string, Partial<Memorial>, string, string]>([
  ['a person under the name the user gave her', { fromName: '김영희', senderPhone: '010-1234-5678' }, '엄마', '엄마가'],
  ['kin without a phone', { fromName: '남편' }, '남편', '남편이'],
  ['a spouse', { fromName: '이민지', senderPhone: '01011110000' }, '민지', '민지가'],
  ['a friend', { fromName: '김민수' }, '김민수', '김민수님이'],
  ['the user by phone', { fromName: '예전 이름', senderPhone: '01099998888' }, '지금의 나', '내가'],
  ['the user by name', { fromName: '김지수' }, '지금의 나', '내가'],
  ['the present self in reply', { fromName: '', selfReply: true }, '지금의 나', '지금의 내가'],
  ['a past self', { fromName: '스무 살의 나', selfReply: true, selfPersona: 'p7' }, '스무 살의 나', '스무 살의 내가'],
  ["a stranger with the mother's account name", { fromName: '김영희', senderPhone: STRANGER }, '김영희', '김영희님이'],
  ['a stranger named 나', { fromName: '나', senderPhone: STRANGER }, '나', '나님이'],
  ["a stranger with the user's name", { fromName: '김지수', senderPhone: STRANGER }, '김지수', '김지수님이'],
])('%s', (_, from, label, phrase) => expect(senderOf(from)).toMatchObject({ label, phrase }))

test('accounts without a phone are neither taken at their name nor for one another', () => {
  const [asUser, asMother] = ['김지수', '엄마'].map(fromName => senderOf({ fromName, senderBlockable: true }))
  expect(asUser?.phrase).toBe('김지수님이')
  expect(asMother?.person).toBeUndefined()
  expect(asMother?.key).not.toBe(asUser?.key)
  expect(senderOf({ fromName: '김영희', senderBlockable: true, senderPersonId: MOTHER.id }).label).toBe('엄마')
})

test('only the service has its bottle, also on what it wrote in the stead of somebody known', () => {
  const obituary = senderOf({
    fromName: '김영희',
    senderPhone: MOTHER.phone,
    senderPersonId: MOTHER.id,
    context: '부고 안내',
  })
  expect(obituary).toEqual(senderOf({ fromName: '벨루' }))
  expect(senderOf({ fromName: '벨루' }).picture).toBe('service')
  expect(senderOf({ fromName: '벨루', senderPhone: STRANGER }).picture).not.toBe('service')
})

test("a stranger's picture comes from any of their own letters, and from nobody else's", () => {
  const from = { fromName: '박', senderPhone: STRANGER }
  const namesake = { fromName: '박', senderPhone: '01000000001', senderAvatarUrl: 'other.jpg' }
  expect(senderOf(from, namesake, { ...from, senderAvatarUrl: ' own.jpg' }).picture).toMatchObject({
    avatarUrl: 'own.jpg',
  })
})
