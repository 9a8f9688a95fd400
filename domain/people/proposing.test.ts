/*
 * Runs the predicates of `proposing` over made-up people, where the Korean words of a name,
 * relation, label or note decide the outcome. The tables with anniversaries can make `hasDied`
 * true. The last table puts the same news into notes, which stops proposals but leaves `hasDied`
 * false.
 */
import { hasDied, isMissed, isToldDead, mayBeGuardian, mayBeInvited, mayBeProposed } from './proposing'

test.each([
  ['어머니', '기일', 'dead'],
  ['어머니', '엄마 제사', 'dead'],
  ['어머니', '제사', 'dead'],
  ['어머니', '추도식', 'dead'],
  ['어머니', '기제사 (음 9.12)', 'dead'],
  ['아버지', '제사', 'dead'],
  ['아버지', '제사(음력)', 'dead'],
  ['배우자', '추모일', 'dead'],
  ['할머니', '성묘', 'writable'],
  ['어머니', '할머니 제사', 'proposed'],
  ['어머니', '건강검진', 'proposed'],
])('somebody’s %s, with whom "%s" is noted, is %s', (relation, label, found) => {
  const she = { name: '엄마', relation, birthdate: null, anniversaries: [{ id: 'a', label, date: '2020-05-03' }] }
  // The order matters: the dead also fail `mayBeProposed`, so "writable" is left for whoever is
  // neither, such as a grandmother with 성묘.
  expect(hasDied(she) ? 'dead' : mayBeProposed(she) ? 'proposed' : 'writable').toBe(found)
  // Guardians are refused only on `hasDied`, invitations on any sign of death, so the "writable"
  // grandmother passes here and fails the next check.
  expect(mayBeGuardian(she, new Date(2026, 5, 1))).toBe(found !== 'dead')
  expect(mayBeInvited(she, new Date(2026, 5, 1))).toBe(found === 'proposed')
})

test.each([
  ['전남친 받지마', false],
  ['김 부장 차단', false],
  ['차단비', true],
])('whether letters to %s are proposed: %s', (name, isSo) =>
  expect(mayBeProposed({ name, relation: '친구', anniversaries: [] })).toBe(isSo),
)

// The relation is empty, so the name has to tell whose rite it is: 큰형수 holds it for others, while
// 큰이모 is let through by the lookahead behind 큰.
test.each([
  ['박 교수님', '추모일', true],
  ['김요한 목사님', '추모예배', false],
  ['큰형수', '제사', false],
  ['시댁', '제사', false],
  ['친정엄마', '제사', true],
  ['큰이모', '제사', true],
  ['엄마아빠', '부모님 제사', true],
])('a rite that is noted with %s, "%s", is their own: %s', (name, label, isSo) =>
  expect(hasDied({ name, relation: '', anniversaries: [{ id: 'a', label, date: '2020-05-03' }] })).toBe(isSo),
)

// A husband's 제사 counts as his parents', but a label that starts with 추모 is his own.
test.each([
  ['아버지', '아버지', '제사', true],
  ['남편', '배우자', '제사', false],
  ['남편', '배우자', '추모일', true],
  ['초코', '강아지', '추모일', true],
])('whether %s, %s, is written to as somebody who has died, by "%s" alone: %s', (name, relation, label, isSo) =>
  expect(isMissed({ name, relation, anniversaries: [{ id: 'a', label, date: '2020-05-03' }] })).toBe(isSo),
)

test.each([
  ['아빠', '아버지', '지난달에 돌아가셨어요', true],
  ['아빠', '아버지', '암으로 별세하셨습니다', true],
  ['엄마', '어머니', '외할머니가 작년에 별세하셨어요', false],
  ['김영호', '아버지', '아버지께서 지난주 갑자기 돌아가셨습니다', true],
  ['할머니', '할머니', '작년 겨울에 돌아가셔서 아직 그리워요', true],
  ['지훈', '친구', '사고로 세상을 떠났어요', true],
  ['초코', '강아지', '5월에 무지개다리를 건넜어요', true],
  ['엄마', '어머니', '아빠가 작년에 돌아가셨어요', false],
  ['엄마', '어머니', '외할머니 돌아가심', false],
  ['엄마', '어머니', '돌아가신 외할머니 이야기를 자주 하세요', false],
  ['엄마', '어머니', '어머니 돌아가시고 힘들어하심', false],
  ['외할머니', '외할머니', '할머니가 돌아가셨을 때 많이 우심', false],
  ['엄마', '어머니', '강아지가 지난달에 무지개다리 건넜대요', false],
  ['엄마', '어머니', '호스피스에서 임종 봉사하세요', false],
  ['할머니', '할머니', '옆집 할머니가 돌아가셔서 적적하시대요', false],
  ['지훈', '친구', '아버지 돌아가시고 많이 힘들어해요', false],
  ['지훈', '친구', '할머니 돌아가셨을 때 와 준 친구', false],
  ['지훈', '친구', '세상을 떠나고 싶다고 했다', false],
  ['수진', '배우자', '어릴 때 아버지가 돌아가셨어요', false],
  ['박 교수님', '선생님', '작년에 미국에 돌아가셨어요', false],
])('of %s, %s, "%s" says that they have died: %s', (name, relation, note, isSo) => {
  // The harmless first note shows that every line is searched. In "지난달에 돌아가셨어요" the time word is
  // dropped, and the rest matches from its start.
  const person = { name, relation, anniversaries: [], notes: ['등산을 좋아함', note] }
  expect([isToldDead(person), mayBeProposed(person), hasDied(person)]).toEqual([isSo, !isSo, false])
})
