/*
 * Shows a moving band with an estimated percentage while suggestions are being made. The row opens
 * and closes the room for the band and fades its content; inside, the ticker reads the clock,
 * measures the text once at its longest, and gives that width to the track. The track brings the
 * text in from the right and then loops by exactly one unit. Clock and track both stop while the
 * screen isn't active.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useLoop } from '@/components/kit/motion/loop'
import { useFade } from '@/components/kit/motion/useFade'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { fv, SCREEN_SCALE, useContentWidth, vs } from '@/components/kit/scale'
import { useOnScreen, useScreenActive } from '@/components/kit/screens/active'
import { Text } from '@/components/kit/text/Text'
import { MEASURING } from '@/components/kit/text/textStyle'
import { fonts, lightColors, SPARKLE_COLOR } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { MovingView } from '@/device/drawing/movingView'

const MESSAGE = '벨루가 편지를 더 준비하고 있어요'
const HEIGHT = vs(36)
const STAR = vs(18)
const [STAR_GAP, UNIT_GAP] = [vs(4), vs(20)]
const INK = lightColors.soil[900]
const OPENING_MS = 260
/**
 * 45 px a second at a scale of 1. Durations are worked out from it, so the speed is the same for
 * each width of screen and text.
 */
const PX_PER_MS = (45 * SCREEN_SCALE) / 1000
const TICK_MS = 150
const MS_PER_SUGGESTION = 3000
const [LEAST_EXPECTED, USUAL_TOTAL] = [2, 8]

/** A clock in place of a measured progress: it slows down, and never reaches 100. */
function usePercent(total: number | null) {
  const [percent, setPercent] = useState(0)
  // Fixed on the first render, so a total that becomes known later doesn't make the percentage
  // jump. A total of 8, or none, gives 24 seconds; a total of 1 is raised to 2 and gives 6.
  const [{ start, tau }] = useState(() => ({
    start: Date.now(),
    tau: Math.max(LEAST_EXPECTED, total ?? USUAL_TOTAL) * MS_PER_SUGGESTION,
  }))
  const isActive = useScreenActive()
  useEffect(() => {
    if (!isActive) return
    // With 24 seconds as `tau` it reads 63 after 24 seconds and 86 after 48. It is worked out from
    // the start time and not added up, so after a pause it catches up at the next tick.
    const ticking = setInterval(() => setPercent(Math.round(99 * (1 - Math.exp((start - Date.now()) / tau)))), TICK_MS)
    return () => clearInterval(ticking)
  }, [isActive, start, tau])
  return percent
}

/** The same words over and over: they come in from the right, and flow on without a seam. */
function Track({ message, textWidth }: { message: string; textWidth: number }) {
  const width = useContentWidth()
  // One star, its text and the gap to the next unit. With a text of 238 at a scale of 1 it is 18 +
  // 4 + 238 + 20 = 280. A width of 390 then needs ceil(390 / 280) + 1 = 3 units: shifted by a
  // whole period, the remaining 560 still cover the band.
  const period = STAR + STAR_GAP + textWidth + UNIT_GAP
  const isActive = useScreenActive()
  // A loop goes back to the value that it was made with.
  const [flow] = useState(() => new Animated.Value(0))
  const [hasEntered, setEntered] = useState(false)
  // A layout effect sets the starting place before the first paint; otherwise the track could
  // flash at 0 before it enters.
  useLayoutEffect(() => {
    if (!isActive) return
    // First from the right edge to 0, then from 0 to one period left, where the next unit stands
    // exactly where the first began.
    const [from, toValue] = hasEntered ? [0, -period] : [width, 0]
    const duration = (from - toValue) / PX_PER_MS
    const pass = Animated.timing(flow, { toValue, duration, easing: Easing.linear, useNativeDriver: NATIVE_DRIVER })
    const move = hasEntered ? Animated.loop(pass) : pass
    flow.setValue(from)
    // A stopped move reports finished as false. An entrance that is cut short therefore starts
    // over from the right, while one that has ended goes straight to the loop.
    move.start(({ finished }) => finished && setEntered(true))
    return () => move.stop()
  }, [isActive, hasEntered, flow, width, period])
  const turn = useLoop({ toValue: 1, duration: 1800, easing: Easing.linear, pauseMs: 300 })
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  return (
    <MovingView style={{ ...styles.track, transform: [{ translateX: flow }] }}>
      {Array.from({ length: Math.ceil(width / period) + 1 }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the units are all alike
        <View key={place} style={[styles.unit, { width: period }]}>
          <MovingView style={{ transform: [{ rotate }] }}>
            <SparkleIcon size={STAR} color={INK} />
          </MovingView>
          <Text numberOfLines={1} style={styles.text}>
            {message}
          </Text>
        </View>
      ))}
    </MovingView>
  )
}

function Ticker({ total }: { total: number | null }) {
  const percent = usePercent(total)
  // Measured on a hidden text with 99%, the widest the label is expected to be. The period then
  // stays the same as the digits change, and the running animation isn't restarted at each tick.
  const [longest, measure] = useMeasuredSize()
  const band = useRef<View>(null)
  const isOnScreen = useOnScreen(band)
  return (
    <View accessible ref={band} role="progressbar" aria-label={MESSAGE} aria-valuenow={percent} style={styles.band}>
      <View aria-hidden style={MEASURING}>
        <Text onLayout={measure} style={styles.text}>{`${MESSAGE} · 99%`}</Text>
      </View>
      {longest && isOnScreen && (
        <Track message={total === null ? MESSAGE : `${MESSAGE} · ${percent}%`} textWidth={Math.ceil(longest.width)} />
      )}
    </View>
  )
}

type Props = {
  active: boolean
  /** Its place stays when it has gone: what lies beneath may be being read, and must not move. */
  keepsRoom: boolean
  /** How many suggestions there will be, once that is known. */
  total: number | null
}

/** A band that runs while suggestions are made from the photo library. */
export function SuggestionProgressRow({ active, keepsRoom, total }: Props) {
  const opacity = useFade(active, OPENING_MS, OPENING_MS)
  const hasRoom = active || keepsRoom
  const [opening] = useState(() => new Animated.Value(0))
  // Outlives `hasRoom` while the room closes, so that the closing can be seen before the row is
  // removed.
  const [isShown, setShown] = useState(hasRoom)
  // Set during rendering, so the row is already there when the opening animation starts.
  if (hasRoom && !isShown) setShown(true)
  useEffect(() => {
    const easing = Easing.out(Easing.cubic)
    // The height is a layout property, which the native driver can't animate.
    const move = Animated.timing(opening, {
      toValue: hasRoom ? 1 : 0,
      duration: OPENING_MS,
      easing,
      useNativeDriver: false,
    })
    // If the room is wanted again while it closes, the stopped move doesn't count as finished and
    // the row stays mounted.
    move.start(({ finished }) => finished && setShown(hasRoom))
    return () => move.stop()
  }, [hasRoom, opening])
  if (!isShown) return null
  return (
    <Animated.View style={[styles.room, { height: Animated.multiply(opening, vs(12) + HEIGHT) }]}>
      {opacity && (
        <Animated.View style={{ opacity }}>
          <Ticker total={total} />
        </Animated.View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  room: { overflow: 'hidden' },
  band: { height: HEIGHT, marginTop: vs(12), overflow: 'hidden', backgroundColor: SPARKLE_COLOR },
  track: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row' },
  unit: { flexDirection: 'row', alignItems: 'center', gap: STAR_GAP },
  text: { fontFamily: fonts.medium, fontSize: fv(14), letterSpacing: -0.3, color: INK },
})
