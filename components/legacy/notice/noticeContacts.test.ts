/*
 * Checks which of the user's people a contact is taken for: by number if it has one, otherwise by
 * trimmed name.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import { personOf } from './noticeContacts'

/**
 * 도윤 comes before 민수 with the same digits, but was born after being noted and so counts as a
 * child, whose number is passed over.
 */
const people = [
  { id: 'namesake', name: '민수', phone: null },
  { id: 'doyun', name: '도윤', phone: '01012345678', birthdate: '2026-05-05', createdAt: '2026-01-01T00:00:00Z' },
  { id: 'minsu', name: '민수 ', phone: '01012345678' },
] as Recipient[]

// With the country code the digits are 821012345678, which match nobody, and a contact with a
// phone is never looked up by name instead.
test.each([
  ['the same digits, which a child has from a parent', { phone: '010-1234-5678', name: '다른 이름' }, 'minsu'],
  ['a country code', { phone: '+82 10-1234-5678', name: '민수' }, undefined],
  ['an unknown phone and a known name', { phone: '010-0000-0000', name: '민수' }, undefined],
  ['only a name', { phone: '', name: ' 민수' }, 'namesake'],
  ['an unknown name', { phone: '', name: '지영' }, undefined],
])('who a contact is: %s', (_, contact, id) => expect(personOf(contact, people)?.id).toBe(id))
