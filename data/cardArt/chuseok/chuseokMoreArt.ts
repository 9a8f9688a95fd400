/*
 * Builds a second, larger set of Chuseok pictures, all with keys that start with "cs". As the
 * shapes are painted in the order given, each picture works from back to front and uses later
 * parts to hide the raw ends of earlier ones. Repeated parts such as sticks, fruit, plumes and
 * needle tufts are helpers drawn around a local origin, usually the point where the part is
 * attached, then placed, turned and sometimes scaled. Regular patterns are computed from an index,
 * with angles that step evenly around a middle value. The record at the end gathers the finished
 * drawings.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  ballBand,
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  pt,
  rect,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const CREAM = '#FFF8E6'
const GOLD = '#E7A324'
const DARK_GOLD = '#B07A0E'
const ORANGE = '#D9631E'
const RED = '#C8352B'
const DARK_RED = '#A42418'
const PLUM = '#7B3F6B'
/** Lifts plum shapes off the brown card. */
const LIGHT_PLUM = '#9C5486'
const TEAL = '#2F8F86'
const NAVY = '#1F3A5F'
const GREEN = '#4E8A3E'
const DARK_GREEN = '#3A6B2E'
const TAN = '#C28A4A'
const BROWN = '#7A3E00'
const DARK_BROWN = '#5A2E0E'

/**
 * The jacket is drawn after the skirt and covers its waist at y 84. The gold hem repeats the
 * skirt's lower curve, so both paths must change together. The ribbon stays outside the mirrored
 * part because its knot sits off centre, at x 92, with a loop on one side only.
 */
const cshanbok = drawing(
  // skirt, hem and pleats
  path('M70 84H130C152 110 168 146 174 178Q100 194 26 178C32 146 48 110 70 84Z', RED),
  path('M29 165Q100 181 171 165L174 178Q100 194 26 178Z', GOLD),
  path('M76 104Q62 132 56 162M98 108V168M126 104Q138 132 144 162', pen(DARK_RED, 4)),
  // short jacket with round sleeves and gold cuffs
  path('M84 28H116L136 36V90Q100 96 64 90V36Z', TEAL),
  mirrored(path('M66 35C48 44 30 62 16 84L32 98C50 100 64 86 68 70Z', TEAL), line(17, 84, 31, 97, pen(GOLD, 8))),
  // collar
  path('M85 29L100 54M115 29Q108 50 88 68', pen(CREAM, 8)),
  // ribbon: one loop and two long ends
  group(
    PLUM,
    path('M92 74C102 62 124 62 124 72C124 82 104 80 92 74Z'),
    path('M88 74L94 76L86 140L73 136Z'),
    path('M90 76L96 74L110 128L97 132Z'),
    circle(92, 74, 7),
  ),
)

/**
 * Drawn around the middle of the stick. The cream face leaves a brown edge of 5 units at the sides
 * and 6 at the ends. Each mark draws one diagonal, jumps back up 12 units and draws the other, so
 * y is the centre of the cross.
 */
const flatStick = (x: number, degrees: number) =>
  group(
    place(x, 100, degrees),
    rect(-16, -72, 32, 144, 16, BROWN),
    rect(-11, -66, 22, 132, 11, CREAM),
    [-32, 0, 32].map(y => path(`M-5 ${y - 6}l10 12m0 -12l-10 12`, pen(BROWN, 5))),
  )

/**
 * Here y is the top of a mark, not its centre. Each V is 12 deep, so -40, -6 and 28 put the
 * centres at -34, 0 and 34, evenly about the middle of the stick.
 */
const roundStick = (x: number, degrees: number) =>
  group(
    place(x, 98, degrees),
    rect(-16, -74, 32, 148, 16, ORANGE),
    [-40, -6, 28].map(y => path(`M-9 ${y}l9 12l9 -12`, pen(PLUM, 6))),
  )

const csyut = drawing(flatStick(36, -6), roundStick(79, 3), flatStick(121, -3), roundStick(164, 6))

/**
 * The plumes turn by 22 × (i - 2), which gives -44, -22, 0, 22 and 44 degrees. The 2 is the middle
 * index of five colours and has to change with the length of the list. All plumes start at (100,
 * 126), behind the binding that spans y 112 to 128.
 */
const csjegi = drawing(
  // plumes, each slit into streamers
  [PLUM, TEAL, RED, GOLD, GREEN].map((color, i) =>
    path('M-5 0L-17 -92L-8 -96L-4 -66L-4 -100H4L4 -66L8 -96L17 -92L5 0Z', color, place(100, 126, 22 * (i - 2))),
  ),
  rect(82, 112, 36, 16, 5, NAVY), // binding
  // coin
  circle(100, 154, 30, GOLD, { stroke: DARK_GOLD, strokeWidth: 5 }),
  rect(90, 144, 20, 20, 0, '#FFEFD0', { stroke: DARK_GOLD, strokeWidth: 4 }),
)

/** Eight sides, each swelling as dough does in the mould. */
const flutedOctagon = (r: number, fill: string) => [
  polygon(
    times(8, i => pt(100, 100, 0.86 * r, 22.5 + 45 * i)),
    fill,
  ),
  group(
    fill,
    times(8, i => circle(...pt(100, 100, 0.68 * r, 22.5 + 45 * i), 0.33 * r)),
  ),
]

/**
 * The lobes of a fluted octagon reach 0.68 + 0.33 = 1.01 of its radius, so sizes 82 and 68 leave a
 * dark rim about 14 units wide. The gold dots use the same angles, 22.5 + 45 × i, and so point
 * towards the lobes.
 */
const csyakgwa = drawing(
  flutedOctagon(82, BROWN),
  flutedOctagon(68, '#A8601F'),
  // pressed flower
  around(100, 100, 6, circle(100, 78, 13, '#D9923E')),
  circle(100, 100, 11, CREAM),
  times(8, i => circle(...pt(100, 100, 52, 22.5 + 45 * i), 4, GOLD)),
)

const driedPersimmon = (y: number) =>
  group(
    place(100, y),
    ellipse(0, 0, 44, 25, '#C24E1A'),
    ellipse(0, -6, 30, 13, '#E27D2E'),
    group([CREAM, { opacity: 0.8 }], ellipse(-20, 10, 7, 3), ellipse(20, 12, 6, 3)), // sugar
    path(
      'M0 -19Q10 -26 20 -19Q14 -14 9 -14Q13 -9 11 -4Q3 -5 0 -10Q-3 -5 -11 -4Q-13 -9 -9 -14Q-14 -14 -20 -19Q-10 -26 0 -19Z',
      DARK_GREEN,
    ),
  )

/**
 * The fruits are 50 units high and 52 apart, so two units of the stick show between them. The
 * stick is drawn first and appears to run through them.
 */
const cspersim = drawing(rect(96, 8, 8, 184, 4, BROWN), [50, 102, 154].map(driedPersimmon))

/**
 * Starts at the origin and points right for 46 units, so the placed point is where the leaf joins
 * the branch. The negative angles used below turn it upwards.
 */
const LEAF = 'M0 0Q22 -22 46 0Q22 22 0 0Z'

const jujube = (x: number, y: number, degrees: number, scale: number, color: string) =>
  group(
    place(x, y, degrees, scale),
    ellipse(0, 0, 25, 36, color),
    path('M9 -20Q17 0 9 20', pen('#D9594A', 4)),
    tilted(14, ellipse(-11, -14, 4, 9, CREAM, { opacity: 0.7 })),
  )

/**
 * Each stalk ends a few units inside its fruit, and the fruit is drawn later to cover that end.
 * For the first, the top of the ellipse, 36 above (47, 120) and turned by 10 degrees, lands near
 * (53, 84.5), while the stalk ends at (53, 88). Moving, turning or scaling a fruit means moving
 * its stalk too.
 */
const csjujube = drawing(
  // branch, stalks and leaves
  path('M20 46Q100 74 182 58', pen(BROWN, 7)),
  path('M58 57L53 88M102 64L103 114M146 63L149 88', pen(BROWN, 4)),
  path(LEAF, GREEN, place(44, 51, -44)),
  path(LEAF, DARK_GREEN, place(92, 61, -52)),
  path(LEAF, GREEN, place(138, 61, -36)),
  jujube(47, 120, 10, 1, '#B3281F'),
  jujube(154, 117, -10, 0.9, '#B3281F'),
  jujube(103, 146, -3, 1, '#9A2018'),
)

/**
 * The fruit is drawn whole and the bowl then hides its lower part. The rim comes last because it
 * covers both the bowl's straight top edge at y 104 and the ends of the weave near it.
 */
const csbasket = drawing(
  // fruit
  line(100, 38, 103, 22, pen(BROWN, 5)),
  circle(100, 66, 32, GREEN),
  circle(62, 82, 30, RED),
  circle(140, 84, 28, ORANGE),
  group([CREAM, { opacity: 0.7 }], circle(92, 52, 7), circle(51, 72, 6), circle(132, 73, 5)),
  path('M62 56C60 42 48 36 38 40C40 52 50 58 62 56Z', DARK_GREEN),
  // bowl, weave and rim; the weave is in a shade that stays darker than the bowl
  path('M24 104H176C174 154 152 182 100 182C48 182 26 154 24 104Z', TAN),
  path(
    'M31 128Q100 136 169 128M41 152Q100 162 159 152M62 110Q62 148 74 174M100 110V178M138 110Q138 148 126 174',
    pen('#A0693A', 5),
  ),
  rect(16, 94, 168, 18, 9, BROWN),
)

/**
 * The body follows the neck and foot, and covers where they join it. The two bands lie evenly
 * about the centre at y 112, each reaching 36 units away, and the moon of radius 21 keeps 5 units
 * clear of both.
 */
const csjar = drawing(
  // neck, foot and body
  rect(66, 34, 68, 24, 4, DARK_BROWN),
  rect(68, 170, 64, 14, 5, DARK_BROWN),
  circle(100, 112, 68, BROWN),
  rect(56, 28, 88, 14, 7, BROWN), // lip
  ballBand(100, 112, 68, 76, 86, ORANGE),
  ballBand(100, 112, 68, 138, 148, ORANGE),
  // a full moon on its belly
  circle(100, 112, 21, CREAM),
  group('#F1DFB8', circle(92, 106, 5), circle(108, 120, 4)),
)

/**
 * Only the red half needs a path: a large half circle out, then two of radius 31 back, with
 * opposite sweeps that form the S-shaped border. The navy disc below supplies the other half. The
 * ribs start at the disc's lowest point, y 144, and fan from -128 to 128 degrees, ending at radius
 * 61, just inside the edge at 62.
 */
const csfan = drawing(
  rect(91, 146, 18, 44, 9, BROWN), // handle
  circle(100, 82, 72, GOLD),
  // taegeuk
  circle(100, 82, 62, NAVY),
  path('M38 82A62 62 0 0 1 162 82A31 31 0 0 0 100 82A31 31 0 0 1 38 82Z', RED),
  // ribs and collar
  group(
    { opacity: 0.3 },
    times(9, i => line(100, 144, ...pt(100, 82, 61, 32 * (i - 4)), pen(CREAM, 1.6))),
  ),
  rect(84, 146, 32, 12, 5, GOLD),
)

/**
 * The tassels hang at x 91, 100 and 109 with turns of 13, 0 and -13 degrees, so the outer two
 * spread away from the middle. The navy head is drawn after them to cover their tops. The dark red
 * quarter comes before the gold diamond, which leaves only its outer part visible as shading.
 */
const csknot = drawing(
  circle(100, 28, 14, flatPen(RED, 8)), // loop
  // three tassels under one head
  [TEAL, RED, GOLD].map((color, i) => path('M-5 0H5L10 58H-10Z', color, place(91 + 9 * i, 130, 13 * (1 - i)))),
  rect(84, 122, 32, 12, 5, NAVY),
  // knot, with a loop of cord on each side
  mirrored(circle(72, 62, 9, flatPen(RED, 6)), circle(72, 106, 9, flatPen(RED, 6))),
  polygon('100,44 150,84 100,124 50,84', RED),
  polygon('100,44 100,84 50,84', DARK_RED),
  polygon('100,60 130,84 100,108 70,84', GOLD),
  polygon('100,73 114,84 100,95 86,84', PLUM),
  group(TEAL, circle(100, 44, 7), mirrored(circle(50, 84, 7))), // beads
)

/**
 * The thatch reaches down to y 108 and hides the top of the wall at 100, and the ground starts at
 * 168 to cover the feet of the wall and door, which end at 170.
 */
const cshouse = drawing(
  circle(152, 48, 20, RED), // sun
  // wall, door and windows
  rect(36, 100, 128, 70, 0, '#A0693A'),
  rect(86, 120, 28, 50, 3, DARK_BROWN),
  mirrored(rect(46, 120, 28, 24, 3, CREAM), path('M60 120V144M46 132H74', flatPen(BROWN, 3))),
  // thatch
  path('M24 108Q14 108 17 98C26 62 60 46 100 46C140 46 174 62 183 98Q186 108 176 108Z', GOLD),
  path('M66 64Q48 76 42 98M83 60Q72 78 70 98M100 58V98M117 60Q128 78 130 98M134 64Q152 76 158 98', pen(DARK_GOLD, 5)),
  rect(12, 168, 176, 14, 7, GREEN), // ground
)

/**
 * An even number of petals keeps the two pinks alternating all the way round. The stem's top and
 * the points of the petals meet behind the gold centre, so that circle must follow them.
 */
const cscosmos = drawing(
  // stem, leaves and bud
  line(100, 90, 100, 186, pen(GREEN, 7)),
  path('M100 176C80 176 62 164 54 144C76 146 94 156 100 176Z', GREEN),
  path('M100 170C104 154 114 144 132 140C128 158 118 168 100 170Z', DARK_GREEN),
  path('M102 184Q140 186 152 160', pen(GREEN, 5)),
  circle(154, 154, 11, '#EE7FA5'),
  // petals with toothed tips, deep and light by turns
  around(100, 76, 8, i =>
    path(
      'M100 76C88 58 80 36 86 20Q89 13 94 18Q100 8 106 18Q111 13 114 20C120 36 112 58 100 76Z',
      i % 2 ? '#EE7FA5' : '#D9467A',
    ),
  ),
  circle(100, 76, 15, GOLD),
  circle(100, 76, 6, ORANGE),
)

/** A feathery head on a gold midrib, rising from its origin and leaning with the wind. */
const reedPlume = (x: number, y: number, degrees: number, color: string) =>
  group(
    place(x, y, degrees),
    path('M0 2C-16 -30 -6 -62 34 -70Q26 -64 24 -58L36 -56Q24 -50 21 -44L32 -40Q20 -36 16 -29L25 -24Q8 -18 0 2Z', color),
    path('M0 2Q-4 -42 20 -62', pen(GOLD, 3)),
  )

/**
 * The plumes' origins are exactly the three stem ends, (64, 98), (98, 84) and (132, 104), so each
 * pair moves together. The middle plume is drawn last and stands in front of the other two.
 */
const csreed = drawing(
  // leaves and stems
  path('M96 186C76 150 56 116 22 100C42 128 62 166 96 186Z', GREEN),
  path('M104 186C126 156 146 128 180 114C162 140 140 170 104 186Z', DARK_GREEN),
  path('M90 186Q82 136 64 98M100 186Q101 130 98 84M110 186Q118 140 132 104', pen(BROWN, 5)),
  reedPlume(64, 98, -26, '#B07A3E'),
  reedPlume(132, 104, 14, '#B07A3E'),
  reedPlume(98, 84, -6, BROWN),
)

const KITE_TAIL = 'M100 142C86 156 100 168 118 170S146 176 150 186'
/**
 * A single outline that crosses itself at the origin, which makes two triangles joined at the
 * knot. Placing it on a point of the tail therefore centres the bow there.
 */
const TAIL_BOW = 'M-10 -7V7L10 -7V7Z'

/**
 * The tail is stroked at 5 and again at 3.5, which leaves a darker edge of 0.75 on each side. Red
 * first fills the whole sail, then teal and gold cover three quarters, so red remains only at the
 * lower left. The sail's tip at y 146 hides the start of the tail at 142.
 */
const cskite = drawing(
  // tail and its bows
  path(KITE_TAIL, pen(PLUM, 5)),
  path(KITE_TAIL, pen(LIGHT_PLUM, 3.5)),
  path(TAIL_BOW, RED, place(100, 162, -50)),
  path(TAIL_BOW, TEAL, place(133, 173, -70)),
  // four quarters, spars and the hole in the middle
  polygon('100,12 166,72 100,146 34,72', RED),
  group(TEAL, polygon('100,12 100,72 34,72'), polygon('100,72 166,72 100,146')),
  polygon('100,12 166,72 100,72', GOLD),
  path('M100 12V146M34 72H166', flatPen(BROWN, 3)),
  circle(100, 72, 9, CREAM),
)

/**
 * The left door ends at x 99 and its mirror image starts at 101, which leaves a gap of two units
 * between the leaves. The lintel overlaps the tops of the doors, and the roof in turn overlaps the
 * lintel.
 */
const cshanokgate = drawing(
  // posts and plank doors
  mirrored(
    rect(30, 102, 16, 76, 0, RED),
    rect(48, 102, 51, 76, 0, BROWN),
    path('M60 104V176M73 104V176M86 104V176', flatPen(DARK_BROWN, 2), { opacity: 0.6 }),
    circle(92, 142, 5, GOLD, { stroke: DARK_BROWN, strokeWidth: 2 }),
  ),
  // lintel
  rect(28, 86, 144, 18, 0, TEAL),
  times(5, i => circle(52 + 24 * i, 97, 4, GOLD)),
  // tiled roof with upswept eaves
  path('M8 66Q40 68 52 40H148Q160 68 192 66Q188 84 172 90H28Q12 84 8 66Z', NAVY),
  path('M44 32Q52 40 100 40T156 32', pen(NAVY, 9)),
  mirrored(path('M62 50Q56 70 42 82M78 50Q75 68 66 82M93 50Q92 68 89 82', pen(TEAL, 4), { opacity: 0.55 })),
  rect(22, 176, 156, 10, 4, TAN), // threshold
)

const cspotato = drawing(
  // root and tuber
  path('M22 160Q14 162 10 170', pen(LIGHT_PLUM, 4)),
  path(
    'M20 160C30 150 34 134 54 122C72 112 88 112 104 102C126 88 156 86 172 96C182 102 184 112 178 124C166 148 140 160 112 168C86 176 62 174 44 166Q32 161 20 160Z',
    PLUM,
    { stroke: LIGHT_PLUM, strokeWidth: 4, strokeLinejoin: 'round' },
  ),
  path('M58 136Q72 126 92 122T140 104', pen(LIGHT_PLUM, 7)),
  path('M78 148q4 4 3 10M112 136q5 4 5 11M148 118q5 4 5 11', pen(TAN, 3)),
  // cut slice
  circle(62, 70, 32, PLUM, { stroke: LIGHT_PLUM, strokeWidth: 3 }),
  circle(62, 70, 25, GOLD),
  circle(62, 70, 11, '#F3C25A'),
  // leaf
  path('M122 72C116 42 140 26 172 30C174 60 152 80 122 72Z', GREEN),
  line(126, 69, 160, 40, pen(DARK_GREEN, 4)),
)

/**
 * The side lobes only just touch at x 100, because each is centred 42 units from the axis and is
 * 42 wide on its side. The middle lobe has to follow them to cover that join and the foot of the
 * stem.
 */
const cspumpkin = drawing(
  // stem and lobes
  path('M90 68Q96 50 95 32L109 30Q106 50 112 68Z', DARK_GREEN),
  mirrored(ellipse(58, 120, 42, 54, '#C4531A')),
  ellipse(100, 120, 44, 60, ORANGE),
  tilted(8, ellipse(82, 102, 8, 24, '#EE8A3C', { opacity: 0.8 })),
  // tendril and leaf
  path('M109 52C122 36 146 32 148 46C149 58 132 56 138 44C142 36 160 38 166 52', pen(GREEN, 4)),
  path('M92 60C80 38 56 38 40 52C54 72 76 74 92 60Z', GREEN),
)

/**
 * The spout and handle come before the jug, which hides their inner ends. The jug is centred at x
 * 88 to leave room for the spout, while the bowls are mirrored about 100. In each bowl the cream
 * drink is smaller than the dark opening and leaves a ring of it visible.
 */
const cswine = drawing(
  // spout and handle
  path('M124 100C146 98 146 72 160 62L174 66C160 82 162 120 126 126Z', '#C98A12'),
  path('M48 78C12 72 12 126 48 122', pen(BROWN, 9)),
  // jug, neck and stopper
  rect(68, 46, 40, 22, 4, '#C98A12'),
  ellipse(88, 100, 50, 42, GOLD),
  ellipse(76, 88, 24, 18, '#F3C14B'),
  ellipse(88, 44, 26, 9, BROWN),
  circle(88, 32, 7, BROWN, { stroke: '#C98A12', strokeWidth: 3 }),
  // two full bowls
  mirrored(
    path('M18 156H88C86 176 72 186 53 186C34 186 20 176 18 156Z', TEAL),
    ellipse(53, 155, 38, 9, '#236E68'),
    ellipse(53, 155, 33, 6, CREAM),
  ),
)

/** A fan of needles on a dark cushion. */
const tuft = (x: number, y: number, degrees: number) =>
  group(
    place(x, y, degrees),
    path('M0 2L-29 -6A30 30 0 0 1 29 -6Z', DARK_GREEN),
    times(9, i => line(0, 0, ...pt(0, 0, 35, 19 * (i - 4)), pen('#62A24C', 3.5))),
  )

/**
 * Each tuft is placed at or near the end of a twig, turned to point away from the branch; 168
 * degrees makes the last one hang almost upside down. Its twig is drawn after it, so it stays
 * visible over the cushion.
 */
const cspine = drawing(
  // branch and twigs
  path('M14 142C60 136 90 116 116 104S156 84 166 64', pen(BROWN, 10)),
  path('M50 134L44 110M96 114L92 74M126 100L152 130M66 130V150', pen(BROWN, 5)),
  tuft(44, 108, -18),
  tuft(92, 72, -6),
  tuft(160, 62, 12),
  tuft(152, 130, 112),
  tuft(108, 130, 168),
  line(104, 112, 108, 130, pen(BROWN, 5)),
  // cone
  path('M62 146C80 146 82 172 62 188C42 172 44 146 62 146Z', TAN),
  path('M50 158q6 7 12 0q6 7 12 0M52 168q5 7 10 0q5 7 10 0M57 178q5 4 10 0', pen(BROWN, 3)),
)

/**
 * The dark ellipse is the back of the opening, the grain covers most of it, and the thick rim is
 * drawn over the front of the heap, so the grain seems to sit inside. The tie is drawn before the
 * rim, which overlaps it wherever they meet.
 */
const cssack = drawing(
  // sack, with the back of its open mouth
  path(
    'M50 72H150C162 100 168 130 162 158Q174 168 174 176Q160 180 150 176Q100 186 50 176Q40 180 26 176Q26 168 38 158C32 130 38 100 50 72Z',
    TAN,
  ),
  mirrored(path('M54 110Q47 134 52 162', pen('#A8703A', 3), { strokeDasharray: '5 7' })), // seams
  ellipse(100, 66, 58, 14, '#A8703A'),
  // heap of grain
  path('M50 70C62 50 82 26 100 26S138 50 150 70Q100 92 50 70Z', GOLD),
  group(
    CREAM,
    tilted(10, ellipse(100, 39, 5.5, 3)),
    tilted(-20, ellipse(100, 60, 5.5, 3)),
    mirrored(tilted(-40, ellipse(85, 50, 5.5, 3)), tilted(25, ellipse(76, 64, 5.5, 3))),
  ),
  // rolled rim, and the tie under it
  path('M46 88Q100 108 154 88M150 90Q166 96 168 114M150 90Q166 82 180 92', pen(RED, 7)),
  path('M47 71Q100 91 153 71', pen('#A8703A', 18)),
  // medallion
  circle(100, 141, 28, CREAM),
  circle(100, 141, 20, TEAL),
  star(100, 142, 15, GOLD),
  // spilled grains
  mirrored(tilted(-25, ellipse(16, 184, 6, 4, GOLD)), tilted(15, ellipse(36, 189, 6, 4, GOLD))),
)

/**
 * The keys come from the constants' names, so a new drawing becomes available only once it is
 * listed here.
 */
export const chuseokMoreArt: ArtSet = {
  cshanbok,
  csyut,
  csjegi,
  csyakgwa,
  cspersim,
  csjujube,
  csbasket,
  csjar,
  csfan,
  csknot,
  cshouse,
  cscosmos,
  csreed,
  cskite,
  cshanokgate,
  cspotato,
  cspumpkin,
  cswine,
  cspine,
  cssack,
}
