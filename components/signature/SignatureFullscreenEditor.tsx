/*
 * Turns the whole window into a page to sign on, with strokes drawn as filled outlines and
 * controls to undo, start over, save, close or turn the page. Touches land on a pad that fills the
 * window; `useSignatureDraft` gives that pad, the strokes drawn on it and the actions on them. Ink
 * and controls lie above the pad and let touches through wherever there is no button. Turning
 * rotates the page of controls, while the ink stays in the window's own coordinates.
 */
import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Path, Svg } from 'react-native-svg'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { usePopIn } from '@/components/kit/motion/usePopIn'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { signaturePenOf } from '@/components/media/SignatureView'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { PenStroke } from '@/domain/account/signaturePen'
import { strokeOutline } from '@/formats/signaturePaths'
import { useMakeWay } from '@/stores/notices/makeWay'
import { useSignatureDraft } from './useSignatureDraft'

const EDGE = 28
const ICON = 22
/**
 * 28 + 22 + 14 = 64 puts the hint below the icon that turns the page. Its left of 16 and the
 * tail's offset of 23 add up to 39, the middle of that icon: 28 + 22 / 2. Change these together.
 */
const HINT_PLACE = { top: EDGE + ICON + 14, left: 16 }

/** A view of its own, so that only the stroke under the finger is worked out anew. */
function Ink({ stroke }: { stroke: PenStroke }) {
  // The path is the outline of the stroke with its widths worked in, so it is filled, not stroked,
  // and takes its colour from the `fill` of the surrounding `Svg`.
  return <Path d={strokeOutline(stroke.p, stroke.w)} />
}

/** Where the page with its controls lies in the window: upright, or turned so that its top runs down the right edge. */
function usePage(isLandscape: boolean) {
  const { width, height } = useWindowSize()
  const { top, bottom } = useSafeAreaInsets()
  if (!isLandscape) return { width, height, paddingTop: top, paddingBottom: bottom }
  // The page swaps its sides and is shifted so that its centre stays on the window's, because it
  // turns about its own centre. In a window of 400 by 800, `shift` is -200: a page of 800 by 400
  // at left -200 and top 200 has its centre at 200, 400 and covers the window exactly once turned.
  const shift = (width - height) / 2
  const turned = { width: height, height: width, left: shift, top: -shift, transform: [{ rotate: '90deg' }] }
  // A quarter turn clockwise brings the page's left edge to the top of the window and its right
  // edge to the bottom, so the window's insets go to those sides.
  return { ...turned, paddingLeft: top, paddingRight: bottom }
}

/**
 * `isFirstSignature` does no more than choose the word on the save button.
 */
type Props = { isFirstSignature: boolean; onClose: () => void }

function Editor({ isFirstSignature, onClose }: Props) {
  const colors = useColors()
  const { soil, sage, white } = colors
  const { width, height } = useWindowSize()
  const [isLandscape, setLandscape] = useState(false)
  const page = usePage(isLandscape)
  const { scale, popFrom } = usePopIn()
  const { strokes, pad, undo, clear, save, isSaving } = useSignatureDraft(isLandscape, onClose)
  // One flag for the placeholder, the tools and the save button, so an empty page can't be saved
  // and offers nothing to undo.
  const isEmpty = strokes.length === 0
  useMakeWay(onClose, isEmpty)

  // The pad is dropped before the page turns, so this order should be kept. The strokes aren't
  // cleared here: the `Svg` has the size of the window and takes no part in the rotation.
  const toggleLandscape = () => {
    pad.drop()
    setLandscape(!isLandscape)
    popFrom(0.92, 8)
  }
  // A plain function that returns elements. As a component declared inside `Editor` it would be a
  // new type on each render, and React would mount both buttons afresh every time.
  const tool = (label: string, onPress: () => void) => (
    <TapScale disabled={isEmpty} hitSlop={12} onPress={onPress}>
      <Text style={[styles.label, { color: isEmpty ? soil[400] : soil[700] }]}>{label}</Text>
    </TapScale>
  )
  const saveLabel = [styles.label, { color: white }]
  // The order of the siblings matters. The pad comes first and so lies lowest; the ink and the
  // placeholder take no touches, and the page, its controls and their rows pass on those that miss
  // a button. If one of these layers caught touches, the finger couldn't draw beneath it. The hint
  // shows only on an upright page in a window taller than wide, where turning gains width.
  return (
    <View style={[styles.window, { backgroundColor: soil[25] }]}>
      <View
        accessible
        role="img"
        aria-label="서명 쓰는 칸"
        {...pad.handlers}
        style={[pad.style, StyleSheet.absoluteFill]}
      />
      <Animated.View style={[styles.layer, { transform: [{ scale }] }]}>
        <View style={styles.untouchable}>
          <Svg width={width} height={height} fill={signaturePenOf(colors)}>
            {strokes.map((stroke, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a stroke is its place
              <Ink key={place} stroke={stroke} />
            ))}
          </Svg>
        </View>
        <View style={[styles.page, page]}>
          {isEmpty && (
            <View style={styles.untouchable}>
              <Text style={[styles.placeholder, { color: soil[500] }]}>손가락으로 서명을 써 주세요</Text>
            </View>
          )}
          <View style={styles.controls}>
            <View style={styles.row}>
              <TapScale aria-label={isLandscape ? '세로로 쓰기' : '가로로 쓰기'} hitSlop={12} onPress={toggleLandscape}>
                <FontIcon
                  name={isLandscape ? 'phone-portrait-outline' : 'phone-landscape-outline'}
                  size={ICON}
                  color={soil[700]}
                />
              </TapScale>
              <TapScale aria-label="닫기" hitSlop={12} onPress={onClose}>
                <FontIcon name="close" size={ICON + 4} color={soil[700]} />
              </TapScale>
            </View>
            <View style={styles.row}>
              <View style={styles.tools}>
                {tool('한 획 지우기', undo)}
                {tool('다시 쓰기', clear)}
              </View>
              <TapScale
                disabled={isEmpty || isSaving}
                onPress={save}
                style={[styles.save, { backgroundColor: sage[500] }, (isEmpty || isSaving) && styles.faded]}
              >
                {isSaving ? (
                  <BusyLabel label="저장하는 중…" color={white} textStyle={saveLabel} />
                ) : (
                  <Text style={saveLabel}>{isFirstSignature ? '사용하기' : '저장하기'}</Text>
                )}
              </TapScale>
            </View>
            {!isLandscape && height > width && (
              <SpeechBubble
                visible
                text="가로로 쓰면 더 넓게 쓸 수 있어요"
                position={HINT_PLACE}
                tailSide="top"
                tailOffset={23}
                maxWidth={width - 2 * EDGE}
              />
            )}
          </View>
        </View>
      </Animated.View>
    </View>
  )
}

/** The whole window as a page to sign on. It always opens empty and upright. */
export function SignatureFullscreenEditor({ visible, ...editor }: Props & { visible: boolean }) {
  // The strokes and the turn are held by `Editor`, so an empty, upright start depends on it being
  // mounted anew for each opening. Anything kept out here would last from one opening to the next.
  // The system's request to close takes the same way as the close button.
  return (
    <AppModal
      aria-label="서명 쓰기"
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={editor.onClose}
    >
      <Editor {...editor} />
    </AppModal>
  )
}

/**
 * `box-none` lets a view's children be pressed but not the view itself; `none` shuts out the
 * children too. `layer`, `page`, `controls` and `row` need the first because buttons lie within
 * them. `faded` is mere looks: `disabled` is what stops a press on the save button.
 */
const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  page: { position: 'absolute', pointerEvents: 'box-none' },
  placeholder: {
    paddingHorizontal: 16,
    fontFamily: fonts.letter,
    fontSize: 28,
    lineHeight: 40,
    letterSpacing: -1.5,
    textAlign: 'center',
  },
  controls: { flex: 1, justifyContent: 'space-between', padding: EDGE, pointerEvents: 'box-none' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', pointerEvents: 'box-none' },
  tools: { flexDirection: 'row', gap: vs(24) },
  label: { fontSize: 15, lineHeight: 20, fontWeight: 600 },
  save: { paddingVertical: 14, paddingHorizontal: vs(22), borderRadius: radius.full },
  faded: { opacity: 0.35 },
})
