import { luminanceOf } from '@/domain/math/contrast'
import type { ArtNode, Group } from './drawing'
import type { Palette } from './palettes'

const darkToLight = (from: string, to: string) => luminanceOf(from) < 0.1 && luminanceOf(to) - luminanceOf(from) > 0.2

/** Eyes, buttons and thin outlines. They lie on other shapes, not on the card, and would wash out if lightened. */
function isSmallDetail({ kind, attrs }: ArtNode) {
  switch (kind) {
    case 'circle':
      return attrs.r <= 8
    case 'ellipse':
      return attrs.rx <= 9 && attrs.ry <= 9
    case 'rect':
      return attrs.width <= 12 && attrs.height <= 12
    case 'path':
    case 'line':
    case 'polyline':
      return (attrs.fill ?? 'none') === 'none' && attrs.strokeWidth !== undefined && attrs.strokeWidth <= 3.5
    default:
      return false
  }
}

/** The node with its own fill and stroke replaced. A colour that it inherits is replaced on its group. */
function repainted<Node extends ArtNode>(node: Node, palette: Palette): Node {
  let result = node
  for (const paint of ['fill', 'stroke'] as const) {
    const from = node.attrs[paint]
    const to = from && palette[from.toUpperCase()]
    if (!to || (isSmallDetail(node) && darkToLight(from, to))) continue
    result = { ...result, attrs: { ...result.attrs, [paint]: to } }
  }
  return result
}

/** A drawing, or a group of it, in the colours of a palette. What doesn't change is shared with the stored one. */
export function recolorNode(group: Group, palette: Palette): Group {
  if (group.keepsColors) return group
  const children = group.children.map(node =>
    node.kind === 'g' ? recolorNode(node, palette) : repainted(node, palette),
  )
  const isSame = children.every((node, i) => node === group.children[i])
  return repainted(isSame ? group : { ...group, children }, palette)
}
