/*
 * Draws a placeholder card whose label, title, pictures and buttons take their sizes from hints
 * about the suggestion to come. Some sizes are estimated from text or a seed, others wait for a
 * layout event, so the slide, the square picture and the tiles each handle a time before they are
 * measured. The card can open a gap for itself as it appears; the overlay draws the same card
 * without that and fades out. Each moving part holds its animated values in state, and the effect
 * that starts an animation also stops it.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { SkeletonBlock } from './Skeleton'

const EASE = Easing.inOut(Easing.cubic)

/** About how wide a label will be. */
export function estimateTextWidth(text: string, fontScale: number, size = 15): number {
  // Counted in parts of the font size. Only whole Hangul syllables count as wide; a single jamo,
  // like a Latin letter or a sign, takes 0.6.
  let width = 0
  for (const char of text) {
    if (/[가-힣]/.test(char)) width += 0.95
    else if (/\d/.test(char)) width += 0.58
    else width += char === ' ' ? 0.28 : 0.6
  }
  return Math.round(width * size * fontScale)
}

/** A width between two percentages that looks random, but is always the same for the same seed. */
export function varyTitlePct(seed: number, min: number, max: number): `${number}%` {
  // The fraction lies from 0 up to, but not including, 1, so the result stays between `min` and
  // `max`. Adding 1 keeps seed 0 from giving sin(0) = 0 and thus exactly `min`. Seed 0 between 70
  // and 95 gives 93%.
  const fraction = Math.abs(Math.sin((seed + 1) * 12.9898) * 43758.5453) % 1
  return `${Math.round(min + fraction * (max - min))}%`
}

/** Makes room for its content, pushing down what follows, and lets it fade in. Once. */
function SlideIn({ children }: { children: ReactNode }) {
  const [room] = useState(() => new Animated.Value(0))
  const [opacity] = useState(() => new Animated.Value(0))
  const [height, setHeight] = useState(0)
  const [isSettled, setSettled] = useState(false)
  const isMeasured = height > 0
  // Depends on whether there is a height, not on which: a square picture growing inside changes
  // the height many times, and each change would otherwise restart the slide.
  useEffect(() => {
    if (!isMeasured) return
    // Two values on two views, because height cannot run on the native driver while opacity can.
    // The fade begins 120 ms late and ends last, at 520 ms.
    const slide = Animated.parallel([
      Animated.timing(room, { toValue: 1, duration: 450, easing: EASE, useNativeDriver: false }),
      Animated.timing(opacity, { toValue: 1, duration: 400, delay: 120, useNativeDriver: NATIVE_DRIVER }),
    ])
    // A slide that was stopped, as on unmount, reports `finished` as false and must not settle the
    // card.
    slide.start(({ finished }) => {
      if (finished) setSettled(true)
    })
    return () => slide.stop()
  }, [isMeasured, room, opacity])

  // Until settled, the inner view is pinned so that it takes its natural height even while the
  // outer one is 0 high and clips it. With 240 measured and `room` at 0.5, the outer view is 120
  // high. Afterwards both constraints go, and the card follows its content freely.
  return (
    <Animated.View style={!isSettled && [styles.clip, { height: Animated.multiply(room, height) }]}>
      <Animated.View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[!isSettled && styles.pinned, { opacity }]}
      >
        {children}
      </Animated.View>
    </Animated.View>
  )
}

/** A picture as high as it is wide, which takes its room when it is let expand. */
function SquarePicture({ expand, slideIn }: { expand: boolean; slideIn: boolean }) {
  const { soil } = useColors()
  const [width, setWidth] = useState(0)
  // Starts full only when it may expand and nothing slides in, as in the overlay, which has to
  // match the finished card from the start.
  const [room] = useState(() => new Animated.Value(expand && !slideIn ? 1 : 0))
  const isMeasured = width > 0
  useEffect(() => {
    // Nothing grows before the width is known. Taking `expand` back later stops the growth but
    // does not fold the picture up again.
    if (!isMeasured || !expand) return
    const growth = Animated.timing(room, {
      toValue: 1,
      duration: slideIn ? 480 : 0,
      easing: EASE,
      useNativeDriver: false,
    })
    growth.start()
    return () => growth.stop()
  }, [isMeasured, expand, slideIn, room])

  // The margin grows along with the height, so a folded picture leaves no gap. A width of 300 at
  // `room` 0.5 gives a height of 150.
  const size = { height: Animated.multiply(room, width), marginBottom: Animated.multiply(room, vs(16)) }
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Animated.View style={[styles.clip, styles.rounded, size]}>
        <SkeletonBlock width="100%" height={width || 1} radius={12} color={soil[75]} />
      </Animated.View>
    </View>
  )
}

const TILE_GAP = 10

function Tiles({ count }: { count: number }) {
  const { soil } = useColors()
  const [width, setWidth] = useState(0)
  // At a width of 320 a side is (320 - 20) / 3 = 100. Before layout the width is 0 and this is
  // negative, so the tiles then use a third of the row and an aspect ratio instead.
  const side = Math.floor((width - 2 * TILE_GAP) / 3)
  return (
    <View style={styles.tiles} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {Array.from({ length: count }, (_, i) => (
        <SkeletonBlock
          // biome-ignore lint/suspicious/noArrayIndexKey: the tiles are all alike
          key={i}
          width={width ? side : '33.333%'}
          height={width ? side : 'auto'}
          radius={12}
          color={soil[75]}
          style={!width && styles.square}
        />
      ))}
    </View>
  )
}

type Props = {
  /** The pictures that the suggestion will hold; three at most are drawn. */
  mediaCount?: number
  /** What will stand above the card's title. */
  label?: string
  /** Gives the title a width of its own that never changes. */
  seed?: number
  /** For a suggestion with one large picture in place of a title. */
  square?: boolean
}

/** Stands for a suggestion card of the home screen. */
export function SkeletonSuggestionCard({
  mediaCount = 0,
  label,
  seed = 0,
  square = false,
  slideIn = true,
  expand = true,
  style,
}: Props & { slideIn?: boolean; expand?: boolean; style?: StyleProp<ViewStyle> }) {
  const { card, soil } = useColors()
  const fontScale = useEffectiveFontScale()
  // Heights that stand for text follow the user's font scale; the buttons stay 58 high.
  const scaled = (height: number) => Math.round(height * fontScale)
  const hasMedia = mediaCount > 0
  // Without a label, or with an empty one, the number of pictures decides: 25% for one, 23% for
  // two, 40% for none or for three and more.
  const labelWidth = label
    ? estimateTextWidth(label, fontScale)
    : (({ 1: '25%', 2: '23%' } as const)[mediaCount] ?? '40%')

  const drawn = (
    <View style={[styles.card, { backgroundColor: card }, style]}>
      <View style={[styles.label, { height: scaled(18) }]}>
        <SkeletonBlock width={labelWidth} height={scaled(14)} radius={8} color={soil[75]} style={styles.labelText} />
      </View>
      <View style={[styles.divider, { backgroundColor: soil[50] }]} />
      {square ? (
        <SquarePicture expand={expand} slideIn={slideIn} />
      ) : (
        <View style={[styles.title, { height: scaled(32), marginBottom: hasMedia ? 12 : 16 }]}>
          <SkeletonBlock
            width={hasMedia ? varyTitlePct(seed, 45, 85) : varyTitlePct(seed, 70, 95)}
            height={scaled(30)}
            radius={8}
            color={soil[75]}
          />
        </View>
      )}
      {hasMedia && !square && <Tiles count={Math.min(mediaCount, 3)} />}
      <View style={styles.buttons}>
        <SkeletonBlock width="auto" height={58} radius={12} color={soil[75]} style={styles.mainButton} />
        <SkeletonBlock width="auto" height={58} radius={12} color={soil[75]} style={styles.otherButton} />
      </View>
    </View>
  )
  // Changing `slideIn` on a mounted card swaps the root component, so everything in it mounts
  // anew.
  return slideIn ? <SlideIn>{drawn}</SlideIn> : drawn
}

/** Lies over a suggestion that has just replaced its placeholder: the one seems to dissolve into the other. */
export function FreshOverlay(props: Props) {
  const [opacity] = useState(() => new Animated.Value(1))
  const [isGone, setGone] = useState(false)
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 0, duration: 500, useNativeDriver: NATIVE_DRIVER })
    // Only a completed fade removes the overlay; one stopped by the cleanup does not touch the
    // state.
    fade.start(({ finished }) => {
      if (finished) setGone(true)
    })
    return () => fade.stop()
  }, [opacity])
  if (isGone) return null
  // Fills its parent, so that parent has to be the box of the real card. The margin and shadow are
  // taken off the copy, and touches pass through to the suggestion below.
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.overlay, { opacity }]}>
      <SkeletonSuggestionCard {...props} slideIn={false} style={styles.flat} />
    </Animated.View>
  )
}

/**
 * With a basis of 0 the buttons share the row 7.3 to 2.7: of 300 left after the gap, 219 and 81.
 */
const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  pinned: { position: 'absolute', top: 0, left: 0, right: 0 },
  rounded: { borderRadius: 12 },
  card: {
    borderRadius: radius.lg,
    paddingTop: pv(18),
    paddingBottom: pv(24),
    paddingHorizontal: vs(16),
    marginBottom: pv(14),
    ...CARD_SHADOW,
  },
  flat: { marginBottom: 0, boxShadow: 'none' },
  overlay: { pointerEvents: 'none' },
  label: { justifyContent: 'center', marginBottom: vs(12) },
  labelText: { marginLeft: 1 },
  divider: { height: 1, marginBottom: vs(12) },
  title: { justifyContent: 'center' },
  tiles: { flexDirection: 'row', gap: vs(TILE_GAP), marginBottom: vs(16) },
  square: { aspectRatio: 1 },
  buttons: { flexDirection: 'row', gap: vs(10) },
  mainButton: { flexGrow: 7.3, flexBasis: 0 },
  otherButton: { flexGrow: 2.7, flexBasis: 0 },
})
