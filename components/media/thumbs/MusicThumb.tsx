/*
 * Draws the square tile of a song in layers: a gradient ground, then either moving bars or a note,
 * and while the song is being made a veil with the estimated percentage. One looping value drives
 * all the bars. Each bar maps it to its own heights, so they stay in step with one another.
 */
import { useId } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg'
import { useLoop } from '@/components/kit/motion/loop'
import { MusicNoteIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { colors, radius } from '@/components/kit/theme'
import { ThumbVeil } from './ThumbGrid'
import { MUSIC_PROGRESS_TAU_MS, useNarrationPercent } from './useNarrationPercent'

const LOOP_MS = 3000

/** Frames of bar heights from 0 to 99. */
type Wave = number[][]

/**
 * The gradient ids carry a prefix from `useId`, because on the web the ids of all drawings share
 * one document and several tiles can stand on the same page.
 */
function Ground({ size }: { size: number }) {
  const id = useId()
  const square = { width: size, height: size, rx: radius.md }
  return (
    <Svg width={size} height={size} style={StyleSheet.absoluteFill}>
      <Defs>
        <LinearGradient id={`${id}ground`} x1={0.15} y1={0} x2={0.85} y2={1}>
          <Stop offset={0} stopColor="#363B46" />
          <Stop offset={0.5} stopColor="#1F232B" />
          <Stop offset={1} stopColor="#12151A" />
        </LinearGradient>
        <LinearGradient id={`${id}sheen`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" stopOpacity={0.1} />
          <Stop offset={0.5} stopColor="#FFFFFF" stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Rect {...square} fill={`url(#${id}ground)`} />
      <Rect {...square} fill={`url(#${id}sheen)`} />
      <Rect
        x={0.5}
        y={0.5}
        width={size - 1}
        height={size - 1}
        rx={radius.md}
        fill="none"
        stroke="#FFFFFF"
        strokeOpacity={0.07}
      />
    </Svg>
  )
}

/**
 * Expects at least one frame that has bars; `MusicThumb` checks this before it draws them. The
 * first frame fixes how many bars there are.
 */
function Bars({ wave, size }: { wave: Wave; size: number }) {
  const frame = useLoop({ toValue: wave.length, duration: LOOP_MS, easing: Easing.linear })
  const [first = []] = wave
  // It ends on the frame that it begins with, so that the loop closes without a jump.
  const frames = [...wave, first]
  // Three frames become four with the repeated first, so the range is 0, 1, 2, 3. The loop runs to
  // `wave.length`, here 3, which is exactly the place of that repeated frame.
  const inputRange = frames.map((_, at) => at)
  // At a size of 52 a bar is 3.64 wide; below about 36 the minimum of 2.5 takes over.
  const bar = { width: Math.max(2.5, 0.07 * size), height: size / 2 }
  return (
    <View style={[styles.bars, { gap: 0.05 * size }]}>
      {first.map((_, b) => {
        // A height of 0 gives a scale of 0.12, so a silent bar stays visible, and 99 gives 1. A
        // bar that a later frame lacks counts as 0.
        const outputRange = frames.map(heights => 0.12 + (0.88 * (heights[b] ?? 0)) / 99)
        const scaleY = frame.interpolate({ inputRange, outputRange })
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is known by its place
        return <Animated.View key={b} style={[styles.bar, bar, { transform: [{ scaleY }] }]} />
      })}
    </View>
  )
}

type Props = { size?: number; generating?: boolean; startedAt?: string | null; wave?: Wave | null }

/** The tile of a letter's song: its dancing wave, or a note as long as there is none. */
export function MusicThumb({ size = vs(52), generating = false, startedAt, wave }: Props) {
  const percent = useNarrationPercent(generating, startedAt, undefined, MUSIC_PROGRESS_TAU_MS)
  // A single frame has no movement to show, and an empty first frame would give no bars, so both
  // fall back to the note. The result may be a number or null, so use it only as a condition and
  // don't render it.
  const dances = !generating && wave && wave.length >= 2 && wave[0]?.length
  return (
    <View role="img" aria-label="음악 편지" collapsable={false} style={[styles.tile, { width: size, height: size }]}>
      <Ground size={size} />
      {dances ? (
        <Bars wave={wave} size={size} />
      ) : (
        <View style={{ left: -0.02 * size, opacity: generating ? 0.2 : 1 }}>
          <MusicNoteIcon size={Math.round(0.5313 * size)} color={colors.soil[500]} />
        </View>
      )}
      {generating && <ThumbVeil text={`${percent}%`} />}
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center' },
  bars: { flexDirection: 'row' },
  bar: { borderRadius: radius.full, backgroundColor: 'rgba(255,255,255,0.88)' },
})
