/*
 * Types the start of a letter to a called name, then fades the page out while two lines of copy
 * rise, and ends with an offer of help and a turning sparkle. The name is loaded first;
 * writingScene turns it into typing steps and the times of what follows, and the clock starts once
 * the name is there. The page, the copy and the help lie in layers over each other and are told
 * apart by their opacity, so their times have to come from the same scene.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useLoop } from '@/components/kit/motion/loop'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { FONT_SCALE, SCREEN_SCALE, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { RANDOM_NAMES } from '@/data/examples/randomNames'
import { oneOf } from '@/domain/math/draw'
import { vocative } from '@/domain/people/names'
import { loadRecentRecipientNames } from '@/stores/people/recentRecipients'
import { RisingCopy } from './RisingCopy'
import { EASE, eased, easedOut, useClockState, useShowClock } from './showClock'
import { COPY_OUT_MS, writingScene } from './writingScene'

const BLOCK_OUT_MS = 2200
const SPARKLE_IN_MS = 400
const BLINK_MS = 500
const RISE = vs(22)

/** Someone the user writes to, or anyone, as they are called; empty until it is known. */
function useCalledName() {
  const [called, setCalled] = useState('')
  useEffect(() => {
    // The banner may be left before the names are loaded; the flag then keeps the late answer from
    // setting a name.
    let isGone = false
    loadRecentRecipientNames().then(recent => {
      const names = recent.length > 0 ? recent : RANDOM_NAMES
      if (!isGone) setCalled(vocative(oneOf(names) ?? ''))
    })
    return () => {
      isGone = true
    }
  }, [])
  return called
}

/** The beginning of a letter types itself and stops there; then help is offered. */
export function WriteIntroBanner() {
  const called = useCalledName()
  const scene = writingScene(called)
  // The scene is also made for the empty name of the first render. Holding the clock until a name
  // is set means that the typing begins with the scene it belongs to.
  const clock = useShowClock(scene.sparkleAt + SPARKLE_IN_MS, called !== '')
  // The sparkle is mounted at its moment, so its first turn starts as it fades in and not long
  // before, unseen.
  const isSparkling = useClockState(clock, ms => ms >= scene.sparkleAt)
  return (
    <View accessible role="img" aria-label="첫 문장이 막막할 때 AI가 도와드려요" style={styles.banner}>
      <Animated.View
        style={[styles.page, { opacity: easedOut(clock, scene.copyAt, BLOCK_OUT_MS, Easing.inOut(Easing.quad)) }]}
      >
        <Writing clock={clock} called={called} steps={scene.steps} />
      </Animated.View>
      <Animated.View style={[styles.middle, { opacity: easedOut(clock, scene.copyOutAt, COPY_OUT_MS, EASE) }]}>
        <RisingCopy clock={clock} at={scene.copyAt} distance={RISE}>
          첫 문장이
        </RisingCopy>
        <RisingCopy clock={clock} at={scene.secondCopyAt} distance={RISE}>
          막막할 때
        </RisingCopy>
      </Animated.View>
      <View style={styles.middle}>
        <View>
          <RisingCopy clock={clock} at={scene.helpAt} distance={RISE}>
            <Text style={styles.ai}>AI</Text>가 도와드려요
          </RisingCopy>
          <Animated.View style={[styles.sparkle, { opacity: eased(clock, scene.sparkleAt, SPARKLE_IN_MS, EASE) }]}>
            {isSparkling && <Sparkle />}
          </Animated.View>
        </View>
      </View>
    </View>
  )
}

type WritingProps = { clock: Animated.Value; called: string; steps: ReturnType<typeof writingScene>['steps'] }

function Writing({ clock, called, steps }: WritingProps) {
  const colors = useColors()
  const contentWidth = useContentWidth()
  const textScale = useEffectiveFontScale()
  // Steps must be in order of time, as the last one already begun is taken. Before the first step
  // this is -1, which finds no step: the lines are then empty and have no cursor.
  const stepAt = (ms: number) => steps.findLastIndex(({ at }) => at <= ms)
  const step = steps[useClockState(clock, stepAt)]
  // Each step shows the cursor and lets it blink anew.
  const isCursorOn = useClockState(clock, ms => (ms - (steps[stepAt(ms)]?.at ?? 0)) % (2 * BLINK_MS) < BLINK_MS)

  // A long name is written smaller, so that it fits with its comma at every text size.
  const characters = Math.max(5, [...called].length + 1)
  const userScale = textScale / FONT_SCALE
  // With a content width of 400 and all scales at 1, five characters would allow 80, so 52 is
  // taken; a name of nine and its comma allow 352 / 8.8 = 40. A user scale of 2 halves that to 20,
  // as the text is then drawn twice as large.
  const size = Math.min(52, (contentWidth - 48) / (characters * 0.88) / SCREEN_SCALE / userScale)
  const fontSize = Math.round((size * SCREEN_SCALE) / FONT_SCALE)
  const lineHeight = Math.round(fontSize * 1.3)
  const letterSpacing = (-3 * SCREEN_SCALE) / FONT_SCALE
  // A View doesn't grow with the text size as Text does, so the cursor has the user's scale
  // multiplied in here, and the lines below have theirs in minHeight.
  const cursorHeight = Math.round(size * SCREEN_SCALE * userScale * 0.86) + vs(8)

  // The third line has no text but keeps its height, and is there for the cursor to move to. Lines
  // are counted from 1 in a step, hence i + 1.
  return [step?.name, step?.greeting, ''].map((text, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a page keep their places
    <View key={i} style={[styles.line, { minHeight: Math.round(lineHeight * textScale) }]}>
      {text && (
        <Text
          numberOfLines={1}
          // The space between letters is narrowed after the last one too.
          style={[
            styles.written,
            { fontSize, lineHeight, letterSpacing, marginRight: -letterSpacing, color: colors.soil[900] },
          ]}
        >
          {text}
        </Text>
      )}
      {step?.line === i + 1 && isCursorOn && (
        <View style={[styles.cursor, { height: cursorHeight, backgroundColor: colors.soil[900] }]} />
      )}
    </View>
  ))
}

function Sparkle() {
  const turn = useLoop({ toValue: 1, duration: 2600, pauseMs: 2000 })
  // Two whole turns end at the angle they began with, so the loop starts over without a jump.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '720deg'] })
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <SparkleIcon size={vs(24)} color={SPARKLE_COLOR} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  banner: { flex: 1, overflow: 'hidden' },
  page: { position: 'absolute', top: 80 + vs(70), left: 24, right: 12 },
  line: { flexDirection: 'row', alignItems: 'center' },
  written: { fontFamily: fonts.letter },
  cursor: { width: 4, borderRadius: 1, marginLeft: vs(4) + 2 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  ai: { fontFamily: fonts.light, fontSize: 36, letterSpacing: 1, lineHeight: 50 },
  sparkle: { position: 'absolute', top: -vs(10), right: -vs(28) },
})
