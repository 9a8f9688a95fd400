/*
 * Builds twenty more pictures from shape calls and exports them in one record keyed by constant
 * name. Later shapes cover earlier ones, so each picture is listed from back to front. Three small
 * functions return lists of shapes for parts that recur, namely books, tomatoes and balloons, and
 * a picture takes such a list as a single argument. They are constants called while the module
 * loads, so each must stand above the picture that uses it.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  heart,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  rect,
  rotate,
  star,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * A palette of its own: ORANGE, CREAM, PINK and DARK_GREEN differ from the constants of the same
 * names in cheerArt.
 */
const ORANGE = '#F5832B'
const DARK_ORANGE = '#D96A12'
const NAVY = '#243A66'
const TEAL = '#1F7A74'
const YELLOW = '#FFC83D'
const CREAM = '#FFF7E0'
const PINK = '#D63A78'
const DARK_PINK = '#A82A5E'
const DARK_GREEN = '#2C6B2F'
const WHITE = '#FFFFFF'

/**
 * The shift lifts the whole shoe by 12, which brings the sole's lower edge from 174 to 162. Heel
 * panel and toe cap repeat stretches of the upper's outline, so a change to that curve has to be
 * made in both places. The laces step 15 across at the bottom but 14 at the top, so their slant
 * changes slightly from one to the next.
 */
const chsneaker = group(
  place(0, -12),
  // tongue and upper
  path('M70 108L80 84Q84 77 92 81L108 92L98 116Z', TEAL),
  path('M24 150V102Q24 92 34 94C48 106 72 110 90 92C108 102 126 114 148 119C170 123 184 132 184 150Z', ORANGE),
  // heel panel and toe cap
  path('M24 150V102Q24 92 34 94Q42 101 54 103.500V150Z', NAVY),
  path('M140 150C139 136 142 126 148 119C170 123 184 132 184 150Z', NAVY),
  // laces, on a panel that sets them off from the upper
  path('M90 92C106 101 122 112 141 117L132 136C112 131 94 120 79 109Z', CREAM),
  times(3, i => line(91 + 15 * i, 110 + 8 * i, 99 + 14 * i, 97 + 8 * i, pen(YELLOW, 7))),
  star(39, 126, 9, YELLOW),
  // sole
  path('M20 150H186V162Q186 174 174 174H32Q20 174 20 162Z', CREAM),
  rect(20, 164, 166, 10, 5, NAVY),
)

/**
 * The dark triangle is the upper half of the large pennant, cut at y = 80, the height of its tip.
 * The pole comes last and covers x = 34 to 43, hiding the pennants' straight edges at 42.
 */
const chpennant = drawing(
  // large pennant, darker above its fold, and a small one
  polygon('42,40 178,80 42,120', PINK),
  polygon('42,40 178,80 42,80', DARK_PINK),
  star(88, 80, 17, YELLOW),
  polygon('42,128 128,152 42,176', TEAL),
  // pole
  rect(34, 26, 9, 156, 4.5, NAVY),
  circle(38.5, 22, 10, YELLOW),
)

/**
 * The four fingers are 20 high and start 20 apart, so in one colour they would merge into a block;
 * the creases at 108, 128 and 148 mark where they touch. Each crease stops 9 or 10 units before
 * the shorter of its two neighbours: tips 175 and 171 give an end of 161.
 */
const chthumb = drawing(
  rect(28, 96, 34, 78, 7, NAVY), // cuff
  // hand and thumb
  path(
    'M66 104C86 98 98 76 102 46C104 28 130 30 133 50C135 64 130 78 126 88H146V168H100C88 168 80 165 66 164Z',
    ORANGE,
  ),
  // curled fingers and the creases between them
  [172, 175, 171, 163].map((tip, i) => rect(120, 88 + 20 * i, tip - 120, 20, 10, ORANGE)),
  [163, 161, 154].map((end, i) => line(140 - 2 * i, 108 + 20 * i, end, 108 + 20 * i, pen(DARK_ORANGE, 4))),
  tilted(8, ellipse(114, 49, 5.5, 8, YELLOW)), // nail
  twinkle(164, 42, 12, YELLOW),
  twinkle(48, 58, 9, TEAL),
)

/**
 * The rails are mirrored inside the tilted group, so the pair leans together with the rungs. Rungs
 * start at x = 62 and the left rail reaches 70, so rails painted afterwards cover the rung ends.
 */
const chladder = drawing(
  group(
    rotate(14),
    times(5, i => rect(62, 32 + 31 * i, 76, 11, 5.5, ORANGE)),
    mirrored(rect(56, 12, 14, 176, 7, TEAL)),
  ),
  star(176, 70, 15, YELLOW),
  star(26, 128, 11, PINK),
)

/**
 * The pole is 3.5 wide from 84.25, which centres it on the peak at x = 86, and it ends at 77,
 * three units below the summit, so that it looks planted. The ground strip comes last and covers
 * the mountains' base line at 176.
 */
const chmountain = drawing(
  circle(158, 54, 22, ORANGE), // sun
  // peaks and snow
  polygon('14,176 86,74 158,176', TEAL),
  polygon('84,176 142,100 186,176', NAVY),
  polygon('86,74 106,102.3 95,96 86,106 77,96 66,102.3', CREAM),
  // flag
  polygon('87,40 118,50 87,60', PINK),
  rect(84.25, 38, 3.5, 39, 1.75, NAVY),
  rect(12, 170, 176, 12, 6, DARK_GREEN), // ground
)

/**
 * The teal ticks are turned by 45 degrees before being repeated four times, which sets them
 * halfway between the navy ones. Both needle halves are 54 long and share the edge at y = 104; the
 * yellow hub covers the middle of that join.
 */
const chcompass = drawing(
  // bail, case and face
  rect(89, 10, 22, 18, 5, NAVY),
  circle(100, 104, 80, NAVY),
  circle(100, 104, 64, CREAM),
  // ticks
  around(100, 104, 4, rect(97, 48, 6, 13, 0, NAVY)),
  around(100, 104, 4, rect(98.5, 50, 3, 8, 0, TEAL, rotate(45, 100, 104))),
  // needle
  group(rotate(38, 100, 104), polygon('100,50 113,104 87,104', PINK), polygon('100,158 113,104 87,104', TEAL)),
  circle(100, 104, 8, YELLOW),
)

/**
 * Rings run from large to small, as each is a full disc that covers the centre of the last. The
 * arrow is drawn along the x axis with its point at 0,0, so placing the group at 92,110 puts the
 * point on the bullseye whatever the angle. The shaft comes last to cover the seam between the two
 * feather halves.
 */
const chtarget = drawing(
  circle(92, 110, 74, TEAL),
  circle(92, 110, 58, CREAM),
  circle(92, 110, 42, PINK),
  circle(92, 110, 26, CREAM),
  circle(92, 110, 12, ORANGE),
  // arrow, from its point in the centre
  group(
    place(92, 110, -45),
    polygon('76,0 88,15 118,15 106,0', ORANGE),
    polygon('76,0 88,-15 118,-15 106,0', YELLOW),
    line(0, 0, 104, 0, pen(NAVY, 8)),
  ),
)

/**
 * The pencil stands upright around x = 154 and is turned about a point on that axis. The ferrule
 * at 54 to 63 overlaps the eraser, which ends at 60, and the orange strip shades the right half of
 * the body. The lead's upper corners follow the wood's edges: 17 of 29 units down, 142 + 12 * 17 /
 * 29 = 149.
 */
const chnotebook = drawing(
  // cover, page and rings
  rect(26, 20, 116, 156, 10, NAVY),
  rect(44, 30, 90, 136, 4, CREAM),
  times(6, i => circle(29, 43 + 22 * i, 7, TEAL)),
  // writing and a tick
  rect(56, 54, 62, 7, 3.5, TEAL),
  rect(56, 74, 50, 7, 3.5, ORANGE),
  rect(56, 94, 62, 7, 3.5, TEAL),
  path('M58 128L70 140L96 114', pen(PINK, 9)),
  // pencil: eraser, ferrule, body, wood and lead
  group(
    [place(-6, -6), rotate(30, 154, 110)],
    rect(142, 42, 24, 18, 5, PINK),
    rect(142, 54, 24, 9, 0, NAVY),
    rect(142, 63, 24, 88, 0, YELLOW),
    rect(154, 63, 12, 88, 0, ORANGE),
    polygon('142,151 166,151 154,180', CREAM, { stroke: NAVY, strokeWidth: 2, strokeLinejoin: 'round' }),
    polygon('149,168 159,168 154,180', NAVY),
  ),
)

/**
 * Bells and legs come before the body, which hides their inner parts: a leg starts about 63 units
 * from the centre, inside the radius of 72. The hour dots sit 46 from the centre, within the
 * face's 56.
 */
const chalarm = drawing(
  // bells, legs and button
  mirrored(circle(54, 44, 24, TEAL), line(64, 160, 50, 184, pen(NAVY, 10))),
  rect(91, 22, 18, 18, 4, NAVY),
  // body and face
  circle(100, 108, 72, ORANGE),
  circle(100, 108, 56, CREAM),
  around(100, 108, 4, circle(100, 62, 5, NAVY)),
  // hands
  line(100, 108, 100, 76, pen(NAVY, 8)),
  line(100, 108, 124, 120, pen(PINK, 8)),
  circle(100, 108, 7, NAVY),
)

/** Lying flat, with its spine at the left. */
const book = (x: number, y: number, width: number, height: number, cover: string) => [
  rect(x, y, width, height, 7, cover),
  rect(x + 16, y + 8, width - 16, height - 16, 2, CREAM),
  [0.41, 0.59].map(at =>
    line(x + 34, y + at * height, x + width - 6, y + at * height, pen(cover, 2), { opacity: 0.35 }),
  ),
]

/**
 * The books are stacked with one unit between them: 50 to 86, 87 to 127 and 128 to 172. Changing a
 * height means moving each book above it. In a book the pages start 16 in from the spine and run
 * to the cover's right edge, so for the lowest one they span 42 to 174.
 */
const chbooks = drawing(
  book(26, 128, 148, 44, TEAL),
  book(44, 87, 122, 40, ORANGE),
  book(34, 50, 134, 36, PINK),
  rect(26, 128, 14, 44, 5, NAVY), // spine
  star(100, 30, 20, YELLOW),
)

/**
 * The handle is a whole ring centred on the cup's right edge at x = 150, and the cup painted over
 * it hides the inner half. The coffee is 48 by 9 inside a rim of 54 by 13, which leaves an orange
 * lip. Steam uses relative curves, so the start point alone moves a wisp.
 */
const chcoffee = drawing(
  ellipse(96, 174, 72, 10, NAVY), // saucer
  // handle, cup and coffee
  circle(150, 118, 24, flatPen(ORANGE, 13)),
  path('M42 84A54 13 0 0 1 150 84V120C150 152 130 172 96 172C62 172 42 152 42 120Z', ORANGE),
  ellipse(96, 84, 48, 9, '#5A3416'),
  heart(96, 128, 20, CREAM),
  [70, 96, 122].map(x => path(`M${x} 60c-12 -12 12 -22 0 -36`, pen(TEAL, 7))), // steam
)

/**
 * Highlight and leaves are offsets from the centre, so a tomato moves as one; the sizes are fixed.
 */
const tomato = (x: number, y: number) => [
  circle(x, y, 13, PINK),
  circle(x - 6, y, 3, WHITE, { opacity: 0.85 }),
  star(x + 3, y - 8, 7, DARK_GREEN),
]

/**
 * The sesame circles carry no colour of their own and take NAVY from their group. The omelette's
 * spiral is three half turns that swing back and forth with widths 8, 18 and 28, so x goes 136,
 * 144, 126, 154. The outer shift lifts everything by 12, chopsticks included.
 */
const chlunch = group(
  place(0, -12),
  // box and tray
  rect(20, 38, 160, 124, 20, NAVY),
  rect(30, 48, 140, 104, 13, TEAL),
  // rice with a heart and sesame
  rect(38, 56, 68, 88, 11, CREAM),
  heart(72, 96, 20, PINK),
  group(
    NAVY,
    circle(52, 70, 2.8),
    circle(92, 72, 2.8),
    circle(56, 126, 2.8),
    circle(90, 124, 2.8),
    circle(72, 132, 2.8),
  ),
  // a slice of rolled omelette
  rect(112, 56, 50, 42, 18, YELLOW),
  path('M136 77a4 4 0 0 1 8 0a9 8 0 0 1 -18 0a14 12 0 0 1 28 0', pen(CREAM, 3.5), place(-2, 2)),
  tomato(125, 116),
  tomato(150, 130),
  path('M30 175L172 173M30 185L172 188', pen(ORANGE, 6)), // chopsticks
)

/**
 * The tails are mirror images, 64 against 136 and 82 against 118, but written out separately
 * because their colours differ. An inner ratio of 0.9 on 16 points gives a shallow crinkled edge,
 * from 74 down to about 67.
 */
const chbadge = drawing(
  // ribbon tails
  polygon('64,116 100,132 82,186 68,170 46,174', PINK),
  polygon('136,116 100,132 118,186 132,170 154,174', DARK_PINK),
  // rosette
  star(100, 86, 74, ORANGE, { n: 16, inner: 0.9 }),
  circle(100, 86, 54, YELLOW),
  circle(100, 86, 44, ORANGE, { stroke: CREAM, strokeWidth: 3 }),
  star(100, 86, 34, NAVY),
)

/**
 * The keel and both wings share the nose at 186,26, so that corner has to be changed in all three
 * polygons. The dark facet takes two corners from the keel and one, 94,122, from the navy wing.
 */
const chwing = drawing(
  // keel and wings
  polygon('72,114 186,26 112,136 80,154', ORANGE),
  polygon('80,154 94,122 112,136', DARK_ORANGE),
  polygon('186,26 16,92 72,114', TEAL),
  polygon('186,26 94,122 138,156', NAVY),
  path('M16 180C40 186 62 168 50 156C38 146 28 166 46 170Q58 172 68 164', pen(PINK, 6)), // trail
  twinkle(168, 150, 12, YELLOW),
  twinkle(40, 50, 11, PINK),
)

/**
 * Nine rays at steps of 22.5 degrees sweep exactly 180, from the left horizon over the top at i =
 * 4 to the right. Sun and hills reach down to 109 while the land begins at 108, so no sky shows
 * between. The road dashes widen from 2 to 16 units to suggest distance.
 */
const chsunrise = drawing(
  // rays and sun
  times(9, i => line(36, 104, 18, 104, pen(ORANGE, 8), rotate(22.5 * i, 100, 104))),
  path('M48 109A52 52 0 0 1 152 109Z', ORANGE),
  // hills and land
  mirrored(path('M14 109V102Q44 82 86 109Z', TEAL)),
  path('M14 108H186V176Q186 186 176 186H24Q14 186 14 176Z', DARK_GREEN),
  // road and its dashes
  polygon('90,108 110,108 174,186 26,186', NAVY),
  group(
    YELLOW,
    polygon('99,118 101,118 102,130 98,130'),
    polygon('97.5,142 102.5,142 104,160 96,160'),
    polygon('95,172 105,172 108,186 92,186'),
  ),
)

/**
 * The key is laid out level and turned as one piece. Its shaft starts at 72, inside the bow that
 * reaches 80, so the two join without a gap. The hole is a painted navy disc, not an opening, and
 * does not show the background.
 */
const chkey = drawing(
  group(
    [place(4, -4), rotate(-40)],
    // shaft and bits
    rect(72, 92, 108, 17, 8.5, ORANGE),
    rect(138, 104, 15, 26, 3, ORANGE),
    rect(160, 104, 15, 19, 3, ORANGE),
    // bow
    circle(44, 100, 36, ORANGE),
    circle(44, 100, 16, NAVY),
    circle(34, 77, 6, YELLOW),
  ),
  twinkle(100, 42, 14, TEAL),
  twinkle(138, 150, 12, PINK),
)

/**
 * The knot's tip is at y + 36 while the balloon reaches y + 40, so the ellipse covers the tip and
 * the two stay joined.
 */
const balloon = (x: number, y: number, fill: string) => [
  path(`M${x} ${y + 36}l6 10h-12Z`, fill),
  ellipse(x, y, 32, 40, fill),
  tilted(20, ellipse(x - 14, y - 14, 6, 11, WHITE, { opacity: 0.6 })),
]

/**
 * Strings start at each balloon's lowest point, its y plus 40: 60 gives 100 and 88 gives 128. They
 * are written separately from the balloons, so moving a balloon means editing its string too. The
 * star covers the spot at 100,176 where they meet.
 */
const chballoons = drawing(
  path('M100 100Q96 140 100 176M58 128Q66 156 100 176M142 128Q134 156 100 176', flatPen(NAVY, 3)), // strings
  balloon(100, 60, TEAL),
  balloon(58, 88, ORANGE),
  balloon(142, 88, PINK),
  star(100, 176, 12, YELLOW),
)

/**
 * The stem runs to 114 and the rim starts at 112, so the pot must be painted after it to hide the
 * cut end.
 */
const chsprout = drawing(
  // stem, leaves and veins
  rect(96, 64, 8, 50, 4, DARK_GREEN),
  path('M100 84C64 88 44 66 46 32C80 30 102 50 100 84Z', DARK_GREEN),
  path('M100 74C98 40 122 18 158 22C160 56 136 78 100 74Z', TEAL),
  path('M92 76Q80 58 62 47M110 66Q122 48 142 36', pen(CREAM, 3.5)),
  // pot
  polygon('56,128 144,128 132,180 68,180', ORANGE),
  rect(46, 112, 108, 22, 7, DARK_ORANGE),
  heart(100, 156, 14, CREAM),
)

/**
 * The label is as wide as the body, 66 to 134, so it seems to wrap round. The shine is split in
 * two, 56 to 80 and 158 to 176, to stay clear of the label at 88 to 150.
 */
const chbottle = drawing(
  // cap, lid and body
  rect(92, 10, 16, 16, 4, DARK_ORANGE),
  rect(74, 24, 52, 24, 8, ORANGE),
  rect(66, 46, 68, 138, 16, NAVY),
  // label with a drop
  rect(66, 88, 68, 62, 0, CREAM),
  path('M100 96C106 106 116 116 116 127A16 16 0 0 1 84 127C84 116 94 106 100 96Z', TEAL),
  group([WHITE, { opacity: 0.4 }], rect(74, 56, 7, 24, 3.5), rect(74, 158, 7, 18, 3.5)),
  twinkle(160, 50, 13, PINK),
  twinkle(38, 150, 11, TEAL),
)

/**
 * The body is three quarters of a circle of radius 50 around 124,116, and the two inner discs
 * share that centre. The slot and the three blast lines are both centred on x = 97, so they should
 * move together.
 */
const chwhistle = drawing(
  circle(165, 68, 16, flatPen(TEAL, 8)), // lanyard ring
  // mouthpiece, and the body that it runs into
  path('M28 66H70V98L28 93Q20 92 20 84V74Q20 66 28 66Z', NAVY),
  path('M54 66H124A50 50 0 1 1 74 116Q74 99 54 96.500Z', ORANGE),
  path('M84 66H110V78Q110 82 106 82H88Q84 82 84 78Z', DARK_ORANGE), // slot
  circle(124, 116, 26, YELLOW),
  circle(124, 116, 13, CREAM),
  // the blast
  path('M80 52L72 38M97 49V32M114 52L122 38', pen(TEAL, 6)),
  twinkle(40, 136, 11, PINK),
  twinkle(176, 166, 12, TEAL),
)

/**
 * None of these keys occurs in cheerArt. That matters if the sets are spread into one object,
 * where a repeated key would silently replace the earlier picture.
 */
export const cheerMoreArt: ArtSet = {
  chsneaker,
  chpennant,
  chthumb,
  chladder,
  chmountain,
  chcompass,
  chtarget,
  chnotebook,
  chalarm,
  chbooks,
  chcoffee,
  chlunch,
  chbadge,
  chwing,
  chsunrise,
  chkey,
  chballoons,
  chsprout,
  chbottle,
  chwhistle,
}
