/*
 * Draws the bar that floats over the chat: a back button, a title with an animated pen, and a chip
 * that starts the talk anew. The bar measures itself and hands its height up through `onHeight`;
 * the `height` prop that comes down sizes the fade behind the row. The fade is positioned
 * absolutely, so its size never feeds back into that measurement. The talk's store decides whether
 * the chip can be pressed, and a press goes on to `askToClear`.
 */
import { useEffect, useId, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg'
import { useStore } from 'zustand'
import { Chip } from '@/components/agent/cards/Chip'
import type { Talk } from '@/components/agent/talk'
import { YelmIcon } from '@/components/agent/YelmIcon'
import { fv, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { smoothstep } from '@/domain/math/easing'
import { useVeluColor } from '@/stores/look/veluColor'
import { askToClear } from './opening'

/**
 * SVG blends linearly between stops, so the curve of `smoothstep` is sampled at 33 offsets from 0
 * to 1. With a plateau of 50 and a height of 150, offset 0.5 lies at 75, a quarter of the way down
 * the slope, where the opacity is still about 0.84.
 */
const STOPS = Array.from({ length: 33 }, (_, stop) => stop / 32)

/** Covers the list down to `plateauY`, and lets it come out from there to its own lower edge. */
function TopFade({ color, plateauY, height }: { color: string; plateauY: number; height: number }) {
  const id = useId()
  return (
    <View style={[styles.fade, { height }]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
            {STOPS.map(offset => (
              <Stop
                key={offset}
                offset={offset}
                stopColor={color}
                stopOpacity={1 - smoothstep(plateauY, height, offset * height)}
              />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  )
}

/** The pen pops in, and fills with ink. */
function Pen({ color }: { color: string }) {
  const [scale] = useState(() => new Animated.Value(0.4))
  // Apart from `scale` because it runs on the JS driver: a value that has once been moved natively
  // can't be moved from JS.
  const [fill] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const arrival = Animated.parallel([
      Animated.spring(scale, { toValue: 1, damping: 8, stiffness: 160, mass: 0.8, useNativeDriver: NATIVE_DRIVER }),
      Animated.timing(fill, {
        toValue: 1,
        delay: 300,
        duration: 900,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: false,
      }),
    ])
    arrival.start()
    // Leaving the screen halfway through must not leave the spring or the delayed fill running.
    return () => arrival.stop()
  }, [scale, fill])
  // The pen starts at scale 0.4 with opacity 0.56 and is opaque from about 0.71. The spring swings
  // past 1, and the clamp keeps the opacity at 1 there.
  const opacity = scale.interpolate({ inputRange: [0, 1 / 1.4], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <Animated.View style={{ opacity, transform: [{ scale }] }}>
      <YelmIcon size={vs(48)} velu={useVeluColor()} base={color} veluProgress={fill} />
    </Animated.View>
  )
}

export function TopBar({ talk, height, onHeight }: { talk: Talk; height: number; onHeight: (height: number) => void }) {
  const { top } = useSafeAreaInsets()
  const { soil } = useColors()
  // Clearing puts the store back to its initial state, where `isLoading` is true, so the chip
  // stays disabled until the new greeting has arrived.
  const isWaiting = useStore(talk, ({ isBusy, isLoading }) => isBusy || isLoading)
  return (
    <View
      style={[styles.bar, { paddingTop: top }]}
      // A covered screen has no height, and the talk would shift beneath it.
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && onHeight(layout.height)}
    >
      <TopFade color={soil[25]} plateauY={top} height={height + vs(20)} />
      <View style={styles.row}>
        <NavBack label="닫기" />
        <View style={styles.centre}>
          <Text role="heading" style={[styles.title, { color: soil[900] }]}>
            뎁
          </Text>
          <Pen color={soil[900]} />
        </View>
        <Chip
          label="새 대화"
          aria-label="새 대화 시작(지금까지의 대화 지우기)"
          disabled={isWaiting}
          onPress={() => askToClear(talk)}
        />
      </View>
    </View>
  )
}

/**
 * The `box-none` and `none` layers let touches between the buttons through to what lies beneath.
 * `centre` spans the whole row, so the title stays in the middle however wide the back button and
 * the chip are.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, pointerEvents: 'box-none' },
  fade: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.lg,
    paddingVertical: vs(8),
    pointerEvents: 'box-none',
  },
  centre: {
    position: 'absolute',
    inset: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  title: { fontFamily: fonts.display, fontSize: fv(23.76) },
})
