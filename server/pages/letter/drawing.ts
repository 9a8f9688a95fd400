/*
 * Turns papers and card drawings into SVG markup. `element` writes each tag, and the other
 * functions walk their shapes and nest what it returns. Gradients and clips are found by id, so
 * `paperShapes` builds ids from a shape's place among the others.
 */
import { type ArtNode, CANVAS } from '@/data/cardArt/drawing'
import { OVERHANGS, paperArt } from '@/domain/paper/paperArt'
import type { PaperId } from '@/domain/paper/papers'
import type { Shape } from '@/domain/paper/shapes'
import { colorIn } from '@/domain/paper/themedColor'
import { Html, html } from '@/server/core/pages/html'

// What the app draws with components, as SVG.

const OWN_NAMES = ['viewBox', 'preserveAspectRatio']
/** stroke-width for strokeWidth, as SVG writes it. */
const svgName = (name: string) =>
  OWN_NAMES.includes(name) ? name : name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`)

/** Tags and names come from this code, values may come from anywhere. */
export function element(tag: string, attributes: Record<string, string | number | undefined>, ...children: Html[]) {
  // Undefined values are left out, so optional fields can be handed over as they are, while 0 and
  // an empty text are still written.
  const given = Object.entries(attributes).flatMap(([name, value]) =>
    value === undefined ? [] : html` ${new Html(svgName(name))}="${value}"`,
  )
  return html`<${new Html(tag)}${given}>${children}</${new Html(tag)}>`
}

type Mode = 'light' | 'dark'

function paperShapes(shapes: Shape[], mode: Mode, place: string): Html[] {
  // `rows` is taken out because whatever remains in `shape` becomes an attribute of the path.
  return shapes.flatMap(({ fill, gradient, stroke, inside, rows: _, ...shape }, i) => {
    // The first shape of a sheet is `s-0`, and the second one inside it `s-0-1`.
    const id = `${place}-${i}`
    const paint = gradient ? `url(#${id})` : colorIn(mode, fill)
    const drawn = [element('path', { ...shape, fill: paint, stroke: colorIn(mode, stroke) })]
    if (gradient) {
      const { runs, stops } = gradient
      const colors = stops.map(([offset, color, stopOpacity]) =>
        element('stop', { offset, stopColor: colorIn(mode, color), stopOpacity }),
      )
      // In fractions of the shape's own box: `right` runs from (0, 0) to (1, 0), `down` from (0,
      // 0) to (0, 1).
      const direction = { x1: 0, y1: 0, x2: runs === 'right' ? 1 : 0, y2: runs === 'down' ? 1 : 0 }
      drawn.unshift(
        runs === 'outwards'
          ? element('radialGradient', { id }, ...colors)
          : element('linearGradient', { id, ...direction }, ...colors),
      )
    }
    if (inside) {
      // Clips the inner shapes to the outline of this one, so that they can't spill over it.
      const edge = element('clipPath', { id: `${id}-edge` }, element('path', { d: shape.d }))
      drawn.push(edge, element('g', { clipPath: `url(#${id}-edge)` }, ...paperShapes(inside, mode, id)))
    }
    return drawn
  })
}

type PaperSize = { width: number; height: number; bleed: number; seed: string }

/** A sheet of stationery, with what sticks out of it. */
export function paperSvg(id: PaperId, sheet: PaperSize, mode: Mode) {
  // An overhang of 10 around a 300 by 400 sheet gives 320 by 420, seen from (-10, -10), so the
  // sheet's own corner stays at (0, 0).
  const overhang = OVERHANGS[id] ?? 0
  const [width, height] = [sheet.width + 2 * overhang, sheet.height + 2 * overhang]
  const look = { width, height, viewBox: `${-overhang} ${-overhang} ${width} ${height}` }
  const round = { strokeLinecap: 'round', strokeLinejoin: 'round' }
  const shapes = paperShapes(paperArt(id, sheet), mode, 's')
  return element('svg', { xmlns: 'http://www.w3.org/2000/svg', ...look, ...round }, ...shapes)
}

/**
 * Only a group has children, and these are drawn in the same way.
 */
const artNode = (node: ArtNode): Html =>
  element(node.kind, node.attrs, ...(node.kind === 'g' ? node.children.map(artNode) : []))

export const artSvg = (drawing: ArtNode) => element('svg', { viewBox: `0 0 ${CANVAS} ${CANVAS}` }, artNode(drawing))
