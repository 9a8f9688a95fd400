import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing, PixelRatio, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { SpokenText } from './SpokenText'
import { Text } from './Text'
import { textStyle, useEffectiveFontScale } from './textStyle'

/** How wide each digit is in a font, in shares of the font size. */
const DIGIT_EM: Record<string, readonly number[]> = {
  'Pretendard-Regular': [0.5957, 0.4385, 0.5869, 0.6172, 0.624, 0.5967, 0.6133, 0.5518, 0.6064, 0.6133],
  'Pretendard-Medium': [0.6172, 0.4482, 0.5947, 0.624, 0.6348, 0.6064, 0.623, 0.5596, 0.6182, 0.623],
  'Pretendard-SemiBold': [0.6387, 0.459, 0.6025, 0.6318, 0.6455, 0.6172, 0.6328, 0.5674, 0.6309, 0.6328],
  'Pretendard-Bold': [0.6602, 0.4688, 0.6104, 0.6387, 0.6572, 0.627, 0.6426, 0.5752, 0.6436, 0.6426],
  'Pretendard-ExtraBold': [0.6816, 0.4785, 0.6182, 0.6465, 0.668, 0.6377, 0.6533, 0.584, 0.6553, 0.6533],
}
const OTHER_FONT_EM = 0.63

/** The digit widths of the font in which `Text` draws a style, where they are known. */
const digitEmTable = (style: StyleProp<TextStyle>) => DIGIT_EM[textStyle(style, 1, false).fontFamily ?? '']
export const digitEm = (style: StyleProp<TextStyle>, digit: number) => digitEmTable(style)?.[digit] ?? OTHER_FONT_EM

type Roll = {
  style?: StyleProp<TextStyle>
  /** How often a digit goes through 0 to 9 before it stops. */
  cycles?: number
  duration?: number
  delay?: number
  /** The colour around the number, out of which the digits seem to roll. */
  fade?: string
  /** Each change rolls every digit again. */
  spinKey?: number
}

function RollingDigit({
  digit,
  style,
  cycles = 2,
  duration = 900,
  delay = 0,
  fade,
  spinKey = 0,
}: Roll & { digit: number }) {
  const fontScale = useEffectiveFontScale()
  const [roll] = useState(() => new Animated.Value(0))
  const [spread] = useState(() => new Animated.Value(0))
  const [{ shown, previous }, setDigits] = useState<{ shown: number; previous: number | null }>({
    shown: digit,
    previous: null,
  })
  if (shown !== digit) setDigits({ shown: digit, previous: shown })

  const isFirst = useRef(true)
  const start = useEffectEvent(() => {
    const timing = {
      toValue: 1,
      duration,
      delay: isFirst.current && spinKey === 0 ? delay : 0,
      easing: Easing.out(Easing.cubic),
    }
    isFirst.current = false
    roll.setValue(0)
    spread.setValue(0)
    Animated.timing(roll, { ...timing, useNativeDriver: NATIVE_DRIVER }).start()
    Animated.timing(spread, { ...timing, useNativeDriver: false }).start()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: either change rolls the digit
  useLayoutEffect(() => start(), [digit, spinKey])

  const { margin, marginTop, marginBottom, marginVertical, ...text } = StyleSheet.flatten(style) ?? {}
  const size = (text.fontSize ?? 16) * fontScale
  const height = PixelRatio.roundToNearestPixel(Math.round(size * 1.22))
  // Android rounds each line of a text up to whole pixels. From just below one, no inexact product leads to the next, and what
  // rolls past keeps its place.
  const passingLine = height - 0.01
  // Glyphs may reach beyond their advance.
  const overhang = Math.ceil(size * 0.12)
  const widthOf = (em: number) => size * em + 2 * overhang
  const widest = Math.max(...(digitEmTable(style) ?? [OTHER_FONT_EM]))
  const fadeHeight = Math.max(4, Math.round(height * 0.24))
  const landing = cycles * 10 + digit
  const translateY = roll.interpolate({
    inputRange: [0, 1],
    outputRange: [-(previous ?? 0) * height, -landing * height],
  })
  const width = spread.interpolate({
    inputRange: [0, 1],
    outputRange: [widthOf(previous === null ? widest : digitEm(style, previous)), widthOf(digitEm(style, digit))],
  })
  return (
    <Animated.View
      style={[
        styles.cell,
        { margin, marginTop, marginBottom, marginVertical, marginHorizontal: -overhang, height, width },
      ]}
    >
      <Animated.View style={{ transform: [{ translateY }] }}>
        {/* What only rolls past is one text: with one for each digit, a screen takes much longer to open. */}
        <Text style={[text, styles.digit, { height: landing * height, lineHeight: passingLine / fontScale }]}>
          {Array.from({ length: landing }, (_, i) => i % 10).join('\n')}
        </Text>
        <Text style={[text, styles.digit, { height, lineHeight: height / fontScale }]}>{digit}</Text>
      </Animated.View>
      {fade && <EdgeFade edge="top" size={fadeHeight} color={fade} />}
      {fade && <EdgeFade edge="bottom" size={fadeHeight} color={fade} />}
    </Animated.View>
  )
}

/** A number whose digits roll into place. */
export function OdometerText({ value, delay = 0, ...roll }: Roll & { value: number }) {
  const text = value.toLocaleString()
  return (
    <View>
      <View style={styles.row} aria-hidden>
        {[...text].map((char, i) => {
          const key = `${i}${/\d/.test(char)}`
          return /\d/.test(char) ? (
            <RollingDigit key={key} digit={Number(char)} delay={delay + 45 * i} {...roll} />
          ) : (
            <Text key={key} style={[roll.style, styles.tight]}>
              {char}
            </Text>
          )
        })}
      </View>
      {/* Read out as one number. */}
      <SpokenText style={roll.style}>{text}</SpokenText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  cell: { overflow: 'hidden' },
  digit: { letterSpacing: 0, textAlign: 'center' },
  tight: { letterSpacing: 0 },
})
