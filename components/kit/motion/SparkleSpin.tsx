/*
 * Spins a star two turns at a time with random rests between. It runs while the screen is active
 * and the star itself is on screen; each spin sets the timer for the next. Leaving either state
 * clears the timer and stops the spin, and coming back begins with a fresh wait.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, View } from 'react-native'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { useOnScreen, useScreenActive } from '@/components/kit/screens/active'
import { SPARKLE_COLOR } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { MovingView } from '@/device/drawing/movingView'

const upTo = (ms: number) => Math.random() * ms

/** A star beside a title that spins now and then, never in step with another. */
export function SparkleSpin({ size = 16, color = SPARKLE_COLOR }: { size?: number; color?: string }) {
  const place = useRef<View>(null)
  const isOnScreen = useOnScreen(place)
  const isActive = useScreenActive() && isOnScreen
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isActive) return
    let timer: ReturnType<typeof setTimeout>
    const spin = () => {
      // Two whole turns end where they began, so going back to 0 after a finished spin can't be
      // seen.
      progress.setValue(0)
      const turns = { toValue: 1, duration: 2200 + upTo(900), useNativeDriver: NATIVE_DRIVER }
      Animated.timing(progress, turns).start(({ finished }) => {
        // A stopped spin must not set a timer: the cleanup has already cleared the last one, and
        // the star would go on spinning.
        if (finished) timer = setTimeout(spin, 1500 + upTo(3500))
      })
    }
    // Between 300 and 3800 ms, so that stars mounted together start apart.
    timer = setTimeout(spin, 300 + upTo(3500))
    return () => {
      clearTimeout(timer)
      progress.stopAnimation()
    }
  }, [progress, isActive])

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '720deg'] })
  return (
    <View ref={place} collapsable={false}>
      <MovingView style={{ width: size, height: size, transform: [{ rotate }] }}>
        <SparkleIcon size={size} color={color} />
      </MovingView>
    </View>
  )
}
