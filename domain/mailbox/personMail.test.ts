/*
 * Checks which letters a person's page gathers and in what order, running raw letters through
 * `receivedItems` and `writtenItems` before `personMail` sorts out whose they are. One shared set
 * of letters holds both the matches and the near misses, such as a namesake, so each expected list
 * also proves what was left out.
 */
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import { receivedItems, writtenItems } from './mailItems'
import { personMail } from './personMail'
import { at, CIRCLE, MOTHER, NOW, received, someone, written } from './testing'

/**
 * Both selves have the same phone number and differ by id, so a match by phone would mix their
 * letters.
 */
const SELF = someone('self', '지금의 나', '01099998888')
const YOUNG_SELF = someone('self:p7', '스무 살의 나', '01099998888')

/**
 * 'late' was written on day 1 but arrived on day 10, so it must lead the mother's list. 'by
 * others' carries her id and still must not appear there, since a letter marked `isByOthers` gets
 * a sender of its own.
 */
const mail = {
  received: [
    received('early', 3, { fromName: '김영희', senderId: MOTHER.id }),
    received('renamed', 9, { fromName: '영희', senderId: MOTHER.id }),
    received('late', 1, { senderId: MOTHER.id, arrivedAt: at(10) }),
    received('not here yet', 1, { senderId: MOTHER.id, arrivedAt: '2026-12-24T00:00:00Z' }),
    received('namesake', 5, { fromName: '엄마', senderId: 'stranger' }),
    received('by others', 5, { fromName: '김영희', senderId: MOTHER.id, isByOthers: true }),
    received('reply of now', 4, { fromName: '지금의 나', selfReply: true }),
    received('reply of young', 5, { fromName: '스무 살의 나', selfReply: true, selfPersona: 'p7' }),
    received('own copy', 6, { fromName: '김지수', senderId: SELF.id }),
  ],
  written: [
    written('sent early', 20, { status: 'sent', deliveryMode: 'live_share', sentAt: at(2) }),
    written('sent late', 3, { status: 'sent', deliveryMode: 'scheduled_share', sentAt: at(8) }),
    written('kept promise', 4, { status: 'sent', deliveryMode: 'age', sentAt: at(5) }),
    written('after death', 5, { deliveryMode: 'after_death' }),
    written('in spring', 5, { deliveryMode: 'date', scheduledAt: '2027-04-01T00:00:00Z' }),
    written('old draft', 2, {}),
    written('new draft', 6, {}),
    written('to another', 7, {}, someone('x', '민수')),
  ],
}

const items = { received: receivedItems(mail.received, [], CIRCLE, NOW), written: writtenItems(mail.written) }
/**
 * Turning the categories into an object drops their order from the comparison; the order of the
 * cards within each is still checked.
 */
const idsBy = (person: Recipient, stars: StarredLetter[] = []) =>
  Object.fromEntries(
    personMail(person, { ...items, stars }).map(({ key, cards }) => [key, cards.map(c => c.letter.id)]),
  )

// Both selves lack 임시 because an empty category of drafts is left out, while 보낸 and 보낼 stay though
// empty. 'own copy' was sent from the user's own id and joins the replies of the present self.
test.each([
  [
    'someone else',
    MOTHER,
    {
      받은: ['late', 'renamed', 'early'],
      보낸: ['sent late', 'kept promise', 'sent early'],
      보낼: ['in spring', 'after death'],
      임시: ['new draft', 'old draft'],
    },
  ],
  ['the present self', SELF, { 받은: ['own copy', 'reply of now'], 보낸: [], 보낼: [] }],
  ['a past self', YOUNG_SELF, { 받은: ['reply of young'], 보낸: [], 보낼: [] }],
])('the letters between the user and %s', (_, person, ids) => expect(idsBy(person)).toEqual(ids))

test('stars gather letters of every kind, and those of other people stay away', () => {
  // Two stars must fall away: 'early' is a memorial, not a system letter, and 'to another' has the
  // newest star but a different recipient. The other two sort by star, day 12 before day 11.
  const stars = [
    { kind: 'message', id: 'old draft', starredAt: at(11) },
    { kind: 'memorial', id: 'renamed', starredAt: at(12) },
    { kind: 'system', id: 'early', starredAt: at(13) },
    { kind: 'message', id: 'to another', starredAt: at(14) },
  ] as const
  // The copy is needed because `as const` makes the list readonly, which `idsBy` does not accept.
  expect(idsBy(MOTHER, [...stars]).별).toEqual(['renamed', 'old draft'])
})
