/*
 * Plays a chat that scrolls past, then four lines of copy and a title that types itself, on one
 * clock. The box is measured first, then the whole chat is laid out unseen, and the spots found
 * there both start the clock and tell the scene where bubbles go. From then on the moving parts
 * read their state from that clock, so the constants below are its timetable. A chat with new
 * texts, fonts or paddings is measured anew on mount, but its timing against the copy has to be
 * kept here.
 */
import { useRef, useState } from 'react'
import { Animated, Easing, PixelRatio, StyleSheet, View } from 'react-native'
import { fv, hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, isLight, useColors } from '@/components/kit/theme'
import { SNS_CHAT } from '@/data/intro/snsChat'
import { useFontReady } from '@/device/drawing/fonts'
import { CHAT_DROP_AT, CHAT_DROP_MS, CHAT_END, chatScene, DROP_EASE, inRange, type Spot } from './chatScene'
import { copyStyle, RisingCopy } from './RisingCopy'
import { curved, EASE, eased, easedOut, useClockState, useShowClock } from './showClock'

const CHAT_COPY_LINES = [
  '스쳐 지나간\n대화들 속에서',
  '못다 한 말은\n없었나요?',
  '진짜\n나의 마음은',
  '한 장의 편지로\n남겨 보세요',
]
const CLOSING_TITLE = '다시, 편지로'

const CHAT_COPY_AT = 13900
const COPY_STEP_MS = 2300
const COPY_OUT_MS = 500
/**
 * The four lines take 9200 ms from 13,900, so the title begins at 23,200; its seven characters at
 * 90 ms each end the show at 23,830.
 */
const TITLE_AT = CHAT_COPY_AT + CHAT_COPY_LINES.length * COPY_STEP_MS + 100
const CHARACTER_MS = 90
const SHOW_MS = TITLE_AT + CLOSING_TITLE.length * CHARACTER_MS

const POP_MS = 480
/**
 * The 1.7 carries the curve above 1 before it settles, so a bubble swells a little past its size.
 */
const POP_EASE = Easing.bezier(0.34, 1.7, 0.64, 1)
const PIXEL = 1 / PixelRatio.get()

const LIGHT_FILLS = { them: '#EFF2F6', me: '#CFE3FF' }
const DARK_FILLS = { them: '#3A3D43', me: '#31507C' }

type Speaker = (typeof SNS_CHAT)[number][0]
type Box = { width: number; height: number }

/** A chat rushes by, faster and faster, until what was never said in it is asked for. */
export function SnsIntroBanner() {
  const [box, setBox] = useState<Box>({ width: 0, height: 0 })
  // Unset until the whole chat is measured. Setting it swaps MeasuredChat for Chat and lets the
  // clock run.
  const [spots, setSpots] = useState<Spot[]>()
  const clock = useShowClock(SHOW_MS, spots !== undefined)
  // On the first render the box is 0 by 0, which would make maxW negative; and text measured
  // before its font is ready could wrap in other places than in the show.
  const canMeasure = useFontReady(fonts.medium) && box.height > 0
  // A box 400 wide with margins of 20 gives bubbles of at most 266: 360 * 0.74, rounded down.
  const maxW = Math.floor((box.width - 2 * hs(20)) * 0.74)
  return (
    <View
      accessible
      role="img"
      aria-label={[...CHAT_COPY_LINES, CLOSING_TITLE].join(' ').replaceAll('\n', ' ')}
      // The chat keeps the size that it began with.
      onLayout={({ nativeEvent: { layout } }) => setBox(known => (known.height > 0 ? known : layout))}
      style={styles.banner}
    >
      {canMeasure && !spots && <MeasuredChat maxW={maxW} onMeasured={setSpots} />}
      {spots && <Chat clock={clock} spots={spots} boxHeight={box.height} maxW={maxW} />}
      {CHAT_COPY_LINES.map((text, idx) => (
        <CopyLine key={text} clock={clock} at={CHAT_COPY_AT + idx * COPY_STEP_MS} text={text} />
      ))}
      <ClosingTitle clock={clock} />
    </View>
  )
}

/** Lays the chat out unseen, to learn where each bubble stands. */
function MeasuredChat({ maxW, onMeasured }: { maxW: number; onMeasured: (spots: Spot[]) => void }) {
  // A ref, so that the banner isn't rendered again for each bubble that reports its place.
  const measured = useRef<Spot[]>([])
  return (
    <View style={styles.measured}>
      {SNS_CHAT.map(([who, text], i) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the chat never changes, and some of its texts repeat
          key={i}
          style={styles[who]}
          onLayout={({ nativeEvent: { layout } }) => {
            const spots = measured.current
            spots[i] = layout
            // Layouts may come in any order, so each goes to its own index. The filter passes over
            // the holes still left, and the chat is handed on once there are none.
            if (spots.filter(Boolean).length === SNS_CHAT.length) onMeasured(spots)
          }}
        >
          <BubbleBody who={who} text={text} maxW={maxW} />
        </View>
      ))}
    </View>
  )
}

type ChatProps = { clock: Animated.Value; spots: Spot[]; boxHeight: number; maxW: number }

function Chat({ clock, spots, boxHeight, maxW }: ChatProps) {
  const scene = chatScene(spots, boxHeight)
  // Text stays sharp on whole pixels: half a one is added, and what is left over taken away.
  const top = curved(clock, 0, CHAT_END, ms => scene.topAt(ms) + PIXEL / 2)
  // With pixels of 0.5, a top of 10.3 becomes 10.55, loses 0.05 and lands on 10.5, the nearest
  // whole pixel.
  const translateY = Animated.subtract(top, Animated.modulo(top, PIXEL))
  const opacity = easedOut(clock, CHAT_DROP_AT, CHAT_DROP_MS, DROP_EASE)
  return (
    <Animated.View style={[styles.chat, { opacity, transform: [{ translateY }] }]}>
      <VisibleBubbles clock={clock} scene={scene} maxW={maxW} />
    </Animated.View>
  )
}

type VisibleProps = { clock: Animated.Value; scene: ReturnType<typeof chatScene>; maxW: number }

function VisibleBubbles({ clock, scene, maxW }: VisibleProps) {
  const range = useClockState(clock, scene.rangeAt)
  return SNS_CHAT.map(([who, text], i) => {
    const spot = scene.spots[i]
    // A bubble out of range isn't mounted at all. Its neighbours don't move when it goes, since
    // each is placed by its own measured y.
    if (!spot || !inRange(range, i)) return null
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: as above
      <Bubble key={i} who={who} text={text} y={spot.y} clock={clock} popsAt={scene.popsAt(spot)} maxW={maxW} />
    )
  })
}

type BodyProps = { who: Speaker; text: string; maxW: number }
type BubbleProps = BodyProps & { y: number; clock: Animated.Value; popsAt: number }

function Bubble({ y, clock, popsAt, ...body }: BubbleProps) {
  const shown = eased(clock, popsAt, POP_MS, POP_EASE)
  // Full by half the progress, and clamped there so that the overshoot can't push it past 1.
  const opacity = shown.interpolate({ inputRange: [0, 0.5], outputRange: [0, 1], extrapolate: 'clamp' })
  // Not clamped, so the overshoot shows: a progress of 1.1 gives a scale of 1.085.
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.15, 1] })
  return (
    <Animated.View style={[styles.placed, placed[body.who], { top: y, opacity, transform: [{ scale }] }]}>
      <BubbleBody {...body} />
    </Animated.View>
  )
}

/**
 * Drawn by both the measuring pass and the show. The same maxW and styles must reach it in both,
 * or a text would wrap differently and no longer fit its measured spot.
 */
function BubbleBody({ who, text, maxW }: BodyProps) {
  const colors = useColors()
  const fills = isLight(colors) ? LIGHT_FILLS : DARK_FILLS
  return (
    <View style={[styles.bubble, corner[who], { maxWidth: maxW, backgroundColor: fills[who] }]}>
      <Text style={[styles.text, { color: colors.soil[900] }]}>{text}</Text>
    </View>
  )
}

/** A line that rises in, stays a while and fades before the next one comes. */
function CopyLine({ clock, at, text }: { clock: Animated.Value; at: number; text: string }) {
  // The line that begins at 13,900 fades from 15,700 to 16,200, just as the next one starts to
  // rise.
  const opacity = easedOut(clock, at + COPY_STEP_MS - COPY_OUT_MS, COPY_OUT_MS)
  return (
    <Animated.View style={[styles.middle, { opacity }]}>
      <RisingCopy clock={clock} at={at} distance={vs(14)}>
        {text}
      </RisingCopy>
    </Animated.View>
  )
}

function ClosingTitle({ clock }: { clock: Animated.Value }) {
  const colors = useColors()
  // At 23,500 this is 300 / 90, so three characters. Without the max, a moment just before the
  // title would give a negative count, and slice would then cut from the end and return most of
  // the text.
  const typed = useClockState(clock, ms => Math.floor(Math.max(0, ms - TITLE_AT) / CHARACTER_MS))
  return (
    <Animated.View style={[styles.middle, { opacity: eased(clock, TITLE_AT, 300, EASE) }]}>
      <Text style={[copyStyle, { color: colors.soil[900] }]}>{CLOSING_TITLE.slice(0, typed)}</Text>
    </Animated.View>
  )
}

/**
 * The gap between bubbles is set in `measured` alone; the show takes it over through the y of each
 * spot.
 */
const styles = StyleSheet.create({
  banner: { flex: 1, overflow: 'hidden' },
  measured: { position: 'absolute', top: 0, left: 0, right: 0, paddingHorizontal: hs(20), gap: vs(17.28), opacity: 0 },
  them: { alignSelf: 'flex-start' },
  me: { alignSelf: 'flex-end' },
  chat: { position: 'absolute', top: 0, left: 0, right: 0 },
  placed: { position: 'absolute' },
  bubble: { borderRadius: vs(23.04), paddingVertical: vs(12.96), paddingHorizontal: vs(18.72) },
  text: { fontFamily: fonts.medium, fontSize: fv(23.04), lineHeight: 1.4 * fv(23.04), letterSpacing: -0.3 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})

/** A bubble grows out of its speaker's side. */
const placed = StyleSheet.create({
  them: { left: hs(20), transformOrigin: 'left center' },
  me: { right: hs(20), transformOrigin: 'right center' },
})

const corner = StyleSheet.create({
  them: { borderTopLeftRadius: vs(7.2) },
  me: { borderTopRightRadius: vs(7.2) },
})
