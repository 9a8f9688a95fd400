/*
 * Draws the camera and album buttons and plays their entrance. Each button runs four springs that
 * start together when it is mounted and differ in their delays, so the order of circle, parting,
 * icon and label rests on those numbers alone. A later change, such as the album becoming busy,
 * lays a spinner over the circle without starting the entrance again.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { hs, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { CameraLineIcon, GalleryLineIcon } from './lineIcons'

const DIAMETER = vs(83.6)
const GAP = hs(32)
const ICON_LAG_MS = 110

/** Springs from 0 to 1, so long after it is first shown. */
function useEntrance(delay: number, bounciness: number, speed: number) {
  // Made once by the initializer and kept for the life of the button; a new value in each drawing
  // would restart the spring from 0.
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const spring = Animated.spring(progress, { toValue: 1, delay, bounciness, speed, useNativeDriver: NATIVE_DRIVER })
    spring.start()
    return () => spring.stop()
  }, [progress, delay, bounciness, speed])
  return progress
}

/**
 * Gives the offset at 0 and no offset at 1. A spring that overshoots passes the resting place:
 * with an offset of 50, a progress of 1.1 gives -5.
 */
const from = (progress: Animated.Value, offset: number) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [offset, 0] })

type ButtonProps = {
  label: string
  Icon: typeof CameraLineIcon
  isRight?: boolean
  isBusy?: boolean
  onPress: () => void
}

/** Grows in the middle of the row, moves to its side, and then gets its icon and its label. */
function PickButton({ label, Icon, isRight = false, isBusy = false, onPress }: ButtonProps) {
  const { soil } = useColors()
  // The right button's icon and label follow the left one's: its icon starts at 950 ms instead of
  // 840, its label at 1120 instead of 1010.
  const lag = isRight ? ICON_LAG_MS : 0
  const grown = useEntrance(120, 15, 10)
  const split = useEntrance(540, 13, 9)
  const icon = useEntrance(840 + lag, 17, 12)
  const dropped = useEntrance(1010 + lag, 12, 10)
  // The label is fully visible after a quarter of its way. Without the clamp, the overshoot would
  // push the opacity beyond 1.
  const opacity = dropped.interpolate({ inputRange: [0, 0.25], outputRange: [0, 1], extrapolate: 'clamp' })
  // The centres of the two circles lie DIAMETER + GAP apart, so half of that, inward, puts both in
  // the middle of the row. With 80 and 32, the left one starts 56 points to the right and the
  // right one 56 to the left. The haptic is moved to the touch down, and the card's own is turned
  // off so that it is not felt twice.
  return (
    <Animated.View style={{ transform: [{ translateX: from(split, ((isRight ? -1 : 1) * (DIAMETER + GAP)) / 2) }] }}>
      <PressCard
        aria-label={label}
        aria-busy={isBusy}
        haptic={false}
        onPressIn={tapHaptic}
        onPress={onPress}
        style={styles.button}
      >
        <Animated.View style={[styles.circle, { backgroundColor: soil[25], transform: [{ scale: grown }] }]}>
          <Animated.View style={{ transform: [{ scale: icon }] }}>
            <Icon color={soil[900]} size={vs(37.4)} />
          </Animated.View>
          {isBusy && (
            <View style={[styles.circle, styles.veil]}>
              <Spinner size={26} color="#FFFFFF" />
            </View>
          )}
        </Animated.View>
        <Animated.View style={{ opacity, transform: [{ translateY: from(dropped, -0.62 * DIAMETER) }] }}>
          <Text style={[styles.label, { color: soil[900] }]}>{label}</Text>
        </Animated.View>
      </PressCard>
    </Animated.View>
  )
}

type Props = { onCamera: () => void; onAlbum: () => void; albumBusy: boolean }

/** The two ways to a postcard's picture. */
export const PostcardPickButtons = ({ onCamera, onAlbum, albumBusy }: Props) => (
  <View style={styles.row}>
    <PickButton label="카메라" Icon={CameraLineIcon} onPress={onCamera} />
    <PickButton label="사진첩" Icon={GalleryLineIcon} isRight isBusy={albumBusy} onPress={onAlbum} />
  </View>
)

/**
 * The circle's zIndex matters for the entrance: the label starts 0.62 of a diameter higher, behind
 * the circle, and drops out from under it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: GAP },
  button: { alignItems: 'center', gap: vs(10) },
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    borderRadius: DIAMETER / 2,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
  veil: { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.38)' },
  label: { fontSize: 15, lineHeight: 21, fontWeight: 600 },
})
