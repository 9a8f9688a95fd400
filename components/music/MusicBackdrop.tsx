import { memo, type ReactNode, useId, useMemo } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Defs, LinearGradient, RadialGradient, Rect, Stop, Svg } from 'react-native-svg'
import { LoopingView, type Round } from '@/device/drawing/loopingView'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { MusicMood } from '@/domain/records/letters/media'
import { type Tones, tonesOf } from '@/domain/studio/song'

const DRIFT_POSES = 24

type Stops = [offset: number, color: string, opacity: number][]

/** Fills what holds it, from top to bottom or from the middle outwards. */
export function Gradient({ stops, isRound = false }: { stops: Stops; isRound?: boolean }) {
  const id = useId()
  const drawn = stops.map(([offset, color, opacity]) => (
    <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
  ))
  return (
    <Svg width="100%" height="100%" style={styles.gradient}>
      <Defs>
        {isRound ? (
          <RadialGradient id={id}>{drawn}</RadialGradient>
        ) : (
          <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
            {drawn}
          </LinearGradient>
        )}
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  )
}

/** By how much a shape moves, how long it takes there and again back, and how long it rests before. */
type Way = [dx: number, dy: number, ms: number, restMs?: number]

type DriftProps = { way: Way; box: ViewStyle; turn?: number; children: ReactNode }

function Drift({ way: [dx, dy, ms, restMs = 0], box, turn = 0, children }: DriftProps) {
  const round = useMemo((): Round => {
    const durationMs = restMs + 2 * ms
    const poses = Array.from({ length: DRIFT_POSES + 1 }, (_, pose) => {
      const at = pose / DRIFT_POSES
      const share = (1 - Math.cos((Math.PI * Math.max(0, at * durationMs - restMs)) / ms)) / 2
      return { at, x: dx * share, y: dy * share, scale: 1, turn, opacity: 1 }
    })
    return { poses, durationMs, delayMs: 0, isEased: false }
  }, [dx, dy, ms, restMs, turn])
  return (
    <LoopingView round={round} style={{ position: 'absolute', ...box }}>
      {children}
    </LoopingView>
  )
}

type ShapeProps = { color: string; opacity: number; at: ViewStyle; way: Way }

// biome-ignore format: a gradient reads best in one line
const Blob = ({ size, color, opacity, at, way }: ShapeProps & { size: number }) => (
  <Drift way={way} box={{ width: size, height: size, ...at }}>
    <Gradient isRound stops={[[0, color, opacity], [0.55, color, 0.35 * opacity], [1, color, 0]]} />
  </Drift>
)

// biome-ignore format: a gradient reads best in one line
const Band = ({ color, opacity, at, way }: ShapeProps) => (
  <Drift way={way} box={at} turn={-24}>
    <Gradient stops={[[0, color, 0], [0.5, color, opacity], [1, color, 0]]} />
  </Drift>
)

/** The window's width and height, and the size of a disc. */
type Room = Tones & { w: number; h: number; d: number }

// biome-ignore format: a table, one shape a line
const FORMS: Record<MusicMood['form'], (room: Room) => ReactNode> = {
  aurora: ({ w, h, d, first, second }) => (
    <>
      <Blob size={d} color={first} opacity={0.9} at={{ left: -0.35 * d, top: -0.15 * d }} way={[0.25 * w, 0.08 * h, 9000]} />
      <Blob size={0.95 * d} color={second} opacity={0.9} at={{ right: -0.4 * d, top: 0.25 * h }} way={[-0.3 * w, -0.1 * h, 11_000, 800]} />
      <Blob size={0.9 * d} color={first} opacity={0.7} at={{ left: -0.1 * d, bottom: -0.45 * d }} way={[0.15 * w, -0.12 * h, 13_000, 1600]} />
    </>
  ),
  glow: ({ w, h, d, first, second }) => (
    <>
      <Blob size={1.2 * d} color={first} opacity={1} at={{ left: w / 2 - 0.6 * d, bottom: -0.55 * d }} way={[0, -0.05 * h, 8000]} />
      <Blob size={0.8 * d} color={second} opacity={0.55} at={{ right: -0.35 * d, top: -0.3 * d }} way={[-0.1 * w, 0.04 * h, 12_000, 1000]} />
    </>
  ),
  dusk: ({ w, h, d, base, first, second }) => (
    <>
      <Gradient stops={[[0, base, 1], [0.55, first, 1], [1, second, 1]]} />
      <Blob size={0.9 * d} color={second} opacity={0.6} at={{ left: -0.2 * d, top: 0.45 * h }} way={[0.1 * w, -0.03 * h, 10_000]} />
    </>
  ),
  ribbon: ({ w, h, first, second }) => (
    <>
      <Band color={first} opacity={0.85} at={{ width: 2.2 * w, height: 0.5 * h, left: -0.6 * w, top: 0.05 * h }} way={[0.2 * w, 0.05 * h, 10_000]} />
      <Band color={second} opacity={0.8} at={{ width: 2.2 * w, height: 0.45 * h, left: -0.5 * w, top: 0.45 * h }} way={[-0.2 * w, -0.04 * h, 12_000, 1200]} />
    </>
  ),
}

const VIGNETTE: Stops = [
  [0, '#000000', 0.45],
  [0.3, '#000000', 0.12],
  [0.7, '#000000', 0.12],
  [1, '#000000', 0.6],
]

/** Slowly drifting light in the colours and the form of a song's mood. It fills what holds it. */
export const MusicBackdrop = memo(({ mood }: { mood: MusicMood | null | undefined }) => {
  const { width: w, height: h } = useWindowSize()
  const tones = tonesOf(mood)
  // A newer service may name a form that this app doesn't know.
  const shapes = FORMS[mood ? mood.form : 'aurora']?.({ ...tones, w, h, d: 1.15 * Math.max(w, h) })
  return (
    <View style={[styles.backdrop, { backgroundColor: tones.base }]}>
      {shapes}
      <Gradient stops={VIGNETTE} />
    </View>
  )
})

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  gradient: { position: 'absolute', pointerEvents: 'none' },
})
