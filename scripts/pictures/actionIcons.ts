/*
 * Hands the icons of the action group to `saveIcons` in a single call, each as SVG markup under
 * its own name. Most are put together here from outlines, with helpers that return markup or path
 * data, while those for voice and words arrive ready-made.
 */
import { body, box, SQUARE, saveIcons, vessel } from './draw'
import { microphone, words } from './things'

// SVG paints in the order of the text, so what lies on top comes last: the lens after the camera's
// body, the slanted vessel after the letter's sheet. The link is drawn level and then turned by 45
// degrees about its middle: its halves span 3 to 49 and 55 to 101, and a bar from 31 to 73 bridges
// the gap between them, centred on 52 like the turn itself.
saveIcons('action', SQUARE, {
  camera: `
    ${body(
      `M26 26H31Q35 26 37 22L39 18Q41 14.5 45 14.5H59Q63 14.5 65 18L67 22Q69 26 73 26H78Q93 26 93 41V74.5
      Q93 89.5 78 89.5H26Q11 89.5 11 74.5V41Q11 26 26 26Z`,
    )}
    ${vessel('M71 56A19 19 0 1 1 33 56A19 19 0 1 1 71 56Z', 57)}
    <circle class="solid" cx="79" cy="40" r="3.5"/>`,
  photo: `
    <path d="M26 14.5H78"/>
    ${body(
      box(11, 25, 82, 64.5, 15),
      `<path class="liquid" d="M8 84L32 58Q37 53 42 58L54 70L62 62Q67 57 72 62L98 88V99H8Z"/>
      <circle cx="66" cy="44" r="6"/>`,
    )}`,
  screenshot: body(
    box(24, 9, 56, 86, 14),
    `<rect class="solid" x="35" y="25" width="24" height="11" rx="5.5"/>
    <rect class="liquid" stroke="none" x="44" y="44" width="26" height="11" rx="5.5"/>
    <rect class="solid" x="35" y="63" width="20" height="11" rx="5.5"/>`,
  ),
  freehand: `
    ${vessel('M45 64L50 46L78 18Q81 15 84 18L92 26Q95 29 92 32L63 60Z', 37)}
    <path d="M45 64C36 73 14 71 12 55C10 39 30 31 36 43C42 57 10 63 14 79C17 91 50 89 88 81"/>`,
  letter: `
    ${body(box(14, 11, 62, 82, 13), '<path d="M29 33H61M29 49H52M29 65H40"/>')}
    ${vessel('M53 80L57 64L83 38Q86 35 89 38L95 44Q98 47 95 50L69 76Z', 57)}`,
  postcard: body(
    box(8, 20, 88, 64, 13),
    `<rect class="liquid" x="64" y="33" width="19" height="21" rx="4"/><path d="M22 40H48M22 55H42M22 70H82"/>`,
  ),
  card: `
    <path class="paper" d="M20 40V37Q20 28 28 25L63 10Q72 7 72 16V28"/>
    ${body(
      box(20, 25, 64, 68, 12),
      '<path class="liquid" d="M52 76C40 68 35 62 35 55C35 44 48 42 52 52C56 42 69 44 69 55C69 62 64 68 52 76Z"/>',
    )}`,
  link: `
    <g transform="rotate(-45 52 52)">
      <path class="liquid" d="${box(3, 35, 46, 34, 17)}"/><path class="paper" d="${box(55, 35, 46, 34, 17)}"/>
      <path class="paper" d="${box(31, 45, 42, 14, 7)}"/>
    </g>`,
  voice: microphone,
  interview: `
    ${body('M24 9H62Q76 9 76 23V41Q76 55 62 55H36L22 66Q19 68 19 64V54Q10 52 10 41V23Q10 9 24 9Z')}
    <path d="M36 23C37 15.5 50 16 50 24C50 29.5 43 30 43 33.5"/><circle class="solid" cx="43" cy="41" r="3"/>
    ${vessel('M50 47H80Q94 47 94 61V71Q94 83 85 84V93Q85 97 81 94L68 85H50Q36 85 36 71V61Q36 47 50 47Z', 68)}
    <path d="M51 62H79"/>`,
  words,
})
