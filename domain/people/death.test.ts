import { isLate, isMournedOn, isMourning } from './death'

const GRANDMOTHER = { name: '외할머니', relation: '할머니' }
const MOTHER = { name: '엄마', relation: '어머니' }
const FATHER = { name: '김철수', relation: '아버지' }
const WIFE = { name: '지애', relation: '배우자' }
const DAUGHTER = { name: '하늘', relation: '딸' }
const FRIEND = { name: '민수', relation: '친구' }
const FRIENDS_MOTHER = { name: '민수 어머니', relation: '기타' }
const DOG = { name: '초코', relation: '강아지' }

test.each([
  [GRANDMOTHER, '기일', 'theirs'],
  [GRANDMOTHER, '외할머니의 기일', 'theirs'],
  [GRANDMOTHER, '할머니 첫 기일', 'theirs'],
  [GRANDMOTHER, '돌아가신 날', 'theirs'],
  [GRANDMOTHER, '돌아가신 할머니 생신', 'theirs'],
  [GRANDMOTHER, '할머니 성묘', 'theirs'],
  [FATHER, '아빠 제사', 'theirs'],
  [FATHER, '아버지기일', 'theirs'],
  [FATHER, '제삿날', 'theirs'],
  [FATHER, '소천일', 'theirs'],
  [FATHER, '부친상', 'theirs'],
  [FATHER, '3주기', 'theirs'],
  [FATHER, '아빠가 세상을 떠난 날', 'theirs'],
  [MOTHER, '사랑하는 울엄마 하늘로 가신 날', 'theirs'],
  [MOTHER, '엄마 보내드린 날', 'theirs'],
  [MOTHER, '가신 날', 'theirs'],
  [WIFE, '사망일', 'theirs'],
  [WIFE, '사별 3주기', 'theirs'],
  [{ name: '동생', relation: '남동생' }, '교통사고로 떠난 날', 'theirs'],
  [DAUGHTER, '하늘나라로 간 날', 'theirs'],
  [DAUGHTER, '천사가 된 날', 'theirs'],
  [FRIEND, '민수 장례식', 'theirs'],
  [FRIEND, '먼저 하늘나라 간 날', 'theirs'],
  [FRIEND, '자살한 날', 'theirs'],
  [{ name: '민준', relation: '친구' }, '민준이 소천일', 'theirs'],
  [DOG, '무지개다리 건넌 강아지 그리움', 'theirs'],
  [DOG, '별이 된 날', 'theirs'],
  [DOG, '강아지별로 떠난 날', 'theirs'],
  [DOG, '초코 떠난 날', 'theirs'],
  [DOG, '초코기일', 'theirs'],
  [FRIENDS_MOTHER, '민수 어머니 기일', 'theirs'],
  [FRIENDS_MOTHER, '민수 기일', 'another’s'],
  [{ name: '형수님', relation: '기타' }, '형 기일', 'another’s'],
  [{ name: '지우 엄마', relation: '친구' }, '친정엄마 기일', 'another’s'],
  [FRIEND, '민수 아버님 장례식', 'another’s'],
  [FRIEND, '민수의 아버님 기일', 'another’s'],
  [FRIEND, '할머니 성묘', 'another’s'],
  [FRIEND, '민수 할머니 상', 'another’s'],
  [FRIEND, '부친상', 'another’s'],
  [FRIEND, '민수 아버님 별세', 'another’s'],
  [FRIEND, '민수 돌아가신 아버지 제사', 'another’s'],
  [FATHER, '돌아가신 외할머니 생신', 'another’s'],
  [FATHER, '하늘나라 간 초코 생일', 'another’s'],
  [MOTHER, '엄마랑 할머니 제사', 'another’s'],
  [WIFE, '애 하늘나라 간 날', 'another’s'],
  [DOG, '콩이 무지개다리 건넌 날', 'another’s'],
  [MOTHER, '추석 차례', 'none'],
  [MOTHER, '엄마랑 설 차례 준비', 'none'],
  [MOTHER, '시댁 제사', 'none'],
  [MOTHER, '성묘', 'none'],
  [MOTHER, '엄마 항암 3주기', 'none'],
  [{ name: '임종훈', relation: '친구' }, '임종훈 생일', 'none'],
  [{ name: '김명복', relation: '친구' }, '명복이랑 저녁', 'none'],
  [DAUGHTER, '하늘이 유치원 간 날', 'none'],
  [FRIEND, '미국 떠난 날', 'none'],
  [FRIEND, '적금 만기일', 'none'],
  [FRIEND, '민수 국제사진전', 'none'],
  [FRIEND, '예방접종 두 차례', 'none'],
  [FRIEND, '처음 만난 날', 'none'],
  [FRIEND, '사별한 날', 'none'],
  [GRANDMOTHER, '임종 앞둔 할머니 병문안', 'none'],
])('for %j "%s" is a day of mourning: %s', (person, occasion, whose) => {
  const found = isMournedOn(person, occasion) ? 'theirs' : isMourning(occasion, person) ? 'another’s' : 'none'
  expect(found).toBe(whose)
})

test.each([
  ['故 김철수', true],
  ['외할아버지(작고)', true],
  ['고 김철수', true],
  ['하늘나라 엄마', true],
  ['할머니(소천)', true],
  ['별이 된 초코', true],
  ['할부지 산소', true],
  ['고 대리님', false],
  ['고은아', false],
  ['하늘 엄마', false],
])('whether the name %s tells of a death: %s', (name, isSo) => expect(isLate(name)).toBe(isSo))
