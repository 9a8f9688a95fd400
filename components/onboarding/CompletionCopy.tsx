/*
 * Sizes two lines of text to the screen and fades them in one after the other. Hidden copies are
 * laid out at size 100 first; their widths go into state, and once both are known `fitFont` turns
 * them into one common size for the visible lines. Each line has a box of fixed height from then
 * on, so the second can appear without moving the first.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { useContentWidth } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { MEASURING, useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { lightColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'

const LINES = ['보낼 곳이 없던 말', '다시, 편지로'] as const
const SECOND_LINE_DELAY_MS = 700
const MEASURED_SIZE = 100
const LETTER_SPACING = -0.5

/** The largest font size with which each line, measured at size 100, fits into the middle 80 % of a width. */
export function fitFont(lines: { text: string; width: number }[], contentWidth: number): number {
  // A line's width is its glyphs, which grow with the size, plus the fixed spacing. The spacing is
  // taken out on both sides before scaling: ten letters measured at 765 have -4.5 of it, so in 300
  // the size is (240 + 4.5) * 100 / 769.5, about 31.8.
  const sizes = lines.map(({ text, width }) => {
    // The space between letters stays the same at every size.
    const spacing = LETTER_SPACING * (text.length - 1)
    return ((0.8 * contentWidth - spacing) * MEASURED_SIZE) / (width - spacing)
  })
  // The widest line decides for both. The 0.96 leaves a margin, and rounding down to a tenth can't
  // use it up: 31.77 becomes 30.5.
  return Math.floor(Math.min(...sizes) * 0.96 * 10) / 10
}

/** The two lines above the risen liquid, one after the other. */
export function CompletionCopy({ isShown }: { isShown: boolean }) {
  const contentWidth = useContentWidth()
  const fontScale = useEffectiveFontScale()
  const { height } = useWindowSize()
  const [widths, setWidths] = useState<Record<string, number>>({})
  const isSecondDue = useElapsed(SECOND_LINE_DELAY_MS, isShown)

  // A width of 0 stands for not measured yet, and holds the visible copy back until both lines
  // have reported.
  const measured = LINES.map(text => ({ text, width: widths[text] ?? 0 }))
  // On a phone held sideways the lines would reach into the button below.
  const room = Math.min(contentWidth, height)
  const fontSize = measured.every(({ width }) => width > 0) ? fitFont(measured, room) : null
  return (
    <>
      <View style={MEASURING} aria-hidden>
        {LINES.map(text => (
          <Text
            key={text}
            numberOfLines={1}
            style={[styles.text, { fontSize: MEASURED_SIZE }]}
            onLayout={({ nativeEvent }) => setWidths(known => ({ ...known, [text]: nativeEvent.layout.width }))}
          >
            {text}
          </Text>
        ))}
      </View>
      {fontSize && (
        <View style={[styles.copy, { top: 0.3 * height }]}>
          {LINES.map((text, i) => (
            <View key={text} style={{ height: fontSize * 1.22 * fontScale }}>
              {isShown && (i === 0 || isSecondDue) && (
                <FadeUpText
                  duration={650}
                  distance={24}
                  numberOfLines={1}
                  adjustsFontSizeToFit
                  minimumFontScale={0.7}
                  style={[styles.text, { fontSize, lineHeight: fontSize * 1.22 }]}
                >
                  {text}
                </FadeUpText>
              )}
            </View>
          ))}
        </View>
      )}
    </>
  )
}

/**
 * The 10 % on either side leave the 80 % that `fitFont` fills. Hidden and visible lines share
 * `text`, so the measured widths hold for what is shown; a font or spacing changed for only one of
 * them would break the fit. Touches pass through the copy.
 */
const styles = StyleSheet.create({
  copy: { position: 'absolute', left: '10%', right: '10%', pointerEvents: 'none' },
  text: {
    fontFamily: 'Pretendard-ExtraBold',
    letterSpacing: LETTER_SPACING,
    textAlign: 'center',
    color: lightColors.soil[900],
  },
})
