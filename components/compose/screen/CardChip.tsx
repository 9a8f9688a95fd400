/*
 * Draws a small chip with the art and label of the occasion that a card names, and nothing when no
 * occasion is found.
 */
import { View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { cardEventById } from '@/domain/cards/cardEvents'
import type { CardSpec } from '@/domain/records/letters/card'
import { chipStyles } from './chipStyles'

/** Shows that the letter goes into a greeting card, and for which occasion. */
export function CardChip({ card }: { card?: CardSpec | null }) {
  const colors = useColors()
  // A missing card passes through as it is, so the check below covers both that and an event that
  // isn't found.
  const event = card && cardEventById(card.event)
  if (!event) return null
  return (
    <View style={[chipStyles.chip, { backgroundColor: colors.card }]}>
      <CardArt id={event.repArt} size={vs(24)} />
      <Text style={[chipStyles.label, { color: colors.soil[900] }]}>{event.label} 카드</Text>
    </View>
  )
}
