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

/** ㅋㅋ, the word that everyone has on their lips. */
export const words = `
  ${vessel('M27 10.5H77Q94 10.5 94 27.5V59Q94 76 77 76H50L31 92Q26 96 26 90V76Q10 75 10 59V27.5Q10 10.5 27 10.5Z', 61)}
  <path d="M28 28H46Q46 46 33 55M30 41H45M59 28H77Q77 46 64 55M61 41H76"/>`
