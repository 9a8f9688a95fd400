/*
 * Places the bottle and logo as one block in the free space between two heights, a little above
 * its middle. Its size follows from the window alone, so the space decides just the position and
 * whether it is drawn.
 */
import { StyleSheet, View } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { VELU_LOGO_RATIO, VeluLogo } from '@/components/kit/liquid/bottle/VeluLogo'
import { SPLASH_VELU_LEVEL, splashBottleWidth } from '@/components/kit/liquid/bottle/VeluSplash'
import { BOTTLE_BOX } from '@/data/bottleOutline'
import { useWindowSize } from '@/device/drawing/windowSize'

const GAP = 20
const BAND_DELAY_MS = 1250

/** The splash's bottle with the logo under it, between two heights of the screen. */
export function BottleAndLogo({ top, bottom }: { top: number; bottom: number }) {
  const { width, height } = useWindowSize()
  const bottleWidth = splashBottleWidth(width, height)
  const logoWidth = Math.round(0.6 * bottleWidth)
  // Worked out before drawing, from the proportions of both pictures and the gap, so no layout
  // pass is needed to centre the pair.
  const ownHeight = (bottleWidth * BOTTLE_BOX.height) / BOTTLE_BOX.width + GAP + logoWidth * VELU_LOGO_RATIO
  const room = bottom - top
  // A phone held sideways has no room for it.
  if (room < ownHeight) return null
  // With top 100, bottom 700 and a block of 400, the middle leaves 100 above it and a tenth of 600
  // takes 60 off: it starts at 140. `Math.max` keeps a tight fit from rising above `top`.
  return (
    <View style={[styles.pair, { top: top + Math.max(0, (room - ownHeight) / 2 - 0.1 * room) }]}>
      <AnimatedVeluBottle width={bottleWidth} level={SPLASH_VELU_LEVEL} riseFromBottom bold innerWhite />
      <VeluLogo width={logoWidth} motion motionDelayMs={BAND_DELAY_MS} />
    </View>
  )
}

const styles = StyleSheet.create({
  pair: { position: 'absolute', alignSelf: 'center', alignItems: 'center', gap: GAP, pointerEvents: 'none' },
})
