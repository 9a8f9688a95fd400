import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Props = {
  /** Whether it springs in when it is first drawn. */
  pop: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A chip that can spring into its place, such as one that was just added. */
export function PopChip({ pop, onPress, style, children }: Props) {
  const [scale] = useState(() => new Animated.Value(pop ? 0.2 : 1))
  useEffect(() => {
    Animated.spring(scale, { toValue: 1, tension: 150, friction: 4.2, useNativeDriver: NATIVE_DRIVER }).start()
  }, [scale])
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
        {children}
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ pressed: { opacity: 0.2 } })
