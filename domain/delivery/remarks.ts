import { withIeyo } from '@/domain/korean/koreanParticles'
import { isForTheDead, type Own, waitForContact } from '@/domain/people/contacts'
import { joinNamesEge } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { MINUTE_MS } from '@/domain/time/calendarDay'
import { monthDayText, timeText } from '@/domain/time/dateTexts'
import { KOREA_OFFSET_MS } from '@/domain/time/koreaDay'
import { arrivalOf, type Delivery, isOverdue, sendKindOf } from './delivery'

const UNDATED = [
  '연락처가 없어서 지금은 날짜를 정할 수 없어요.',
  '연락처를 등록한 뒤, 임시 편지함에서 날짜를 정할 수 있어요.',
]

/** Whoever writes home from America chooses a time that may be another day there. */
function timeInKorea(arrival: Date) {
  const there = new Date(arrival.getTime() + KOREA_OFFSET_MS)
  const day = monthDayText(there.getUTCMonth() + 1, there.getUTCDate())
  const time = timeText(there.getUTCHours(), there.getUTCMinutes())
  return `한국 시간으로 ${day} ${withIeyo(time)}`
}

/** What could be taken for granted of a delivery, and isn't so: that its day lies ahead, and that it reaches everybody chosen. */
export function remarksOn(delivery: Delivery, chosen: readonly Recipient[], writer: Own | null, now: Date): string[] {
  const { to } = delivery
  if (delivery.mode === 'undated') return delivery.isKept ? [] : UNDATED
  const dead = chosen.filter(person => isForTheDead([person]))
  const others = chosen.filter(person => ![...to, ...dead].some(({ id }) => id === person.id))
  const arrival = arrivalOf(delivery, now)
  const isAbroad = arrival && arrival.getTimezoneOffset() !== -KOREA_OFFSET_MS / MINUTE_MS
  return [
    ...(isOverdue(delivery, now) ? ['이미 지난 시각이에요. 날짜를 다시 정해 주세요'] : []),
    ...(isAbroad ? [timeInKorea(arrival)] : []),
    ...waitForContact(to, sendKindOf(delivery) === 'after' ? writer : null),
    ...(dead.length > 0 ? [`${joinNamesEge(dead)}는 보내지 않아요`] : []),
    ...(others.length > 0 ? [`${joinNamesEge(others)}는 따로 써 주세요`] : []),
  ]
}
