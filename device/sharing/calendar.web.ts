/*
 * Plays the phone's calendar with a fixed list of events that moves along with today's date.
 * Whether the app may read it comes from the played phone's settings.
 */
import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './calendar'

// A browser has no calendar. These events stand in for one, with the people of its address book.
const EVENTS = [
  { days: -35, hour: 12, title: '정은주 선생님 정년 퇴임식', notes: '꽃다발과 손편지 챙기기' },
  { days: -12, hour: 18, title: '아빠 생신 저녁' },
  { days: -5, hour: 10, title: '치과 정기 검진' },
  { days: -1, hour: 23, title: '박도윤 공항 마중', notes: '2년 만의 귀국' },
  { days: 0, hour: 15, title: '최지호 팀장님 주간 회의' },
  { days: 1, hour: 12, title: '엄마랑 점심', notes: '좋아하시는 칼국수집' },
  { days: 2, hour: 9, title: '아빠 건강 검진', notes: '전날 밤 9시부터 금식' },
  { days: 3, hour: 14, title: '이하은 면접' },
  { days: 5, hour: 11, title: '성수동 브런치', attendees: [{ name: '김서연', email: 'seoyeon@example.com' }] },
  { days: 6, hour: 19, title: '필라테스' },
  { days: 18, hour: 13, title: '한지민 결혼식', notes: '축사 부탁받음' },
  { days: 45, hour: 8, title: '가족 제주 여행' },
]

export const hasCalendarPermission: typeof phone.hasCalendarPermission = async () =>
  !usePlayedPhone.getState().refusesCalendar
/**
 * Asking changes nothing here: a refusal lasts until the setting itself is changed.
 */
export const requestCalendarPermission: typeof phone.requestCalendarPermission = hasCalendarPermission

/**
 * Takes no withAttendees: the one event that has attendees comes with them in any case.
 */
export const readCalendarEvents: typeof phone.readCalendarEvents = async (fromMs, toMs) => {
  const now = new Date()
  // The hour is local, and Date carries days over the end of a month: on 30 January, days 3 gives
  // 33 January, which is 2 February. Ids are given before the filter, so an event keeps its id
  // whatever times are asked for. Both ends of the range count as inside.
  return EVENTS.map(({ days, hour, ...event }, index) => ({
    ...event,
    id: `event-${index}`,
    startMs: new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, hour).getTime(),
  })).filter(({ startMs }) => startMs >= fromMs && startMs <= toMs)
}
