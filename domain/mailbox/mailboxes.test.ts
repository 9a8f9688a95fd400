/*
 * Checks the mailbox views end to end: raw letters become items, items become the list and person
 * chips of a mailbox, and gifts, stars or a chosen person are then applied to those. The lists
 * built at the top are shared by the tests below, so a letter added or redated there can move
 * expected ids and the chip indexes used further down. Chips are compared as a label followed by
 * letter ids, which makes order part of the expectation.
 */
import {
  chipOfPerson,
  type MailboxContent,
  receivedMailbox,
  starredMailbox,
  withGifts,
  writtenMailbox,
} from './mailboxes'
import { countOf, letterPath, type MailboxItem, receivedItems, starredItems, writtenItems } from './mailItems'
import { at, CIRCLE, fromService, MOTHER, NOW, received, someone, written } from './testing'

const MINSU = someone('a', '민수', '01022223333')
const SELF = someone('self', '지금의 나')
const sentOn = (day: number) => ({ status: 'sent', deliveryMode: 'live_share', sentAt: at(day) }) as const

/**
 * The day passed to `written` is the last change, while `sentOn` sets the sending. For 'to mother'
 * they are 9 and 2, so sorting by the wrong one shows up in the results.
 */
const own = writtenItems([
  written('to mother', 9, sentOn(2)),
  written('kept promise', 3, { ...sentOn(3), deliveryMode: 'age' }),
  written('to two 민수', 4, { ...sentOn(4), recipients: [MINSU, someone('b', '민수')] }),
  written('to myself', 1, sentOn(1), SELF),
  written('in ten years', 5, { deliveryMode: 'after_death', deliveryAfterYears: 10 }),
  written('in spring', 5, { deliveryMode: 'date', scheduledAt: '2027-04-01T00:00:00Z' }),
  written('never went out', 6, { deliveryMode: 'live_share' }),
])
/**
 * 'impostor' bears the mother's name under another sender id, and 'stranger' shares her account
 * name and her day 7, which makes the tie tested below. 'ahead' arrives after `NOW`, so it must be
 * missing everywhere.
 */
const arrived = receivedItems(
  [
    received('impostor', 8, { fromName: '엄마', senderId: 'stranger' }),
    received('stranger', 7, { fromName: '김영희', senderId: 'other stranger' }),
    received('mother', 7, { fromName: '김영희', senderId: MOTHER.id }),
    received('mother again', 2, { fromName: '영희', senderId: MOTHER.id }),
    received('reply', 3, { fromName: '지금의 나', selfReply: true }),
    received('ahead', 1, { fromName: '민수', arrivedAt: '2026-12-24T00:00:00Z' }),
  ],
  [fromService('welcome', 1)],
  { ...CIRCLE, people: [MOTHER, MINSU] },
  NOW,
)
/**
 * The sent letters serve here only for their recipients' ids, which settle ties between senders.
 */
const inbox = receivedMailbox(arrived, own.sent)
const sent = writtenMailbox(own.sent)

/**
 * The default makes a chip that was not found read as one without letters.
 */
const idsOf = (items: readonly MailboxItem[] = []) =>
  items.map(item => (item.kind === 'gift' ? item.gift : item.letter).id)
const chipsOf = ({ chips }: MailboxContent) => chips.map(({ label, items }) => [label, ...idsOf(items)])

test("each of the user's letters lies in one mailbox, in that mailbox's order", () => {
  // Sending days 4, 3, 2, 1. By last change, 'to mother' with day 9 would lead.
  expect(idsOf(own.sent)).toEqual(['to two 민수', 'kept promise', 'to mother', 'to myself'])
  // This one runs the other way, with the soonest first.
  expect(idsOf(own.scheduled)).toEqual(['in spring', 'in ten years'])
  expect(idsOf(own.draft)).toEqual(['never went out'])
})

test('a letter that waits for the dead is kept, and one that has gone to them went', () => {
  const letters = [written('sent', 1, sentOn(1)), written('waits', 2, { scheduledAt: at(30) }), written('draft', 3, {})]
  // The mark of death stands on the person passed here, not on the recipient inside the letters,
  // so `isKept` has to look people up by this list. Flattening gives sent, scheduled, then draft.
  const items = Object.values(writtenItems(letters, [{ ...MOTHER, unproposed: 'dead' }])).flat()
  expect(idsOf(items.filter(({ isKept }) => isKept))).toEqual(['waits', 'draft'])
})

// Chips follow the last change, days 9, 4 and 1, though the letter to 민수 was sent last. Inside a
// chip the order of sending stays: day 3 before day 2. The letter to two people named 민수 appears
// once, because both share one chip.
test('recipients are told by name, those written to last first', () =>
  expect(chipsOf(sent)).toEqual([
    ['엄마', 'kept promise', 'to mother'],
    ['민수', 'to two 민수'],
    ['지금의 나', 'to myself'],
  ]))

// 'mother' and 'stranger' both came on day 7. The mother's id is among the recipients of the sent
// letters, so her chip goes ahead; labels play no part, as two chips here read 엄마.
test('senders are told by who they are; of two who wrote at once, the one written to comes first', () =>
  expect(chipsOf(inbox)).toEqual([
    ['엄마', 'impostor'],
    ['엄마', 'mother', 'mother again'],
    ['김영희', 'stranger'],
    ['지금의 나', 'reply'],
    ['벨루', 'welcome'],
  ]))

// The numbers are positions in the chips expected by the two tests above. Sent chips are keyed by
// name and received ones by sender, so the match falls back on the alias: 엄마 finds the mother,
// while the impostor's alias is their own key and finds nobody.
test.each([
  ['the mother, not her impostor', sent, 0, inbox, ['mother', 'mother again']],
  ['the user', sent, 2, inbox, ['reply']],
  ['someone whose letter has not arrived', sent, 1, inbox, []],
  ['back to the mother', inbox, 1, sent, ['kept promise', 'to mother']],
  ['the impostor', inbox, 0, sent, []],
])('a chosen person is carried to another mailbox: %s', (_, from, index, to, ids) =>
  expect(idsOf(chipOfPerson(to.chips, from.chips[index])?.items)).toEqual(ids),
)

test('stars gather all kinds, the newest star first', () => {
  // The newest star names a message called 'stranger', but that id belongs to a memorial here.
  // Since kind and id are matched together, it must select nothing.
  const stars = [
    { kind: 'memorial', id: 'mother', starredAt: at(11) },
    { kind: 'system', id: 'welcome', starredAt: at(14) },
    { kind: 'message', id: 'in spring', starredAt: at(13) },
    { kind: 'memorial', id: 'impostor', starredAt: at(10) },
    { kind: 'message', id: 'stranger', starredAt: at(15) },
  ] as const
  // A letter to the mother and one from her share a chip, since senders are keyed by alias here.
  // The impostor has the same label but another alias, hence a separate chip.
  expect(chipsOf(starredMailbox(starredItems([...arrived, ...own.scheduled], stars)))).toEqual([
    ['벨루', 'welcome'],
    ['엄마', 'in spring', 'mother'],
    ['엄마', 'impostor'],
  ])
})

test("a letter's screen is told where it was opened from", () => {
  // The `&` in the name and the colon in the id would garble the query if they were not encoded.
  const place = { toName: '엄마 & 아빠', from: 'person', personId: 'self:p7', filter: '별' } as const
  // The last two that arrived are 'mother again' and 'welcome', so with the draft each kind of
  // letter is covered. A message gets the whole place, a memorial all but `toName`, and a service
  // letter nothing.
  const paths = [...own.draft, ...arrived.slice(-2)].map(item => letterPath(item, place))
  const wayBack = 'from=person&personId=self%3Ap7&filter=%EB%B3%84'
  expect(paths).toEqual([
    `/receive/preview?id=never%20went%20out&mailbox=draft&toName=${encodeURIComponent(place.toName)}&${wayBack}`,
    `/memorial/mother again?${wayBack}`,
    '/notice/welcome',
  ])
})

test('a gift lies with its letter, whatever its giver is called; one that was given is listed but not counted', () => {
  // Day 9 is later than the arrival or sending of the letters it is laid among, so the gift leads
  // its chip.
  const gift = {
    id: 'gift',
    ml: 100,
    status: 'pending',
    fromName: '엄마',
    reaction: null,
    claimedAt: null,
    createdAt: at(9),
  }
  // The giver's name fits two chips, but `memorialId` points to the impostor's letter, so the
  // mother's chip must stay as it was.
  const got = withGifts(inbox, [{ ...gift, memorialId: 'impostor' }])
  expect(chipsOf(got).filter(chip => chip.includes('gift'))).toEqual([['엄마', 'gift', 'impostor']])
  expect(countOf(got.items)).toBe(inbox.items.length + 1)

  // A given gift is matched by name instead, as it carries no `memorialId` and sent chips are
  // keyed by name. It joins the list, yet the count stays at the 4 letters.
  const given = withGifts(sent, [{ ...gift, side: 'sent' }])
  expect(chipsOf(given)).toContainEqual(['엄마', 'gift', 'kept promise', 'to mother'])
  expect(countOf(given.items)).toBe(sent.items.length)
})
