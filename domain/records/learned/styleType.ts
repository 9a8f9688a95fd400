/** One aspect of how someone writes. */
export type StyleSection = { title: string; body: string }

/** How the user usually writes, and from how many letters that was read. */
export type StyleProfile = {
  /** Whether styles are read for this user at all. */
  enabled: boolean
  sections: StyleSection[] | null
  summary: string | null
  letters: number
  /** Those of the letters that are by the user's own hand; `minLetters` of them make a style. */
  eligible: number
  minLetters: number
}

/** A named way of writing: the user's own, or the one they have towards a person. */
export type StyleType = {
  /** The whole type as one phrase. */
  line: string | null
  name: string | null
  /** The words that lead up to the name. */
  head: string | null
  /** When the type began, and how many letters were written since. */
  since: string | null
  sinceLetters: number
  /** Letters gathered towards the first type. */
  progress: { have: number; need: number }
  /** After how many letters the type is looked at again. */
  recheckEvery: number
  /** Set until the user has been shown the type. */
  fresh: { kind: 'first' | 'change'; prev: string | null; at: string } | null
  /** The present type comes first. */
  history: { line: string; prev: string | null; kind: 'first' | 'change'; at: string }[]
  /** How a person's letters differ from the others. */
  compare: { same: boolean; diffs: { label: string; usual: string; here: string }[] } | null
}

/** So many letters make a style towards a person, and have it summed up anew. */
export const PERSON_STYLE_LETTERS_NEEDED = 3
