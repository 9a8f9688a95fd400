/*
 * Draws the large shape behind a card, still or in motion. `ChargeShape` picks a component by the
 * shape's name, and most of these build on `Piece`, which puts a motion from `shapeMotions` on one
 * part and loops it while `playing`. The star is the exception: it redraws its outline frame by
 * frame. Paths are given in a square of 100 units, while shapes made of plain views work from
 * `size` in pixels.
 */
import { type ReactNode, useEffect, useMemo, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { vs } from '@/components/kit/scale'
import { LoopingView } from '@/device/drawing/loopingView'
import { redrawPath } from '@/device/drawing/redrawPath'
import type { ChargeContent } from '@/domain/games/chargeContents'
import {
  GRID_SQUARES,
  GRID_TONE,
  gridSquare,
  type Motion,
  PULSE,
  QUARTER,
  quadDot,
  REST_MS,
  roundOf,
  STAR_MS,
  START_AFTER_MS,
  semi,
  starPathAt,
  TRIANGLE,
} from './shapeMotions'

const TRIANGLE_DROP = vs(40)
const WHOLE: ViewStyle = { position: 'absolute', inset: 0 }

/**
 * Handed down whole from shape to piece, so each part of a shape starts and stops with the same
 * `playing`.
 */
type Look = { size: number; fill: string; playing: boolean }

function Piece({
  motion,
  look: { size, playing },
  style = WHOLE,
  children,
}: {
  /**
   * Should be a constant made outside the components: it is a dependency of the memo below, and a
   * new object on each render would rebuild the round each time.
   */
  motion: Motion
  look: Look
  style?: ViewStyle
  children?: ReactNode
}) {
  // False when not playing, which leads to the plain view below. That view has the same style, so
  // a stopped piece stands at its resting place. The two are different components, so `children`
  // are mounted anew at each switch.
  const round = useMemo(() => playing && roundOf(motion, size), [playing, motion, size])
  if (!round) return <View style={style}>{children}</View>
  return (
    <LoopingView round={round} style={style}>
      {children}
    </LoopingView>
  )
}

/**
 * A wider `viewBox` is for outlines that leave the 100-unit square, and the box must grow in the
 * same ratio. The triangle's box is 1.4 times `size` for 140 units: at a size of 280 that is 392 /
 * 140 = 2.8 pixels per unit, the same as 280 / 100.
 */
const Drawn = ({ d, fill, viewBox = '0 0 100 100' }: { d: string; fill: string; viewBox?: string }) => (
  <Svg width="100%" height="100%" viewBox={viewBox}>
    <Path d={d} fill={fill} />
  </Svg>
)

/**
 * Two half discs, their flat sides on the top and bottom edges and their arcs meeting at 50,50.
 * The opposite signs give each its own motion.
 */
const SEMIS = [
  { d: 'M0,0 H100 A50,50 0 0 1 0,0 Z', motion: semi(1) },
  { d: 'M0,100 H100 A50,50 0 0 0 0,100 Z', motion: semi(-1) },
]
const Semis = (look: Look) =>
  SEMIS.map(({ d, motion }) => (
    <Piece key={d} motion={motion} look={look}>
      <Drawn d={d} fill={look.fill} />
    </Piece>
  ))

/**
 * The right angle of this quarter disc is at the top right, 100,0, which is also the centre of its
 * arc.
 */
const Quarter = (look: Look) => (
  <Piece motion={QUARTER} look={look}>
    <Drawn d="M100,0 L0,0 A100,100 0 0 0 100,100 Z" fill={look.fill} />
  </Piece>
)

// Its box is larger than the others', so that its corners stay within it.
const Triangle = (look: Look) => (
  <View style={styles.tilted}>
    <Piece motion={TRIANGLE} look={look} style={{ position: 'absolute', inset: -0.2 * look.size }}>
      <Drawn d="M50,-10.5 L102.4,80.25 L-2.4,80.25 Z" fill={look.fill} viewBox="-20 -20 140 140" />
    </Piece>
  </View>
)

/**
 * `style` replaces the default of `Piece` and isn't merged with it, so `WHOLE` has to be spread in
 * here.
 */
const Pulse = (look: Look) => (
  <Piece motion={PULSE} look={look} style={{ ...WHOLE, borderRadius: look.size / 2, backgroundColor: look.fill }} />
)

/**
 * Clockwise from the top left; a corner's index goes to `quadDot`, so changing the order of this
 * list changes the motion. The motions are made once, on loading, which keeps them stable for the
 * memo in `Piece`.
 */
const QUAD_DOTS = [
  { top: 0, left: 0 },
  { top: 0, right: 0 },
  { bottom: 0, right: 0 },
  { bottom: 0, left: 0 },
].map((corner, order) => ({ corner, order, motion: quadDot(order) }))
function Quad(look: Look) {
  const side = look.size / 2
  const dot: ViewStyle = {
    position: 'absolute',
    width: side,
    height: side,
    borderRadius: side / 2,
    backgroundColor: look.fill,
  }
  return QUAD_DOTS.map(({ corner, order, motion }) => (
    <Piece key={order} motion={motion} look={look} style={{ ...dot, ...corner }} />
  ))
}

const SQUARES = GRID_SQUARES.map((square, order) => ({ ...square, motion: gridSquare(square, order) }))
/**
 * The first entry of `columns` and `rows` is the resting cell: at a size of 300 a cell is 100, so
 * column 2 starts at 200. The tone lies in a second piece inside the square, moves along with it
 * and is mounted only while playing; at rest all squares show the card's fill.
 */
function Grid(look: Look) {
  const side = look.size / 3
  const square: ViewStyle = { position: 'absolute', width: side, height: side, backgroundColor: look.fill }
  return SQUARES.map(({ tone, columns, rows, motion }) => (
    <Piece key={tone} motion={motion} look={look} style={{ ...square, left: columns[0] * side, top: rows[0] * side }}>
      {look.playing && <Piece motion={GRID_TONE} look={look} style={{ ...WHOLE, backgroundColor: tone }} />}
    </Piece>
  ))
}

// Its outline changes, which no moving of views can show.
function Star4({ fill, playing }: Look) {
  const path = useRef<Path>(null)
  useEffect(() => {
    if (!playing) return
    // Frames before this moment are held at time 0 by the `Math.max` below, so the star rests
    // first.
    const startsAt = Date.now() + START_AFTER_MS
    // Writes to the native path directly, without a React render for each frame. The check matters
    // on unmounting, when the ref is already empty as the cleanup calls this.
    const draw = (t: number) => path.current && redrawPath(path.current, starPathAt(t))
    // Time runs from 0 to `STAR_MS + REST_MS` and starts over. `frame` is overwritten at every
    // step, so the cleanup cancels the request that is pending and not the first one.
    let frame = requestAnimationFrame(function next() {
      draw(Math.max(0, Date.now() - startsAt) % (STAR_MS + REST_MS))
      frame = requestAnimationFrame(next)
    })
    // The still outline has to be drawn by hand: the `d` prop never changed, so React would leave
    // the star as the last frame had it.
    return () => {
      cancelAnimationFrame(frame)
      draw(0)
    }
  }, [playing])
  return (
    <Svg width="100%" height="100%" viewBox="0 0 100 100">
      <Path ref={path} d={starPathAt(0)} fill={fill} />
    </Svg>
  )
}

const KINDS = {
  semis: Semis,
  quarter: Quarter,
  star4: Star4,
  triangle: Triangle,
  quad: Quad,
  grid: Grid,
  circle: Pulse,
}

/** The large shape by which a card is known at a glance. A second after it begins `playing`, it moves. */
export function ChargeShape({ shape, ...look }: Look & Pick<ChargeContent, 'shape'>) {
  // A content without a shape gets the pulsing circle.
  const Kind = KINDS[shape ?? 'circle']
  return (
    <View aria-hidden style={[styles.area, { width: look.size, height: look.size }]}>
      <Kind {...look} />
    </View>
  )
}

/**
 * `area` takes no touches and no room in the layout, so the card's text lies over it. In `tilted`
 * the shift comes before the turn, which moves the triangle straight down and not along its tilted
 * axis.
 */
const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, alignSelf: 'center', pointerEvents: 'none' },
  tilted: { flex: 1, transform: [{ translateY: TRIANGLE_DROP }, { rotate: '13deg' }] },
})
