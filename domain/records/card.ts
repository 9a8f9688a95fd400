/** The greeting card on a letter. */
export type CardSpec = {
  /** The id of an occasion. Like the rest it comes from the sender, and may be one that this app doesn't know. */
  event: string
  art?: string
  /** Only the brand's own card has a colour of the sender's. */
  bg?: string
  /** The sender's own figures, drawn by live art. */
  live?: Record<string, unknown>
}
