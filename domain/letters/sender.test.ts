/*
 * Checks who is taken for the sender of a received letter, how that sender is named as a subject,
 * and which letters share a sender's key. Each case runs from the letter's fields through
 * `senderOf` to `signedBy`, so kind, person and wording are tested together.
 */
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'
import { type Sent, senderKey, senderOf, signedBy } from './sender'

const people = [
  { id: 'mum', name: '엄마' },
  { id: 'daughter', name: '박미경', relation: '딸' },
  { id: 'friend', name: '수진', relation: '친구' },
  { id: 'dog', name: '보리', isPet: true },
] as Recipient[]

// The name the reader has given a person wins over `fromName`: 김순자 is signed as 엄마. A stranger who
// calls themselves 나 or 벨루 gets 님 added, which keeps them apart from the reader and the service.
test.each<[string, Sent, string, string | undefined, string]>([
  ['a person', { fromName: '김순자', senderId: 'mum' }, 'other', 'mum', '엄마가'],
  ['a daughter, by her whole name', { fromName: '박미경', senderId: 'daughter' }, 'other', 'daughter', '미경이가'],
  ['a friend', { fromName: '이수진', senderId: 'friend' }, 'other', 'friend', '수진님이'],
  [
    'whoever has the phone of a mother who has died',
    { fromName: '김순자', senderId: 'mum', isByOthers: true },
    'account',
    'mum',
    '엄마 계정에서',
  ],
  ['a stranger who says to be the reader', { fromName: '나', senderId: 'x' }, 'other', undefined, '나님이'],
  ['a stranger who says to be the service', { fromName: '벨루', senderId: 'x' }, 'other', undefined, '벨루님이'],
  ['a stranger named like a person', { fromName: '엄마', senderId: 'x' }, 'other', undefined, '엄마가'],
  ['the reader', { fromName: '지영', senderId: SELF_RECIPIENT_ID }, 'reader', undefined, '내가'],
  [
    'one of their selves',
    { fromName: '미래의 나', senderId: 'x', selfReply: true },
    'persona',
    undefined,
    '미래의 내가',
  ],
  ['a self without a name', { fromName: '', senderId: 'x', selfReply: true }, 'persona', undefined, '지금의 내가'],
  ['a pet', { fromName: '옛 이름', petReply: true, senderId: 'dog' }, 'pet', 'dog', '보리가'],
  ['a pet that is gone', { fromName: '콩', petReply: true, senderId: 'cat' }, 'pet', undefined, '콩이가'],
  ['the service', { fromName: '엄마', senderId: 'mum', context: '부고 안내' }, 'service', undefined, '벨루가 보냅니다'],
])('%s', (_, letter, kind, personId, sign) => {
  // `senderOf` relies on its caller to look up the person. For 'x' and 'cat' nobody is found; for
  // the obituary MUM is found, but the kind "service" drops her.
  const person = people.find(({ id }) => id === letter.senderId)
  const sender = senderOf(letter, person)
  expect([sender.kind, sender.person?.id, signedBy(sender)]).toEqual([kind, personId, sign])
})

test('what a mother wrote lies apart from what others write from her account, and from her obituary', () => {
  const letter = { fromName: '김순자', senderId: 'mum' }
  // The keys are 'mum', 'account mum' and 'service mum': only the first is the bare id.
  const keys = [letter, { ...letter, isByOthers: true }, { ...letter, context: '부고 안내' }].map(senderKey)
  expect(keys[0]).toBe('mum')
  expect(new Set(keys).size).toBe(3)
})
