import type { Recipient, Tone } from '@/domain/records/people/recipient'
import type { LinkPreview } from './linkPreview'

/** A file in Base64. */
export type InlineFile = { base64: string; mimeType: string }

/** What the AI knows of the person a letter is for. */
type Person = {
  recipientName?: string
  relation?: string
  /** In whole years. */
  age?: number | null
  tone?: Tone | null
  notes?: string[]
}

/** A letter that the AI proposes. */
export type AiDraft = {
  title: string
  draft: string
  /** For the writer, whose words sound as if they needed somebody. It is no part of the letter. */
  help?: string
  /** Of the page that the letter was written from. */
  linkPreview?: LinkPreview | null

  // Of a draft written from images:
  /** False for a text that no AI wrote. */
  aiGenerated?: boolean
  /** False when the first image is unfit for a letter. */
  primaryPhotoValid?: boolean
  /** The images that the draft speaks of. */
  usedPhotoIndices?: number[]
  /** Who of the candidates was recognised. */
  matchedRecipientId?: string
  /** Where the best ten seconds begin, when the images are frames of one video. */
  bestStartSec?: number
  /** A chat was expected, and the images show none. */
  notChat?: boolean
  /** The AI isn't connected: this is a demonstration text. */
  needsKey?: boolean

  /** Nothing was understood in the recording. */
  noSpeech?: boolean
}

export type RefineRequest = {
  text: string
  instruction?: string
  /** One of the ways to refine that the compose screen offers. */
  mode?: string
  /** The tone to write in. */
  tone?: Tone
  /** The instruction is something to add to the letter. */
  intent?: 'add'
  allowLengthChange?: boolean
  preserveLineBreaks?: boolean
  relation?: string
  recipientId?: string
}

export type TitleRequest = {
  body: string
  recipientName?: string
  relation?: string
  /** The title that the letter has: another one is wanted. */
  avoid?: string
  /** The user didn't ask for it. */
  auto?: boolean
}

export type ContextDraftRequest = Person & {
  /** Lines such as "날짜: 5월 8일". */
  text: string
}

export type InstructionDraftRequest = Person & {
  /** What the user wants to write about. */
  instruction: string
}

export type VoiceDraftRequest = { audio: InlineFile }

export type UrlDraftRequest = Omit<Person, 'notes'> & {
  url: string
  /** What is known of the page already, at most 500 characters. */
  hint?: string
}

export type ImageDraftRequest = Omit<Person, 'notes'> & {
  images: InlineFile[]
  /** People with a photo of their face, who may be in the images. */
  referenceCandidates?: (Pick<Recipient, 'id' | 'name' | 'relation'> & { age: number | null; image: InlineFile })[]
  /** The app chose the images, not the user. */
  autoSuggested?: boolean
  yearsAgo?: number
  /** The day in Korea, and the place to about a kilometre. */
  shotInfo?: { takenAt?: string; lat?: number; lng?: number }
  postcard?: boolean
  /** When the images are frames of one video, where in it they lie. */
  videoTimes?: number[]
  videoDurationSec?: number
  /** The images should show a chat. */
  expectChat?: boolean
}

export type ReplyDraftRequest = Omit<Person, 'notes'> & {
  /** The letter being answered. */
  received: { title: string; body: string; fromName: string }
  recipientId?: string
  toSelf: boolean
}

/** One answered question of an interview. */
export type InterviewTurn = { question: string; answer: string }

export type InterviewLetterRequest = Omit<Person, 'age'> & { history: InterviewTurn[] }

export type InterviewStart = {
  question: string
  /** What the question is about. */
  category: string
  /** Whom the question is about. */
  recipient: Recipient | null
}

/** An emoji that fits one of the sentences asked about. */
export type EmojiMark = {
  /** The index of the sentence. */
  unit: number
  emoji: string
  /** Before or after the sentence, on a line of its own, in the middle or close to a word; after it when absent. */
  place?: 'end' | 'start' | 'line' | 'mid' | 'inline'
  /** The word to put the emoji after. */
  word?: string
}

export type SpellCorrection = { from: string; to: string }
