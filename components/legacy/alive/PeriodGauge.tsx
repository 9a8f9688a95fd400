/*
 * Turns touches, arrow keys and accessibility actions into a number of days between `PERIOD_MIN`
 * and `PERIOD_MAX`. The days themselves belong to the parent: each input ends in `choose`, which
 * reports to `onChange`, and the bar is drawn from the `days` that come back. A touch first
 * records where the bar begins, and later moves are measured from there.
 */
import { useRef } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { stepActions } from '@/device/input/touch/stepActions'
import { mediumHaptic } from '@/device/system/haptics'
import { PERIOD_MAX, PERIOD_MIN } from '@/domain/legacy/aliveCheck'
import { aliveVeluColor } from '@/domain/legacy/aliveColors'
import { clamp } from '@/domain/math/clamp'
import { DAY_MS } from '@/domain/time/calendarDay'

const SPAN = PERIOD_MAX - PERIOD_MIN
const SNAP_EVERY = 10
const SNAP_REACH = 0.7
const THUMB = 40
const BAR = 20

/** The days at a share of the gauge's length. Round tens catch a little more than their neighbours. */
function valueFromFrac(frac: number) {
  const days = PERIOD_MIN + clamp(frac, 0, 1) * SPAN
  const ten = Math.round(days / SNAP_EVERY) * SNAP_EVERY
  return Math.abs(ten - days) <= SNAP_REACH ? ten : Math.round(days)
}

const yes = () => true
const no = () => false

/** A bar in the colour that the countdown has with so many days left. */
export function PeriodGauge({ days, onChange }: { days: number; onChange: (days: number) => void }) {
  const { soil, white } = useColors()
  const [size, measure] = useMeasuredSize()
  const barLeft = useRef(0)

  const choose = (chosen: number) => {
    // Ticks on arriving at a ten, not on each move while the finger rests there.
    if (chosen !== days && chosen % SNAP_EVERY === 0) mediumHaptic()
    onChange(chosen)
  }
  const follow = ({ nativeEvent: { pageX } }: GestureResponderEvent) => {
    // Without a measured width there is nothing to divide by, so the touch is ignored. The bar is
    // one thumb shorter than the view, by the padding of half a thumb at either end.
    if (size) choose(valueFromFrac((pageX - barLeft.current) / (size.width - THUMB)))
  }
  const grab = (event: GestureResponderEvent) => {
    // Page position less position in the view gives the view's left edge; half a thumb further the
    // bar begins. This relies on the bar's `pointerEvents: 'none'`, which keeps `locationX`
    // relative to the whole view.
    barLeft.current = event.nativeEvent.pageX - event.nativeEvent.locationX + THUMB / 2
    follow(event)
  }
  const step = (by: number) => choose(clamp(days + by, PERIOD_MIN, PERIOD_MAX))
  // Down is subtracted, so a step down lowers the days as a step right raises them.
  const view = useArrowKeys((right, down) => step(right - down))

  const filled = `${((days - PERIOD_MIN) / SPAN) * 100}%` as const
  return (
    <View
      ref={view}
      accessible
      tabIndex={0}
      role="slider"
      aria-label="안부 확인 주기"
      aria-valuemin={PERIOD_MIN}
      aria-valuemax={PERIOD_MAX}
      aria-valuenow={days}
      aria-valuetext={`${days}일`}
      {...stepActions(step)}
      onLayout={measure}
      onStartShouldSetResponder={yes}
      onResponderTerminationRequest={no}
      onResponderGrant={grab}
      onResponderMove={follow}
      style={styles.touchArea}
    >
      <View style={[styles.bar, { backgroundColor: soil[25] }]}>
        <View style={[styles.bar, { width: filled, backgroundColor: aliveVeluColor(days * DAY_MS) }]} />
        <View style={[styles.thumb, { left: filled, backgroundColor: white }]} />
      </View>
    </View>
  )
}

/**
 * The negative margin centres the thumb on the end of the filled part, and the padding leaves room
 * for its overhang at both ends.
 */
const styles = StyleSheet.create({
  touchArea: { height: THUMB, justifyContent: 'center', paddingHorizontal: THUMB / 2, borderRadius: THUMB / 2 },
  bar: { height: BAR, borderRadius: BAR / 2, pointerEvents: 'none' },
  thumb: {
    position: 'absolute',
    top: (BAR - THUMB) / 2,
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    boxShadow: '0 2px 10px rgba(0,0,0,0.2)',
  },
})
