/** The sender's own figures as they were when the card was chosen. Beside the colour it holds the fields of one art. */
export type LiveArtSnapshot = {
  /** The colour of the sender's liquid. */
  velu?: string
  ml?: number
  /** The last seven days, today last: ml earned and spent, and helps of the AI. */
  earned?: number[]
  spent?: number[]
  days?: number[]
  /** Letters by weekday, Sunday first, and by hour. */
  weekdays?: number[]
  hours?: number[]
  sig?: { w: number; h: number; strokes: number[][] }
  /** The latest narration video. */
  url?: string
  /** The type of the sender's writing style, and what is said of it. */
  type?: string
  line?: string
  avatar?: string
}

/** The greeting card on a letter. */
export type CardSpec = {
  /** The id of an occasion. Like the rest it comes from the sender, and may be one that this app doesn't know. */
  event: string
  art?: string
  /** Only the brand's own card has a colour of the sender's. */
  bg?: string
  /** The sender's own figures, drawn by live art. */
  live?: LiveArtSnapshot
  /** Chosen with the card, so that all read the same two lines on it. An older letter has its id instead. */
  seed?: string
  /** Which list they are from, where that isn't the occasion's own. */
  lines?: string
}
