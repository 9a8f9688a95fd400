/*
 * Draws four icons of one family and has `saveIcons` write each in its light and dark form. The
 * art is put together as the module loads, with `vessel` adding the liquid, and each drawing gets
 * a sheet of its own width.
 */
import { body, box, type Sheet, saveIcons, vessel } from './draw'

/** These stand large at the foot of a card, all of one height. */
const sheet = (width: number): Sheet => ({ width, height: 153, scale: 2, line: 4.6, ink: 'ink' })

/**
 * Twelve points, 30 degrees apart, on a circle of radius 49 around (66.5, 61), clockwise from the
 * top at (66.5, 12) and joined by outward arcs. The last arc back to the start is missing here, so
 * the user of the path has to close it.
 */
const rosette = Array.from({ length: 12 }, (_, i) => {
  const notch = (i * Math.PI) / 6
  return `${i === 0 ? 'M' : 'A14 14 0 0 1 '}${66.5 + 49 * Math.sin(notch)} ${61 - 49 * Math.cos(notch)}`
}).join('')

saveIcons('legal', sheet(133), {
  leaf: `
    <path class="paper" d="M40 100L28 149L50 138L64 149V100ZM93 100L105 149L83 138L69 149V100Z"/>
    ${vessel(`${rosette}A14 14 0 0 1 66.5 12Z`, 68)}
    <path class="paper" d="M44 85C36 55 56 35 90 35C94 67 76 89 44 85Z"/><path d="M38 93C48 77 58 65 72 53"/>`,
})
saveIcons('legal', sheet(172), {
  handwritten: `
    ${body('M27 5H95L125 35V130Q125 148 107 148H27Q9 148 9 130V23Q9 5 27 5Z')}
    <path class="paper" d="M95 5V20Q95 35 110 35H125"/>
    <path d="M29 42q6 -10 12 0t12 0t12 0t12 0M29 66q6 -10 12 0t12 0t12 0t12 0t12 0t12 0M29 90q6 -10 12 0t12 0t12 0t10 0"/>
    <path d="M29 122H62"/>
    ${vessel('M88 130L95 103L143 55Q149 49 155 55L163 63Q169 69 163 75L115 123Z', 84)}`,
})
// The capsule spans y = 5 to 89, so a surface of 46 fills about half.
saveIcons('legal', sheet(219), {
  recording: `
    ${vessel(box(82.5, 5, 54, 84, 27), 46)}
    <path d="M62 62V66A47.5 47.5 0 0 0 157 66V62M109.5 114V148M82 148H137"/>
    <path d="M8 62V82M26 44V100M44 58V86M175 58V86M193 44V100M211 62V82"/>`,
})
saveIcons('legal', sheet(152), {
  notary: `
    ${vessel(
      `M76 5C92 5 104 16 104 31C104 46 93 52 93 67Q93 78 104 78H120Q136 78 136 94V114H16V94Q16 78 32 78H48
      Q59 78 59 67C59 52 48 46 48 31C48 16 60 5 76 5Z`,
      95,
    )}
    <path d="M26 114V118Q26 128 36 128H116Q126 128 126 118V114M8 148H144"/>`,
})
