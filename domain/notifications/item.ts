import { shownTitle } from '@/domain/delivery/letterRecord'
import type { Recipient } from '@/domain/records/people/recipient'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { relativeTimeKo } from '@/domain/time/dateTexts'

export type NotificationKind =
  | 'trigger'
  | 'alive_due'
  | 'guardian_lost'
  | 'deferred'
  | 'defer'
  | 'due_soon'
  | 'due_tomorrow'
  | 'delivery_reward'
  | 'schedule_reward'
  | 'narration_done'
  | 'narration_failed'
  | 'liked'
  | 'schedule_reward_reverted'
  | 'portrait_first_registered'
  | 'voice_first_registered'
  | 'signature_first_registered'
  | 'words_milestone'
  | 'invite_reward'
  | 'invite_joined'
  | 'ai_usage'
  | 'storage_fee'
  | 'anniversary'
  | 'invite_join_pending'
  | 'memorial_arrived'
  | 'system_letter_arrived'
  | 'notice_share'
  | 'manager_intro'

/** A part of a notification's text that stands out. */
export type Highlight = { text: string; tone?: 'strong' | 'gray' | 'green' }

/** The greeting that the reward for an invitation offers. */
export type Welcome = { txId: string; state: string; joinId?: string; recipientId?: string }

/** What the picture of a person is chosen by. */
type Face = Partial<Pick<Recipient, 'avatarUrl' | 'isPet' | 'relation' | 'gender' | 'name'>>

export type NotificationItem = {
  /** The same at every start and on every phone: it is what counts as seen. What happens anew has a new one. */
  id: string
  kind: NotificationKind
  /** The id of the record that it tells of; of a shared list, the token. */
  subjectId?: string
  /** The moment that it stands for, in ms. */
  eventAt: number
  body: string
  highlight: Highlight[]
  /** Whom it concerns. */
  faces?: readonly Face[] | 'service'
  /** Stays at the top for as long as it holds. */
  pinned?: true
  /** Which yearly day comes, and in how many days. */
  occasion?: { label: string; days: number }
  welcome?: Welcome
}

/** How long it stays news that something happened to a letter, or to the user's 벨루. */
export const DELIVERY_REWARD_RECENT_HOURS = 48

type Instant = string | null | undefined

/** Whether something has happened, at most so many hours ago. */
export function isWithin(atMs: number, now: Date, hours: number) {
  const ageMs = now.getTime() - atMs
  return ageMs >= 0 && ageMs <= hours * HOUR_MS
}

export const isRecent = (instant: Instant, now: Date, hours = DELIVERY_REWARD_RECENT_HOURS): instant is string =>
  !!instant && isWithin(Date.parse(instant), now, hours)

/** What an item says of an event: its clauses, and last how long ago that was. */
export function told(instant: string, now: Date, clauses: (string | false)[], stressed: (string | false)[] = []) {
  const ago = relativeTimeKo(instant, now)
  const highlight: Highlight[] = stressed.flatMap(text => (text ? { text } : []))
  highlight.push({ text: ago, tone: 'gray' })
  return { eventAt: Date.parse(instant), body: [...clauses, ago].filter(Boolean).join(' · '), highlight }
}

/** A title as it stands within a sentence. */
export const plainTitle = (title: string | undefined) => shownTitle(title).replace(/\r?\n/g, ' ')
export const quoted = (title: string | undefined) => `'${plainTitle(title)}'`
