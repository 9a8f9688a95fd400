import {
  isUnreachable,
  mobileNumberOf,
  ownersOfNumbers,
  phoneDigits,
  recipientHasContact,
  waitForContact,
} from './contacts'

const someone = { relation: '', avatarUrl: null, gallery: [], anniversaries: [], phone: null }

test.each([
  ['hyphens', '010-1234-5678', '01012345678'],
  ['a country code', '+82 10-1234-5678', '01012345678'],
  ['a country code before a short number', '+82 2-123-4567', '8221234567'],
  ['a number from elsewhere', '+1 (415) 555-2671', '14155552671'],
])('digits of a number with %s', (_, written, digits) => expect(phoneDigits(written)).toBe(digits))

test.each([
  ['the mobile one after a landline', ['02-123-4567', '+82 10-1234-5678'], '+82 10-1234-5678'],
  ['an old one of ten digits', ['011 234 5678'], '011 234 5678'],
  ['none of another country', ['+1 (415) 555-2671'], undefined],
  ['none when digits are missing', ['010-123-456', '015-1234-5678'], undefined],
])('the mobile number of a contact: %s', (_, numbers, mobile) =>
  expect(mobileNumberOf({ phoneNumbers: numbers.map(number => ({ number })) })).toBe(mobile),
)

test('a number leads to the person who has it, not to their pet', () => {
  const minsu = { ...someone, id: 'm', name: '민수', phone: '01012345678' }
  const choco = { ...someone, id: 'c', name: '초코', phone: '01000000000', isPet: true }
  const ownerOf = ownersOfNumbers([minsu, choco, { ...someone, id: 'x', name: '미도', phone: null }])
  expect(ownerOf('+82 10-1234-5678')).toBe(minsu)
  expect(ownerOf('010-0000-0000')).toBeUndefined()
})

const MINJUN = { ...someone, id: 'a', name: '민준', phone: '01012345678' }
const EUNBI = { ...someone, id: 'b', name: '은비' }
const CHOCO = { ...someone, id: 'c', name: '초코', isPet: true }
const SELF = { ...someone, id: 'self', name: '나' }

test('a letter that has gone to all but some of its people says who still lacks a contact', () => {
  const aunt = { ...someone, id: 'd', name: '이모', email: 'imo@example.com' }
  expect(waitForContact([MINJUN, EUNBI, CHOCO, SELF, aunt])).toBe('은비님은 연락처를 등록하면 받아요')
  expect(waitForContact([MINJUN])).toBeNull()
})

test.each([
  ['nobody yet', false, []],
  ['somebody without a contact, and oneself', true, [EUNBI, SELF]],
  ['one of two who has a contact', false, [EUNBI, MINJUN]],
  ['a pet', false, [CHOCO]],
  ['oneself alone', false, [SELF]],
])('no way leads to %s: %s', (_, isSo, people) => expect(isUnreachable(people)).toBe(isSo))

test.each([
  [{ phone: '01012345678' }, true],
  [{ phone: '', linked: true }, true],
  [{ phone: null, linked: false }, false],
  [{}, false],
])('a letter can reach %j: %s', (person, isReached) => expect(recipientHasContact(person)).toBe(isReached))
