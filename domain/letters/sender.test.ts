import { peopleBySenderKey } from '@/domain/people/senderRecipient'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { senderOf, signedBy } from './sender'

const reader = { name: '지영', phone: '01011112222' }
const people = [
  { id: 'mum', name: '엄마', phone: '01033334444' },
  { id: 'daughter', name: '박미경', phone: '01055556666', relation: '딸' },
  { id: 'friend', name: '수진', phone: '01077778888', relation: '친구' },
  { id: 'dog', name: '보리', isPet: true },
] as Recipient[]

test.each<[string, Partial<Memorial>, string, string | undefined, string]>([
  ['a person, by phone', { fromName: '김순자', senderPhone: '01033334444' }, 'other', 'mum', '엄마가'],
  [
    'a daughter, by her whole name',
    { fromName: '박미경', senderPhone: '01055556666' },
    'other',
    'daughter',
    '미경이가',
  ],
  ['a friend', { fromName: '이수진', senderPhone: '01077778888' }, 'other', 'friend', '수진님이'],
  [
    'whoever has the phone of a mother who has died',
    { fromName: '김순자', senderPhone: '01033334444', isByOthers: true },
    'other',
    'mum',
    '엄마 계정에서',
  ],
  [
    'a stranger who says to be the reader',
    { fromName: '나', senderPhone: '01000000000' },
    'other',
    undefined,
    '나님이',
  ],
  ['a stranger named like them', { fromName: '엄마', senderBlockable: true }, 'other', undefined, '엄마가'],
  ['the reader', { fromName: '지영', senderPhone: reader.phone }, 'reader', undefined, '내가'],
  ['the reader, before they had a phone', { fromName: '지영' }, 'reader', undefined, '내가'],
  ['a stranger named like the reader', { fromName: '지영', senderBlockable: true }, 'other', undefined, '지영님이'],
  ['one of their selves', { fromName: '미래의 나', selfReply: true }, 'persona', undefined, '미래의 내가'],
  ['a self without a name', { fromName: '', selfReply: true }, 'persona', undefined, '지금의 내가'],
  ['a pet', { fromName: '옛 이름', petReply: true, petRecipientId: 'dog' }, 'pet', 'dog', '보리가'],
  ['a pet that is gone', { fromName: '콩', petReply: true, petRecipientId: 'cat' }, 'pet', undefined, '콩이가'],
  ['the service', { fromName: '엄마', context: '부고 안내' }, 'service', undefined, '벨루가 보냅니다'],
])('%s', (_, letter, kind, personId, sign) => {
  const sender = senderOf(letter as Memorial, reader, peopleBySenderKey(people))
  expect([sender.kind, sender.person?.id, signedBy(sender)]).toEqual([kind, personId, sign])
})
