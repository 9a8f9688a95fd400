/*
 * Plays a timed show in which one clock drives everything. Large year and month wheels roll at the
 * top and bottom edges while three words push each other along around a line; then the words
 * dissolve letter by letter, the numbers leave, and a closing sentence rises in. The clock waits
 * for the banner's first real layout, as sizes and positions are computed from it. Each part
 * derives its opacity and place from the clock's time, so the constants below, in milliseconds,
 * form one timetable and have to be changed together.
 */
import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { digitEm } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts, useColors } from '@/components/kit/theme'
import { twoDigits } from '@/domain/time/isoDate'
import {
  END_MS,
  GOT_AT,
  LEAVE_AT,
  LINE_AT,
  monthsRolled,
  PUSH_MS,
  pushEase,
  ROLL0,
  stackTops,
  YEARS,
  yearRow,
} from './dateWheel'
import { RisingCopy } from './RisingCopy'
import { curved, eased, easedOut, OUT_CUBIC, sampled, useShowClock } from './showClock'

const WHEEL_WORDS = ['지금', '곧', '먼 훗날'] as const
const WORD0_AT = 1000
const WORD_FADE_MS = 1200
const LINE_DRAW_MS = 900
/**
 * Each character starts to dissolve between 19,200 and 21,600 and takes 900, so the last is gone
 * by 22,500, just before the copy begins at 22,900.
 */
const OUT_AT = 19200
const CHAR_SPREAD_MS = 2400
const CHAR_FADE_MS = 900

/**
 * The last piece starts 3000 later and takes 700, so the sentence is complete at 26,600.
 */
const COPY_AT = 22900
const TOKEN_IN_MS = 700
/** The closing copy, line by line, and when each piece of it rises in. */
const COPY_TOKENS = [
  [
    { text: '지금,', at: COPY_AT },
    { text: '곧', at: COPY_AT + 700 },
  ],
  [
    { text: '그리고', at: COPY_AT + 1700 },
    { text: '먼 훗날에도', at: COPY_AT + 1700 },
  ],
  [{ text: '전해집니다', at: COPY_AT + 3000 }],
]

const NUM_AT = 2200
const NUM_IN_MS = 700
const FADE_OUT_MS = 1000
/**
 * The clock has to run past `END_MS`, or the numbers would never finish fading out.
 */
const SHOW_MS = END_MS + FADE_OUT_MS

const WORD_SIZE = vs(92)
/**
 * Serves as the height of a row, the line height of its characters and the measure for stacking
 * the words, which have to agree.
 */
const LINE_H = 1.25 * WORD_SIZE
const GAP_H = vs(22)
/** The height of a number's row, in shares of its font size. */
const ROW_EM = 1.1

/**
 * The thirteenth row repeats January, so that December can roll on into it. At row 12 the wheel
 * jumps back to row 0, which looks the same.
 */
const MONTH_LABELS = [...Array.from({ length: 12 }, (_, i) => twoDigits(i + 1)), '01']

type Clock = { clock: Animated.Value }
type Box = { width: number; height: number }

/** A letter can arrive now, soon or far in the future: the months roll by, ever faster, until it is said. */
export function DateWheelBanner() {
  const [box, setBox] = useState<Box>()
  // The clock is told to run only once there is a box.
  const clock = useShowClock(SHOW_MS, box !== undefined)
  return (
    <View
      accessible
      role="img"
      aria-label="지금, 곧 그리고 먼 훗날에도 전해집니다"
      onLayout={({ nativeEvent: { layout } }) => {
        // An empty layout is ignored, as the font size and the positions would collapse to
        // nothing.
        if (layout.width > 0 && layout.height > 0) setBox(layout)
      }}
      style={styles.banner}
    >
      {box && <Numbers clock={clock} {...box} />}
      {box && <Words clock={clock} height={box.height} />}
      <View style={styles.middle}>
        {COPY_TOKENS.map(tokens => (
          <View key={tokens[0]?.text} style={styles.tokens}>
            {tokens.map(({ text, at }) => (
              <RisingCopy key={text} clock={clock} at={at} ms={TOKEN_IN_MS} distance={vs(28)}>
                {text}
              </RisingCopy>
            ))}
          </View>
        ))}
      </View>
    </View>
  )
}

/** The year looks in at the top edge and the month at the bottom edge. */
function Numbers({ clock, width, height }: Clock & Box) {
  const colors = useColors()
  // Kept from the first render, so that passing midnight during the show doesn't shift the wheels.
  const [today] = useState(() => new Date())
  const years = Array.from({ length: YEARS }, (_, i) => String(today.getFullYear() + i))

  // At the end a month takes only two frames.
  const months = Animated.add(curved(clock, ROLL0, SHOW_MS, monthsRolled, 10), today.getMonth())
  // It goes straight from month to month.
  const year = months.interpolate(sampled(0, 12 * YEARS, 12 * YEARS, yearRow))

  // Four digits share 80% of the width: in a banner 400 wide each gets 80. The font size then
  // follows from how wide a digit is in that font.
  const digitW = (0.8 * width) / 4
  const size = digitW / digitEm(styles.number, 0)
  const rowH = ROW_EM * size
  // The product is 0 before the numbers come, 1 while they stand and 0 again after they leave. The
  // slide uses it too, so they go out the way they came in.
  const shown = Animated.multiply(eased(clock, NUM_AT, NUM_IN_MS, OUT_CUBIC), easedOut(clock, END_MS, FADE_OUT_MS))
  const slidFrom = (distance: number) => ({
    opacity: shown,
    transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] }) }],
  })
  // A fifth of the row lies beyond the banner's edge. With rows of 100 the window spans -20 to 80,
  // and the slide of -1.2 rows starts it at -140 to -40, out of sight.
  const yearWindow = { top: -0.2 * rowH, width: 1.3 * 4 * digitW, height: rowH }
  // The mirror image at the bottom: in a banner 800 high, rows of 100 span 720 to 820.
  const monthWindow = { top: height - 0.8 * rowH, width: 1.5 * 2 * digitW, height: rowH }
  return (
    <>
      <Animated.View style={[styles.window, yearWindow, slidFrom(-1.2 * rowH)]}>
        <Wheel labels={years} row={year} size={size} />
      </Animated.View>
      <Animated.View style={[styles.window, monthWindow, slidFrom(1.2 * rowH)]}>
        <Wheel labels={MONTH_LABELS} row={Animated.modulo(months, 12)} size={size} />
        <EdgeFade edge="top" size={0.45 * rowH} color={colors.card} />
      </Animated.View>
    </>
  )
}

/**
 * A column of labels moved up by `row` times the height of a row. A fraction stands between two
 * labels: row 2.5 with a height of 110 shifts it by -275.
 */
function Wheel({ labels, row, size }: { labels: string[]; row: Animated.Animated; size: number }) {
  const colors = useColors()
  const fontScale = useEffectiveFontScale()
  const height = ROW_EM * size
  // Text grows with the font scale, so it is divided out beforehand. Otherwise the digits would
  // outgrow their rows, whose height is fixed.
  const font = { fontSize: size / fontScale, lineHeight: height / fontScale, color: colors.soil[100] }
  return (
    <Animated.View style={{ transform: [{ translateY: Animated.multiply(row, -height) }] }}>
      {labels.map((label, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a label is its row
        <Text key={i} style={[styles.number, font, { height }]}>
          {label}
        </Text>
      ))}
    </Animated.View>
  )
}

function Words({ clock, height }: Clock & { height: number }) {
  const colors = useColors()
  const [now, soon, later] = WHEEL_WORDS
  // The words and the line take their places from the same function, so they move as one stack.
  // The curve covers the time from the first push to the end of the last.
  const topOf = (place: keyof ReturnType<typeof stackTops>) =>
    curved(clock, GOT_AT, LEAVE_AT + PUSH_MS, ms => stackTops(ms, height, LINE_H, GAP_H)[place])
  // The line is drawn from its middle outwards, and fades from 20,400 to 21,600 while the
  // characters around it dissolve.
  const line = {
    opacity: easedOut(clock, OUT_AT + 1200, 1200),
    transform: [{ translateY: topOf('line') }, { scaleX: eased(clock, LINE_AT, LINE_DRAW_MS, OUT_CUBIC) }],
  }
  // The first word fades in by itself; the other two appear in step with the pushes that make room
  // for them.
  return (
    <>
      <WordRow clock={clock} text={now} top={topOf('now')} opacity={eased(clock, WORD0_AT, WORD_FADE_MS)} />
      <WordRow clock={clock} text={soon} top={topOf('soon')} opacity={eased(clock, GOT_AT, PUSH_MS, pushEase)} />
      <Animated.View style={[styles.line, { backgroundColor: colors.soil[900] }, line]} />
      <WordRow clock={clock} text={later} top={topOf('later')} opacity={eased(clock, LEAVE_AT, PUSH_MS, pushEase)} />
    </>
  )
}

type RowProps = Clock & {
  text: string
  top: Animated.AnimatedInterpolation<number>
  opacity: Animated.AnimatedInterpolation<number>
}

/**
 * Characters serve as keys, so a word must not contain the same one twice.
 */
function WordRow({ clock, text, top, opacity }: RowProps) {
  return (
    <Animated.View style={[styles.row, { opacity, transform: [{ translateY: top }] }]}>
      {[...text].map(character => (
        <DissolvingCharacter key={character} clock={clock} character={character} />
      ))}
    </Animated.View>
  )
}

function DissolvingCharacter({ clock, character }: Clock & { character: string }) {
  const colors = useColors()
  // Drawn once and kept, as a new random time on each render would make the character flicker.
  const [at] = useState(() => OUT_AT + Math.random() * CHAR_SPREAD_MS)
  return (
    <Animated.View style={{ opacity: easedOut(clock, at, CHAR_FADE_MS) }}>
      <Text style={[styles.character, { color: colors.soil[900] }]}>{character === ' ' ? '\u00A0' : character}</Text>
    </Animated.View>
  )
}

/**
 * Rows and line all start at top 0 and get their place from `translateY` alone. The window's
 * hidden overflow is what reduces a wheel to a single number.
 */
const styles = StyleSheet.create({
  banner: { flex: 1, overflow: 'hidden' },
  window: { position: 'absolute', alignSelf: 'center', overflow: 'hidden' },
  number: { fontFamily: fonts.medium, letterSpacing: 0, textAlign: 'center' },
  row: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: LINE_H,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  character: { fontFamily: fonts.letter, fontSize: WORD_SIZE, lineHeight: LINE_H, letterSpacing: -4 },
  line: { position: 'absolute', top: 0, left: 0, right: 0, height: 2 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  tokens: { flexDirection: 'row', gap: 10 },
})
