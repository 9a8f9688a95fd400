import { isMournedOn, isMourning } from './death'

const GRANDMOTHER = { name: '외할머니', relation: '할머니' }
const FATHER = { name: '김철수', relation: '아버지' }
const FRIEND = { name: '민수', relation: '친구' }

test.each([
  [GRANDMOTHER, '기일', 'theirs'],
  [GRANDMOTHER, '외할머니의 기일', 'theirs'],
  [GRANDMOTHER, '할머니 첫 기일', 'theirs'],
  [FATHER, '아빠 제사', 'theirs'],
  [FATHER, '아버지기일', 'theirs'],
  [FATHER, '추석 차례', 'theirs'],
  [FATHER, '3주기', 'theirs'],
  [{ name: '초코', relation: '강아지' }, '무지개다리 건넌 날', 'theirs'],
  [FRIEND, '민수 장례식', 'theirs'],
  [GRANDMOTHER, '돌아가신 날', 'theirs'],
  [GRANDMOTHER, '돌아가신 할머니 생신', 'theirs'],
  [FATHER, '아빠가 세상을 떠난 날', 'theirs'],
  [{ name: '하늘', relation: '딸' }, '하늘나라로 간 날', 'theirs'],
  [{ name: '민준', relation: '친구' }, '민준이 소천일', 'theirs'],
  [FRIEND, '민수 아버님 장례식', 'another’s'],
  [FRIEND, '민수의 아버님 기일', 'another’s'],
  [FRIEND, '할머니 성묘', 'another’s'],
  [FRIEND, '민수 아버님 별세', 'another’s'],
  [FRIEND, '민수 돌아가신 아버지 제사', 'another’s'],
  [FATHER, '돌아가신 외할머니 생신', 'another’s'],
  [FATHER, '하늘나라 간 초코 생일', 'another’s'],
  [{ name: '지영', relation: '아내' }, '아가 하늘나라 간 날', 'another’s'],
  [FRIEND, '적금 만기일', 'none'],
  [FRIEND, '민수 국제사진전', 'none'],
  [FRIEND, '예방접종 두 차례', 'none'],
  [FRIEND, '처음 만난 날', 'none'],
  [FRIEND, '사별한 날', 'none'],
  [GRANDMOTHER, '임종 앞둔 할머니 병문안', 'none'],
])('for %j "%s" is a day of mourning: %s', (person, occasion, whose) => {
  const found = isMournedOn(person, occasion) ? 'theirs' : isMourning(occasion) ? 'another’s' : 'none'
  expect(found).toBe(whose)
})
