/*
 * Joins the motion of the bottle to its drawing: the hook delivers a snapshot, and the SVG shows
 * it at the same width.
 */
import { useRef } from 'react'
import { View } from 'react-native'
import { useOnScreen } from '@/components/kit/screens/active'
import { type BottleMotion, useVeluBottleSnap } from './useVeluBottleSnap'
import { VeluBottleSvg } from './VeluBottleSvg'

type Props = BottleMotion & { bold?: boolean; innerWhite?: boolean; color?: string }

/** The app's picture of the user's 벨루: a bottle whose liquid stays level and waves. */
export function AnimatedVeluBottle({ bold, innerWhite, color, active = true, ...motion }: Props) {
  const view = useRef<View>(null)
  const isOnScreen = useOnScreen(view)
  // The view around the bottle exists to be watched: once it is off screen the motion is inactive,
  // even if the caller wants it active.
  const snap = useVeluBottleSnap({ ...motion, active: active && isOnScreen })
  return (
    <View ref={view}>
      <VeluBottleSvg width={motion.width} bold={bold} innerWhite={innerWhite} color={color} snap={snap} />
    </View>
  )
}
