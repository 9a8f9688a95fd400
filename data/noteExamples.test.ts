/*
 * Checks that the example notes about people and pets keep their counts, have no duplicates, and
 * are drawn without repeats.
 */
import { PET_RELATIONS } from '../domain/pets'
import { petNoteExamplePool, pickPetNoteExamples } from './petNoteExamples'
import { pickRecipientNoteExamples, RECIPIENT_NOTE_EXAMPLES } from './recipientNoteExamples'

test('there are 945 different notes about people, short enough for one line', () => {
  expect(new Set(RECIPIENT_NOTE_EXAMPLES).size).toBe(945)
  expect(RECIPIENT_NOTE_EXAMPLES).toHaveLength(945)
  expect(RECIPIENT_NOTE_EXAMPLES.filter(({ length }) => length < 3 || length > 23)).toEqual([])
})

// Sizes go to species by their position in `PET_RELATIONS`, so a new order there needs the same
// order here.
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
  // Asking for 40 gives the whole pool only while it holds at most 40 notes; sorting leaves the
  // drawn order out of the comparison.
  expect(pickPetNoteExamples(40, '금붕어').sort()).toEqual(petNoteExamplePool('금붕어').sort())
})
