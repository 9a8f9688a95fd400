/*
 * Pins the Korean wording of the days noted with a person, and which of those days are told at
 * all. The name of a day carries over into its reminder, so a changed particle shows in both
 * tables. Every "today" is passed in as a fixed date, which keeps the results independent of the
 * clock.
 */
import { toISODate } from '@/domain/time/isoDate'
import { mayBeProposed } from './proposing'
import { dayMeant, dayOf, dayReminder, yearlyDays } from './yearlyDays'

// The label and the relation together choose the particle. 결혼기념일 is a couple's day, so a husband
// gets 남편과의, while a mother, who is no partner of the user, gets 엄마의. 할머니 기일 already says the
// name, so nothing is put before it.
test.each([
  ['남편', '배우자', '결혼기념일', '남편과의 결혼기념일'],
  ['엄마', '어머니', '결혼기념일', '엄마의 결혼기념일'],
  ['민준', '연인', '100일', '민준이와의 100일'],
  ['민서', '딸', '100일', '민서의 100일'],
  ['지우', '친구', '처음 만난 날', '지우와 처음 만난 날'],
  ['할머니', '할머니', '돌아가신 날', '할머니가 돌아가신 날'],
  ['할머니', '할머니', '할머니 기일', '할머니 기일'],
  ['초코', '강아지', '데려온 날', '초코를 데려온 날'],
  ['민수', '친구', '아버지 기일', '민수의 아버지 기일'],
  ['엄마', '어머니', '추석 차례', '추석 차례'],
  ['서윤', '딸', '초등학교 입학', '서윤이의 초등학교 입학 날'],
  ['김정호', '은사님', '졸업식', '졸업식'],
  ['민지', '친구', '알게 된 날', '민지를 알게 된 날'],
  ['민지', '친구', '고백한 날', '고백한 날'],
  ['최 부장님', '동료', '퇴직하신 날', '최 부장님이 퇴직하신 날'],
  ['간호사 선생님', '기타', '퇴원한 날', '퇴원한 날'],
  ['정희', '친구', '절친 된 날', '정희와 절친 된 날'],
  ['민수', '친구', '부친상', '민수의 부친상'],
  ['아빠', '아버지', '부친상', '부친상'],
  ['엄마', '어머니', '생일 (음력)', '엄마의 생신 (음력)'],
  ['큰아버지', '기타', '제사', '제사'],
])('of %s, %s, "%s" is called %s', (name, relation, label, day) => expect(dayOf({ name, relation }, label)).toBe(day))

const LETTER = '미리 따뜻한 편지를 준비해 두세요'
// The advice depends on who is mourned. 돌아가신 날 is the mother's own death, so the text speaks of
// longing for her; 할머니 기일 noted with her makes her a mourner, and as the day's name leaves her
// out, 엄마께 is added. A parting such as 헤어진 날 gets no advice, and trimming removes the space that
// would be left at the end.
test.each([
  ['엄마', '어머니', '생일', `내일은 엄마의 생신이에요. ${LETTER}`],
  ['엄마', '어머니', '돌아가신 날', '내일은 엄마가 돌아가신 날이에요. 그리운 마음을 편지에 담아 보세요'],
  ['엄마', '어머니', '할머니 기일', '내일은 할머니 기일이에요. 엄마께 곁에 있다는 말을 전해 보세요'],
  ['민수 어머니', '기타', '민수 기일', '내일은 민수 기일이에요. 민수 어머니께 곁에 있다는 말을 전해 보세요'],
  ['형수님', '기타', '형 기일', '내일은 형 기일이에요. 형수님께 곁에 있다는 말을 전해 보세요'],
  ['준호엄마', '친구', '준호 돌', `내일은 준호 돌이에요. 준호엄마에게 ${LETTER}`],
  ['지우', '친구', '유산한 날', '내일은 지우가 유산한 날이에요. 곁에 있다는 말을 전해 보세요'],
  ['지우', '친구', '재판', '내일은 지우의 재판 날이에요. 곁에 있다는 말을 전해 보세요'],
  ['지우', '친구', '골수이식', '내일은 지우의 골수이식 날이에요. 미리 따뜻한 편지를 준비해 두세요'],
  ['할아버지', '할아버지', '성묘', '내일은 성묘예요. 그리운 마음을 편지에 담아 보세요'],
  ['현우', '친구', '헤어진 날', '내일은 현우와 헤어진 날이에요.'],
])('the day before, of %s, %s: %s', (name, relation, label, text) =>
  expect(dayReminder({ name, relation, anniversaries: [] }, label, 1)).toBe(text),
)

test.each([
  ['장례식', '내일은 장례식이에요. 엄마께 곁에 있다는 말을 전해 보세요'],
  ['하늘로 보낸 날', '내일은 하늘로 보낸 날이에요. 엄마께 곁에 있다는 말을 전해 보세요'],
])('whoever is said to live is not named as the one whose "%s" it is', (label, text) => {
  const mother = { name: '엄마', relation: '어머니', anniversaries: [], notTheirDeath: [label] }
  expect(dayReminder(mother, label, 1)).toBe(text)
  // Once she has died all the same, nobody consoles her.
  const late = { ...mother, anniversaries: [{ id: 'a', label: '기일', date: '2020-05-03' }] }
  // Only the ending is matched, as the advice is what her own 기일 changes.
  expect(dayReminder(late, label, 1)).toMatch(/그리운 마음을 편지에 담아 보세요$/)
})

// With now held at 29 December 2026, 5 January 2026 lies 358 days back and 5 January 2027 just 7
// ahead. The T00:00 makes Date read the day in local time; a bare date would be read as midnight
// UTC, which is still the day before in zones west of it.
test.each([
  ['무릎 수술', '2026-01-05', '2027-01-05'],
  ['무릎 수술', '2026-10-05', '2026-10-05'], // it is to be remembered
  ['무릎 수술', '2025-01-05', '2025-01-05'],
  ['처음 만난 날', '2026-01-05', '2026-01-05'],
  ['전역일', '2026-03-05', '2026-03-05'],
])('%s, noted in December for %s, is on %s', (label, date, meant) =>
  expect(toISODate(dayMeant(label, new Date(`${date}T00:00`), new Date('2026-12-29T12:00')))).toBe(meant),
)

test('of an ex-husband only the birthday is told, and no letter to him is proposed', () => {
  const days = [{ id: 'a', label: '결혼기념일', date: '2010-05-03' }]
  // Only the name tells that he is a former partner, since the relation is merely 기타. His wedding
  // day matches the pattern for couples' days and is dropped; 생일 doesn't match it and stays.
  const him = { name: '전남편', relation: '기타', birthdate: '1980-01-01', anniversaries: days }
  expect(yearlyDays(him, '2026-12-01').map(({ label }) => label)).toEqual(['생일'])
  expect(mayBeProposed(him)).toBe(false)
})

test.each([
  ['엄마', '어머니', ['무릎 수술', '칠순'], ['수술한 날', '결혼기념일', '건강검진']],
  ['아내', '배우자', ['1000일', '출산 예정일'], ['결혼 10주년', '1일', '3월 5일']],
  ['민준', '아들', ['전역일', '제대하는 날', '휴가'], ['전역한 날']],
  ['민수', '친구', ['결혼식', '수능'], ['아버님 장례식', '개업일']],
])('of what is noted with %s, %s, a year later %j is over, and %j comes again', (name, relation, over, yearly) => {
  const noted = (date: string) => ({
    name,
    relation,
    birthdate: '1956-12-02',
    anniversaries: [...over, ...yearly].map(label => ({ id: label, label, date })),
  })
  const told = (date: string) => yearlyDays(noted(date), '2026-12-01').map(({ label }) => label)
  // Noted for 2 December 2025, the days are 364 days past and would return tomorrow: what happens
  // once must be gone by then. The birthday leads because it is put before the anniversaries, and
  // filtering keeps their order.
  expect(told('2025-12-02')).toEqual(['생일', ...yearly])
  expect(told('2026-12-01')).toEqual(['생일', ...over, ...yearly])
})

test.each([
  ['the day before', '2026-12-02', '결혼식'],
  ['a year later', '2025-12-02', '결혼기념일'],
])('%s, the wedding of a sister is what it is', (_, date, told) => {
  const sister = { name: '서아', relation: '동생', anniversaries: [{ id: 'a', label: '결혼식', date }] }
  expect(yearlyDays(sister, '2026-12-01')).toEqual([{ label: told, date }])
})
