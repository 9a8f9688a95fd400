/*
 * Wraps given content in a pressable card that marks whether it is the one in use. Since the frame
 * and the tick are only visual, the label for screen readers says it in words as well.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { colors, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'

type Props = {
  label: string
  isActive: boolean
  /** Its size, and how its content lies in it. */
  style: StyleProp<ViewStyle>
  onPress: () => void
  children: ReactNode
}

/** The card of one saved signature or voice; the one in use is framed and ticked. */
export function VaultThumb({ label, isActive, style, onPress, children }: Props) {
  const { card, soil } = useColors()
  // The border is there in both states and only changes its colour, so the content doesn't move
  // when a card is chosen.
  return (
    <PressCard
      aria-label={isActive ? `${label}, 사용 중` : label}
      onPress={onPress}
      style={[styles.card, { backgroundColor: card, borderColor: isActive ? soil[900] : card }, style]}
    >
      {children}
      {isActive && (
        <View style={styles.badge}>
          <BoldCheck size={13} color={colors.soil[900]} />
        </View>
      )}
    </PressCard>
  )
}

/**
 * The tick takes its colour from the fixed palette, not from the theme, since the badge beneath it
 * has one fixed colour too.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 2, borderRadius: radius.lg },
  badge: {
    position: 'absolute',
    top: 5,
    right: 5,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SPARKLE_COLOR,
  },
})
