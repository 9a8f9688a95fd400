import { between } from '@/domain/math/seededRandom'
import { pointsOf } from '@/formats/flatPoints'
import type { GlyphSet } from '@/formats/glyphSet'

/** The corners of each stroke, x and y, in tenths of the cell: "22 82" is a line to the right, and "|" begins a stroke. */
// biome-ignore format: a table
const CORNERS: Record<string, string> = {
  ㄱ: '22 82 68', ㄴ: '22 28 88', ㄷ: '22 82|32 28 88', ㄹ: '22 72 75 35 28 88', ㅁ: '22 38|22 82 78|38 88',
  ㅂ: '22 38|82 78|35 75|38 78', ㅅ: '52 45 28|45 88', ㅇ: '52 33 25 37 58 77 85 73 52', ㅈ: '22 72 28|55 88',
  ㅊ: '41 62|23 73 29|56 89', ㅋ: '22 82 68|25 75', ㅌ: '22 82|35 75|32 28 88', ㅍ: '22 82|42 48|72 68|18 98',
  ㅎ: '41 61|23 83|54 35 37 58 77 75 54', ㅏ: '41 49|45 75', ㅑ: '41 49|44 74|46 76', ㅓ: '35 65|61 69',
  ㅕ: '34 64|36 66|61 69', ㅗ: '53 56|16 96', ㅛ: '43 46|63 66|16 96', ㅜ: '14 94|54 57', ㅠ: '14 94|44 47|64 67',
  ㅡ: '15 95', ㅣ: '51 59',
}
/** As close as the points of a slow finger lie. */
const STEP = 4 / 360

const traced = (corners: string) =>
  pointsOf([...corners.replaceAll(' ', '')].map(digit => Number(digit) / 10)).flatMap((to, at, all) => {
    const from = all[at - 1] ?? to
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / STEP) || 1
    const shares = Array.from({ length: steps }, (_, step) => (step + 1) / steps)
    return shares.flatMap(share => [between(share, from.x, to.x), between(share, from.y, to.y)])
  })

/** A legible hand of the 24 basic letters. */
export const sampleHand = (): GlyphSet => ({
  v: 1,
  glyphs: Object.fromEntries(
    Object.entries(CORNERS).map(([key, strokes]) => [key, { strokes: strokes.split('|').map(traced) }]),
  ),
})
