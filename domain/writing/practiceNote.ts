import type { ComposeDraft } from '@/domain/records/letters/message'

/** Closes every text that was made by a rule, so that its writer doesn't take it for written with thought. */
export const PRACTICE_NOTE = '(연습 초안이에요. 편하게 고쳐 주세요.)'

/** The letter with that note beside its text: it is for the writer alone. */
export function withNoteApart<Letter extends ComposeDraft>(letter: Letter): Letter {
  if (!letter.body?.includes(PRACTICE_NOTE)) return letter
  const body = letter.body.replace(`\n\n${PRACTICE_NOTE}`, '').replace(PRACTICE_NOTE, '').trim()
  return { ...letter, body, isPractice: true }
}
