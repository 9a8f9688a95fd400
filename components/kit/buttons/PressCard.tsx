/*
 * Three pressable wrappers that share the scale of usePressBounce and differ in where they apply
 * it and in what is felt. PressCard scales the pressable itself and can be silent or inert.
 * TapScale and BounceCard scale a view around it and call the haptic on each press. In all three
 * the haptic comes before the caller's onPress.
 */
import type { ReactNode } from 'react'
import {
  Animated,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { tapHaptic } from '@/device/system/haptics'
import { cardPressOpacity, usePressBounce } from './press'

/**
 * A plain Pressable can't follow an animated value in its style; this one can, so the card needs
 * no extra view.
 */
const AnimatedPressable = Animated.createAnimatedComponent(Pressable)

type Touchable = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  style?: StyleProp<ViewStyle>
  onPress?: () => void
  children?: ReactNode
}

type CardProps = Touchable & {
  haptic?: boolean
  /** Shrinks while pressed. */
  tension?: boolean
}

/** A card that answers a press with a light tap under the finger. */
export function PressCard({ style, onPressIn, onPressOut, onPress, haptic = true, tension, ...props }: CardProps) {
  // Undefined keeps the default dip of 0.96, and tension forces the bounce even while it is
  // switched off in press.ts.
  const { scale, pressIn, pressOut } = usePressBounce(undefined, tension)
  const press = () => {
    if (haptic) tapHaptic()
    onPress?.()
  }
  // The handlers come after the spread props, so they win, and they call the caller's own
  // onPressIn and onPressOut themselves. Without onPress there is neither a role nor a press
  // handler, hence no haptic.
  return (
    <AnimatedPressable
      role={onPress && 'button'}
      {...props}
      onPressIn={(event: GestureResponderEvent) => {
        pressIn()
        onPressIn?.(event)
      }}
      onPressOut={(event: GestureResponderEvent) => {
        pressOut()
        onPressOut?.(event)
      }}
      onPress={onPress && press}
      style={[style, { transform: [{ scale }] }]}
    />
  )
}

/** A word or icon that answers a press with a light tap under the finger and by dimming. */
export function TapScale({ onPress, activeOpacity = 0.6, style, ...props }: Touchable & { activeOpacity?: number }) {
  // Not forced, so bounce does nothing while PRESS_TENSION_ENABLED is false; the dimming still
  // shows.
  const { scale, bounce } = usePressBounce()
  const press = () => {
    tapHaptic()
    bounce()
    onPress?.()
  }
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Pressable
        role="button"
        {...props}
        onPress={press}
        style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
      />
    </Animated.View>
  )
}

type BounceCardProps = {
  onPress: () => void
  wrapStyle?: StyleProp<ViewStyle>
  cardStyle?: StyleProp<ViewStyle>
  activeOpacity?: number
  disabled?: boolean
  accessibilityState?: PressableProps['accessibilityState']
  children: ReactNode
}

/** A card within a wrapper of its own, which keeps the card's place among others. */
export function BounceCard({ onPress, wrapStyle, cardStyle, activeOpacity = 1, ...props }: BounceCardProps) {
  const { scale, pressIn, pressOut } = usePressBounce()
  const press = () => {
    tapHaptic()
    onPress()
  }
  return (
    <Animated.View style={[wrapStyle, { transform: [{ scale }] }]}>
      <Pressable
        role="button"
        {...props}
        onPressIn={pressIn}
        onPressOut={pressOut}
        onPress={press}
        style={({ pressed }) => [cardStyle, pressed && { opacity: cardPressOpacity(activeOpacity) }]}
      />
    </Animated.View>
  )
}
