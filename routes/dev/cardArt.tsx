/*
 * Shows the card art of one family as a wrapping grid, with chips to switch families. The chosen
 * family lives in the route's `family` parameter, not in state: a chip sets the parameter, and the
 * next render reads its colors and art list from it.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { Sample } from '@/components/dev/Sample'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { Screen } from '@/components/kit/screens/Screen'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'
import { CARD_ART } from '@/data/cardArt/registry'
import { cardArtList } from '@/domain/cards/arts'
import { cardEventView } from '@/domain/cards/cardEvents'

/**
 * Built once at module load from the registry's keys, so a family added to `CARD_ART` gets its
 * chip without a change here.
 */
const FAMILIES = Object.keys(CARD_ART).map(value => ({ value, label: cardEventView(value).label }))

export default function CardArtScreen() {
  const { family = 'christmas' } = useLocalSearchParams<{ family?: string }>()
  const { bg, fg } = cardEventView(family)
  return (
    <Screen title="카드 그림" back="뒤로">
      <Sample name="CardArt">
        <ChoiceChips name="카드" choices={FAMILIES} chosen={family} onChoose={family => router.setParams({ family })} />
      </Sample>
      <View style={[styles.card, { backgroundColor: bg }]}>
        {cardArtList(family).map(({ id, label }) => (
          <View key={id} style={styles.art}>
            <CardArt id={id} size={88} />
            <Text style={[styles.label, { color: fg }]}>{label}</Text>
          </View>
        ))}
      </View>
    </Screen>
  )
}

/**
 * Three tiles of 33.3% take 99.9% of a row, so a horizontal gap would push the third onto the next
 * line; hence `rowGap` alone.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16,

    paddingVertical: 16,
    borderRadius: radius.lg,
  },
  art: { width: '33.3%', alignItems: 'center', gap: 4 },
  label: { fontSize: 13, textAlign: 'center' },
})
