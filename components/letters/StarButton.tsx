/*
 * Shows whether a letter has a star and lets a press change that. The state and the change come
 * from useStar, while this code adds the haptics, the toast and two movements: one for the
 * finger's press and one for a newly given star.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { Polygon } from 'react-native-svg'
import { usePressBounce } from '@/components/kit/buttons/press'
import { spring } from '@/components/kit/motion/animations'
import { Drawing } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { mediumHaptic, tapHaptic } from '@/device/system/haptics'
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import { useStar } from '@/services/letters/starQueries'
import { showToast } from '@/stores/notices/toast'

/**
 * The box around the star's points, which run from 3.5 to 81.5 across and from 3.5 to 77.7 down.
 * That leaves about 3.5 on every side, so the outline is not cut off.
 */
const [WIDTH, HEIGHT] = [85.01, 81.25]
const STAR = '42.5,3.5 55,27.3 81.5,31.8 62.8,51.1 66.6,77.7 42.5,65.8 18.4,77.7 22.2,51.1 3.5,31.8 30,27.3'

/** As large to the eye as an icon of the icon font of this size, which keeps a margin. */
const StarIcon = ({ size, color, filled }: { size: number; color: string; filled: boolean }) => (
  <Drawing box={[0, 0, WIDTH, HEIGHT]} size={(size * 0.8 * HEIGHT) / WIDTH} color={color}>
    <Polygon points={STAR} fill={filled ? color : 'none'} />
  </Drawing>
)

/** Springs when the letter gets its star, but not for one that it had from the start. */
function usePop(starred: boolean) {
  const [scale] = useState(() => new Animated.Value(1))
  // Starts with the first known state, so a letter that opens with its star does not spring.
  const wasStarred = useRef(starred)
  useEffect(() => {
    if (starred && !wasStarred.current) {
      // Jumps to 0.6 first, because a spring from 1 to 1 would not be seen.
      scale.setValue(0.6)
      spring(scale, 1, { speed: 20, bounciness: 18 }).start()
    }
    wasStarred.current = starred
  }, [starred, scale])
  return scale
}

/** Puts a star on a letter, or takes it off. */
export function StarButton({ kind, id }: Pick<StarredLetter, 'kind' | 'id'>) {
  const { soil } = useColors()
  const { starred, toggle } = useStar(kind, id)
  const { scale, pressIn, pressOut } = usePressBounce()
  const pop = usePop(starred)
  // This has to stand after the hooks, which must run in the same order on each render, with an id
  // or without.
  if (!id) return null

  const press = () => {
    // `starred` is still the state before the press throughout this function, so true means that
    // the star is being taken off, in the toast as well.
    if (starred) tapHaptic()
    else mediumHaptic()
    toggle()
    showToast(starred ? '별 표시를 뺐어요' : '별 표시했어요\n편지함 > 별에서 볼 수 있어요')
  }
  return (
    <Pressable
      role="button"
      aria-label={starred ? '별 편지함에서 빼기' : '별 편지함에 담기'}
      hitSlop={10}
      onPress={press}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={styles.button}
    >
      <Animated.View style={{ transform: [{ scale }, { scale: pop }] }}>
        <StarIcon size={vs(28.6)} color={soil[900]} filled={starred} />
      </Animated.View>
    </Pressable>
  )
}

/**
 * The offsets move the button without moving its neighbours. With the hitSlop of 10 on both sides,
 * its height of 44 takes touches over 64.
 */
const styles = StyleSheet.create({
  button: { height: 44, justifyContent: 'center', paddingHorizontal: vs(6), left: -8, top: -1 },
})
