// Writes the card art into a folder, to be looked at: npx tsx scripts/cardArt/sheets.ts FOLDER [family or art id ...]
// Each drawing becomes {id}.svg in its stored colours, and each family {family}.png as its cards show it.
// Arts that are named by their id stand enlarged on close-up.png. Without names, all families are written.
import { mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { artFor, storedArt } from '@/data/cardArt/artFor'
import { CANVAS } from '@/data/cardArt/drawing'
import { CARD_ART, type CardArtEntry, familyOfArt } from '@/data/cardArt/registry'
import { cardEventView } from '@/domain/cards/cardEvents'
import { leavesCanvas, markupOf, svg } from './svg'

/** The size of a tile in the picker. */
const SMALL = 52
const CELL = { width: CANVAS + SMALL + 20, height: CANVAS + 36 }

function cell({ id, label }: CardArtEntry) {
  const { bg, fg } = cardEventView(familyOfArt(id) ?? '')
  const drawing = artFor(id)
  const at = (x: number, y: number, size: number) =>
    `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 ${CANVAS} ${CANVAS}">${drawing ? markupOf(drawing) : ''}</svg>`
  return `<rect width="${CELL.width}" height="${CELL.height}" fill="${bg}" stroke="#888"/>
    ${at(6, 6, CANVAS)}${at(CANVAS + 12, CANVAS - SMALL, SMALL)}
    <text x="10" y="${CELL.height - 10}" font-family="sans-serif" font-size="14" fill="${fg}">${id} · ${label}</text>`
}

async function writeSheet(file: string, arts: readonly CardArtEntry[], columns: number, zoom: number) {
  const cells = arts.map((art, i) => {
    const [x, y] = [(i % columns) * CELL.width, Math.floor(i / columns) * CELL.height]
    return `<g transform="translate(${x} ${y})">${cell(art)}</g>`
  })
  const sheet = svg(columns * CELL.width, Math.ceil(arts.length / columns) * CELL.height, cells.join(''))
  await sharp(Buffer.from(sheet), { density: 72 * zoom }).toFile(file)
  console.log(file)
}

async function writeDrawings(folder: string, arts: readonly CardArtEntry[]) {
  for (const { id, label } of arts) {
    const drawing = storedArt(id)
    if (!drawing) continue
    await writeFile(join(folder, `${id}.svg`), svg(CANVAS, CANVAS, markupOf(drawing)))
    if (!label) console.warn(`${id} has no label`)
    if (await leavesCanvas(drawing)) console.warn(`${id} leaves the canvas`)
  }
}

async function writeArt([folder, ...names]: string[]) {
  const unknown = names.filter(name => !CARD_ART[name] && !familyOfArt(name))
  if (!folder || unknown.length > 0) {
    console.error(`Give a folder, then any art ids or families: ${Object.keys(CARD_ART).join(', ')}.`)
    if (unknown.length > 0) console.error(`Unknown: ${unknown.join(', ')}.`)
    process.exit(1)
  }
  await mkdir(folder, { recursive: true })
  for (const [family, arts] of Object.entries(CARD_ART)) {
    if (names.length > 0 && !names.includes(family)) continue
    await writeDrawings(folder, arts)
    await writeSheet(join(folder, `${family}.png`), arts, 6, 1)
  }
  const named = Object.values(CARD_ART).flatMap(arts => arts.filter(({ id }) => names.includes(id)))
  if (named.length === 0) return
  await writeDrawings(folder, named)
  await writeSheet(join(folder, 'close-up.png'), named, Math.min(named.length, 4), 1.6)
}

writeArt(process.argv.slice(2))
