import type { GlyphSet } from '@/formats/glyphSet'
import type { Signature } from '@/formats/signature'
import type { LetterExtras } from './media'

/** A letter as its receiver holds it. */
export type Memorial = LetterExtras & {
  id: string
  title: string
  body: string
  fromName: string
  senderPhone?: string | null
  senderAvatarUrl?: string | null
  senderStationery?: string
  senderSignature?: Signature | null
  senderHandwriting?: GlyphSet | null
  /** From another account, which shows no phone. */
  senderBlockable?: boolean
  /**
   * Who sent it, by one value for all of their letters: the id of one of the receiver's people, `SELF_RECIPIENT_ID` for the
   * receiver, and for anybody else a sign that says nothing more.
   */
  senderId: string
  writtenAt: string
  arrivedAt?: string | null
  createdAt: string
  /** Shown instead of the arrival time when there is none. */
  context?: string
  readAt?: string | null
  likedAt?: string | null
  reaction?: string | null
  shareReason?: string
  /** Its writer had died when it came. */
  isLeftBehind?: boolean
  /** Written on the phone of somebody whom the reader knows to have died, by whoever has it. */
  isByOthers?: boolean
  /** The small child whom it is for, who has no account of their own. */
  forName?: string
  gallery: string[]
  voiceUrl?: string | null
  voiceDuration?: number
  /** The user's own self wrote without being asked. */
  selfInitiated?: boolean
  petReply?: boolean
  petRecipientId?: string | null
  photoAi?: boolean
}
