import { unbreakable } from '@/domain/korean/lineBreaks'
import { DEFER_NOTICE_DAYS, deferNote } from '@/domain/letters/deliveryLabels'
import { hasFailed, narrationOf } from '@/domain/letters/narration'
import { REACTIONS, reactionOf } from '@/domain/letters/reactions'
import { casualStem, withCasualEge, withNimGa, withOthersEge } from '@/domain/people/names'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Message } from '@/domain/records/letters/message'
import { DAY_MS, daysUntil } from '@/domain/time/calendarDay'
import { formatFullDateTime, hourText } from '@/domain/time/dateTexts'
import { type Highlight, isRecent, type NotificationItem, type NotificationKind, quoted, told } from './item'

// What has happened, or is about to happen, to one of the user's own letters.

const DEFERRED_RECENT_HOURS = 720
/** What older letters earned, which don't say it themselves. */
const DELIVERY_POINT_REWARD = 10
const SCHEDULE_REWARD_ML = 7
/** A video begun so close to the sending belongs to it. */
const WITH_THE_SEND_MS = 600_000

/** When the server reminded the writer of their letters, a week and a day ahead; by the letters' ids. */
export type SentReminders = {
  sentAtByMessage: Record<string, string>
  dueTomorrowSentAtByMessage: Record<string, string>
}

/** More are a list that hides what is told. */
const NAMED_AT_MOST = 3

function toWhom({ recipients }: Message) {
  const [first] = recipients
  if (first && recipients.length > NAMED_AT_MOST) return withOthersEge(first, recipients.length - 1)
  const names = recipients.map((person, i) =>
    i === recipients.length - 1 ? withCasualEge(person) : casualStem(person),
  )
  return names.join('·') || '받는 사람에게'
}

const isTime = (instant: string | undefined): instant is string => !Number.isNaN(Date.parse(instant ?? ''))

/** That a letter's day comes near, or that the letter waits another year. */
export function scheduleNews(letter: Message, reminders: SentReminders | undefined, now: Date): NotificationItem[] {
  const { id, status, scheduledAt, deferredAt } = letter
  if (status !== 'scheduled' || !scheduledAt) return []
  const weekAheadAt = reminders?.sentAtByMessage[id]
  const dayAheadAt = reminders?.dueTomorrowSentAtByMessage[id]
  const date = new Date(scheduledAt)
  // Nearly all letters end here, before their days are counted on the calendar, which is slow.
  const isFar = date.getTime() - now.getTime() > (DEFER_NOTICE_DAYS + 2) * DAY_MS
  if (isFar && !deferredAt && !weekAheadAt && !dayAheadAt) return []
  const days = daysUntil(date, now)
  if (!(days >= 0)) return []
  const title = quoted(letter.title)
  // The same letter is due again after a year, or after its date was changed.
  const dated = (kind: NotificationKind, prefix: string = kind) => {
    return { id: `${prefix}:${id}:${scheduledAt}`, kind, subjectId: id, faces: letter.recipients }
  }

  if (isRecent(deferredAt, now, DEFERRED_RECENT_HOURS)) {
    const text = `${toWhom(letter)} 보내는 ${title} 편지가 1년 뒤로 순연되어 ${formatFullDateTime(scheduledAt)}에 발송돼요`
    return [{ ...dated('deferred'), ...told(deferredAt, now, [text], [title]) }]
  }

  const day = ['오늘', '내일'][days] ?? `${days}일 후`
  if (deferNote(letter, now)) {
    const body = `${toWhom(letter)} 보내는 ${title} 편지가 ${days > 1 ? `${day}에` : day} 1년 뒤로 순연됩니다`
    const highlight: Highlight[] = [{ text: title }, { text: day, tone: 'green' }]
    if (!isTime(weekAheadAt)) return [{ ...dated('defer'), eventAt: now.getTime(), pinned: true, body, highlight }]
    const reminded = told(weekAheadAt, now, [body])
    return [{ ...dated('defer'), ...reminded, highlight: [...highlight, ...reminded.highlight] }]
  }

  const reminder = (kind: NotificationKind, prefix: string, sentAt: string | undefined) => {
    if (!isTime(sentAt)) return []
    const clock = unbreakable(`${hourText(date.getHours())}${date.getMinutes() ? ` ${date.getMinutes()}분` : ''}에`)
    const text = `${day} ${title} 편지가 ${clock} ${toWhom(letter)} 전달됩니다`
    return [{ ...dated(kind, prefix), ...told(sentAt, now, [text]) }]
  }
  // One line for each letter, which says how near its day is now.
  return isTime(dayAheadAt) ? reminder('due_tomorrow', 'due1', dayAheadAt) : reminder('due_soon', 'due7', weekAheadAt)
}

/** Such a video's price is told with the postage, and not once more when it is finished. */
function isNarratedWithSend({ deliveryMode, narrationStatus, narrationStartedAt, sentAt }: Message) {
  if (deliveryMode !== 'live_share' || (narrationStatus !== 'pending' && narrationStatus !== 'done')) return false
  return Math.abs(Date.parse(narrationStartedAt ?? '') - Date.parse(sentAt ?? '')) < WITH_THE_SEND_MS
}

/** With a video that didn't fail, `narrationRefundedMl` says what it cost. */
function narrationPrice(letter: Message) {
  const ml = hasFailed(narrationOf(letter)) ? 0 : (letter.narrationRefundedMl ?? 0)
  return ml > 0 && `낭독 영상에 ${ml}ml 사용했어요`
}

/** That a letter was delivered, and what that cost or earned. */
export function deliveryNews(letter: Message, now: Date): NotificationItem[] {
  const settledAt = letter.deliveryRewardAt ?? (letter.deliveryMode === 'after_death_yearly' ? null : letter.sentAt)
  if (!isRecent(settledAt, now)) return []
  const ml = letter.deliveryRewardMl ?? DELIVERY_POINT_REWARD
  const narration = isNarratedWithSend(letter) && narrationPrice(letter)
  const earned = ml > 0 && `벨루 ${ml}ml가 늘어났`
  const stem = ml < 0 ? `편지 우편료 ${-ml}ml를 사용했` : earned
  const settlement = stem ? stem + (narration ? `고 ${narration}` : '어요') : narration
  const delivered = `${toWhom(letter)} ${quoted(letter.title)} 편지가 전달됐어요`
  return [
    {
      id: `delivery_reward:${letter.id}:${settledAt}`,
      kind: 'delivery_reward',
      subjectId: letter.id,
      ...told(settledAt, now, [delivered, settlement], [earned, narration]),
    },
  ]
}

const about = (kind: NotificationKind, { id }: Message) => ({ id: `${kind}:${id}`, kind, subjectId: id })

/** What can happen to one letter more than once, and is unread each time. */
const again = (kind: NotificationKind, { id }: Message, at: string | null | undefined) => ({
  id: `${kind}:${id}:${at}`,
  kind,
  subjectId: id,
})

export function scheduleRewardNews(letter: Message, now: Date): NotificationItem[] {
  const { scheduleRewardAt, scheduleRewardMl, recipients } = letter
  if (!isRecent(scheduleRewardAt, now)) return []
  const title = quoted(letter.title)
  const left =
    recipients.length > 0 ? `${toWhom(letter)} ${title} 편지를 남겨두었어요` : `${title} 편지를 저장해두었어요`
  const earned = `벨루 ${scheduleRewardMl ?? SCHEDULE_REWARD_ML}ml가 늘어났어요`
  return [{ ...about('schedule_reward', letter), ...told(scheduleRewardAt, now, [left, earned], [earned]) }]
}

/** That the narration video of a letter is finished, or could not be made. */
export function narrationNews(letter: Message, now: Date): NotificationItem[] {
  const { narrationNotifiedAt: endedAt, narrationStatus, narrationRefundedMl, recipients } = letter
  if (!isRecent(endedAt, now)) return []
  const [to, title] = [toWhom(letter), quoted(letter.title)]
  const isFailed = hasFailed(narrationOf(letter))
  if (narrationStatus === 'done' && !isFailed) {
    const done =
      letter.status === 'sent'
        ? `${to} 보낸 ${title}에 AI 낭독 영상이 완성돼 첨부됐어요`
        : `${to} 남긴 ${title}에 AI 낭독 영상이 완성됐어요`
    const price = !isNarratedWithSend(letter) && narrationPrice(letter)
    return [
      { ...again('narration_done', letter, endedAt), faces: recipients, ...told(endedAt, now, [done, price], [price]) },
    ]
  }
  if (!isFailed) return []
  const failed = `${to} 남기려던 ${title} 낭독 영상을 만들지 못했어요`
  const refund = narrationRefundedMl ? `사용한 ${narrationRefundedMl}ml는 환불해 드렸어요` : '환불해 드렸어요'
  const faces = recipients.slice(0, 1)
  return [{ ...again('narration_failed', letter, endedAt), faces, ...told(endedAt, now, [failed, refund]) }]
}

/** How the reader who reacted last has answered a letter. */
export function reactionNews(letter: Message, now: Date): NotificationItem[] {
  const { likedAt, likedReaction, recipients } = letter
  if (!isRecent(likedAt, now)) return []
  const [reader] = [...recipients].sort((a, b) => (b.likedAt ?? '').localeCompare(a.likedAt ?? ''))
  if (!reader || isSelfRecipientId(reader.id)) return []
  const { sentence } = reactionOf(likedReaction) ?? REACTIONS[0]
  const text = `${withNimGa(reader)} ${quoted(letter.title)} ${sentence}`
  return [{ ...again('liked', letter, likedAt), faces: [reader], ...told(likedAt, now, [text]) }]
}
