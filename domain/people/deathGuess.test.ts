/*
 * Pins down which noted days and names settle a death outright and which are only a guess the user
 * can deny. Since `deathGuess` gives null both for a certain death and for no death at all, the
 * cases pair it with `hasDied` to tell the two apart.
 */
import { deathGuess } from './deathGuess'
import { hasDied } from './proposing'

const person = (name: string, relation: string, ...labels: string[]) => ({
  name,
  relation,
  anniversaries: labels.map(label => ({ id: label, label, date: '2020-05-03' })),
})

// Wording close to a guess is settled here by who it is about: "아빠 떠난 날" is certain because a
// father is an elder, while a friend's "지수 간 날" is asked about below. "별이 된 김철수" leaves a full
// name once its opening words are cut.
test.each([
  ['아빠', '아버지', '기일'],
  ['아빠', '아버지', '첫 기일(음력)'],
  ['아빠', '아버지', '아버지기일'],
  ['아빠', '아버지', '아버지 제사'],
  ['우리 아빠♥', '아버지', '아빠 돌아가신 날'],
  ['아빠', '아버지', '기일(음)'],
  ['아빠', '아버지', '기일 (음력 3월 12일)'],
  ['아빠', '아버지', '기일ㅠㅠ'],
  ['아빠', '아버지', '아빠 3주기'],
  ['엄마', '어머니', '소천하신 날'],
  ['엄마', '어머니', '별세일'],
  ['엄마', '어머니', '세상을 떠나신 날'],
  ['엄마', '어머니', '하늘나라로 떠나신 날'],
  ['엄마', '어머니', '49제'],
  ['수진', '배우자', '사별'],
  ['할머니', '할머니', '돌아가신 날'],
  ['엄마', '어머니', '엄마 하늘로 보내드린 날'],
  ['아빠', '아버지', '아빠 떠난 날'],
  ['초롱', '자녀', '천사가 된 날'],
  ['수진', '배우자', '하늘나라 간 날'],
  ['김민수', '친구', '민수 장례식'],
  ['아빠(故)', '아버지'],
  ['할머니(선종)', '할머니'],
  ['고 김철수', '친구'],
  ['하늘나라 엄마', '어머니'],
  ['별이 된 김철수', '친구'],
])('who has noted %s (%s) with "%s" is asked nothing', (name, relation, ...labels) => {
  const mourned = person(name, relation, ...labels)
  expect([hasDied(mourned), deathGuess(mourned)]).toEqual([true, null])
})

test.each([
  ['엄마', '어머니', '장례식', '“장례식”을 엄마의 기일로 알고'],
  ['엄마', '어머니', '하늘로 보낸 날', '“하늘로 보낸 날”을 엄마의 기일로 알고'],
  ['엄마', '어머니', '제사', '“제사”를 엄마의 기일로 알고'],
  ['엄마', '어머니', '임종 지킨 날', '“임종 지킨 날”을 엄마의 기일로 알고'],
  ['엄마', '어머니', '3주기', '“3주기”를 엄마의 기일로 알고'],
  ['지수', '친구', '무지개다리 건넌 날', '“무지개다리 건넌 날”을 지수의 기일로 알고'],
  ['지수', '친구', '지수 간 날', '“지수 간 날”을 지수의 기일로 알고'],
  ['먼저 간 달빛', '친구', undefined, '“먼저 간 달빛”을 세상을 떠난 분으로 알고'],
])('%s (%s) with "%s" is named with what it is read from, until the user denies it', (name, relation, label, text) => {
  // The guess's own `words` go back in as `notTheirDeath`, so a denial covers just those signs: a
  // "기일" noted later still counts as a death.
  const read = person(name, relation, ...(label ? [label] : []))
  const guess = deathGuess(read)
  expect(guess?.text).toBe(text)
  const denied = { ...read, notTheirDeath: guess?.words }
  expect([hasDied(denied), deathGuess(denied)]).toEqual([false, null])
  expect(hasDied({ ...denied, ...person(name, relation, label ?? '', '기일') })).toBe(true)
})

test('beside what is certain nothing is asked, nor of a pet, whose letters are kept by the user anyway', () => {
  expect(deathGuess(person('엄마', '어머니', '장례식', '기일'))).toBeNull()
  expect(deathGuess({ ...person('엄마', '어머니', '장례식'), unproposed: 'dead' })).toBeNull()
  expect(deathGuess(person('초코', '강아지', '장례식'))).toBeNull()
})
