import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { hwDisplayColor } from '@/domain/handwriting/penColors'
import { type HandwrittenPage, type HandwrittenStroke, HW_PAGE_W } from '@/formats/handwritten/document'
import { handwrittenRibbonPath, handwrittenStrokePath } from '@/formats/handwritten/paths'
import { useThemeMode } from '@/stores/look/theme'
import { StickerGlyph, stickerKeys } from './StickerGlyph'

/** For a path that is the middle line of a stroke. */
export const ROUND_PEN = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const

/** Gives what was made of a stroke before, for as long as the stroke is there. */
function oncePerStroke<T>(make: (stroke: HandwrittenStroke) => T) {
  const made = new WeakMap<HandwrittenStroke, T>()
  return (stroke: HandwrittenStroke) => {
    const value = made.get(stroke) ?? make(stroke)
    made.set(stroke, value)
    return value
  }
}

const strokeD = oncePerStroke(({ s, p }) => (p && handwrittenRibbonPath(s, p)) ?? handwrittenStrokePath(s))

// Keyed by their places, all later strokes would be drawn anew when one is erased.
let strokesSeen = 0
const strokeKey = oncePerStroke(() => ++strokesSeen)

const Stroke = memo(({ stroke, isDark }: { stroke: HandwrittenStroke; isDark: boolean }) => {
  const color = hwDisplayColor(stroke.c, isDark)
  if (stroke.p) return <Path d={strokeD(stroke)} fill={color} />
  return <Path d={strokeD(stroke)} stroke={color} strokeWidth={stroke.w} {...ROUND_PEN} />
})

type Props = HandwrittenPage & {
  ratio: number
  width: number
  /** Pixels beside and above the page, in which what runs over its edges still shows. */
  bleedX?: number
  bleedTop?: number
  /** The owner has made room for the bleed. */
  flat?: boolean
}

/** One handwritten page, on whatever lies behind it. Strokes run over stickers. */
export const HandwritingPageView = memo(
  ({ strokes, stickers = [], ratio, width, bleedX = 0, bleedTop = 0, flat = false }: Props) => {
    const isDark = useThemeMode() === 'dark'
    const scale = width / HW_PAGE_W
    const area = { width: width + 2 * bleedX, height: width * ratio + bleedTop }
    const viewBox = [-bleedX, -bleedTop, area.width, area.height].map(pixels => pixels / scale).join(' ')
    const keys = stickerKeys(stickers)
    return (
      <View style={[styles.area, area, !flat && { marginLeft: -bleedX, marginTop: -bleedTop }]}>
        <View style={{ position: 'absolute', left: bleedX, top: bleedTop, width, height: width * ratio }}>
          {stickers.map((sk, i) => (
            <StickerGlyph key={keys[i]} sk={sk} scale={scale} />
          ))}
        </View>
        <View>
          <Svg {...area} viewBox={viewBox}>
            {strokes.map(stroke => (
              <Stroke key={strokeKey(stroke)} stroke={stroke} isDark={isDark} />
            ))}
          </Svg>
        </View>
      </View>
    )
  },
)

const styles = StyleSheet.create({ area: { overflow: 'hidden', pointerEvents: 'none' } })
