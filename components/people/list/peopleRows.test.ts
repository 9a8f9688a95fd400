/*
 * Checks the order of the rows and the letter counts that `peopleRows` gives, without rendering a
 * list. Small builders make records with only the fields a case needs, and `rowsOf` hands them
 * over together with a fixed time. The rows are then cut down to what is compared: `told` makes a
 * word of a row for the order, `countOf` a number for the letters.
 */
import { FALLBACK_NOW } from '@/domain/people/selfPersona'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { type PeopleRow, peopleRows } from './peopleRows'

/**
 * Fixed, because letters count only once they have arrived: a letter of 2 December, 00:00 lies
 * twelve hours ahead of this.
 */
const NOW = new Date('2026-12-01T12:00:00Z')

/**
 * The name serves as the id too, so a `senderId` of '민수' below means this person.
 */
const person = (name: string, relation: string, more: Partial<Recipient> = {}): Recipient => ({
  id: name,
  name,
  relation,
  avatarUrl: null,
  gallery: [],
  anniversaries: [],
  ...more,
})
/**
 * The id joins kind and age: 'past' and 20 give `past20`, a missing age gives `pastnull`.
 */
const persona = (kind: SelfPersona['kind'], age: number | null) => ({ ...FALLBACK_NOW, id: `${kind}${age}`, kind, age })

type Letters = { written?: Partial<Message>[]; received?: Partial<Memorial>[] }
const rowsOf = (
  people: Recipient[],
  personas: SelfPersona[] | null = null,
  { written = [], received = [] }: Letters = {},
) =>
  peopleRows(
    { people, personas, userGender: 'female', written: written as Message[], received: received as Memorial[] },
    NOW,
  )

const told = (row: PeopleRow) => {
  if (row.kind === 'header') return `[${row.label}]`
  if (row.kind === 'self_empty') return `no ${row.dir}`
  return row.kind === 'self' ? row.persona.id : row.person.name
}

// 지영 was pinned a day after 민수 and so stands before him. She is a 딸 as well, yet only 서연 is left
// under [자녀].
test('pinned people come first, the last pinned before the others, and not again in their group', () => {
  const people = [
    person('초코', '강아지'),
    person('민수', '친구', { pinnedAt: '2026-11-01T00:00:00.000Z' }),
    person('지영', '딸', { pinnedAt: '2026-11-02T00:00:00.000Z' }),
    person('누구', ''),
    person('서연', '딸'),
  ]
  expect(rowsOf(people).map(told).join(' ')).toBe('[고정] 지영 민수 [자녀] 서연 [반려동물] 초코 [관계 미지정] 누구')
})

// A missing age sorts as 0, which puts `pastnull` before `past20`. Without personas there are not
// even the two empty places.
test.each([
  ['no other selves', [FALLBACK_NOW], 'now no past no future'],
  [
    'several of a kind',
    [persona('future', 70), persona('past', 20), persona('past', null), FALLBACK_NOW],
    'now pastnull past20 future70',
  ],
  ['no letters to oneself', null, ''],
])('the own selves lead the list: %s', (_, personas, expected) =>
  expect(rowsOf([], personas).map(told).join(' ')).toBe(expected),
)

const countOf = (row: PeopleRow) => ('letters' in row ? row.letters : null)

// The two numbers are those of 민수 and 지영, in this order. Received letters go by the sender's id,
// so a shared name adds nothing.
test.each<[string, Letters, number[]]>([
  [
    'one on its way to two people',
    { written: [{ status: 'scheduled', deliveryMode: 'after_death', deliveryAfterYears: 1 }] },
    [1, 1],
  ],
  ['one sent now', { written: [{ status: 'sent', deliveryMode: 'live_share' }] }, [1, 1]],
  ['a draft without a date', { written: [{ status: 'scheduled', deliveryMode: 'live_share' }] }, [0, 0]],
  ['one from one of them', { received: [{ senderId: '민수', fromName: '지영' }] }, [1, 0]],
  ['one from a stranger of that name', { received: [{ senderId: 'stranger', fromName: '지영' }] }, [0, 0]],
  ['one from the phone of one who has died', { received: [{ senderId: '민수', isByOthers: true }] }, [0, 0]],
  ['one that has not arrived', { received: [{ senderId: '지영', arrivedAt: '2026-12-02T00:00:00Z' }] }, [0, 0]],
])('letters counted on the cards: %s', (_, { written = [], received = [] }, expected) => {
  const people = [person('민수', '친구'), person('지영', '친구')]
  // Written letters go to both people unless a case says otherwise, and one letter counts once for
  // each of them.
  const letters = {
    written: written.map(letter => ({ recipients: people, ...letter })),
    received: received.map(letter => ({ createdAt: '2026-11-01T00:00:00Z', ...letter })),
  }
  // Both are friends and share one group, so a single header is cut off.
  expect(rowsOf(people, null, letters).slice(1).map(countOf)).toEqual(expected)
})

test('answers of the own selves are counted with whoever wrote them', () => {
  // The first reply names no persona and falls to the present self, the second to `past20`. The
  // third is no reply and counts for nobody; the last null is the empty place for a future self.
  const received = [{ selfReply: true }, { selfReply: true, selfPersona: 'past20' }, { selfPersona: 'past20' }]
  expect(rowsOf([], [FALLBACK_NOW, persona('past', 20)], { received }).map(countOf)).toEqual([1, 1, null])
})
