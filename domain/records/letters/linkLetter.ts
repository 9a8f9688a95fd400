import type { Gender } from '@/domain/records/account/user'
import type { GlyphSet } from '@/formats/glyphSet'

/** A letter as anybody with its link may read it. */
export type LinkLetterData = {
  title: string
  body: string
  /** Which of the writer's letters to this person it is; null for a letter to several. */
  ordinal: number | null
  senderName: string
  /** The service wrote it in the sender's stead. */
  isByService?: boolean
  senderGender: Gender | null
  senderAvatarUrl: string | null
  writtenAt: string | null
  arrivedAt: string
  handwriting: GlyphSet | null
  /** Its writer has died since. */
  isLeftBehind: boolean
}
