/*
 * Draws the moving parts of a word game and the list of words at its end. A word slides down and
 * reports when it lands; one that was missed is redrawn at the landing place as letters flying
 * apart. Places come ready in pixels from the drop, and the caller decides through its props what
 * is caught or missed. Animated styles are built once per mount, and a word or burst renders
 * nothing after its last animation has ended.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useBarPlace } from '@/components/games/kit/barPlace'
import { INK } from '@/components/games/kit/GameScaffold'
import { SummaryIn } from '@/components/games/kit/PopIn'
import { FlipPill, useFlipPill } from '@/components/kit/buttons/FlipPill'
import { useProgress } from '@/components/kit/motion/useProgress'
import { gv, hs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts } from '@/components/kit/theme'
import { MovingView } from '@/device/drawing/movingView'
import { type Drop, lineHeightOf } from '@/domain/games/rain'
import type { WordRainDay } from '@/domain/records/wallet/games'

const EXIT_MS = 300
const BURST_MS = 950
const EXIT_EASE = Easing.out(Easing.cubic)
const BURST_EASE = Easing.out(Easing.poly(5))

/**
 * Passing a larger `from` than `to` runs the value downwards, as the fades do: along(fade, 1, 0)
 * stands at 0.25 when the progress is 0.75.
 */
const along = (progress: Animated.Value, from: number, to: number) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] })

/** The rain has worked out its places in pixels, so the user's text size is left out. */
function useDropText({ size }: Drop) {
  // Dividing cancels the scale that is applied when the text is drawn: size 40 at a scale of 1.25
  // gives a style of 32, which is drawn as 40 again. The line height is worked out from the full
  // size first and then divided in the same way.
  const fontScale = useEffectiveFontScale()
  return [styles.word, { fontSize: size / fontScale, lineHeight: lineHeightOf(size) / fontScale }]
}

type Props = { drop: Drop; isCaught: boolean; spelled: string; onLand: () => void }

/**
 * Two clocks drive the word. `fall` runs while it is uncaught and calls onLand at its end; a catch
 * stops that clock, so no landing is reported, and starts `exit`, which fades and swells the word
 * where it is.
 */
export function FallingWord({ drop, isCaught, spelled, onLand }: Props) {
  const { word, x, top, distance, fallMs } = drop
  const text = useDropText(drop)
  const [isGone, setGone] = useState(false)
  const fall = useProgress(fallMs, { isRunning: !isCaught, onEnd: onLand })
  const exit = useProgress(EXIT_MS, { isRunning: isCaught, easing: EXIT_EASE, onEnd: () => setGone(true) })
  // Built once and bound to the two clocks, so the style stays the same object through the renders
  // that typing causes. The distance is therefore the one from the first render.
  const [motion] = useState(() => ({
    opacity: along(exit, 1, 0),
    transform: [{ translateY: along(fall, 0, distance) }, { scale: along(exit, 1, 1.35) }],
  }))
  // Stands below the hooks, whose number may not differ between renders.
  if (isGone) return null
  // The whole word lies underneath at half opacity, and the spelled part is laid over its
  // beginning at full opacity. A caught word is shown whole, since the typed text has been cleared
  // by then.
  return (
    <MovingView style={{ ...styles.drop, left: x, top, ...motion }}>
      <Text aria-live="polite" style={[text, styles.untyped]}>
        {word}
      </Text>
      <Text aria-hidden style={[text, styles.typed]}>
        {isCaught ? word : spelled}
      </Text>
    </MovingView>
  )
}

/** A missed word, whose letters fly apart. */
export function Burst({ drop }: { drop: Drop }) {
  const text = useDropText(drop)
  const [isGone, setGone] = useState(false)
  // Both clocks last equally long, but the flight is eased so that a letter has gone about 97% of
  // its way at half time (1 − 0.5^5), and spends the rest nearly still while it fades.
  const flight = useProgress(BURST_MS, { easing: BURST_EASE })
  const fade = useProgress(BURST_MS, { onEnd: () => setGone(true) })
  // The random numbers are drawn in the initialiser, once per burst; drawn in the render, they
  // would send the letters elsewhere at each redraw. Spreading the string keeps a Hangul syllable
  // whole, and the place serves as key because a letter may occur twice.
  const [letters] = useState(() =>
    [...drop.word].map((letter, key) => {
      // The angle lies between π and 2π, where the sine is not positive, so letters go up on a
      // screen whose y grows downwards. A draw of 0.5 gives 1.5π: straight up.
      const upwards = Math.PI * (1 + Math.random())
      const reach = 220 + Math.random() * 300
      const transform = [
        { translateX: along(flight, 0, Math.cos(upwards) * reach) },
        { translateY: along(flight, 0, Math.sin(upwards) * reach) },
        {
          rotate: flight.interpolate({
            inputRange: [0, 1],
            outputRange: ['0deg', `${(Math.random() - 0.5) * 320}deg`],
          }),
        },
      ]
      return { key, letter, motion: { opacity: along(fade, 1, 0), transform } }
    }),
  )
  if (isGone) return null
  // Starts at the end of the fall, which is top plus distance.
  return (
    <View aria-hidden style={[styles.drop, styles.burst, { left: drop.x, top: drop.top + drop.distance }]}>
      {letters.map(({ key, letter, motion }) => (
        <MovingView key={key} style={motion}>
          <Text style={text}>{letter}</Text>
        </MovingView>
      ))}
    </View>
  )
}

/** Springs up above the input bar, and fades after a second. */
export function CatchPill({ text }: { text: string }) {
  const { pillBottom } = useBarPlace()
  const { pop, ...pill } = useFlipPill(text)
  useEffect(() => pop(16, 22), [pop])
  // Nothing here starts the fade again, so a further catch needs a newly mounted pill.
  const fade = useProgress(260, { delay: 1000 })
  return (
    <Animated.View
      style={[
        styles.pill,
        { bottom: pillBottom, opacity: along(fade, 1, 0), transform: [{ scale: along(fade, 1, 0.7) }] },
      ]}
    >
      <FlipPill pill={pill} compact />
    </Animated.View>
  )
}

/**
 * A result belongs to the word at the same index. A word without a result is dimmed like a missed
 * one, and the words have to differ from one another because they are the keys.
 */
export function RainSummary({ words, results }: Pick<WordRainDay, 'words' | 'results'>) {
  const { safeTop } = useBarPlace()
  return (
    <SummaryIn style={[styles.summary, { top: safeTop + gv(96) }]}>
      {words.map((word, index) => (
        <Text key={word} style={[styles.word, styles.listed, !results[index] && styles.missed]}>
          {word}
        </Text>
      ))}
    </SummaryIn>
  )
}

/**
 * What lies over the game has pointerEvents set to none, so touches pass through to what is below.
 */
const styles = StyleSheet.create({
  drop: { position: 'absolute', pointerEvents: 'none' },
  word: { fontFamily: fonts.letter, letterSpacing: -1, color: INK },
  untyped: { opacity: 0.5 },
  typed: { position: 'absolute' },
  burst: { flexDirection: 'row' },
  pill: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  summary: {
    position: 'absolute',
    left: hs(48),
    right: hs(48),
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: gv(18),
    pointerEvents: 'none',
  },
  listed: { width: '50%', fontSize: 28, lineHeight: 38, textAlign: 'center' },
  missed: { opacity: 0.2 },
})
