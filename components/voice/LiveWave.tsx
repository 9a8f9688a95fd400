/*
 * Draws a row of bars that settle at rest, pulse in turn or swing with the music, as the mode
 * asks. A single effect starts the motion and hands back its stop function, so the old motion ends
 * before the next begins. The bars' animated values outlive a change of mode, so each motion picks
 * up from the heights the last one left.
 */
import { useEffect, useMemo } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { MovingView } from '@/device/drawing/movingView'
import { clamp } from '@/domain/math/clamp'
import { musicLevelFresh, onMusicLevel } from './musicLevel'

const BEAT_MS = 110

type Bar = { scale: Animated.Value; weight: number }

/** The bars in the middle swing highest. */
function weightsFor(count: number) {
  if (count === 5) return [0.62, 0.9, 1, 0.9, 0.62]
  const middle = (count - 1) / 2
  // Weights fall evenly from 1 in the middle to 0.55 at the ends: of seven bars the first gets 1 -
  // 0.45 * 3 / 3. A single bar has its middle at 0, and `|| 1` keeps 0 / 0 from making its weight
  // NaN.
  return Array.from({ length: count }, (_, i) => 1 - (0.45 * Math.abs(i - middle)) / (middle || 1))
}

const move = ({ scale }: Bar, toValue: number, duration: number, easing = Easing.inOut(Easing.quad), delay = 0) =>
  Animated.timing(scale, { toValue, duration, easing, delay, useNativeDriver: NATIVE_DRIVER })

/**
 * With `stopTogether` off, a bar whose move is cut short does not halt the others.
 */
function run(animations: Animated.CompositeAnimation[]) {
  const all = Animated.parallel(animations, { stopTogether: false })
  all.start()
  return () => all.stop()
}

/** Each starts the bars moving, and gives the function that stops them. */
const MOTIONS = {
  idle: (bars: Bar[], minScale: number) => run(bars.map(bar => move(bar, minScale, 300))),

  // The delay sits inside the loop and counts in every round: the first bar takes 760 ms, the
  // fifth 1200 ms, so they drift against each other. Without the reset, a round goes on from the
  // present height instead of jumping back.
  loading: (bars: Bar[], minScale: number) =>
    run(
      bars.map((bar, i) =>
        Animated.loop(
          Animated.sequence([move(bar, 0.95, 380, undefined, i * BEAT_MS), move(bar, minScale + 0.03, 380)]),
          { resetBeforeIteration: false },
        ),
      ),
    ),

  live: (bars: Bar[], minScale: number) => {
    const least = minScale - 0.04
    const show = (level: number) => {
      for (const bar of bars) {
        // Chance varies the swing between 0.82 and 1.18 times. At level 0.5 and weight 0.62, a
        // factor of 1 gives about 0.29, which lifts a bar from 0.18 to 0.47.
        const swing = level * bar.weight * (0.82 + Math.random() * 0.36) * 0.95
        move(bar, clamp(least + swing, least, 1), 90, Easing.out(Easing.quad)).start()
      }
    }
    const startedAt = Date.now()
    const stopListening = onMusicLevel(show)
    const timer = setInterval(() => {
      // Real levels come first: the made-up motion below waits until none has arrived for half a
      // second.
      if (musicLevelFresh()) return
      const t = (Date.now() - startedAt) / 1000
      // Before chance is added this stays between 0.12 and 0.72, and with it below 0.92.
      show(clamp(0.42 + 0.3 * Math.sin(5.3 * t) * Math.sin(1.7 * t + 1) + 0.2 * Math.random(), 0, 1))
    }, BEAT_MS)
    return () => {
      stopListening()
      clearInterval(timer)
    }
  },
}

type Props = {
  size: number
  mode: keyof typeof MOTIONS
  color?: string
  heightScale?: number
  bars?: number
  /** The height of a bar at rest, as a share of the whole. */
  minScale?: number
}

/** Bars that show that something sounds, or is about to. */
export function LiveWave({
  size,
  mode,
  color = 'rgba(255,255,255,0.92)',
  heightScale = 1,
  bars: count = 5,
  minScale = 0.22,
}: Props) {
  const isActive = useScreenActive()
  const bars = useMemo(
    () => weightsFor(count).map((weight, place) => ({ place, weight, scale: new Animated.Value(minScale) })),
    [count, minScale],
  )
  // On an inactive screen nothing runs, and the timer and listener of `live` are gone too.
  useEffect(() => (isActive ? MOTIONS[mode](bars, minScale) : undefined), [isActive, mode, bars, minScale])

  const width = Math.max(3, size * 0.085)
  const shape = { width, height: size * 0.5 * heightScale, borderRadius: width / 2, marginHorizontal: size * 0.035 }
  return (
    <View aria-hidden style={styles.row}>
      {bars.map(({ place, scale }) => (
        <MovingView key={place} style={{ ...shape, backgroundColor: color, transform: [{ scaleY: scale }] }} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } })
