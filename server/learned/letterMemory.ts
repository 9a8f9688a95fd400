/*
 * Answers what the letters to one person tell of them and in what style they are written, and
 * takes the user's corrections. Reading the letters and applying corrections are left to shared
 * functions; here their result becomes counts, a hint and a style. Rewording relies on the same
 * answer to know which memories exist.
 */
import type { LetterMemoryAnswer } from '@/domain/records/learned/letterMemory'
import { PERSON_STYLE_LETTERS_NEEDED } from '@/domain/records/learned/styleType'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { calledPerson } from '@/server/people/people'
import type { Service } from '@/server/service'
import { correct, readLetters } from './readLetters'
import { styleSections, typeOfStyle, writingStyle } from './writingStyle'

export const MEMORY_MAX = 120

/** Why nothing is remembered: the first of these counts that is 0. */
const HINTS = [
  ['letters', '아직 쓴 편지가 없어요.'],
  ['handEdited', 'AI가 쓴 글을 그대로 보낸 편지에서는 기억하지 않아요. 직접 쓰거나 고쳐 쓴 편지를 기다릴게요.'],
  ['eligible', '봉인한 편지와 너무 짧은 편지는 읽지 않아요. 조금 더 긴 편지를 기다릴게요.'],
  ['scanned', '방금 쓴 편지를 곧 읽어 볼게요.'],
] as const
const NOTHING_TOLD = '아직 기억해 둘 이야기를 찾지 못했어요. 좋아하는 것이나 요즘 일을 적으면 기억해 둘게요.'

/** What the user's letters to a person tell of them, and how they are written. */
export function letterMemory(service: Service, call: RecordCall): LetterMemoryAnswer {
  const { user, showPrivate } = call
  const { id: recipientId } = calledPerson(service, call)
  const options = { userId: user.id, recipientId, showPrivate, maxLength: MEMORY_MAX }
  const { letters, eligible, texts, learning, statements } = readLetters(service, options)
  // Only full groups of three letters are summed up: with seven texts the style rests on the first
  // six, so it does not shift with every letter.
  const style = writingStyle(texts.slice(0, texts.length - (texts.length % PERSON_STYLE_LETTERS_NEEDED)))
  const counts = {
    letters: letters.length,
    handEdited: letters.filter(({ isByHand }) => isByHand).length,
    eligible: eligible.length,
    scanned: texts.length,
  }
  // The order of the hints matters, as the first 0 wins: one letter left as the AI wrote it gives
  // letters 1 and handEdited 0, hence the second hint.
  const hint = HINTS.find(([count]) => counts[count] === 0)?.[1] ?? NOTHING_TOLD
  return {
    enabled: true,
    learning,
    memories: statements.map(({ id, text }) => ({ id, text })),
    styleSummary: style.letters ? typeOfStyle(style).line : null,
    styleSections: style.letters ? styleSections(style) : null,
    why: { ...counts, hint: statements.length ? null : hint },
  }
}

export function rewordMemory(service: Service, call: RecordCall, text: string) {
  const { id, memoryId = '' } = call.params
  // Checking against the caller's own list refuses memories that are deleted or that the caller
  // cannot see now.
  if (!letterMemory(service, call).memories.some(memory => memory.id === memoryId)) throw notFound()
  correct(service, call.user.id, id, memoryId, text)
}

/** Deleting what is gone is no failure: the app sends all changes again when one of them has failed. */
export function deleteMemory(service: Service, call: RecordCall) {
  const { id, userId } = calledPerson(service, call)
  correct(service, userId, id, call.params.memoryId ?? '', null)
}
