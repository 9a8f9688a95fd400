import { Circle, Ellipse, G, Line, Path, Polygon, Polyline, Rect, Svg } from 'react-native-svg'
import { type ArtNode, CANVAS } from '@/data/cardArt/drawing'
import { hasCardArt } from '@/data/cardArt/registry'
import { useDrawing } from './useDrawing'

function elementOf(node: ArtNode, key: number | string) {
  switch (node.kind) {
    case 'g':
      return (
        <G key={key} {...node.attrs}>
          {node.children.map(elementOf)}
        </G>
      )
    case 'path':
      return <Path key={key} {...node.attrs} />
    case 'circle':
      return <Circle key={key} {...node.attrs} />
    case 'ellipse':
      return <Ellipse key={key} {...node.attrs} />
    case 'rect':
      return <Rect key={key} {...node.attrs} />
    case 'line':
      return <Line key={key} {...node.attrs} />
    case 'polygon':
      return <Polygon key={key} {...node.attrs} />
    case 'polyline':
      return <Polyline key={key} {...node.attrs} />
  }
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
