import { useEffect, useEffectEvent, useLayoutEffect, useReducer, useRef } from 'react'
import { Animated, Easing, type ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { RowScroll } from '@/device/input/scrolling/rowScroll'
import { selectionHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'
import { noteRolling, noteStanding, useWheelRows, WHEEL_ITEM_H, wheelPadFor } from './wheel'

const ROLL_DELAY_MS = 700
const ROLL_MS = 1300
const CARRY_PAUSE_MS = 500
const MAX_REFUSALS = 3

type Props = {
  /** What is chosen here, for screen readers. */
  label?: string
  items: string[]
  index: number
  onChange: (index: number) => void
  flex?: number
  /** The rows before this one are faded and refused. */
  minIndex?: number
  textStyle?: StyleProp<TextStyle>
  /** One more row after the last: a wheel rolled onto it has passed its end, and `onBottomEdge` sets it anew. */
  bottomEdge?: string
  onBottomEdge?: () => void
  /** A row to which the wheel rolls by itself, once, unless the user takes hold of it. */
  autoRollTo?: number
}

/** A wheel of texts that snaps to a row and ticks on every row it passes. */
export function WheelPicker({
  label,
  items,
  index,
  onChange,
  flex = 1,
  minIndex = 0,
  textStyle,
  bottomEdge,
  onBottomEdge,
  autoRollTo,
}: Props) {
  const colors = useColors()
  const visibleRows = useWheelRows()
  const scroll = useRef<ScrollView>(null)
  /** The row where the wheel rests; none before it has first been set. */
  const restsAt = useRef<number | null>(null)
  const tickedAt = useRef(index)
  const autoRoll = useRef<Animated.CompositeAnimation>(undefined)
  const refusals = useRef(0)
  const carriedAt = useRef(0)
  const jumps = useRef(true)
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)

  const rows = bottomEdge === undefined ? items : [...items, bottomEdge]
  const clamped = (row: number) => clamp(row, 0, rows.length - 1)
  const rowAt = (offset: number) => clamped(Math.round(offset / WHEEL_ITEM_H))

  // After every drawing: a wheel that rests elsewhere than on its value goes there.
  useLayoutEffect(() => {
    if (restsAt.current === index) return
    scroll.current?.scrollTo({ y: index * WHEEL_ITEM_H, animated: !jumps.current })
    restsAt.current = index
    tickedAt.current = index
    jumps.current = false
  })

  const tick = (offset: number) => {
    const row = rowAt(offset)
    if (row !== restsAt.current) noteRolling()
    if (row === tickedAt.current) return
    tickedAt.current = row
    selectionHaptic()
  }

  const carry = () => {
    restsAt.current = items.length
    jumps.current = true
    refusals.current = 0
    // One gesture may end here twice: the wheel is put back each time, but its owner told once.
    if (Date.now() - carriedAt.current >= CARRY_PAUSE_MS) {
      carriedAt.current = Date.now()
      onBottomEdge?.()
    }
    drawAgain()
  }

  const rest = (offset: number) => {
    noteStanding()
    const row = rowAt(offset)
    if (row === items.length) return carry()
    const target = Math.max(row, minIndex)
    const isRefused = row < minIndex
    // A wheel that keeps coming to rest on refused rows is left there in the end, with the right value.
    const givesUp = isRefused && refusals.current >= MAX_REFUSALS
    refusals.current = isRefused && !givesUp ? refusals.current + 1 : 0
    restsAt.current = givesUp ? target : row
    if (target !== index) onChange(target)
    else if (restsAt.current !== index) drawAgain()
  }

  const step = (by: number) => {
    const row = index + by
    if (row === items.length) onBottomEdge?.()
    else if (row >= minIndex && row < items.length) onChange(row)
  }

  const showRolling = useEffectEvent((offset: number) => {
    scroll.current?.scrollTo({ y: offset, animated: false })
  })
  const endRoll = useEffectEvent((row: number, isThere: boolean) => {
    noteStanding()
    if (!isThere) return
    restsAt.current = row
    onChange(row)
  })
  const startRoll = useEffectEvent(() => {
    if (autoRollTo === undefined || autoRollTo === index) return
    const offset = new Animated.Value(index * WHEEL_ITEM_H)
    offset.addListener(({ value }) => showRolling(value))
    autoRoll.current = Animated.timing(offset, {
      toValue: clamped(autoRollTo) * WHEEL_ITEM_H,
      delay: ROLL_DELAY_MS,
      duration: ROLL_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    })
    noteRolling(ROLL_DELAY_MS + ROLL_MS)
    autoRoll.current.start(({ finished }) => endRoll(autoRollTo, finished))
  })
  useEffect(() => {
    startRoll()
    return () => autoRoll.current?.stop()
  }, [])

  const inkOf = (row: number) => (row < minIndex ? colors.stone[200] : colors.stone[300])
  return (
    <View style={{ flex }}>
      <RowScroll
        ref={scroll}
        height={WHEEL_ITEM_H * visibleRows}
        rowHeight={WHEEL_ITEM_H}
        label={label}
        value={items[index]}
        onGrab={() => autoRoll.current?.stop()}
        onScroll={event => tick(event.nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        onRest={rest}
        onStep={step}
        contentContainerStyle={{ paddingVertical: wheelPadFor(visibleRows) }}
      >
        {rows.map((text, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the extra row repeats a text
          <View key={row} style={styles.row}>
            <Text
              style={[
                styles.text,
                { color: inkOf(row) },
                textStyle,
                row === index && [styles.chosen, { color: colors.soil[900] }],
              ]}
            >
              {text}
            </Text>
          </View>
        ))}
      </RowScroll>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { height: WHEEL_ITEM_H, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 18 },
  chosen: { fontSize: 20, fontWeight: 700 },
})
