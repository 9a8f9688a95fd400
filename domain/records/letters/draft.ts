import type { DeliveryMode } from './delivery'
import type { LetterExtras } from './media'

/** The received letter that the letter being written answers. */
export type ReplyContext = {
  title: string
  /** Plain text: handwritten and sealed letters give no context. */
  body: string
  fromName: string
  toSelf: boolean
  toPet?: boolean
}

/** The person whom a photo suggestion proposed, reported back with the people the letter was saved for. */
export type PhotoMatchCorrection = {
  assetIds: string[]
  originalRecipientId: string
  /** Absent for videos. */
  matchSource?: 'correction' | 'neighbor' | 'ai' | 'none'
  /** When and where the first photo was taken; absent when the photo doesn't say. */
  shot?: { t: number; lat?: number; lon?: number }
}

/** The delivery that the starter of a letter has in mind. */
export type DeliveryPreset = { mode: DeliveryMode; date?: string; age?: number }

export type DraftSeal = {
  code: string
  hint: string
  /** The writer has not seen the code yet: whatever saves the letter must show it, or nobody can ever open it. */
  isUnshown?: boolean
}

/** What can be made of a letter. */
export type LetterMedium = 'narration' | 'music'

/** A letter that has reached the server while its draft is still open. */
export type WrittenLetter = {
  id: string
  /** What was paid for already, and is not asked for again. */
  made?: LetterMedium[]
  /** When the video and the song that it came with were begun: any later one was ordered from here. */
  cameWith?: Pick<LetterExtras, `${LetterMedium}StartedAt`>
  /** The `fingerprint` of the letter as it was to go out at once. The answer may have been lost, and the letter not. */
  sharedAs?: string
}

/** How far a letter has come on its way out. */
export type LetterProgress = {
  /** What all saves of the letter go under, from the first try on. */
  saveKey: string | null
  written: WrittenLetter | null
}

/**
 * Where the progress of a letter is noted, before each call that it is to outlive. It stays when the app ends, so that
 * whoever goes on with the letter neither sends nor pays anything twice.
 */
export type LetterNotes = {
  read: () => LetterProgress
  note: (news: Partial<LetterProgress>) => void
  /** The letter is where it was to go, and nothing is left to go on with. */
  close: (isSent: boolean) => void
}

/** The screen on which the edit of a letter began. */
export type ReturnPlace = { editId: string; pathname: string; params: Record<string, string> }

/** How long a typed title may be. */
export const TITLE_MAX = 100
