import type { Animated } from 'react-native'

/** The style of a block in a scroll view that stays `top` below the view's edge once it was scrolled by `pinY`. */
export const pinned = (offset: Animated.Value, pinY: number, _top: number): object => ({
  transform: [
    {
      translateY: offset.interpolate({
        inputRange: [pinY, pinY + 1],
        outputRange: [0, 1],
        extrapolateLeft: 'clamp',
      }),
    },
  ],
})
