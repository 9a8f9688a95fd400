/*
 * Pairs each icon with a motion and the sequence that plays it, behind the one `IconPlayer`
 * interface. The host draws an icon through `draw` and sets it going through `play`; the motion
 * lives in the player's closure, so whatever `draw` returns follows it. Each call of
 * `createIconPlayers` makes new motions and new inline components, so its result has to be kept
 * across renders, or React would mount the icons afresh with motions that nobody plays.
 */
import type { ComponentType, ReactNode } from 'react'
import { Animated, Easing } from 'react-native'
import { AiSparkLineIcon } from '@/components/icons/baked/AiSparkLineIcon'
import { BarGraphIcon } from '@/components/icons/baked/BarGraphIcon'
import { BoxStackIcon } from '@/components/icons/baked/BoxStackIcon'
import { ClockIcon } from '@/components/icons/baked/ClockIcon'
import { CrossSquareIcon } from '@/components/icons/baked/CrossSquareIcon'
import { DuskIcon } from '@/components/icons/baked/DuskIcon'
import { InterviewIcon } from '@/components/icons/baked/InterviewIcon'
import { InviteIcon } from '@/components/icons/baked/InviteIcon'
import { MemoIcon } from '@/components/icons/baked/MemoIcon'
import { MusicIcon } from '@/components/icons/baked/MusicIcon'
import { AliveIcon, OneLineIcon } from '@/components/icons/baked/OneLineIcon'
import { PersonCardIcon } from '@/components/icons/baked/PersonCardIcon'
import { PlusIcon } from '@/components/icons/baked/PlusIcon'
import { SignIcon } from '@/components/icons/baked/SignIcon'
import { SparkIcon } from '@/components/icons/baked/SparkIcon'
import { VeluSquareIcon } from '@/components/icons/baked/VeluSquareIcon'
import { WaitIcon } from '@/components/icons/baked/WaitIcon'
import { WaveIcon } from '@/components/icons/baked/WaveIcon'
import { WheelIcon } from '@/components/icons/baked/WheelIcon'
import { WriteLinesIcon } from '@/components/icons/baked/WriteLinesIcon'
import { AlarmIcon } from '@/components/icons/redrawn/AlarmIcon'
import { ArriveIcon } from '@/components/icons/redrawn/ArriveIcon'
import { CircleIcon } from '@/components/icons/redrawn/CircleIcon'
import { GenderIcon } from '@/components/icons/redrawn/GenderIcon'
import { PaperIcon } from '@/components/icons/redrawn/PaperIcon'
import { PostcardIcon } from '@/components/icons/redrawn/PostcardIcon'
import { vs } from '@/components/kit/scale'
import { useVeluColor } from '@/stores/look/veluColor'
import { eo } from './eases'
import type { IconProps } from './geometry'
import type { IconGroup } from './iconGroups'
import {
  barGraphSequence,
  createBarGraphMotion,
  createOneLineMotion,
  createOutlineMotion,
  createSpinMotion,
  createSquaresMotion,
  drive,
  type Motion,
  memoSequence,
  oneLineSequence,
  outlineSequence,
  PAUSE_MS,
  resetMotion,
  spinSequence,
  squaresSequence,
  wheelSequence,
} from './motions'

/**
 * `kind` is the kind of the card the icon stands on. Only the liquid icon uses it.
 */
type Look = Omit<IconProps, 'motion'> & { kind?: string }

/** An icon with a motion of its own. It may be drawn on several cards, which then move together. */
export type IconPlayer = {
  draw: (look: Look) => ReactNode
  /** A pause and one gesture. */
  play: () => void
  /** Puts the motion back after a gesture, which can't be seen. */
  rewind: () => void
  /** At once as it was before its first play. */
  reset: () => void
}

function player<M extends Motion>(
  Icon: ComponentType<IconProps<M>>,
  motion: M,
  sequence: (motion: M) => Animated.CompositeAnimation,
): IconPlayer {
  const reset = () => resetMotion(motion)
  return {
    // `kind` is taken out here because many icons hand their remaining props on to a view as
    // style.
    draw: ({ kind, ...look }) => <Icon motion={motion} {...look} />,
    play: () => {
      // A play leaves the motion at its end, so it has to go back before the sequence starts
      // again.
      reset()
      sequence(motion).start()
    },
    rewind: reset,
    reset,
  }
}

/**
 * Makes a motion of its own for each icon, so that playing one doesn't move another.
 */
const timeline = (Icon: ComponentType<IconProps>, sequence = memoSequence) =>
  player(Icon, createOneLineMotion(), sequence)
const outline = (Icon: typeof PaperIcon) => player(Icon, createOutlineMotion(), outlineSequence)

/**
 * Cards whose square stands at 0.6 instead of 0.2. That is also past the half at which the liquid
 * wobbles more widely.
 */
const WELL_FILLED_KINDS = ['me_storage_next', 'me_charge', 'fixed:velu', 'me_velu_color']
const DRAIN_MS = 250
const FILL_MS = 700

/**
 * A component rather than a part of `draw`, since `useVeluColor` is a hook and has to run while a
 * component renders.
 */
function LiquidIcon({ kind, ...icon }: IconProps & { kind?: string; fill: Animated.Value }) {
  const level = kind && WELL_FILLED_KINDS.includes(kind) ? 0.6 : 0.2
  return (
    <VeluSquareIcon
      {...icon}
      kind={kind}
      veluColor={useVeluColor()}
      level={level}
      hueSweep={kind === 'me_velu_color'}
    />
  )
}

/** The square is empty until it plays and then stays filled, so each later play drains it in its pause. */
function liquid(): IconPlayer {
  const motion = createOneLineMotion()
  // Kept apart from `motion`, so that the motion can go back while the square stays full. At 0 the
  // liquid hangs just below the floor.
  const fill = new Animated.Value(0)
  return {
    draw: look => <LiquidIcon motion={motion} fill={fill} {...look} />,
    play: () => {
      resetMotion(motion)
      memoSequence(motion).start()
      // Runs beside the gesture, not within it. The drain and the wait after it add up to
      // `PAUSE_MS`, so the liquid rises just as the pause ends. `DRAIN_MS` must therefore not
      // exceed `PAUSE_MS`.
      Animated.sequence([
        drive(fill, 0, DRAIN_MS, Easing.quad, 0),
        drive(fill, PAUSE_MS - DRAIN_MS, FILL_MS, eo),
      ]).start()
    },
    // Leaves `fill` alone, or the square would empty in plain sight after each gesture.
    rewind: () => resetMotion(motion),
    // Here `fill` goes back too, so the square is empty again as before the first play.
    reset: () => resetMotion({ ...motion, fill }),
  }
}

/**
 * Drops the icon's own `left` and `top`: the line icons set their left edge themselves and lie at
 * a fixed height.
 */
const lineAcross = ({ motion, size, color }: IconProps) => ({ motion, color, width: size, top: vs(20) })

/** Every group's icon and how it plays; `plus` stands on the cards without a group. */
export const createIconPlayers = (): Record<IconGroup | 'plus', IconPlayer> => ({
  line: timeline(icon => <OneLineIcon {...lineAcross(icon)} reach={vs(19)} />, oneLineSequence),
  alive: timeline(icon => <AliveIcon {...lineAcross(icon)} height={icon.size} />, oneLineSequence),
  write: timeline(WriteLinesIcon),
  memo: timeline(MemoIcon),
  care: timeline(icon => <MemoIcon {...icon} extra="line" />),
  diary: timeline(icon => <MemoIcon {...icon} extra="diagonal" />),
  person: timeline(PersonCardIcon),
  cross: timeline(CrossSquareIcon),
  wheel: timeline(WheelIcon, wheelSequence),
  words: timeline(BoxStackIcon),
  music: timeline(MusicIcon),
  wave: timeline(WaveIcon, wheelSequence),
  bars: player(BarGraphIcon, createBarGraphMotion(), barGraphSequence),
  squares: player(InterviewIcon, createSquaresMotion(), squaresSequence),
  sign: timeline(SignIcon),
  wait: timeline(WaitIcon),
  invite: timeline(InviteIcon),
  dusk: timeline(DuskIcon),
  clock: timeline(ClockIcon),
  spark: timeline(SparkIcon),
  aispark: timeline(AiSparkLineIcon),
  velu: liquid(),
  circle: outline(CircleIcon),
  circleSq: outline(icon => <CircleIcon {...icon} square />),
  gender: outline(GenderIcon),
  alarm: outline(AlarmIcon),
  postcard: outline(PostcardIcon),
  paper: outline(PaperIcon),
  arrive: outline(ArriveIcon),
  plus: player(PlusIcon, createSpinMotion(), spinSequence),
})

/**
 * Follows the factory, whose record type demands a player for each `IconGroup`, so a new group
 * needs an entry there before this compiles.
 */
export type IconPlayers = ReturnType<typeof createIconPlayers>
