import { clamp } from '@/domain/clamp'
import { between } from '@/domain/seededRandom'
import {
  cap,
  circleD,
  every,
  fibers,
  type Gradient,
  jitter,
  line,
  path,
  rectD,
  type Shape,
  type Sheet,
  specks,
  times,
  tornRectD,
  WHITE,
  wobbleD,
} from './shapes'

// The papers that look like the real thing: folded, ruled, bound or old.

const foldsOf = (height: number) => [1, 2, 3].map(quarter => (height * quarter) / 4)

const FOLD: Gradient['stops'] = [
  [0, '#3A4048', 0],
  [0.4, '#3A4048', 0.05],
  [0.5, '#3A4048', 0.16],
  [0.54, WHITE, 0.75],
  [0.7, WHITE, 0.22],
  [1, WHITE, 0],
]

export function unfold(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  const panels = times(8, (i): Shape => {
    const d = rectD(((i % 2) * width) / 2, (Math.floor(i / 2) * height) / 4, width / 2, height / 4)
    return random() < 0.5
      ? { d, fill: '#4A5560', fillOpacity: between(random(), 0.005, 0.018) }
      : { d, fill: WHITE, fillOpacity: between(random(), 0.2, 0.5) }
  })
  const wearAcross = foldsOf(height).flatMap(y =>
    times(
      cap(width / 12, 30),
      () =>
        path`M${random() * width} ${y + between(random(), -2, 3)}l${between(random(), 2, 8)} ${jitter(random, 0.8)}`,
    ),
  )
  const wearDown = times(cap(height / 12, 60), () => {
    const y = random() * height
    return path`M${width / 2 + between(random(), -2, 3)} ${y}l${jitter(random, 0.8)} ${between(random(), 2, 8)}`
  })
  return [
    ...panels,
    ...foldsOf(height).map((y): Shape => ({ d: rectD(0, y - 12, width, 24), gradient: { runs: 'down', stops: FOLD } })),
    { d: rectD(width / 2 - 12, 0, 24, height), gradient: { runs: 'right', stops: FOLD } },
    line([...wearAcross, ...wearDown].join(''), WHITE, 0.7, 0.8),
    { ...line(circleD(9, 9, 3.2) + circleD(width - 9, 9, 3.2), '#AEB4BA', 0.8), fill: '#D4D8DC' },
    line(fibers(sheet, 3000, 170, [5, 14]), '#7C858E', 0.5, 0.1),
  ]
}

const PANEL: Gradient = {
  runs: 'down',
  stops: [
    [0, WHITE, 0.5],
    [0.35, WHITE, 0],
    [1, '#8A9096', 0.03],
  ],
}

export function ridge(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  const across = (y: number, amplitude: number) => wobbleD(random, [0, y], [width, y], amplitude)
  const fray = (y: number) =>
    times(
      cap(width / 10, 40),
      () =>
        path`M${random() * width} ${y + between(random(), -3, 4)}l${between(random(), 4, 20)} ${jitter(random, 1.2)}`,
    ).join('')
  return [
    ...times(4, i => ({ d: rectD(0, (height * i) / 4, width, height / 4), gradient: PANEL })),
    ...foldsOf(height).flatMap(y => [
      line(across(y - 1.6, 0.8), '#7F868D', 1.6, 0.3),
      line(across(y + 0.4, 0.7), WHITE, 2.2),
      line(across(y + 1.8, 0.7), '#B9BEC3', 0.7, 0.45),
      line(fray(y), WHITE, 0.8, 0.85),
    ]),
    line(specks(sheet, 600, 600), '#7F868D', 0.8, 0.1),
    line(specks(sheet, 700, 500), WHITE, 0.9, 0.7),
  ]
}

export function punched(sheet: Sheet): Shape[] {
  const span = sheet.width - 52
  const count = clamp(Math.floor(span / 22) + 1, 3, 24)
  const holes = times(count, i => circleD(26 + (i * span) / (count - 1), 24, 6))
  return [
    { d: holes.join(''), fill: { light: '#E7EBEF', dark: '#111214' } },
    line(fibers(sheet, 4500, 110, [5, 13]), '#9a9488', 0.5, 0.06),
  ]
}

export function grid(sheet: Sheet): Shape[] {
  const { width, height } = sheet
  const rules = (isMajor: boolean) => {
    const upTo = (end: number) => every(16, 0, end + 1).filter(at => (at % 80 === 0) === isMajor)
    return [...upTo(width).map(x => `M${x} 0V${height}`), ...upTo(height).map(y => `M0 ${y}H${width}`)].join('')
  }
  return [
    line(rules(false), '#8DBF9E', 0.5, 0.15),
    line(rules(true), '#7DB18F', 0.7, 0.26),
    line(fibers(sheet, 4000, 140, [5, 12]), '#9aa08a', 0.5, 0.1),
  ]
}

const SHADE = '#000000'
const INTO_SPINE: Gradient = {
  runs: 'right',
  stops: [
    [0, SHADE, 0.04],
    [1, SHADE, 0.14],
  ],
}
const OUT_OF_SPINE: Gradient = {
  runs: 'right',
  stops: [
    [0, SHADE, 0.18],
    [0.4, SHADE, 0.05],
    [1, SHADE, 0],
  ],
}

export function notebook(sheet: Sheet): Shape[] {
  const { width, height, bleed: spine } = sheet
  const stitches = every(28, 14, height).map(y => `M${spine - 4} ${y}h7`)
  return [
    { d: rectD(0, 0, spine, height), gradient: INTO_SPINE },
    line(`M${spine} 0V${height}`, '#2A2520', 1.5, 0.35),
    line(stitches.join(''), '#2A2520', 1.2, 0.22),
    { d: rectD(spine, 0, clamp(0.22 * width, 44, 86), height), gradient: OUT_OF_SPINE },
    line(fibers(sheet, 5000, 90, [5, 11]), '#9a9488', 0.5, 0.08),
  ]
}

const PARCHMENT: Gradient = {
  runs: 'outwards',
  stops: [
    [0, '#EFE2BE', 1],
    [0.6, '#DECB9B', 1],
    [1, '#B99D6C', 1],
  ],
}

export function aged(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  const outline = tornRectD(sheet, clamp(0.012 * width, 4, 10))
  const foxing = times(cap((width * height) / 7000, 26), (): Shape => {
    const isNearEdge = random() < 0.7
    const along = (length: number) => {
      const share = random()
      return length * (isNearEdge ? (share < 0.5 ? 0 : 0.8) + 0.2 * random() : share)
    }
    const d = circleD(along(width), along(height), between(random(), 10, 32))
    return { d, fill: '#7C5A32', fillOpacity: Math.round(between(random(), 0.5, 1.5)) / 10 }
  })
  const creases = times(cap(height / 180 + 1, 5), () => {
    const [x1, y1] = [random() * width, random() * 0.25 * height]
    const [x2, y2] = [x1 + jitter(random, 0.45 * width), y1 + height * between(random(), 0.5, 0.9)]
    return [
      line(wobbleD(random, [x1, y1], [x2, y2], 3), '#4A3A22', 2.2, 0.09),
      line(wobbleD(random, [x1 - 1, y1 - 1], [x2 - 1, y2 - 1], 3), WHITE, 1, 0.22),
    ]
  })
  return [
    { d: outline, gradient: PARCHMENT },
    ...foxing,
    ...creases.flat(),
    line(fibers(sheet, 3200, 170, [6, 16]), '#7C5A32', 0.6, 0.14),
    line(specks(sheet, 500, 480), '#6B5130', 0.8, 0.08),
    line(outline, '#A78A5C', 1, 0.55),
  ]
}
