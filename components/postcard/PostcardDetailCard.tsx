/*
 * Lays out the square front of a postcard above its written back, and opens a viewer over both
 * when the picture is pressed. The `viewer` state ties the two together: while it is open, the
 * picture here is only a poster and the viewer has the video. Pinching reports to `chrome`, whose
 * style is applied to the controls that lie over the picture.
 */
import { useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { CARD_SHADOW, useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { usePinchChrome } from '@/components/media/usePinchChrome'
import { PostcardBack } from '@/components/paper/PostcardBack'
import type { WrittenSide } from '@/domain/letters/text/signOff'
import { MapPill } from './MapPill'
import { PostcardFlipViewer } from './PostcardFlipViewer'
import { PostcardMedia } from './PostcardMedia'
import { PostcardPinchMedia } from './PostcardPinchMedia'
import { PostcardSoundButton } from './PostcardSoundButton'
import type { ShownPostcard } from './shownPostcard'

const CORNER = 2

/** A postcard in full: its picture, which opens the viewer, and all of its text beneath. */
export function PostcardDetailCard({ postcard, back }: { postcard: ShownPostcard; back: WrittenSide }) {
  const { card, soil } = useColors()
  // The width is unknown until the first layout, so the back starts without a least height. A
  // front 340 wide then gives a back at least 340 high, which longer text can stretch.
  const [size, measure] = useMeasuredSize()
  // `opening` is the key of the viewer and rises with each press, so every opening mounts a new
  // one with fresh state rather than the side it was last turned to. Closing leaves the number
  // alone, so the same viewer stays mounted while it is dismissed.
  const [viewer, setViewer] = useState({ isOpen: false, opening: 0 })
  const chrome = usePinchChrome()
  const { picture } = postcard
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <View onLayout={measure} style={[styles.front, { backgroundColor: soil[100] }]}>
        <PostcardPinchMedia {...picture} radius={CORNER} onActiveChange={chrome.onActiveChange}>
          <Pressable
            role="button"
            aria-label="엽서 크게 보기"
            onPress={() => setViewer({ isOpen: true, opening: viewer.opening + 1 })}
            style={({ pressed }) => [styles.press, pressed && styles.pressed]}
          >
            {/* The screen keeps its focus beneath the viewer, and the video would sound twice. */}
            <PostcardMedia {...picture} mode={viewer.isOpen ? 'poster' : 'auto'} badge={0} />
          </Pressable>
        </PostcardPinchMedia>
        <Animated.View style={[styles.controls, chrome.style]}>
          <MapPill postcard={postcard} maxWidth="88%" />
          {picture.video && <PostcardSoundButton uri={picture.uri} />}
        </Animated.View>
      </View>
      <PostcardBack {...back} style={[styles.back, { minHeight: size?.width }]} />
      <PostcardFlipViewer
        key={viewer.opening}
        visible={viewer.isOpen}
        postcard={postcard}
        back={back}
        onClose={() => setViewer({ ...viewer, isOpen: false })}
      />
    </View>
  )
}

/**
 * The front clips its own content because clipping on the card would cut off the card's shadow on
 * iOS. `box-none` on the controls lets presses between the pill and the sound button reach the
 * picture.
 */
const styles = StyleSheet.create({
  card: { borderRadius: CORNER, ...CARD_SHADOW },
  front: { aspectRatio: 1, borderTopLeftRadius: CORNER, borderTopRightRadius: CORNER, overflow: 'hidden' },
  press: { flex: 1 },
  pressed: { opacity: 0.95 },
  controls: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  back: { borderBottomLeftRadius: CORNER, borderBottomRightRadius: CORNER },
})
