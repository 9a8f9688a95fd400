// Makes the letter faces that the service hands out, their licences and their samples anew:
// npx tsx scripts/letterFonts.ts
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { create } from 'fontkit'
import subsetFont from 'subset-font'
import { DOWNLOADABLE_FONTS, type DownloadableFont, LETTER_FONT_SAMPLE } from '@/data/letterFonts'

const SERVED = 'server/media/fonts'
const SAMPLES = 'assets/fonts/preview'

const EXPO = '@expo-google-fonts'
const FONTSOURCE = '@fontsource'
const YOON = 'Copyright (c) YoonDesign Inc. All Rights Reserved.'

/** The npm package of each face. They weigh 100 MB, and so are installed only for this. */
const SOURCES: Record<string, { scope: string; version: string; copyright?: string }> = {
  'nanum-myeongjo': { scope: EXPO, version: '0.4.1' },
  'song-myung': { scope: EXPO, version: '0.4.2' },
  hahmlet: { scope: FONTSOURCE, version: '5.3.0' },
  'gowun-dodum': { scope: EXPO, version: '0.4.1' },
  jua: { scope: EXPO, version: '0.4.1' },
  'nanum-pen-script': { scope: EXPO, version: '0.4.0' },
  'nanum-brush-script': { scope: EXPO, version: '0.2.3' },
  gaegu: { scope: EXPO, version: '0.4.1' },
  'hi-melody': { scope: FONTSOURCE, version: '5.3.0' },
  'gamja-flower': { scope: EXPO, version: '0.4.1' },
  'east-sea-dokdo': { scope: EXPO, version: '0.2.0', copyright: YOON },
  'poor-story': { scope: EXPO, version: '0.2.3', copyright: YOON },
  'single-day': { scope: EXPO, version: '0.4.1' },
  'yeon-sung': { scope: FONTSOURCE, version: '4.5.10', copyright: 'Copyright 2018 The Yeon Sung Project Authors' },
  'cute-font': { scope: EXPO, version: '0.4.1' },
  'kirang-haerang': { scope: FONTSOURCE, version: '5.0.7' },
}

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i)

/** ASCII, the single Hangul letters, some marks, and the 2,350 syllables of EUC-KR. */
const COMMON_LETTERS = [
  String.fromCodePoint(...range(0x20, 0x7e), ...range(0x3131, 0x3163)),
  '·…‘’“”',
  new TextDecoder('euc-kr').decode(
    Uint8Array.from(range(0xb0, 0xc8).flatMap(row => range(0xa1, 0xfe).flatMap(cell => [row, cell]))),
  ),
].join('')

function firstFile(folder: string, names: string[]) {
  const path = names.map(name => join(folder, name)).find(existsSync)
  return path && readFileSync(path)
}

function faceIn(folder: string, { id, family }: DownloadableFont) {
  const name = family.replace('-Regular', '_400Regular.ttf')
  const face = firstFile(folder, [`400Regular/${name}`, name, `files/${id}-korean-400-normal.woff2`])
  if (!face) throw new Error(`The package of ${id} holds no font file.`)
  return face
}

/** A package without one gets the licence that covers all Nanum faces, under its own `copyright` line if it has one. */
function licenseIn(folder: string, copyright: string | undefined) {
  const nanum = readFileSync('assets/fonts/NanumMyeongjo-LICENSE.txt', 'utf8')
  if (copyright) return `${copyright}\n\n${nanum.slice(nanum.indexOf('This Font Software'))}`
  return firstFile(folder, ['LICENSE_FONT', 'LICENSE']) ?? nanum
}

const cut = (face: Buffer, letters: string) =>
  // The names 13 and 14 tell a font's licence.
  subsetFont(face, letters, { targetFormat: 'sfnt', noHinting: true, preserveNameIds: [13, 14] })

/** A face that claims letters for which it has no outline leaves them blank, and no other face steps in. */
async function withoutGaps(face: Buffer) {
  const font = create(face)
  if ('fonts' in font) throw new Error('A letter face is a font, not a collection.')
  const isDrawn = (letter: number) =>
    /[\p{Z}\p{C}]/u.test(String.fromCodePoint(letter)) || font.glyphForCodePoint(letter).path.commands.length > 0
  const drawn = font.characterSet.filter(isDrawn)
  return drawn.length === font.characterSet.length ? face : cut(face, String.fromCodePoint(...drawn))
}

/** The app knows a whole file by its size. Whatever reads a font ignores the zeros behind it. */
function filledUp(face: Buffer, { id, bytes }: DownloadableFont) {
  if (face.length > bytes) throw new Error(`${id} has ${face.length} bytes, more than the ${bytes} of the catalogue.`)
  return Buffer.concat([face], bytes)
}

function write(path: string, content: Buffer | string) {
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(path, content)
}

async function makeFonts(workshop: string) {
  const packages = Object.entries(SOURCES).map(([id, { scope, version }]) => `${scope}/${id}@${version}`)
  execFileSync('npm', ['install', '--prefix', workshop, '--ignore-scripts', ...packages])
  for (const font of DOWNLOADABLE_FONTS) {
    const source = SOURCES[font.id]
    if (!source) throw new Error(`No package is named for ${font.id}.`)
    const folder = join(workshop, 'node_modules', source.scope, font.id)
    const face = faceIn(folder, font)
    const served = await (font.id.startsWith('nanum-') ? withoutGaps(face) : cut(face, COMMON_LETTERS))
    write(join(SERVED, font.file), filledUp(served, font))
    write(join(SERVED, font.licenseFile), licenseIn(folder, source.copyright))
    write(join(SAMPLES, `${font.id}.ttf`), await cut(face, LETTER_FONT_SAMPLE))
  }
}

const workshop = mkdtempSync(join(tmpdir(), 'velu-fonts-'))
makeFonts(workshop).finally(() => rmSync(workshop, { recursive: true }))
