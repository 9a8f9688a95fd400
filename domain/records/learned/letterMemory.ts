import type { StyleSection } from './styleType'

/** Whether the server is about to read letters, reads them, or is done. */
export type LearningState = 'queued' | 'running' | 'idle'

/** How many letters to a person there are, and how many of them can be learned from. */
type LetterCounts = {
  letters: number
  /** Written or edited by the user's own hand. */
  handEdited: number
  /** Those of them that may be read: not sealed, not too short. */
  eligible: number
  /** Those that were read already. */
  scanned: number
}

type Learned = {
  /** False while the feature isn't open for the user. */
  enabled: boolean
  learning: LearningState
  memories: { id: string; text: string }[]
  styleSummary: string | null
  styleSections: StyleSection[] | null
}

/** What was learned from the user's letters to one person. */
export type LetterMemory = Learned & LetterCounts & { whyEmpty: string | null }

/** The same as the server sends it. */
export type LetterMemoryAnswer = Learned & { why: LetterCounts & { hint: string | null } }
