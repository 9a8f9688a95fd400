/*
 * Draws a burst of confetti from one point below the middle of its area, and renders nothing once
 * the run has ended. A single progress value from 0 to 1 drives all pieces. Each piece derives its
 * shape, colour, height, drift, delay and spin from its index, and turns them into interpolations
 * of that value, so no piece needs a timer or state of its own.
 */
import { memo, useState } from 'react'
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native'
import { useProgress } from '@/components/kit/motion/useProgress'
import { MovingView } from '@/device/drawing/movingView'
import { easeOutCubic } from '@/domain/math/easing'
import { sineNoise } from '@/domain/math/seededRandom'

const COUNT = 132
const RUN_MS = 3500
/** Where the pieces start, as a share of the height. */
const ORIGIN_Y = 0.62
const PEAK_AT = 0.22
/**
 * Interpolation is straight between stops, so the curves are sampled here. The peak has to be one
 * of the stops, or the highest point would be cut off. The values must keep rising.
 */
const STOPS = [0, 0.05, 0.1, 0.15, 0.2, PEAK_AT, 0.3, 0.38, 0.46, 0.54, 0.62, 0.7, 0.78, 0.86, 0.93, 1]
const COLORS = [
  '#FF6B9D',
  '#FFC83D',
  '#4DC2A0',
  '#5B9BF0',
  '#FF9A4D',
  '#9B7BE8',
  '#FF4D4D',
  '#F2D600',
  '#FFFFFF',
  '#7BE0FF',
]
/**
 * The doubled entry makes rectangles twice as likely as any other shape.
 */
const SHAPES = ['rect', 'rect', 'ribbon', 'dot', 'ring', 'diamond'] as const

function boxOf(shape: (typeof SHAPES)[number] | undefined, size: number, color?: string): ViewStyle {
  // Shifted by half its size, a piece is centred on the point of origin.
  const box = (width: number, height: number) => ({ width, height, left: -width / 2, top: -height / 2 })
  switch (shape) {
    case 'rect':
      return { ...box(0.6 * size, size), borderRadius: 2, backgroundColor: color }
    case 'ribbon':
      return { ...box(0.28 * size, 2.1 * size), borderRadius: 2, backgroundColor: color }
    case 'dot':
      return { ...box(size, size), borderRadius: size / 2, backgroundColor: color }
    case 'ring':
      return { ...box(size, size), borderRadius: size / 2, borderWidth: Math.max(2, 0.2 * size), borderColor: color }
    // Takes the diamond, a plain square that its piece turns by 45 degrees, and an undefined
    // shape.
    default:
      return { ...box(size, size), backgroundColor: color }
  }
}

/** Shoots up, slowing down, and sinks softly. */
function offsetY(t: number, peak: number, fall: number) {
  if (t <= PEAK_AT) return -peak * easeOutCubic(t / PEAK_AT)
  // Both branches give -peak at PEAK_AT, so the path has no jump. From there u runs from 0 to 1
  // with no speed at either end, and the piece finishes at fall, below its start.
  const u = (t - PEAK_AT) / (1 - PEAK_AT)
  return -peak + (fall + peak) * u * u * (3 - 2 * u)
}

type Area = { width: number; height: number }

function BurstPiece({ index, progress, width, height }: Area & { index: number; progress: Animated.Value }) {
  // The same index and salt give the same number, so a piece keeps its traits through every
  // render.
  const trait = (salt: number) => sineNoise(index + salt)
  const peak = height * (0.35 + 0.65 * trait(3))
  // At a height of 800 the lower edge is 304 below the origin and the fall is about 340, so pieces
  // sink out of sight.
  const fall = height * (1 - ORIGIN_Y) * 1.12
  const drift = (trait(5) > 0.5 ? 1 : -1) * (0.1 + 1.05 * trait(7)) * width
  const delay = 0.14 * trait(13)
  const shape = SHAPES[Math.floor(SHAPES.length * trait(19))]
  const firstTurn = shape === 'diamond' ? 45 : 0
  // An even number, from 6 to 12. Odd beats are narrow and even ones full, so a piece starts and
  // ends at its full width.
  const halfBeats = 2 * (3 + Math.floor(4 * trait(31)))
  const beats = Array.from({ length: halfBeats + 1 }, (_, i) => i)

  // Clamping holds a piece at its first values, unseen at the origin, until its delay is over.
  const track = (inputRange: number[], outputRange: number[] | string[]) =>
    progress.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })
  // Squeezes the whole path into what the delay leaves: with a delay of 0.1, stop 0 falls on 0.1
  // and stop 1 still on 1.
  const way = (offsetAt: (t: number) => number) =>
    track(
      STOPS.map(t => delay + (1 - delay) * t),
      STOPS.map(offsetAt),
    )
  return (
    <MovingView
      style={{
        position: 'absolute',
        ...boxOf(shape, 7 + 11 * trait(11), COLORS[Math.floor(COLORS.length * trait(17))]),
        opacity: track([delay, delay + 0.02, 0.88, 1], [0, 1, 1, 0]),
        transform: [
          { translateX: way(t => drift * (1 - (1 - t) ** 1.6)) },
          { translateY: way(t => offsetY(t, peak, fall)) },
          { rotate: track([0, 1], [`${firstTurn}deg`, `${firstTurn + (trait(29) - 0.5) * 9 * 360}deg`]) },
          {
            scaleX: track(
              beats.map(i => i / halfBeats),
              beats.map(i => (i % 2 ? 0.18 : 1)),
            ),
          },
        ],
      }}
    />
  )
}

/** Confetti that bursts once over its parent, and is gone then. */
export const GiftConfettiBurst = memo(function GiftConfettiBurst(area: Area) {
  const [isOver, setOver] = useState(false)
  const progress = useProgress(RUN_MS, { onEnd: () => setOver(true) })
  if (isOver) return null
  return (
    <View testID="gift-confetti" aria-hidden style={styles.area}>
      <View style={{ left: area.width / 2, top: area.height * ORIGIN_Y }}>
        {Array.from({ length: COUNT }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its number
          <BurstPiece key={index} index={index} progress={progress} {...area} />
        ))}
      </View>
    </View>
  )
})

const styles = StyleSheet.create({ area: { ...StyleSheet.absoluteFill, overflow: 'hidden' } })
