/*
 * Shows one photo as a square, with a title and two buttons in a footer, on a black layer that
 * fills its parent. It holds no state of its own; three callbacks carry the choice to the owner,
 * who must take the view away. Window size and safe-area insets give the place of the photo, and
 * from that follows whether the footer needs a shade.
 */
import { Image, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { FRAME_MAX_W, hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, TEXT_ON_PHOTO } from '@/components/kit/theme'
import { ViewerClose } from '@/components/media/viewer/ViewerControls'
import { useWindowSize } from '@/device/drawing/windowSize'
import { BLACK, GLASS, SHADE, WHITE } from './colors'

/**
 * Without a `uri` the picture is left out, yet title and buttons stay.
 */
type Props = {
  uri?: string | null
  title: string
  retakeLabel: string
  confirmLabel: string
  onRetake: () => void
  onConfirm: () => void
  onClose: () => void
}

/** One photo over the whole screen, to be taken or made again. */
export function PhotoReviewView({ uri, title, retakeLabel, confirmLabel, onRetake, onConfirm, onClose }: Props) {
  const { width, height } = useWindowSize()
  const insets = useSafeAreaInsets()
  // The shorter side keeps the square within the window in both orientations.
  const side = Math.min(width, height)
  // Sits 20 above the middle: a 390 × 844 window gives 227 - 20 = 207. In a window wider than it
  // is high the result would be negative, so it is held at 0.
  const top = Math.max(0, (height - side) / 2 - 20)
  // On a low screen the photo reaches down behind the footer.
  const isFooterOnPhoto = top + side > height - insets.bottom - 84 - pv(78)
  return (
    <View style={styles.layer}>
      {uri && <Image aria-label="고른 사진" source={{ uri }} style={{ top, width: side, height: side }} />}
      <ViewerClose below={50} onPress={onClose} />
      <View style={[styles.footer, { paddingBottom: insets.bottom + 60 }, isFooterOnPhoto && styles.shaded]}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <View style={styles.buttons}>
          <TapScale activeOpacity={0.85} onPress={onRetake} style={[styles.button, styles.retake]}>
            <Text numberOfLines={1} style={styles.label}>
              {retakeLabel}
            </Text>
          </TapScale>
          <View style={styles.rest}>
            <TapScale activeOpacity={0.85} onPress={onConfirm} style={[styles.button, styles.confirm]}>
              <Text numberOfLines={2} style={[styles.label, styles.confirmLabel]}>
                {confirmLabel}
              </Text>
            </TapScale>
          </View>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, alignItems: 'center', backgroundColor: BLACK },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    gap: pv(14),
    paddingTop: pv(16),
    paddingHorizontal: hs(20),
  },
  shaded: { backgroundColor: SHADE },
  title: { ...TEXT_ON_PHOTO, fontSize: 18, lineHeight: 24, fontWeight: 600, textAlign: 'center', color: WHITE },
  buttons: { flexDirection: 'row', gap: vs(12), width: '100%', maxWidth: FRAME_MAX_W },
  button: { height: pv(64), alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  retake: { paddingHorizontal: vs(20), backgroundColor: GLASS },
  rest: { flex: 1 },
  confirm: { paddingHorizontal: vs(8), backgroundColor: WHITE },
  label: { fontSize: 15, lineHeight: 20, fontWeight: 600, textAlign: 'center', color: WHITE },
  confirmLabel: { color: '#1A1D21' },
})
