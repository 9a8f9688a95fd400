/*
 * Turns the records that the app holds into one list of notifications. Each source goes through
 * the function for its kind of record, which returns its items or an empty list, and the combined
 * list is then sorted by `eventAt`, latest first. The sort looks at nothing else: `pinned` is
 * merely carried along. The moment `now` is passed in, so that all items of one list are measured
 * against the same clock. A fixed checklist item with `eventAt` 0 stands apart from that list.
 */
import { keptAmong } from '@/domain/letters/keptLetter'
import type { Reader } from '@/domain/letters/sender'
import type { Guardian } from '@/domain/records/account/user'
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { InviteJoin } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { NARRATION_MIN_ML, NARRATION_SECONDS_PER_ML } from '@/domain/wallet/prices'
import { aliveNews, guardianNews } from './aliveNews'
import { noticeShareNews, receivedNews, systemLetterNews } from './arrivalNews'
import type { NotificationItem } from './item'
import { ledgerNews } from './ledgerNews'
import {
  deliveryNews,
  narrationNews,
  reactionNews,
  type SentReminders,
  scheduleNews,
  scheduleRewardNews,
} from './letterNews'
import { anniversaryNews, joinNews } from './peopleNews'

/** What isn't there, or not yet, tells nothing. */
export type FeedSources = Partial<{
  letters: readonly Message[]
  /**
   * Two maps from a letter's id to the time of its reminder; `scheduleNews` copes with their
   * absence.
   */
  reminders: SentReminders
  people: readonly Recipient[]
  trigger: TriggerStatus
  hasGuardians: boolean
  guardians: readonly Guardian[]
  received: readonly Memorial[]
  ledger: readonly PointTransaction[]
  systemLetters: readonly SystemLetter[]
  noticeShares: readonly NoticeShare[]
  joins: readonly InviteJoin[]
  reader: Reader
}>

/** The user's notifications, newest first. No server lists them: they follow from the records that the app holds. */
export function upcomingList(sources: FeedSources, now: Date): NotificationItem[] {
  // The defaults replace only undefined, not null. An empty list yields no items, so a source that
  // is still loading doesn't hold up the others.
  const { letters = [], people = [], received = [], ledger = [], systemLetters = [], noticeShares = [] } = sources
  // `reminders`, `trigger` and `reader` have no default and may reach their functions as
  // undefined.
  const { reminders, trigger, hasGuardians = false, guardians = [], joins = [], reader } = sources
  const isKept = keptAmong(people)
  // Used for the coming day alone: a kept letter can still bring news of its delivery, reward,
  // video or reaction.
  const comingNews = (letter: Message) => {
    const news = scheduleNews(letter, reminders, now)
    // `isKept` is asked only when there is something to suppress, which spares the many letters
    // that have no news.
    return news.length > 0 && isKept(letter) ? [] : news
  }
  // What happened at the same moment stays in this order.
  return [
    ...aliveNews(trigger, hasGuardians, now),
    ...guardianNews(guardians, now),
    ...letters.flatMap(comingNews),
    ...letters.flatMap(letter => deliveryNews(letter, now)),
    ...letters.flatMap(letter => scheduleRewardNews(letter, now)),
    ...ledger.flatMap(entry => ledgerNews(entry, people, now)),
    ...letters.flatMap(letter => narrationNews(letter, now)),
    ...letters.flatMap(letter => reactionNews(letter, now)),
    ...people.flatMap(person => anniversaryNews(person, now)),
    ...receivedNews(received, people, reader, now),
    ...systemLetters.flatMap(letter => systemLetterNews(letter, now)),
    ...noticeShares.flatMap(share => noticeShareNews(share, now)),
    ...joins.flatMap(join => joinNews(join, now)),
  ].sort((a, b) => b.eventAt - a.eventAt)
}

/** What everyone is told, behind all news. */
export const onboardingChecklist: readonly NotificationItem[] = [
  {
    id: 'manager_intro',
    kind: 'manager_intro',
    eventAt: 0,
    body: `편지를 보낼 때 내 사진과 목소리를 등록해서 보낼 수 있어요 · ${NARRATION_SECONDS_PER_ML}초에 벨루 1ml, 적어도 ${NARRATION_MIN_ML}ml를 사용해요`,
    highlight: [],
  },
]
