/*
 * Runs event titles through calendarSuggestions under a fixed clock and checks who is suggested,
 * how the letter would arrive and which events win. The helpers person and event build small
 * inputs, with the title doubling as the event's id. A large table covers the wording of titles
 * with one event at a time; the smaller tests take up delivery, attendees and the choice among
 * several events.
 */
import { someone } from '@/domain/mailbox/testing'
import type { Recipient } from '@/domain/records/people/recipient'
import { calendarSuggestions } from './calendarMatches'

/**
 * Days are counted by the calendar: at 20:00 an event at nine the next morning is only 13 hours
 * off, yet one day away, and one at nine today is past, yet still day 0.
 */
const NOW = new Date(2026, 4, 10, 20)
const person = (name: string, relation = '친구', more: Partial<Recipient> = {}) => ({
  ...someone(name, name, null, relation),
  ...more,
})
const event = (title: string, days = 1, more = {}) => ({
  id: title,
  title,
  startMs: new Date(2026, 4, 10 + days, 9).getTime(),
  ...more,
})
const [MINSU, MOTHER, FATHER, GRANDFATHER] = [
  person('민수'),
  person('순자', '어머니'),
  person('영호', '아버지'),
  person('만복', '할아버지'),
]
/**
 * Here the name is itself a word for kin, so personOf can find them by name. That is why it looks
 * for Hangul names in ownPartOf the title: 동네 엄마랑 would otherwise name MUM.
 */
const [MUM, HALMONI] = [person('엄마', '어머니'), person('할머니', '할머니')]
const late = (name: string, relation: string) =>
  person(name, relation, { anniversaries: [{ id: 'a', label: '기일', date: '2020-05-11' }] })

// All events lie one day ahead, so undefined never comes from the date: either personOf settles on
// nobody, or isWorthALetter refuses, as for 민수 책 반납, which has no word from KINDS.
test.each<[string, Recipient[], string | undefined]>([
  ['민수랑 저녁', [MINSU], '민수'],
  ['민수님께 커피', [MINSU], '민수'],
  ['민수진 저녁', [MINSU], undefined],
  ['김민수 저녁', [MINSU], undefined],
  ['김 저녁', [person('김씨')], undefined],
  ['J.(형) 저녁', [person('J.(형)')], 'J.(형)'],
  ['민수 영호 엄마 여행', [MINSU, FATHER, MOTHER], undefined],
  ['엄마랑 점심', [MINSU, MOTHER], '순자'],
  ['엄마랑 점심', [MOTHER, person('옥희', '엄마')], undefined],
  ['할아버지 병원', [FATHER], undefined],
  ['할아버지 병원', [FATHER, GRANDFATHER], '만복'],
  ['아빠 수술', [FATHER, GRANDFATHER], '영호'],
  ['민수 책 반납', [MINSU], undefined],
  ['민수랑 저녁', [person('김민수')], '김민수'],
  ['민수 엄마 생일', [MINSU, MOTHER], undefined],
  ['민수 어머니 장례식', [MINSU, MOTHER], '민수'],
  ['엄마 제사음식', [MOTHER], undefined],
  ['장모님 병원', [person('순자', '장모')], '순자'],
  ['친구랑 저녁', [MINSU], undefined],
  ['팀 회의 후 민수랑 저녁', [MINSU], undefined],
  ['민수 병원 검사 미팅', [MINSU], '민수'],
  ['민수 생일', [MINSU], '민수'],
  ['엄마 생신', [MOTHER], '순자'],
  ['민수 생일', [{ ...MINSU, birthdate: '1990-05-11' }], undefined],
  // Whose mother?
  ['친구 할머니 장례식', [HALMONI], undefined],
  ['아파트 할머니 장례식', [HALMONI], undefined],
  ['회사 동료 아버지 수술', [FATHER], undefined],
  ['남편 동료 어머니 장례식', [MOTHER, person('남편', '배우자')], undefined],
  ['동네 엄마랑 커피', [MUM], undefined],
  ['회사 언니 결혼식', [person('미경', '언니')], undefined],
  ['유진이 어머니 장례식', [person('유진'), person('어머니', '어머니')], '유진'],
  ['여자친구 아버지 장례식', [person('여자친구', '연인'), FATHER], '여자친구'],
  ['1203호 할머니 장례식', [HALMONI], undefined],
  // Nobody who lives is mourned: one has several 할머니, and one's in-laws are 아버님 and 어머님.
  ['내일 할머니 장례식', [HALMONI], undefined],
  ['아버님 제사', [FATHER], undefined],
  ['어머님 제사', [MUM, late('옥분', '시어머니')], '옥분'],
  ['아버지 제사', [late('영호', '아버지'), person('아버님', '시아버지')], '영호'],
  ['박철수 목사님 장례예배', [person('김요한 목사님', '은사님')], undefined],
  ['동창 딸 결혼식', [person('서연', '딸')], undefined],
  ['유치원 딸 졸업식', [person('서연', '딸')], '서연'],
  ['민서 엄마랑 점심', [MUM], undefined],
  ['민서 엄마랑 점심', [person('민서'), MUM], undefined],
  ['유치원 엄마랑 커피', [MOTHER], undefined],
  ['이번주 엄마 병원', [MUM], '엄마'],
  ['아침 엄마 병원', [MOTHER], '순자'], // though 아침 sounds like a name
  ['저녁 (엄마)', [MOTHER], '순자'],
  ['지우 엄마랑 점심', [person('지우 엄마'), MUM], '지우 엄마'],
  ['지영 언니 결혼식', [person('지영언니', '언니')], '지영언니'],
  ['남편 딸이랑 캠핑', [person('우진', '배우자')], '우진'],
  // joined to other words
  ['울엄마병원 10시', [MOTHER], '순자'],
  ['아빠모시고 점심', [FATHER], '영호'],
  ['어머니모임 점심', [MOTHER], undefined],
  // who is nobody here
  ['자기 소개 발표', [person('우진', '배우자')], undefined],
  ['자기 전에 약속 확인', [person('우진', '배우자')], undefined],
  ['자기 전시회 저녁', [person('우진', '배우자')], '우진'],
  ['자기랑 저녁', [person('우진', '배우자')], '우진'],
  ['피아노 선생님 점심', [person('김영희', '은사님')], undefined],
])('whom "%s" is about (%#)', (title, people, name) => {
  expect(calendarSuggestions([event(title)], people, NOW)[0]?.recipient.name).toBe(name)
})

// Only the kind life asks deliveryForDay for a preset. 장례 belongs to it as well, so the undefined
// for the funeral is deliveryForDay's own answer.
test.each([
  ['민수 생일', { mode: 'scheduled_share', date: '2026-05-13' }],
  ['민수 면접', undefined], // one cheers before it
  ['민수 어머니 장례식', undefined],
])('a letter about "%s" arrives %j', (title, preset) => {
  expect(calendarSuggestions([event(title, 3)], [MINSU], NOW)[0]?.preset).toEqual(preset)
})

// 브런치 names nobody, so only attends can find 민수. An attendee called 민수 어머니 has his name as a word,
// but without spaces that is 민수어머니 and not 민수.
test.each([
  [{ email: 'MIN@example.com' }, 1],
  [{ name: '민수' }, 1],
  [{ name: '민수 어머니' }, 0],
  [{}, 0],
])('an attendee %j', (attendee, count) => {
  const people = [{ ...MINSU, email: 'min@example.com' }, MOTHER]
  expect(calendarSuggestions([event('브런치', 1, { attendees: [attendee] })], people, NOW)).toHaveLength(count)
})

test('each person gets their nearest event; of yesterday only what is worth looking back on, and that last', () => {
  // The father gets nothing: 치과 is health and over, and eight days exceed UPCOMING_DAYS. For 민수
  // the interview scores 3 and replaces yesterday's trip, which scores 100 + 1 = 101.
  const events = [
    event('엄마 여행', -1),
    event('아빠 치과', -1),
    event('아빠 여행', 8),
    event('민수 여행', -1),
    event('민수 면접', 3),
    event(`만복  ${'아주 '.repeat(9)}긴 저녁`, 0),
  ]
  const found = calendarSuggestions(events, [MINSU, MOTHER, FATHER, GRANDFATHER], NOW)
  // Sorted by the scores 0, 3 and 101. The long title keeps 28 letters: 3 for 만복 and a space, 24
  // for eight times 아주 with its space, then 아.
  expect(found.map(({ sourceLabel, title }) => `${sourceLabel}: ${title}`)).toEqual([
    `오늘 일정: 만복 ${'아주 '.repeat(8)}아…`,
    '3일 뒤 일정: 민수 면접',
    '어제 일정: 엄마 여행',
  ])
})
