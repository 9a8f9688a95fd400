import { StyleSheet, Text, type TextStyle, View } from 'react-native'

/** Android draws no shadow without any blur. */
const HARD_EDGE = 0.01

const ring = (count: number, radius: number) =>
  Array.from({ length: count }, (_, k) => {
    const angle = (2 * Math.PI * k) / count
    return { width: radius * Math.cos(angle), height: radius * Math.sin(angle) }
  })

type Props = {
  emoji: string
  size: number
  /** A colour. */
  outline: string
  outlineWidth?: number
  /** The side of the square that it takes up. */
  box?: number
}

/** Text has no stroke, so the outline is made of the shadows of copies, cast all around. */
export function OutlinedEmoji({ emoji, size, outline, outlineWidth = 2, box = size }: Props) {
  const padding = Math.ceil(outlineWidth) + 2
  const inset = -(padding + Math.ceil(outlineWidth) + 6)
  const face = { fontSize: size, lineHeight: Math.round(size * 1.35), padding }
  const shadows: TextStyle[] = [...ring(16, outlineWidth), ...ring(8, outlineWidth / 2)].map(textShadowOffset => ({
    textShadowOffset,
    textShadowColor: outline,
    textShadowRadius: HARD_EDGE,
  }))
  return (
    <View aria-hidden style={[styles.box, { width: box, height: box }]}>
      {[...shadows, null].map((shadow, layer) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a layer is its place
        <View key={layer} style={[styles.layer, { inset }]}>
          <Text allowFontScaling={false} numberOfLines={1} style={[styles.emoji, face, shadow]}>
            {emoji}
          </Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  layer: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  emoji: { color: '#000000', textAlign: 'center' },
})
