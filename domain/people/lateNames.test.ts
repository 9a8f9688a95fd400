/*
 * Checks isLate with a table of contact names, some beside a relation that changes the verdict,
 * then with a sweep of family names joined to given names, where no plain name may count as a
 * death.
 */
import { GIVEN_NAMES } from '@/data/givenNames'
import { isFamilyName, isGivenName } from './fullNames'
import { isLate } from './lateNames'

test.each<[string, boolean, string?]>([
  ['故 김철수', true],
  ['외할아버지(작고)', true],
  ['고 김철수', true],
  ['고 이순자 여사', true],
  ['(고)아버지', true],
  ['고인이 된 태훈이', true],
  ['하늘나라 엄마', true],
  ['하늘로 떠난 민수', true],
  ['할머니(소천)', true],
  ['엄마 (2019 소천)', true],
  ['할머니(하늘)', true],
  ['별이 된 초코', true],
  ['할부지 산소', true],
  ['엄마 (납골당 3층 27호)', true],
  ['아버지 1938~2015', true],
  ['고 대리님', false],
  ['고은아', false],
  ['고인호 과장님', false],
  ['고인물 길마', false],
  ['하늘 엄마', false],
  ['딸(하늘)', false],
  ['하늘나라 어린이집 원장님', false],
  ['무지개다리 도서관 쌤', false],
  ['아버지 대전현충원', true],
  ['김 과장(납골당)', false],
  ['故 김철수 부인', false],
  ['故 김말순 할머니 따님', false],
  ['故 김말순 할머니', true],
  ['돌아가신 김민수 아버지', true],
  ['故 김민수 손자', true, '손자'],
  ['고모(고모부 별세)', false],
  ['고모부(별세)', true],
  ['김민수(모친 별세)', false],
  ['이정숙(민지 엄마, 별세)', true],
  ['김순임(엄마, 2019 소천)', true, '어머니'],
])('whether the name %s tells of a death: %s', (name, isSo, relation = '') => expect(isLate(name, relation)).toBe(isSo))

test('nobody dies by a name that people bear', () => {
  const letters = [...new Set(GIVEN_NAMES.replace(/[^가-힣]/g, ''))]
  // Pairs each syllable with every one, itself included, and keeps what isGivenName accepts.
  const given = letters.flatMap(first => letters.map(second => first + second)).filter(isGivenName)
  const late = letters
    .filter(isFamilyName)
    .flatMap(family => given.map(name => family + name).filter(name => isLate(name)))
  // Without enough given names the list below would be empty and pass with nothing tested.
  expect(given.length).toBeGreaterThan(2000)
  expect(late).toEqual([])
})
