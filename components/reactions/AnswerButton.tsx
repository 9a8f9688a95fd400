/*
 * Draws a pressable card with optional children, such as an icon, followed by a centred label of
 * at most two lines.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/** The action beside a letter's reaction button. Its children stand before the label. */
export function AnswerButton({
  label,
  onPress,
  children,
}: {
  label: string
  onPress: () => void
  children?: ReactNode
}) {
  const { card, sage } = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.button, { backgroundColor: card }]}>
      {children}
      <Text numberOfLines={2} style={[styles.label, { color: sage[600] }]}>
        {label}
      </Text>
    </PressCard>
  )
}

/**
 * The height matches the `pv(60)` side of the button in `ReactionActionRow`, so change them
 * together. `flexShrink` lets a long label wrap beside the children instead of pushing past the
 * card.
 */
const styles = StyleSheet.create({
  button: {
    height: pv(60),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(8),
    paddingHorizontal: vs(12),
    borderRadius: radius.lg,
  },
  label: { flexShrink: 1, fontSize: 16, fontWeight: 700, textAlign: 'center' },
})
