/*
 * Draws the tab bar over a pill that is made of three views: two round caps and a middle that is
 * scaled between them. The measured width gives the slot of a tab, and slot, side margin and
 * focused index go to the pill motion, whose two animated edges place the views. A press moves the
 * pill at once through onTabPress; the navigator's state follows later and has the last word.
 */
import { BottomTabBar, type BottomTabBarProps } from 'expo-router/js-tabs'
import { useEffect, useLayoutEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { createPillMotion, pillWidth } from './pillMotion'
import { onTabPress } from './tabPress'

const CAP_MAX = 22
/** How far the middle of the pill reaches under each cap, so that no gap shows while it stretches. */
const OVERLAP = 2

type Props = BottomTabBarProps & {
  pillColor: string
  barColor: string
  /** Of the pill. */
  top: number
  height: number
}

/** The tab bar, with a pill behind the chosen tab that slides on to the next. */
export function PillTabBar({ pillColor, barColor, top, height, ...bar }: Props) {
  const { routes, index: focused } = bar.state
  // Stays 0 until the first layout, and the pill is not drawn before that, as its slot would be
  // meaningless.
  const [width, setWidth] = useState(0)
  // The larger inset counts on both sides: with a width of 448, insets of 0 and 24 and five tabs,
  // a slot is (448 - 48) / 5 = 80.
  const start = Math.max(bar.insets.left, bar.insets.right)
  const slot = (width - 2 * start) / routes.length

  const [pill] = useState(createPillMotion)
  const { left, right } = pill
  // A layout effect, so that after a resize the edges are set before the new layout is painted.
  useLayoutEffect(() => pill.follow({ focused, slot, start }), [pill, focused, slot, start])
  useEffect(() => pill.stop, [pill])
  // The pill starts with the finger: the other screen takes a moment to appear.
  useEffect(() => {
    // The write tab opens a menu over the tab that is shown, so the pill must not set off towards
    // it.
    const stops = routes.flatMap(({ name }, tab) => (name === 'write' ? [] : onTabPress(name, () => pill.glideTo(tab))))
    return () => {
      for (const stop of stops) stop()
    }
  }, [routes, pill])

  const cap = Math.min(CAP_MAX, height / 2)
  // The width at rest: a slot of 100 and a height of 60 give a cap of 22 and 80 - 2 * 20 = 40.
  // With the edges at 10 and 90 the middle covers 30 to 70, and the caps, 10 to 32 and 68 to 90,
  // lie 2 over it on each side.
  const middle = pillWidth(slot) - 2 * (cap - OVERLAP)
  // The width the middle needs right now. Stretched to 130, the pill above needs 90, a scale of 90
  // / 40 = 2.25. Only the middle is scaled, so the caps keep their round shape.
  const stretched = Animated.subtract(Animated.subtract(right, left), 2 * (cap - OVERLAP))
  const part = [styles.part, { top, height, backgroundColor: pillColor }]
  return (
    <View
      role="navigation"
      style={{ backgroundColor: barColor }}
      onLayout={({ nativeEvent: { layout } }) => setWidth(Math.round(layout.width))}
    >
      {width > 0 && (
        <>
          <Animated.View
            style={[
              part,
              {
                width: cap,
                borderTopLeftRadius: cap,
                borderBottomLeftRadius: cap,
                transform: [{ translateX: left }],
              },
            ]}
          />
          <Animated.View
            style={[
              part,
              {
                width: middle,
                transform: [
                  { translateX: Animated.subtract(Animated.divide(Animated.add(left, right), 2), middle / 2) },
                  { scaleX: Animated.divide(stretched, middle) },
                ],
              },
            ]}
          />
          <Animated.View
            style={[
              part,
              {
                width: cap,
                borderTopRightRadius: cap,
                borderBottomRightRadius: cap,
                transform: [{ translateX: Animated.subtract(right, cap) }],
              },
            ]}
          />
        </>
      )}
      <BottomTabBar {...bar} />
    </View>
  )
}

const styles = StyleSheet.create({ part: { position: 'absolute', left: 0, pointerEvents: 'none' } })
