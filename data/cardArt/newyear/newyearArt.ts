import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  line,
  mirrored,
  path,
  pen,
  polygon,
  pt,
  rect,
  rotate,
  star,
  times,
} from '@/data/cardArt/shapes'

const WHITE = '#fff'
const NAVY = '#1C3F7A'
const BLUE = '#378ADD'
const LIGHT_BLUE = '#A9CBF2'
const RED = '#E04A4A'
const DARK_RED = '#B83232'
const AMBER = '#E09A00'
const GOLD = '#FFB81F'
const PINK = '#F58AA8'

const plus = (x: number, y: number, arm: number, width: number) =>
  path(`M${x - arm} ${y}H${x + arm}M${x} ${y - arm}V${y + arm}`, pen(DARK_RED, width))

const sunrise = drawing(
  // rays and sun
  group(
    pen(GOLD, 6),
    times(9, k => line(...pt(100, 128, 62, 22.5 * k - 90), ...pt(100, 128, 82, 22.5 * k - 90))),
  ),
  // The sun's foot runs on behind the sea, so that no gap opens over a trough.
  path('M52 140V128A48 48 0 0 1 148 128V140Z', '#FF8A3D'),
  // sea and reflections
  path('M0 131C14 121 36 121 50 131S84 142 100 132S134 122 150 132S186 141 200 132V200H0Z', BLUE),
  path('M0 156Q25 146 50 156T100 156T150 156T200 156V200H0Z', NAVY),
  path('M64 174H136M80 188H120', pen(LIGHT_BLUE, 3), { opacity: 0.7 }),
)

const burst = (cx: number, cy: number, r: number, color: string) =>
  drawing(
    times(10, k => line(...pt(cx, cy, 0.45 * r, 90 + 36 * k), ...pt(cx, cy, r, 90 + 36 * k), pen(color, 4))),
    times(10, k => circle(...pt(cx, cy, 1.12 * r, 108 + 36 * k), 2.6, color)),
    circle(cx, cy, 4, color),
  )

const fireworks = drawing(
  burst(100, 64, 38, RED),
  burst(46, 120, 26, AMBER),
  burst(154, 128, 30, BLUE),
  line(100, 188, 100, 150, pen(NAVY, 4), { opacity: 0.35 }), // trail
)

const clock = drawing(
  // rim, face and hours
  circle(100, 104, 72, NAVY),
  circle(100, 104, 62, WHITE),
  times(12, k => line(...pt(100, 104, 50, 30 * k), ...pt(100, 104, k % 3 ? 44 : 40, 30 * k), pen(NAVY, k % 3 ? 3 : 5))),
  // both hands at midnight
  line(100, 104, 100, 58, pen(RED, 6)),
  line(100, 104, 100, 62, pen(RED, 6)),
  circle(100, 104, 7, GOLD),
  mirrored(line(58, 40, 74, 56, pen(GOLD, 8))),
  star(166, 40, 9, GOLD),
  star(36, 160, 8, GOLD),
)

const pouch = drawing(
  // sack and gathered neck
  path('M68 74C54 92 44 112 44 136C44 166 68 178 100 178C132 178 156 166 156 136C156 112 146 92 132 74Z', RED),
  path(
    'M62 74C58 64 66 58 75 63C78 53 88 53 91 59C95 51 105 51 109 59C112 53 122 53 125 63C134 58 142 64 138 74Q100 94 62 74Z',
    DARK_RED,
  ),
  // drawstring, bow and its ends
  path('M64 76Q100 92 136 76', pen(GOLD, 5)),
  mirrored(
    path('M100 86C90 90 82 86 73 90C64 95 69 106 79 104C88 102 94 94 100 86Z', GOLD),
    path('M100 86Q92 104 88 124', pen(GOLD, 5)),
  ),
  // medallion and shine
  circle(100, 142, 14, GOLD),
  plus(100, 142, 8, 3.5),
  path('M61 106Q48 134 61 156', pen(WHITE, 5), { opacity: 0.35 }),
)

const riceCake = (x: number, y: number) => ellipse(x, y, 13, 5, WHITE, { stroke: LIGHT_BLUE, strokeWidth: 2 })

const tteokguk = drawing(
  // bowl, rim and soup
  path('M36 98H164C164 138 154 166 136 178H64C46 166 36 138 36 98Z', NAVY),
  ellipse(100, 98, 64, 14, '#FFE9BF'),
  ellipse(100, 98, 54, 10, WHITE),
  riceCake(74, 98),
  riceCake(100, 102),
  riceCake(126, 97),
  // egg and seaweed
  path('M82 94H98M108 92H124', pen(GOLD, 4)),
  group('#2A2A2A', circle(90, 99, 2), circle(103, 95, 2), circle(112, 99, 2)),
  // steam and foot
  group(
    [pen(WHITE, 5), { opacity: 0.85 }],
    times(3, i => path(`M${76 + 24 * i} ${i === 1 ? 74 : 78}c-12 -12 12 -19 0 -31`)),
  ),
  polygon('60,178 140,178 134,188 66,188', BLUE),
)

const kite = drawing(
  // sail and spars
  polygon('100,20 150,72 100,128 50,72', RED),
  path('M100 20V128M50 72H150', flatPen(WHITE, 4)),
  polygon('100,20 150,72 100,72', GOLD),
  polygon('50,72 100,72 100,128', BLUE),
  // The tail is thick enough to turn light on the card, where a dark one would vanish.
  path('M100 128C82 148 120 168 96 196', pen(NAVY, 4)),
  group(PINK, polygon('86,146 99,138 99,154'), polygon('111,165 98,157 98,173'), polygon('93,183 106,175 106,191')),
)

const lantern = drawing(
  // hanger and top cap
  rect(92, 14, 16, 22, 4, AMBER),
  rect(72, 34, 56, 14, 6, GOLD),
  // globe and rib
  ellipse(100, 96, 58, 50, RED),
  path('M100 46C124 66 124 126 100 146C76 126 76 66 100 46Z', DARK_RED, { opacity: 0.45 }),
  // bottom cap and tassels
  rect(72, 140, 56, 14, 6, GOLD),
  path('M80 154V192M92 154V196M108 154V196M120 154V192', pen(GOLD, 4)),
  // glow
  circle(100, 96, 20, GOLD, { opacity: 0.9 }),
  plus(100, 96, 12, 4),
)

const champagne = drawing(
  // flutes
  mirrored(
    group(
      rotate(-14, 70, 120),
      path('M50 40H90C91 80 86 118 70 118C54 118 49 80 50 40Z', pen(NAVY, 5), WHITE),
      path('M52.8 66H87.2C86 92 80.5 115.5 70 115.5C59.5 115.5 54 92 52.8 66Z', GOLD),
      path('M70 119V164M54 164H86', pen(NAVY, 6)),
    ),
  ),
  // bubbles
  circle(100, 52, 4, AMBER),
  circle(92, 34, 3, BLUE),
  circle(108, 30, 3.5, RED),
  star(100, 14, 8, GOLD),
)

const calendar = drawing(
  // page, header and rings
  rect(36, 42, 128, 132, 14, WHITE),
  path('M36 78V56A14 14 0 0 1 50 42H150A14 14 0 0 1 164 56V78Z', RED),
  mirrored(rect(62, 26, 10, 28, 5, NAVY)),
  // days, the first one circled
  times(20, day => circle(58 + 21 * (day % 5), 98 + 20 * Math.floor(day / 5), 4.5, day ? LIGHT_BLUE : RED)),
  circle(58, 98, 11, flatPen(RED, 3.5)),
  star(152, 160, 10, GOLD),
)

const wishstar = drawing(
  path('M20 168Q78 160 112 94', pen(GOLD, 6), { opacity: 0.35 }), // trail
  star(118, 86, 64, GOLD, { inner: 0.5 }),
  star(118, 86, 34, '#FFD670', { inner: 0.5 }),
  // face
  circle(112, 80, 5, NAVY),
  circle(134, 80, 5, NAVY),
  // Thin enough to stay as dark as the eyes on the card.
  path('M112 94Q123 105 134 94', pen(NAVY, 3.5)),
  star(42, 52, 11, BLUE),
  star(168, 160, 12, RED),
  star(36, 130, 7, PINK),
)

export const newyearArt: ArtSet = {
  sunrise,
  fireworks,
  clock,
  pouch,
  tteokguk,
  kite,
  lantern,
  champagne,
  calendar,
  wishstar,
}
