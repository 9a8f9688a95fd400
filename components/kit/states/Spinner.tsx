import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useLoop } from '@/components/kit/motion/loop'

const FRAMES = 72
const COLUMNS = 9
const ROWS = 8
const LOOP_MS = 2400

// Two key points a frame make a step of it instead of a slide.
const STEPS = Array.from({ length: FRAMES }, (_, frame) => [frame, frame + 0.9999]).flat()
const shift = (progress: Animated.Value, offsetOf: (frame: number) => number) =>
  progress.interpolate({
    inputRange: STEPS,
    outputRange: STEPS.map(step => offsetOf(Math.floor(step))),
    extrapolate: 'clamp',
  })

type Props = { size?: number; color?: string; style?: StyleProp<ViewStyle> }

/** The loading mark: a sheet of pictures pulled through a window, so that any number of them cost next to nothing. */
export function Spinner({ size = 24, color = '#8C9A8C', style }: Props) {
  const progress = useLoop({ toValue: FRAMES, duration: LOOP_MS, easing: Easing.linear })
  const offset = [
    { translateX: shift(progress, frame => -(frame % COLUMNS) * size) },
    { translateY: shift(progress, frame => -Math.floor(frame / COLUMNS) * size) },
  ]
  return (
    <View
      style={[styles.window, { width: size, height: size }, style]}
      role="progressbar"
      aria-label="불러오는 중"
      collapsable={false}
    >
      <Animated.Image
        source={require('@/assets/images/marks/spinner-circle-sheet.png')}
        style={{ width: size * COLUMNS, height: size * ROWS, tintColor: color, transform: offset }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ window: { overflow: 'hidden' } })
