/*
 * Builds timing and spring animations that share the app's choice of driver. Both come back
 * unstarted, so the caller can start them or combine them with others.
 */
import { Animated, type EasingFunction } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

// For values that move transforms and opacities only.

export const timing = (value: Animated.Value, toValue: number, duration: number, easing?: EasingFunction, delay = 0) =>
  Animated.timing(value, { toValue, duration, easing, delay, useNativeDriver: NATIVE_DRIVER })

export const spring = (value: Animated.Value, toValue: number, feel: { speed: number; bounciness: number }) =>
  Animated.spring(value, { toValue, ...feel, useNativeDriver: NATIVE_DRIVER })
