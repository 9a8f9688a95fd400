import type { ComponentType, ReactNode } from 'react'
import { Animated, type ViewStyle } from 'react-native'

type Moving = 'transform' | 'opacity'
export type MovingStyle = Omit<ViewStyle, Moving> & Pick<Animated.WithAnimatedObject<ViewStyle>, Moving>

/** A view whose transform and opacity may be animated, cheap enough for dozens to move at once. */
export const MovingView: ComponentType<{ style: MovingStyle; children?: ReactNode }> = Animated.View
