/** The greeting card on a letter. */
export type CardSpec = {
  event: string
  art?: string
  bg?: string
  /** The sender's own figures, drawn by live art. */
  live?: Record<string, unknown>
}
