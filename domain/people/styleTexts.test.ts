/*
 * Pins the exact Korean texts about someone's writing style: how many letters are missing, what a
 * type is called and what is new about it. Line breaks inside the texts are part of what is
 * compared.
 */
import type { StyleType } from '@/domain/records/learned/styleType'
import { styleNeedHeadline, styleNeedStatus, styleTypeName, styleTypeNews } from './styleTexts'

// A negative count is treated as 0, so -1 of 10 still lacks ten. Above ten the number is written
// in digits.
test.each([
  [0, 2, '직접 쓴 편지\n두 통이 필요해요'],
  [1, 2, '직접 쓴 편지\n한 통이 더 필요해요'],
  [-1, 10, '직접 쓴 편지\n열 통이 필요해요'],
  [0, 12, '직접 쓴 편지\n12 통이 필요해요'],
  [2, 2, '정리하는 중이에요'],
  [7, 3, '정리하는 중이에요'],
])('with %i letters of %i: %j', (have, need, headline) => expect(styleNeedHeadline(have, need)).toBe(headline))

test.each([
  [0, 3, '아직 없어요'],
  [4, 0, '보낸·보낼·임시 편지 4통 중\n직접 쓰거나 고쳐 쓴 편지는 아직 없어요'],
  [4, 1, '보낸·보낼·임시 편지 4통 중\n직접 고쳐 쓴 편지 1통'],
])('%i letters, %i of them by hand: %j', (letters, eligible, status) =>
  expect(styleNeedStatus(letters, eligible, '아직 없어요')).toBe(status),
)

/**
 * Each case overrides a few fields of this type. With 9 letters against a recheck at 10, it stays
 * one short of the news that it holds.
 */
const TYPE: StyleType = {
  line: null,
  name: null,
  head: null,
  since: null,
  sinceLetters: 9,
  progress: { have: 5, need: 5 },
  recheckEvery: 10,
  fresh: null,
  history: [],
  compare: null,
}

// Six words split into a head of four and a name of two, joined without a space.
test.each([
  [
    'the last two of many words',
    {},
    ' 한 자  눌러 쓰는 차분한 편지꾼 ',
    { head: '한 자 눌러 쓰는', name: '차분한편지꾼' },
  ],
  ['both of two words', {}, '차분한 편지꾼', { head: '', name: '차분한편지꾼' }],
  ['the name that it was given', { name: '편지꾼', head: null }, '차분한 편지꾼', { head: null, name: '편지꾼' }],
])('a type is called by %s', (_, fields, line, name) =>
  expect(styleTypeName({ ...TYPE, ...fields }, line)).toEqual(name),
)

const news = { at: '', prev: null }
// The first case also has 10 letters, which shows that fresh news goes before the line on how long
// a type has held.
test.each([
  ['a first type', { fresh: { ...news, kind: 'first' }, sinceLetters: 10 }, { top: '내 말투 유형이 나왔어요' }],
  [
    'a change',
    { fresh: { ...news, kind: 'change', prev: '단짝' } },
    { top: '내 말투 유형이 바뀌었어요', sub: '이전: 단짝' },
  ],
  [
    'a change from nothing known',
    { fresh: { ...news, kind: 'change' } },
    { top: '내 말투 유형이 바뀌었어요', sub: null },
  ],
  ['a type that holds', { sinceLetters: 10 }, { sub: '이 유형이 된 뒤 직접 쓴 편지 10통째 이어지고 있어요' }],
  ['a type that is still young', {}, {}],
] as const)('%s', (_, fields, texts) => expect(styleTypeNews({ ...TYPE, ...fields }, '내 말투')).toEqual(texts))
