import { lettersOf } from '@/domain/korean/hangul'

// Where the basic letters that make a Hangul syllable stand in its cell.

export type Box = readonly [left: number, top: number, right: number, bottom: number]
type Part = { key: string; box: Box }

// In the order of Unicode. Two letters stand side by side.
const INITIALS = 'ㄱ ㄱㄱ ㄴ ㄷ ㄷㄷ ㄹ ㅁ ㅂ ㅂㅂ ㅅ ㅅㅅ ㅇ ㅈ ㅈㅈ ㅊ ㅋ ㅌ ㅍ ㅎ'.split(' ')
const FINALS = [
  '',
  ...'ㄱ ㄱㄱ ㄱㅅ ㄴ ㄴㅈ ㄴㅎ ㄷ ㄹ ㄹㄱ ㄹㅁ ㄹㅂ ㄹㅅ ㄹㅌ ㄹㅍ ㄹㅎ ㅁ ㅂ ㅂㅅ ㅅ ㅅㅅ ㅇ ㅈ ㅊ ㅋ ㅌ ㅍ ㅎ'.split(
    ' ',
  ),
]

type Boxes = { initial: Box; vowel: Box; final?: Box }

/** By where the vowel stands from the initial, in a syllable without a final and in one with it. */
const BOXES = {
  beside: {
    open: { initial: [0.03, 0.1, 0.48, 0.9], vowel: [0.52, 0.06, 0.97, 0.94] },
    closed: { initial: [0.03, 0.05, 0.46, 0.55], vowel: [0.5, 0.03, 0.97, 0.6], final: [0.16, 0.62, 0.84, 0.98] },
  },
  // A vowel of two letters takes some of the initial's room.
  wideBeside: {
    open: { initial: [0.03, 0.1, 0.38, 0.9], vowel: [0.42, 0.06, 0.97, 0.94] },
    closed: { initial: [0.03, 0.05, 0.36, 0.55], vowel: [0.4, 0.03, 0.97, 0.6], final: [0.16, 0.62, 0.84, 0.98] },
  },
  below: {
    open: { initial: [0.22, 0.04, 0.78, 0.52], vowel: [0.05, 0.58, 0.95, 0.94] },
    closed: { initial: [0.25, 0.02, 0.75, 0.34], vowel: [0.05, 0.38, 0.95, 0.65], final: [0.16, 0.69, 0.84, 0.99] },
  },
  around: {
    open: { initial: [0.03, 0.03, 0.42, 0.46], vowel: [0.03, 0.4, 0.97, 0.96] },
    closed: { initial: [0.03, 0.01, 0.42, 0.36], vowel: [0.03, 0.33, 0.97, 0.69], final: [0.16, 0.71, 0.84, 0.99] },
  },
} satisfies Record<string, { open: Boxes; closed: Boxes }>

/** Where it stands, and its letters with the share of the vowel's width that each takes. */
type Vowel = [stands: keyof typeof BOXES, ...letters: [key: string, from: number, to: number][]]

const VOWELS: Vowel[] = [
  ['beside', ['ㅏ', 0, 1]],
  ['wideBeside', ['ㅏ', 0, 0.6], ['ㅣ', 0.7, 1]],
  ['beside', ['ㅑ', 0, 1]],
  ['wideBeside', ['ㅑ', 0, 0.6], ['ㅣ', 0.7, 1]],
  ['beside', ['ㅓ', 0, 1]],
  ['wideBeside', ['ㅓ', 0, 0.6], ['ㅣ', 0.7, 1]],
  ['beside', ['ㅕ', 0, 1]],
  ['wideBeside', ['ㅕ', 0, 0.6], ['ㅣ', 0.7, 1]],
  ['below', ['ㅗ', 0, 1]],
  ['around', ['ㅗ', 0, 0.58], ['ㅏ', 0.55, 1]],
  ['around', ['ㅗ', 0, 0.5], ['ㅏ', 0.5, 0.75], ['ㅣ', 0.8, 1]],
  ['around', ['ㅗ', 0, 0.62], ['ㅣ', 0.7, 1]],
  ['below', ['ㅛ', 0, 1]],
  ['below', ['ㅜ', 0, 1]],
  ['around', ['ㅜ', 0, 0.58], ['ㅓ', 0.55, 1]],
  ['around', ['ㅜ', 0, 0.5], ['ㅓ', 0.5, 0.75], ['ㅣ', 0.8, 1]],
  ['around', ['ㅜ', 0, 0.62], ['ㅣ', 0.7, 1]],
  ['below', ['ㅠ', 0, 1]],
  ['below', ['ㅡ', 0, 1]],
  ['around', ['ㅡ', 0, 0.62], ['ㅣ', 0.7, 1]],
  ['beside', ['ㅣ', 0, 1]],
]

const INNER_MARGIN = 0.01

const slice = ([left, top, right, bottom]: Box, from: number, to: number): Box => [
  left + from * (right - left),
  top,
  left + to * (right - left),
  bottom,
]

function sideBySide([first, second]: string, box: Box): Part[] {
  if (!first) return []
  if (!second) return [{ key: first, box }]
  const [left, top, right, bottom] = box
  const middle = (left + right) / 2
  return [
    { key: first, box: [left, top, middle - INNER_MARGIN, bottom] },
    { key: second, box: [middle + INNER_MARGIN, top, right, bottom] },
  ]
}

/** The letters of a syllable in the order they are written; null for any other character. */
export function syllableParts(character: string): Part[] | null {
  const places = lettersOf(character)
  const initial = INITIALS[places.initial]
  const vowel = VOWELS[places.vowel]
  if (!initial || !vowel) return null
  const final = FINALS[places.final] ?? ''
  const [stands, ...letters] = vowel
  const boxes: Boxes = BOXES[stands][final ? 'closed' : 'open']
  return [
    ...sideBySide(initial, boxes.initial),
    ...letters.map(([key, from, to]) => ({ key, box: slice(boxes.vowel, from, to) })),
    ...(boxes.final ? sideBySide(final, boxes.final) : []),
  ]
}
