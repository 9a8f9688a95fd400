/*
 * Pins how people are ordered by their letters, on the home row and in sections, using small
 * fixtures whose ids spell out the expected order.
 */
import {
  groupRecipientsLikePeoplePage,
  namesByActivity,
  sortByActivity,
  sortHomeAvatars,
  withSelfLast,
} from './peopleOrder'

const to = (id: string, updatedAt: string, createdAt = '2025-01-01T00:00:00Z') => ({
  updatedAt,
  createdAt,
  recipients: [{ id, name: `${id}님` }],
})
/**
 * The second letter to a has no updatedAt, so its createdAt of 4 February puts a ahead of b. The
 * last has no recipients and must be passed over.
 */
const letters = [
  to('a', '2025-02-01T00:00:00Z'),
  to('b', '2025-02-03T00:00:00Z'),
  to('c', '2025-02-02T00:00:00Z'),
  to('a', '', '2025-02-04T00:00:00Z'),
  { updatedAt: '2025-03-01T00:00:00Z' },
]
const idsOf = (people: readonly { id: string }[]) => people.map(({ id }) => id).join(' ')

test('people and names by their latest letter', () => {
  const people = ['x', 'c', 'b', 'y', 'a'].map(id => ({ id }))
  // Without letters, x and y come last in their given order.
  expect(idsOf(sortByActivity(people, letters))).toBe('a b c x y')
  // The sort must leave its input as it was.
  expect(idsOf(people)).toBe('x c b y a')
  expect(namesByActivity(letters)).toEqual(['a님', 'b님', 'c님'])
})

test('people added within a day lead the home row', () => {
  const people = [
    { id: 'c' },
    { id: 'b', createdAt: '2025-03-03T11:00:00Z' },
    { id: '20h', createdAt: '2025-03-03T16:00:00Z' },
    { id: '2h', createdAt: '2025-03-04T10:00:00Z' },
  ]
  // b was added 25 hours before, so it goes by its letter, ahead of c.
  expect(idsOf(sortHomeAvatars(people, letters, new Date('2025-03-04T12:00:00Z')))).toBe('2h 20h b c')
})

test('the user comes last', () => {
  const people = ['self:1', 'a', 'self', 'selfish'].map(id => ({ id }))
  // An id that merely starts with "self" stays among the others.
  expect(idsOf(withSelfLast(people))).toBe('a selfish self:1 self')
})

test('sections like the people tab', () => {
  const people = [
    { id: 'neighbour', relation: '이웃' },
    { id: 'nobody', relation: '' },
    { id: 'dog', relation: '강아지' },
    { id: 'c', relation: '딸' },
    { id: 'friend', relation: '친구' },
    { id: 'b', relation: '딸' },
    { id: 'son', relation: '아들' },
    { id: 'brother', relation: ' 형 ' },
  ]
  const sections = groupRecipientsLikePeoplePage(people, letters, 'female')
  // son leads without a letter; b and c follow by latest letter.
  expect(sections.map(section => `${section.key}: ${idsOf(section.people)}`)).toEqual([
    '자녀: son b c',
    '반려동물: dog',
    '친구: friend',
    '언니·오빠: brother',
    '이웃: neighbour',
    '관계 미지정: nobody',
  ])
})
