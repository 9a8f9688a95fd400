/*
 * Checks whether a label names a day of mourning and, if so, whether the person it is noted with
 * is the one who died. The same label can go either way, so each case pairs it with a person,
 * whose name and relation decide together. The first table sorts labels into three outcomes. The
 * two after it guard against taking one relative for another, first by relation and then by name
 * alone.
 */
import { isMournedOn, isMourning } from './death'

const GRANDMOTHER = { name: '외할머니', relation: '할머니' }
const MOTHER = { name: '엄마', relation: '어머니' }
/**
 * Noted by his full name, so that 아빠 and 부친상 can lead to him only through the relation.
 */
const FATHER = { name: '김철수', relation: '아버지' }
const WIFE = { name: '지애', relation: '배우자' }
const DAUGHTER = { name: '하늘', relation: '딸' }
const FRIEND = { name: '민수', relation: '친구' }
/**
 * Her name contains that of her child: 민수 어머니 기일 is hers, but 민수 기일 is not.
 */
const FRIENDS_MOTHER = { name: '민수 어머니', relation: '기타' }
const DOG = { name: '초코', relation: '강아지' }

// 부친상 is the father's own day when noted with him, and another's when noted with a friend. Many
// labels that are none merely contain a word of mourning: 만기일 ends in 기일, 국제사진전 has 제사 across two
// words, and 임종훈 and 박기일 are names. A new word for mourning should be tried against these.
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
  [FATHER, '순직 3주기', 'theirs'],
  [FATHER, '아빠가 세상을 떠난 날', 'theirs'],
  [MOTHER, '사랑하는 울엄마 하늘로 가신 날', 'theirs'],
  [MOTHER, '엄마 보내드린 날', 'theirs'],
  [MOTHER, '가신 날', 'theirs'],
  [MOTHER, '노환으로 돌아가신 날', 'theirs'],
  [MOTHER, '이 세상을 떠나신 날', 'theirs'],
  [MOTHER, '세상을 뜨신 날', 'theirs'],
  [MOTHER, '운명하심', 'theirs'],
  [FATHER, '전사하신 날', 'theirs'],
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
  [GRANDMOTHER, '가신지 10년', 'theirs'],
  [MOTHER, '첫기일', 'theirs'],
  [MOTHER, '음력기일', 'theirs'],
  [MOTHER, '49제', 'theirs'],
  [MOTHER, '우리 엄마 가신 날', 'theirs'],
  [MOTHER, '엄마랑 작별한 날', 'theirs'],
  [MOTHER, '엄마 제사 (큰형네)', 'theirs'],
  [FATHER, '아빠 돌아가심', 'theirs'],
  [FATHER, '아버지 忌日 (陰 11.7)', 'theirs'],
  [FATHER, '아빠 교통사고로 돌아가신 날', 'theirs'],
  [{ name: '신랑', relation: '배우자' }, '신랑 기일', 'theirs'],
  [{ name: '김영수', relation: '배우자' }, '남편기일', 'theirs'],
  [{ name: '은주야 보고싶다', relation: '친구' }, '은주 기일', 'theirs'],
  [MOTHER, '엄마의 엄마 기일', 'another’s'],
  [MOTHER, '기일(외할머니)', 'another’s'],
  [MOTHER, '친정 제사', 'none'],
  [MOTHER, '엄마 제사음식', 'none'],
  [FRIEND, '장례식 와 준 날', 'another’s'],
  [FRIEND, '캐나다로 돌아가신 날', 'another’s'],
  [FRIEND, '제주에서 보낸 날', 'none'],
  [{ name: '추도연', relation: '친구' }, '추도연 생일', 'none'],
  [{ name: '박기일', relation: '친구' }, '기일이 생일', 'none'],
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
  // `isMournedOn` has to be asked first: a day on which the person is mourned may satisfy
  // `isMourning` too, and would then be taken for another's. Mind that the two take their
  // arguments in opposite order.
  const found = isMournedOn(person, occasion) ? 'theirs' : isMourning(occasion, person) ? 'another’s' : 'none'
  expect(found).toBe(whose)
})

/** Whom the living have lost. */
const LOST = '이모 고모 큰이모 막내이모 삼촌 외삼촌 큰아버지 숙모 조카 처형 시누이 사위 첫째'.split(' ')

// A relative named in a label is somebody whom these people have lost, not they themselves. 서연이 is
// tried both as 자녀 and as 딸, since neither relation may make 첫째 or 조카 mean her.
test.each([
  MOTHER,
  { name: '수진♥', relation: '배우자' },
  { name: '서연이', relation: '자녀' },
  { name: '서연이', relation: '딸' },
  { name: '김민수', relation: '친구' },
])('%j may mourn anybody', person => {
  const days = LOST.flatMap(kin => [`${kin} 기일`, `${kin} 돌아가신 날`])
  // Comparing the labels that were wrongly matched, rather than a count, lets a failure name them.
  expect(days.filter(day => isMournedOn(person, day))).toEqual([])
})

// The relation 기타 says nothing, so the name alone must tell. A general word fits a more special
// name, as 이모 does 큰이모, but a different special one doesn't: 막내이모 is another aunt. 큰아버지 isn't
// meant by 아버지, though the word ends in it.
test.each([
  ['큰이모', '이모 큰이모'],
  ['작은오빠', '오빠 작은오빠'],
  ['재현오빠', '오빠'],
  ['큰외삼촌', '외삼촌'],
  ['외할머니', '할머니 외할머니'],
  ['큰아버지', '큰아버지 큰아빠'],
  ['시어머니', '어머님 시어머니'],
  ['쌍둥이 둘째', '둘째'],
  ['최부장님', '부장님'],
])('of all kin, %s is meant only by %s', (name, words) => {
  const kin =
    '엄마 친정엄마 어머님 시어머니 아버지 큰아버지 큰아빠 할머니 외할머니 친할머니 이모 큰이모 막내이모 이모부 외삼촌 오빠 큰오빠 작은오빠 첫째 둘째 부장님 사장님'
  const found = kin.split(' ').filter(word => isMournedOn({ name, relation: '기타' }, `${word} 기일`))
  // The filter keeps the order of the list above, so the expected words must stand in that order:
  // 할머니 before 외할머니.
  expect(found.join(' ')).toBe(words)
})
