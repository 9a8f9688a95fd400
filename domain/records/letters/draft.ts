import type { DeliveryMode } from './delivery'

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

/** A letter that has reached the server while its draft is still open. */
export type WrittenLetter = {
  id: string
  /** What was paid for already, and is not asked for again. */
  made?: ('narration' | 'music')[]
  /** The `fingerprint` of the letter as it was to go out at once. The answer may have been lost, and the letter not. */
  sharedAs?: string
}

/** The screen on which the edit of a letter began. */
export type ReturnPlace = { editId: string; pathname: string; params: Record<string, string> }

/** How long a typed title may be. */
export const TITLE_MAX = 100
