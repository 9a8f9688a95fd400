/*
 * Fades content in while it moves up to its place, for any view or for a text. The view builds its
 * animation once, starts it after mounting and stops it when it goes. The text wraps itself in
 * such a view and relies on React's keys to play again.
 */
import { Children, type ComponentProps, type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Motion = { duration?: number; distance?: number; delay?: number }

/** Draws its content fading in while it rises. Once. */
export function FadeUpView({
  duration = 500,
  distance = 18,
  delay = 0,
  style,
  children,
}: Motion & { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0))
  const [offset] = useState(() => new Animated.Value(distance))
  // Built at the first render and kept: later changes of duration, distance or delay have no
  // effect on a mounted view.
  const [rise] = useState(() => {
    const timing = { duration, delay, useNativeDriver: NATIVE_DRIVER }
    return Animated.parallel([
      Animated.timing(opacity, { toValue: 1, easing: Easing.out(Easing.quad), ...timing }),
      Animated.timing(offset, { toValue: 0, easing: Easing.out(Easing.cubic), ...timing }),
    ])
  })
  useEffect(() => {
    rise.start()
    return () => rise.stop()
  }, [rise])
  return <Animated.View style={[style, { opacity, transform: [{ translateY: offset }] }]}>{children}</Animated.View>
}

/** A text that fades in while it rises, anew each time it reads differently. */
export function FadeUpText({
  children,
  duration = 450,
  distance = 12,
  ...props
}: ComponentProps<typeof Text> & Omit<Motion, 'delay'>) {
  // The joined text is the key, so going from "3 days" to "4 days" mounts a new view, which starts
  // unseen again.
  return (
    <FadeUpView key={Children.toArray(children).join('')} duration={duration} distance={distance} style={styles.wide}>
      <Text {...props}>{children}</Text>
    </FadeUpView>
  )
}

const styles = StyleSheet.create({ wide: { alignSelf: 'stretch' } })
