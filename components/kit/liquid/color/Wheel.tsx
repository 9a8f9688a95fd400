/*
 * Turns touches, arrow keys and screen reader steps into a point on a disc, and reports it to the
 * owner. Points run from -1 to 1 with the centre at 0, 0 and y pointing down, whatever the size in
 * px. The wheel does not move its own knob: that follows `pick`, so the owner must pass each
 * reported point back. A ref remembers where a drag began.
 */
import { useRef } from 'react'
import { type GestureResponderEvent, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { stepActions } from '@/device/input/touch/stepActions'
import { colorName } from '@/domain/wallet/colorNames'
import type { WheelPoint } from '@/domain/wallet/veluColor'

/**
 * The box is larger than the knob and centres it, with 11 px to spare on each side.
 */
const KNOB_BOX = 56
const KNOB = 34
const KEY_STEP = 0.04

type Props = {
  size: number
  source: ImageSourcePropType
  label: string
  /** Where the knob stands, and its colour. */
  pick: WheelPoint
  fill: string
  /** Out of sight: neither keys nor screen readers reach it. */
  hidden?: boolean
  onPick: (point: WheelPoint) => void
}

/** The nearest point of the disc. */
const clampPt = (x: number, y: number): WheelPoint => {
  // Inside the disc the divisor is 1 and the point stays as it is. Outside it slides to the rim
  // along its own direction: 3, 4 becomes 0.6, 0.8.
  const radius = Math.max(1, Math.hypot(x, y))
  return { x: x / radius, y: y / radius }
}
const yes = () => true
/**
 * Once a drag has begun, no surrounding view may take it over.
 */
const no = () => false

/** A round picture of colours with a knob that follows the finger. */
export function Wheel({ size, source, label, pick, fill, hidden = false, onPick }: Props) {
  const start = useRef({ ...pick, pageX: 0, pageY: 0 })
  const radius = size / 2

  const begin = ({ nativeEvent: { locationX, locationY, pageX, pageY } }: GestureResponderEvent) => {
    // The sum is not finite as soon as one of the two is missing. Then the knob stays put, nothing
    // is reported, and the drag goes on from there.
    const isKnown = Number.isFinite(locationX + locationY)
    const point = isKnown ? clampPt(locationX / radius - 1, locationY / radius - 1) : pick
    start.current = { ...point, pageX, pageY }
    if (isKnown) onPick(point)
  }
  const drag = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    // Measured from the start of the drag, not from the last move, so a finger that strays past
    // the rim and returns finds the knob under it again. With a radius of 170, 85 px to the right
    // add 0.5.
    const { x, y, pageX: fromX, pageY: fromY } = start.current
    onPick(clampPt(x + (pageX - fromX) / radius, y + (pageY - fromY) / radius))
  }
  // A step is a twenty-fifth of the radius. Screen reader steps use the horizontal direction
  // alone.
  const step = (right: number, down: number) => onPick(clampPt(pick.x + right * KEY_STEP, pick.y + down * KEY_STEP))
  const view = useArrowKeys(step)

  // From the centre of the knob to the corner of its box: on a wheel of 340 with the point 0, 0
  // both are 170 - 28 = 142.
  const place = { left: radius * (1 + pick.x) - KNOB_BOX / 2, top: radius * (1 + pick.y) - KNOB_BOX / 2 }
  return (
    <View
      ref={view}
      style={{ width: size, height: size, borderRadius: radius }}
      accessible
      tabIndex={hidden ? -1 : 0}
      aria-hidden={hidden}
      role="slider"
      aria-label={label}
      aria-valuetext={colorName(fill)}
      {...stepActions(by => step(by, 0))}
      onStartShouldSetResponder={yes}
      onMoveShouldSetResponder={yes}
      onResponderTerminationRequest={no}
      onResponderGrant={begin}
      onResponderMove={drag}
    >
      <View style={styles.untouchable}>
        <Image source={source} style={{ width: size, height: size }} />
        <View style={[styles.knobBox, place]}>
          <View style={[styles.knob, { backgroundColor: fill }]} />
        </View>
      </View>
    </View>
  )
}

/**
 * The picture and the knob let touches through to the wheel, so the location of a touch is counted
 * from the wheel's corner and not from the knob's.
 */
const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  knobBox: { position: 'absolute', width: KNOB_BOX, height: KNOB_BOX, alignItems: 'center', justifyContent: 'center' },
  knob: {
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    borderWidth: 3,
    borderColor: '#fff',
    shadowColor: '#000',
    shadowOpacity: 0.35,
    shadowRadius: 4,
    shadowOffset: { width: 0, height: 1 },
    elevation: 4,
  },
})
