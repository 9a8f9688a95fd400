/*
 * Draws the papers that imitate real sheets, each as a list of shapes from back to front. A recipe
 * takes its size and its random numbers from the sheet and builds paths with the helpers of
 * `shapes`. Marks of one kind are mostly joined into a single path, and their counts are capped,
 * so a long letter stays cheap to draw. The random numbers come from one shared sequence: adding,
 * dropping or reordering a draw changes what is drawn after it for the same seed.
 */
import { clamp } from '@/domain/math/clamp'
import { between } from '@/domain/math/seededRandom'
import { times } from '@/domain/math/times'
import {
  type Color,
  cap,
  circleD,
  every,
  fibers,
  type Gradient,
  jitter,
  line,
  path,
  rectD,
  SHINE,
  type Shape,
  type Sheet,
  shade,
  shadowOf,
  specks,
  tornRectD,
  wobbleD,
} from './shapes'

// The papers that look like the real thing: folded, ruled, bound or old.

const foldsOf = (height: number) => [1, 2, 3].map(quarter => (height * quarter) / 4)

/**
 * Used on bands 24 wide with the fold in the middle. Shade deepens to its darkest at 0.5, then
 * turns to light by 0.54, about 1 further on, which makes the crease look sharp.
 */
const FOLD: Gradient['stops'] = [
  [0, shade('#3A4048'), 0],
  [0.4, shade('#3A4048'), 0.05],
  [0.5, shade('#3A4048'), 0.16],
  [0.54, SHINE, 0.75],
  [0.7, SHINE, 0.22],
  [1, SHINE, 0],
]

export function unfold(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  const panels = times(8, (i): Shape => {
    // Two columns by four rows: panel 5 of a 400 × 480 sheet starts at 200, 240 and measures 200 ×
    // 120.
    const d = rectD(((i % 2) * width) / 2, (Math.floor(i / 2) * height) / 4, width / 2, height / 4)
    return random() < 0.5
      ? { d, fill: shade('#4A5560'), fillOpacity: between(random(), 0.005, 0.018) }
      : { d, fill: SHINE, fillOpacity: between(random(), 0.2, 0.5) }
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
  // Both pins move by the same offset, so the shadow, the head and its glint stay aligned on
  // either side.
  const pins = (dx: number, dy: number, r: number) => circleD(9 + dx, 9 + dy, r) + circleD(width - 9 + dx, 9 + dy, r)
  return [
    ...panels,
    ...foldsOf(height).map((y): Shape => ({ d: rectD(0, y - 12, width, 24), gradient: { runs: 'down', stops: FOLD } })),
    { d: rectD(width / 2 - 12, 0, 24, height), gradient: { runs: 'right', stops: FOLD } },
    line([...wearAcross, ...wearDown].join(''), SHINE, 0.7, 0.8),
    shadowOf(pins(0, 0, 3.6), 0.8, 1.4, 0.2),
    { ...line(pins(0, 0, 3.2), '#AEB4BA', 0.8), fill: { light: '#D4D8DC', dark: '#8A9096' } },
    { d: pins(-0.9, -0.9, 1.1), fill: { light: '#FFFFFF', dark: '#D4D8DC' } },
    line(fibers(sheet, 3000, 170, [5, 14]), '#7C858E', 0.5, 0.1),
  ]
}

/**
 * Light changes to shade between 0.35 and 0.36, where both are fully transparent, so no seam
 * shows.
 */
const PANEL: Gradient = {
  runs: 'down',
  stops: [
    [0, SHINE, 0.5],
    [0.35, SHINE, 0],
    [0.36, shade('#8A9096'), 0],
    [1, shade('#8A9096'), 0.09],
  ],
}

export function ridge(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  // Each call draws new bends, so the dark, bright and grey lines of one fold wander apart a
  // little.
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
      line(across(y - 1.6, 0.8), shade('#7F868D'), 1.6, 0.3),
      line(across(y + 0.4, 0.7), SHINE, 2.2),
      line(across(y + 1.8, 0.7), shade('#B9BEC3'), 0.7, 0.45),
      line(fray(y), SHINE, 0.8, 0.85),
    ]),
    line(specks(sheet, 600, 600), '#7F868D', 0.8, 0.1),
    line(specks(sheet, 700, 500), SHINE, 0.9, 0.7),
  ]
}

export function punched(sheet: Sheet): Shape[] {
  const span = sheet.width - 52
  // A width of 400 leaves a span of 348, hence 16 holes 23.2 apart. At least 3 keeps the division
  // by `count - 1` below from reaching zero; beyond 24 the holes just spread out.
  const count = clamp(Math.floor(span / 22) + 1, 3, 24)
  const holes = times(count, i => circleD(26 + (i * span) / (count - 1), 24, 6)).join('')
  return [
    // Through each hole shows what the sheet lies on, and on that the shadow of the hole's upper edge.
    {
      d: holes,
      fill: shade('#B8BFC7'),
      inside: [{ d: holes, fill: { light: '#E7EBEF', dark: '#111214' }, transform: 'translate(0.4 1.6)' }],
    },
    line(fibers(sheet, 4500, 110, [5, 13]), '#9a9488', 0.5, 0.06),
  ]
}

export function grid(sheet: Sheet): Shape[] {
  const { width, height } = sheet
  const rules = (isMajor: boolean) => {
    // `every` stops short of its bound, so the 1 added lets a line fall right on the far edge: a
    // width of 400 gets one at 400. Each fifth line, at a multiple of 80, is a major one.
    const upTo = (end: number) => every(16, 0, end + 1).filter(at => (at % 80 === 0) === isMajor)
    return [...upTo(width).map(x => `M${x} 0V${height}`), ...upTo(height).map(y => `M0 ${y}H${width}`)].join('')
  }
  return [
    line(rules(false), '#8DBF9E', 0.5, 0.34),
    line(rules(true), '#7DB18F', 0.7, 0.46),
    line(fibers(sheet, 4000, 140, [5, 12]), '#9aa08a', 0.5, 0.1),
  ]
}

const SHADE = shade('#2A2010')
const INTO_SPINE: Gradient = {
  runs: 'right',
  stops: [
    [0, SHADE, 0.04],
    [1, SHADE, 0.14],
  ],
}
/**
 * Starts at 0.18, a little darker than the 0.14 at which the strip left of the spine ends, so the
 * shade is deepest along the spine.
 */
const OUT_OF_SPINE: Gradient = {
  runs: 'right',
  stops: [
    [0, SHADE, 0.18],
    [0.4, SHADE, 0.05],
    [1, SHADE, 0],
  ],
}
/** The page rises out of the spine and catches the light. */
const BULGE: Gradient = {
  runs: 'right',
  stops: [
    [0, SHINE, 0],
    [0.25, SHINE, 0.42],
    [1, SHINE, 0],
  ],
}

export function notebook(sheet: Sheet): Shape[] {
  const { width, height, bleed: spine } = sheet
  // Each stitch crosses the spine, from 4 left of it to 3 right. A height of 100 has them at 14,
  // 42, 70 and 98.
  const stitches = every(28, 14, height).map(y => `M${spine - 4} ${y}h7`)
  return [
    { d: rectD(spine, 0, width - spine, height), gradient: BULGE },
    { d: rectD(0, 0, spine, height), gradient: INTO_SPINE },
    line(`M${spine} 0V${height}`, shade('#2A2520'), 1.5, 0.4),
    line(stitches.join(''), '#2A2520', 1.2, 0.32),
    { d: rectD(spine, 0, clamp(0.22 * width, 44, 86), height), gradient: OUT_OF_SPINE },
    // The edges of the pages beneath.
    line(`M${width - 2.5} 0V${height}M${width - 5.5} 0V${height}`, SHADE, 0.7, 0.16),
    line(fibers(sheet, 5000, 90, [5, 11]), '#9a9488', 0.5, 0.08),
  ]
}

/**
 * These colours name both themes, so that stains and browning stay darker than the parchment in
 * the dark one, and the bleached middle lighter.
 */
const PARCHMENT = { light: '#ECDDB6', dark: '#403627' }
const BLEACHED = { light: '#F8F0D9', dark: '#4B412F' }
const STAIN = { light: '#7C5A32', dark: '#120B03' }
const BROWNED = { light: '#A67F42', dark: '#251A0C' }
const BROWNED_DEPTH = 44

/** A colour that thins out towards the far side of its shape, or with `runs` outwards towards the rim. */
const fading = (runs: Gradient['runs'], color: Color, opacity: number): Gradient => ({
  runs,
  stops: [
    [0, color, opacity],
    [0.35, color, 0.4 * opacity],
    [0.7, color, 0.1 * opacity],
    [1, color, 0],
  ],
})

export function aged(sheet: Sheet): Shape[] {
  const { width, height, random } = sheet
  const outline = tornRectD(sheet, clamp(0.012 * width, 4, 10))
  // Turned about the sheet's centre, the browning of the top edge serves the bottom one, and that
  // of the left edge the right.
  const halfTurn = path`rotate(180 ${width / 2} ${height / 2})`
  const browning = [
    { d: rectD(0, 0, width, BROWNED_DEPTH), gradient: fading('down', BROWNED, 0.5) },
    { d: rectD(0, 0, BROWNED_DEPTH, height), gradient: fading('right', BROWNED, 0.5) },
  ].flatMap(edge => [edge, { ...edge, transform: halfTurn }])
  const foxing = times(cap((width * height) / 7000, 26), (): Shape[] => {
    // Decided once for both axes: seven stains in ten fall in the first or last fifth of the width
    // and also of the height, so they gather by the corners. The others may lie anywhere.
    const isNearEdge = random() < 0.7
    const along = (length: number) => {
      const share = random()
      return length * (isNearEdge ? (share < 0.5 ? 0 : 0.8) + 0.2 * random() : share)
    }
    const [x, y, radius] = [along(width), along(height), between(random(), 10, 32)]
    const freckles = times(3, () =>
      circleD(x + jitter(random, radius), y + jitter(random, radius), 0.4 + 1.2 * random() ** 2),
    )
    // Matches the full height of the stain's circle. The freckles stay within it too, as they lie
    // at most `radius` above or below its centre. Narrower rows would cut a stain off at the
    // border of a slice.
    const rows: Shape['rows'] = [y - 2 * radius, y + 2 * radius]
    return [
      { d: circleD(x, y, 2 * radius), gradient: fading('outwards', STAIN, 0.1), rows },
      { d: freckles.join(''), fill: STAIN, fillOpacity: 0.16, rows },
    ]
  })
  // A height of 480 gets 4 creases, and 5 is the most. One may end below the sheet, as far as 1.15
  // of its height, where the outline cuts it off.
  const creases = times(cap(height / 180 + 1, 5), () => {
    const [x1, y1] = [random() * width, random() * 0.25 * height]
    const [x2, y2] = [x1 + jitter(random, 0.45 * width), y1 + height * between(random(), 0.5, 0.9)]
    return wobbleD(random, [x1, y1], [x2, y2], 3)
  }).join('')
  // The shadow lies outside the sheet, or the clipping would hide it. All else is inside, so that
  // the straight browned edges end at the torn outline. Each crease is drawn three times from one
  // path: a broad faint line, a thin dark one and a light one shifted up and left, which together
  // read as a groove.
  return [
    shadowOf(outline, 0.5, 2, 0.18),
    {
      ...line(outline, { light: '#A78A5C', dark: '#7A6540' }, 1, 0.55),
      fill: PARCHMENT,
      inside: [
        {
          d: rectD(-0.4 * width, -0.4 * height, 1.76 * width, 1.64 * height),
          gradient: fading('outwards', BLEACHED, 1),
        },
        ...browning,
        ...foxing.flat(),
        line(creases, STAIN, 6, 0.025),
        line(creases, STAIN, 1, 0.09),
        { ...line(creases, { light: '#FFFFFF', dark: '#6B5B3C' }, 1, 0.22), transform: 'translate(-1 -1)' },
        line(fibers(sheet, 3200, 170, [6, 16]), '#7C5A32', 0.6, 0.14),
        line(specks(sheet, 500, 480), '#6B5130', 0.8, 0.16),
      ],
    },
  ]
}
