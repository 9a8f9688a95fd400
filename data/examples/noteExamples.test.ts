/*
 * Checks the example notes for people, oneself and pets: how many there are, that none is
 * repeated, and how a few are drawn from them.
 */
import { PET_RELATIONS } from '@/domain/people/pets'
import { petNoteExamplePool, pickPetNoteExamples } from './petNoteExamples'
import { pickRecipientNoteExamples, RECIPIENT_NOTE_EXAMPLES } from './recipientNoteExamples'
import { SELF_NOTE_EXAMPLES } from './selfNoteExamples'

// The two numbers in a row are the shortest and longest length allowed, both included.
test.each([
  ['people', RECIPIENT_NOTE_EXAMPLES, 3, 23],
  ['oneself', SELF_NOTE_EXAMPLES, 10, 21],
])('there are 945 different notes about %s, short enough for one line', (_, notes, shortest, longest) => {
  // The length and the number of different notes are compared together, so a repeat shows even
  // when the total is right.
  expect([notes.length, new Set(notes).size]).toEqual([945, 945])
  expect(notes.filter(({ length }) => length < shortest || length > longest)).toEqual([])
})

// Sizes are matched to species by place, so they must follow the order of PET_RELATIONS. A species
// added at its end would have no size and fail until one is given. 기타 is not among those and gets
// its row by hand.
test.each([...PET_RELATIONS.map((species, i) => [species, [107, 106, 68, 65, 61, 56, 37, 37, 36][i]]), ['기타', 25]])(
  'the pool of %s has %i different notes',
  (species, size) => {
    const pool = petNoteExamplePool(String(species))
    expect([pool.length, new Set(pool).size]).toEqual([size, size])
  },
)

test('examples are drawn without repeats, and never more than there are', () => {
  expect(new Set(pickRecipientNoteExamples())).toHaveProperty('size', 3)
  expect(pickPetNoteExamples(0)).toEqual([])
  // Asking for 40 must bring the whole pool of this species and no more. Both sides are sorted
  // because the order of a draw is not fixed.
  expect(pickPetNoteExamples(40, '금붕어').sort()).toEqual(petNoteExamplePool('금붕어').sort())
})
