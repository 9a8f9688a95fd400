// Traces the words of the card art into outlines, so that a drawing needs no font:
//   npx tsx scripts/cardArt/lettering.ts FAMILY && npm run fix
// writes data/cardArt/FAMILY/lettering.ts. Each outline is centred on its origin: path(lettering.year, RED, place(100, 160)).
import { readFileSync, writeFileSync } from 'node:fs'
import { create } from 'fontkit'
import { veluLabels } from '@/data/cardArt/velu/labels'

const PRETENDARD_EXTRA_BOLD = 'assets/fonts/Pretendard-ExtraBold.otf'
const PRETENDARD_BLACK = 'assets/fonts/Pretendard-Black.otf'
/** The app's own fonts have no Chinese characters. This one comes with Debian's fonts-noto-cjk, under the same licence. */
const NOTO_CJK_BOLD = '/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc'

function openFont(file: string) {
  const opened = create(readFileSync(file))
  const font = 'fonts' in opened ? opened.fonts.find(({ familyName }) => familyName?.endsWith(' KR')) : opened
  if (!font) throw new Error(`${file} has no Korean font`)
  return font
}

/** One line of text as a path. `size` is the font size in canvas units; `tracking` is added after each letter. */
function traced(text: string, file: string, size: number, tracking = 0) {
  const font = openFont(file)
  const scale = size / font.unitsPerEm
  let pen = 0
  const letters = font.layout(text).glyphs.map(glyph => {
    if (glyph.id === 0) throw new Error(`${file} lacks a letter of "${text}"`)
    // In a font, y grows upwards.
    const letter = glyph.path.transform(scale, 0, 0, -scale, pen, 0)
    pen += glyph.advanceWidth * scale + tracking
    return letter
  })
  const boxes = letters.map(letter => letter.bbox)
  const x = (Math.min(...boxes.map(box => box.minX)) + Math.max(...boxes.map(box => box.maxX))) / 2
  const y = (Math.min(...boxes.map(box => box.minY)) + Math.max(...boxes.map(box => box.maxY))) / 2
  return letters
    .map(letter => letter.translate(-x, -y).toSVG())
    .join('')
    .replace(/-?\d+\.\d+/g, number => `${Math.round(Number(number) * 10) / 10}`)
}

/** The drawings that are captioned with their own label. */
const VELU_TERMS = [
  'velupyeonnam',
  'velupyeonnyeo',
  'velupyeonleo',
  'veluaddict',
  'velukku',
  'velusincere',
  'velunight',
  'velureply',
  'velufirst',
  'velurich',
  'velubeg',
] as const

/** The outlines of each family by name. Only the family that is asked for is traced, and needs its fonts. */
const FAMILIES: Record<string, () => Record<string, string>> = {
  velu: () => ({
    ...Object.fromEntries(VELU_TERMS.map(id => [id, traced(veluLabels[id], PRETENDARD_EXTRA_BOLD, 33, 1)])),
    one: traced('1', PRETENDARD_BLACK, 42),
    two: traced('2', PRETENDARD_BLACK, 42),
    three: traced('3', PRETENDARD_BLACK, 42),
  }),
  zodiac: () => ({
    year: traced('2027', PRETENDARD_BLACK, 60, -1),
    two: traced('2', PRETENDARD_BLACK, 60),
    zero: traced('0', PRETENDARD_BLACK, 60),
    seven: traced('7', PRETENDARD_BLACK, 60),
    yearName: traced('정미년', PRETENDARD_BLACK, 60),
    jeong: traced('丁', NOTO_CJK_BOLD, 60),
    mi: traced('未', NOTO_CJK_BOLD, 60),
    nyeon: traced('年', NOTO_CJK_BOLD, 60),
    sheep: traced('羊', NOTO_CJK_BOLD, 60),
  }),
}

const family = process.argv[2] ?? ''
const trace = FAMILIES[family]
if (!trace) {
  console.error(`Give a family: ${Object.keys(FAMILIES).join(', ')}.`)
  process.exit(1)
}
const entries = Object.entries(trace()).map(([name, outline]) => `  ${name}: '${outline}',\n`)
writeFileSync(
  `data/cardArt/${family}/lettering.ts`,
  `// Written by scripts/cardArt/lettering.ts. Each outline is centred on its origin.\nexport const lettering = {\n${entries.join('')}}\n`,
)
