/*
 * Draws a button whose bar chart plays at once and then every six seconds while its screen is
 * active. The effect owns the timer and drives `motion`, which `BarGraphIcon` turns into moving
 * bars.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { BarGraphIcon } from '@/components/icons/baked/BarGraphIcon'
import { vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { lightColors } from '@/components/kit/theme'
import { mediumHaptic } from '@/device/system/haptics'
import { barGraphSequence, createBarGraphMotion, resetMotion } from './motions'

const SIZE = vs(40)
/**
 * Rounded to whole units: a `SIZE` of 40 gives 22.
 */
const ICON = Math.round(0.55 * SIZE)
const PAUSE_MS = 400
const PLAY_EVERY_MS = 6000

/** A small chart that moves now and then, and leads to the payment screen. */
export function VeluPlanButton({ onPress }: { onPress: () => void }) {
  const isActive = useScreenActive()
  // Made once and kept, so a redraw in the middle of a play goes on with the same animated values.
  const [motion] = useState(createBarGraphMotion)
  useEffect(() => {
    if (!isActive) return
    const play = () => {
      // Each play has to begin from the resting state, not from where the last one ended.
      resetMotion(motion)
      barGraphSequence(motion, PAUSE_MS).start()
    }
    play()
    const playing = setInterval(play, PLAY_EVERY_MS)
    return () => {
      clearInterval(playing)
      // Clearing the timer only prevents further plays; the reset puts the bars back for the next
      // time the screen is active.
      resetMotion(motion)
    }
  }, [motion, isActive])

  const press = () => {
    mediumHaptic()
    onPress()
  }
  return (
    <Pressable
      role="button"
      aria-label="결제 관리로 이동"
      hitSlop={8}
      onPress={press}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View style={styles.icon}>
        <BarGraphIcon motion={motion} size={ICON} left={0} top={0} color={lightColors.soil[900]} />
      </View>
    </Pressable>
  )
}

/**
 * The colours come from `lightColors`, so the button looks the same in a dark theme.
 */
const styles = StyleSheet.create({
  button: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: lightColors.white,
    boxShadow: '0 2px 7px rgba(0,0,0,0.13)',
  },
  pressed: { opacity: 0.85 },
  icon: { width: ICON, height: ICON },
})
