/** The link card under a letter. */
export type LinkPreview = {
  url: string
  title: string
  description: string | null
  image: string | null
  domain: string
  /** The link exactly as it stands in the letter. */
  sourceUrl?: string
}
