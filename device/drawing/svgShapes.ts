import type { ElementType } from 'react'
import { Circle, Ellipse, G, Line, Path, Polygon, Polyline, Rect } from 'react-native-svg'

type Tag = 'g' | 'path' | 'circle' | 'ellipse' | 'rect' | 'line' | 'polygon' | 'polyline'

const SHAPES = {
  g: G,
  path: Path,
  circle: Circle,
  ellipse: Ellipse,
  rect: Rect,
  line: Line,
  polygon: Polygon,
  polyline: Polyline,
}

/** What draws a shape within an `Svg`, for one that carries nothing but SVG's own attributes. */
export const svgShape = (tag: Tag): ElementType => SHAPES[tag]
