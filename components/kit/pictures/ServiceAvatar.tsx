/*
 * Draws the animated bottle centred in a circle, both sized from `size`; `style` comes last and
 * can override the circle, but not the bottle's width.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'

type Props = { size?: number; style?: StyleProp<ViewStyle>; backgroundColor?: string }

/** Stands in a person's place where a letter comes from the service itself. */
export function ServiceAvatar({ size = 40, style, backgroundColor = '#fff' }: Props) {
  // A size of 40 gives a bottle 25 wide. It is drawn bold up to a width of 40, so up to a size of
  // 65.
  const bottleWidth = Math.round(size * 0.62)
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2, backgroundColor }, style]}>
      <View style={styles.bottle}>
        <AnimatedVeluBottle width={bottleWidth} bold={bottleWidth <= 40} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  circle: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  bottle: { transform: [{ translateY: -2 }] },
})
