/*
 * Lays out the signals as square cards in a row and reports which one was pressed. Each signal
 * becomes an item with a key and a finished view, and PeekingRow gets the items together with the
 * shared square card settings. The countdown is made by the caller and merely placed here, so the
 * cards know nothing of times.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { PeekingRow } from '@/components/kit/scrolling/PeekingRow'
import { SQUARE_CARD, SQUARE_CARD_ROW } from '@/components/kit/scrolling/squareCards'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { StatePill } from '@/components/legacy/room/AliveCountdownChip'
import { NumberDisc } from './NumberDisc'
import type { Signal } from './signals'

type Props = {
  signals: Signal[]
  /** Stands on the card that has no words for its state. */
  countdown: ReactNode
  /**
   * Gets the key rather than the whole signal; the caller decides what happens next.
   */
  onPress: (key: Signal['key']) => void
  onIntroComplete: () => void
}

/** A card for each signal, in a row that first shows its far end. */
export function SignalCards({ signals, countdown, onPress, onIntroComplete }: Props) {
  const { amber, card, sage, soil, stone, white } = useColors()
  // One colour per tone; a tone added to Signal needs an entry here too.
  const toneColors = { ok: sage[700], wait: soil[600], alert: amber[700] }
  // The position gives the disc its number, from 1, so reordering the signals renumbers the cards.
  const items = signals.map(({ key, title, state, description, tone }, place) => ({
    key,
    view: (
      <PressCard onPress={() => onPress(key)} style={[SQUARE_CARD, styles.card, { backgroundColor: card }]}>
        <View style={styles.top}>
          <Text style={[styles.title, { color: soil[900] }]}>{title}</Text>
          <NumberDisc number={place + 1} size={vs(32)} color={white} backgroundColor={sage[500]} />
        </View>
        {state === null ? countdown : <StatePill text={state} color={toneColors[tone]} backgroundColor={soil[25]} />}
        <Text style={[styles.description, { color: stone[500] }]}>{description}</Text>
      </PressCard>
    ),
  }))
  return <PeekingRow {...SQUARE_CARD_ROW} items={items} onIntroComplete={onIntroComplete} />
}

const styles = StyleSheet.create({
  card: { gap: pv(14) },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: vs(8) },
  title: { flexShrink: 1, fontSize: 24, lineHeight: 33, fontWeight: 600, letterSpacing: -0.4 },
  description: { marginTop: 'auto', fontSize: 15, lineHeight: 22, fontWeight: 500 },
})
