/** Drawings lie on a square of this many units, with the origin at the top left. They have no background. */
export const CANVAS = 200

/** What any part of a drawing can carry, with its meaning in SVG. A group hands its paint down. */
export type Style = {
  /** Recolouring knows six-digit colours only: '#FFFFFF' may be replaced, '#fff' always stays white. */
  fill?: string
  fillRule?: 'evenodd'
  stroke?: string
  strokeWidth?: number
  strokeOpacity?: number
  strokeLinecap?: 'round' | 'butt'
  strokeLinejoin?: 'round' | 'miter'
  strokeDasharray?: string
  strokeDashoffset?: number
  opacity?: number
  transform?: string
}

type ShapeOf<Kind, Geometry> = { kind: Kind; attrs: Geometry & Style }

export type Circle = ShapeOf<'circle', { cx: number; cy: number; r: number }>
export type Ellipse = ShapeOf<'ellipse', { cx: number; cy: number; rx: number; ry: number }>
export type Rect = ShapeOf<'rect', { x: number; y: number; width: number; height: number; rx: number }>
export type Path = ShapeOf<'path', { d: string }>
export type Line = ShapeOf<'line', { x1: number; y1: number; x2: number; y2: number }>
export type Poly = ShapeOf<'polygon' | 'polyline', { points: string }>

export type Group = {
  kind: 'g'
  attrs: Style
  /** In painting order: later ones lie on top. */
  children: ArtNode[]
  /** Shown as stored on every card. */
  keepsColors?: true
}

export type ArtNode = Group | Circle | Ellipse | Rect | Path | Line | Poly
export type ArtDrawing = Group

/** Drawings by art id. */
export type ArtSet = Readonly<Record<string, ArtDrawing>>
