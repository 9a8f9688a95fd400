import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useElapsed } from '@/components/kit/motion/useElapsed'

const AFTER_SCREEN_MS = 1000
const AFTER_ITSELF_MS = 300
/** A spring that hasn't come to rest by then is put there. */
const SPRING_MAX_MS = 1800

type Props = {
  /** When its screen was first shown, in ms. */
  mountedAt: number
  /**
   * With `fill` the banner fills its growing box and clips its content. With `measuring` it is an unseen copy, which
   * should do nothing. `shown` holds from when it first has its height.
   */
  children: (fill: boolean, measuring: boolean, shown: boolean) => ReactNode
}

/** Springs open from nothing and fades in, once its screen has had time to settle. */
export function DropInBanner({ mountedAt, children }: Props) {
  const [delay] = useState(() => Math.max(AFTER_ITSELF_MS, AFTER_SCREEN_MS - (Date.now() - mountedAt)))
  const isDue = useElapsed(delay)
  const [height] = useState(() => new Animated.Value(0))
  const [target, setTarget] = useState(0)
  const [isShown, setShown] = useState(false)
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    if (!isDue || !target || isOpen) return
    const listener = height.addListener(({ value }) => value >= target - 1 && setShown(true))
    const growth = Animated.spring(height, { toValue: target, speed: 9, bounciness: 12, useNativeDriver: false })
    growth.start(({ finished }) => finished && setOpen(true))
    const timer = setTimeout(setOpen, SPRING_MAX_MS, true)
    return () => {
      height.removeListener(listener)
      growth.stop()
      clearTimeout(timer)
    }
  }, [isDue, target, isOpen, height])

  const opacity =
    target && height.interpolate({ inputRange: [0, 0.4 * target], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <View>
      <Animated.View style={isOpen ? styles.open : { height, opacity }}>
        {children(!isOpen, false, isShown || isOpen)}
      </Animated.View>
      {!isOpen && (
        <View
          aria-hidden
          style={styles.measuring}
          onLayout={({ nativeEvent: { layout } }) => setTarget(Math.ceil(layout.height))}
        >
          {children(false, true, false)}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  open: { height: 'auto', opacity: 1 },
  measuring: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
})
