import { withIeyo, withTopicParticle } from '@/domain/korean/koreanParticles'
import { isForTheDead, type Own, sharesOwnContact, waitForContact } from '@/domain/people/contacts'
import { joinNamesEge, nim } from '@/domain/people/names'
import { isSentTo } from '@/domain/people/waitingLetters'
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

/**
 * A grandmother's tablet has the number of her daughter, and a son abroad that of his mother: to whom they write, nothing
 * would come. A couple with one phone reads that it does.
 */
function comeBack(to: readonly Recipient[], writer: Own) {
  const sharers = to.filter(person => isSentTo(person) && sharesOwnContact(person, writer))
  if (sharers.length === 0) return []
  return [`${withTopicParticle(sharers.map(nim).join(', '))} 내 연락처로 적혀 있어서, 이 편지함에 도착해요`]
}

/** What could be taken for granted of a delivery, and isn't so: that its day lies ahead, and that it reaches everybody chosen. */
export function remarksOn(delivery: Delivery, chosen: readonly Recipient[], writer: Own | null, now: Date): string[] {
  const { to } = delivery
  const isLeft = sendKindOf(delivery) === 'after'
  if (delivery.mode === 'undated') return delivery.isKept ? [] : UNDATED
  const dead = chosen.filter(person => isForTheDead([person]))
  const blocked = to.filter(({ unproposed }) => unproposed === 'apart')
  const others = chosen.filter(person => ![...to, ...dead].some(({ id }) => id === person.id))
  const arrival = delivery.mode === 'live_share' ? now : arrivalOf(delivery, now)
  const isAbroad = arrival && arrival.getTimezoneOffset() !== -KOREA_OFFSET_MS / MINUTE_MS
  return [
    ...(isOverdue(delivery, now) ? ['이미 지난 시각이에요. 날짜를 다시 정해 주세요'] : []),
    ...(isAbroad ? [timeInKorea(arrival)] : []),
    ...waitForContact(to, isLeft ? writer : null),
    ...(writer && !isLeft ? comeBack(to, writer) : []),
    ...(blocked.length > 0 && !isLeft ? [`${joinNamesEge(blocked)} 답장을 받으려면 차단을 풀어 주세요`] : []),
    ...(dead.length > 0 ? [`${joinNamesEge(dead)}는 보내지 않아요`] : []),
    ...(others.length > 0 ? [`${joinNamesEge(others)}는 따로 써 주세요`] : []),
  ]
}
