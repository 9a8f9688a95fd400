import { box, icon, LIGHT, savePicture, vessel } from './draw'
import { bottle } from './things'

// Pictures that look the same in both themes.

/** Stands on a white disc: everyone's letters. */
savePicture(
  'marks/mailbox-all-icon',
  icon(
    { width: 104, height: 104, scale: 4, line: 3.4, ink: 'ink' },
    LIGHT,
    `<path class="paper" d="${box(34, 27, 50, 36, 7)}"/>
    ${vessel(box(20, 39, 54, 39, 8), 63)}<path d="M23 43L43 57Q47 60 51 57L71 43"/>`,
  ),
)

/** Closes a letter like a seal; tinted, so only its transparency counts. */
savePicture(
  'marks/talvo-signature-bottle',
  `<svg xmlns="http://www.w3.org/2000/svg" width="336" height="520" viewBox="0 0 84 130">
    <mask id="heart">
      <rect width="84" height="130" fill="#fff"/>
      <path d="M42 93C36 89 27 83 27 75C27 66 38 65 42 72C46 65 57 66 57 75C57 83 48 89 42 93Z"/>
    </mask>
    <g transform="translate(1.5 0) scale(.31)">
      <path d="${bottle.glass}" fill="none" stroke="#000" stroke-width="13"/>${bottle.cap}
    </g>
    <path mask="url(#heart)" d="M8 60q8.5 -5 17 0t17 0t17 0t17 0V91Q76 98 69 98H15Q8 98 8 91Z"/>
    <path d="M6 121C22 113 34 114 40 119S58 124 78 113" fill="none" stroke="#000" stroke-width="4" stroke-linecap="round"/>
  </svg>`,
)
