import { StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { cardEventById } from '@/domain/cards/cardEvents'
import type { CardSpec } from '@/domain/records/card'

/** Shows that the letter goes into a greeting card, and for which occasion. */
export function CardChip({ card }: { card?: CardSpec | null }) {
  const colors = useColors()
  const event = card && cardEventById(card.event)
  if (!event) return null
  return (
    <View style={[styles.chip, { backgroundColor: colors.card }]}>
      <CardArt id={event.repArt} size={vs(24)} />
      <Text style={[styles.label, { color: colors.soil[900] }]}>{event.label} 카드</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: vs(6),
    height: vs(40),
    marginTop: pv(12),
    marginHorizontal: spacing.lg,
    paddingHorizontal: hs(14),
    borderRadius: radius.full,
  },
  label: { fontSize: 14, fontWeight: 600 },
})
