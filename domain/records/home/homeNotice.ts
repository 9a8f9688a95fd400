/** An announcement of the service, shown on home. */
export type HomeNotice = {
  id: string
  title?: string
  body?: string
  imageUrl?: string
  /** Of its main button. */
  ctaLabel?: string
  /** Where that leads: a screen when it starts with a slash, else out of the app. */
  ctaUrl?: string
  publishedAt?: string
}
