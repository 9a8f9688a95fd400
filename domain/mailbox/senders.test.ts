/*
 * Checks how a letter's origin turns into the label, sentence subject and picture shown for its
 * sender. The letters pass through `sendersOf` together with a small circle of known people, and
 * the cases set known ids against copied names, since a name alone must not make someone known.
 */
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Memorial } from '@/domain/records/letters/memorial'
import { receivedItems } from './mailItems'
import { sendersOf } from './senders'
import { CIRCLE, fromService, MOTHER, NOW, received, someone } from './testing'

/**
 * The relation differs from person to person because the phrase depends on it: the wife is 민지가,
 * the friend 김민수님이.
 */
const people = [MOTHER, someone('h', '남편'), someone('w', '민지', null, '아내'), someone('f', '김민수', null, '친구')]
const STRANGER = 'stranger'

/**
 * `from` is also in the list given to `sendersOf`, followed by any others, because pictures are
 * collected from the whole list. The letter asked about is built anew, so the lookup can't rest on
 * object identity.
 */
const senderOf = (from: Partial<Memorial>, ...others: Partial<Memorial>[]) => {
  const letters = [from, ...others].map(letter => received('a', 1, letter))
  return sendersOf(letters, { ...CIRCLE, people })(received('a', 1, from))
}

// The columns are the case's name, the letter's fields, the label and the phrase. `toMatchObject`
// ignores the key, alias and picture. Known people keep the name the user gave them: 김영희 with the
// mother's id reads 엄마, but with a stranger's id stays 김영희님이.
test.each<[string, Partial<Memorial>, string, string]>([
  ['a person under the name the user gave her', { fromName: '김영희', senderId: MOTHER.id }, '엄마', '엄마가'],
  ['kin', { fromName: '이철수', senderId: 'h' }, '남편', '남편이'],
  ['a spouse', { fromName: '이민지', senderId: 'w' }, '민지', '민지가'],
  ['a friend', { fromName: '김민수', senderId: 'f' }, '김민수', '김민수님이'],
  [
    'others with the phone of one who has died',
    { fromName: '김영희', senderId: MOTHER.id, isByOthers: true },
    '엄마 계정',
    '엄마 계정에서',
  ],
  ['the user', { fromName: '예전 이름', senderId: SELF_RECIPIENT_ID }, '지금의 나', '내가'],
  ['the present self in reply', { fromName: '', selfReply: true }, '지금의 나', '지금의 내가'],
  ['a past self', { fromName: '스무 살의 나', selfReply: true, selfPersona: 'p7' }, '스무 살의 나', '스무 살의 내가'],
  ["a stranger with the mother's account name", { fromName: '김영희', senderId: STRANGER }, '김영희', '김영희님이'],
  ['a stranger named 나', { fromName: '나', senderId: STRANGER }, '나', '나님이'],
  ["a stranger with the user's name", { fromName: '김지수', senderId: STRANGER }, '김지수', '김지수님이'],
])('%s', (_, from, label, phrase) => expect(senderOf(from)).toMatchObject({ label, phrase }))

test('only the service has its bottle, also on what it wrote in the stead of somebody known', () => {
  // The sender id is the mother's, but the context decides first, so she is not shown as the
  // sender.
  const obituary = senderOf({ fromName: '김영희', senderId: MOTHER.id, context: '부고 안내' })
  const [welcome] = receivedItems([], [fromService('welcome', 1)], CIRCLE, NOW)
  expect(obituary).toEqual(welcome?.sender)
  expect(obituary.picture).toBe('service')
  // Bearing the service's name is not enough to get its picture.
  expect(senderOf({ fromName: '벨루', senderId: STRANGER }).picture).not.toBe('service')
})

test("a stranger's picture comes from any of their own letters, and from nobody else's", () => {
  const from = { fromName: '박', senderId: STRANGER }
  // Same name, other id, and placed before the stranger's own illustrated letter, so a lookup by
  // name would return this picture first.
  const namesake = { fromName: '박', senderId: 'another', senderAvatarUrl: 'other.jpg' }
  // The letter asked about has no picture itself; it borrows one from another letter with the same
  // sender key. The leading space must be trimmed off.
  expect(senderOf(from, namesake, { ...from, senderAvatarUrl: ' own.jpg' }).picture).toMatchObject({
    avatarUrl: 'own.jpg',
  })
})
