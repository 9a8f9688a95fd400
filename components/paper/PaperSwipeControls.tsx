/*
 * Lays two things over a letter: a card in the middle that shows hints in turn and fades out, and
 * a pill near the bottom with two arrows and the position. Both spread the same `panHandlers`, so
 * a drag that starts on either can turn the paper too, while the arrows call `step` directly.
 * Which paper is shown is not held here: position and swipe come from the parent, and the state
 * kept is the progress of the hints.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { useFade } from '@/components/kit/motion/useFade'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, darkOutlineOf, radius, spacing, useColors } from '@/components/kit/theme'
import type { PaperStep } from '@/domain/paper/papers'
import type { usePaperSwipe } from './usePaperSwipe'

const HINTS = ['옆으로 밀면 편지지가 바뀌어요', '마음에 드는 종이를 골라 보세요', '아래 버튼으로 정할 수 있어요']
const HINT_MS = 1500
const SMOKE = 'rgba(26,29,33,0.88)'

/**
 * Just the two members that are used here, so a caller can also pass a plain object, as the tests
 * do.
 */
export type PaperSwipe = Pick<ReturnType<typeof usePaperSwipe>, 'step' | 'panHandlers'>

/** Tells how papers are tried, one hint after the other, and then leaves. */
function Coach({ panHandlers }: Pick<PaperSwipe, 'panHandlers'>) {
  const outline = darkOutlineOf(useColors())
  // An index into `HINTS`. It can't run past the end, as it is raised only while a next hint
  // exists.
  const [hint, setHint] = useState(0)
  const [isOver, setOver] = useState(false)
  const opacity = useFade(!isOver, 250)
  // One timer per hint: the second shows after 1500 ms, the third after 3000, and at 4500 `isOver`
  // is set. A press on the card sets it sooner; the cleanup then drops the waiting timer, and no
  // new one is started.
  useEffect(() => {
    if (isOver) return
    const timer = setTimeout(() => (hint + 1 < HINTS.length ? setHint(hint + 1) : setOver(true)), HINT_MS)
    return () => clearTimeout(timer)
  }, [hint, isOver])
  // Waits for `useFade` to give no opacity instead of asking `isOver`, or the card would vanish
  // before it could fade.
  if (!opacity) return null
  // Whoever follows its first hint at once must not swipe in vain, neither beside the card nor on it.
  return (
    <Animated.View style={[styles.coach, { opacity }]} {...panHandlers}>
      <Pressable role="button" style={[styles.card, outline]} onPress={() => setOver(true)}>
        <FontIcon name="swap-horizontal" size={vs(36)} color={colors.white} />
        <Text style={styles.hint}>{HINTS[hint]}</Text>
      </Pressable>
    </Animated.View>
  )
}

/**
 * `bottom` is measured from the parent's lower edge, so the caller has to add the safe area and
 * whatever lies below the row. `PaperTryBar` adds the inset, the height of its bar and 10.
 */
type Props = { bottom: number; position: string; swipe: PaperSwipe }

/** Lies over a letter whose paper can be swiped, as a child of the view that fills the screen or sheet. */
export function PaperSwipeControls({ bottom, position, swipe: { step, panHandlers } }: Props) {
  const outline = darkOutlineOf(useColors())
  // Called as a function and not used as a component: defined anew on each render, it would be a
  // new component type each time, and its buttons would be mounted again.
  const arrow = (by: PaperStep) => (
    <Pressable
      role="button"
      aria-label={by > 0 ? '다음 편지지' : '이전 편지지'}
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed]}
      onPress={() => step(by)}
    >
      <FontIcon name={by > 0 ? 'chevron-forward' : 'chevron-back'} size={20} color={colors.white} />
    </Pressable>
  )
  return (
    <>
      <Coach panHandlers={panHandlers} />
      <View style={[styles.row, { bottom }]} {...panHandlers}>
        <View style={[styles.pill, outline]}>
          {arrow(-1)}
          <Text aria-live="polite" style={styles.position}>
            옆으로 밀어 다른 편지지 보기 · {position}
          </Text>
          {arrow(1)}
        </View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  coach: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  card: {
    minWidth: vs(280),
    alignItems: 'center',
    gap: 8,
    padding: vs(22),
    borderRadius: radius.xl,
    backgroundColor: SMOKE,
  },
  hint: { fontSize: 17, fontWeight: 600, color: colors.white },
  row: { position: 'absolute', left: spacing.lg, right: spacing.lg, alignItems: 'center', pointerEvents: 'box-none' },
  pill: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.full,
    backgroundColor: SMOKE,
  },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  position: { flexShrink: 1, fontSize: 14, fontWeight: 500, fontVariant: ['tabular-nums'], color: colors.white },
})
