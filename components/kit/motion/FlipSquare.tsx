import type { ComponentProps, ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { FlipButton, flipButtonInset } from '@/components/kit/buttons/FlipButton'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useFlipCard } from './flipCard'

export const FLIP_BUTTON = 39

/** How far in from the card's edges its button reaches, with a little air. */
export const flipButtonRoom = (size: number) => flipButtonInset(size) + size + 4

/** The turning of a `FlipSquare`, with its size once that is known. */
export function useFlipSquare(onFlip: (isLifted: boolean) => void) {
  const [size, measure] = useMeasuredSize()
  const turning = useFlipCard({ enabled: true, size: size?.width ?? 0, onFlip })
  return { ...turning, size, measure }
}

type Props = {
  flip: ReturnType<typeof useFlipSquare>
  label?: string
  buttonSize?: number
  buttonStyle?: ComponentProps<typeof Animated.View>['style']
  /** The two faces. */
  children: ReactNode
}

/** A square card in a list, which a swipe or the button in its corner turns round. */
export function FlipSquare({ flip, label, buttonSize = FLIP_BUTTON, buttonStyle, children }: Props) {
  const { swipe, measure, toggle, eitherStyle } = flip
  const inset = flipButtonInset(buttonSize)
  const corner = { position: 'absolute', right: inset, bottom: inset } as const
  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View collapsable={false} onLayout={measure} style={styles.square}>
        {children}
        {/* One button for both faces, so that it keeps the keyboard's focus, and beside the card's own, not within it. */}
        <Animated.View style={[styles.buttonLayer, eitherStyle, buttonStyle]}>
          <FlipButton size={buttonSize} label={label} onPress={() => toggle()} style={corner} />
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  square: { aspectRatio: 1 },
  buttonLayer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
