import { birthday } from './celebrations'

/**
 * Any line may come to stand beside any other, so each is a whole sentence, and none is in two lists.
 * A letter finds its lines by their place: moving, adding or removing one changes the cards already sent.
 */
type CardLinePools = {
  /** Openings: an image or a moment. */
  a: string[]
  /** The feeling at the heart of the message. */
  b: string[]
  /** Closings: a wish or a farewell. */
  c: string[]
}

/** By the id of the occasion. */
export const CARD_LINES: Record<string, CardLinePools> = { birthday }
