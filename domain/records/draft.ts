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
