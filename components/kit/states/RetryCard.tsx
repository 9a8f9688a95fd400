/*
 * Shows a fixed line of text on a card that calls `onRetry` when pressed. It keeps no state and
 * shows no progress, so the caller has to replace it once loading starts again.
 */
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/**
 * Exported, so that other code can refer to these exact words.
 */
export const RETRY_TEXT = '불러오지 못했어요 · 다시 시도'

/** Stands where a part of a page could not be loaded. */
export function RetryCard({ onRetry }: { onRetry: () => void }) {
  const { card, stone } = useColors()
  return (
    <PressCard onPress={onRetry} style={[styles.card, { backgroundColor: card }]}>
      <Text style={[styles.text, { color: stone[500] }]}>{RETRY_TEXT}</Text>
    </PressCard>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: pv(26), paddingHorizontal: vs(20), borderRadius: radius.lg },
  text: { fontSize: 15, fontWeight: 500, textAlign: 'center' },
})
