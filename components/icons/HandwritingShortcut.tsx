/*
 * Draws a header button that opens the handwriting page with an empty draft. The visit count goes
 * to the icon as `playKey`, so each new count is a new key to play for.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { HwShortcutIcon } from '@/components/icons/redrawn/HwShortcutIcon'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { vs } from '@/components/kit/scale'
import { startLetter } from '@/components/kit/screens/startLetter'
import { BELL_BOX } from '@/components/kit/screens/tabHeader'
import { useVisits } from '@/components/kit/screens/useVisits'
import { useColors } from '@/components/kit/theme'

/** A tablet's way from a tab's header to a page for its pen. The icon writes itself at each visit. */
export function HandwritingShortcut({ style }: { style?: StyleProp<ViewStyle> }) {
  const { soil } = useColors()
  const visits = useVisits()
  return (
    <TapScale
      aria-label="손글씨로 쓰기"
      activeOpacity={0.7}
      hitSlop={6}
      onPress={() => startLetter({ draft: {} }, '/message/handwriting?next=compose')}
      style={[styles.button, style]}
    >
      <HwShortcutIcon size={vs(31)} color={soil[900]} show playKey={visits} />
    </TapScale>
  )
}

/**
 * The box is fixed at `BELL_BOX` whatever the icon's size, and centres the icon. `hitSlop` lets
 * touches count up to 6 beyond it on each side.
 */
const styles = StyleSheet.create({
  button: { width: BELL_BOX, height: BELL_BOX, alignItems: 'center', justifyContent: 'center' },
})
