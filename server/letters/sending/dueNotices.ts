import { withIeyo } from '@/domain/korean/koreanParticles'
import { casualStem } from '@/domain/people/names'
import { DAY_MS } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import { isNight } from '@/domain/time/night'
import type { Caller } from '@/server/core/requests/http'
import { type LetterRow, namedToWriter, WAITING } from '@/server/letters/letters'
import { VISIBLE } from '@/server/people/hidden'
import { personAnswer } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { tellAbsentWriter } from './outside'
import { needsNoWay } from './readers'
import { canArrive, grownSinceNoted, guessAbout, isForTheDead } from './sending'

const NOTICES = [
  { kind: 'dueSoon', type: 'letter_due_soon', days: 7 },
  { kind: 'dueTomorrow', type: 'letter_due_tomorrow', days: 1 },
] as const

/** By the calendar: a reminder that came up at night is sent in the morning, when its day may be a day nearer. */
function whenText(dueAt: string, now: Date) {
  const days = (Date.parse(kstDateOf(new Date(dueAt))) - Date.parse(kstDateOf(now))) / DAY_MS
  return ['오늘', '내일'][days] ?? `${days}일 뒤`
}

/** What is about to become of a letter. Of one that is kept for the dead, nothing: that was said when it began to be. */
function newsOf(service: Service, letter: LetterRow & { dueAt: string }) {
  const when = whenText(letter.dueAt, service.clock.now())
  const named = namedToWriter(letter.data)
  if (isForTheDead(service, letter)) {
    // Whoever lives after all still gets it on its day.
    const guess = guessAbout(service, letter)
    return guess && `${named}는 ${guess.text} 보내지 않아요. 정해 둔 날은 ${withIeyo(when)}`
  }
  if (!canArrive(service, letter)) return `${named}를 ${when} 전하려면 받는 분의 연락처가 필요해요`
  if (letter.data.deliveryMode === 'date')
    return `${named}는 ${when} 보내지 않고 1년 더 간직할게요. 그날 전하시려면 ‘곧’으로 바꿔 주세요`
  const grown = grownSinceNoted(service, letter)
  return grown
    ? `${named}가 ${when}, 어릴 때 적어 둔 번호로 가요. 이제 ${casualStem(personAnswer(grown))} 번호가 있으면 인연에서 바꿔 주세요`
    : `${named}가 ${when} 전달돼요`
}

/** Whether a letter will reach somebody else on its day, also while its writer lives. */
const willLeave = (service: Service, letter: LetterRow) =>
  letter.data.deliveryMode !== 'date' && !letter.data.recipients.every(needsNoWay) && canArrive(service, letter)

type Notice = { letterId: string; dueAt: string; at: string }

/**
 * Tells writers that a letter with a date is about to go out, and remembers when they were told.
 * Only reminders that came up since the last look are searched, and none that is more than a day late.
 */
function remindWriters(service: Service, lastLookMs: number, nowMs: number) {
  const { db, items, clock, outbox } = service
  const sinceMs = Math.max(lastLookMs, nowMs - DAY_MS)
  const daysAfter = (ms: number, days: number) => new Date(ms + days * DAY_MS).toISOString()
  for (const { kind, type, days } of NOTICES) {
    // Whoever has just chosen the date needs no reminder of it.
    const untold = db.all<LetterRow & { dueAt: string }>(
      `select letters.* from letters left join items on items.userId = letters.userId and kind = ? and key = letters.id
        where status = 'scheduled' and mode in ('scheduled_share', 'date', 'age', 'after_death_yearly') and dueAt > ? and dueAt <= ?
          and updatedAt < strftime('%Y-%m-%dT%H:%M:%fZ', dueAt, ?) and json_extract(items.data, '$.dueAt') is not dueAt`,
      kind,
      daysAfter(sinceMs, days),
      daysAfter(nowMs, days),
      `-${days} days`,
    )
    for (const row of untold) {
      const { id, userId, dueAt } = row
      const text = isTakenForDead(service, userId) ? null : newsOf(service, row)
      if (!text) continue
      items.put(userId, kind, id, { letterId: id, dueAt, at: clock.iso() })
      outbox.push(userId, { type, messageId: id }, '보낼 편지', text)
      if (kind !== 'dueSoon' || !willLeave(service, row)) continue
      // Whoever has deleted the app may have parted from their reader since, and could still stop the letter.
      const news = `맡겨 두신 편지가 ${whenText(dueAt, clock.now())} 전달돼요`
      const toDo = '바꾸거나 멈추시려면 그 전에 벨루 앱을 열어 주세요.'
      tellAbsentWriter(service, userId, { type, messageId: id }, news, toDo)
    }
  }
}

export function dueNotices(service: Service) {
  const { http, db, clock, tick } = service
  let lastLookMs = 0
  const remind = () => {
    if (isNight(clock.now())) return
    const nowMs = clock.now().getTime()
    db.tx(() => remindWriters(service, lastLookMs, nowMs))
    lastLookMs = nowMs
  }
  tick.byDate(remind)

  /** A reminder of a date that the letter no longer has would now be wrong. */
  const toldAt = ({ user, showPrivate }: Caller, kind: string) => {
    const notices = db.all<{ data: Notice }>(
      `select items.data from items join letters on letters.id = items.key
        where items.userId = ? and kind = ? and ${WAITING}
          and json_extract(items.data, '$.dueAt') = letters.dueAt and ${VISIBLE}`,
      user.id,
      kind,
      showPrivate,
    )
    return Object.fromEntries(notices.map(({ data }) => [data.letterId, data.at]))
  }
  http.get(ENDPOINTS.notifications.sent, {}, caller => ({
    sentAtByMessage: toldAt(caller, 'dueSoon'),
    dueTomorrowSentAtByMessage: toldAt(caller, 'dueTomorrow'),
  }))
}
