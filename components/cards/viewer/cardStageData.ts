import type { GridPhoto } from '@/components/media/grid/gridPhotos'
import type { ShownNarration } from '@/components/narration/NarrationTile'
import type { CardSpec } from '@/domain/records/letters/card'
import type { Signature } from '@/formats/signature'

/** What a greeting card shows, outside and in. */
export type CardStageData = CardSpec &
  ShownNarration & {
    title: string
    body: string
    /** Without any, the last page holds the card's two lines. */
    photos: readonly GridPhoto[]
    onPhotoPress?: (index: number) => void
    /** Stands where a narration video would. */
    narrationPoster?: string
    /** When it was written and by whom, on two lines. */
    signText: string
    signature?: Signature | null
    postmarkDate?: Date | null
    /** Fixes the place of the postmark and the two lines. */
    seed: string
    /** The sender as a subject: 엄마가. When it is empty, the inner cover names nobody. */
    fromLabel: string
    fromAvatar?: string
  }

/** A narration takes the middle page, and the text moves to the back of the spread. */
export const hasNarration = (d: CardStageData) => !!(d.narrationUrl || d.narrationBusy || d.narrationPoster)

export type PageSize = { width: number; height: number }
