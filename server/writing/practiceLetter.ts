import { greetingTo } from '@/domain/people/names'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'
import type { Reader } from './reader'

/** A letter made by a rule, to someone or to no one yet. */
export const practiceLetter = (person: Reader, title: string, text: string): AiDraft => ({
  title,
  draft: [greetingTo(person), text, PRACTICE_NOTE].filter(Boolean).join('\n\n'),
})
