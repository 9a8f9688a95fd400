/*
 * Checks how written numbers are brought into one form, whose they are, and whether a letter finds
 * a way to its readers. Finding a mobile number and finding its owner both rest on the digits that
 * `phoneDigits` gives, so its cases come first. The last table puts groups of readers through
 * three functions at once, since pets, the user's own self and the dead count differently in each.
 */
import {
  isForTheDead,
  isUnreachable,
  mobileNumberOf,
  ownersOfNumbers,
  phoneDigits,
  phoneProblem,
  waitForContact,
} from './contacts'

/**
 * Spread first, so that whatever a person names after it wins. Alone it holds no way to reach
 * anybody.
 */
const someone = { relation: '', avatarUrl: null, gallery: [], anniversaries: [], phone: null }

// The country code goes only where at least nine digits follow: 82 before 1012345678 becomes 0,
// but 8221234567 has eight after it and stays whole.
test.each([
  ['hyphens', '010-1234-5678', '01012345678'],
  ['a country code', '+82 10-1234-5678', '01012345678'],
  ['a country code and its 0', '+82 (0)10-1234-5678', '01012345678'],
  ['its 0 lost in a table', '1012345678', '01012345678'],
  ['a country code before a short number', '+82 2-123-4567', '8221234567'],
  ['a number from elsewhere', '+1 (415) 555-2671', '14155552671'],
])('digits of a number with %s', (_, written, digits) => expect(phoneDigits(written)).toBe(digits))

// Length is judged before the prefix, so nine digits get the general request even after 010. Ten
// digits are enough for 011, yet one too few for 010.
test.each([
  ['01012345678', null],
  ['0112345678', null],
  ['0107144882', '휴대폰번호가 한 자리 모자라요'],
  ['010123456789', '휴대폰번호가 너무 길어요'],
  ['010123456', '휴대폰번호를 입력해 주세요'],
  ['819012345678', '한국 휴대폰번호나 이메일을 적어 주세요'],
  ['050712345678', '한국 휴대폰번호나 이메일을 적어 주세요'],
  ['0311234567', '한국 휴대폰번호나 이메일을 적어 주세요'],
])('what is wrong with the number %s: %s', (digits, problem) => expect(phoneProblem(digits)).toBe(problem))

// The number comes back as it was written, not as the digits it was tested by.
test.each([
  ['the mobile one after a landline', ['02-123-4567', '+82 10-1234-5678'], '+82 10-1234-5678'],
  ['an old one of ten digits', ['011 234 5678'], '011 234 5678'],
  ['none of another country', ['+1 (415) 555-2671'], undefined],
  ['none when digits are missing', ['010-123-4567', '015-1234-5678'], undefined],
])('the mobile number of a contact: %s', (_, numbers, mobile) =>
  expect(mobileNumberOf({ phoneNumbers: numbers.map(number => ({ number })) })).toBe(mobile),
)

test('a number leads to the person who has it, or of several to the one of that name, never to a pet', () => {
  const mother = { ...someone, id: 'm', name: '우리 엄마', phone: '01012345678' }
  const child = { ...mother, id: 'n', name: '막내' }
  const choco = { ...someone, id: 'c', name: '초코', phone: '01000000000', isPet: true }
  const ownerOf = ownersOfNumbers([child, mother, choco, { ...someone, id: 'x', name: '미도', phone: null }])
  // Without a name everybody who shares the number matches, so the first in the list is taken.
  expect(ownerOf('+82 10-1234-5678')).toBe(child)
  // 막내 comes first but neither name contains the other, while 우리엄마 contains 엄마.
  expect(ownerOf('010-1234-5678', '엄마')).toBe(mother)
  expect(ownerOf('010-0000-0000')).toBeUndefined()
})

const MINJUN = { ...someone, id: 'a', name: '민준', phone: '01012345678' }
const EUNBI = { ...someone, id: 'b', name: '은비' }
const AUNT = { ...someone, id: 'd', name: '이모', email: 'imo@example.com' }
const CHOCO = { ...someone, id: 'c', name: '초코', isPet: true }
const SELF = { ...someone, id: 'self', name: '나' }
const DAYS = [{ id: 'e', label: '기일', date: '2024-03-01' }]
/**
 * A 기일 among his days marks him as dead, and his number no longer counts.
 */
const FATHER = { ...someone, id: 'f', name: '아빠', phone: '01012341234', anniversaries: DAYS }
/**
 * Here `unproposed` tells of the death, and it outweighs the account.
 */
const UNCLE = { ...someone, id: 'g', name: '삼촌', linked: true, unproposed: 'dead' as const }

// One reader who can be reached keeps the way open, yet whoever has no contact is still named as
// waiting: with 은비 and 민준 both hold. The dead are never asked for a contact.
test.each([
  ['nobody yet', 'open', [], []],
  ['somebody with a number', 'open', [MINJUN], []],
  ['somebody abroad, with an e-mail address', 'open', [AUNT], []],
  ['somebody with an account', 'open', [{ ...EUNBI, linked: true }], []],
  ['somebody without a contact, and oneself', 'unreachable', [EUNBI, SELF], ['은비님은 연락처를 등록하면 받아요']],
  ['one of two who has a contact', 'open', [EUNBI, MINJUN], ['은비님은 연락처를 등록하면 받아요']],
  ['a pet, whatever became of it', 'open', [{ ...CHOCO, anniversaries: DAYS }], []],
  ['oneself alone', 'open', [SELF], []],
  ['the dead, with a number that others have by now', 'kept', [FATHER, UNCLE], []],
  ['the dead, and somebody without a contact', 'unreachable', [FATHER, EUNBI], ['은비님은 연락처를 등록하면 받아요']],
  ['the dead, and somebody who can be reached', 'open', [FATHER, MINJUN], []],
])('the way to %s is %s', (_, way, people, waiting) => {
  // `isUnreachable` holds for the dead as well, so `isForTheDead` must be asked first, or no
  // letter would come out as kept.
  const found = isForTheDead(people) ? 'kept' : isUnreachable(people) ? 'unreachable' : 'open'
  expect([found, waitForContact(people)]).toEqual([way, waiting])
})
