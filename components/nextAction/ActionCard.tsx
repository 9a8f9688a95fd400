/*
 * Draws the card of one proposal, first as bouncing dots, then as its text with a button that pops
 * in. Two things must hold before the text appears: the action has come, and 1500 ms have gone by
 * since the parent said that the card is in place. Until then taps and long presses do nothing.
 * The text is keyed by the action's kind, so another kind mounts a fresh button, which starts its
 * timer again and reports the new proposal as shown.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { makeStyles, useBannerSizes } from '@/components/kit/notices/bannerStyles'
import { bannerLabel, CopyLines } from '@/components/kit/notices/CopyLines'
import { SCREEN_SCALE } from '@/components/kit/scale'
import { BouncingDots } from '@/components/kit/states/BouncingDots'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { menuPress } from '@/device/input/touch/menuPress'
import type { MyAction } from '@/domain/records/home/myAction'
import { useVeluColor } from '@/stores/look/veluColor'

const DOTS_MS = 1500
const POP_AFTER_MS = 300
const LONG_PRESS_MS = 450

function PopButton({ label, onShown }: { label?: string; onShown: () => void }) {
  const { btn, btnTxt } = makeStyles(useColors())
  const [opacity] = useState(() => new Animated.Value(0))
  const [scale] = useState(() => new Animated.Value(0.5))
  // An effect event, so that the timer, set once at mount, still calls the latest onShown. The
  // report goes out as the pop begins, not when it ends.
  const pop = useEffectEvent(() => {
    onShown()
    const native = { useNativeDriver: NATIVE_DRIVER }
    Animated.timing(opacity, { toValue: 1, duration: 180, easing: Easing.out(Easing.quad), ...native }).start()
    Animated.sequence([
      Animated.timing(scale, { toValue: 1.1, duration: 240, easing: Easing.out(Easing.cubic), ...native }),
      Animated.spring(scale, { toValue: 1, tension: 170, friction: 6, ...native }),
    ]).start()
  })
  // Unmounting within 300 ms clears the timer, so a proposal whose button never popped isn't
  // reported as shown.
  useEffect(() => {
    const timer = setTimeout(pop, POP_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <Animated.View style={[btn, { opacity, transform: [{ scale }] }]}>
      <Text numberOfLines={1} style={btnTxt}>
        {label}
      </Text>
    </Animated.View>
  )
}

/**
 * An empty or missing sub gives one line, so neither the copy nor the spoken label gets a blank
 * second one.
 */
const linesOf = ({ title, sub }: MyAction) => (sub ? [title, sub] : [title])

type Props = {
  /** None while it is loading. */
  action?: MyAction
  /** The card stands in its place. It still thinks for a moment before it tells the action. */
  isStarted: boolean
  onShown: (action: MyAction) => void
  onPress: (action: MyAction) => void
  onLongPress: (action: MyAction) => void
}

export function ActionCard({ action, isStarted, onShown, onPress, onLongPress }: Props) {
  const { card, row, copyArea } = makeStyles(useColors())
  const { itemH, paddingRight } = useBannerSizes()
  const color = useVeluColor()
  const hasThought = useElapsed(DOTS_MS, isStarted)

  // Label, handlers and content all read this value instead of the action, so they switch over in
  // the same render, and a press can't run an action that isn't on the card yet.
  const shown = hasThought ? action : undefined
  return (
    <PressCard
      aria-label={shown ? bannerLabel(linesOf(shown), shown.action.label) : '제안을 불러오는 중'}
      delayLongPress={LONG_PRESS_MS}
      onPress={() => shown && onPress(shown)}
      {...menuPress(() => shown && onLongPress(shown))}
      style={card}
    >
      {shown ? (
        <View key={shown.kind} style={[row, { paddingRight }]}>
          <View style={copyArea}>
            <CopyLines lines={linesOf(shown)} itemH={itemH} play />
          </View>
          <PopButton label={shown.action.label} onShown={() => onShown(shown)} />
        </View>
      ) : (
        <View style={row}>
          <View style={[styles.dots, { height: itemH }]}>
            <BouncingDots color={color} gap={7.8} speed={1.3} scale={SCREEN_SCALE} />
          </View>
        </View>
      )}
    </PressCard>
  )
}

const styles = StyleSheet.create({ dots: { flex: 1, justifyContent: 'center' } })
