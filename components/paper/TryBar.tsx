import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv, vs } from '@/components/kit/scale'
import { backOr } from '@/components/kit/screens/startAt'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'

/** From the bottom inset to the top of the bar. */
export const TRY_BAR_HEIGHT = 12 + pv(64)

export const closeTryOut = () => backOr('/(tabs)/settings')

/** At the bottom of a letter on which a paper or a font is tried: a way out, beside the button that keeps it. */
export function TryBar({ children }: { children: ReactNode }) {
  const { card, soil, hairline } = useColors()
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.bar, { bottom: bottom + 12 }]}>
      <Pressable
        role="button"
        style={[styles.close, { backgroundColor: card, borderColor: hairline }]}
        onPress={closeTryOut}
      >
        <Text style={[styles.label, { color: soil[800] }]}>닫기</Text>
      </Pressable>
      {/* A disabled button is translucent in the dark theme, and the letter must not show through it. */}
      <View style={[styles.main, { backgroundColor: card }]}>{children}</View>
    </View>
  )
}

const floating = { borderRadius: radius.lg, boxShadow: '0 4px 18px rgba(0,0,0,0.16)' }

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: spacing.lg, right: spacing.lg, flexDirection: 'row', gap: vs(10) },
  close: { ...floating, borderWidth: 1, paddingHorizontal: vs(20), justifyContent: 'center' },
  main: { ...floating, flex: 1 },
  label: { fontSize: 17, fontWeight: 600 },
})
