import sharp from 'sharp'
import { DEFAULT_VELU_COLOR } from '@/domain/wallet/veluColor'

export const LIGHT = { ink: '#1A1D21', quiet: '#676C74', paper: '#FFFFFF', liquid: DEFAULT_VELU_COLOR }
const DARK = { ink: '#E8EAED', quiet: '#9A9DA3', paper: '#3A3D43', liquid: DEFAULT_VELU_COLOR }

/** The sheet that a family of icons is drawn on, in the units of its drawings. */
export type Sheet = { width: number; height: number; scale: number; line: number; ink: 'ink' | 'quiet' }

/** Icons shown at about 42 points, with a line of 2. */
export const SQUARE: Sheet = { width: 104, height: 104, scale: 4, line: 5, ink: 'ink' }

/**
 * Light lines are as bright as the liquid and would melt into it, so it keeps a narrow gap from them.
 * The lines are found by their red, of which paper and liquid have little.
 */
const gapBesideLines = (
  line: number,
) => `<filter id="gap" filterUnits="userSpaceOnUse" color-interpolation-filters="sRGB">
  <feColorMatrix values="0 0 0 0 0  0 0 0 0 0  0 0 0 0 0  1.5 0 0 0 -.36" result="lines"/>
  <feGaussianBlur stdDeviation="${line * 0.3}"/>
  <feComponentTransfer result="widened"><feFuncA type="linear" slope="14" intercept="-1"/></feComponentTransfer>
  <feFlood flood-color="${DARK.paper}"/><feComposite in2="widened" operator="in" result="gap"/>
  <feFlood flood-color="${DARK.ink}"/><feComposite in2="lines" operator="in"/>
  <feComposite in2="gap"/><feComposite in2="SourceGraphic" operator="atop"/>
</filter>`

/** One hand for every icon: strokes with round ends, and at most one colour, the liquid. */
export const icon = ({ width, height, scale, line, ink }: Sheet, colours: typeof LIGHT, art: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}">
    <style>
      .paper { fill: ${colours.paper} }
      .liquid { fill: ${colours.liquid} }
      .solid { fill: ${colours[ink]}; stroke: none }
    </style>
    <g fill="none" stroke="${colours[ink]}" stroke-width="${line}" stroke-linecap="round" stroke-linejoin="round">${art}</g>
  </svg>`

export const savePicture = (path: string, svg: string) =>
  sharp(Buffer.from(svg)).png({ palette: true, compressionLevel: 9, effort: 10 }).toFile(`assets/images/${path}.png`)

/** Writes each drawing twice: for the light theme, and as its `-dark` twin. */
export async function saveIcons(family: string, sheet: Sheet, drawings: Record<string, string>) {
  for (const [name, art] of Object.entries(drawings)) {
    const path = `icons/${family}/${family}-icon-${name}`
    await savePicture(path, icon(sheet, LIGHT, art))
    const darkArt = art.includes('class="liquid"')
      ? `${gapBesideLines(sheet.line)}<g filter="url(#gap)">${art}</g>`
      : art
    await savePicture(`${path}-dark`, icon(sheet, DARK, darkArt))
  }
}

let bodies = 0

/** A closed shape that hides what lies behind it, and what is drawn inside it. */
export function body(d: string, inside = '') {
  const id = `body${bodies++}`
  return `<clipPath id="${id}"><path d="${d}"/></clipPath><path class="paper" d="${d}"/>
    <g clip-path="url(#${id})">${inside}</g><path d="${d}"/>`
}

/** A body with liquid standing in it, up to the height `surface`. */
export const vessel = (d: string, surface: number) =>
  body(d, `<path class="liquid" stroke="none" d="M-9 ${surface}q14 -6 28 0${'t28 0'.repeat(8)}V999H-9Z"/>`)

/** The path of a rectangle with round corners. */
export const box = (x: number, y: number, width: number, height: number, r: number) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - width}
  a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - height}a${r} ${r} 0 0 1 ${r} ${-r}Z`
