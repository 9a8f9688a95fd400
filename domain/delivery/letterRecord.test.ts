/*
 * Checks what a letter is saved with under each kind of delivery, and which list is shown after
 * the save. The tables lay a few fields over one base letter, run the result through the record
 * functions and compare just the part that the case is about. The three delivery fixtures serve
 * both the record cases and those on the list shown afterwards, so a change to one of them touches
 * both.
 */
import { photoFront } from '@/domain/postcard/postcardDraft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { placeAfterSave } from './afterSave'
import type { Delivery } from './delivery'
import { letterContent, letterRecord } from './letterRecord'

const to = [{ id: '1' } as Recipient]
const NOW: Delivery = { to, mode: 'live_share' }
const SOON: Delivery = { to, mode: 'scheduled_share', at: new Date('2030-01-01T00:00Z') }
const UNDATED: Delivery = { to, mode: 'undated' }
/**
 * It has no id, so `letterRecord` can't take the branch by which a waiting letter keeps its day.
 * The paper is other than 'plain', so that a card or postcard that forces 'plain' shows.
 */
const LETTER: ComposeDraft = { body: '잘 지내?', recipients: to, stationery: 'kraft' }

test.each<[string, ComposeDraft, Delivery, object]>([
  [
    'a plain letter',
    { title: ' ', aiOriginalBody: 'AI' },
    NOW,
    { title: '제목 없음', aiOriginalBody: null, narrationDeclined: false },
  ],
  ['a card', { card: { event: 'birthday' } }, UNDATED, { card: { event: 'birthday' }, stationery: 'plain' }],
  ['a postcard', { postcard: { place: '제주' } }, SOON, { stationery: 'plain', narrationDeclined: true }],
  ['a postcard without a place', { postcard: { place: '' } }, NOW, { stationery: 'kraft', narrationDeclined: false }],
  [
    'a handwritten page',
    { body: 'hw1:{}', handwrittenText: '봄' },
    NOW,
    { handwrittenText: '봄', narrationDeclined: true },
  ],
])('what is saved of %s', (_, fields, delivery, saved) =>
  expect(letterRecord({ ...LETTER, ...fields }, delivery, {}, new Date())).toMatchObject(saved),
)

test('a letter without a date keeps neither its old one nor a gift', () => {
  const edited: ComposeDraft = { ...LETTER, deliveryMode: 'scheduled_share', scheduledAt: '2030-01-01T00:00:00Z' }
  const fields = Object.keys(letterRecord(edited, UNDATED, { giftPackId: 'velu_100', selfReply: true }, new Date()))
  // Keys are matched, not values, so even a schedule field that is present but undefined would
  // fail here. The additions passed above don't get in, since the undated branch returns before it
  // spreads them.
  expect(fields.filter(field => /deliver|schedul|gift|self/i.test(field))).toEqual([])
})

test.each([
  ['the day that was chosen for 곧', UNDATED, 'scheduled_share', true],
  ['no yearly day, for which 곧 was chosen instead', UNDATED, 'after_death_yearly', false],
  ['nothing, if it is to the dead', { ...UNDATED, isKept: true }, 'scheduled_share', false],
] as const)('of its plans, a letter without a date keeps %s', (_, delivery, deliveryMode, isKept) =>
  expect('plan' in letterRecord({ ...LETTER, plan: { deliveryMode } }, delivery, {}, new Date())).toBe(isKept),
)

const fromPerson = { editId: 'a', pathname: '/people/add', params: { id: '1', filter: '임시' } }
const fromMailbox = { editId: 'a', pathname: '/(tabs)/calendar', params: { mailbox: 'draft' } }

// The letter saved is 'a'. The first row goes back to the person's page with the filter moved from
// '임시' to '보낼'; the third was opened for another letter, so its origin is not followed and the
// calendar opens on the drafts.
test.each([
  [SOON, fromPerson, '/people/add', { id: '1', filter: '보낼' }],
  [NOW, fromMailbox, '/(tabs)/calendar', { focus: 'a', mailbox: 'sent' }],
  [UNDATED, { ...fromPerson, editId: 'other' }, '/(tabs)/calendar', { focus: 'a', mailbox: 'draft' }],
])('a save leads to the list that its letter is in now: %#', (delivery, returnTo, pathname, params) =>
  expect(placeAfterSave('a', delivery, returnTo)).toEqual({ pathname, params }),
)

// The case's fields are spread last, so a row can blank the body. `draft` is expected while the
// place or the words are missing, and an old `draft: true` has to go once both are there.
test.each<[string, ComposeDraft, object]>([
  ['without a place', { postcard: { place: '', filter: 'moon' } }, { place: '', filter: 'moon', draft: true }],
  ['without words', { postcard: { place: '속초' }, body: ' ' }, { place: '속초', draft: true }],
  ['that has been completed', { postcard: { place: '속초', draft: true } }, { place: '속초' }],
])('a postcard %s is saved as what it is', (_, fields, postcard) =>
  expect(letterContent({ body: '바다야', attachments: [photoFront('sea.jpg')], ...fields }).postcard).toEqual(postcard),
)
