import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { BannerPreviewContext } from '@/components/kit/notices/bannerPreview'
import { useContentWidth } from '@/components/kit/scale'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { markMotion, markUiBusy } from '@/stores/notices/calm'

const LAYOUT_WAIT_MS = 900
const STAGGER_MS = 85
const SLIDE_MS = 260
const REST_MS = 60
const FADE_MS = 140
const BUSY_AFTER_MS = 800
const OVERDUE_MS = 1200

const eitherWay = () => (Math.random() < 0.5 ? -1 : 1)

/** How a card comes in: `away` runs from 1 at the side of the screen to 0 on the stack. */
function flightOver(width: number) {
  const away = new Animated.Value(1)
  const degrees = eitherWay() * (4 + 6 * Math.random())
  const transform = [
    { translateX: away.interpolate({ inputRange: [0, 1], outputRange: [0, eitherWay() * width] }) },
    { rotate: away.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${degrees}deg`] }) },
  ]
  return { away, transform }
}

type Props = {
  /** The uppermost first. */
  nodes: ReactNode[]
  cardStyle: StyleProp<ViewStyle>
  /** The real top card is to show beneath it from now on. */
  onFadeStart: () => void
  onDone: () => void
}

/** Deals copies of the cards onto the stack from both sides, the lowest first, and fades away. */
export function BannerStackIntro({ nodes, cardStyle, onFadeStart, onDone }: Props) {
  const width = useContentWidth()
  const [flights] = useState(() => nodes.map(() => flightOver(width)))
  const [opacity] = useState(() => new Animated.Value(1))
  const [isReady, setReady] = useState(flights.length === 0)
  const [isFading, setFading] = useState(false)
  const laidOut = useRef(new Set<number>())

  useEffect(() => {
    const timer = setTimeout(setReady, LAYOUT_WAIT_MS, true)
    return () => clearTimeout(timer)
  }, [])

  const startFade = useEffectEvent(() => {
    setFading(true)
    onFadeStart()
  })
  const end = useEffectEvent(onDone)
  useEffect(() => {
    if (!isReady) return
    const totalMs = Math.max(0, flights.length - 1) * STAGGER_MS + SLIDE_MS + REST_MS + FADE_MS
    markMotion(totalMs)
    markUiBusy(totalMs + BUSY_AFTER_MS)

    const slides = flights.map(({ away }, i) =>
      Animated.timing(away, {
        toValue: 0,
        delay: (flights.length - 1 - i) * STAGGER_MS,
        duration: SLIDE_MS,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: NATIVE_DRIVER,
      }),
    )
    const dealing = Animated.sequence([Animated.parallel(slides), Animated.delay(REST_MS)])
    const fading = Animated.timing(opacity, { toValue: 0, duration: FADE_MS, useNativeDriver: NATIVE_DRIVER })
    const deal = () =>
      dealing.start(({ finished }) => {
        if (!finished) return
        startFade()
        fading.start(faded => faded.finished && end())
      })
    // Two frames later the copies have been drawn, and the first moves don't stutter.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(deal)
    })
    // An animation that is cut short must not leave the stack covered.
    const overdue = setTimeout(end, totalMs + OVERDUE_MS)
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(overdue)
      dealing.stop()
      fading.stop()
    }
  }, [isReady, flights, opacity])

  const copies = flights.slice(0, isFading ? 1 : undefined).map(({ transform }, i) => (
    <Animated.View
      // biome-ignore lint/suspicious/noArrayIndexKey: a copy is its place in the stack
      key={i}
      style={[StyleSheet.absoluteFill, cardStyle, styles.flat, { transform }]}
      onLayout={() => laidOut.current.add(i).size === flights.length && setReady(true)}
    >
      {nodes[i]}
    </Animated.View>
  ))
  return (
    <Animated.View aria-hidden needsOffscreenAlphaCompositing={isFading} style={[StyleSheet.absoluteFill, { opacity }]}>
      <View style={[StyleSheet.absoluteFill, cardStyle, isFading && styles.flat]} />
      <BannerPreviewContext value>{copies.reverse()}</BannerPreviewContext>
    </Animated.View>
  )
}

// A dozen shadows on top of each other would be black.
const styles = StyleSheet.create({ flat: { boxShadow: 'none' } })
