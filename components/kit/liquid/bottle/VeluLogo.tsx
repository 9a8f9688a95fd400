/*
 * Draws the word-mark as SVG paths and, on request, a band in the user's liquid colour that grows
 * behind it from the left. The letters are put together from strokes with round ends, in the units
 * of a fixed box that the view box scales to the wanted width. The band is a plain animated view,
 * so its place is scaled by hand with the same ratio. Its final opacity depends on the contrast
 * between the liquid and the ink.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { darkColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { BRAND_NAME } from '@/domain/serviceSender'
import { isDarkHex, veluBrightness } from '@/domain/wallet/veluColor'
import { useThemeMode } from '@/stores/look/theme'
import { useVeluColor } from '@/stores/look/veluColor'

/**
 * The strokes reach exactly these edges: the last letter ends at 60.2 + 56 = 116.2 across and at
 * 35.3 + 29.67 = 64.97 down. A moved stroke may need a new box, or it is cut off.
 */
const BOX = { width: 116.2, height: 64.97 }
export const VELU_LOGO_RATIO = BOX.height / BOX.width
const BAND = { left: 2.91, top: 2.43, width: 113.3, height: 58.27 }
const BAND_MS = 650

/** How wide the strokes of the letters are. */
const PEN = 6.4

/** A stroke with round ends. */
const stroke = (x: number, y: number, length: number, direction: 'across' | 'down') => {
  // The length includes both round ends: a stroke of 12 has a straight run of 5.6 and two caps of
  // 3.2. It must not be shorter than the pen, or the run turns negative.
  const r = PEN / 2
  const run = length - PEN
  return direction === 'across'
    ? `M${x + r} ${y}h${run}a${r} ${r} 0 0 1 0 ${PEN}h${-run}a${r} ${r} 0 0 1 0 ${-PEN}z`
    : `M${x} ${y + r}a${r} ${r} 0 0 1 ${PEN} 0v${run}a${r} ${r} 0 0 1 ${-PEN} 0z`
}
const across = (x: number, y: number, length: number) => stroke(x, y, length, 'across')
const down = (x: number, y: number, length: number) => stroke(x, y, length, 'down')

const rieul = (x: number, y: number, width: number, height: number) => {
  // The right stroke joins the upper two bars and the left one the lower two. At a height of 28.4
  // the middle bar starts at 11 and half is 17.4, so the right stroke ends at 17.4, just where
  // that bar does, and the left one runs from 11 to 28.4.
  const middle = y + (height - PEN) / 2
  const half = (height + PEN) / 2
  return (
    across(x, y, width) +
    down(x + width - PEN, y, half) +
    across(x, middle, width) +
    down(x, middle, half) +
    across(x, y + height - PEN, width)
  )
}

/** ㅂ, ㅔ, ㄹ and ㄹ, ㅜ. */
const LETTERS = [
  down(0, 0, 33) + down(18.2, 0, 33) + across(0, 12.1, 24.6) + across(0, 26.6, 24.6),
  across(28.6, 13.3, 12) + down(34.5, 0, 33) + down(45.6, 0, 33),
  rieul(7.4, 37.5, 44.6, 27.47),
  rieul(66.6, 0, 43.2, 28.4),
  across(60.2, 35.3, 56) + down(85, 35.3, 29.67),
]

/** Dark letters stay readable over a dark liquid, and bright ones over a bright one. */
const bandOpacity = (liquid: string, ink: string) => (veluBrightness(liquid) < 0.65 === isDarkHex(ink) ? 0.45 : 1)

type Props = {
  width?: number
  /** Lets a band of the user's liquid grow behind the letters. */
  motion?: boolean
  motionDelayMs?: number
}

/** The service's name as its word-mark. */
export function VeluLogo({ width = 140, motion = false, motionDelayMs = 450 }: Props) {
  const isDark = useThemeMode() === 'dark'
  const ink = isDark ? darkColors.soil[900] : '#181C20'
  const size = { width, height: width * VELU_LOGO_RATIO }
  return (
    <View style={size} role="img" aria-label={BRAND_NAME} collapsable={false}>
      {motion && <Band scale={width / BOX.width} delay={motionDelayMs} ink={ink} />}
      <Svg {...size} viewBox={`0 0 ${BOX.width} ${BOX.height}`} style={styles.layer}>
        {LETTERS.map(letter => (
          <Path key={letter} d={letter} fill={ink} />
        ))}
      </Svg>
    </View>
  )
}

function Band({ scale, delay, ink }: { scale: number; delay: number; ink: string }) {
  const backgroundColor = useVeluColor()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // A changed delay runs this again, and without the reset the band would already stand at its
    // full width. A changed colour leaves the growth alone.
    progress.setValue(0)
    const growth = Animated.timing(progress, {
      toValue: 1,
      duration: BAND_MS,
      delay,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    })
    growth.start()
    return () => growth.stop()
  }, [progress, delay])

  // 0.45 when liquid and ink are both dark or both bright, otherwise 1.
  const shown = bandOpacity(backgroundColor, ink)
  // Full strength is reached at a twelfth of the width, which the easing passes after about 19 ms;
  // until the delay is over the band stays invisible.
  const opacity = progress.interpolate({ inputRange: [0, 1 / 12, 1], outputRange: [0, shown, shown] })
  const place = {
    left: BAND.left * scale,
    top: BAND.top * scale,
    width: BAND.width * scale,
    height: BAND.height * scale,
  }
  return <Animated.View style={[styles.band, place, { backgroundColor, opacity, transform: [{ scaleX: progress }] }]} />
}

/**
 * The origin at the left makes the band grow rightwards; by default it would spread from its
 * middle.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute' },
  band: { position: 'absolute', transformOrigin: 'left', pointerEvents: 'none' },
})
