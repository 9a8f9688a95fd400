/*
 * Draws one bottle from a snapshot of its liquid, as layers from back to front: an optional white
 * filling picture, the SVG liquid, and the glass picture on top. The snapshot brings finished path
 * strings, a pivot and an angle, so nothing here keeps time or state. The liquid is turned inside
 * a group that is clipped to the bottle, so the surface tilts while the bottle stays upright. A
 * bold bottle leaves out the highlight and takes the heavier glass picture.
 */
import { useId } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import Svg, { ClipPath, Defs, G, Path, Rect } from 'react-native-svg'
import { turnedAbout } from '@/components/kit/liquid/liquidPath'
import { BOTTLE_BOX, BOTTLE_NECK, BOTTLE_OUTLINE } from '@/data/bottleOutline'
import { backVeluColor, veluHighlightColor } from '@/domain/wallet/veluColor'
import { useThemeMode } from '@/stores/look/theme'
import { useVeluColor } from '@/stores/look/veluColor'

/** The shapes of one bottle at one moment, in the units of its drawing. */
export type VeluBottleSnap = {
  /** The point that the liquid is turned about. */
  pivot: { x: number; y: number }
  liquidD: string
  /** The wave behind the surface; empty when there is none. */
  backD: string
  angleDeg: number
}

type Props = {
  width: number
  /** A heavier outline, for small bottles. */
  bold?: boolean
  innerWhite?: boolean
  color?: string
  snap: VeluBottleSnap
}

/**
 * Outline and neck run on as one closed polygon. Joining turns each point into "x,y", so the
 * points 1,2 and 3,4 give M1,2L3,4Z.
 */
const INSIDE = `M${[...BOTTLE_OUTLINE, ...BOTTLE_NECK].join('L')}Z`
export const HIGHLIGHT = { x: 193, y: 151, width: 38, height: 152, rx: 19 }

/** A glass bottle around its liquid. Only the liquid is drawn anew when it moves. */
export function VeluBottleSvg({ width, bold = false, innerWhite = false, color, snap }: Props) {
  // Clip paths are looked up by id, so bottles shown side by side need ids of their own, or one
  // could be cut by another's shape.
  const id = useId()
  const ownColor = useVeluColor()
  const isDark = useThemeMode() === 'dark'
  const fill = color ?? ownColor
  // The height follows from the width, which keeps the pictures and the SVG in register.
  const size = { width, height: (width * BOTTLE_BOX.height) / BOTTLE_BOX.width }
  // The body and its brighter copy in the highlight share this turn, so their surfaces meet in one
  // line.
  const turn = turnedAbout(snap.angleDeg, snap.pivot.x, snap.pivot.y)
  return (
    <View style={size}>
      {(isDark || innerWhite) && (
        <Image source={require('@/assets/images/bottle/velu-bottle-fill.png')} style={[styles.layer, size]} />
      )}
      <Svg {...size} viewBox={`0 0 ${BOTTLE_BOX.width} ${BOTTLE_BOX.height}`} style={styles.layer}>
        <Defs>
          <ClipPath id={`inside${id}`}>
            <Path d={INSIDE} />
          </ClipPath>
          <ClipPath id={`highlight${id}`}>
            <Rect {...HIGHLIGHT} />
          </ClipPath>
        </Defs>
        {!bold && <Rect {...HIGHLIGHT} fill={fill} opacity={0.1} />}
        <G clipPath={`url(#inside${id})`}>
          <G transform={turn}>
            {snap.backD !== '' && <Path d={snap.backD} fill={backVeluColor(fill)} />}
            <Path d={snap.liquidD} fill={fill} />
          </G>
        </G>
        {!bold && (
          <G clipPath={`url(#highlight${id})`}>
            <Path transform={turn} d={snap.liquidD} fill={veluHighlightColor(fill)} />
          </G>
        )}
      </Svg>
      {bold ? (
        <Image source={require('@/assets/images/bottle/velu-bottle-glass-bold.png')} style={[styles.layer, size]} />
      ) : (
        <Image source={require('@/assets/images/bottle/velu-bottle-glass.png')} style={[styles.layer, size]} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ layer: { position: 'absolute', resizeMode: 'stretch' } })
