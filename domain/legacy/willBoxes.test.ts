/*
 * Checks who gets a box for a will, in which order, and who is left to be added. Names double as
 * ids, so a will is tied to its person by name here.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import { willBoxes } from './willBoxes'

const person = (id: string, relation: string, birthdate?: string) =>
  ({ id, name: id, relation, birthdate, anniversaries: [] as Recipient['anniversaries'] }) as Recipient
const will = (name: string) => ({ recipientId: name, toName: name, willText: '', willSealedAt: null })

test('the closest and whoever has a will get a box, the oldest first and those of no known age last', () => {
  const people = [
    person('친구', '친구'),
    person('아들', '아들'),
    person('딸', '딸', '2015-05-01'),
    person('엄마', '엄마', '1960-01-02'),
    person('동료', '동료', '1950-01-01'),
  ]
  // Only 엄마 and 딸 have a birthdate. The other three tie, so the stable sort leaves them as they
  // were gathered: closest, others with a will, then the deleted person.
  const { boxes, addable } = willBoxes(people, ['지운 사람', '친구', '엄마'].map(will))
  expect(boxes.map(box => box.person.name)).toEqual(['엄마', '딸', '아들', '친구', '지운 사람'])
  expect(addable.map(({ name }) => name)).toEqual(['동료'])
})

// Death takes her out of the closest, so only a will can give her a box.
test('a wife who has died has no empty box, but keeps the one with her will', () => {
  const wife = { ...person('아내', '배우자'), anniversaries: [{ id: 'a', label: '기일', date: '2024-05-01' }] }
  expect(willBoxes([wife], [])).toEqual({ boxes: [], addable: [wife] })
  expect(willBoxes([wife], [will('아내')])).toMatchObject({ boxes: [{ person: wife }], addable: [] })
})
