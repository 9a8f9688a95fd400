/*
 * Lays out tiles in wrapping rows and cuts them off after `maxRows`. The grid first draws itself
 * empty, learns its width from the layout event, and then works out how many tiles fit. If some
 * are left over, the last visible tile gets a veil with their number. Other tiles use the same
 * veil for their progress.
 */
import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'

/** Darkens the tile that it lies in, to write something on it. */
export function ThumbVeil({ text, textStyle }: { text: string; textStyle?: StyleProp<TextStyle> }) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.veil]}>
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </View>
  )
}

/**
 * The key must be unique within the grid, as it becomes the React key of the tile.
 */
export type Thumb = { key: string; node: ReactNode }

type Props = {
  items: Thumb[]
  /** The side of a tile. */
  size?: number
  gap?: number
  style?: StyleProp<ViewStyle>
  maxRows?: number
}

/** Small square tiles in rows. The last that has room tells how many there are from it on. */
export function ThumbGrid({ items, size = vs(52), gap = 5, style, maxRows = 2 }: Props) {
  const [width, setWidth] = useState(0)
  // A row of n tiles has only n - 1 gaps, so one gap is added to the width before dividing. At
  // least one tile is counted per row, even where the grid is narrower than a tile.
  const room = maxRows * Math.max(1, Math.floor((width + gap) / (size + gap)))
  const shown = width > 0 ? items.slice(0, room) : []
  // Zero or less when everything fits. The veil shows one more than this, because the tile beneath
  // it counts as hidden too.
  const hidden = items.length - room
  return (
    <View style={[styles.grid, { gap }, style]} onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}>
      {shown.map(({ key, node }, i) =>
        hidden > 0 && i === room - 1 ? (
          <View key={key} style={{ width: size, height: size }}>
            {node}
            <ThumbVeil text={`+${hidden + 1}`} textStyle={styles.more} />
          </View>
        ) : (
          <View key={key}>{node}</View>
        ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: 'rgba(13,11,9,0.55)',
  },
  text: { fontSize: 14, fontWeight: 500, color: '#FFFFFF' },
  more: { fontSize: 15, fontWeight: 700 },
})
