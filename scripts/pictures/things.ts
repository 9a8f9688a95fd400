import { box, vessel } from './draw'

// Things that stand in more than one picture.

/**
 * The bottle, in its own box. The glass runs along the outline, round where that has corners, and goes on up the neck.
 * These greys stand out from light and dark grounds alike, since the bottle has no twin for the dark theme.
 */
export const bottle = {
  glass: `M88 50V72C88 87 77 94 67 101L30 127C14 138 6 149 6 167V296.5C6 316 22 332.5 42 332.5H219
    C239 332.5 255 316 255 296.5V167C255 149 247 138 231 127L194 101C184 94 173 87 173 72V50`,
  glassColour: '#4A515B',
  cap: '<rect x="77" y="8" width="107" height="50" rx="16"/>',
  capColour: '#5C6470',
}

// The rest on a square of 104 units.

export const person = `
  ${vessel('M10 87C10 70 24 58 43 58S76 70 76 87Q76 94 69 94H17Q10 94 10 87Z', 76)}
  <circle class="paper" cx="43" cy="28.5" r="18.5"/>`

export const microphone = `
  ${vessel(box(35.5, 14.5, 33, 48, 16.5), 40)}
  <path d="M22.5 46V47A29.5 29.5 0 0 0 81.5 47V46M52 76.5V89.5M38 89.5H66"/>`

/** An opening quotation mark, from its lower left corner. Solid and square: a line or a ball would read as a digit. */
const quoteMark = (x: number, y: number) =>
  `<path class="solid" d="M${x} ${y - 3}v-10c0 -8 4 -13 12 -14q2 0 2 2v1.5q0 1.7 -2 2.2c-3 .8 -4.6 2.8 -4.8 6.3h5.8q3 0 3 3v9q0 3 -3 3h-10q-3 0 -3 -3Z"/>`

export const words = `
  ${vessel('M27 10.5H77Q94 10.5 94 27.5V59Q94 76 77 76H50L31 92Q26 96 26 90V76Q10 75 10 59V27.5Q10 10.5 27 10.5Z', 61)}
  ${quoteMark(33, 50)}${quoteMark(55, 50)}`
