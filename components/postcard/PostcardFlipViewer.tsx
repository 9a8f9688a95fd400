/*
 * Shows one postcard in a transparent modal where it can be turned, pinched, dragged and saved.
 * `useViewerDrag` supplies both motions: `turning` serves arrow keys, taps and the flip button
 * alike and styles the two faces, while `drop` shifts the card vertically and dims the backdrop
 * with it. The caller owns `visible`, so the backdrop, the close button and the system's own
 * request only call `onClose`.
 */
import { Animated, type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FlipButton } from '@/components/kit/buttons/FlipButton'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { hs, vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { useColors } from '@/components/kit/theme'
import { AiBadge } from '@/components/media/AiBadge'
import { PinchZoom } from '@/components/media/PinchZoom'
import { SaveButton } from '@/components/media/viewer/SaveButton'
import { ViewerClose } from '@/components/media/viewer/ViewerControls'
import { PostcardBack } from '@/components/paper/PostcardBack'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { WrittenSide } from '@/domain/letters/text/signOff'
import { MapPill } from './MapPill'
import { usePillHeight } from './PlacePill'
import { PostcardFace } from './PostcardFace'
import { PostcardMedia } from './PostcardMedia'
import type { ShownPostcard } from './shownPostcard'
import { useViewerDrag } from './useViewerDrag'

/**
 * This is the sum of both sides: when the width decides the size, the centred card keeps 10 free
 * at its left and right.
 */
const BESIDE_CARD = 20
/** For the flip button, and a margin above and below. */
const BELOW_CARD = 100
/** Keys and screen readers have the buttons for the same. */
const FOR_FINGERS = { accessible: false, tabIndex: -1 } as const

type Props = { visible: boolean; postcard: ShownPostcard; back: WrittenSide; onClose: () => void }

function Stage({ visible, postcard, back, onClose }: Props) {
  const { card } = useColors()
  const { width, height } = useWindowSize()
  const { top, bottom } = useSafeAreaInsets()
  // The pill on the front is what gets measured, and the flip button follows it: the starting
  // height of 30 makes the button 51.
  const [pillHeight, measurePill] = usePillHeight()
  // The square has to fit both ways. In a window of 390 × 844 with insets of 47 and 34, the width
  // allows 370 and the height 663, so the side is 370; in a low, wide window the height decides.
  const side = Math.min(width - BESIDE_CARD, height - top - bottom - BELOW_CARD)
  const { isFlipped, turning, drop, panHandlers } = useViewerDrag({ side, onClose })

  const stage = useArrowKeys(right => turning.turnBy(right))

  // A tap in the left half of the window turns the card one way, and a tap in the right half the
  // other. `pageX` counts from the window's edge, which suits a card that is centred in it.
  const turnAway = ({ nativeEvent }: GestureResponderEvent) => turning.turnBy(nativeEvent.pageX < width / 2 ? -1 : 1)
  // At rest the backdrop has its full opacity, after a drop of 160 it has 0.625, and from 320 on
  // it stays at 0.25. Clamping also keeps a negative drop from pushing the value above 1.
  const darkness = drop.interpolate({ inputRange: [0, 320], outputRange: [1, 0.25], extrapolate: 'clamp' })
  const face = [styles.face, { backgroundColor: card }]
  return (
    <View ref={stage} {...panHandlers} style={[styles.stage, { paddingTop: top, paddingBottom: bottom }]}>
      <Animated.View style={[styles.backdrop, { opacity: darkness }]}>
        <Pressable {...FOR_FINGERS} onPress={onClose} style={styles.press} />
      </Animated.View>
      <Animated.View style={[styles.column, { transform: [{ translateY: drop }] }]}>
        <PinchZoom mode="inplace" style={{ width: side, height: side }}>
          <PostcardFace isUp={!isFlipped} style={[face, turning.front]}>
            <Pressable {...FOR_FINGERS} onPress={turnAway} style={styles.press}>
              <PostcardMedia {...postcard.picture} mode="player" paused={isFlipped || !visible} />
            </Pressable>
            {postcard.ai && <AiBadge style={styles.ai} />}
            <MapPill postcard={postcard} maxWidth="60%" onLayout={measurePill} />
          </PostcardFace>
          <PostcardFace isUp={isFlipped} style={[face, turning.back]}>
            <Pressable {...FOR_FINGERS} onPress={turnAway} style={styles.press}>
              <PostcardBack {...back} fills />
            </Pressable>
          </PostcardFace>
        </PinchZoom>
        <FlipButton size={Math.round(1.3 * 1.3 * pillHeight)} onPress={() => turning.turnBy(1)} style={styles.flip} />
      </Animated.View>
      <ViewerClose below={vs(10)} onPress={onClose} />
      <View style={[styles.save, { bottom: bottom + 60 }]}>
        <SaveButton url={postcard.picture.uri} label="사진 저장" />
      </View>
    </View>
  )
}

/** A postcard above everything else, to be turned over, enlarged and saved. */
export function PostcardFlipViewer(props: Props) {
  // `visible` reaches `Stage` along with the other props, so the video is told to pause as soon as
  // closing begins and doesn't depend on being unmounted.
  return (
    <AppModal
      aria-label="엽서 보기"
      visible={props.visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      makesWay
      onRequestClose={props.onClose}
    >
      <Stage {...props} />
    </AppModal>
  )
}

/**
 * `box-none` on the column lets a touch beside the flip button, or in the gap above it, fall
 * through to the backdrop, which closes the viewer.
 */
const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.92)' },
  column: { alignItems: 'center', gap: 20, pointerEvents: 'box-none' },
  face: { borderRadius: 2 },
  press: { flex: 1 },
  ai: { position: 'absolute', top: 10, right: 10 },
  // Its usual ground is lost in the dark.
  flip: { backgroundColor: 'rgba(255,255,255,0.16)' },
  save: { position: 'absolute', left: hs(20) },
})
