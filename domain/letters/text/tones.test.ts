/*
 * Checks which speech level a letter starts with: the one chosen for a person, else that of the
 * relation. For a draft to no one, people are counted first, and letters only settle a tie.
 */
import { defaultDraftTone, defaultToneFor, recipientTone } from './tones'

// 선생님 is in no list and falls back to soft.
test.each([
  ['배우자', 'soft'],
  ['은사님', 'formal'],
  ['고슴도치', 'casual'],
  ['선생님', 'soft'],
  [undefined, 'soft'],
])('letters to %s are %s', (relation, tone) => expect(defaultToneFor(relation)).toBe(tone))

test('what was chosen for a person counts before the relation', () => {
  expect(recipientTone({ relation: '친구', tone: 'formal' })).toBe('formal')
  expect(recipientTone({ relation: '친구' })).toBe('casual')
})

const PEOPLE = { friend: '친구', son: '아들', teacher: '은사님', partner: '배우자' }
type Name = keyof typeof PEOPLE
const people = (...names: Name[]) => names.map(id => ({ id, relation: PEOPLE[id] }))
const letter = (...names: string[]) => ({ recipients: names.map(id => ({ id })) })

// In the third row one casual and one formal person tie, and the letters decide 2 to 1 for formal.
// With no letters the order of TONES decides, and ids of unknown people are not counted.
test.each([
  ['no one', people(), [letter('friend')], 'soft'],
  ['most people', people('friend', 'son', 'teacher'), [letter('teacher'), letter('teacher')], 'casual'],
  ['most letters to them', people('friend', 'teacher'), [letter('teacher', 'friend'), letter('teacher')], 'formal'],
  ['the first of equals', people('teacher', 'partner', 'friend'), [], 'casual'],
  ['nobody who is gone', people('teacher', 'partner'), [letter('someone')], 'soft'],
])('the tone of a draft follows %s', (_, recipients, letters, tone) =>
  expect(defaultDraftTone(recipients, letters)).toBe(tone),
)
