/*
 * Draws a round spinner as one SVG holding every frame, then renders it to a single PNG sheet.
 * Frames fill rows of nine from the top left, so 72 of them make eight rows, 1080 by 960.
 */
import sharp from 'sharp'

const FRAME = 120
const COLUMNS = 9
const FRAMES = 72

/** A drop that runs round, stretching and gathering once a turn; the last frame leads into the first. */
const arc = (frame: number) => {
  const t = frame / FRAMES
  const stretch = (1 - Math.cos(2 * Math.PI * t)) / 2
  // Two whole turns plus an offset that is back at zero by the end: frame 0 has its head at 0
  // degrees, frame 36 at 470, and frame 72 would be at 720, the same place.
  const head = 360 * (2 * t) + 110 * stretch
  const sweep = 36 + 214 * stretch
  const point = (degrees: number) => {
    const angle = ((degrees - 90) * Math.PI) / 180
    return `${(60 + 41 * Math.cos(angle)).toFixed(2)} ${(60 + 41 * Math.sin(angle)).toFixed(2)}`
  }
  const x = (frame % COLUMNS) * FRAME
  const y = Math.floor(frame / COLUMNS) * FRAME
  return `<path transform="translate(${x} ${y})" d="M ${point(head - sweep)} A 41 41 0 ${sweep > 180 ? 1 : 0} 1 ${point(head)}"/>`
}

const frames = Array.from({ length: FRAMES }, (_, frame) => arc(frame)).join('')
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${COLUMNS * FRAME}" height="${(FRAMES / COLUMNS) * FRAME}"
  fill="none" stroke="#000" stroke-width="13" stroke-linecap="round">${frames}</svg>`

sharp(Buffer.from(sheet))
  .png({ compressionLevel: 9, palette: true })
  .toFile('assets/images/marks/spinner-circle-sheet.png')
