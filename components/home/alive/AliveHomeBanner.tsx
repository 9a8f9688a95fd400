/*
 * Draws the home card that leads to the daily hello, with moving dots behind its text. Three
 * things run side by side: an entrance played once after mounting, a check of whether the card is
 * being watched, which switches the dots' `active`, and an emoji drawn anew when the user returns.
 * The time chips look after their own data.
 */
import { router } from 'expo-router'
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { pv, vs } from '@/components/kit/scale'
import { useOnScreen, useScreenActive } from '@/components/kit/screens/active'
import { useReturns } from '@/components/kit/screens/useReturns'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, darkColors, homeCardOf, isLight, radius, spacing, useColors } from '@/components/kit/theme'
import { CHEER_EMOJIS } from '@/data/emoji/cheerEmojis'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { ALIVE_HELLO } from '@/domain/games/chargeContents'
import { draw } from '@/domain/math/draw'
import { halfwayTo } from '@/domain/wallet/shades'
import { useChargeColors } from '@/services/games/chargeProgress'
import { AliveChips } from './AliveChips'
import { PhysicsDots } from './PhysicsDots'

const ENTER_AFTER_MS = 350
const IN_VIEW_SHARE = 0.4
const SEEN_AFTER_MS = 1000

const randomCheerEmoji = () => draw(CHEER_EMOJIS, 1).join()

/** The card springs up, and its dots pop in one after another. */
function useEntrance() {
  // Made once and kept in state, so that renders in between don't reset the animation; as the
  // object never changes, the effect below runs once per mount.
  const [entrance] = useState(() => ({
    opacity: new Animated.Value(0),
    scale: new Animated.Value(0.9),
    dotScale: Array.from({ length: 4 }, () => new Animated.Value(0)),
  }))
  useEffect(() => {
    const whole = { toValue: 1, useNativeDriver: NATIVE_DRIVER }
    const timer = setTimeout(() => {
      tapHaptic()
      Animated.timing(entrance.opacity, { ...whole, duration: 180 }).start()
      Animated.spring(entrance.scale, { ...whole, speed: 14, bounciness: 18 }).start()
      for (const [i, dot] of entrance.dotScale.entries()) {
        // The delays are 140, 230, 320 and 410 ms, so the last dot starts about 760 ms after
        // mounting, the first 350 ms being the timer's.
        Animated.spring(dot, { ...whole, speed: 12, bounciness: 20, delay: 140 + 90 * i }).start()
      }
    }, ENTER_AFTER_MS)
    // A card that goes away before the timer fires gives no haptic and starts no animation.
    return () => clearTimeout(timer)
  }, [entrance])
  return entrance
}

/** Whether a view is in sight. The first time, that counts only after a moment, so that nobody scrolls past the jump. */
function useIsWatched(view: RefObject<View | null>) {
  const isActive = useScreenActive()
  // At least the given share of the view must show, and the screen itself must be active: a card
  // on a covered screen doesn't count.
  const isInView = useOnScreen(view, IN_VIEW_SHARE) && isActive
  const isSeen = useElapsed(SEEN_AFTER_MS, isInView)
  // `isInView` is asked again, so that the dots stop as soon as the card leaves the sight, even
  // when the wait is long over.
  return isSeen && isInView
}

/** Asks for the daily sign of life. */
export function AliveHomeBanner() {
  const { titleLines, descLines, rewardMl, route } = ALIVE_HELLO
  const colors = useColors()
  const color = useChargeColors().colorOf(ALIVE_HELLO)
  const { opacity, scale, dotScale } = useEntrance()
  // Measured to tell whether the card is in sight. Its view has `collapsable={false}` because
  // Android may otherwise drop a view that only lays out its children, leaving nothing to measure.
  const place = useRef<View>(null)
  const isWatched = useIsWatched(place)
  // The function itself is passed, not its result, so the emoji is drawn once at mounting and not
  // at every render.
  const [emoji, setEmoji] = useState(randomCheerEmoji)
  useReturns(useCallback(() => setEmoji(randomCheerEmoji()), []))

  const ink = { color: colors.soil[900] }
  // The same ink as the title's would compete with it; this one is see-through, dark on the light
  // card and white on the dark.
  const softInk = { color: isLight(colors) ? 'rgba(26,29,33,0.7)' : 'rgba(255,255,255,0.72)' }
  return (
    <View ref={place} collapsable={false} style={styles.place}>
      <Animated.View style={{ opacity, transform: [{ scale }] }}>
        <PressCard
          aria-label="안부 확인하러 가기"
          onPress={() => router.push(route)}
          style={[styles.card, { backgroundColor: homeCardOf(colors) }]}
        >
          <PhysicsDots
            active={isWatched}
            dotScale={dotScale}
            color={isLight(colors) ? color : halfwayTo(color, darkColors.soil[25])}
          />
          <Text style={[styles.title, ink]}>{`${titleLines.join('\n')} ${emoji}`}</Text>
          <Text style={[styles.description, softInk]}>{descLines.join('\n')}</Text>
          <Text style={[styles.reward, ink]}>{`+${rewardMl}ml`}</Text>
          <AliveChips />
        </PressCard>
      </Animated.View>
    </View>
  )
}

/**
 * The card clips its content, so dots can't show beyond the round corners. The least height leaves
 * room for the chips to sink to the bottom, and the reward is placed absolutely, out of the flow
 * of the texts.
 */
const styles = StyleSheet.create({
  place: { marginTop: pv(16), marginHorizontal: spacing.lg },
  card: { minHeight: vs(240), padding: vs(22), borderRadius: radius.xl, overflow: 'hidden', ...CARD_SHADOW },
  title: { fontSize: 28, lineHeight: 34, fontWeight: 600, letterSpacing: -0.6, textAlign: 'left' },
  description: { marginVertical: pv(10), fontSize: 14, lineHeight: 21, fontWeight: 500, textAlign: 'left' },
  reward: { position: 'absolute', top: vs(26), right: vs(22), fontSize: 17, fontWeight: 700 },
})
