import { Animated } from 'react-native'

/** How the station's rows and panels spring to their height. */
export const unfold = (height: Animated.Value, toValue: number) =>
  Animated.spring(height, { toValue, speed: 9, bounciness: 12, useNativeDriver: false })
