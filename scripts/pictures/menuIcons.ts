/*
 * Draws two groups of outline icons, "me" and "legacy", and passes each to saveIcons with the same
 * sheet. The drawings are bare SVG shapes on a grid of 96 units and name no colour or line width
 * themselves; those come with the sheet, so one change there reaches both groups. The class
 * "solid" marks the one dot that is meant to be filled.
 */
import { box, type Sheet, saveIcons } from './draw'

/** These stand in one column with outline glyphs, so they are outlines too, in the same grey. */
const SHEET: Sheet = { width: 96, height: 96, scale: 1, line: 6.4, ink: 'quiet' }

/**
 * The body spans x 12 to 84 and y 15 to 69, and the tail at the lower left goes on below it.
 */
const bubble = 'M27 15H69Q84 15 84 30V54Q84 69 69 69H48L31 82Q27 85 27 80V69Q12 69 12 54V30Q12 15 27 15Z'

// Outlines hide nothing behind them, so shapes that would overlap are left open instead. The
// bubble of "feedback" stops at x 51 on top and at y 44 on the right, which frees the corner for
// the pencil. The arcs of "ota" both have radius 34 about the middle of the square.
saveIcons('me', SHEET, {
  photo: `
    <path d="${box(13, 13, 70, 70, 15)}"/>
    <circle cx="48" cy="39" r="10.5"/><path d="M27 82C27 67 36 60 48 60S69 67 69 82"/>`,
  writing: `
    <path d="M22 64L27 47L60 14Q64 10 68 14L74 20Q78 24 74 28L41 61ZM51 23L65 37"/>
    <path d="M14 84C24 74 30 74 31 79S40 85 46 80S56 80 60 82S74 84 82 80"/>`,
  stationery: `
    <path d="M54 10H33Q18 10 18 25V71Q18 86 33 86H63Q78 86 78 71V34ZV24Q54 34 64 34H78"/>
    <path d="M34 51H62M34 67H52"/>`,
  handwriting: '<path d="M14 24H45C45 48 34 66 14 77M65 13V84M65 46H84"/>',
  death: `
    <path d="M48 82C36 74 11 59 11 38.5C11 26 20 18 30 18C38 18 44.5 22 48 28.5C51.5 22 58 18 66 18C76 18 85 26 85 38.5
      C85 59 60 74 48 82Z"/>
    <path d="M26 49H36L43 37L53 60L59 49H70"/>`,
  notice: `
    <path d="M20 68C25 60 25 54 25 42C25 27 35 17 48 17S71 27 71 42C71 54 71 60 76 68Z"/>
    <path d="M48 16V10M39 80C41 84 44 86 48 86S55 84 57 80"/>`,
  inquiry: `
    <path d="${bubble}"/>
    <path d="M39 35C39 24 57 25 57 35C57 42 48 41 48 48"/><circle class="solid" cx="48" cy="58" r="4"/>`,
  feedback: `
    <path d="M51 15H27Q12 15 12 30V54Q12 69 27 69V80Q27 85 31 82L48 69H69Q84 69 84 54V44"/>
    <path d="M42 53L45 41L73 13Q77 9 81 13Q85 17 81 21L54 50Z"/>`,
  ota: '<path d="M80 37A34 34 0 0 0 17 34M16 59A34 34 0 0 0 79 62M82 17V37H62M14 79V59H34"/>',
  build: `
    <path d="M44 12Q48 10 52 12L79 27Q83 29 83 34V62Q83 67 79 69L52 84Q48 86 44 84L17 69Q13 67 13 62V34Q13 29 17 27Z"/>
    <path d="M15 30L48 48L81 30M48 48V84M31 20L64 38"/>`,
})

// The page of "will" is left open in the same way: its line ends at 78, 46 and at 46, 86, and the
// seal sits in the gap.
saveIcons('legacy', SHEET, {
  eye: '<path d="M9 48C18 31 31 22 48 22S78 31 87 48C78 65 65 74 48 74S18 65 9 48Z"/><circle cx="48" cy="48" r="12.5"/>',
  care: `
    <path d="M54 43C46 38 34 31 34 21C34 14 39 10 44 10C48 10 52 12 54 16C56 12 60 10 64 10C69 10 74 14 74 21C74 31 62 38 54 43Z"/>
    <path d="M10 56H22C30 56 32 60 38 60H50Q57 60 57 66T50 72H38M56 68L76 56Q82 53 85 58Q87 62 82 66L62 81Q57 85 50 85H10"/>`,
  will: `
    <path d="M78 46V25Q78 10 63 10H31Q16 10 16 25V71Q16 86 31 86H46M32 30H62M32 46H48"/>
    <circle cx="66" cy="62" r="13"/><path d="M58 74V88L66 83L74 88V74"/>`,
  legal: `
    <path d="M48 10V84M30 84H66M18 24H78M18 24L8 53M18 24L28 53M78 24L68 53M78 24L88 53"/>
    <path d="M7 53H29Q28 65 18 65T7 53ZM67 53H89Q88 65 78 65T67 53Z"/>`,
})
