/*
 * Tells what recent ledger entries did to the user's balance. An entry first has to pass the test
 * for recency; then its reason decides the wording, and `item` builds the notification around it.
 * Rewards share one sentence through `reward`, while fees and usage take their numbers from the
 * entry's free text.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { isRecent, type NotificationItem, type NotificationKind, quoted, told } from './item'

/** Which letters a fee was for: their titles stand first in its detail, and last in that of an older entry. */
const titlesIn = (detail: string) =>
  /^('[\s\S]+'(?: 외 \d+통)?) · [^·]+? · 보낼 편지 \d+통$/.exec(detail)?.[1] ??
  / · ('.+?'(?: 외 \d+통)?)$/.exec(detail)?.[1]

/** Who was invited, or who invited the user. */
function facesOf({ recipientId, recipientName, recipientAvatarUrl }: PointTransaction, people: readonly Recipient[]) {
  // The id goes before the name, since two people can share a name. By name, the first match in
  // the list wins.
  const person = people.find(({ id }) => id === recipientId) ?? people.find(({ name }) => name === recipientName)
  if (person) return [person]
  return recipientAvatarUrl ? [{ avatarUrl: recipientAvatarUrl }] : []
}

/**
 * Without a greeting on offer this is undefined, and `itemRoute` then opens the ledger instead of
 * a person.
 */
const welcomeOf = ({ id, inviteWelcome, inviteJoinId, inviteRecipientId }: PointTransaction) =>
  inviteWelcome ? { txId: id, state: inviteWelcome, joinId: inviteJoinId, recipientId: inviteRecipientId } : undefined

/** What an entry of the ledger tells. Most tell nothing: the user saw them happen, or their letter does. */
export function ledgerNews(entry: PointTransaction, people: readonly Recipient[], now: Date): NotificationItem[] {
  const { id, reason, amount, label, createdAt } = entry
  // Entries older than 48 hours or dated in the future tell nothing.
  if (!isRecent(createdAt, now)) return []
  const detail = entry.detail ?? ''
  const ml = Math.abs(amount)
  // `stressed` has to occur word for word in one of the clauses, because `segmentsOf` looks it up
  // in the finished body and skips it when it isn't found.
  const item = (kind: NotificationKind, clauses: (string | false)[], stressed: string): NotificationItem => {
    return { id: `${kind}:${id}`, kind, subjectId: id, ...told(createdAt, now, clauses, [stressed]) }
  }
  const reward = (kind: NotificationKind) => {
    const earned = `벨루 ${amount}ml가 늘어났어요`
    return item(kind, [earned, detail || label], earned)
  }

  switch (reason) {
    case 'schedule_reward_reverted': {
      const returned = `벨루 ${ml}ml를 되돌렸어요`
      return [
        item(reason, [`예약할 때 받았던 ${returned}`, `${quoted(detail || label)} 편지 예약을 취소했어요`], returned),
      ]
    }
    case 'portrait_first_registered':
    case 'voice_first_registered':
    case 'signature_first_registered':
      return [reward(reason)]
    case 'invite_reward':
      return [{ ...reward(reason), faces: facesOf(entry, people), welcome: welcomeOf(entry) }]
    case 'invite_joined':
      return [{ ...reward(reason), faces: facesOf(entry, people) }]
    case 'ai_usage': {
      // A detail with 'AI 글쓰기 3회' gives '3' and so '3번' in the sentence; without a match the
      // number is left out.
      const count = /(?:AI 글쓰기 도움|AI 글쓰기) (\d+)회/.exec(detail)?.[1]
      const used = `AI 글쓰기 도움${count ? ` ${count}번` : ''}에 벨루 ${ml}ml를 사용했어요`
      return [item(reason, [used], used)]
    }
    case 'storage_fee':
    case 'storage_fee_prorated': {
      const paid = `편지 보관료 ${ml}ml를 사용했어요`
      const titles = titlesIn(detail)
      const count = /보낼 편지 \d+통/.exec(detail)?.[0] ?? false
      // Both reasons become the kind 'storage_fee', whose route lists both. When no titles are
      // found, the number of letters follows the price, and a missing number is dropped by `told`.
      return [item('storage_fee', titles ? [titles, paid] : [paid, count], paid)]
    }
    default:
      // The later `id` replaces the one from `reward`: `itemRoute` reads the reason back from it,
      // up to the first colon.
      return reason.startsWith('words_milestone_') ? [{ ...reward('words_milestone'), id: `${reason}:${id}` }] : []
  }
}
