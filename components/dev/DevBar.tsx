/*
 * Draws a bar that leads back to the list of pages and switches the conditions they are shown in.
 * Theme and text size live in stores, so a change holds beyond this bar, while the keyboard flag
 * is its own state. The keyboard button is there only where a keyboard can be simulated.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { spacing, useColors } from '@/components/kit/theme'
import { simulateKeyboard } from '@/device/input/focus/keyboard'
import { FONT_SCALES, useFontScaleStore } from '@/stores/look/fontScale'
import { useThemeStore } from '@/stores/look/theme'

/** What every page of the kit is looked at in: either theme, each text size, with or without a keyboard. */
export function DevBar() {
  const colors = useColors()
  const { mode, toggle } = useThemeStore()
  const { scale, setScale } = useFontScaleStore()
  const [hasKeyboard, setKeyboard] = useState(false)
  // The first size above the current one, or the first of all when none is larger. With sizes of
  // 1, 1.2 and 1.5, say, 1 leads to 1.2, and 1.5 back to 1. This needs the sizes in rising order.
  const nextScale = FONT_SCALES.find(size => size > scale) ?? FONT_SCALES[0]
  return (
    <View style={[styles.bar, { paddingTop: useSafeAreaInsets().top + 8, backgroundColor: colors.card }]}>
      <UnderlineButton onPress={() => router.navigate('/dev')}>목록</UnderlineButton>
      <UnderlineButton onPress={toggle}>{mode === 'dark' ? '어두운 화면' : '밝은 화면'}</UnderlineButton>
      <UnderlineButton onPress={() => setScale(nextScale)}>{`글자 ${scale}`}</UnderlineButton>
      {simulateKeyboard && (
        <UnderlineButton
          onPress={() => {
            // Both calls get the same negated value, so the label follows what was asked of the
            // simulation.
            simulateKeyboard?.(!hasKeyboard)
            setKeyboard(!hasKeyboard)
          }}
        >
          {hasKeyboard ? '키보드 켬' : '키보드 끔'}
        </UnderlineButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.lg,
    paddingBottom: 8,
  },
})
