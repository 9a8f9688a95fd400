/*
 * Composes small SVG drawings out of string helpers and renders each one to a JPEG as soon as the
 * module runs. The helpers return fragments of markup, which are nested and joined into figures,
 * and the figures into scenes. Within a scene the order of the fragments is the order of painting,
 * so what stands behind comes first. Every scene is one call to `save` whose promise is not
 * awaited; the scenes share only constants and write different files, so it doesn't matter which
 * finishes first. The constants are evaluated from top to bottom, so a fragment has to stand above
 * the scenes that use it.
 */
import sharp from 'sharp'

// One family's day out, from morning to night: the photos in the sample letter of a card's preview.

const WIDE = [300, 219] as const
const TALL = [219, 300] as const

/**
 * The viewBox keeps the drawing in its own units while the pixels are tripled, so a 300 by 219
 * scene becomes 900 by 657. Round caps and joins are set on the root and inherited by all strokes.
 * JPEG has no transparency, so each scene has to cover its whole canvas. Full chroma (4:4:4) keeps
 * thin coloured lines from smearing. The target folder has to exist, as `toFile` doesn't create
 * it.
 */
const save = (id: string, [width, height]: readonly [number, number], art: string) =>
  sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 3}" height="${height * 3}" viewBox="0 0 ${width} ${height}"
        stroke-linecap="round" stroke-linejoin="round">${art}</svg>`,
    ),
  )
    .jpeg({ quality: 86, chromaSubsampling: '4:4:4', mozjpeg: true })
    .toFile(`server/media/samplePhotos/happy_day-${id}.jpg`)

const SKIN = '#F9D3B4'
const HAIR = '#43302B'

/**
 * Transforms apply from right to left: the art is scaled and turned about its own origin, then
 * moved to (x, y). Stroke widths grow with the scale too. For example, the dog's head at (9, -16),
 * placed by `at(104, 192, 1.25, DOG)`, lands at (115.25, 172). A positive turn is clockwise, in
 * degrees.
 */
const at = (x: number, y: number, scale: number, art: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${art}</g>`
/**
 * `color` may be any SVG paint, so a reference such as `url(#checks)` works as well.
 */
const fill = (color: string, d: string, opacity = 1) => `<path d="${d}" fill="${color}" opacity="${opacity}"/>`
/**
 * The explicit `fill="none"` matters: SVG fills even open paths with black by default.
 */
const line = (color: string, width: number, d: string, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity}"/>`
/**
 * Without `ry` this is a circle. To set the opacity, `ry` has to be written out as well, since it
 * comes first.
 */
const oval = (color: string, x: number, y: number, rx: number, ry = rx, opacity = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${color}" opacity="${opacity}"/>`

/** Repeats a drawing at places written as "x,y x,y". */
const scatter = (places: string, art: string) =>
  places
    .split(' ')
    .map(place => `<g transform="translate(${place})">${art}</g>`)
    .join('')

/**
 * The gradient is measured in scene units from y = 0 down to `depth`, and below that the horizon
 * colour simply continues. The 300 by 300 rectangle covers both the wide and the tall format. The
 * fixed id allows one sky in a drawing.
 */
const sky = (top: string, horizon: string, depth: number) =>
  `<linearGradient id="sky" gradientUnits="userSpaceOnUse" x2="0" y2="${depth}">
    <stop stop-color="${top}"/><stop offset="1" stop-color="${horizon}"/>
  </linearGradient><rect width="300" height="300" fill="url(#sky)"/>`

/**
 * The gradient takes its size from the oval it fills, so it fits any radius. The outer stop
 * repeats the colour at zero opacity, which fades the light without tinting its edge. As with the
 * sky, the id is fixed, so use it once in a drawing.
 */
const glow = (color: string, x: number, y: number, radius: number) =>
  `<radialGradient id="glow"><stop stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>
  ${oval('url(#glow)', x, y, radius)}`

/**
 * The flat underside lies on y = 0, from x = -22 to 20, so a cloud is placed by its base.
 */
const CLOUD = fill('#FFF', 'M-22 0a8 8 0 0 1 2-16a13 13 0 0 1 24-5a10 10 0 0 1 15 7a7 7 0 0 1 1 14Z', 0.9)
const GULL = line('#FFF', 1.3, 'M-7 0q4-4 7 1q3-5 7-1')
/**
 * The yellow heart is painted last, over the inner ends of the five petals. Places for `scatter`
 * are parted by exactly one space; a double space would yield an empty, invalid translate.
 */
const DAISY = scatter('0,-2.2 2.1,-.7 1.3,1.8 -1.3,1.8 -2.1,-.7', oval('#FFF', 0, 0, 1.5)) + oval('#F7C548', 0, 0, 1.2)
/**
 * `scatter` can only move a drawing, so the tilt is built in here.
 */
const PETAL = at(0, 0, 1, oval('#FBB9CB', 0, 0, 2.2, 1.2), -30)

/**
 * The foot of the trunk is at (0, 0) and the crown reaches up to y = -66. The trunk is painted
 * first so that the crown hides its upper end, and the lighter ovals go on top of the shaded ones.
 */
const tree = (shade: string, light: string) =>
  line('#8A6248', 4, 'M0 0V-30M0-16l9-12') +
  scatter('-15,-36 15,-37 0,-51 0,-37', oval(shade, 0, 0, 15)) +
  scatter('-6,-53 -17,-40 10,-43', oval(light, 0, 0, 8))

/**
 * Centred on the middle of the head, with a radius of 10. It has no hair: each figure adds its own
 * after the face, because the fringe overlaps the forehead.
 */
const FACE = `${oval(SKIN, 0, 0, 10)}${scatter('-6,3.6 6,3.6', oval('#F59A94', 0, 0, 2, 1.3, 0.7))}
  ${line(HAIR, 0.9, 'M-5.4 1q1.6-2 3.2 0M2.2 1q1.6-2 3.2 0')}${fill('#C9544D', 'M-2.3 4h4.6a2.3 2.6 0 0 1-4.6 0')}`

// Everyone stands on (0, 0). Arms are paths from the shoulders, so that each scene poses them.
const shadow = (radius: number) => oval('#000', 0, 0.5, radius, 2.2, 0.1)
/**
 * `apart` is the distance of each foot from the middle, not between the feet: 5 puts them at x =
 * -5 and 5.
 */
const shoes = (color: string, apart: number) => scatter(`${-apart},-1 ${apart},-1`, oval(color, 0, 0, 3.4, 1.9))

/**
 * `arms` is a single path holding both arms, which start near (-11, -50) and (11, -50). They are
 * painted before the shirt, so the sleeves cover where they begin; arms starting elsewhere would
 * look detached.
 */
const father = (arms: string) =>
  `${shadow(14)}${line('#44587A', 7, 'M-4.5-30V-4M4.5-30V-4')}${shoes('#FFF', 5)}${line(SKIN, 4.4, arms)}
  ${fill('#5E9FCB', 'M-10-27V-46l-4.5-2q2-9 10-9h9q8 0 10 9L10-46V-27Z')}${fill('#FFF', 'M-5-57l2 5 3-3 3 3 2-5Z')}
  ${at(0, -66, 1, FACE + fill(HAIR, 'M-10 1C-15-15 13-17 10 1Q8-2 7-5Q-1-2-7-5Q-9-2-10 1'))}`

/**
 * The long hair goes down before the dress and the face, so that it falls behind them, and only
 * the fringe is painted over the face. Shoulders are near (-9, -46) and (9, -46). The hem reaches
 * y = -12 at the sides and hides the tops of the legs, which begin at -14.
 */
const mother = (arms: string) =>
  `${shadow(15)}${line(SKIN, 4, 'M-4-14V-3M4-14V-3')}${shoes('#B5564B', 4.5)}${line(SKIN, 4, arms)}
  ${fill(HAIR, 'M-12-60a12 13 0 0 1 24 0q3 13-4 13H-8q-7 0-4-13')}
  ${fill('#F28B7D', 'M-7-35v-7l-5-2q2-8 8-8h8q6 0 8 8l-5 2v7l7 23q-14 5-28 0Z')}${line('#FFF3E4', 1.8, 'M-6.5-34h13')}
  ${at(0, -60, 0.96, FACE + fill(HAIR, 'M-11 2C-13-15 13-15 11 2Q5-1 2-6Q-3-1-11 2'))}`

/**
 * Shoulders are at (-4, -26) and (4, -26). The bunches of hair and their ties come before the
 * head, which overlaps their inner edges.
 */
const child = (arms: string) =>
  `${shadow(10)}${line(SKIN, 3.4, 'M-3-12V-3M3-12V-3')}${shoes('#E4574F', 3.6)}${line(SKIN, 3.4, arms)}
  ${fill('#FFCF4D', 'M-5-29H5L10-10q-10 3-20 0Z')}${scatter('0,-24 0,-19', oval('#FFF', 0, 0, 0.9))}
  ${scatter('-11,-41 11,-41', oval(HAIR, 0, 0, 4))}${scatter('-8.5,-43 8.5,-43', oval('#E4574F', 0, 0, 2))}
  ${at(0, -37, 0.92, FACE + fill(HAIR, 'M-10.5 0C-12-15 12-15 10.5 0L8-3.5H-8Z'))}`

/**
 * Legs and tail are one stroke beneath the body. The head sits to the right at x = 9, so the dog
 * faces right wherever it is placed.
 */
const DOG = `${shadow(11)}${line('#FFF8EC', 3.2, 'M-6-8V-1M-2-8V-1M6-8V-1M-8-11q-6-2-4-8')}${oval('#FFF8EC', 0, -9, 9.5, 5.5)}
  ${oval('#FFF8EC', 9, -16, 6.5, 6)}${scatter('3,-16 15,-16', oval('#C99562', 0, 0, 2.2, 4.4))}
  ${scatter('7,-17 11,-17', oval(HAIR, 0, 0, 0.7))}${oval('#F28B8B', 9, -12.6, 1, 1.4)}${oval(HAIR, 9, -14.6, 1.2, 0.9)}`

/**
 * Begins at the child's shoulders, so it suits `child` and not the taller figures.
 */
const CHEERING = 'M-4-26L-15-32M4-26L15-32'

/**
 * The hands meet because the offsets and the arm paths agree. The father stands at -28 and his
 * hand at 15 lands on x = -13, where the child's left-hand path ends; the mother's at 28 - 14 = 14
 * meets the other. Moving or scaling one figure means changing the arms as well.
 */
const HAND_IN_HAND = `${at(-28, 0, 1, father('M-11-50L-15-32M11-50L15-31'))}${at(28, 0, 1, mother('M-9-46L-14-31M9-46l9 3 4-12'))}
  ${child('M-4-26L-13-30M4-26L14-30')}`

// Leaving the house.
save(
  '0-p0',
  WIDE,
  `${sky('#A9DAF3', '#FFF3D6', 150)}${glow('#FFF6C9', 252, 48, 70)}${oval('#FFE38A', 252, 48, 16)}
  ${at(60, 40, 1, CLOUD)}${at(172, 32, 0.6, CLOUD)}
  ${fill('#B5D9BC', 'M0 120Q60 84 130 116T300 104V219H0Z')}${fill('#A3D183', 'M0 140Q150 122 300 146V219H0Z')}
  ${fill('#F3E0B8', 'M50 143h20C90 165 230 160 300 186V219H150C120 190 50 180 50 143')}
  ${fill('#FFF8EA', 'M22 102H100V144H22Z')}${fill('#B86450', 'M80 72h9v18h-9Z')}${fill('#D9775F', 'M13 105L33 80H89L109 105Z')}
  ${fill('#6AA5A0', 'M52 144V122a8 8 0 0 1 16 0V144Z')}${scatter('29,114 77,114', fill('#BFE2F2', 'M0 0h16v15H0Z') + line('#FFF', 1.2, 'M8 0v15M0 7h16'))}
  ${line('#FFF', 2.6, 'M106 130v12M114 129v12M122 129v12M130 129v12M102 135h32')}
  ${at(274, 150, 1.05, tree('#6FB570', '#8CC885'))}${at(186, 198, 1.3, HAND_IN_HAND)}${at(104, 192, 1.25, DOG)}
  ${scatter('14,170 34,190 18,207 58,204 40,162 84,212 254,158 288,166', DAISY)}`,
)

/**
 * Every string ends at (131, 203), which is the child's raised hand in this scene: 96 + 2.2 × 16 =
 * 131.2 and 274 - 2.2 × 32 = 203.6. If the child is moved, scaled or posed anew, this point has to
 * follow.
 */
const balloon = (color: string, x: number, y: number) =>
  `${line('#FFF', 0.7, `M${x} ${y + 20}L131 203`)}${oval(color, x, y, 16, 19)}${fill(color, `M${x} ${y + 17}l3 5h-6Z`)}
  ${line('#FFF', 2.2, `M${x - 10} ${y - 4}q1-7 6-9`, 0.6)}`

// Balloons under the cherry trees.
save(
  '0-p1',
  TALL,
  `${sky('#9FD3F2', '#F2F8EC', 220)}${at(42, 132, 0.8, CLOUD)}
  ${fill('#BFE0A6', 'M0 214Q100 194 219 210V300H0Z')}${at(22, 218, 0.9, tree('#F8BFD0', '#FDD9E3'))}${at(198, 216, 1, tree('#F8BFD0', '#FDD9E3'))}
  ${fill('#9FD080', 'M0 246Q120 222 219 244V300H0Z')}
  ${scatter('0,48 30,26 70,14 108,2 10,0 200,0 224,22', oval('#F8BFD0', 0, 0, 28))}${line('#8A6248', 3, 'M0 42Q40 30 84 8M36 30L44 6M22 36l12 10')}
  ${scatter('4,58 24,12 62,30 96,14 60,2 204,14', oval('#FDD9E3', 0, 0, 12))}${scatter('14,26 46,38 78,20 10,60 110,12 196,12 212,34', DAISY)}
  ${balloon('#7CC5B4', 146, 78)}${balloon('#FFD45E', 174, 110)}${balloon('#F27D7D', 128, 112)}
  ${at(96, 274, 2.2, child('M-4-26L-12-18M4-26L16-32'))}${at(164, 278, 1.7, DOG)}
  ${scatter('24,96 70,70 86,112 58,160 190,60 186,156 30,250 50,284 204,268 136,290', PETAL)}`,
)

/**
 * With a radius of 9, slices set 19 apart in a row and 18 between rows, as in the lunch box, lie
 * side by side without overlapping.
 */
const GIMBAP = `${oval('#2F3F35', 0, 0, 9)}${oval('#FFFDF5', 0, 0, 7.4)}${oval('#F6C944', -2, -2, 2.1)}${oval('#EE8442', 2, -2, 1.8)}
  ${oval('#62A552', -2, 2, 1.9)}${oval('#EC9A9A', 2, 2, 2.1)}`
/**
 * The tip points down, so the cake turns the berries by 180 degrees to stand them tip up.
 */
const STRAWBERRY = `${fill('#E5484D', 'M0 9C-12 0-7-8 0-7C7-8 12 0 0 9')}${fill('#4E9D55', 'M-5-8l4 1 1-4 1 4 4-1-2 4H-3Z')}
  ${scatter('-3,-1 3,-1 0,1 0,5', oval('#FFE7A8', 0, 0, 0.5, 0.8))}`
/**
 * Three triangles, each with its base 3 units higher than the one before. The later ones cover the
 * earlier, leaving strips of green and pink showing below the bread.
 */
const SANDWICH = `${line('#78B85C', 5, 'M-17 15H17L0-11Z')}${line('#F09A93', 5, 'M-16 12H16L0-13Z')}
  ${line('#E6B877', 4, 'M-16 9H16L0-16Z')}${fill('#FFF4DA', 'M-16 9H16L0-16Z')}`
/**
 * The rim is 6 wide, so `radius` must be larger than that. The shadow is shifted right and down.
 */
const plate = (radius: number) =>
  oval('#000', 2, 3, radius, radius, 0.1) + oval('#FFF', 0, 0, radius) + oval('#EAF1F5', 0, 0, radius - 6)
const JUICE = `${plate(13)}${oval('#FFB648', 0, 0, 10)}${line('#5E9FCB', 2.2, 'M1-1L15-13')}`
/**
 * Two bands at 35% cross in each tile; where they overlap, the colour deepens to 1 - 0.65² = about
 * 58%. A scene has to include this definition for `url(#checks)` to resolve, and the tiles tilt
 * together with the cloth that uses them.
 */
const CHECKS = `<pattern id="checks" width="28" height="28" patternUnits="userSpaceOnUse">
  ${fill('#FFF9EF', 'M0 0h28v28H0Z')}${fill('#EE7F72', 'M0 0h14v28H0Z', 0.35)}${fill('#EE7F72', 'M0 0h28v14H0Z', 0.35)}</pattern>`

// Lunch, seen from above.
save(
  '1-p0',
  WIDE,
  `${CHECKS}${fill('#97CA78', 'M0 0H300V219H0Z')}${scatter('10,20 30,8 8,70 14,130 288,200 292,130 262,212 120,7', DAISY)}
  ${at(150, 112, 1, fill('url(#checks)', 'M-126-91H126V91H-126Z'), -6)}
  ${at(104, 90, 1, fill('#C9915A', 'M-52-38H52V38H-52Z') + line('#C9915A', 8, 'M-52-38H52V38H-52Z') + fill('#7FB562', 'M-50-36H50V36H-50Z') + at(0, 0, 1.3, scatter('-28,-18 -9,-18 10,-18 29,-18 -28,0 -9,0 10,0 29,0 -28,18 -9,18 10,18', GIMBAP)), -10)}
  ${at(218, 70, 1, plate(38) + at(0, 0, 1.2, scatter('-13,-11 3,-16 16,-4 -15,7 0,1 10,14 -5,17', STRAWBERRY)))}
  ${at(208, 154, 1, plate(36) + at(-9, -4, 0.9, SANDWICH, -20) + at(10, 9, 0.9, SANDWICH, 24))}
  ${scatter('62,176 100,168 138,178', JUICE)}${line('#8A6248', 2.2, 'M160 50L170 122M166 49L174 121')}${scatter('44,46 260,112 162,152 180,28', PETAL)}`,
)

// An afternoon at the sea.
save(
  '2-p0',
  WIDE,
  `${sky('#7FC6EE', '#E4F5FA', 100)}${at(56, 50, 1.2, CLOUD)}${at(232, 36, 0.8, CLOUD)}${scatter('136,28 156,40', GULL)}
  ${fill('#8DBFB0', 'M206 93q24-22 44-10q26-20 50-6V93Z')}${fill('#4FAED0', 'M0 92H300V219H0Z')}${fill('#84D2DA', 'M0 118q70-10 150 0t150-4V219H0Z')}
  ${at(116, 98, 1, fill('#FFF', 'M0-4V-28L15-4ZM-2-4V-20L-11-4Z') + fill('#E4574F', 'M-12-2H16l-5 5H-8Z'))}
  ${line('#FFF', 1.2, 'M20 104h22M160 106h18M250 102h26M70 126h24M204 126h20', 0.7)}
  ${fill('#FFF', 'M0 140q40 10 80 0t80 2 80 0 60 0V219H0Z')}${fill('#F6E1B5', 'M0 147q40 9 80 0t80 3 80-2 60 0V219H0Z')}
  ${oval('#000', 52, 190, 38, 6, 0.08)}${at(56, 190, 1, line('#FFF', 2.4, 'M0 0V-70') + fill('#F27D7D', 'M-42-58a42 28 0 0 1 84 0Z') + fill('#FFF8EC', 'M-16-58Q-14-80 0-86Q14-80 16-58Z'), -8)}
  ${at(128, 200, 1, fill('#DDB97E', 'M-28 0V-26h4v3h4v-3h4v12h6V-36h5v4h3v-4h4v4h3v-4h5v22h6v-12h4v3h4v-3h4V0Z') + fill('#B8925A', 'M-5 0v-8a5 5 0 0 1 10 0V0Z') + line('#8A6248', 1, 'M0-36V-50') + fill('#E4574F', 'M0-50l11 4-11 4Z'))}
  ${at(240, 196, 1.4, mother('M-9-46L-17-31M9-46l9 3 4-12'))}${at(186, 202, 1.5, child(CHEERING))}${at(66, 204, 1.2, DOG)}
  ${line('#F29B6F', 2.6, 'M280 207v-5m0 5l5-2m-5 2l3 4m-3-4l-3 4m3-4l-5-2')}`,
)

// A kite by the lighthouse.
save(
  '2-p2',
  TALL,
  `${sky('#6DB8EA', '#E9F6F6', 210)}${at(40, 66, 1.1, CLOUD)}${at(196, 128, 0.8, CLOUD)}${scatter('26,110 48,122', GULL)}
  ${fill('#54AFCE', 'M0 204H219V300H0Z')}${line('#FFF', 1.2, 'M8 214h18M96 212h22M20 228h14', 0.7)}${fill('#86BE7A', 'M110 244Q150 204 219 210V300H110Z')}
  ${at(184, 216, 1, fill('#FFF', 'M-12 0L-8-54H8L12 0Z') + fill('#E4574F', 'M-11-13l.8-11h20.4l.8 11ZM-9.4-35l.8-10H8.6l.8 10ZM-9-64L0-73 9-64Z') + fill('#FFE38A', 'M-6-64H6v9H-6Z') + line('#44587A', 2, 'M-10-54H10'))}
  ${fill('#A3D183', 'M0 244Q90 228 219 260V300H0Z')}${line('#FFF', 0.8, 'M129 227Q150 150 146 56')}
  ${line('#F27D7D', 1.6, 'M135 86C120 112 104 88 94 112S74 124 68 140')}${scatter('116,99 94,112 76,128', fill('#FFD45E', 'M-5-3L5 3V-3L-5 3Z'))}
  ${at(146, 56, 1, fill('#FFD45E', 'M0-26L22 0 0 32-22 0Z') + fill('#F27D7D', 'M0-26V0H22ZM0 32V0H-22Z'), 20)}
  ${at(56, 280, 1.5, father('M-11-50L-16-32M11-50l10-3 7-13'))}${at(105, 279, 1.6, child(CHEERING))}
  ${scatter('14,268 22,290 148,276 172,290 198,274 84,293', DAISY)}`,
)

/**
 * Keeps only the outline of what it is applied to and floods it with one colour, so the coloured
 * figures can be reused as they are. The colour is that of the foreground hill and grass, into
 * which the figures merge. Their faint ground shadows keep their low opacity.
 */
const SILHOUETTE = `<filter id="dusk"><feFlood flood-color="#4B3358"/><feComposite in2="SourceAlpha" operator="in"/></filter>`

// The way home.
save(
  '3-p1',
  TALL,
  `${SILHOUETTE}${sky('#9A7CC0', '#FFB483', 170)}${glow('#FFE6A3', 110, 176, 120)}${oval('#FFF1BF', 110, 172, 32)}
  ${line('#FFD3BC', 6, 'M14 84h52M36 93h48M146 58h46M160 116h50M144 124h34', 0.55)}${scatter('126,88 146,80', GULL)}
  ${fill('#D98A94', 'M0 184H219V300H0Z')}${line('#FFE3AE', 2.4, 'M80 189h60M88 197h46M72 206h72M92 215h40M82 225h58M96 235h30M88 246h44', 0.85)}
  ${line('#F2B0A4', 1.4, 'M10 198h24M176 196h28M20 222h18M186 226h20')}${fill('#4B3358', 'M0 266Q110 254 219 268V300H0Z')}
  <g filter="url(#dusk)">${at(104, 263, 1.25, HAND_IN_HAND)}${at(182, 266, 1.1, DOG)}</g>
  ${line('#4B3358', 1.2, 'M10 268q0-16-5-26M16 268q0-20 6-32M22 268q2-10 8-16')}`,
)

/**
 * Stands on (0, 0), so a place is where it meets the icing.
 */
const CANDLE = `${line('#7CC5B4', 2.2, 'M0 0V-11')}${fill('#F4692E', 'M0-21c5 6 2 8 0 8s-5-2 0-8')}`
/**
 * Hangs from its top edge. The three colours take turns along the string, 28 apart, and each y
 * follows the string's curve: about 12 near the ends and 24 in the middle.
 */
const pennant = (color: string, places: string) => scatter(places, fill(color, 'M-8 0H8L0 15Z'))

// A cake before bed.
save(
  '4-p0',
  WIDE,
  `${sky('#6B4C5E', '#B9795F', 190)}${fill('#2C3563', 'M236 44h52v66h-52Z')}${fill('#FFEDB0', 'M278 54a9 9 0 1 0 5 15a9 9 0 0 1-5-15')}
  ${scatter('246,56 254,68 246,92 276,96', oval('#FFF', 0, 0, 0.9))}${line('#E9CBA6', 2.4, 'M236 44h52v66h-52ZM262 44v66M236 78h52')}
  ${glow('#FFD592', 150, 136, 135)}${line('#F6E1B5', 0.9, 'M0 8Q150 40 300 8')}
  ${pennant('#F28B7D', '24,12 108,22 192,22 276,12')}${pennant('#FFD45E', '52,17 136,24 220,20')}${pennant('#7CC5B4', '80,20 164,24 248,17')}
  ${at(84, 228, 2.1, father('M-11-50L-15-34-6-28M11-50L15-34 6-28'))}${at(212, 222, 2.1, mother('M-9-46L-13-32-5-26M9-46L13-32 5-26'))}
  ${at(149, 182, 2.1, child(CHEERING))}${fill('#FFF1DC', 'M14 162H286L300 219H0V219Z')}
  ${oval('#E8D3B8', 150, 200, 50, 10)}${oval('#FFF', 150, 198, 48, 9)}${fill('#F7B6BE', 'M114 166v26a36 8 0 0 0 72 0V166Z')}
  ${fill('#FFFDF8', 'M114 166a36 8 0 0 1 72 0v8q-6 9-12 3q-6 10-12 3q-6 9-12 1q-6 8-12-1q-6 7-12-3q-6 6-12-3Z')}
  ${scatter('138,164 150,162 162,164', CANDLE)}${scatter('123,165 136,170 150,171 164,170 177,165', at(0, 0, 0.5, STRAWBERRY, 180))}
  ${scatter('58,194 242,194', oval('#E8D3B8', 0, 1, 22, 6) + oval('#FFF', 0, 0, 21, 5.5) + line('#7CC5B4', 2, 'M7-13c8 0 8 8 0 8') + fill('#7CC5B4', 'M-8-16H8v11a8 5 0 0 1-16 0Z'))}`,
)
