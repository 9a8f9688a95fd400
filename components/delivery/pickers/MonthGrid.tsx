/*
 * Shows one month as a grid of days and lets the reader change it by buttons or sideways swipes.
 * The month is not kept here: it is that of the picked day, so each step moves the pick through
 * `onPick` and the grid follows from the new prop. Buttons and swipes share one `onStep`, which
 * checks the limit and starts the slide. Tapping a day calls `onPick` directly, without a slide.
 */
import { type Dispatch, type SetStateAction, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { ignoreDragClick } from '@/device/input/touch/dragClick'
import { type CalendarDay, isBefore } from '@/domain/time/calendarDay'
import { monthDayText, WEEKDAY_LABELS } from '@/domain/time/dateTexts'
import { canStepMonths, stepMonths, weeksOf } from '@/domain/time/momentPicking'
import { useMonthSlide } from './useMonthSlide'

const SWIPE_START_PX = 10
const SWIPE_PX = 50

/** What a view needs to tell of sideways swipes: 1 for one to the left, −1 to the right. */
function useSwipe(onSwipe: (direction: number) => void) {
  // A ref, since the start of a touch is needed by later events but changes nothing on screen.
  const start = useRef({ x: 0, y: 0 })
  const travel = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({
    dx: pageX - start.current.x,
    dy: pageY - start.current.y,
  })
  return {
    // The capture phase comes before the children, so the start is noted even when a day cell then
    // takes the touch. Returning false leaves the touch to that cell, and taps keep working.
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      start.current = { x: pageX, y: pageY }
      return false
    },
    onMoveShouldSetResponder: (event: GestureResponderEvent) => {
      const { dx, dy } = travel(event)
      // Claims the touch once it goes more than 10 px sideways and further sideways than up or
      // down: 12 across and 5 down is a swipe, 12 across and 15 down is left to others, such as a
      // scrolling parent.
      return Math.abs(dx) > Math.max(SWIPE_START_PX, Math.abs(dy))
    },
    onResponderRelease: (event: GestureResponderEvent) => {
      const { dx } = travel(event)
      // Called for a drag too short to turn the month as well, such as one of 30 px: that was no
      // tap either.
      ignoreDragClick()
      // A finger that moves 60 px to the left gives dx = −60 and so 1, the next month.
      if (Math.abs(dx) >= SWIPE_PX) onSwipe(-Math.sign(dx))
    },
  }
}

/**
 * The sign of `months` gives the direction, and more than one month is drawn with two chevrons.
 * `shift` moves the button to the right, or to the left when negative.
 */
type StepProps = { label: string; months: number; disabled: boolean; shift?: number; onStep: (months: number) => void }

function StepButton({ label, months, disabled, shift = 0, onStep }: StepProps) {
  const { soil } = useColors()
  const chevron = { name: months < 0 ? 'chevron-back' : 'chevron-forward', size: vs(20), color: soil[700] } as const
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={() => onStep(months)}
      style={[styles.step, { left: shift }, disabled && styles.disabled]}
    >
      <FontIcon {...chevron} />
      {Math.abs(months) > 1 && <FontIcon {...chevron} style={styles.secondChevron} />}
    </Pressable>
  )
}

type DayProps = {
  date: CalendarDay
  weekday: number
  isPicked: boolean
  isPast: boolean
  onPick: (date: CalendarDay) => void
}

/**
 * `date.month` counts from 0, hence the + 1 in the label.
 */
function DayCell({ date, weekday, isPicked, isPast, onPick }: DayProps) {
  const { sage, soil, stone, white } = useColors()
  // Used for days that can still be picked; a past day is grey even when it is the picked one.
  const ink = isPicked ? white : soil[900]
  return (
    <Pressable
      role="radio"
      aria-label={`${monthDayText(date.month + 1, date.day)} ${WEEKDAY_LABELS[weekday]}요일`}
      aria-checked={isPicked}
      disabled={isPast}
      onPress={() => onPick(date)}
      style={styles.cell}
    >
      <View style={[styles.circle, isPicked && { backgroundColor: sage[500] }]}>
        <Text style={[styles.day, isPicked && styles.picked, { color: isPast ? stone[200] : ink }]}>{date.day}</Text>
      </View>
    </Pressable>
  )
}

/**
 * `onPick` must accept an updater too: a cell passes a day, a step passes a function of the
 * current day.
 */
type Props = { picked: CalendarDay; today: CalendarDay; onPick: Dispatch<SetStateAction<CalendarDay>> }

/** The month of the picked day. Going to another month takes the pick along; past days can't be picked. */
export function MonthGrid({ picked, today, onPick }: Props) {
  const { red, soil, stone } = useColors()
  const [width, setWidth] = useState(0)
  // The width is 0 until the first layout, so 300 serves as the distance until then.
  const { offset, slide } = useMonthSlide(width || 300)
  const onStep = (months: number) => {
    // Swipes don't pass through the disabled buttons, so the limit has to be checked here as well.
    // A whole year slides just like a month, since only the sign is used.
    if (canStepMonths(picked, months, today))
      slide(Math.sign(months), () => onPick(day => stepMonths(day, months, today)))
  }
  const swipe = useSwipe(onStep)
  const step = (months: number) => ({ months, disabled: !canStepMonths(picked, months, today), onStep })
  // Moves both month buttons towards the title, or away from it when negative. A width of 310
  // gives 36 − 6 × 294 / 49 = 0, and 359 gives −6, which is 6 outwards on each side. Before the
  // layout it is 0.
  const towardsTitle = width && 36 - (6 * (width - 16)) / 49
  const title = `${picked.year}년 ${picked.month + 1}월`
  return (
    <View {...swipe}>
      <View style={styles.header}>
        <StepButton label="이전 해" {...step(-12)} />
        <StepButton label="이전 달" {...step(-1)} shift={towardsTitle} />
        <Text role="heading" aria-live="polite" style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
        <StepButton label="다음 달" {...step(1)} shift={-towardsTitle} />
        <StepButton label="다음 해" {...step(12)} />
      </View>
      <View style={styles.week} aria-hidden>
        {WEEKDAY_LABELS.map(name => (
          <Text key={name} style={[styles.weekday, { color: name === '일' || name === '토' ? red[600] : stone[500] }]}>
            {name}
          </Text>
        ))}
      </View>
      <View style={styles.window} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <Animated.View role="radiogroup" aria-label={title} style={{ transform: [{ translateX: offset }] }}>
          {weeksOf(picked).map((days, week) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a week is its row
            <View key={week} style={styles.week}>
              {days.map((day, weekday) =>
                day === null ? (
                  <View key={WEEKDAY_LABELS[weekday]} style={styles.cell} />
                ) : (
                  <DayCell
                    key={WEEKDAY_LABELS[weekday]}
                    date={{ ...picked, day }}
                    weekday={weekday}
                    isPicked={day === picked.day}
                    isPast={isBefore({ ...picked, day }, today)}
                    onPick={onPick}
                  />
                ),
              )}
            </View>
          ))}
        </Animated.View>
      </View>
    </View>
  )
}

/**
 * `window` cuts off the month while it slides. Weekday names and cells, empty ones included, share
 * the row equally, which keeps the days under their names.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: pv(6) },
  step: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', width: vs(48), height: vs(44) },
  secondChevron: { marginLeft: -vs(13) },
  disabled: { opacity: 0.3 },
  title: { minWidth: vs(120), fontSize: 17, fontWeight: 700, textAlign: 'center' },
  window: { overflow: 'hidden' },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, paddingVertical: pv(6), fontSize: 14, fontWeight: 600, textAlign: 'center' },
  cell: { flex: 1, height: vs(42), alignItems: 'center', justifyContent: 'center' },
  // Clipped, or Android draws a square once the fill comes later than the view.
  circle: {
    width: vs(34),
    height: vs(34),
    borderRadius: vs(17),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  day: { fontSize: 14 },
  picked: { fontWeight: 700 },
})
