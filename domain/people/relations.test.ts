/*
 * Checks the two directions between a relation group and the word stored for it, then how free
 * text is sorted into kinds, ranked and labelled. The user's gender matters throughout the first
 * part, since it changes both the groups on offer and the words they resolve to.
 */
import {
  groupOfStoredRelation,
  relationGroups,
  relationLabel,
  relationRank,
  resolveRelation,
  toRelation,
} from './relations'

test.each([
  ['elder', 'female', 'male', '누나'],
  ['elder', 'male', 'female', '오빠'],
  ['elder', 'female', null, '자매'],
  ['elder', null, null, '형제'],
  ['inlaw', 'female', 'female', '시어머니'],
  ['inlaw', null, 'male', '장인'],
  ['inlawSi', 'female', null, '시어머니'],
  ['child', 'unknown', 'male', '아들'],
  ['friend', 'female', 'male', '친구'],
] as const)('%s: a %s person of a %s user is stored as %s', (key, personGender, userGender, word) => {
  const group = relationGroups(userGender).find(group => group.key === key)
  expect(group && resolveRelation(group, personGender, userGender)).toBe(word)
})

// Without a known gender the two pairs of parents-in-law are separate groups, so 장인 falls under
// `inlawJang`. 삼촌 is in no group and ends in `other`.
test.each([
  [' 형 ', 'female', 'elder'],
  ['장인', 'male', 'inlaw'],
  ['장인', null, 'inlawJang'],
  ['조모님', null, 'grand'],
  ['삼촌', 'male', 'other'],
  [undefined, 'male', 'other'],
] as const)('%s of a %s user belongs to %s', (relation, userGender, key) =>
  expect(groupOfStoredRelation(relation, userGender).key).toBe(key),
)

// Fails if a resolved word is missing from its group's members or also stands in an earlier group.
test.each(['male', 'female', null] as const)('a %s user finds every stored word again', userGender => {
  for (const group of relationGroups(userGender)) {
    for (const gender of ['male', 'female', null] as const) {
      const word = resolveRelation(group, gender, userGender)
      expect(groupOfStoredRelation(word, userGender).key).toBe(group.key)
    }
  }
})

// 할아버지 contains 아버지 and so counts as a parent, while 할머니 contains none of the listed words.
test.each([
  ['형님', '형제자매'],
  ['할아버지', '부모님'],
  ['할머니', '기타'],
  ['여자친구', '연인'],
  ['직장 동료', '친구'],
  ['', '기타'],
])('%s is of the kind %s', (text, kind) => expect(toRelation(text)).toBe(kind))

test('unlisted words rank last', () => {
  // The list holds 27 words, so 기타 has rank 26, and 형제, a group member outside that list, gets 27.
  expect(['배우자', '기타', '형제', undefined].map(relationRank)).toEqual([0, 26, 27, 27])
})

test('a friend is called no lover, whoever they are', () => {
  const labels = ['친구', '연인', ''].map(relation => relationLabel({ relation }))
  expect(labels).toEqual(['친구', '연인', '관계 미지정'])
})
