import type { CardSpec } from './card'
import type { LinkPreview } from './linkPreview'
import type { PostcardSpec } from './postcard'

/** One photo, video or voice recording of a letter. */
export type Attachment = {
  id: string
  type: 'photo' | 'video' | 'audio'
  /** A local file until uploaded, a relative path on the wire, absolute in the app. */
  url: string
  thumbUrl?: string | null
  width?: number | null
  height?: number | null
  sizeBytes: number
  duration: number | null
  /** The chosen range of a video, in seconds; absent when the whole video plays. */
  trimStart?: number
  trimLen?: number
}

export type JobStatus = 'pending' | 'done' | 'failed'

export type MusicMood = {
  genre?: string
  keywords: string[]
  colors: string[]
  form: 'aurora' | 'glow' | 'dusk' | 'ribbon'
}

/** What a letter carries in the same form for its writer and its receiver. */
export type LetterExtras = {
  linkPreview?: LinkPreview | null
  card?: CardSpec | null
  postcard?: PostcardSpec | null
  narrationAvailable?: boolean
  narrationGenerationEnabled?: boolean
  /** Whether the video was made with the writer's voice, and not with that of the service. */
  narrationOwnVoice?: boolean
  narrationStatus?: JobStatus | null
  narrationVideoUrl?: string | null
  narrationPosterUrl?: string | null
  narrationError?: string | null
  narrationStartedAt?: string | null
  /** The words that the video goes with, as `spokenWords` gives them; absent with a video from before that was noted. */
  narrationWords?: string
  musicStatus?: JobStatus | null
  musicUrl?: string | null
  musicTitle?: string | null
  musicLyrics?: string | null
  musicMood?: MusicMood | null
  musicWave?: number[][] | null
  musicStartedAt?: string | null
  selfReply?: boolean
  /** "now" or the id of a past or future persona. */
  selfPersona?: string | null
  isPrivate?: boolean
}

/** The song made from a letter. */
export type MusicLetter = {
  /** Null when none was ever asked for. */
  status: JobStatus | null
  url: string | null
  title: string | null
  lyrics: string | null
  mood: MusicMood | null
  costMl: number
  startedAt: string | null
  error: string | null
}

/** The state of a narration-video job. */
export type NarrationStatus = {
  /** Null when no video was ever asked for. */
  status: JobStatus | null
  videoUrl?: string | null
  error?: string | null
  startedAt?: string | null
  refundedMl?: number | null
  /** The service has told the user already, so the app stays silent. */
  alreadyNotified?: boolean
}

/** The answer of a start adds the balance left and what was charged. */
export type NarrationStart = NarrationStatus & { points?: number; chargedMl?: number }

/** Of several, only the first counts. */
export const voiceMemoOf = (attachments?: Attachment[] | null) => attachments?.find(({ type }) => type === 'audio')
