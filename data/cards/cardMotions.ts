/*
 * Describes how the drifting pieces of each card motion look, as plain data with no drawing code.
 * A kind of motion is the key to one look, which gives the way its pieces move, the shapes and
 * colours to pick from, how many there are, and spans from which a piece can take its size, cycle
 * length and opacity. The table is a full record over the kinds other than snow, so a kind added
 * to that union does not compile until it has a look here.
 */
import type { CardMotionKind } from './cardEvents'

/**
 * A shape says nothing of colour or of the kind it belongs to. Maplefall has no leaf of its own:
 * it uses the same petal as petals, and its browns and golds make the difference.
 */
export type ParticleShape = 'rect' | 'dot' | 'ring' | 'petal' | 'heart' | 'spark'
/**
 * The least comes first, but the type only names the two ends and does not check them, so [13, 7]
 * would compile as well. Halfway through a size of [7, 13] lies 10.
 */
type Range = readonly [least: number, most: number]

export type MotionLook = {
  /**
   * Kinds that twinkle have a sway of 0 and cycles of at most 4200 ms. Those that fall or rise
   * sway by 12 to 26, and none of their cycles is shorter than 4200 ms.
   */
  mode: 'fall' | 'rise' | 'twinkle'
  /** One that is listed twice is drawn twice as often. */
  shapes: readonly [ParticleShape, ...ParticleShape[]]
  /**
   * As with the shapes, the type asks for at least one, so the first is sure to exist. No look
   * lists a colour twice, so an even pick gives each of the six in confetti one piece in six.
   */
  colors: readonly [string, ...string[]]
  /**
   * Shapes share this number: of 28 pieces of confetti, two in three are rects on average, so
   * about 19, and the other 9 or so are dots.
   */
  count: number
  size: Range
  /**
   * Turns are counted by the cycle, so a longer cycle slows the spin too. Confetti turns 3 times,
   * once in 1400 ms when its cycle is 4200 ms, but once in about 2733 ms when it is 8200 ms.
   */
  cycleMs: Range
  /** The widest swing to a side. */
  sway: number
  /** Turns in a cycle. */
  spin: number
  /** A piece's opacity at its strongest. */
  alpha: Range
}

/** Snow has rules of its own. */
export const CARD_MOTIONS: Record<Exclude<CardMotionKind, 'snow'>, MotionLook> = {
  confetti: {
    mode: 'fall',
    shapes: ['rect', 'rect', 'dot'],
    colors: ['#FF6B9D', '#FFC83D', '#4DC2A0', '#5B9BF0', '#FF9A4D', '#9B7BE8'],
    count: 28,
    size: [7, 13],
    cycleMs: [4200, 8200],
    sway: 14,
    spin: 3,
    alpha: [0.85, 1],
  },
  fireworks: {
    mode: 'twinkle',
    shapes: ['spark', 'spark', 'dot'],
    colors: ['#FFB81F', '#378ADD', '#F58AA8', '#E04A4A', '#1C3F7A'],
    count: 18,
    size: [10, 24],
    cycleMs: [1600, 3200],
    sway: 0,
    spin: 0.25,
    alpha: [0.8, 1],
  },
  petals: {
    mode: 'fall',
    shapes: ['petal'],
    colors: ['#F58AA5', '#E0405E', '#FFC3D1', '#FFAE9C'],
    count: 20,
    size: [10, 18],
    cycleMs: [6500, 11000],
    sway: 26,
    spin: 1.5,
    alpha: [0.7, 0.95],
  },
  hearts: {
    mode: 'rise',
    shapes: ['heart'],
    colors: ['#F06A92', '#FFB6CC', '#7F6FE0', '#B8AEF2', '#E0405E'],
    count: 16,
    size: [12, 26],
    cycleMs: [6000, 10500],
    sway: 18,
    spin: 0.08,
    alpha: [0.65, 0.95],
  },
  bluebubbles: {
    mode: 'rise',
    shapes: ['dot', 'ring', 'ring'],
    colors: ['#7FB6E8', '#B8D6F2', '#4A90D9', '#DCEBFA'],
    count: 16,
    size: [10, 24],
    cycleMs: [7000, 12000],
    sway: 12,
    spin: 0,
    alpha: [0.5, 0.85],
  },
  starlight: {
    mode: 'twinkle',
    shapes: ['spark', 'spark', 'dot'],
    colors: ['#FFD27A', '#FFB86B', '#FFE8B0', '#E08A4B'],
    count: 20,
    size: [8, 20],
    cycleMs: [2200, 4200],
    sway: 0,
    spin: 0.1,
    alpha: [0.7, 1],
  },
  goldconfetti: {
    mode: 'fall',
    shapes: ['rect', 'rect', 'dot'],
    colors: ['#F2B01E', '#FFD66B', '#2B3A67', '#FFFFFF', '#F58AA5'],
    count: 26,
    size: [7, 13],
    cycleMs: [4200, 8200],
    sway: 14,
    spin: 3,
    alpha: [0.85, 1],
  },
  risestars: {
    mode: 'rise',
    shapes: ['spark', 'spark', 'dot'],
    colors: ['#6BBF3A', '#BFE59C', '#FFC83D', '#FFFFFF'],
    count: 18,
    size: [10, 22],
    cycleMs: [6000, 10500],
    sway: 14,
    spin: 0.15,
    alpha: [0.65, 0.95],
  },
  flowershower: {
    mode: 'fall',
    shapes: ['petal', 'petal', 'dot', 'rect'],
    colors: ['#F58AA5', '#FFC3D1', '#FFFFFF', '#F2B01E', '#E65A9A'],
    count: 24,
    size: [9, 16],
    cycleMs: [5500, 9500],
    sway: 22,
    spin: 1.6,
    alpha: [0.75, 1],
  },
  softlight: {
    mode: 'rise',
    shapes: ['dot', 'heart', 'dot'],
    colors: ['#D9CCF2', '#8A6FD1', '#FFC3D1', '#FFFFFF'],
    count: 14,
    size: [10, 22],
    cycleMs: [8000, 13000],
    sway: 16,
    spin: 0.05,
    alpha: [0.4, 0.8],
  },
  candyfall: {
    mode: 'fall',
    shapes: ['heart', 'heart', 'dot'],
    colors: ['#E0457B', '#FFB6CC', '#8A5A3C', '#FFFFFF', '#F2B01E'],
    count: 20,
    size: [10, 20],
    cycleMs: [6000, 10000],
    sway: 20,
    spin: 0.3,
    alpha: [0.7, 1],
  },
  rainbowbubbles: {
    mode: 'rise',
    shapes: ['dot', 'ring', 'ring'],
    colors: ['#FF6B6B', '#FFC83D', '#4DC2A0', '#5B9BF0', '#B07BE8'],
    count: 18,
    size: [12, 26],
    cycleMs: [6500, 11000],
    sway: 16,
    spin: 0,
    alpha: [0.6, 0.95],
  },
  maplefall: {
    mode: 'fall',
    shapes: ['petal'],
    colors: ['#E08A2B', '#C9582B', '#F2B01E', '#B8641C'],
    count: 16,
    size: [12, 20],
    cycleMs: [7000, 12000],
    sway: 26,
    spin: 1.2,
    alpha: [0.75, 1],
  },
  bubbles: {
    mode: 'rise',
    shapes: ['dot', 'ring', 'ring'],
    colors: ['#FFC83D', '#7FD3B5', '#1D9E75', '#FF9A4D'],
    count: 18,
    size: [10, 26],
    cycleMs: [6500, 11500],
    sway: 14,
    spin: 0,
    alpha: [0.5, 0.85],
  },
}
