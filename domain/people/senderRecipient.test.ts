/*
 * Checks which listed person a letter is matched to by person id, phone digits or name, where a
 * stronger clue that matches nobody is not replaced by a weaker one.
 */
import { matchSenderRecipient } from './senderRecipient'

/**
 * The order counts, as the first match wins. 도윤 shares a number with 민수 and stands before him, but
 * was added before being born, so the number is not taken as 도윤's own.
 */
const people = [
  { id: 'namesake', name: '민수', phone: null },
  { id: 'doyun', name: '도윤', phone: '01012345678', birthdate: '2026-05-05', createdAt: '2026-01-01T00:00:00Z' },
  { id: 'minsu', name: '민수 ', phone: '01012345678' },
]

test.each([
  [
    'the same digits, which a child has from a parent',
    { senderPhone: '010-1234-5678', fromName: '다른 이름' },
    'minsu',
  ],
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
