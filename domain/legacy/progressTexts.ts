/*
 * Turns lists of readers, guardians, notices, care notes and wills into short Korean progress
 * labels. Each function counts first and then picks a wording, with a fixed "not yet" text when
 * the count is zero. They share no state and can be called in any order.
 */
import type { Guardian } from '@/domain/records/account/user'
import type { CareInstruction, LegacyWill, Readers } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import { withoutTheDead } from './trustedPeople'

// How far each preparation for the time after the user's death has come, in a word or two.

/** Someone who both reads and confirms counts once. */
export function trustedText(
  { willReaders, vaultReaders }: Readers,
  people: readonly Recipient[],
  guardians: readonly Guardian[] = [],
) {
  // The prefix keeps a guardian's own id from colliding with a recipient's id in the set below.
  const confirmers = guardians.map(({ id, recipientId }) => recipientId ?? `g:${id}`)
  const { size } = new Set([...withoutTheDead([...willReaders, ...vaultReaders], people), ...confirmers])
  return size > 0 ? `${size}명 지정` : '지정 전'
}

export const noticeListText = (count: number) => (count > 0 ? `${count}명 등록` : '등록 전')

/**
 * Counts notes, not instructions: two wards with two notes and one note give 3건.
 */
export function careText(instructions: readonly Pick<CareInstruction, 'notes'>[]) {
  const count = instructions.flatMap(({ notes }) => notes).length
  return count > 0 ? `${count}건 등록` : '등록 전'
}

export function willsText(wills: readonly Pick<LegacyWill, 'willText' | 'willSealedAt'>[]) {
  // A text of nothing but whitespace doesn't count as written.
  const written = wills.filter(({ willText }) => willText.trim()).length
  const sealed = wills.filter(({ willSealedAt }) => willSealedAt).length
  if (written === 0) return '작성 전'
  if (sealed === 0) return `${written}명 작성 중`
  return sealed === written ? `${written}명 봉인` : `${written}명 작성 · ${sealed}명 봉인`
}
