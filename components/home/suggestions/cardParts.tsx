/*
 * Gives the cards of home their common look: themed styles, a head with a line beneath, and a row
 * of two buttons. Measures sit in one static sheet, and colours are added at each drawing, so
 * `useCardStyles` must be called as a hook. `CardButtons` takes its text style from there too, and
 * custom content can do the same to match it.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, homeCardOf, radius, useColors } from '@/components/kit/theme'

/** The measures are those of `SkeletonSuggestionCard`, which dissolves into a card. */
export function useCardStyles() {
  // The primary text has the colour of the card itself, so the two change together with the theme.
  const colors = useColors()
  return {
    card: [styles.card, { backgroundColor: homeCardOf(colors) }],
    label: [styles.label, { color: colors.soil[700] }],
    primaryText: [styles.primaryText, { color: homeCardOf(colors) }],
  }
}

export const CardHead = ({ children }: { children: ReactNode }) => (
  <View style={[styles.head, { borderColor: useColors().hairline }]}>{children}</View>
)

type ButtonsProps = {
  /** Of the primary button, whose content are the children. */
  label: string
  onPress: () => void
  declineLabel: string
  onDecline: () => void
  /**
   * Replaces the visible text only; `label` is still what a screen reader gets. Just null and
   * undefined fall back to the text, so `false` would leave the button blank.
   */
  children?: ReactNode
}

/** A wide button that takes up what the card offers, and a narrow one that doesn't. */
export function CardButtons({ label, onPress, declineLabel, onDecline, children }: ButtonsProps) {
  const { soil } = useColors()
  const { primaryText } = useCardStyles()
  return (
    <View style={styles.buttons}>
      <PressCard
        aria-label={label}
        onPress={onPress}
        style={[styles.button, styles.primary, { backgroundColor: soil[900] }]}
      >
        {children ?? (
          <Text numberOfLines={1} style={primaryText}>
            {label}
          </Text>
        )}
      </PressCard>
      <PressCard onPress={onDecline} style={[styles.button, styles.decline, { borderColor: soil[100] }]}>
        <Text numberOfLines={1} style={[styles.declineText, { color: soil[600] }]}>
          {declineLabel}
        </Text>
      </PressCard>
    </View>
  )
}

/**
 * The primary button takes the width that the decline button, at least 26% of the row, leaves
 * over. Both stay at least 44 high: if `pv(58)` came to 40, 44 would win.
 */
const styles = StyleSheet.create({
  card: {
    marginBottom: pv(14),
    paddingTop: pv(18),
    paddingBottom: pv(24),
    paddingHorizontal: vs(16),
    borderRadius: radius.lg,
    ...CARD_SHADOW,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6), paddingBottom: vs(12), borderBottomWidth: 1 },
  label: { flexShrink: 1, fontFamily: fonts.medium, fontSize: fv(15), lineHeight: 18 },
  buttons: { flexDirection: 'row', gap: vs(10), marginTop: vs(16) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: Math.max(44, pv(58)),
    paddingHorizontal: vs(10),
    borderRadius: 12,
  },
  primary: { flex: 1, gap: vs(8) },
  primaryText: { flexShrink: 1, fontSize: fv(15), fontWeight: 700 },
  decline: { minWidth: '26%', borderWidth: 1 },
  declineText: { fontSize: fv(15), fontWeight: 600 },
})
