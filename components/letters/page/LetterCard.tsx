import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CardStage } from '@/components/cards/viewer/CardStage'
import type { CardStageData } from '@/components/cards/viewer/cardStageData'
import { vs } from '@/components/kit/scale'
import type { ShownNarration } from '@/components/narration/NarrationTile'
import { type SignOffFacts, writtenSideOf } from '@/domain/letters/text/signOff'
import type { CardSpec } from '@/domain/records/letters/card'
import { type LetterPhotosProps, usePhotoViewer } from './LetterPhotos'

type Props = Pick<CardStageData, 'body' | 'seed' | 'fromAvatar'> & {
  card: CardSpec
  title: string | null | undefined
  media: LetterPhotosProps
  signOff: SignOffFacts
  /** With the `row` that holds its full player. */
  narration?: { shown: ShownNarration; row: ReactNode }
}

/** A letter that came as a greeting card, in the place of its paper. */
export function LetterCard({ card, title, media, signOff, narration, ...letter }: Props) {
  const { open, viewer } = usePhotoViewer(media)
  const { event, art, bg, live, lines } = card
  const d: CardStageData = {
    // Named one by one: the sender may have put anything beside them.
    event,
    art,
    bg,
    live,
    lines,
    ...letter,
    ...narration?.shown,
    title: title ?? '',
    fromLabel: signOff.signedBy,
    photos: media.photos,
    onPhotoPress: open,
    ...writtenSideOf(letter.body, card.seed ?? letter.seed, signOff),
  }
  return (
    <View style={styles.card}>
      <CardStage key={letter.seed} d={d} />
      {viewer}
      {narration?.row}
    </View>
  )
}

const styles = StyleSheet.create({ card: { marginTop: vs(14) } })
