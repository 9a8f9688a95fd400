import { matchSenderRecipient } from './senderRecipient'

const people = [
  { id: 'namesake', name: '민수', phone: null },
  { id: 'minsu', name: '민수 ', phone: '01012345678' },
]

test.each([
  ['the same digits', '010-1234-5678', '다른 이름', 'minsu'],
  ['a country code', '+82 10-1234-5678', '민수', undefined],
  ['an unknown phone and a known name', '010-0000-0000', '민수', undefined],
  ['only a name', null, ' 민수', 'namesake'],
  ['an unknown name', '', '지영', undefined],
])('%s', (_, phone, name, id) => expect(matchSenderRecipient(phone, name, people)?.id).toBe(id))
