/*
 * Lays moving particles over a card. `piecesOf` works out each piece with its look, its starting
 * place and its round of poses, and `Particle` hands the round to a `LoopingView`. Simple shapes
 * are the styled box of that view itself, while hearts and sparks are SVG paths inside a box
 * without colour.
 */
import { memo } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { starD, UNIT_HEART } from '@/data/cardArt/shapes'
import type { CardMotionKind } from '@/data/cards/cardEvents'
import type { ParticleShape } from '@/data/cards/cardMotions'
import { LoopingView } from '@/device/drawing/loopingView'
import { type Piece, piecesOf } from './particles'

/** The shapes that no box can make. */
const OUTLINES: Partial<Record<ParticleShape, { viewBox: string; d: string }>> = {
  heart: { viewBox: '-1.4 -1.1 2.8 2.2', d: UNIT_HEART },
  spark: { viewBox: '-10 -10 20 20', d: starD(0, 0, 9, 4, 0.22) },
}

/**
 * Gives the width and the look but no height, which `Particle` sets to `size`. A `rect` of size 10
 * thus becomes 5.5 wide and 10 high.
 */
function boxOf({ shape, size, color }: Piece): ViewStyle {
  switch (shape) {
    case 'rect':
      return { width: 0.55 * size, backgroundColor: color, borderRadius: 2 }
    case 'petal':
      return {
        width: 0.62 * size,
        backgroundColor: color,
        borderTopLeftRadius: 0.9 * size,
        borderTopRightRadius: size,
        borderBottomRightRadius: 0.15 * size,
        borderBottomLeftRadius: size,
      }
    case 'dot':
      return { width: size, backgroundColor: color, borderRadius: size / 2 }
    case 'ring':
      // The border is 12% of the size but at least 2: a ring of 10 gets 2, one of 25 gets 3.
      return { width: size, borderColor: color, borderWidth: Math.max(2, 0.12 * size), borderRadius: size / 2 }
    // Hearts and sparks come here. The box must stay without a background, or it would show as a
    // square behind the outline.
    default:
      return { width: size }
  }
}

function Particle({ piece }: { piece: Piece }) {
  const { shape, size, color, left, top, round } = piece
  // This is undefined for the shapes that `boxOf` paints, and then no SVG is made.
  const outline = OUTLINES[shape]
  return (
    <LoopingView
      round={round}
      style={{ position: 'absolute', left: `${left}%`, top: `${top}%`, height: size, ...boxOf(piece) }}
    >
      {outline && (
        <Svg width={size} height={size} viewBox={outline.viewBox}>
          <Path d={outline.d} fill={color} />
        </Svg>
      )}
    </LoopingView>
  )
}

type Props = { kind: CardMotionKind; height: number; lite?: boolean }

/** Confetti, petals, snow and the like over all of its parent. Drawn again, its pieces would start anew: hence `memo`. */
export const CardMotion = memo(function CardMotion({ kind, height, lite }: Props) {
  // A piece's `left` serves as its key, so it has to differ between the pieces of one card. It
  // comes from the index by fixed noise and therefore stays the same from render to render.
  return (
    <View testID="card-motion" aria-hidden style={[StyleSheet.absoluteFill, styles.layer]}>
      {piecesOf(kind, height, lite).map(piece => (
        <Particle key={piece.left} piece={piece} />
      ))}
    </View>
  )
})

/**
 * Touches go through the layer to the card beneath it.
 */
const styles = StyleSheet.create({ layer: { pointerEvents: 'none' } })
