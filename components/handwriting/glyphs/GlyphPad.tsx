/*
 * Shows a letter faintly under a square pad and turns the finger's strokes on it into lists of
 * coordinates. The pad keeps no strokes itself: useStrokeCapture reports the touches, onChange
 * writes them to the parent's state as shares of the side, and they come back through strokes,
 * which toPx scales up for drawing. Since the stored values don't depend on pixels, the side may
 * change between renders and the writing keeps its place.
 */
import type { Dispatch, SetStateAction } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Path, Rect, Svg } from 'react-native-svg'
import { useStrokeCapture } from '@/components/handwriting/useStrokeCapture'
import { fonts, isLight, radius, useColors } from '@/components/kit/theme'
import { toPx } from '@/domain/glyphs/pad'
import { GLYPH_MAX_STROKES } from '@/formats/glyphSet'
import { strokePath } from '@/formats/signaturePaths'

const MIN_DIST = 4

type Props = {
  /** The letter to be written, which shows faintly beneath the strokes. */
  guide: string
  side: number
  /** In sides of the pad. */
  strokes: number[][]
  onChange: Dispatch<SetStateAction<number[][]>>
}

/** The square in which one letter is written. */
export function GlyphPad({ guide, side, strokes, onChange }: Props) {
  const colors = useColors()
  const { card, soil } = colors
  const pad = useStrokeCapture({
    minDistance: MIN_DIST,
    mayStart: strokes.length < GLYPH_MAX_STROKES,
    // A stroke is one flat list of x, y, x, y and so on. On a pad of 360, a touch at (36, 36) adds
    // the stroke [0.1, 0.1].
    onStart: ({ x, y }) => onChange(drawn => [...drawn, [x / side, y / side]]),
    // Only the last stroke grows, and it is copied rather than changed in place. The updater form
    // builds on the latest strokes, so moves that arrive before the next render don't overwrite
    // one another.
    onMove: ({ x, y }) => onChange(drawn => [...drawn.slice(0, -1), [...(drawn.at(-1) ?? []), x / side, y / side]]),
  })
  // In the dark theme the faintest shade is the card's own.
  const guideColor = isLight(colors) ? soil[50] : soil[100]
  const size = { width: side, height: side }
  return (
    <View
      accessible
      role="img"
      aria-label="글자 쓰는 칸"
      {...pad.handlers}
      style={[pad.style, styles.pad, size, { backgroundColor: card }]}
    >
      <Text
        allowFontScaling={false}
        style={[styles.guide, { fontSize: 0.8 * side, lineHeight: side, color: guideColor }]}
      >
        {guide}
      </Text>
      <Svg {...size} fill="none" style={StyleSheet.absoluteFill}>
        <Rect x={1} y={1} width={side - 2} height={side - 2} rx={radius.lg - 1} stroke={soil[100]} strokeWidth={1.5} />
        <Path d={`M${side / 2} 0V${side}M0 ${side / 2}H${side}`} stroke={soil[100]} strokeDasharray="4 5" />
        <Path
          d={toPx(strokes, side).map(strokePath).join('')}
          stroke={soil[900]}
          strokeWidth={0.03 * side}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  pad: { alignSelf: 'center', borderRadius: radius.lg, overflow: 'hidden' },
  guide: { fontFamily: fonts.letter, textAlign: 'center' },
})
