/*
 * Checks the pure functions that turn a contact or a stored record into form values, say whether
 * these changed or lack something, and turn them back into the body that is sent. One stored
 * person, and a pet made from it, feed many of the tables, so a row names only the fields that
 * differ. Edits are spread over the start values just as the form lays a patch over them. Messages
 * are compared with literal Korean wording, so a new wording has to be changed here too.
 */
import { relationGroups } from '@/domain/people/relations'
import type { Recipient } from '@/domain/records/people/recipient'
import {
  confirmPetChip,
  isChanged,
  mergeContact,
  missingEntry,
  newPerson,
  type PersonValues,
  phoneHint,
  pickPersonGender,
  pickRelGroup,
  removePetChip,
  requestBody,
  storedValues,
} from './personForm'

/**
 * No gender is given, so storedValues infers female from 여동생. It keeps both days as they are; only
 * requestBody trims the label of day a and drops day b, whose label is blank.
 */
const person: Recipient = {
  id: '1',
  name: '지수',
  relation: '여동생',
  tone: 'formal',
  phone: '01033334444',
  birthdate: '1995-07-20',
  avatarUrl: null,
  gallery: ['a.jpg'],
  anniversaries: [
    { id: 'a', label: ' 처음 만난 날 ', date: '2019-05-21' },
    { id: 'b', label: ' ', date: '2020-01-01' },
  ],
  notes: ['커피', '고양이'],
}
const pet = { ...person, isPet: true, relation: '다람쥐' }
const valuesOf = (fields: Partial<Recipient> = {}) => storedValues({ ...person, ...fields })

describe('someone new', () => {
  // Contact fields count only where cName or cPhone is there, so the lone cEmail comes out as ''
  // and the gender row has to bring a cPhone. 2000 was a leap year and 2001 was not, which is why
  // only one 29 February survives.
  test.each([
    ['a contact with a country code', { cName: '지수', cPhone: '+82 10-3333-4444' }, { phone: '01033334444' }],
    ['a day', { cName: '지수', cBirth: '2000-02-29' }, { birthdate: '2000-02-29' }],
    ['a day that never was', { cName: '지수', cBirth: '2001-02-29' }, { birthdate: null }],
    ['a gender', { cPhone: '0', cGender: 'female' }, { gender: 'female' }],
    ['neither name nor phone', { cEmail: 'a@b.c' }, { email: '', relation: '기타', tone: 'casual' }],
    ['the sender of a letter', { cName: '민수', letterId: '1' }, { relation: '' }],
    ['a pet', { kind: 'pet' }, { isPet: true, relation: '강아지', gender: null }],
  ])('begins with what is known: %s', (_, params, values) => expect(newPerson(params)).toMatchObject(values))

  const start = newPerson({ cName: '지수', cBirth: '2000-01-01' })
  test.each<[string, Partial<PersonValues>, boolean]>([
    ['only what was known', { name: ' 지수 ' }, false],
    ['choices alone', { relation: '친구', gender: 'female', tone: 'soft' }, false],
    ['another name', { name: '지' }, true],
    ['another day', { birthdate: null }, true],
    ['a note', { notes: ['커피'] }, true],
  ])('has something to lose: %s', (_, edits, isLost) =>
    expect(isChanged({ values: { ...start, ...edits }, start, isNew: true })).toBe(isLost),
  )
})

describe('someone on record', () => {
  // A missing tone is read as soft, not as the casual of someone new. A pet's gender is passed on
  // without inferring, 'unknown' included, and its relation lands in petWords only if it is not a
  // usual one: 다람쥐 does, 고양이 does not.
  test.each<[string, Partial<Recipient>, Partial<PersonValues>]>([
    ['gender by relation', {}, { gender: 'female', relation: '여동생', tone: 'formal' }],
    ['nothing but a name', { relation: '', tone: undefined }, { gender: null, relation: '기타', tone: 'soft' }],
    ['a pet of its own kind', pet, { gender: null, petWords: ['다람쥐'] }],
    ['a usual pet', { ...pet, relation: '고양이', gender: 'unknown' }, { gender: 'unknown', petWords: [] }],
  ])('is read: %s', (_, fields, values) => expect(valuesOf(fields)).toMatchObject(values))

  // Fields are compared as JSON, so the order of a list matters. The nameless day counts too,
  // though requestBody would leave it out, because days are compared as they stand in the form.
  test.each<[string, Partial<PersonValues>, boolean]>([
    ['untouched', {}, false],
    ['the default picture in place of none', { avatarUrl: '' }, false],
    ['a blank more', { name: '지수 ', email: ' ' }, false],
    ['tone', { tone: 'soft' }, true],
    ['another order of notes', { notes: ['고양이', '커피'] }, true],
    ['a nameless day less', { anniversaries: person.anniversaries.slice(0, 1) }, true],
  ])('is changed or not: %s', (_, edits, isOther) =>
    expect(isChanged({ values: { ...valuesOf(), ...edits }, start: valuesOf(), isNew: false })).toBe(isOther),
  )

  const contact = { cEmail: 'a@b.c', cBirth: '2000-01-01', cAvatar: 'file:///a.jpg' }
  test.each<[string, Partial<Recipient>, string[]]>([
    ['everything', { birthdate: null }, ['이메일', '생일', '사진']],
    ['what is there stays', { email: 'b@b.c', avatarUrl: 'b.jpg' }, []],
    ['a pet keeps its picture', { ...pet, birthdate: null }, ['이메일', '생일']],
  ])('takes from a contact what is missing: %s', (_, fields, items) =>
    expect(mergeContact(valuesOf(fields), contact).items).toEqual(items),
  )

  test('is sent whole, without nameless days; a pet has no number', () => {
    // Blanks are trimmed before the ; is cut off: the pattern is anchored at the end and would not
    // find it with a blank behind it.
    expect(requestBody({ ...valuesOf(), email: ' a@b.kr; ' })).toMatchObject({ email: 'a@b.kr' })
    expect(requestBody({ ...valuesOf(), name: ' 지수 ', email: ' ' })).toEqual({
      name: '지수',
      relation: '여동생',
      tone: 'formal',
      isToneChosen: false,
      isPet: false,
      gender: 'female',
      phone: '01033334444',
      email: null,
      birthdate: '1995-07-20',
      avatarUrl: null,
      anniversaries: [{ id: 'a', label: '처음 만난 날', date: '2019-05-21' }],
      gallery: ['a.jpg'],
      notes: ['커피', '고양이'],
      notTheirDeath: [],
    })
    // The stored pet does carry the number of `person`; the key is left out altogether instead of
    // being sent as null.
    expect(requestBody(storedValues(pet))).not.toHaveProperty('phone')
  })

  test('a funeral that was another’s is forgotten with its day: noted anew, it may be theirs', () => {
    // Denied words stay only if they equal the trimmed name or a trimmed label. ' 처음 만난 날 '
    // matches once trimmed; no day is called 장례식, so that one drops out.
    const denied = { ...valuesOf(), notTheirDeath: ['장례식', '처음 만난 날'] }
    expect(requestBody(denied).notTheirDeath).toEqual(['처음 만난 날'])
  })
})

// The first check that fails speaks, so rows for someone new fill in what earlier checks ask for.
// A stored number is checked only once it differs from the start: 0212345678 passes untouched. A
// stored lack of gender passes too, until the relation changes, as from 친구 to 동료.
test.each<[string, Partial<PersonValues>, Partial<Recipient> | null, string | null]>([
  ['a blank name', { name: ' ' }, null, '이름을 입력해 주세요'],
  ['no relation', { name: '지수', relation: '' }, null, '관계를 선택해 주세요'],
  ['no gender', { name: '지수' }, null, '성별을 선택해 주세요'],
  ['a pet needs none', { name: '콩', isPet: true }, null, null],
  ['a short number', { name: '지수', gender: 'female', phone: '010123456' }, null, '휴대폰번호를 입력해 주세요'],
  ['a digit', { name: '지수', gender: 'female', phone: '0107144882' }, null, '휴대폰번호가 한 자리 모자라요'],
  ['no number', { name: '지수', gender: 'female' }, null, null],
  ['an odd number from before', { name: '지혜' }, { phone: '0212345678' }, null],
  ['another odd one', { phone: '819012345678' }, { phone: '0212345678' }, '한국 휴대폰번호나 이메일을 적어 주세요'],
  ['never had a gender', {}, { relation: '친구' }, null],
  ['never had one, but another relation', { relation: '동료' }, { relation: '친구' }, '성별을 선택해 주세요'],
])('what is still missing: %s', (_, edits, stored, missing) => {
  const start = stored ? valuesOf(stored) : newPerson({})
  expect(missingEntry({ values: { ...start, ...edits }, start, isNew: !stored })).toBe(missing)
})

// Ages are reckoned on 1 June 2026 (months count from 0), not by the clock, so a birth date of
// 2020-01-01 stays six years. A faulty number is spoken of before age or relation.
test.each<[string, Partial<Recipient>, RegExp]>([
  ['somebody grown up', {}, /번호를 몰라도/],
  ['a small child', { birthdate: '2020-01-01', phone: null }, /돌보는 다른 어른의 번호/],
  ['a grandson of any age', { relation: '손자', birthdate: null, phone: null }, /번호가 없는 아이라면.+생년월일도/],
  ['a grown-up one', { relation: '손자', phone: null }, /번호를 몰라도/],
  ['somebody with a number from before, one digit short', { phone: '0107144882' }, /한 자리 모자라요/],
])('what is said about the number of %s', (_, fields, hint) =>
  expect(phoneHint(valuesOf(fields), new Date(2026, 5, 1))).toMatch(hint),
)

describe('relations', () => {
  const pick = (key: string, values: PersonValues) => {
    const group = relationGroups('male').find(each => each.key === key)
    return group && pickRelGroup(group, values, 'male')
  }
  // 삼촌 stays because it already lies in the chosen group, which is not gendered. An empty relation
  // has become 기타 by the time storedValues returns. The tone drops from formal to casual even
  // where the word stays.
  test.each([
    ['grand', '여동생', '할머니'],
    ['friend', '여동생', '친구'],
    ['other', '삼촌', '삼촌'],
    ['other', '', '기타'],
  ])('the group %s makes %s a %s, in the tone of a new relation', (key, before, after) =>
    expect(pick(key, valuesOf({ relation: before, gender: 'female' }))).toEqual({
      relation: after,
      tone: 'casual',
      isToneChosen: false,
    }),
  )

  test.each([
    ['여동생', '남동생'],
    ['삼촌', '삼촌'],
    ['친구', '친구'],
  ])('a man who was %s is %s', (before, after) =>
    expect(pickPersonGender('male', valuesOf({ relation: before }), 'male')).toEqual({
      gender: 'male',
      relation: after,
      tone: 'casual',
      isToneChosen: false,
    }),
  )
})

// Adding (replaced is null) chooses the word and resets the tone; renaming the chosen word keeps
// formal. Renaming 다람쥐 to 토끼 makes the list ['토끼'], which the filter empties as it is a usual pet,
// yet the relation still becomes 토끼.
test.each<[string, string, string | null, string[], string, string]>([
  ['added', ' 여우 ', null, ['다람쥐', '여우'], '여우', 'casual'],
  ['added, though it is a usual one', '토끼', null, ['다람쥐'], '토끼', 'casual'],
  ['blank', ' ', null, ['다람쥐'], '다람쥐', 'formal'],
  ['renamed', '여우', '다람쥐', ['여우'], '여우', 'formal'],
  ['renamed to a usual one', '토끼', '다람쥐', [], '토끼', 'formal'],
])('a word for a pet: %s', (_, text, replaced, petWords, relation, tone) => {
  const values = storedValues(pet)
  expect({ ...values, ...confirmPetChip(text, replaced, values) }).toMatchObject({ petWords, relation, tone })
})

test('a pet whose word is taken away is a dog', () =>
  expect(removePetChip('다람쥐', storedValues(pet))).toMatchObject({
    petWords: [],
    relation: '강아지',
    tone: 'casual',
  }))
