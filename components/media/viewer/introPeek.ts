/*
 * Waits for pictures to be fetched, pauses, then animates the given position to 0 and tells the
 * owner when it has arrived.
 */
import { useEffect, useEffectEvent } from 'react'
import { Animated, Easing, Image } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { wait } from '@/services/wait'

const LOADING_MAX_MS = 8000
const WAIT_MS = 900
const GLIDE_MS = 1100

type Peek = { photos: string[]; isOn: boolean; position: Animated.Value; onEnd: () => void }

/** Once the pictures have loaded, glides from the last page to the first. */
export function useIntroPeek({ photos, isOn, position, onEnd }: Peek) {
  const load = useEffectEvent(() => Promise.allSettled(photos.map(uri => Image.prefetch(uri))))
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    if (!isOn) return
    let isWanted = true
    const glide = async () => {
      // A picture that fails doesn't hold up the glide, and slow ones do so for 8 seconds at most.
      await Promise.race([load(), wait(LOADING_MAX_MS)])
      await wait(WAIT_MS)
      if (!isWanted) return
      const way = { toValue: 0, duration: GLIDE_MS, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }
      // If the glide is stopped halfway or no longer wanted, onEnd isn't called.
      Animated.timing(position, way).start(({ finished }) => finished && isWanted && end())
    }
    glide()
    return () => {
      isWanted = false
    }
  }, [isOn, position])
}
