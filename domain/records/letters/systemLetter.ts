import type { LinkPreview } from './linkPreview'
import type { Attachment, JobStatus, MusicMood } from './media'
import type { PostcardSpec } from './postcard'

/** A letter that the service itself sends to its users. */
export type SystemLetter = {
  id: string
  title: string
  body: string
  writtenAt: string
  /** When the user got it. */
  createdAt: string
  stationery: string
  attachments: Pick<Attachment, 'type' | 'url' | 'thumbUrl' | 'width' | 'height'>[]
  linkPreview?: LinkPreview | null
  narration?: { status: JobStatus; videoUrl: string | null; posterUrl: string; name: string } | null
  music?: { status: JobStatus; url: string; title: string; lyrics: string; mood: MusicMood | null }
  postcard?: PostcardSpec
  /** A button under the letter, which opens a screen ("/…") or a web page. */
  ctaLabel?: string
  ctaUrl?: string
  likedAt: string | null
  /** Counts only while `likedAt` is set; "heart" when absent. */
  reaction: string | null
}
