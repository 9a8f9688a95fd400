/*
 * Turns a tree of art nodes into SVG text, and paints that text to find drawings that overrun
 * their canvas.
 */
import sharp from 'sharp'
import { type ArtNode, CANVAS } from '@/data/cardArt/drawing'

/**
 * `strokeWidth` becomes `stroke-width`.
 */
const hyphenated = (name: string) => name.replace(/[A-Z]/g, capital => `-${capital.toLowerCase()}`)

export function markupOf(node: ArtNode): string {
  const attrs = Object.entries(node.attrs).map(([name, value]) => ` ${hyphenated(name)}="${value}"`)
  const inside = node.kind === 'g' ? node.children.map(markupOf).join('') : ''
  return `<${node.kind}${attrs.join('')}>${inside}</${node.kind}>`
}

export const svg = (width: number, height: number, markup: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${markup}</svg>`

const MARGIN = 40
const SIDE = CANVAS + 2 * MARGIN
/**
 * With a margin of 40, position 39 is outside and 40 is the first inside.
 */
const isOutside = (at: number) => at < MARGIN || at >= MARGIN + CANVAS

/** Paints the drawing on a larger sheet and looks for paint in the margin, where a card would cut it off. */
export async function leavesCanvas(drawing: ArtNode) {
  const sheet = svg(SIDE, SIDE, `<g transform="translate(${MARGIN} ${MARGIN})">${markupOf(drawing)}</g>`)
  const alphas = await sharp(Buffer.from(sheet)).extractChannel('alpha').raw().toBuffer()
  // One channel gives one byte a pixel, row by row, so the remainder is the column and the
  // quotient the row. Alpha up to 32 is ignored.
  return alphas.some((alpha, i) => alpha > 32 && (isOutside(i % SIDE) || isOutside(Math.floor(i / SIDE))))
}
