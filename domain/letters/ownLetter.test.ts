/*
 * Checks how a writer's own letter is described: its heading, the line on when it goes, its place
 * among the letters to one person, and the reactions of its readers. The cases share a few people
 * and one factory, and name just the fields that matter to them.
 */
import type { Message } from '@/domain/records/letters/message'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { focusRecipient, headingLine, letterSequence, readerReactions, sendingLine } from './ownLetter'

const ME = { id: 'self', name: '지금의 나', phone: '01011112222' }
const MUM = { id: 'mum', name: '엄마', phone: '01033334444', birthdate: '1965-04-05' }
const MINSU = { id: 'minsu', name: '민수' }
const DOG = { id: 'dog', name: '보리', isPet: true }
const [MAY, JUNE] = ['2027-05-01T03:00:00.000Z', '2027-06-01T03:00:00.000Z']

/**
 * Unless a case says otherwise, this is a letter to MUM that waits for a date but has none, so it
 * counts as undated.
 */
const letter = (fields: object) =>
  ({ id: 'L', status: 'scheduled', deliveryMode: 'date', recipients: [MUM], ...fields }) as Message

// The order of the checks matters here: having been sent silences any prefix, and a missing date
// gives 곧 even where `deferIfAlive: false` would give 약속.
test.each([
  [{ status: 'sent', scheduledAt: MAY, deferIfAlive: true }, undefined, '엄마께 보낸'],
  [{ deliveryMode: 'live_share' }, undefined, '엄마께 보내는'],
  [{ deliveryMode: 'scheduled_share', scheduledAt: MAY }, undefined, '곧, 엄마께 보내는'],
  [{ recipients: [], deferIfAlive: false }, undefined, '곧, 누군가에게 보낼'],
  [{ deliveryMode: 'after_death' }, undefined, '떠난 후, 엄마께 보내는'],
  [{ scheduledAt: MAY, deferIfAlive: false }, undefined, '약속, 엄마께 보내는'],
  [{ status: 'sent', recipients: [ME, MUM] }, '모르는 사람', '엄마 외 1명에게 보낸'],
  [{ status: 'sent', recipients: [ME, MUM, MINSU] }, '민수', '민수 외 2명에게 보낸'],
])('the heading of %j, shown for %s', (fields, toName, heading) => {
  // A name that nobody has falls back to the first recipient after the self is moved last: of ME
  // and MUM it is MUM, though ME is listed first. The others are only counted.
  const shown = letter(fields)
  expect(headingLine(shown, focusRecipient(shown, toName))).toBe(heading)
})

/**
 * MUM was born on 5 April 1965, so 70 years lead to 5 April 2035. The age takes effect only while
 * `deliveryAgeRecipientId` names one of the recipients.
 */
const AT_70 = { deliveryMode: 'age', deliveryAge: 70, deliveryAgeRecipientId: 'mum', deliveryHour: 9 }
test.each([
  ['a birthday after the writer’s death', AT_70, /^떠난 후 · 2035년 4월 5일 오전 9시/],
  ['a promised birthday', { ...AT_70, deferIfAlive: false }, /^2035년 4월 5일/],
  ['an age without a birthdate', { ...AT_70, recipients: [{ ...MUM, birthdate: null }] }, '떠난 후 · 만 70세 때'],
  ['no date, and nobody to reach', { recipients: [ME, MINSU] }, '도착일 미정'],
  ['no date, to a pet', { recipients: [DOG] }, '발송 시점 미정'],
  ['no date, but someone to reach', { recipients: [MINSU, MUM] }, '발송 시점 미정'],
  ['sent later than planned', { scheduledAt: MAY, sentAt: JUNE }, formatFullDateTime(JUNE)],
])('when a letter goes: %s', (_, fields, line) => expect(sendingLine(letter(fields))).toMatch(line))

// A sent letter counts by `sentAt` whatever its mode, so the one for an age lies on 15 May,
// between 1 May and 1 June. Those without a time follow in the order of `byArrival`.
test('the letters to one person follow their times, then the years after death, then the undated', () => {
  const letters = [
    letter({ id: 'undated' }),
    letter({ id: 'in two years', deliveryMode: 'after_death', deliveryAfterYears: 2 }),
    letter({ id: 'june', deliveryMode: 'live_share', sentAt: JUNE }),
    letter({ id: 'to another', recipients: [MINSU], scheduledAt: MAY }),
    letter({ id: 'at once', deliveryMode: 'after_death', recipients: [MINSU, MUM] }),
    letter({ id: 'may', scheduledAt: MAY }),
    letter({ id: 'sent at an age', deliveryMode: 'age', sentAt: '2027-05-15T03:00:00.000Z' }),
  ]
  expect(letterSequence(letters, 'mum')).toEqual([
    'may',
    'sent at an age',
    'june',
    'at once',
    'in two years',
    'undated',
  ])
  expect(letterSequence(letters, undefined)).toEqual([])
})

// MINSU reacted in May and MUM in June, so he comes first although she is listed first. He named
// no reaction and counts as a heart, while DOG, without `likedAt`, is left out.
test.each([
  ['nobody', {}, null],
  ['a reader of the link', { likedAt: MAY }, { key: 'L:heart', reactions: ['heart'] }],
  [
    'two people, in the order in which they did',
    {
      likedAt: JUNE,
      recipients: [{ ...MUM, likedAt: JUNE, likedReaction: 'smile' }, DOG, { ...MINSU, likedAt: MAY }],
    },
    { key: 'L:minsu:heart,mum:smile', reactions: ['heart', 'smile'] },
  ],
])('who has reacted: %s', (_, fields, expected) => expect(readerReactions(letter(fields))).toEqual(expected))
