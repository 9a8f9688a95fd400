import { joinPath, ownLetterPath, personPath } from '@/domain/app/screenPaths'
import { grouped } from '@/domain/korean/koreanNumbers'
import { withOthersEge } from '@/domain/people/names'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { Recipient } from '@/domain/records/people/recipient'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { veluToastTextOf } from './causes'
import { LETTER_REASONS, WORDS_MILESTONE } from './reasons'
import { extractTitle, memoTitle, parseStorageDetail } from './titles'

export const WORDS_PATH = '/settings/profile?tab=words'

type Face = Pick<Recipient, 'name'> & Partial<Pick<Recipient, 'avatarUrl' | 'relation' | 'isPet' | 'gender'>>
type Person = Face & Pick<Recipient, 'id'>

/** The user's people and letters as they are now, by their ids. */
export type Current = {
  people: ReadonlyMap<string | undefined, Person>
  letters: ReadonlyMap<string | undefined, { recipients: readonly Person[] }>
}

type HistoryCard = {
  /** For whom the letter was, or what happened. */
  firstLine?: string
  title: string
  /** A title in quotes keeps to one line. */
  isQuoted: boolean
  note?: string
  faces: Face[]
}

const VERBS = new Map([
  ['schedule_reward', '남겨둔'],
  ['schedule_reward_reverted', '남겨뒀던'],
  // It may still wait, or never have gone out.
  ['narration_generation', '쓴'],
  ['narration_refund', '쓴'],
  // Paid for keeping a letter until its day.
  ['storage_fee_prorated', '보낼'],
])

export function amountText({ amount }: PointTransaction, isSigned: boolean) {
  const sign = amount < 0 ? '-' : '+'
  return `${isSigned ? sign : ''}${grouped(Math.abs(amount))}ml`
}

/** Someone who is gone keeps the name and picture that the entry has of them. */
function personOf({ recipientId, recipientName, recipientAvatarUrl }: PointTransaction, { people }: Current): Face[] {
  const person = people.get(recipientId)
  if (person) return [person]
  return recipientName ? [{ name: recipientName, avatarUrl: recipientAvatarUrl }] : []
}

function recipientsOf(entry: PointTransaction, current: Current): Face[] {
  const recipients = current.letters.get(entry.messageId)?.recipients ?? []
  return recipients.length > 1 ? withSelfLast(recipients) : personOf(entry, current)
}

function firstLineOf(reason: string, [first, ...others]: Face[]) {
  if (!first) return reason === 'narration_refund' ? '낭독 영상 생성에 실패해서 벨루가 환불됐어요' : undefined
  // Of someone who is gone only the name is known, which is then said politely.
  const to = withOthersEge(first.relation ? first : first.name, others.length)
  return `${to} ${VERBS.get(reason) ?? '보낸'}`
}

export function historyCard(entry: PointTransaction, current: Current): HistoryCard {
  const { reason, detail, label, messageId, recipientId } = entry
  if (reason === 'memo_reward') {
    const faces = personOf(entry, current)
    return { title: memoTitle(entry, faces[0]), isQuoted: false, faces }
  }
  const fee = reason === 'storage_fee_prorated' && (messageId || recipientId) ? parseStorageDetail(detail) : undefined
  const faces = fee || LETTER_REASONS.has(reason) ? recipientsOf(entry, current) : []
  const firstLine = firstLineOf(reason, faces)
  const bare = fee?.title ?? extractTitle(detail, label)
  const title = firstLine ? `'${bare}'${fee?.tail ?? ''}` : bare
  return {
    firstLine,
    title: reason === 'schedule_reward_reverted' ? `${title} 편지 삭제` : title,
    isQuoted: !!firstLine,
    note: fee?.note,
    faces,
  }
}

function pathOf(entry: PointTransaction, { people }: Current) {
  const { reason, amount, messageId, recipientId, inviteJoinId, inviteRecipientId } = entry
  if (amount < 0 || LETTER_REASONS.has(reason)) return messageId && ownLetterPath(messageId)
  if (reason.startsWith(WORDS_MILESTONE)) return WORDS_PATH
  const isInvite = reason === 'invite_reward'
  if (isInvite && inviteJoinId) return joinPath(inviteJoinId)
  const person = people.get(isInvite ? (inviteRecipientId ?? recipientId) : recipientId)
  return person && personPath(person.id)
}

type HistoryTap = { path: string } | { toast: string; variant: 'info' | 'success' }

/** A card opens what it is about. Where there is nothing to open, it tells that this is gone, or its cause. */
export function historyTap(entry: PointTransaction, current: Current): HistoryTap {
  const { reason, amount, recipientId } = entry
  const path = pathOf(entry, current)
  if (path) return { path }
  if (LETTER_REASONS.has(reason)) return { toast: '이미 삭제된 편지예요', variant: 'info' }
  if (reason === 'recipient_removed' || (reason === 'recipient_added' && recipientId)) {
    return { toast: '이미 삭제된 인연이에요', variant: 'info' }
  }
  return { toast: veluToastTextOf(entry), variant: amount < 0 ? 'info' : 'success' }
}
