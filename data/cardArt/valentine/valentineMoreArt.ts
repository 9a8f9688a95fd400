/*
 * Builds a set of Valentine pictures out of flat vector shapes and exports them under the names of
 * their constants. Shapes paint in the order they are listed, so a later one covers an earlier
 * one, and many joins rely on that overlap. Layouts centre on x = 100, the axis about which a
 * half-drawn motif is doubled. Small arrow functions return motifs that recur at another place or
 * in another colour. Everything is computed once, as the module loads, so a helper must stand
 * above the first drawing that calls it.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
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
  polyline,
  pt,
  rect,
  ring,
  rotate,
  star,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#FFFFFF'
const CREAM = '#FFF6E5'
const PINK = '#D6336C'
const WINE = '#8E1B3F'
const YELLOW = '#E8AE3A'
const TEAL = '#2E8C8A'
const DARK_TEAL = '#236B69'
const NAVY = '#2D3561'
const SLATE = '#41508F'
const BROWN = '#6B3A2A'

/**
 * Only the height varies; x stays at 100. On the cupcake, y = 38 spans 26 to 50 and sinks 6 into
 * the top tier, which begins at 44. List it after whatever it rests on.
 */
const cherry = (y: number) => [circle(100, y, 12, WINE), circle(96, y - 4, 3.5, WHITE, { opacity: 0.85 })]

/**
 * The shackle's legs run down to 92 although the body starts at 86, so the body, painted later,
 * hides their ends.
 */
const vapadlock = drawing(
  path('M64 92V68A36 36 0 0 1 136 68V92', flatPen(NAVY, 17)), // shackle
  rect(40, 86, 120, 92, 18, YELLOW),
  // keyhole
  heart(100, 122, 22, WINE),
  rect(94, 134, 12, 26, 5, WINE),
  rect(50, 96, 10, 64, 5, WHITE, { opacity: 0.5 }),
)

/**
 * Drawn upright and then turned as a whole, so edit the coordinates as if the key hung straight
 * down. The bits start at x = 102, inside the shaft's 92 to 108, and merge with it in the shared
 * yellow.
 */
const vakey = group(
  rotate(-32),
  // shaft and bits
  group(YELLOW, rect(92, 82, 16, 100, 6), rect(102, 138, 32, 13, 4), rect(102, 160, 24, 13, 4)),
  // bow and collar
  heart(100, 56, 36, PINK),
  heart(100, 56, 13, CREAM),
  rect(87, 80, 26, 10, 5, YELLOW),
)

/**
 * The envelope starts at 64 and hides the lower part of the letter, so written lines have to stay
 * above that. The seal sits at 132 to cover the flap's tip at 134.
 */
const vaenvelope = drawing(
  // letter
  rect(44, 26, 112, 70, 6, CREAM),
  path('M60 40H140M60 54H120', pen(PINK, 6)),
  // envelope, flap and seal
  rect(20, 64, 160, 112, 12, NAVY),
  path('M22 70Q25 64 32 64H168Q175 64 178 70L100 134Z', SLATE),
  heart(100, 132, 19, PINK),
  heart(92, 125, 5, WHITE),
)

/**
 * x is the left edge of a body 60 wide; the handle is left to the picture, since it may be on
 * either side.
 */
const mug = (x: number, color: string, rim: string) => [
  rect(x, 76, 60, 84, 12, color),
  rect(x, 76, 60, 11, 5, rim),
  heart(x + 32, 120, 14, CREAM),
  rect(x + 6, 92, 7, 56, 3.5, WHITE, { opacity: 0.35 }),
]

/**
 * The mugs span 36 to 96 and 104 to 164, which leaves a gap of 8 about the centre. Handles come
 * first because their ends, at 38 and 162, lie 2 inside the mugs and must be covered.
 */
const vacouplecups = drawing(
  // handles
  path('M38 96C10 96 10 142 38 142', flatPen(TEAL, 11)),
  path('M162 96C190 96 190 142 162 142', flatPen(PINK, 11)),
  mug(36, TEAL, DARK_TEAL),
  mug(104, PINK, WINE),
  heart(100, 44, 20, WINE),
)

/**
 * The wrapper's inner points reach x = 62, well under the sweet, whose edge is at 44, so no gap
 * opens between them.
 */
const vacandy = drawing(
  // pleated wrapper ends
  mirrored(polygon('62,100 14,62 14,138', PINK), path('M24 84L46 96M24 116L46 104', pen(CREAM, 5))),
  ellipse(100, 100, 56, 42, TEAL),
  heart(100, 102, 24, CREAM),
  tilted(-28, ellipse(72, 75, 12, 5, WHITE, { opacity: 0.4 })),
)

/**
 * Head and body overlap by 16 (98 to 114) and share one brown, so they read as a single shape. The
 * mouth's stem runs along x = 100, where its two mirrored halves meet. The arms need their darker
 * brown to show against the body, and their place at the end to lie over the heart.
 */
const vabear = drawing(
  // body, ears and head
  ellipse(100, 142, 50, 44, BROWN),
  mirrored(circle(62, 36, 19, BROWN), circle(62, 36, 9, '#D9A878')),
  circle(100, 70, 44, BROWN),
  // face; the eyes have a glint, or the fur would swallow them
  ellipse(100, 84, 21, 15, '#D9A878'),
  ellipse(100, 78, 7, 5.5, NAVY),
  mirrored(
    path('M100 82V86Q97 93 91 89', pen(NAVY, 2.5)),
    circle(83, 62, 5.5, NAVY),
    circle(84, 60, 2.2, WHITE),
    circle(71, 78, 6, PINK, { opacity: 0.8 }),
  ),
  // the heart, and the arms around it
  heart(100, 144, 34, PINK),
  heart(86, 130, 7, WHITE, { opacity: 0.7 }),
  mirrored(tilted(-22, ellipse(61, 134, 14, 24, '#55301F'))),
)

/** Three and a quarter turns, clockwise from the middle of the lollipop. */
const SWIRL = times(121, i => pt(100, 72, 4 + 0.39 * i, 90 + 9.74 * i))

/**
 * The last swirl point has a radius of 4 + 0.39 * 120 = 50.8. With half the pen's width of 8 that
 * makes 54.8, inside the disc's 58. One turn takes about 37 steps and moves out 14.4, so about 6.4
 * of pink shows between the windings. A wider pen or a steeper spiral has to respect both limits.
 */
const valollipop = drawing(
  rect(95, 120, 10, 66, 5, TEAL),
  circle(100, 72, 58, PINK),
  polyline(SWIRL, pen(CREAM, 8)),
  path('M55 52A49 49 0 0 1 80 27', pen(WHITE, 5), { opacity: 0.5 }),
  // bow
  mirrored(polygon('100,144 76,133 76,155', YELLOW)),
  circle(100, 144, 7, WINE),
)

/**
 * The leaves are exact reflections of each other but are written out twice, because each has its
 * own colour. The front petal passes through the bloom's notches at (80, 58) and (120, 58) and
 * shares its middle peak at (100, 26).
 */
const vatulip = drawing(
  // leaves and stem
  path('M100 180C62 178 40 150 36 110C72 118 94 144 100 180Z', TEAL),
  path('M100 180C138 178 160 150 164 110C128 118 106 144 100 180Z', DARK_TEAL),
  rect(94, 110, 12, 72, 5, TEAL),
  // bloom and front petal
  path('M56 34L80 58L100 26L120 58L144 34C154 84 140 122 100 122C60 122 46 84 56 34Z', PINK),
  path('M100 26Q114 40 120 58C126 82 116 106 100 120C84 106 74 82 80 58Q86 40 100 26Z', WINE),
  path('M63 58Q61 88 78 106', pen(WHITE, 5), { opacity: 0.4 }),
)

/**
 * The icing is 4 wider than the sponge on both sides. Its left drip hangs to about 122, across the
 * upper filling at 106 to 119, so the icing must follow the fillings.
 */
const vacakeslice = drawing(
  ellipse(100, 170, 84, 12, TEAL), // plate
  // sponge and filling
  rect(30, 78, 140, 90, 8, BROWN),
  rect(30, 106, 140, 13, 0, CREAM),
  rect(30, 138, 140, 11, 0, CREAM),
  // dripping icing
  path(
    'M26 84C30 62 170 62 174 84V92Q174 100 167 100Q160 100 160 105C160 117 140 117 140 105Q140 98 124 98H76Q60 98 60 110C60 126 40 126 40 110Q40 101 33 101Q26 101 26 92Z',
    PINK,
  ),
  heart(100, 58, 22, CREAM),
)

/**
 * x and y give the middle: (67, 104) becomes a bar from 62 to 72 and from 102 to 106, before its
 * tilt.
 */
const cupcakeSprinkle = (x: number, y: number, degrees: number, color: string) =>
  tilted(degrees, rect(x - 5, y - 2, 10, 4, 2, color))

/**
 * The tiers overlap by 12 and 9, so the frosting has no gaps. The lowest one reaches down to 123
 * and out to 42 and 158, hiding the liner's top edge at 112.
 */
const vacupcake = drawing(
  // liner
  polygon('50,112 150,112 136,176 64,176', TEAL),
  mirrored(polygon('68,112 78,112 84,176 75,176', DARK_TEAL)),
  heart(100, 148, 13, CREAM),
  // frosting
  group(BROWN, ellipse(100, 104, 58, 19), ellipse(100, 80, 44, 17), ellipse(100, 58, 29, 14)),
  cherry(38),
  cupcakeSprinkle(67, 104, -25, CREAM),
  cupcakeSprinkle(128, 107, 30, YELLOW),
  cupcakeSprinkle(98, 98, 15, PINK),
  cupcakeSprinkle(81, 78, -30, YELLOW),
  cupcakeSprinkle(117, 77, 35, CREAM),
)

/**
 * The caramel's top lies at about 55.5 and the cherry reaches down to 58, so they just touch; move
 * one and the other has to follow.
 */
const vapudding = drawing(
  ellipse(100, 166, 76, 14, TEAL), // plate
  path('M66 70H134L150 158C146 174 54 174 50 158Z', YELLOW),
  // running caramel
  path(
    'M64 72C66 50 134 50 136 72L139 86Q139 92 134 91Q130 90 130 96C130 107 114 107 114 96C114 84 93 84 93 102C93 115 76 115 76 102Q76 90 68 92Q60 94 61 86Z',
    '#9C4A1B',
  ),
  cherry(46),
  line(70, 120, 64, 152, pen(WHITE, 6), { opacity: 0.45 }),
)

/**
 * The bar is drawn about the origin, so it turns around its own middle before it is moved out.
 * Bearings run clockwise from the top: 30 at a distance of 52 lands at about (126, 55).
 */
const donutSprinkle = (bearing: number, distance: number, degrees: number, color: string) =>
  rect(-7, -2.5, 14, 5, 2.5, color, place(...pt(100, 100, distance, bearing), degrees))

/**
 * The icing leaves 12 of dough showing outside and 4 around the hole. Sprinkles lie 40 to 52 from
 * the centre, which keeps their half length of 7 within the icing's 28 to 64.
 */
const vadonut = drawing(
  // dough and icing
  ring(100, 100, 76, 24, '#D9953A'),
  ring(100, 100, 64, 28, WINE),
  donutSprinkle(-36, 51, -30, CREAM),
  donutSprinkle(30, 52, 20, YELLOW),
  donutSprinkle(72, 48, 60, TEAL),
  donutSprinkle(118, 49, -25, CREAM),
  donutSprinkle(170, 48, 35, YELLOW),
  donutSprinkle(226, 47, -50, TEAL),
  donutSprinkle(276, 46, 75, YELLOW),
  donutSprinkle(-4, 40, -10, TEAL),
)

/** A heart, and the knot under its tip. */
const heartBalloon = (x: number, y: number, size: number, degrees: number, color: string) =>
  group(place(x, y, degrees), heart(0, 0, size, color), path(`M0 ${0.8 * size}l6 10h-12Z`, color))

/**
 * Strings go first so that their upper ends vanish behind the knots: the middle knot spans about
 * 77 to 87 and its string starts at 84. They all end at (100, 176), under the tie.
 */
const vaballoon = drawing(
  path('M100 84V176M70 120Q82 150 100 176M132 124Q116 152 100 176', pen(BROWN, 3)), // strings
  heartBalloon(100, 50, 34, 0, WINE),
  heartBalloon(60, 88, 38, -14, PINK),
  heartBalloon(141, 92, 36, 14, YELLOW),
  heart(42, 76, 7, WHITE, { rot: -14, opacity: 0.65 }),
  heart(85, 35, 6, WHITE, { opacity: 0.5 }),
  heart(129, 73, 6, WHITE, { rot: 14, opacity: 0.6 }),
  polygon('100,172 84,184 116,184', TEAL), // tie
)

/**
 * The perforations are discs centred on the sheet's edges, not real holes, so they look like bites
 * only on a ground of their own pale pink.
 */
const vastamp = drawing(
  // sheet and perforations
  rect(36, 24, 128, 152, 0, YELLOW),
  group(
    '#FFE3EB',
    [24, 176].map(y => times(8, i => circle(46 + 15.4 * i, y, 5))),
    [36, 164].map(x => times(9, i => circle(x, 32 + 17 * i, 5))),
  ),
  // picture
  rect(50, 38, 100, 124, 0, NAVY),
  rect(58, 46, 84, 108, 0, flatPen(CREAM, 3)),
  heart(100, 90, 28, PINK),
  heart(88, 78, 6, WHITE, { opacity: 0.6 }),
  mirrored(star(73, 134, 8, YELLOW)),
  rect(85, 131, 30, 6, 3, CREAM),
)

/**
 * Coordinates are relative to the glass, which is then scaled by 0.9, tilted and set down at
 * height 108. The wine keeps 4 inside the bowl's sides and bottom.
 */
const wineGlass = (x: number, degrees: number, glass: string, wine: string) =>
  group(
    place(x, 108, degrees, 0.9),
    // bowl, stem and foot
    group(
      glass,
      path('M-30 -64H30V-10C30 18 18 36 0 36C-18 36 -30 18 -30 -10Z'),
      rect(-4, 34, 8, 48, 0),
      rect(-25, 80, 50, 9, 4.5),
    ),
    path('M-26 -30H26V-10C26 15 16 32 0 32C-16 32 -26 15 -26 -10Z', wine),
    rect(-22, -58, 6, 36, 3, WHITE, { opacity: 0.4 }),
  )

/**
 * Tilted 14 degrees towards each other, the inner corners of the rims meet at about (100, 59).
 * Changing the spacing, the tilt or the glass's scale pulls them apart.
 */
const vawineglass = drawing(
  wineGlass(60, 14, TEAL, WINE),
  wineGlass(140, -14, NAVY, PINK),
  twinkle(100, 30, 14, YELLOW, 0.3),
  twinkle(78, 22, 6, PINK, 0.3),
  twinkle(124, 20, 6, PINK, 0.3),
)

/**
 * Both loops end on the axis at x = 100, and the heart covers that join.
 */
const varibbon = drawing(
  // tail, loop and the inside of the loop
  mirrored(
    polygon('88,104 48,166 68,164 76,182 104,112', DARK_TEAL),
    path('M100 92C76 60 40 44 26 58C14 72 14 108 26 122C40 136 76 120 100 100Z', TEAL),
    path('M84 94C68 76 46 64 39 71C34 78 35 98 40 104C48 111 68 104 84 94Z', DARK_TEAL),
  ),
  heart(100, 98, 26, PINK),
  heart(90, 87, 6, WHITE, { opacity: 0.6 }),
)

/**
 * The cocoa's radius of 52 about x = 88 matches the mug's mouth, 36 to 140, exactly.
 */
const vahotchoc = drawing(
  path('M124 62C112 48 136 38 124 22', pen(PINK, 7)), // steam
  // handle and mug
  path('M138 100C176 96 176 146 134 144', flatPen(TEAL, 13)),
  path('M36 82H140V144Q140 172 112 172H64Q36 172 36 144Z', TEAL),
  // cocoa and marshmallows
  ellipse(88, 82, 52, 11, BROWN),
  tilted(-10, rect(52, 60, 28, 24, 7, CREAM)),
  tilted(8, rect(85, 60, 26, 22, 7, CREAM)),
  heart(88, 128, 18, CREAM),
  rect(44, 98, 7, 52, 3.5, WHITE, { opacity: 0.35 }),
)

/**
 * The glints are placed by hand, not mirrored, so that the light falls from one side: each is 14
 * to the left of its lens's centre, at 62 and 138.
 */
const vaheartglasses = drawing(
  // temple, frame and lens
  mirrored(path('M30 86L14 58Q10 50 18 48', pen(PINK, 8)), heart(62, 104, 42, PINK), heart(62, 103, 31, NAVY)),
  [48, 124].map(x => heart(x, 91, 8, WHITE, { opacity: 0.7 })),
  twinkle(100, 42, 11, YELLOW, 0.3),
  twinkle(100, 160, 9, YELLOW, 0.3),
)

/** Faces right, with its feet at a height of 152. */
const bird = (body: string, wing: string, beak: string) => [
  polygon('44,122 17,98 19,128', wing), // tail
  ellipse(62, 120, 36, 28, body),
  circle(82, 92, 21, body),
  ellipse(74, 132, 18, 12, CREAM), // belly
  tilted(-18, ellipse(56, 118, 20, 12, wing)),
  path('M40 126Q62 134 74 116', pen(NAVY, 2.5), { opacity: 0.35 }),
  polygon('100,88 112,95 100,101', beak),
  circle(89, 88, 3.8, NAVY),
  path('M60 146V152M74 146V152', pen(NAVY, 4)), // legs
]

/**
 * The beak's tip is at 112. Shifted, it lands on 101; flipped and shifted, on 211 - 112 = 99, so
 * the beaks just cross in the middle. The branch's top at 151 meets the feet at 152.
 */
const valovebirds = drawing(
  // branch
  tilted(-20, ellipse(30, 165, 16, 7, DARK_TEAL)),
  tilted(20, ellipse(170, 165, 16, 7, TEAL)),
  rect(12, 151, 176, 9, 4.5, BROWN),
  // beak to beak
  group({ transform: 'translate(-11 0)' }, bird(TEAL, DARK_TEAL, YELLOW)),
  group({ transform: 'translate(211 0) scale(-1 1)' }, bird(YELLOW, '#C98A12', WINE)),
  heart(100, 48, 22, PINK),
  heart(91, 39, 5, WHITE, { opacity: 0.6 }),
)

/**
 * The base comes last because it hides the ring from 120 down, as if the band were stuck in its
 * cushion.
 */
const varingbox = drawing(
  // open lid
  polygon('34,122 48,56 152,56 166,122', SLATE),
  polygon('48,56 152,56 155,70 45,70', NAVY),
  // ring and gem
  circle(100, 108, 32, flatPen(YELLOW, 12)),
  polygon('100,38 82,58 100,80 118,58', TEAL),
  polygon('100,38 82,58 100,58', WHITE, { opacity: 0.5 }),
  // base
  rect(30, 120, 140, 58, 10, NAVY),
  rect(30, 120, 140, 14, 7, PINK),
  heart(100, 156, 14, PINK),
)

/**
 * Shorthand keys: renaming a constant also changes the name under which its picture is found.
 */
export const valentineMoreArt: ArtSet = {
  vapadlock,
  vakey,
  vaenvelope,
  vacouplecups,
  vacandy,
  vabear,
  valollipop,
  vatulip,
  vacakeslice,
  vacupcake,
  vapudding,
  vadonut,
  vaballoon,
  vastamp,
  vawineglass,
  varibbon,
  vahotchoc,
  vaheartglasses,
  valovebirds,
  varingbox,
}
