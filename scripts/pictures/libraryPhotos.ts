// The photos of a browser's library. What matters lies in the middle square, which a postcard cuts out.
import sharp from 'sharp'
import { seededRandom } from '@/domain/math/seededRandom'

/**
 * Coordinates below are pixels on this canvas, mostly written out as plain numbers, so a change
 * here moves the sky, the fill below a ground and the default box of the dots, but not the
 * drawings. The middle square is 768 wide and runs from x 128 to x 896 over the full height;
 * whatever lies further out can be lost in a postcard.
 */
const [WIDTH, HEIGHT] = [1024, 768]

/**
 * The stops are spread evenly from top to bottom: four colours land at 0, 1/3, 2/3 and 1. A last
 * colour given twice therefore stays flat over the end of the run, as in the beach, where nothing
 * changes from y 512 down. At least two colours are needed, because a single one would divide 0 by
 * 0. The opaque rectangle covers the whole canvas, so this has to be the first part of a picture.
 */
const sky = (...colours: string[]) =>
  `<linearGradient id="sky" x2="0" y2="1">${colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>
  <rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sky)"/>`
/**
 * The path goes into the markup as it is. The ground below relies on this: 'M0 430H1024' becomes
 * 'M0 430H1024V768H0Z', so an edge has to start at x 0 and end at x 1024, or the fill would leave
 * a slanted gap at a side. Relative steps must add up too, as 340 + 340 + 344 do for the sand of
 * the beach.
 */
const shape = (fill: string, d: string, opacity = 1) => `<path fill="${fill}" opacity="${opacity}" d="${d}"/>`
/** A shape whose upper edge is given, and which fills the picture below it. */
const ground = (fill: string, edge: string) => shape(fill, `${edge}V${HEIGHT}H0Z`)
/**
 * Without fill="none" SVG would fill the area between the bends with black. The round caps add
 * half the width beyond both ends, so a stroke of 34 reaches 17 pixels further than its path says.
 */
const line = (colour: string, width: number, d: string, opacity = 1) =>
  `<path fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}" d="${d}"/>`
/**
 * Leaving out the second radius gives a circle. Opacity comes after it, so a see-through circle
 * has to repeat its radius, as the glow around the beach's sun does with 150, 150, 0.35.
 */
const oval = (fill: string, x: number, y: number, rx: number, ry = rx, opacity = 1) =>
  `<ellipse fill="${fill}" cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" opacity="${opacity}"/>`
/**
 * Here x and y are the upper left corner, unlike the centre that an oval takes. Only rx is set,
 * and SVG uses the same value for ry, so the corners stay circular.
 */
const block = (fill: string, x: number, y: number, width: number, height: number, r = 0) =>
  `<rect fill="${fill}" x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}"/>`
/**
 * The point is the left end of the flat base. The three arcs move right by 8, 88 and 34 and up and
 * down by -58, -12 and 70, which brings the path back to the same height 130 pixels further on;
 * the closing line is the base. Changing one arc means balancing the others, or the base slopes.
 */
const cloud = (x: number, y: number, fill = '#fff') =>
  shape(fill, `M${x} ${y}a30 30 0 0 1 8-58a46 46 0 0 1 88-12a36 36 0 0 1 34 70Z`, 0.9)
/**
 * The point is the middle of the lowest branches, not the foot of the trunk. At size 1 the tree
 * rises 200 above it, reaches 80 to each side, and its trunk goes 24 below. The pine at 160, 570
 * with size 1.5 thus has its tip at y 270 and the end of its trunk at y 606.
 */
const pine = (fill: string, x: number, y: number, size: number) =>
  `<path fill="${fill}" transform="translate(${x} ${y}) scale(${size})" d="M0-200l44 80h-22l42 64h-28l44 56H8v24H-8V0h-72l44-56h-28l42-64h-22Z"/>`
/** Two people side by side, from behind. */
const couple = (x: number, y: number, left: string, right: string, hair = '#33272B') =>
  shape(left, `M${x - 62} ${y}v-56a30 34 0 0 1 60 0v56Z`) +
  shape(right, `M${x + 2} ${y}v-44a27 32 0 0 1 54 0v44Z`) +
  oval(hair, x - 31, y - 110, 22, 24) +
  oval(hair, x + 22, y - 94, 21, 24)

/** Dots of about that size, strewn over a box. */
function strewn(colours: string[], count: number, size: number, [x, y, width, height] = [0, 0, WIDTH, HEIGHT]) {
  // The seed is text made from the colours, the count and the left edge of the box. The two clouds
  // of petals in the blossoms share colours and count, and only their left edges, 0 and 604, give
  // them different seeds. Two calls that differ just in size, height or upper edge would get the
  // same seed.
  const random = seededRandom(`${colours}${count}${x}`)
  return Array.from({ length: count }, (_, i) => {
    // With random values from 0 to 1 the radius runs from half the size to one and a half times
    // it, so size 52 gives 26 to 78. The draws come in the order radius, x, y, opacity; adding or
    // swapping one shifts the values of the dots after it and changes the picture.
    const r = size * (0.5 + random())
    // Colours are taken in turn, not at random: three colours and 90 dots make 30 of each. The box
    // bounds the centres only, so a dot can stick out of it by its radius. The empty string stands
    // in where the list has no colour at that index.
    return oval(
      colours[i % colours.length] ?? '',
      x + random() * width,
      y + random() * height,
      r,
      r,
      0.6 + random() * 0.4,
    )
  }).join('')
}

/**
 * Both coordinates are the middle of the cup, and the order of the layers does the work. The
 * saucer hides its own shadow except for a rim at the lower right, where the shadow is shifted by
 * 10 and 14. The handle starts 90 from the middle, inside the cup's radius of 116, so the cup
 * painted over it hides the joint.
 */
const latte = (x: number, y: number, saucer: string) =>
  oval('#000', x + 10, y + 14, 160, 160, 0.14) +
  oval(saucer, x, y, 160) +
  block('#fff', x + 90, y - 20, 84, 40, 20) +
  oval('#fff', x, y, 116) +
  oval('#A8683A', x, y, 98) +
  oval('#C88D55', x, y, 84) +
  shape('#FFF6E8', `M${x} ${y + 54}c-90-56-48-128 0-84c48-44 90 28 0 84Z`)

/**
 * A key becomes a file name, and its list is painted from first to last, so later parts cover
 * earlier ones: the sky opens each list, and shadows come before the people on them. Repeated
 * parts are spread into the list because it must stay flat. Some heights are worked out to follow
 * a curve: the cherries on the cake sit at 466 minus the squared distance from the middle divided
 * by 1100, which gives about 464.5 at x 552 but 439 at x 340, matching the rounded rim. The three
 * fruits in the hanok picture come out at 152, 198 and 104.
 */
const PHOTOS = {
  beach: [
    sky('#7C8FD0', '#F7A98B', '#FFE2A0', '#FFE2A0'),
    oval('#FFF3CF', 560, 400, 150, 150, 0.35) + oval('#FFF8E2', 560, 400, 84),
    cloud(190, 190, '#FFD2BC') + cloud(730, 250, '#FFDCC0'),
    shape('#6A6C9C', 'M90 432q90-70 150-62t130 62Z'),
    ground('#4F9BB3', 'M0 430H1024'),
    line('#FFE9B8', 8, 'M490 452h140M515 480h96M480 508h70m30 0h50M530 538h60'),
    ground('#EAF6F2', 'M0 590q170-44 340-6t340-6t344 10'),
    ground('#F0D3A4', 'M0 616q170-40 340-6t340-4t344 14'),
    oval('#000', 372, 702, 84, 12, 0.12) + couple(376, 700, '#3F4A72', '#E7716B'),
    line('#5B5578', 5, 'M640 170q18-18 32 2q14-20 32-2M560 120q14-14 24 2q10-16 24-2'),
  ],
  lighthouse: [
    sky('#2F3C78', '#8A6FB0', '#F6A68D', '#F6A68D'),
    strewn(['#fff'], 40, 2, [0, 0, WIDTH, 220]),
    shape('#FFF1B8', 'M600 214L0 110V330Z', 0.3),
    ground('#34588A', 'M0 520H1024'),
    line('#F6B9A0', 6, 'M170 552h110M250 590h130M140 636h90M300 690h80', 0.6),
    shape('#2B2D42', 'M330 768l110-130 70-44h514v174Z'),
    shape('#D9484B', 'M540 600l26-340h72l26 340Z') + shape('#FBEFE6', 'M551 456l6-80h90l6 80Z'),
    block('#FFE9A0', 574, 186, 56, 62) + block('#2B2D42', 550, 246, 104, 16, 6),
    shape('#B93A40', 'M558 190l44-50 44 50Z') + block('#2B2D42', 586, 540, 32, 60, 14),
  ],
  coffee: [
    sky('#D2A273', '#BE8A5A'),
    line('#A9764A', 4, 'M0 150H1024M0 330H1024M0 510H1024M0 690H1024', 0.6),
    latte(340, 290, '#9CC3B5') + latte(670, 500, '#F2C9B0'),
    oval('#FFF9EF', 730, 170, 96) + oval('#D99A4E', 730, 170, 62) + strewn(['#5B3620'], 9, 7, [694, 134, 72, 72]),
    line('#E8E8EA', 12, 'M230 660l150-70') + oval('#E8E8EA', 394, 584, 30, 24),
  ],
  cat: [
    sky('#F6E7D0', '#EFD9BA'),
    block('#fff', 230, 60, 564, 500, 16) + block('#B7E0F2', 252, 82, 520, 470),
    cloud(300, 220) + block('#fff', 502, 82, 20, 470),
    ground('#E3C9A4', 'M0 580H1024') + block('#B98556', 150, 548, 724, 44, 10),
    line('#E8963F', 34, 'M600 530q80 30 60 100t-50 70'),
    oval('#F2A650', 510, 476, 140, 78) + shape('#F2A650', 'M330 420l4-92 62 42h30l58-42 8 92Z'),
    oval('#F2A650', 410, 440, 88, 76) + shape('#F8C9B8', 'M346 384l2-34 26 20ZM474 384l-4-34-24 20Z'),
    line('#D67F2B', 12, 'M540 408q10 22 4 44M584 420q8 20 2 40M410 374v24'),
    oval('#FFF4E4', 410, 474, 44, 32) + oval('#FFF4E4', 376, 536, 36, 17) + oval('#FFF4E4', 452, 536, 36, 17),
    line('#59402F', 6, 'M356 438q16 16 32 0M432 438q16 16 32 0M394 478q10 10 16-6q6 16 16 6') +
      oval('#E27C78', 410, 463, 9, 6),
    line('#5E9A62', 12, 'M770 480v-80m0 60q-34-10-40-50m40 40q34-10 40-54') +
      shape('#C9694A', 'M730 476h80l-12 72h-56Z'),
  ],
  cake: [
    sky('#3D2C4E', '#7A4A5E'),
    strewn(['#FFD27A', '#FF9FB0', '#9FD8E8'], 36, 9, [0, 20, WIDTH, 420]),
    ground('#F3E1D0', 'M0 580H1024'),
    oval('#fff', 512, 640, 290, 56) + oval('#F8B9C4', 512, 610, 220, 48) + block('#F8B9C4', 292, 440, 440, 170),
    shape(
      '#FFF8F0',
      'M292 440v60q28 56 55 10q28 66 55 14q28 62 55 6q28 60 55 2q28 58 55-2q28 56 55-6q28 52 55-14q28 46 55-10v-60Z',
    ),
    oval('#FFFDF9', 512, 440, 220, 50),
    ...[432, 512, 592].map(
      x =>
        oval('#FFD27A', x, 280, 48, 48, 0.22) +
        block('#7CC4D8', x - 8, 314, 16, 122, 6) +
        shape('#FFC24A', `M${x} 248q34 52 0 58q-34-6 0-58Z`),
    ),
    ...[340, 400, 472, 552, 624, 684].map(x => oval('#E2474F', x, 466 - (x - 512) ** 2 / 1100, 22, 24)),
  ],
  camping: [
    sky('#0F1838', '#27407A', '#3C5C8C'),
    strewn(['#fff', '#FFE9B0'], 130, 2, [0, 0, WIDTH, 440]),
    shape('#FFF1C4', 'M740 90a64 64 0 1 0 70 92a58 58 0 0 1-70-92Z'),
    ground('#1D2E56', 'M0 470l190-130 170 110 200-90 230 120 234-90'),
    ground('#16302F', 'M0 560q512-50 1024 0'),
    pine('#0E2226', 160, 570, 1.5) + pine('#0E2226', 850, 570, 1.3) + pine('#0E2226', 970, 590, 1.7),
    oval('#FFB04A', 560, 660, 320, 66, 0.16),
    shape('#F2A03D', 'M220 650l190-270 190 270Z') + shape('#FFE3A0', 'M340 650l70-190 70 190Z'),
    line('#6B4430', 18, 'M660 690l100-26M660 664l100 26'),
    shape('#FF7A3C', 'M710 540q84 110 0 130q-76-14-28-84q6 18 14 18q-6-30 14-64Z') +
      shape('#FFDD7A', 'M710 606q36 52 0 60q-34-8 0-60Z'),
  ],
  picnic: [
    sky('#8FCDF2', '#E4F5FB', '#E4F5FB'),
    cloud(180, 150) + cloud(560, 110),
    shape(
      '#B4CCE0',
      'M0 350v-70h70v-40h60v60h60v-100h56v80h70v-40h64v60h80v-140h46v120h80v-60h70v70h90v-90h60v70h80v-40h138v130Z',
    ),
    ground('#6FB4DA', 'M0 346H1024'),
    line('#E0675A', 9, 'M0 352H1024M130 352q130-110 260 0q130-110 260 0q130-110 260 0'),
    ground('#92CB74', 'M0 460q512-50 1024 0') + strewn(['#fff', '#FFE27A'], 70, 4, [0, 480, WIDTH, 288]),
    shape('#FFF6EA', 'M300 520h430l110 200H190Z'),
    line('#F08C84', 22, 'M384 530l-62 180M514 530v180M646 530l62 180M282 576h466M240 660h550', 0.55),
    line('#A86F3C', 12, 'M372 540q58-130 116 0') + shape('#C98D50', 'M346 534h168l-18 96H364Z'),
    ...[570, 622, 674].map(x => oval('#26332B', x, 650, 25) + oval('#fff', x, 650, 19) + oval('#F2A03D', x, 650, 8)),
    oval('#E2474F', 620, 570, 26) + oval('#F6B53C', 672, 580, 22),
  ],
  snowman: [
    sky('#A9C6E4', '#E6F0F8'),
    pine('#6F9C9C', 190, 540, 1.4) + pine('#87AEAE', 810, 530, 1.1) + pine('#6F9C9C', 930, 550, 1.6),
    ground('#F3F7FC', 'M0 540q256-50 512-6t512-10'),
    oval('#C9DAEC', 520, 690, 190, 26),
    line('#6B4430', 11, 'M400 490l-110-80m30 22l-6-44M624 490l110-80m-30 22l44 6'),
    oval('#DCE8F4', 518, 560, 146) + oval('#fff', 506, 554, 136) + oval('#fff', 512, 350, 102),
    line('#D9484B', 34, 'M432 430q80 44 160 0M570 446l22 96'),
    shape('#3F6AB0', 'M420 300a92 86 0 0 1 184 0Z') +
      block('#335896', 408, 282, 208, 32, 16) +
      oval('#fff', 512, 204, 24),
    oval('#2B2D42', 476, 346, 9) +
      oval('#2B2D42', 548, 346, 9) +
      oval('#2B2D42', 506, 530, 11) +
      oval('#2B2D42', 506, 590, 11),
    shape('#F28A30', 'M506 358l56 16-56 10Z') + line('#2B2D42', 5, 'M486 396q24 18 48 0'),
    strewn(['#fff'], 90, 5),
  ],
  hanok: [
    sky('#9FD0EA', '#FBEFD8', '#FBEFD8'),
    ground('#B9C7A8', 'M0 380q200-170 420-50t604-40') + ground('#DCC8A4', 'M0 620H1024'),
    block('#FAF3E4', 250, 390, 524, 210) + block('#A9A49A', 214, 596, 596, 40, 6),
    ...[276, 440, 604].map(
      x =>
        block('#F4DFB0', x, 420, 144, 160) +
        line('#8A5A36', 5, `M${x} 420h144v160h-144Zm36 0v160m36 0v-160m36 0v160M${x} 474h144m0 52h-144`),
    ),
    line('#6E4428', 20, 'M258 390v200M430 390v200M594 390v200M766 390v200'),
    shape('#414852', 'M150 330q120 10 170-100q192 36 384 0q50 110 170 100q-40 74-130 74H280q-90 0-130-74Z'),
    line('#69727E', 6, 'M360 256l-50 134M436 264l-26 128M512 266v126M588 264l26 128M664 256l50 134'),
    line('#5A3E2B', 14, 'M1024 40q-180 10-330 100m150-66q-10 60-50 110'),
    ...[710, 790, 880].map((x, i) => oval('#F28A30', x, 152 + 46 * (i % 2) - 24 * i * (1 - (i % 2)), 24, 21)),
    oval('#6B4430', 200, 670, 52, 56) +
      block('#53331F', 164, 608, 72, 18, 8) +
      oval('#7D5238', 290, 696, 36, 38) +
      block('#53331F', 264, 652, 52, 14, 7),
  ],
  mountain: [
    sky('#F9C9A0', '#FFEFC9', '#FFEFC9'),
    oval('#FFB35C', 620, 290, 130, 130, 0.25) + oval('#FF9A4A', 620, 290, 70),
    ground('#C3B4CE', 'M0 380l150-90 120 60 150-110 170 120 150-50 284 90'),
    ground('#9796BF', 'M0 480l210-100 160 80 190-60 170 70 150-90 144 70'),
    oval('#fff', 700, 520, 380, 34, 0.55) + oval('#fff', 200, 540, 300, 26, 0.45),
    ground('#62709F', 'M0 620l260-70 240 60 260-70 264 60'),
    ground('#303B5C', 'M0 700l200-50 110-70h170l110 100 434 70'),
    couple(396, 582, '#D9484B', '#F2B53D') + pine('#222B47', 800, 740, 1.1),
  ],
  blossoms: [
    sky('#A8D8F4', '#FDF0F2'),
    ground('#A9D48C', 'M0 540H1024') + shape('#F3E2D6', 'M470 540h84l300 228H170Z'),
    line('#6B4A3C', 40, 'M190 640q20-200-20-360M834 640q-20-200 20-360'),
    line('#6B4A3C', 18, 'M196 440q90-50 150-190M828 440q-90-50-150-190'),
    strewn(['#F7B6C8', '#FBCFDB', '#FDE3EA'], 90, 52, [0, 0, 420, 320]),
    strewn(['#F7B6C8', '#FBCFDB', '#FDE3EA'], 90, 52, [604, 0, 420, 320]),
    oval('#000', 510, 682, 80, 11, 0.1) + couple(514, 680, '#5A7FB8', '#F6D36B'),
    strewn(['#F7A6BC', '#fff'], 90, 6),
  ],
}

// A new entry in the table is enough to get a new picture; nothing else lists the names here.
for (const [name, parts] of Object.entries(PHOTOS)) {
  // Each picture becomes an SVG document of its own, which is why they can all call their gradient
  // "sky" without clashing. A second sky within one list would repeat that id.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${parts.join('')}</svg>`
  // The promise isn't awaited, so the loop starts all eleven renderings and Node stays alive until
  // they have settled. The path is relative, so the script has to run from the folder that holds
  // public, and public/library must exist, since sharp doesn't create folders. JPEG has no
  // transparency; the sky behind everything leaves no pixel open.
  sharp(Buffer.from(svg)).jpeg({ quality: 82, mozjpeg: true }).toFile(`public/library/${name}.jpg`)
}
