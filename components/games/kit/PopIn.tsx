import type { ReactNode } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode }

/** Springs to its size as it appears. */
export function PopIn({ bounciness = 18, style, children }: Props & { bounciness?: number }) {
  const shown = useSpringIn(0, 1, { speed: 14, bounciness })
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] })
  return <Animated.View style={[style, { opacity: shown, transform: [{ scale }] }]}>{children}</Animated.View>
}

/** How a summary comes in: rising a little, once the button has flipped to its result. */
export function SummaryIn({ style, children }: Props) {
  const shown = useSpringIn(0, 1, { speed: 12, bounciness: 10, delay: 400 })
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [16, 0] })
  return <Animated.View style={[style, { opacity: shown, transform: [{ translateY }] }]}>{children}</Animated.View>
}
