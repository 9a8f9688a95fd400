/*
 * Turns received and written letters into the flat rows that a mailbox lists, each with one line
 * of facts and the path that opens it. The list functions take the clock once and pass it on, so
 * that all rows of a list measure their relative times from the same moment. The functions for a
 * single row also serve `personMail`, which puts a longer path in place of theirs.
 */
import type { Memorial } from '@/domain/records/memorial'
import type { Message } from '@/domain/records/message'
import { formatFullDateTime, relativeTimeKo } from '@/domain/time/dateTexts'
import { arrivedMemorials, isAlreadySent, isUndatedDraft, isUnreadMemorial } from './arrival'
import { deliveryLabel } from './deliveryLabels'

export type MailboxRow = {
  id: string
  title: string
  facts: string
  isUnread?: boolean
  path: `/memorial/${string}` | `/receive/preview?id=${string}`
}

export const receivedRow = (letter: Memorial, now: Date): MailboxRow => ({
  id: letter.id,
  title: letter.title,
  facts: `${letter.fromName} · ${relativeTimeKo(letter.arrivedAt ?? letter.createdAt, now)}`,
  isUnread: isUnreadMemorial(letter),
  path: `/memorial/${letter.id}`,
})

export const receivedRows = (letters: readonly Memorial[], now = new Date()): MailboxRow[] =>
  arrivedMemorials(letters, now).map(letter => receivedRow(letter, now))

/**
 * Having been sent is asked first, so such a letter is never labelled a draft or given its planned
 * date.
 */
function whenOf(letter: Message, now: Date) {
  if (isAlreadySent(letter)) return relativeTimeKo(letter.sentAt ?? letter.updatedAt, now)
  return isUndatedDraft(letter) ? '임시 저장' : deliveryLabel(letter, formatFullDateTime(letter.scheduledAt))
}

/**
 * Without recipients the names join to an empty text, which the filter drops together with its
 * separator.
 */
export const sentRow = (letter: Message, now: Date): MailboxRow => ({
  id: letter.id,
  title: letter.title,
  facts: [letter.recipients.map(({ name }) => name).join(', '), whenOf(letter, now)].filter(Boolean).join(' · '),
  path: `/receive/preview?id=${letter.id}`,
})

export const sentRows = (letters: readonly Message[], now = new Date()): MailboxRow[] =>
  letters.map(letter => sentRow(letter, now))
