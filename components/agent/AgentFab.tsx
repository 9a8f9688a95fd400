/*
 * Shows a floating button that leads to the agent's screen, and once a day a speech bubble above
 * it. While its screen is focused, the button first waits for the marked motion to end, then
 * springs in and mounts the balloon, whose own delay starts only then. Losing the focus unmounts
 * all of it, which clears the timers and stops the animation, so the next visit begins from
 * nothing.
 */
import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import {
  agentBalloonText,
  markAgentBalloonShown,
  shouldShowAgentBalloon,
} from '@/components/agent/balloon/agentBalloon'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { SpeechBubble, TAIL_TIP } from '@/components/kit/notices/SpeechBubble'
import { hs, vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useVeluColor } from '@/stores/look/veluColor'
import { motionRemaining } from '@/stores/notices/calm'
import { YelmIcon } from './YelmIcon'

const SIZE = vs(60)
const RIGHT = hs(16)
const FIRST_LOOK_MS = 220
const NEXT_LOOK_MS = 120
const FRAME_MS = 16
const CALM_WAIT_MAX_MS = 4000
const BALLOON_AFTER_MS = 500

/** Turns yes once the screen's own motion has ended, or has gone on for too long. */
function useCalm() {
  const [isCalm, setCalm] = useState(false)
  useEffect(() => {
    const giveUpAt = Date.now() + CALM_WAIT_MAX_MS
    const look = () => {
      // Asked anew at each look, since more motion may have been marked meanwhile. With 50 ms left
      // the next look comes in 66, with 1000 left in 120.
      const remaining = motionRemaining()
      if (remaining <= 0 || Date.now() >= giveUpAt) setCalm(true)
      else timer = setTimeout(look, Math.min(NEXT_LOOK_MS, remaining + FRAME_MS))
    }
    let timer = setTimeout(look, FIRST_LOOK_MS)
    // Each look puts its new timer into the same variable, so this clears whichever is waiting.
    return () => clearTimeout(timer)
  }, [])
  return isCalm
}

function DailyBalloon({ bottom }: { bottom: number }) {
  const [text, setText] = useState<string | null>(null)
  useEffect(() => {
    let isWanted = true
    const timer = setTimeout(async () => {
      const line = (await shouldShowAgentBalloon()) && (await agentBalloonText().catch(() => null))
      // The button may have gone during the awaits, and a balloon that nobody saw must not use up
      // the day. Lines that couldn't be fetched end here too, so a later visit tries again.
      if (!line || !isWanted) return
      markAgentBalloonShown()
      setText(line)
    }, BALLOON_AFTER_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [])
  return (
    text && (
      <SpeechBubble
        visible
        text={text}
        position={{ bottom, right: RIGHT }}
        tailFrom="right"
        tailOffset={SIZE / 2}
        delayMs={300}
        hideAfterMs={8000}
      />
    )
  )
}

function PoppingButton({ bottom }: { bottom: number }) {
  const { card, soil } = useColors()
  const velu = useVeluColor()
  const isCalm = useCalm()
  // Two values, because one can't serve both drivers: the spring may run natively, while the ink's
  // level is followed in JavaScript.
  const [pop] = useState(() => new Animated.Value(0))
  const [fill] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isCalm) return
    const entrance = Animated.parallel([
      Animated.spring(pop, { toValue: 1, damping: 9, stiffness: 320, mass: 0.6, useNativeDriver: NATIVE_DRIVER }),
      Animated.timing(fill, {
        toValue: 1,
        delay: 220,
        duration: 900,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: false,
      }),
    ])
    entrance.start()
    return () => entrance.stop()
  }, [isCalm, pop, fill])
  if (!isCalm) return null

  // Opaque at a third of the full size. The spring overshoots 1, and the clamp keeps the opacity
  // from following it.
  const opacity = pop.interpolate({ inputRange: [0, 1 / 3], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <>
      <Animated.View style={[styles.place, { bottom, opacity, transform: [{ scale: pop }] }]}>
        <PressCard aria-label="뎁과 대화하기" onPress={() => router.navigate('/agent')} style={styles.button}>
          <YelmIcon size={SIZE} velu={velu} base={soil[900]} bg={card} veluProgress={fill} />
        </PressCard>
      </Animated.View>
      <DailyBalloon bottom={bottom + SIZE + TAIL_TIP + 6} />
    </>
  )
}

/** Opens the talk with the writing agent. It pops in anew whenever its screen comes to the front. */
export function AgentFab({ extraBottom = 0 }: { extraBottom?: number }) {
  return useScreenFocused() && <PoppingButton bottom={vs(18) + extraBottom} />
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: RIGHT, zIndex: 20 },
  button: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, boxShadow: '0 4px 10px rgba(0,0,0,0.16)' },
})
