/*
 * Draws two radio options on a track and slides a white thumb between them. The choice belongs to
 * the caller: a press only reports an index, and the thumb and the label colours change once the
 * index prop does. Both segments take their width from the wider label, which a hidden copy of the
 * labels measures after layout.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { lightColors, useColors } from '@/components/kit/theme'
import { selectionHaptic } from '@/device/system/haptics'
import { usePressBounce } from './press'

// The thumb is white in both themes.
const ON_THUMB = lightColors.soil[900]

type Props = {
  /**
   * The texts also serve as React keys, so the two must differ.
   */
  labels: [string, string]
  index: number
  onChange: (index: number) => void
  style?: StyleProp<ViewStyle>
  /**
   * Multiplies the layout sizes and the font; the press bounce is a separate transform.
   */
  scale?: number
  trackColor?: string
  inactiveColor?: string
  /** A bounce of the whole control in place of dimming. */
  tension?: boolean
}

/** A choice of two, with a thumb that slides to the chosen one. */
export function SegmentToggle({
  labels,
  index,
  onChange,
  style,
  scale = 1,
  trackColor,
  inactiveColor,
  tension = false,
}: Props) {
  const colors = useColors()
  const bounce = usePressBounce()
  // Starts at the given index, so the thumb is in place on the first render and slides only on
  // later changes.
  const [position] = useState(() => new Animated.Value(index))
  // Used until the labels are measured, and the floor afterwards: measuring only raises it, so
  // shorter labels later on don't narrow the segments.
  const [widest, setWidest] = useState(28)
  useEffect(() => {
    spring(position, index, { speed: 20, bounciness: 4 }).start()
  }, [index, position])

  // At scale 1 with a widest label of 40, a segment is 40 + 2 * 14 = 68 wide. The thumb's radius
  // is 24 less the padding, which keeps its curve parallel to the track's.
  const padding = vs(3) * scale
  const height = 48 * scale
  const segment = widest + 2 * 14 * scale
  const thumb = { width: segment, height: height - 2 * padding, borderRadius: height / 2 - padding, top: padding }
  const label = [styles.label, { fontSize: 14 * scale }]
  const choose = (chosen: number) => {
    // Pressing the chosen option again gives neither a haptic nor a call.
    if (chosen === index) return
    selectionHaptic()
    onChange(chosen)
  }
  // The thumb comes before the labels so that they are drawn over it. Its offset is position times
  // segment: with a segment of 68 it travels from 0 to 68.
  return (
    <Animated.View
      role="radiogroup"
      style={[
        styles.track,
        { height, padding, borderRadius: height / 2, backgroundColor: trackColor ?? colors.soil[50] },
        { transform: [{ scale: bounce.scale }] },
        style,
      ]}
    >
      <Animated.View
        style={[
          styles.thumb,
          thumb,
          { left: padding, transform: [{ translateX: Animated.multiply(position, segment) }] },
        ]}
      />
      {labels.map((text, i) => (
        <Pressable
          key={text}
          role="radio"
          aria-checked={i === index}
          onPress={() => choose(i)}
          onPressIn={tension ? bounce.pressIn : undefined}
          onPressOut={tension ? bounce.pressOut : undefined}
          style={({ pressed }) => [
            styles.segment,
            { width: segment, borderRadius: height },
            pressed && !tension && styles.pressed,
          ]}
        >
          <Text style={[label, { color: i === index ? ON_THUMB : (inactiveColor ?? colors.stone[400]) }]}>{text}</Text>
        </Pressable>
      ))}
      <View style={styles.hidden} aria-hidden>
        <View style={styles.measure}>
          {labels.map(text => (
            <Text
              key={text}
              style={label}
              onLayout={({ nativeEvent }) => setWidest(known => Math.max(known, Math.ceil(nativeEvent.layout.width)))}
            >
              {text}
            </Text>
          ))}
        </View>
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', alignSelf: 'center' },
  thumb: {
    position: 'absolute',
    backgroundColor: '#fff',
    shadowColor: '#000',
    shadowOpacity: 0.12,
    shadowRadius: 4,
    shadowOffset: { width: 0, height: 1 },
    elevation: 2,
  },
  segment: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  label: { fontWeight: 700, letterSpacing: -0.3 },
  // Wide enough that no label breaks while it is measured.
  measure: { width: 1000, alignItems: 'flex-start' },
  hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' },
})
