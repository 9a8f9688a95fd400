import type { ReactNode } from 'react'
import { Svg } from 'react-native-svg'
import { type ArtNode, CANVAS } from '@/data/cardArt/drawing'
import { hasCardArt } from '@/data/cardArt/registry'
import { svgShape } from '@/device/drawing/svgShapes'
import { useDrawing } from './useDrawing'

function elementOf(node: ArtNode, key: number | string): ReactNode {
  const Shape = svgShape(node.kind)
  return (
    <Shape key={key} {...node.attrs}>
      {node.kind === 'g' ? node.children.map(elementOf) : undefined}
    </Shape>
  )
}

function Canvas({ id, size }: { id: string; size: number }) {
  const drawing = useDrawing(id)
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${CANVAS} ${CANVAS}`} aria-hidden>
      {/* Keyed by the art: a phone's shape that is used again would keep the transform it had in the drawing before. */}
      {drawing && elementOf(drawing, id)}
    </Svg>
  )
}

/** A card's picture in a square, which keeps its room while the drawings load. An unknown art takes none. */
export const CardArt = ({ id, size }: { id?: string | null; size: number }) =>
  id && hasCardArt(id) ? <Canvas id={id} size={size} /> : null
