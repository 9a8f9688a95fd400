import { body, box, SQUARE, saveIcons, vessel } from './draw'
import { microphone, person, words } from './things'

// A banner moves the parts of its picture, so each part is also saved alone, at its place on the same square.

const portrait = body(
  box(16, 9, 72, 86, 14),
  `<path class="liquid" d="M22 99C22 84 32 76 52 76S82 84 82 99"/><path class="paper" d="M43 76L52 87L61 76"/>
  <circle class="paper" cx="52" cy="46" r="21"/><path d="M32 42C44 42 52 36 55 27C58 36 64 41 72 42"/>`,
)
const leftEye = '<circle class="solid" cx="44.5" cy="50" r="3"/>'
const rightEye = '<circle class="solid" cx="59.5" cy="50" r="3"/>'
const mouth = '<path stroke-width="4" d="M47.5 57.5Q52 61 56.5 57.5"/>'
const wholePortrait = portrait + leftEye + rightEye + mouth

const woman = `
  ${vessel('M8 94C8 80 20 74 34 73V60H50V73C64 74 76 80 76 94Z', 84)}
  <path class="paper" d="M22 62Q12 62 14 52C16 46 16 42 16 36C16 20 27 10 42 10S68 20 68 36C68 42 68 46 70 52Q72 62 62 62Z"/>
  <path class="paper" d="M26 41V46A16 17 0 0 0 58 46V41C49 40 42 36 39 29C37 36 33 40 26 41Z"/>`
const nearWave = '<path d="M81 33Q87 43 81 53"/>'
const farWave = '<path d="M91 24Q102 43 91 62"/>'
const speakingWoman = woman + nearWave + farWave

const typingDot = (x: number) => `<circle class="solid" cx="${x}" cy="43" r="5.5"/>`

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
  'interview-banner': vessel(
    'M26 12H78Q94 12 94 28V60Q94 76 78 76H48L30 90Q26 93 26 88V76Q10 76 10 60V28Q10 12 26 12Z',
    62,
  ),
  'interview-banner-dot0': typingDot(32),
  'interview-banner-dot1': typingDot(52),
  'interview-banner-dot2': typingDot(72),
  words,
  'words-banner': words,
  idphoto: wholePortrait,
  'idphoto-banner': wholePortrait,
  'idphoto-banner-base': portrait,
  'idphoto-banner-eye-l': leftEye,
  'idphoto-banner-eye-r': rightEye,
  'idphoto-banner-mouth': mouth,
  'voice-female': speakingWoman,
  'voice-female-banner': speakingWoman,
  'voice-female-banner-base': woman,
  'voice-female-banner-wave1': nearWave,
  'voice-female-banner-wave2': farWave,
})

saveIcons('people', SQUARE, {
  contact: `
    ${body(
      box(19, 11, 70, 82, 13),
      '<path class="liquid" d="M36 74C36 64 43 59 54 59S72 64 72 74Z"/><circle cx="54" cy="40" r="10"/>',
    )}
    <path d="M12 31H25M12 52H25M12 73H25"/>`,
  manual: `${person}<path class="paper" d="M62 66L66 53L88 31Q91 28 94 31L97 34Q100 37 97 40L75 62Z"/>`,
  pet: `
    ${vessel('M52 48C66 48 80 66 80 78C80 88 72 91 64 89C56 87 48 87 40 89C32 91 24 88 24 78C24 66 38 48 52 48Z', 70)}
    <g class="paper">
      <ellipse cx="38" cy="25" rx="9" ry="12"/><ellipse cx="18" cy="48" rx="8" ry="11" transform="rotate(-18 18 48)"/>
      <ellipse cx="66" cy="25" rx="9" ry="12"/><ellipse cx="86" cy="48" rx="8" ry="11" transform="rotate(18 86 48)"/>
    </g>`,
})
