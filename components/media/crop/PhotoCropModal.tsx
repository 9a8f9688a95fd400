/*
 * Shows a photo behind a fixed square, lets the user move, enlarge and turn it, and reports the
 * chosen square without cutting anything. Crop holds the photo and the shape, while useCropDrag
 * holds the placement that touches, keys and the drawn picture share. Done joins the three into
 * one result. The owner then works on it, sets `busy` meanwhile and hides the modal itself.
 */
import { useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Path, Svg } from 'react-native-svg'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { type Photo, type PhotoSquare, turnPhoto } from '@/device/media/photo'
import { tapHaptic } from '@/device/system/haptics'
import { HW_SQUARE } from '@/formats/handwritten/shapes'
import { CROP_GROUND, ShapeOutline, ShapeRow } from './CropShapes'
import { useCropDrag } from './cropDrag'
import { coverScale } from './squareCrop'

const TURNED_QUALITY = 0.92
/**
 * Only an expectation for the overlay; the wait lasts until the owner clears `busy`.
 */
const BUSY_MS = 6000
const STICKER_MESSAGES = [
  '사진을 자르고 있어요',
  '크기를 맞추고 있어요',
  '스티커로 만드는 중이에요',
  '잠시만 기다려 주세요',
]
/**
 * Screen pixels that the photo moves for one step of an arrow key.
 */
const KEY_STEP = 16
const WHITE = '#FFFFFF'

/** The chosen square, in pixels of the picture that comes with it: the user may have turned it. */
export type CropResult = Photo &
  PhotoSquare & {
    /** The id of the chosen shape; null for the plain square. */
    shape: string | null
  }

type CropProps = Photo & {
  /** The result is being worked on. */
  busy: boolean
  /**
   * Also called when the system asks the modal to close, such as by Android's back button.
   */
  onCancel: () => void
  /** The owner closes the window once it has done its work. */
  onDone: (result: CropResult) => void
  /** Offers the shapes of a sticker. */
  shapes?: boolean
  cancelLabel?: string
  doneLabel?: string
  busyMessages?: string[]
}

function Crop({
  uri,
  width,
  height,
  busy,
  onCancel,
  onDone,
  shapes = true,
  cancelLabel = '취소',
  doneLabel = '완료',
  busyMessages = STICKER_MESSAGES,
}: CropProps) {
  const window = useWindowSize()
  const insets = useSafeAreaInsets()
  // A window of 400 by 800 gives min(368, 416, 520) = 368. Lying on its side, 800 by 400, it gives
  // 208, which leaves height for the header, hint and buttons.
  const side = Math.floor(Math.min(window.width - 32, 0.52 * window.height, 520))
  // The props only give the first value. The modal keys Crop by uri, so a photo with another uri
  // starts afresh, with its own placement and shape.
  const [photo, setPhoto] = useState<Photo>({ uri, width, height })
  const [isTurning, setTurning] = useState(false)
  const [shape, setShape] = useState(HW_SQUARE)
  const drag = useCropDrag(photo, side)

  // Each turn starts from the photo now shown, so a second one adds to the first. The calls after
  // the await run only if it succeeds; a failure leaves photo, placement and shape alone.
  const turn = async () => {
    setTurning(true)
    try {
      setPhoto(await turnPhoto(photo.uri, TURNED_QUALITY))
      // The old placement belonged to the sides before the turn.
      drag.centre()
      setShape(HW_SQUARE)
    } catch {
      // It stays as it was.
    }
    // Reached after a failure too, since the catch ends it; otherwise the turn button would stay
    // disabled.
    setTurning(false)
  }
  const finish = () => {
    // The overlay covers the button, but keeps no key from it.
    if (busy) return
    tapHaptic()
    // After a turn, `photo` is the turned picture, and the square is counted in its pixels, not in
    // those of the photo passed in. The plain square is known by identity and goes out as null.
    onDone({ ...photo, ...drag.square(), shape: shape === HW_SQUARE ? null : shape.id })
  }

  // The returned ref ties the keys to the window's view. A step with right 1 and down 0 moves the
  // photo by 16 and 0, within the same bounds as a finger.
  const view = useArrowKeys((right, down) => drag.moveBy(KEY_STEP * right, KEY_STEP * down), drag.zoomBy)

  // This is the size at zoom 1; the drag's own zoom comes on top as a transform.
  const scale = coverScale(photo, side)
  const shown = { width: photo.width * scale, height: photo.height * scale }
  // Used twice below: dimmed and uncut around the square, and at full strength clipped to it. Both
  // take the same animated style, so they move as one. The margins centre the photo: shown 400
  // wide over a side of 300, it gets a left margin of -50.
  const picture = (
    <Animated.Image
      source={{ uri: photo.uri }}
      resizeMode="stretch"
      fadeDuration={0}
      style={[shown, { marginLeft: (side - shown.width) / 2, marginTop: (side - shown.height) / 2 }, drag.style]}
    />
  )
  // Locks and dims the turn button only; Done checks `busy` for itself.
  const isWaiting = isTurning || busy
  return (
    <View ref={view} style={[styles.window, { paddingTop: insets.top, paddingBottom: insets.bottom + 8 }]}>
      <View style={styles.header}>
        <Pressable role="button" hitSlop={10} onPress={onCancel}>
          <Text style={[styles.headerText, styles.cancel]}>{cancelLabel}</Text>
        </Pressable>
        <Pressable role="button" hitSlop={10} onPress={finish}>
          <Text style={[styles.headerText, styles.done]}>{doneLabel}</Text>
        </Pressable>
      </View>
      <View style={styles.stage} {...drag.handlers}>
        <View style={{ width: side, height: side }}>
          <View style={styles.outside}>{picture}</View>
          <View style={styles.inside}>{picture}</View>
          <ShapeOutline shape={shape} side={side} />
        </View>
        <Text style={styles.hint}>사진을 끌어 옮기고, 두 손가락으로 키워 보세요</Text>
        <PressCard
          aria-label="사진 90도 돌리기"
          disabled={isWaiting}
          onPress={turn}
          style={[styles.turn, isWaiting && styles.waiting]}
        >
          <Svg width={18} height={18} viewBox="0 0 24 24" fill="none" stroke={WHITE} strokeWidth={2}>
            <Path
              d="M19.5 12a7.5 7.5 0 1 1-2.2-5.3L20 9.4M20 4v5.4h-5.4"
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          </Svg>
          <Text style={styles.turnText}>90° 돌리기</Text>
        </PressCard>
      </View>
      {shapes && <ShapeRow chosen={shape} onChoose={setShape} />}
      <AiBusyOverlay active={busy} inline delayMs={0} expectedMs={BUSY_MS} messages={busyMessages} />
    </View>
  )
}

/** Lets the user choose a square part of a photo. It cuts nothing itself. */
export const PhotoCropModal = ({ visible, ...crop }: CropProps & { visible: boolean }) => (
  <AppModal
    aria-label="사진 자르기"
    visible={visible}
    transparent
    animationType="slide"
    statusBarTranslucent
    navigationBarTranslucent
    onRequestClose={crop.onCancel}
  >
    <Crop key={crop.uri} {...crop} />
  </AppModal>
)

/**
 * The stage clips the dimmed picture, which may be far larger than the square, so that it doesn't
 * run over the header and the shapes.
 */
const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: CROP_GROUND },
  header: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  headerText: { fontSize: 17, lineHeight: 24 },
  cancel: { color: '#A6ABB2' },
  done: { color: WHITE, fontWeight: 600 },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  outside: { position: 'absolute', opacity: 0.38 },
  inside: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  hint: { marginTop: 24, fontSize: 14, lineHeight: 20, fontWeight: 500, textAlign: 'center', color: WHITE },
  turn: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 16,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: radius.full,
    backgroundColor: 'rgba(64,68,74,0.8)',
  },
  turnText: { fontSize: 15, lineHeight: 20, fontWeight: 600, color: WHITE },
  waiting: { opacity: 0.5 },
})
