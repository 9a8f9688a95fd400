/*
 * Holds a card out of sight above its place until the delay is over and its height is known, then
 * springs it down and tells the children that it has landed. The frame has the card's height from
 * the first layout, as a transform moves only what is drawn.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { pv } from '@/components/kit/scale'

const FAR_ABOVE = -1000
/**
 * Given as padding and taken off again as margin, like the room for the shadow. The clipping edge
 * moves outward while the neighbours stay where they are.
 */
const ROOM_ABOVE = pv(14)
const ROOM_FOR_SHADOW = 24

type Props = { delayMs: number; children: (hasSlid: boolean) => ReactNode }

/** Keeps a card's place free, and drops the card into it from behind what stands above. */
export function SlideDownIn({ delayMs, children }: Props) {
  const [offset] = useState(() => new Animated.Value(FAR_ABOVE))
  const [height, setHeight] = useState(0)
  const [hasSlid, setSlid] = useState(false)
  const isDue = useElapsed(delayMs)
  useEffect(() => {
    // Either condition may come first. The height keeps its first nonzero value, so a later change
    // of the card's size doesn't start the drop again.
    if (!isDue || !height) return
    offset.setValue(-(height + ROOM_ABOVE + 8))
    // It has arrived when it first passes its place, long before the spring rests.
    const listener = offset.addListener(({ value }) => value >= -1 && setSlid(true))
    const drop = spring(offset, 0, { speed: 11, bounciness: 9 })
    // The cleanup's stop ends the spring with finished as false, so a drop that was cut short
    // doesn't count as an arrival here.
    drop.start(({ finished }) => finished && setSlid(true))
    return () => {
      offset.removeListener(listener)
      drop.stop()
    }
  }, [isDue, height, offset])
  return (
    <View style={styles.frame}>
      <Animated.View
        onLayout={({ nativeEvent: { layout } }) => setHeight(known => known || Math.ceil(layout.height))}
        style={{ transform: [{ translateY: offset }] }}
      >
        {children(hasSlid)}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    overflow: 'hidden',
    pointerEvents: 'box-none',
    marginTop: -ROOM_ABOVE,
    paddingTop: ROOM_ABOVE,
    marginBottom: -ROOM_FOR_SHADOW,
    paddingBottom: ROOM_FOR_SHADOW,
  },
})
