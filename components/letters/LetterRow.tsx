/*
 * Draws one letter of a list as a pressable card with its title, a line of facts and a dot while
 * it is unread. A row that is focused also lights up its border once, through an overlay whose
 * opacity is animated.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Props = {
  title: string
  /** Who wrote or gets it, and when. */
  facts: string
  isUnread?: boolean
  /** Glows up once, for a letter that someone was led to. */
  isFocused?: boolean
  onPress: () => void
}

/** One letter of a list. */
export function LetterRow({ title, facts, isUnread, isFocused, onPress }: Props) {
  const { card, soil, stone } = useColors()
  // Made once by the initialiser, so later renders go on with the same value; a new one each time
  // would cut the glow off.
  const [glow] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isFocused) return
    const fade = (toValue: number, duration: number) =>
      Animated.timing(glow, { toValue, duration, easing: Easing.out(Easing.quad), useNativeDriver: NATIVE_DRIVER })
    // Waits 500 ms, brightens for 400, holds for 900 and fades for 900, so it is over after 2.7
    // seconds.
    const shine = Animated.sequence([Animated.delay(500), fade(1, 400), Animated.delay(900), fade(0, 900)])
    shine.start()
    // Ends the glow if the row leaves the list or loses its focus before that.
    return () => shine.stop()
  }, [isFocused, glow])
  return (
    <PressCard onPress={onPress} style={[styles.row, { backgroundColor: card }]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.glow, { opacity: glow }]} />
      <View style={styles.line}>
        <Text style={[styles.title, { color: soil[900] }]} numberOfLines={1}>
          {title || '제목 없음'}
        </Text>
        {isUnread && <View style={styles.dot} role="img" aria-label="읽지 않음" />}
      </View>
      <Text style={[styles.facts, { color: stone[500] }]} numberOfLines={1}>
        {facts}
      </Text>
    </PressCard>
  )
}

/**
 * The glow covers the whole card and so must let presses through. The title may shrink, which
 * keeps the dot in view beside a long one.
 */
const styles = StyleSheet.create({
  row: { borderRadius: radius.lg, padding: vs(20), gap: vs(6), marginBottom: pv(10) },
  glow: { borderRadius: radius.lg, borderWidth: 2, borderColor: SPARKLE_COLOR, pointerEvents: 'none' },
  line: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  title: { flexShrink: 1, fontFamily: fonts.letterBold, fontSize: 18, lineHeight: 26 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: SPARKLE_COLOR },
  facts: { fontSize: 14 },
})
