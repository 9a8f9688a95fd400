/*
 * Computes the particles of a card motion as plain data, without randomness between calls. Each
 * trait of a piece is drawn from noise seeded by the piece's index, and its movement is written as
 * separate tracks for place, turn, scale and opacity. `posesOf` merges these tracks into one list
 * of full poses, which goes into the piece's round. Snow has its own ranges, and the other kinds
 * take theirs from `CARD_MOTIONS`.
 */
import type { CardMotionKind } from '@/data/cards/cardEvents'
import { CARD_MOTIONS, type MotionLook, type ParticleShape } from '@/data/cards/cardMotions'
import type { Pose, Round } from '@/device/drawing/loopingView'
import { oneOf } from '@/domain/math/draw'
import { between, sineNoise } from '@/domain/math/seededRandom'

/** `left` and `top` are percent of the card. */
export type Piece = { shape: ParticleShape; color: string; size: number; left: number; top: number; round: Round }

const LITE_SHARE = 0.55
const SNOW_FLAKES = 22

/** A value through a cycle, straight from each stop to the next. */
type Track = [at: number, value: number][]
const run = (from: number, to: number): Track => [
  [0, from],
  [1, to],
]
const pulse = (rest: number, peak: number): Track => [
  [0, rest],
  [0.5, peak],
  [1, rest],
]
const swing = (sway: number): Track => [
  [0, 0],
  [0.33, sway],
  [0.66, -sway],
  [1, 0],
]
const fadeInAndOut = (peak: number): Track => [
  [0, 0],
  [0.1, peak],
  [0.85, peak],
  [1, 0],
]

/**
 * The stops must be in rising order. With `swing(6)` the value at 0.1 lies between the stops 0 and
 * 0.33, which gives 6 × 0.1 / 0.33, or about 1.8. Past the last stop the last value holds.
 */
function valueOn(track: Track, at: number) {
  let [start, from] = [0, 0]
  for (const [end, to] of track) {
    // An exact stop returns its own value. This also catches a first stop at 0, where the division
    // below would be 0 / 0.
    if (end === at) return to
    if (end > at) return between((at - start) / (end - start), from, to)
    start = end
    from = to
  }
  return from
}

/**
 * Every stop of any track becomes a pose, and the other tracks are filled in at that moment. A
 * falling piece has stops at 0, 0.1, 0.33, 0.66, 0.85 and 1, hence six poses.
 */
function posesOf(tracks: Partial<Record<Exclude<keyof Pose, 'at'>, Track>>): Pose[] {
  const stops = new Set(Object.values(tracks).flatMap(track => track.map(([at]) => at)))
  return [...stops]
    .sort((a, b) => a - b)
    .map(at => {
      // A trait without a track rests at its neutral value: 1 for scale and opacity, 0 for the
      // rest.
      const on = (track: Track | undefined, still: number) => (track ? valueOn(track, at) : still)
      const { x, y, scale, turn, opacity } = tracks
      return { at, x: on(x, 0), y: on(y, 0), scale: on(scale, 1), turn: on(turn, 0), opacity: on(opacity, 1) }
    })
}

function pieceOf(look: MotionLook, i: number, height: number): Piece {
  // The number added to `i` selects the noise for a trait. Changing it redraws that trait for
  // every piece, and giving two traits the same number would tie them together.
  const size = between(sineNoise(i + 11), ...look.size)
  const alpha = between(sineNoise(i + 51), ...look.alpha)
  const turn = run(0, (sineNoise(i + 91) > 0.5 ? 360 : -360) * look.spin)
  const twinkles = look.mode === 'twinkle'
  // Twinkling pieces get no x or y track and stay where `left` and `top` put them. The others
  // start and end outside the card: a falling piece of size 10 over a height of 300 goes from -20
  // to 320, a rising one from 310 to -20.
  const poses = posesOf(
    twinkles
      ? { scale: pulse(0.2, 1), turn, opacity: pulse(0, alpha) }
      : {
          x: swing(between(sineNoise(i + 41), -look.sway, look.sway)),
          y: look.mode === 'fall' ? run(-2 * size, height + 2 * size) : run(height + size, -2 * size),
          turn,
          opacity: fadeInAndOut(alpha),
        },
  )
  return {
    shape: oneOf(look.shapes, sineNoise(i + 71)) ?? look.shapes[0],
    color: oneOf(look.colors, sineNoise(i + 61)) ?? look.colors[0],
    size,
    left: between(sineNoise(i + 1), 2, 94),
    top: twinkles ? sineNoise(i + 81) * 90 : 0,
    round: {
      poses,
      durationMs: between(sineNoise(i + 21), ...look.cycleMs),
      delayMs: sineNoise(i + 31) * 5000,
      isEased: twinkles,
    },
  }
}

function flakeOf(i: number, height: number): Piece {
  const size = between(sineNoise(i + 11), 3, 8)
  const alpha = between(sineNoise(i + 51), 0.55, 0.95)
  // The opacity is a constant track, because leaving it out would make every flake fully opaque.
  // Flakes do not fade, as they begin and end beyond the edges.
  const poses = posesOf({
    x: swing(between(sineNoise(i + 41), 6, 18)),
    y: run(-2 * size, height + 2 * size),
    opacity: run(alpha, alpha),
  })
  return {
    shape: 'dot',
    color: '#fff',
    size,
    left: sineNoise(i + 1) * 100,
    top: 0,
    round: {
      poses,
      durationMs: between(sineNoise(i + 21), 6500, 13000),
      delayMs: sineNoise(i + 31) * 6000,
      isEased: false,
    },
  }
}

/** The pieces that move over a card of that height. `lite` keeps the first half or so, for a card in a list. */
export function piecesOf(kind: CardMotionKind, height: number, lite = false): Piece[] {
  // A card that has no height yet gets no pieces.
  if (height <= 0) return []
  const count = kind === 'snow' ? SNOW_FLAKES : CARD_MOTIONS[kind].count
  // A piece depends on its index and not on the count, so the lite list is exactly the start of
  // the full one.
  return Array.from({ length: lite ? Math.ceil(count * LITE_SHARE) : count }, (_, i) =>
    kind === 'snow' ? flakeOf(i, height) : pieceOf(CARD_MOTIONS[kind], i, height),
  )
}
