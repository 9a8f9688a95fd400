import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  heart,
  mirrored,
  path,
  pen,
  polygon,
  polyline,
  rect,
  rotate,
  starD,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#FFFFFF'
const CREAM = '#FFF4DC'
const CORAL = '#F0735A'
const DARK_CORAL = '#D9573F'
const PINK = '#F59BB0'
const GOLD = '#F2B33D'
const DARK_GOLD = '#E09A1F'
const PALE_GOLD = '#FFD76A'
const SKY = '#4A90D9'
const BLUE = '#2F6DB0'
/** Shown as a pale blue, so that it stands out on the card; only small details stay dark. */
const NAVY = '#1B4A7A'
const GREEN = '#4E9F6B'
const SKIN = '#F7C9A0'
const DARKER_SKIN = '#EBAE82'
const BROWN = '#A8683A'
/** Shown as caramel; only small details stay dark. */
const COCOA = '#6B3E1E'

const sohandshake = drawing(
  // the hand from the left, behind
  path('M42 86L72 80H120L152 128L108 160L72 154L42 130Z', SKIN),
  // the hand from the right: its back, and four fingers reaching down over the other
  path('M160 86L128 78Q112 72 98 80L72 108L116 150L136 134L160 130Z', DARKER_SKIN),
  path('M88 96L58 126M101 106L68 139M113 117L81 149M125 128L97 156', pen(DARKER_SKIN, 15)),
  path('M85 111L65 131M97 122L76 143M109 133L90 152', pen('#D49867', 3.5)),
  path('M66 88Q88 72 104 80L122 96', pen(SKIN, 18)), // the left thumb
  // wrist bands and sleeves
  mirrored(tilted(8, rect(36, 78, 14, 58, 3, GOLD))),
  tilted(8, rect(10, 70, 32, 68, 8, CORAL)),
  tilted(-8, rect(158, 70, 32, 68, 8, NAVY)),
  heart(100, 40, 19, CORAL),
)

const sopencil = drawing(
  // pencil, from the eraser down
  group(
    rotate(40),
    rect(82, 16, 36, 30, 8, PINK),
    polygon('82,133 118,133 100,176', SKIN),
    polygon('92.5,158 107.5,158 100,176', NAVY),
    rect(82, 50, 36, 84, 0, GOLD),
    rect(100, 50, 18, 84, 0, DARK_GOLD),
    rect(82, 36, 36, 16, 0, CREAM),
  ),
  // eraser in its sleeve
  rect(120, 138, 56, 34, 9, CREAM),
  path('M152 137V173H124Q118 173 118 167V143Q118 137 124 137Z', CORAL),
  heart(40, 52, 14, CORAL),
)

const DOUGH = '#E3A248'

const socookie = drawing(
  // each half with its broken edge and its chips
  group(
    rotate(-7, 92, 100),
    path('M90 34A66 66 0 0 0 90 166L84 142L95 120L83 98L95 76L84 56Z', DOUGH),
    polyline('89,163 84,142 95,120 83,98 95,76 84,56 89,37', pen(CREAM, 5)),
    circle(56, 80, 8, COCOA),
    circle(68, 118, 8, COCOA),
    circle(45, 122, 6, COCOA),
    circle(69, 55, 6, COCOA),
  ),
  group(
    rotate(7, 110, 100),
    path('M110 34A66 66 0 0 1 110 166L104 142L115 120L103 98L115 76L104 56Z', DOUGH),
    polyline('109,163 104,142 115,120 103,98 115,76 104,56 109,37', pen(CREAM, 5)),
    circle(146, 84, 8, COCOA),
    circle(134, 132, 8, COCOA),
    circle(157, 114, 6, COCOA),
    circle(130, 57, 6, COCOA),
  ),
)

const sopuzzle = drawing(
  // the left piece has the tab, the right one the socket
  group(
    rotate(-6, 96, 110),
    path('M92 66C80 34 26 34 24 80C23 116 62 148 92 172V118A13 13 0 1 0 92 104Z', CORAL),
    circle(50, 72, 7, WHITE, { opacity: 0.45 }),
  ),
  path('M110 66C122 34 176 34 178 80C179 116 140 148 110 172V120A14.5 14.5 0 1 0 110 102Z', GOLD, rotate(6, 106, 110)),
)

const sosoup = drawing(
  path('M60 28q-10 10 0 19t0 19M100 20q-10 10 0 20t0 20M140 28q-10 10 0 19t0 19', pen(SKY, 9)), // steam
  // bowl, rim and soup
  path('M22 96H178C178 144 146 176 100 176C54 176 22 144 22 96Z', NAVY),
  ellipse(100, 96, 78, 17, BLUE),
  ellipse(100, 97, 67, 11, '#F29A3A'),
  group(CREAM, circle(70, 97, 5), circle(106, 100, 5), circle(132, 95, 4)),
  circle(88, 94, 3.5, GREEN),
  heart(100, 142, 17, CREAM),
  rect(70, 173, 60, 10, 5, NAVY),
)

const socotton = drawing(
  polygon('90,112 110,112 103,186 97,186', '#E6C28F'), // stick
  // floss and its swirls
  group(
    PINK,
    circle(100, 52, 34),
    circle(68, 66, 26),
    circle(132, 66, 26),
    circle(66, 96, 26),
    circle(134, 96, 26),
    circle(100, 102, 32),
  ),
  path(
    'M98 80A7 7 0 0 1 111 82C110 100 80 102 78 80C78 54 124 50 130 80M56 98Q60 110 72 110M144 98Q140 110 128 110',
    pen('#E0708F', 5),
  ),
  circle(86, 38, 6, WHITE, { opacity: 0.5 }),
)

const sobridge = drawing(
  circle(156, 38, 19, GOLD),
  // railing
  mirrored(path('M24 96V118M60 78V102', pen(NAVY, 7))),
  path('M100 72V96M18 98Q100 44 182 98', pen(NAVY, 8)),
  // the arch
  path('M18 118Q100 66 182 118V158H148A48 46 0 0 0 52 158H18Z', CORAL),
  // water
  rect(10, 148, 180, 30, 15, SKY),
  path('M32 164q7.5 -7 15 0t15 0M85 164q7.5 -7 15 0t15 0M138 164q7.5 -7 15 0t15 0', pen(CREAM, 5)),
)

/** The left one, seen from the side. */
const chair = (frame: string, legs: string) => [
  [20, 60].map(x => rect(x, 120, 10, 52, 4, legs)),
  rect(30, 102, 40, 13, 5.5, CREAM),
  rect(17, 52, 14, 72, 6, frame),
  rect(17, 112, 56, 15, 6, frame),
]

const sochairs = drawing(
  chair(CORAL, DARK_CORAL),
  group({ transform: 'translate(200 0) scale(-1 1)' }, chair(NAVY, BLUE)),
  // table
  rect(97, 106, 6, 64, 3, COCOA),
  rect(87, 166, 26, 6, 3, COCOA),
  rect(78, 100, 44, 9, 4.5, BROWN),
  heart(100, 66, 20, GOLD),
)

const sohandkerchief = drawing(
  group(
    rotate(-10),
    // lace along the two open edges
    times(8, i => [circle(44 + 16 * i, 160, 9, CREAM), circle(160, 44 + 16 * i, 9, CREAM)]),
    // the layer below, and the soft upper one
    rect(38, 38, 122, 122, 6, BLUE),
    path('M34 34Q94 42 154 32Q148 70 153 106L106 153Q70 148 32 154Q42 94 34 34Z', pen(SKY, 4), SKY),
    // woven stripes
    path('M49 37Q56 94 48 151M37 49Q94 56 151 48', flatPen(CREAM, 6)),
    path('M59 38Q66 94 58 150M38 59Q94 66 150 58', flatPen(CREAM, 2)),
    // embroidery
    heart(96, 96, 19, CORAL),
    group(GOLD, circle(126, 78, 4), circle(78, 126, 4), circle(74, 74, 3)),
    // one corner is turned up
    path('M155 106Q134 114 112 110Q116 134 106 155Q140 142 155 106Z', CREAM),
  ),
)

const sobookmark = drawing(
  // spine, pages and cover
  path('M48 20H150V156H159a4 4 0 0 1 0 8H54Q38 164 38 148V30Q38 20 48 20Z', SKY),
  path('M56 138H158Q153 147 158 156H56A9 9 0 0 1 56 138Z', CREAM),
  path('M58 20H154Q162 20 162 28V133Q162 139 156 139H58Z', NAVY),
  circle(109, 76, 28, GOLD),
  heart(109, 78, 17, CORAL),
  polygon('118,146 144,146 144,186 131,174 118,186', CORAL), // ribbon
)

const sotulip = drawing(
  // stem and leaves
  rect(96, 98, 8, 86, 4, GREEN),
  path('M99 182C66 178 48 148 46 112C76 120 96 148 99 182Z', GREEN),
  path('M103 172C106 142 126 118 154 114C152 144 134 168 103 172Z', '#6DBF88'),
  // bloom and its middle petal
  path('M56 36L80 56L100 24L120 56L144 36C152 82 136 114 100 114C64 114 48 82 56 36Z', CORAL),
  path('M100 24C128 52 130 92 100 114C70 92 72 52 100 24Z', '#F7957F'),
)

const solantern = drawing(
  path('M78 44C78 12 122 12 122 44', flatPen(NAVY, 7)), // loop
  path('M70 52H130C154 76 154 130 130 154H70C46 130 46 76 70 52Z', CORAL),
  // glow and flame
  ellipse(100, 103, 26, 44, PALE_GOLD),
  path('M100 80C105 92 112 101 112 113A12 13 0 0 1 88 113C88 101 95 92 100 80Z', '#F08A3C'),
  // caps
  rect(66, 40, 68, 15, 6, NAVY),
  rect(66, 150, 68, 16, 6, NAVY),
  twinkle(32, 66, 12, GOLD, 0.38),
  twinkle(170, 124, 10, GOLD, 0.38),
)

const person = (x: number, coat: string, skin: string) => [
  path(`M${x - 34} 168v-50a30 30 0 0 1 30 -30h8a30 30 0 0 1 30 30v50q0 8 -8 8h-52q-8 0 -8 -8Z`, coat),
  // head, hair and face
  circle(x, 60, 25, skin),
  path(`M${x - 26} 62a26 29 0 1 1 52 0q-11 -3 -17 -15q-14 13 -35 15Z`, BROWN),
  [-8, 8].map(dx => circle(x + dx, 65, 2.8, COCOA)),
  path(`M${x - 5} 73q5 5 10 0`, pen(DARK_CORAL, 2.5)),
]

const soscarf = drawing(
  person(64, SKY, SKIN),
  person(136, NAVY, DARKER_SKIN),
  // the scarf, and its striped end
  path('M45 87Q66 97 100 89Q134 97 155 87', pen(CORAL, 19)),
  rect(90, 92, 24, 66, 8, CORAL),
  group(CREAM, rect(90, 118, 24, 7, 0), rect(90, 136, 24, 7, 0)),
)

const sobubbles = drawing(
  rect(20, 30, 104, 74, 24, CORAL),
  polygon('40,96 34,132 70,102', CORAL),
  [50, 72, 94].map(x => circle(x, 64, 7, CREAM)),
  // the answer
  rect(76, 82, 104, 74, 24, SKY),
  polygon('158,148 166,180 128,154', SKY),
  heart(128, 120, 20, CREAM),
)

const sodoor = drawing(
  // frame, and the light within
  path('M40 178V76A60 56 0 0 1 160 76V178Z', NAVY),
  path('M52 178V76A48 44 0 0 1 148 76V178Z', PALE_GOLD),
  // the open leaf and its knob
  path('M52 178V76C52 54 66 44 78 45C90 47 98 62 98 84V162Z', BROWN),
  circle(88, 116, 5, GOLD),
  rect(54, 174, 92, 10, 5, CORAL), // mat
  heart(123, 100, 15, CORAL),
)

const sostar = drawing(
  path(starD(100, 106, 72, 5, 0.5), pen(GOLD, 14), GOLD),
  path(starD(100, 107, 40, 5, 0.5), pen(PALE_GOLD, 6), PALE_GOLD),
  twinkle(160, 36, 17, CORAL, 0.38),
  twinkle(30, 142, 13, SKY, 0.38),
  group(DARK_GOLD, circle(36, 52, 5), circle(172, 150, 5)),
)

const socrane = drawing(
  polygon('76,126 70,28 120,112', DARK_CORAL), // far wing
  // tail, neck and head
  polygon('104,160 118,124 188,70 140,152', DARK_CORAL),
  polygon('96,160 62,152 32,66 40,60 84,126', CORAL),
  polygon('40,60 32,62 12,90 40,76', DARK_GOLD),
  polygon('62,152 78,118 100,106 126,120 140,152 100,166', GOLD), // body
  // near wing and its fold
  polygon('82,122 142,22 144,112 108,148', PINK),
  polygon('108,148 142,22 144,112', '#EB86A0'),
)

const soteddy = drawing(
  mirrored(circle(56, 46, 21, BROWN), circle(55, 45, 10, SKIN)), // ears
  // arms, body and belly
  mirrored(tilted(35, ellipse(52, 150, 13, 22, BROWN))),
  ellipse(100, 156, 46, 34, BROWN),
  ellipse(100, 163, 26, 20, SKIN),
  // head and face
  circle(100, 82, 54, BROWN),
  ellipse(100, 100, 26, 19, SKIN),
  ellipse(100, 93, 9, 6, COCOA),
  path('M100 98V104M91 106Q96 111 100 104Q104 111 109 106', pen(COCOA, 3)),
  mirrored(circle(79, 74, 5.5, COCOA)),
  // bow tie
  mirrored(polygon('100,138 74,125 74,151', SKY)),
  circle(100, 138, 7, NAVY),
)

const sochocolate = group(
  rotate(-8),
  rect(38, 24, 124, 80, 7, BROWN), // the bar between its pieces
  times(3, column =>
    [22, 60].map(y => [
      rect(36 + 44 * column, y, 40, 34, 7, COCOA),
      rect(42 + 44 * column, y + 6, 28, 22, 4, '#8A5230'),
    ]),
  ),
  // wrapper
  rect(30, 96, 140, 80, 11, CORAL),
  rect(30, 96, 140, 12, 3, GOLD),
  heart(100, 142, 21, CREAM),
)

const sopaperplane = drawing(
  path('M18 176C40 182 58 172 74 152', pen(CORAL, 7), { strokeDasharray: '10 13' }), // trail
  group(GOLD, circle(32, 124, 5), circle(160, 160, 5)),
  // keel, then the wings
  polygon('70,106 180,28 112,128 84,144', BLUE),
  polygon('22,86 180,28 70,106', SKY),
  polygon('92,116 180,28 142,146', NAVY),
)

export const sorryMoreArt: ArtSet = {
  sohandshake,
  sopencil,
  socookie,
  sopuzzle,
  sosoup,
  socotton,
  sobridge,
  sochairs,
  sohandkerchief,
  sobookmark,
  sotulip,
  solantern,
  soscarf,
  sobubbles,
  sodoor,
  sostar,
  socrane,
  soteddy,
  sochocolate,
  sopaperplane,
}
