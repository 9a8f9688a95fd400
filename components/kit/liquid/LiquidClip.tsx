import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { pivotYFor } from './liquidPath'

type Props = {
  width: number
  height: number
  /** The y of the flat surface. */
  fillY: number
  angleDeg: number
  children: ReactNode
}

/** Shows its children only where the liquid is. They stay upright while the surface tilts over them. */
export function LiquidClip({ width, height, fillY, angleDeg, children }: Props) {
  const reach = Math.hypot(width, height)
  const pivot = { x: width / 2, y: pivotYFor(angleDeg, fillY, height) }
  const turned = (degrees: number, left: number, top: number) => ({
    left,
    top,
    // As numbers: phones misread fractions of pixels in a text.
    transformOrigin: [pivot.x - left, pivot.y - top, 0],
    transform: [{ rotate: `${degrees}deg` }],
  })
  return (
    <View style={[StyleSheet.absoluteFill, styles.clip, styles.untouchable]}>
      <View
        style={[styles.clip, turned(angleDeg, -reach, fillY), { width: width + 2 * reach, height: height + 2 * reach }]}
      >
        <View style={{ position: 'absolute', left: reach, top: -fillY, width, height }}>
          <View style={[StyleSheet.absoluteFill, turned(-angleDeg, 0, 0)]}>{children}</View>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  clip: { position: 'absolute', overflow: 'hidden' },
  untouchable: { pointerEvents: 'none' },
})
