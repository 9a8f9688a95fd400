import { withIeyo } from '@/domain/korean/koreanParticles'
import { isForTheDead, type Own, sharesOwnContact, waitForContact } from '@/domain/people/contacts'
import { joinNamesEge, nim } from '@/domain/people/names'
import { isSentTo } from '@/domain/people/waitingLetters'
import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'
import { MINUTE_MS } from '@/domain/time/calendarDay'
import { monthDayText, timeText } from '@/domain/time/dateTexts'
import { KOREA_OFFSET_MS } from '@/domain/time/koreaDay'
import { isNight } from '@/domain/time/night'
import { arrivalOf, type Delivery, isOverdue, sendKindOf } from './delivery'

const UNDATED = [
  '연락처가 없어서 지금은 날짜를 정할 수 없어요.',
  '연락처를 등록한 뒤, 임시 편지함에서 날짜를 정할 수 있어요.',
]

/** Whoever writes home from America chooses a time that may be another day there, or writes at noon when all are asleep. */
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
  const isLeft = sendKindOf(delivery) === 'after'
  const readers = to.filter(isSentTo)
  const answering = isLeft ? [] : readers
  const blocked = answering.filter(({ unproposed }) => unproposed === 'apart')
  // A grandmother's tablet may have the number of her daughter, to whom nothing would come. Parents lend theirs to a child.
  const sharers = answering.filter(
    person => writer && sharesOwnContact(person, writer) && !isChild(person.birthdate, now),
  )
  const arrival = delivery.mode === 'live_share' && isNight(now) ? now : arrivalOf(delivery, now)
  const isAbroad = arrival && arrival.getTimezoneOffset() !== -KOREA_OFFSET_MS / MINUTE_MS
  return [
    ...(isOverdue(delivery, now) ? ['이미 지난 시각이에요. 날짜를 다시 정해 주세요'] : []),
    ...(isAbroad && readers.length > 0 ? [timeInKorea(arrival)] : []),
    ...waitForContact(to, isLeft ? writer : null),
    ...(sharers.length > 0
      ? [`${sharers.map(nim).join(', ')}의 연락처가 나와 같아서, 편지가 내 편지함에 도착해요`]
      : []),
    ...(blocked.length > 0 ? [`${joinNamesEge(blocked)} 답장을 받으려면 차단을 풀어 주세요`] : []),
    ...(dead.length > 0 ? [`${joinNamesEge(dead)}는 보내지 않아요`] : []),
    ...(others.length > 0 ? [`${joinNamesEge(others)}는 따로 써 주세요`] : []),
  ]
}
