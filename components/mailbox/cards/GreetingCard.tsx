/*
 * Places a greeting card in the list and connects its turning to the shared lifted key. The feed
 * card reports each flip through `onFlip`, and the resulting `isLifted` switches the frame between
 * a resting and a raised look.
 */
import { type ReactNode, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { radius } from '@/components/kit/theme'
import { cardEventView } from '@/domain/cards/cardEvents'
import type { CardSpec } from '@/domain/records/letters/card'
import { CardFeedCard } from './feedCards'
import { useLifting } from './liftedCard'

type Props = {
  /** The key of the list's item. */
  itemKey: string
  /**
   * The `id` seeds the choice of lines when the card has no `seed` of its own, so it must be
   * stable between renders.
   */
  letter: { id: string; title: string }
  card: CardSpec
  /** Sits on top of the card. */
  strip?: ReactNode
  head: ReactNode
  onPress: () => void
  /** Along the card's foot. */
  children: ReactNode
}

/** The card of a letter that is a greeting card. */
export function GreetingCard({ itemKey, letter, card, strip, head, onPress, children }: Props) {
  const { isLifted, onFlip } = useLifting(itemKey)
  // The colour and shadow belong to the frame, which doesn't turn with the card, so they are
  // dropped while it is lifted.
  const resting = [styles.resting, { backgroundColor: cardEventView(card.event, card.bg).bg }]
  return (
    <View style={[styles.place, isLifted ? styles.lifted : resting]}>
      {strip}
      <Suspense fallback={<View style={styles.square} />}>
        <CardFeedCard
          card={card}
          title={letter.title}
          seed={card.seed ?? letter.id}
          top={head}
          thumbs={children}
          squareTop={!!strip}
          onFlip={onFlip}
          onPress={onPress}
        />
      </Suspense>
    </View>
  )
}

/**
 * The square stands in while the feed card loads and keeps the room from collapsing.
 */
const styles = StyleSheet.create({
  place: { marginBottom: pv(14), borderRadius: radius.lg },
  resting: { boxShadow: '0 8px 20px rgba(13,11,9,0.14)' },
  lifted: { zIndex: 1 },
  square: { aspectRatio: 1 },
})
