/*
 * Draws one full bottle in either of two ways and springs it into place. With a slosh engine it is
 * an SVG that follows the engine's frames; without one it is a stack of two images and a
 * highlight. Both are sized from the same outline and fill height, so that a bottle can switch
 * between them in place while scrolling.
 */
import { memo, useEffect, useState } from 'react'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { fillYOf } from '@/components/kit/liquid/bottle/bottleShape'
import { sharedSnap, stillSnap } from '@/components/kit/liquid/bottle/useVeluBottleSnap'
import { HIGHLIGHT, VeluBottleSvg } from '@/components/kit/liquid/bottle/VeluBottleSvg'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'
import { BOTTLE_BOX } from '@/data/bottleOutline'
import type { Span } from '@/domain/wallet/bottleShelf'
import { veluHighlightColor } from '@/domain/wallet/veluColor'
import type { SloshEngine } from './useSloshEngine'

const FULL_Y = fillYOf(1)

type Look = { width: number; color: string }

function LiveBottle({ slosh, ...look }: Look & { slosh: SloshEngine }) {
  // Begins at rest and full, so there is something to draw before the first frame arrives.
  const [snap, setSnap] = useState(() => stillSnap(FULL_Y))
  // What `subscribe` returns is the effect's cleanup, so a bottle that turns static stops
  // listening. Frames set state here, below the memoised bottle, and leave the shelf alone.
  useEffect(() => slosh.subscribe(frame => setSnap(sharedSnap(frame, FULL_Y, true))), [slosh])
  return <VeluBottleSvg {...look} snap={snap} />
}

/** The same full bottle of pictures alone, which cost nothing once they are drawn. */
function StaticBottle({ width, color }: Look) {
  // Pixels for one unit of the outline. Every measure below is multiplied by it, so the parts keep
  // together at any width.
  const unit = width / BOTTLE_BOX.width
  const size = { width, height: BOTTLE_BOX.height * unit }
  const highlight = {
    left: HIGHLIGHT.x * unit,
    top: HIGHLIGHT.y * unit,
    width: HIGHLIGHT.width * unit,
    height: HIGHLIGHT.height * unit,
    borderRadius: HIGHLIGHT.rx * unit,
    backgroundColor: veluHighlightColor(color),
  }
  return (
    <View style={size}>
      <View style={[styles.liquid, { width, top: FULL_Y * unit }]}>
        <Image
          source={require('@/assets/images/bottle/velu-bottle-liquid-mask.png')}
          tintColor={color}
          style={[styles.picture, size]}
        />
      </View>
      <View style={[styles.highlight, highlight]} />
      <Image source={require('@/assets/images/bottle/velu-bottle-glass.png')} style={[styles.picture, size]} />
    </View>
  )
}

type Props = Look & {
  /**
   * Handed back through `onPlace`, so the shelf knows whose place it is.
   */
  index: number
  delayMs: number
  /** Given while its liquid moves. */
  slosh?: SloshEngine
  onPlace: (index: number, place: Span) => void
}

/** A full bottle that pops onto the shelf. */
export const ShelfBottle = memo(function ShelfBottle({ index, delayMs, slosh, onPlace, ...look }: Props) {
  // The spring may overshoot, which makes the pop: at 1.1 the scale is 1.04 and the bottle stands
  // 2.8 above its place.
  const pop = useSpringIn(0, 1, { delay: delayMs, speed: 12, bounciness: 14 })
  const from = (start: number, end: number) => pop.interpolate({ inputRange: [0, 1], outputRange: [start, end] })
  // Fully opaque from 0.4 on, and clamped so that the overshoot cannot push it past 1.
  const opacity = pop.interpolate({ inputRange: [0, 0.4], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <View onLayout={({ nativeEvent }) => onPlace(index, nativeEvent.layout)}>
      <Animated.View style={{ opacity, transform: [{ translateY: from(28, 0) }, { scale: from(0.6, 1) }] }}>
        {slosh ? <LiveBottle {...look} slosh={slosh} /> : <StaticBottle {...look} />}
      </Animated.View>
    </View>
  )
})

/**
 * The liquid's box begins at the fill height and cuts off what lies above. Its picture has the
 * size of the whole bottle and hangs from the bottom edge, so it lines up with the glass wherever
 * the box begins.
 */
const styles = StyleSheet.create({
  liquid: { position: 'absolute', bottom: 0, overflow: 'hidden' },
  picture: { position: 'absolute', bottom: 0, resizeMode: 'stretch' },
  highlight: { position: 'absolute' },
})
