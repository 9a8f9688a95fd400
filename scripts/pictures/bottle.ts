import { BOTTLE_BOX, BOTTLE_NECK, BOTTLE_OUTLINE } from '@/data/bottleOutline'
import { savePicture } from './draw'
import { bottle } from './things'

const { width, height } = BOTTLE_BOX

const save = (name: string, art: string) =>
  savePicture(
    `bottle/velu-bottle-${name}`,
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 4}" height="${height * 4}" viewBox="0 0 ${width} ${height}">
      ${art}
    </svg>`,
  )

const white = (points: typeof BOTTLE_OUTLINE) => `<path fill="#fff" d="M${points.join('L')}Z"/>`
const inside = white([...BOTTLE_OUTLINE, ...BOTTLE_NECK])
const cap = `<g fill="${bottle.capColour}">${bottle.cap}</g>
  <path d="M96 26V40" stroke="#fff" stroke-opacity=".3" stroke-width="9" stroke-linecap="round"/>`
const shine = `<path d="M34 180C33 163 38 156 52 147" fill="none" stroke="#EDF2F8" stroke-opacity=".75" stroke-width="10"
  stroke-linecap="round"/>`

/** A heavier line grows inward, so that both bottles fill the same box; a paler one within it is the thickness of the glass. */
const glass = (line: number) => `<clipPath id="inside"><path d="${bottle.glass}Z"/></clipPath>
  <g fill="none" stroke="${bottle.glassColour}">
    <path d="${bottle.glass}" clip-path="url(#inside)" stroke="#fff" stroke-opacity=".5" stroke-width="${2 * line + 4}"/>
    <path d="${bottle.glass}" clip-path="url(#inside)" stroke-width="${2 * line - 11}"/>
    <path d="${bottle.glass}" stroke-width="11"/>
  </g>`

const empty = glass(11) + shine + cap

save('glass', empty)
// The phone shows this while the app loads; the app's own launch screen then fills the same bottle.
save('launch', inside + empty)
save('glass-bold', glass(20) + cap)
save('liquid-mask', white(BOTTLE_OUTLINE))
save('fill', inside)
