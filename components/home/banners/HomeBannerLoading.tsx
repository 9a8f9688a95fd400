/*
 * Fills the place of the cards with a spinner and a line that addresses the user, and calls
 * `onMinElapsed` once it has been mounted for 1.5 seconds. The line is picked by
 * `useAnalyzingProgress` from three phrases, which also takes whether the screen is active.
 * Nothing here hides the loader: the parent decides that.
 */
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { fv, vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { Spinner } from '@/components/kit/states/Spinner'
import { useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { fonts, useColors } from '@/components/kit/theme'
import { nim } from '@/domain/people/names'
import { useAuthStore } from '@/stores/account/auth'

const MIN_SHOW_MS = 1500

/** Stands in the place of the cards while they are fetched. It tells when it has been there long enough to be read. */
export function HomeBannerLoading({ onMinElapsed }: { onMinElapsed: () => void }) {
  const { soil } = useColors()
  const who = useAuthStore(({ user }) => (user?.name ? nim(user.name) : '회원님'))
  const { label } = useAnalyzingProgress(useScreenActive(), [
    `${who}에게 어울리는\n포스트잇을 정리 중이에요`,
    `${who}의 마음에 맞는\n포스트잇을 고르고 있어요`,
    `${who}께 붙여 드릴\n포스트잇을 챙기고 있어요`,
  ])
  // An effect event calls the newest `onMinElapsed`, so a parent that passes a new function at
  // each render neither restarts the wait nor gets a stale call.
  const elapsed = useEffectEvent(onMinElapsed)
  useEffect(() => {
    const timer = setTimeout(elapsed, MIN_SHOW_MS)
    // Unmounted before the time is up, it tells nothing.
    return () => clearTimeout(timer)
  }, [])
  return (
    <View style={[StyleSheet.absoluteFill, styles.centre]}>
      <Spinner size={vs(44)} />
      <FadeUpText style={[styles.line, { color: soil[700] }]}>{label}</FadeUpText>
    </View>
  )
}

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center', gap: vs(20), pointerEvents: 'none' },
  line: { fontFamily: fonts.letter, fontSize: fv(19), lineHeight: fv(29), letterSpacing: -1, textAlign: 'center' },
})
