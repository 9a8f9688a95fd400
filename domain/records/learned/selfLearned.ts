import type { LearningState } from './letterMemory'

/** Something that the user's letters to one of their own selves tell. */
export type SelfLearnedItem = {
  id: string
  text: string
  /** "told" is news of the present; anything else is the self's own story. */
  kind: string
  /** Whether the user has corrected it. */
  edited: boolean
}

/** All that was learned from the letters to one self. */
export type SelfLearned = {
  /** False while the feature isn't open for the user. */
  enabled: boolean
  learning: LearningState
  items: SelfLearnedItem[]
  /** A summary in sections, each under a line that begins with "##". */
  voice: { digest: string } | null
  letterCount: number
}
