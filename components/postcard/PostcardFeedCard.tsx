/*
 * Shows a postcard in a list as a square that turns between its picture and its text.
 * `useFlipSquare` holds the state of the turn and supplies the animated style of each face. The
 * place pill is handed to the caller's `top` row, and its measured height comes back to set the
 * size of the flip button and the room the back leaves for it. A press on either side gives a
 * haptic tap and then calls `onPress`.
 */
import { type ReactNode, useId, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg'
import { FlipSquare, flipButtonRoom, useFlipSquare } from '@/components/kit/motion/FlipSquare'
import { hs, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { radius, useColors } from '@/components/kit/theme'
import { usePinchChrome } from '@/components/media/usePinchChrome'
import { PostcardBack } from '@/components/paper/PostcardBack'
import { tapHaptic } from '@/device/system/haptics'
import type { WrittenSide } from '@/domain/letters/text/signOff'
import { PlacePill, usePillHeight } from './PlacePill'
import { PostcardFace } from './PostcardFace'
import { PostcardMedia } from './PostcardMedia'
import { PostcardPinchMedia } from './PostcardPinchMedia'
import type { ShownPostcard } from './shownPostcard'

/**
 * Six stops trace a curve that a plain gradient between two colours can't give. The opacity is 0.2
 * × (1 − offset)^1.7, so 0.2 at the top, about 0.06 halfway and 0 at the end, where the curve has
 * flattened.
 */
const SCRIM_STOPS = [0, 0.25, 0.5, 0.7, 0.85, 1]

/** Darkens the picture behind white words, and ends without an edge. */
function TopScrim() {
  // The fill finds its gradient by id, and on the web ids are shared by the whole page, so the
  // scrim of each card needs its own.
  const id = useId()
  return (
    <View style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
            {SCRIM_STOPS.map(offset => (
              <Stop key={offset} offset={offset} stopColor="#000" stopOpacity={0.2 * (1 - offset) ** 1.7} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  )
}

type Props = {
  postcard: ShownPostcard
  back: WrittenSide
  /** The row across the top, which gives the place's pill its room. */
  top: (pill: ReactNode) => ReactNode
  music?: ReactNode
  /** Where a strip sits on the card. */
  squareTop?: boolean
  onFlip: (isLifted: boolean) => void
  onPress: () => void
}

/** A postcard in a list: its picture, and its text on the back, to which a swipe or its button turns it. */
export function PostcardFeedCard({
  postcard: { place, picture },
  back,
  top,
  music,
  squareTop,
  onFlip,
  onPress,
}: Props) {
  const { soil, stone } = useColors()
  const [pillHeight, measurePill] = usePillHeight()
  // Keeping the uri instead of a flag brings the spinner back when the card is given another
  // picture, until that one has loaded too.
  const [loadedUri, setLoadedUri] = useState<string>()
  // Most cards of a list are never turned, and are spared their back.
  const [wasLifted, setLifted] = useState(false)
  const chrome = usePinchChrome()
  // The flag is only ever switched on here, so after the first turn the back stays mounted,
  // whichever way the card is turned later.
  const flip = useFlipSquare(isLifted => {
    setLifted(true)
    onFlip(isLifted)
  })
  const { size, flipped, frontStyle, backStyle } = flip
  // `squareTop` has to follow the base face, because the later style wins and must override two of
  // its four rounded corners.
  const face = [styles.face, { backgroundColor: soil[100] }, squareTop && styles.squareTop]
  // At the starting pill height of 30 this gives 39, and it changes once the pill has been
  // measured.
  const button = Math.round(1.3 * pillHeight)
  const press = () => {
    tapHaptic()
    onPress()
  }
  return (
    <FlipSquare flip={flip} buttonSize={button} buttonStyle={chrome.style}>
      <PostcardFace isUp={!flipped} style={[face, frontStyle]}>
        <PostcardPinchMedia {...picture} radius={squareTop ? 0 : radius.lg} onActiveChange={chrome.onActiveChange}>
          <Pressable role="button" aria-label={`엽서, ${place}`} onPress={press} style={styles.press}>
            <PostcardMedia {...picture} onLoad={() => setLoadedUri(picture.uri)} />
          </Pressable>
        </PostcardPinchMedia>
        <Animated.View style={[styles.overPicture, chrome.style]}>
          <View style={styles.top}>
            <TopScrim />
            {top(<PlacePill text={place} onLayout={measurePill} style={styles.pill} />)}
          </View>
          {size && loadedUri !== picture.uri && <Spinner size={Math.round(size.width / 4)} color={stone[400]} />}
          {music && <View style={styles.music}>{music}</View>}
        </Animated.View>
      </PostcardFace>
      {wasLifted && (
        <PostcardFace isUp={flipped} style={[face, backStyle]}>
          <Pressable role="button" onPress={press} style={styles.press}>
            <PostcardBack {...back} fills style={{ paddingBottom: flipButtonRoom(button) }} />
          </Pressable>
        </PostcardFace>
      )}
    </FlipSquare>
  )
}

/**
 * `overPicture` takes no touches, so a finger on the pill, the spinner or the music presses the
 * picture beneath. The deep bottom padding of `top` gives the scrim room to fade out below the
 * row.
 */
const styles = StyleSheet.create({
  face: { borderRadius: radius.lg },
  squareTop: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  press: { flex: 1 },
  overPicture: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  top: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingHorizontal: hs(16),
    paddingTop: vs(10),
    paddingBottom: vs(52),
  },
  pill: { maxWidth: '40%', flexShrink: 1 },
  music: { position: 'absolute', left: hs(10), bottom: vs(10) },
})
