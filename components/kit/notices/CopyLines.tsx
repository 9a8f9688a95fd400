import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { Text } from '@/components/kit/text/Text'
import { MEASURING } from '@/components/kit/text/textStyle'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { clamp } from '@/domain/math/clamp'
import { COPY_SIZE, makeStyles } from './bannerStyles'

const MOVE_MS = 520
const HOLD_MS = 2500
const SMALLEST_SCALE = 0.78

const move = (value: Animated.Value, toValue: number, easing: (t: number) => number) =>
  Animated.timing(value, { toValue, duration: MOVE_MS, easing, useNativeDriver: NATIVE_DRIVER })

/** One line of a banner's copy, which shrinks a little where it is too wide. */
export function FitText({ text }: { text: string }) {
  const { copy } = makeStyles(useColors())
  const [available, setAvailable] = useState(0)
  const [natural, setNatural] = useState(0)
  const scale = available && natural ? clamp((available / natural) * 0.98, SMALLEST_SCALE, 1) : 1
  return (
    <View onLayout={({ nativeEvent: { layout } }) => setAvailable(layout.width)}>
      <Text numberOfLines={1} style={[copy, { fontSize: COPY_SIZE * scale }]}>
        {/* The space parts it from the button's word, where the two are taken as one text. */}
        {`${text} `}
      </Text>
      <View aria-hidden style={MEASURING}>
        <Text style={copy} onLayout={({ nativeEvent: { layout } }) => setNatural(layout.width)}>
          {text}
        </Text>
      </View>
    </View>
  )
}

/** Which line is in the window. After the last comes a copy of the first, from which it jumps back unseen. */
function useTicker(count: number, isPlaying: boolean) {
  const [place] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isPlaying || count < 2) return
    let timer: ReturnType<typeof setTimeout>
    const slideTo = (next: number) =>
      move(place, next, Easing.inOut(Easing.cubic)).start(({ finished }) => {
        if (!finished) return
        place.setValue(next % count)
        timer = setTimeout(slideTo, HOLD_MS, (next % count) + 1)
      })
    timer = setTimeout(slideTo, MOVE_MS + HOLD_MS, 1)
    return () => {
      clearTimeout(timer)
      place.setValue(0)
    }
  }, [place, count, isPlaying])
  return place
}

/** What a banner is called. One whose lines take turns has no label: it is named by all that it holds. */
export const bannerLabel = (lines: readonly string[], button = '') =>
  lines.length === 1 ? `${lines[0]}. ${button}` : undefined

type Props = {
  lines: readonly string[]
  /** Nothing shows until it has been true. */
  play: boolean
  itemH: number
}

/** The lines of a banner, which take turns in a window as high as one of them. */
export function CopyLines({ lines, play, itemH }: Props) {
  const { copyItem } = makeStyles(useColors())
  const place = useTicker(lines.length, useScreenActive() && play)
  const [entrance] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (play) move(entrance, 1, Easing.out(Easing.cubic)).start()
  }, [play, entrance])

  const rise = entrance.interpolate({ inputRange: [0, 1], outputRange: [0.6 * itemH, 0] })
  const translateY = Animated.add(rise, Animated.multiply(place, -itemH))
  const opacityOf = (item: number) =>
    place.interpolate({
      inputRange: [-1, -0.5, 0, 0.5, 1].map(distance => item + distance),
      outputRange: [0, 0.35, 1, 0.35, 0],
      extrapolate: 'clamp',
    })
  return (
    <View style={[styles.window, { height: itemH }]}>
      <Animated.View style={{ opacity: entrance, transform: [{ translateY }] }}>
        {[...lines, ...(lines.length > 1 ? lines.slice(0, 1) : [])].map((line, item) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: the first line is there twice
            key={item}
            aria-hidden={item === lines.length}
            style={[copyItem, { height: itemH, opacity: opacityOf(item) }]}
          >
            <FitText text={line} />
          </Animated.View>
        ))}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({ window: { overflow: 'hidden' } })
