import { useState } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'
import { Path, Svg, Text as SvgText } from 'react-native-svg'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts } from '@/components/kit/theme'
import { layoutHandwriting } from '@/domain/glyphs/layout'
import type { GlyphSet } from '@/formats/glyphSet'

const FONT_SIZE = 22
const LINE_HEIGHT = 34
/** A phone paints each drawing into a bitmap, and refuses one as tall as a long letter. */
const LINES_PER_DRAWING = 16
/** The first and last character of a line may reach out of it. */
const BLEED = 8

type Props = {
  text: string
  handwriting: GlyphSet
  color?: ColorValue
  /** Names the letter: the same one always looks the same. */
  seed: string
}

function Lines({ text, handwriting, color = '#3A3633', seed, width }: Props & { width: number }) {
  const scale = useEffectiveFontScale()
  const [fontSize, lineHeight] = [FONT_SIZE * scale, Math.round(LINE_HEIGHT * scale)]
  const { lines, pen, fallbackSize } = layoutHandwriting(text, handwriting, { fontSize, lineHeight, width, seed })
  const ink = { stroke: color, strokeWidth: pen, fill: 'none' }
  const type = { fill: color, fontSize: fallbackSize, fontFamily: fonts.letter }

  return lines.map(({ y: top }, first) => {
    if (first % LINES_PER_DRAWING !== 0) return null
    const drawn = lines.slice(first, first + LINES_PER_DRAWING)
    const size = { width: width + 2 * BLEED, height: drawn.length * lineHeight }
    return (
      <Svg key={top} {...size} viewBox={`${-BLEED} ${top} ${size.width} ${size.height}`} style={styles.drawing}>
        <Path d={drawn.map(({ d }) => d).join('')} {...ink} strokeLinecap="round" strokeLinejoin="round" />
        {drawn
          .flatMap(({ texts }) => texts)
          .map(({ x, y, s }) => (
            <SvgText key={`${x} ${y}`} x={x} y={y} {...type}>
              {s}
            </SvgText>
          ))}
      </Svg>
    )
  })
}

/** A typed text in its writer's own hand, as wide as its parent. */
export function HandwritingText(props: Props) {
  const [width, setWidth] = useState(0)
  return (
    <View
      accessible
      role="img"
      aria-label={props.text}
      aria-hidden={!props.text.trim()}
      // A screen that is hidden for a while measures 0.
      onLayout={({ nativeEvent: { layout } }) => layout.width >= 1 && setWidth(Math.floor(layout.width))}
    >
      {width > 0 && <Lines {...props} width={width} />}
    </View>
  )
}

const styles = StyleSheet.create({ drawing: { marginHorizontal: -BLEED } })
