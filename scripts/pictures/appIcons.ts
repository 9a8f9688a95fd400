import { BOTTLE_BOX } from '@/data/bottleOutline'
import { LIGHT, savePicture } from './draw'
import { bottle } from './things'

// How the app shows itself, outside its own screens and as a sender: these bottles are small, so their lines are heavy.

const ground = (corner: number) => `<rect width="1000" height="1000" rx="${corner}" fill="#EFF2F6"/>`

/** The bottle in the middle of a square of 1000 units, `height` of them high. */
const icon = (size: number, height: number, art: string, behind = '') => {
  const scale = height / BOTTLE_BOX.height
  const left = (1000 - BOTTLE_BOX.width * scale) / 2
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 1000 1000">
    <clipPath id="inside"><path d="${bottle.glass}Z"/></clipPath>
    ${behind}<g transform="translate(${left} ${(1000 - height) / 2}) scale(${scale})">${art}</g>
  </svg>`
}

/** The cap grows with the line, or it would be no wider than the neck. */
const glass = (line: number, colour: string) => `<g stroke="${colour}" stroke-width="${line}" stroke-linejoin="round">
  <path d="${bottle.glass}" fill="none"/><g fill="${colour}">${bottle.cap}</g></g>`

const SURFACE = 'M-9 205C30 180 62 180 100 200S180 226 270 186V340H-9Z'
const BACK_SURFACE = 'M-9 184C50 214 86 214 130 196S220 176 270 206V340H-9Z'

const coloured = `
  <path d="${bottle.glass}Z" fill="${LIGHT.paper}"/>
  <g clip-path="url(#inside)">
    <path d="${BACK_SURFACE}" fill="${LIGHT.liquid}" fill-opacity=".4"/>
    <path d="${SURFACE}" fill="${LIGHT.liquid}"/>
  </g>
  <path d="M40 236V284" stroke="#fff" stroke-opacity=".7" stroke-width="14" stroke-linecap="round"/>
  ${glass(20, LIGHT.ink)}`

/** One colour, and the liquid in it. */
const plain = `<path d="${SURFACE}" clip-path="url(#inside)" fill="#fff"/>${glass(26, '#fff')}`

savePicture('app/app-icon', icon(1024, 640, coloured, ground(0)))
// The launcher cuts the outer third away, in a shape of its own.
savePicture('app/app-icon-foreground', icon(1024, 440, coloured))
savePicture('app/app-icon-monochrome', icon(1024, 440, plain))
savePicture('app/app-icon-notification', icon(96, 880, plain))
savePicture('app/app-icon-favicon', icon(192, 820, coloured, ground(220)))
savePicture(
  'app/velu_bottle_service_avatar',
  icon(512, 720, coloured, `<circle cx="500" cy="500" r="500" fill="#fff"/>`),
)
