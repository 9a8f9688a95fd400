import { arrivalOf, arrivedMemorials, byArrival, mailboxOf } from '@/domain/letters/arrival'
import { keptAmong } from '@/domain/letters/keptLetter'
import { starKey } from '@/domain/letters/starKey'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { SERVICE_SENDER_NAME } from '@/domain/serviceSender'
import { type Circle, SERVICE, type Sender, sendersOf } from './senders'

/** A letter from someone, or one of the service's in the same shape. */
export type ReceivedLetter = Memorial & { serviceMedia?: SystemLetter['attachments'] }

/** `key` is the letter's `starKey`: letters of different kinds may share an id. */
export type ReceivedItem = { kind: 'memorial' | 'system'; key: string; letter: ReceivedLetter; sender: Sender }
/** A letter that `isKept` goes to nobody. */
export type WrittenItem = { kind: 'message'; key: string; letter: Message; isKept?: boolean }
/** One card of a list of letters. */
export type MailItem = ReceivedItem | WrittenItem
export type GiftItem = { kind: 'gift'; key: string; gift: VeluGift }
/** One card of the mailbox tab, where gifts stand among the letters. */
export type MailboxItem = MailItem | GiftItem

function newestFirst<Item>(items: readonly Item[], timeOf: (item: Item) => number) {
  const timed = items.map(item => ({ item, time: timeOf(item) }))
  return timed.sort((a, b) => b.time - a.time).map(({ item }) => item)
}

function asReceived(letter: SystemLetter): ReceivedLetter {
  const { id, title, body, writtenAt, createdAt, attachments, narration, postcard } = letter
  const serviceMedia = attachments.filter(({ type }) => type === 'photo' || type === 'video')
  const [front] = serviceMedia
  return {
    id,
    title,
    body,
    fromName: SERVICE_SENDER_NAME,
    senderId: SERVICE.key,
    writtenAt,
    createdAt,
    arrivedAt: createdAt,
    serviceMedia,
    gallery: [],
    ...(postcard?.place && front && { postcard, gallery: [front.url] }),
    ...(narration?.status === 'done' && {
      narrationStatus: 'done',
      narrationVideoUrl: narration.videoUrl,
      narrationPosterUrl: narration.posterUrl,
    }),
  }
}

/** What has arrived for the user by now, the newest first. */
export function receivedItems(
  memorials: readonly Memorial[],
  systemLetters: readonly SystemLetter[],
  circle: Circle,
  now: Date,
): ReceivedItem[] {
  const arrived = arrivedMemorials(memorials, now)
  const senderOf = sendersOf(arrived, circle)
  const itemOf = (kind: ReceivedItem['kind'], letter: ReceivedLetter, sender: Sender) => ({
    kind,
    key: starKey(kind, letter.id),
    letter,
    sender,
  })
  const items = [
    ...arrived.map(letter => itemOf('memorial', letter, senderOf(letter))),
    ...systemLetters.map(letter => itemOf('system', asReceived(letter), SERVICE)),
  ]
  return newestFirst(items, ({ letter }) => arrivalOf(letter))
}

const sentTimeOf = ({ letter }: WrittenItem) => Date.parse(letter.sentAt || letter.updatedAt)

function timeOf(item: MailboxItem) {
  if (item.kind === 'gift') return Date.parse(item.gift.createdAt)
  return item.kind === 'message' ? sentTimeOf(item) : arrivalOf(item.letter)
}

/** Puts gifts among letters that have come or gone, the newest first. */
export function withGiftItems(items: readonly MailboxItem[], gifts: readonly VeluGift[]) {
  const giftItems = gifts.map((gift): GiftItem => ({ kind: 'gift', key: `velugift:${gift.id}`, gift }))
  return gifts.length > 0 ? newestFirst([...items, ...giftItems], timeOf) : items
}

/** The number that a list shows of itself: gifts that the user has given stand in it uncounted. */
export const countOf = (items: readonly MailboxItem[]) =>
  items.filter(item => item.kind !== 'gift' || item.gift.side !== 'sent').length

export type WrittenItems = Record<ReturnType<typeof mailboxOf>, WrittenItem[]>

/** The user's own letters in their mailboxes: the last that went out first, and the next that will. */
export function writtenItems(letters: readonly Message[], people: readonly Recipient[] = []): WrittenItems {
  const isKept = keptAmong(people)
  const mailboxes: WrittenItems = { sent: [], scheduled: [], draft: [] }
  for (const letter of letters) {
    const item = { kind: 'message' as const, key: starKey('message', letter.id), letter, isKept: isKept(letter) }
    mailboxes[mailboxOf(letter)].push(item)
  }
  const { sent, scheduled, draft } = mailboxes
  return {
    sent: newestFirst(sent, sentTimeOf),
    scheduled: scheduled.sort((a, b) => byArrival(a.letter, b.letter)),
    draft: newestFirst(draft, ({ letter }) => Date.parse(letter.updatedAt)),
  }
}

/** Those that have a star, the newest star first. */
export function starredItems(items: readonly MailItem[], stars: readonly StarredLetter[]): MailItem[] {
  const times = new Map(stars.map(({ kind, id, starredAt }) => [starKey(kind, id), Date.parse(starredAt)]))
  const starred = items.filter(({ key }) => times.has(key))
  return newestFirst(starred, ({ key }) => times.get(key) ?? 0)
}

/** The list that a letter is opened from: narrowed to a name, and maybe on that person's page. */
export type LetterPlace = { toName?: string; from?: 'person'; personId?: string; filter?: string }

const queryOf = (params: Record<string, string | undefined>) =>
  Object.entries(params)
    .flatMap(([name, value]) => (value ? `${name}=${encodeURIComponent(value)}` : []))
    .join('&')

/** The screen of a letter, which is told among which others the letter lies, so that it can lead to the next. */
export function letterPath(item: MailItem, { toName, ...wayBack }: LetterPlace = {}) {
  const { id } = item.letter
  if (item.kind === 'message') {
    return `/receive/preview?${queryOf({ id, mailbox: mailboxOf(item.letter), toName, ...wayBack })}` as const
  }
  if (item.kind === 'system') return `/notice/${id}` as const
  return wayBack.from ? (`/memorial/${id}?${queryOf(wayBack)}` as const) : (`/memorial/${id}` as const)
}
