/*
 * Line drawings that share one box, size and stroke through `LOOK`; each spreads the caller's
 * props after it, so a caller can change any of these.
 */
import { Circle, Line, Path, Rect } from 'react-native-svg'
import { Drawing, type IconProps } from './icons'

// The ways to add someone, each in a square.

const SQUARE: [number, number, number, number] = [0, 0, 82.41, 82.41]
/**
 * Shapes keep 4 units from the edge where they reach furthest, half the stroke of 8: the invite
 * circles span 4 to 78.41 of 82.41.
 */
const LOOK = { box: SQUARE, size: 36, stroke: 8 }

export const InviteAddIcon = (icon: IconProps) => (
  <Drawing {...LOOK} {...icon}>
    <Circle cx={30.5} cy={30.5} r={26.5} />
    <Circle cx={51.91} cy={51.91} r={26.5} />
  </Drawing>
)

/** On other buttons that invite someone. */
export const InviteIcon = (icon: IconProps) => <InviteAddIcon size={22} {...icon} />

export const SelfAddIcon = (icon: IconProps) => (
  <Drawing {...LOOK} {...icon}>
    <Rect x={4} y={4} width={74.41} height={74.41} rx={18} />
    <Circle cx={41.2} cy={28} r={8.5} />
    <Path d="M22.5 62c1.5-8 9-12.5 18.7-12.5S58.4 54 59.9 62" />
  </Drawing>
)

// A dot is a line with round ends and nearly no length.
const KEYPAD =
  'M28.7 20h.01m12.5 0h.01m12.5 0h.01M28.7 33.5h.01m12.5 0h.01m12.5 0h.01M28.7 47h.01m12.5 0h.01m12.5 0h.01'

/**
 * `KEYPAD` draws three rows of three dots; the path adds a tenth below the middle column.
 */
export const ContactAddIcon = (icon: IconProps) => (
  <Drawing {...LOOK} {...icon}>
    <Rect x={14} y={4} width={54.41} height={74.41} rx={14} />
    <Path d={`${KEYPAD}M41.2 60.5h.01`} />
  </Drawing>
)

export const ManualAddIcon = (icon: IconProps) => (
  <Drawing {...LOOK} {...icon}>
    <Path d="M15 60 18.5 43.5 54.5 7.5a9 9 0 0 1 12.7 0l.3.3a9 9 0 0 1 0 12.7L31.5 56.5Z" />
    <Line x1={8} y1={78} x2={74.41} y2={78} strokeWidth={4} />
  </Drawing>
)

/**
 * Its paths are drawn for a larger box, which therefore has to come after `LOOK` to replace the
 * shared one.
 */
export const PetAddIcon = (icon: IconProps) => (
  <Drawing {...LOOK} box={[0, -0.5, 90, 90]} {...icon}>
    <Path d="M11 12.5c0-5.5 5-8 9.5-5L33 15.5a44 44 0 0 1 24 0L69.5 7.5c4.5-3 9.5-.5 9.5 5L81 46c0 22-16 37-36 37S9 68 9 46Z" />
    <Path d="M30.5 44h.01M59.5 44h.01M41.5 59.5h7l-3.5 3.5Z" />
  </Drawing>
)
