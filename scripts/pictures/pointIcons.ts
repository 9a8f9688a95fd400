/*
 * Draws the "point" icons and hands them to saveIcons as one set on the shared square sheet. Most
 * drawings combine an outline from vessel or body with plain SVG on top, where the classes liquid,
 * paper and solid choose the kind of fill. Shapes needed more than once, or too long to read in
 * place, are constants that must stand before the call, because the markup is put together as soon
 * as the module loads.
 */
import { body, box, SQUARE, saveIcons, vessel } from './draw'
import { microphone, person, words } from './things'

/**
 * Used at full size by "send" and at .86 by "send-later", where the smaller plane leaves the lower
 * right to a clock of radius 24 around 71.8, 72.4. There the tip at 96.5, 13.5 ends up near 84.8,
 * 13.3.
 */
const plane = `M89.5 7.5Q99 4 96.5 13.5L68 93Q64.5 102 60 94L46 64Q44 60 40 58L11 43.5Q4 39.5 11.5 36.5Z`

/**
 * Runs from x 12 to x 92, the same ends as the long line in the rings below; the two have to move
 * together.
 */
const page = box(12, 17, 80, 80, 15)
/**
 * Drawn after the page. The two short strokes start at y 7, above the page's upper edge at 17, so
 * they stick out of it.
 */
const rings = '<path d="M32 7V25M72 7V25M12 41H92"/>'

/**
 * Ends at y 89.5, the lower edge of the frame in "photo-first" (14.5 + 75). For "photo-gen" it is
 * shifted left by 7.25, which puts its middle at 44.75, the middle of that narrower frame.
 */
const shoulders = '<path class="liquid" d="M28 89.5C28 74 37 64 52 64S76 74 76 89.5Z"/>'

// The wallet's guide lines the tops of these up by the height that each drawing has on its square.
saveIcons('point', SQUARE, {
  'signup-bonus': `
    ${vessel(
      `M41 20V25C41 30 37 31 34 33L24 40C18 44 15 48 15 54V83Q15 96.5 28.5 96.5H75.5Q89 96.5 89 83V54
      C89 48 86 44 80 40L70 33C67 31 63 30 63 25V20Z`,
      66,
    )}
    <rect class="solid" x="35" y="5" width="34" height="16" rx="5.5"/>
    <path d="M52 35L43 49M52 35L61 49"/>
    <path class="paper" d="M52 35C47 24 31 21 31 34S47 45 52 35C57 45 73 47 73 34S57 24 52 35Z"/>`,
  'add-recipient': `${person}<path d="M85 24V46M74 35H96"/>`,
  'letter-start': `
    ${vessel(box(11, 41, 82, 41.4, 11), 66)}
    <path d="M14 45L45 62Q52 66 59 62L90 45M52 41V33"/>
    <path class="liquid" d="M52 33C52 25 45 21.6 35 21.6C36 30 42 34 52 33C62 34 68 30 69 21.6C59 21.6 52 25 52 33Z"/>`,
  'photo-first': body(box(14.5, 14.5, 75, 75, 16), `${shoulders}<circle cx="52" cy="41" r="12.5"/>`),
  'photo-gen': `
    ${body(
      box(11, 22, 67.5, 67.5, 15),
      `<g transform="translate(-7.25 2)">${shoulders}<circle cx="52" cy="44" r="11.5"/></g>`,
    )}
    <path class="liquid" d="M78 14.5Q81 27 93.5 30Q81 33 78 45.5Q75 33 62.5 30Q75 27 78 14.5Z"/>`,
  'voice-first': microphone,
  'signature-first': `
    ${vessel('M25 70L30 52L68 14Q71 11 74 14L82 22Q85 25 82 28L44 66Z', 37)}
    <path d="M12 91C20 78 28 78 26 86S36 94 42 87S52 85 54 89S66 93 92 87"/>`,
  'daily-memo': `
    ${vessel('M30.5 14.5H73.5Q89.5 14.5 89.5 30.5V63L63 89.5H30.5Q14.5 89.5 14.5 73.5V30.5Q14.5 14.5 30.5 14.5Z', 60)}
    <path class="paper" d="M89.5 63H74Q63 63 63 74V89.5Z"/>
    <path d="M32 38H72"/>`,
  games: `
    ${vessel(
      `M34 21.5H70C84 21.5 91 36 94 60C96 74 91 82.5 83 82.5C73 82.5 71 67 60 67H44C33 67 31 82.5 21 82.5
      C13 82.5 8 74 10 60C13 36 20 21.5 34 21.5Z`,
      54,
    )}
    <path d="M35 35V51M27 43H43"/>
    <circle class="solid" cx="64" cy="47" r="4.5"/><circle class="solid" cx="75" cy="38" r="4.5"/>`,
  alive: `
    ${vessel(
      `M52 85C40 77 12.5 61 12.5 39.5C12.5 27 21.5 19 32.5 19C41 19 48 23.5 52 30C56 23.5 63 19 71.5 19
      C82.5 19 91.5 27 91.5 39.5C91.5 61 64 77 52 85Z`,
      50,
    )}
    <path d="M26 51H38L46 38L56 62L63 51H78"/>`,
  'words-first': words,
  send: body(plane, '<path class="liquid" d="M99 3L44 60L60 104H104Z"/>'),
  'send-later': `
    <g transform="translate(1.8 1.7) scale(.86)" stroke-width="5.8">${body(plane)}<path d="M94 10L44 60"/></g>
    ${vessel('M95.8 72.4A24 24 0 1 1 47.8 72.4A24 24 0 1 1 95.8 72.4Z', 74)}
    <path d="M71.8 59V73L80.8 78"/>`,
  schedule: `
    ${body(page)}${rings}
    ${vessel(box(31, 54, 42, 29, 6), 72)}
    <path d="M33 57L49 68Q52 70 55 68L71 57"/>`,
  narration: `
    ${body(box(14, 11, 62, 82, 13))}
    <path d="M29 31H61M29 46H50"/>
    <circle class="liquid" cx="68" cy="71" r="22"/>
    <path class="solid" d="M63 61V81L78 71Z"/>`,
  'music-letter': `
    ${body(box(25, 12.8, 54, 60, 10))}
    <path d="M46 46V28L62 25V42"/>
    <circle class="solid" cx="42" cy="46" r="6"/><circle class="solid" cx="58" cy="42" r="6"/>
    ${vessel('M12 52L46 70Q52 73 58 70L92 52V78Q92 91.2 79 91.2H25Q12 91.2 12 78Z', 74)}`,
})
