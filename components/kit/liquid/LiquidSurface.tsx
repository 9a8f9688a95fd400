/*
 * Turns the state of a liquid into a snapshot of two wave paths, and draws such a snapshot.
 * Callers keep the result of `surfaceOf` in state and pass it to `LiquidSurface` with the same
 * size, since the pivot of the tilt is worked out again from that size.
 */
import { StyleSheet } from 'react-native'
import Svg, { G, Path } from 'react-native-svg'
import { angleDegOf, type Liquid } from '@/components/kit/liquid/motion/physics'
import type { Size } from '@/components/kit/useMeasuredSize'
import { backVeluColor } from '@/domain/wallet/veluColor'
import { buildLiquidPath, pivotYFor, turnedAbout } from './liquidPath'

/** A liquid in a rectangle at one moment. */
export type Surface = { levelY: number; angleDeg: number; front: string; back: string }

const BACK_MENISCUS_LEN = 20

export function surfaceOf(
  liquid: Pick<Liquid, 'angle' | 'energy' | 'phase'>,
  { width, height }: Size,
  levelY: number,
  buildPath = buildLiquidPath,
): Surface {
  // The paths are built here and now, so a liquid that is changed in place later doesn't alter a
  // surface already made.
  const { energy, phase } = liquid
  const angleDeg = angleDegOf(liquid)
  return {
    levelY,
    angleDeg,
    front: buildPath(width, height, levelY, energy, phase, angleDeg),
    back: buildPath(width, height, levelY, energy, -phase, angleDeg, BACK_MENISCUS_LEN),
  }
}

type Props = { size: Size; surface: Surface; color: string; opacity?: number; backWave?: boolean }

export function LiquidSurface({ size, surface, color, opacity, backWave = true }: Props) {
  // The back wave is painted first, so that the front one covers it. Both sit in one group and
  // tilt together.
  const { levelY, angleDeg, front, back } = surface
  return (
    <Svg {...size} style={[styles.canvas, { opacity }]}>
      <G transform={turnedAbout(angleDeg, size.width / 2, pivotYFor(angleDeg, levelY, size.height))}>
        {backWave && <Path d={back} fill={backVeluColor(color)} />}
        <Path d={front} fill={color} />
      </G>
    </Svg>
  )
}

const styles = StyleSheet.create({ canvas: { position: 'absolute' } })
