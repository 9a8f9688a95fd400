import { matchSenderRecipient } from './senderRecipient'

const people = [
  { id: 'namesake', name: '민수', phone: null },
  { id: 'minsu', name: '민수 ', phone: '01012345678' },
]

test.each([
  ['the same digits', { senderPhone: '010-1234-5678', fromName: '다른 이름' }, 'minsu'],
  ['a country code', { senderPhone: '+82 10-1234-5678', fromName: '민수' }, undefined],
  ['an unknown phone and a known name', { senderPhone: '010-0000-0000', fromName: '민수' }, undefined],
  ['only a name', { senderPhone: null, fromName: ' 민수' }, 'namesake'],
  ['an unknown name', { senderPhone: '', fromName: '지영' }, undefined],
  ['a stranger’s account under a known name', { senderBlockable: true, fromName: '민수' }, undefined],
  [
    'a person with another number by now',
    { senderPhone: '01000000000', senderPersonId: 'minsu', fromName: 'Min' },
    'minsu',
  ],
  ['the account of a person', { senderBlockable: true, senderPersonId: 'minsu', fromName: 'Min' }, 'minsu'],
])('%s', (_, letter, id) => expect(matchSenderRecipient(letter, people)?.id).toBe(id))
