/*
 * Draws the unfolded card as a row of three pages, and lays a second row over it when there is a
 * back. Both rows read the same turn and position from the spread, so they turn together and stand
 * at the same page. The turn value decides which row is seen, while isFlipped decides which one
 * takes touches.
 */
import { Children, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CLIPPED } from '@/device/drawing/clipped'
import { Inert } from '@/device/input/focus/inert'
import type { PageSize } from './cardStageData'
import { PERSPECTIVE, shownFromHalf, shownUntilHalf } from './FoldedCard'
import { MIDDLE_PAGE, type Spread } from './useSpread'

/** Above and below the pages, for their shadow. */
const ROOM = 16

type Props = { size: PageSize; spread: Spread; front: ReactNode[]; back?: ReactNode[]; flat: boolean }
type StripProps = Omit<Props, 'front' | 'back'> & { pages: ReactNode[]; isBack?: boolean }

function Strip({ size, spread, pages, flat, isBack = false }: StripProps) {
  const { turn, position, isFlipped } = spread
  // With isFlipped false the back is away (true !== false) and the front is not. The flag changes
  // as a turn begins, so touches go to the new side before it has come round.
  const isAway = isBack !== isFlipped
  // Whichever side lies up is drawn without any transform, and so stays sharp.
  const inputRange = [0, 1]
  // The flat turn squeezes the row to a line and opens it again: the front's scale runs 1, 0, -1
  // at turn 0, 0.5 and 1, the back's the other way.
  const transform = flat
    ? [{ scaleY: turn.interpolate({ inputRange, outputRange: isBack ? [-1, 1] : [1, -1] }) }]
    : [
        { perspective: PERSPECTIVE },
        { rotateX: turn.interpolate({ inputRange, outputRange: isBack ? ['-180deg', '0deg'] : ['0deg', '180deg'] }) },
      ]
  // The row is centred, so the middle page needs no shift. Position 0 moves it one page to the
  // right, and position 2, beyond the input range, is extrapolated to -size.width.
  const translateX = position.interpolate({ inputRange: [0, MIDDLE_PAGE], outputRange: [size.width, 0] })
  const shown = isBack ? shownFromHalf(turn) : shownUntilHalf(turn)
  return (
    <Inert when={isAway}>
      <Animated.View aria-hidden={isAway} style={[styles.strip, CLIPPED, shown, { transform }, isAway && styles.away]}>
        <Animated.View style={[styles.pages, { width: 3 * size.width, transform: [{ translateX }] }]}>
          {Children.map(pages, page => (
            <View style={size}>{page}</View>
          ))}
        </Animated.View>
      </Animated.View>
    </Inert>
  )
}

/** The three pages side by side, and their back if they have one. */
export function OpenCard({ front, back, ...strip }: Props) {
  return (
    <>
      <Strip {...strip} pages={front} />
      {back && <Strip {...strip} pages={back} isBack />}
    </>
  )
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: -ROOM,
    bottom: -ROOM,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  away: { pointerEvents: 'none' },
  pages: { flexDirection: 'row', boxShadow: '0 4px 10px rgba(13,11,9,0.05)' },
})
