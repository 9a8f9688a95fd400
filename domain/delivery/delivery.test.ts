/*
 * Checks the delivery step from its opening to what is saved, at one fixed moment. Most tests send
 * an opening (readers, draft, preset, whether the room is closed) through firstChoice, lay the
 * user's changes over the result, and turn it into a delivery with deliveryOf. From that one
 * delivery they read the texts, the saved fields and the kind of sending, and some feed the saved
 * fields back in as a new draft to see that nothing is lost. The readers are shared constants
 * whose birthdays are picked against the fixed moment, so moving it changes the expected ages and
 * days.
 */
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { type DeliveryChoice, firstChoice, planForOther, withAgeRecipient, withGroupMode } from './choice'
import { canBeSaved, deliveryOf, scheduleOf, sendKindOf } from './delivery'
import { planOf } from './plan'
import { firstSelfReply, selfReplyOffer } from './selfReply'
import { previewLabel, sendLabel, summaryOf, toLine } from './texts'

/**
 * Without a zone this is read as local time, like the expected moments below. The odd seconds show
 * that an hour's delay keeps them: 15:20:30 becomes 16:20:30.
 */
const now = new Date('2027-03-10T15:20:30')
/**
 * The cast lets a reader lack fields that the type asks for. A stranger has neither phone nor
 * birth date at runtime, which is what several cases rely on.
 */
const person = (id: string, name: string, fields: Partial<Recipient> = {}) => ({ id, name, ...fields }) as Recipient
/**
 * Aged 34 at the fixed moment, as the birthday in February is over. That makes 40 the usual age
 * and 35 the lowest that still lies ahead.
 */
const sibling = person('1', '동생', { phone: '01011112222', birthdate: '1993-02-14' })
const stranger = person('2', '지수')
/**
 * This 기일 is what makes a letter to its owner one to be kept. The phone number beside it does not
 * make the letter leave.
 */
const DAYS = [{ id: 'a', label: '기일', date: '2020-05-01' }]
const father = person('4', '아빠', { phone: '01033334444', anniversaries: DAYS })
const pet = person('3', '초코', { isPet: true })
const me = person('self', '지금의 나')

type Opening = { to?: Recipient[]; draft?: ComposeDraft; preset?: DeliveryPreset; isRoomClosed?: boolean }

/**
 * Leaves out the user's part: the result is what the step shows before anything is tapped. With no
 * arguments it is a new letter to one reachable reader, with the room open.
 */
const choiceOf = ({ to = [sibling], draft = {}, preset, isRoomClosed = false }: Opening = {}) =>
  firstChoice({ draft, recipients: to, preset: preset ?? null, isRoomClosed, now })
/**
 * The change goes over the first choice before deliveryOf runs, just as a tap would. The readers
 * default here once more, since deliveryOf needs the same ones that the choice was made for.
 */
const opened = (opening: Opening = {}, change: Partial<DeliveryChoice> = {}) =>
  deliveryOf({ ...choiceOf(opening), ...change }, opening.to ?? [sibling], now)

/**
 * A saved letter whose mode is filled in but whose moment is null. It must open like a new one, so
 * the mode alone may not count as a delivery.
 */
const UNDATED: ComposeDraft = { id: 'a', deliveryMode: 'date', scheduledAt: null, deferIfAlive: false }

/**
 * Turns 20 on the very day of the fixed moment, to test the edge: an age counts as reached on the
 * birthday itself, because isAgeReached compares with >=.
 */
const twenty = person('7', '서아', { phone: '01077778888', birthdate: '2007-03-10' })
const atTwenty = (deliveryAgeRecipientId: string, deferIfAlive = false): ComposeDraft => ({
  ...UNDATED,
  plan: { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId, deferIfAlive },
})

// Only the fields named in a row are compared. For the age rows, 30 is below the reader's minAge
// of 35 and gives way to 40, unless the letter already waited for its writer's death with that
// same reader; then savedAge keeps 30. In the last row the planned reader is not among the
// recipients, so nothing counts as reached, and 20, being below 21, becomes 30.
test.each<[string, Opening, object]>([
  ['someone with a phone', {}, { mode: 'live_share' }],
  ['someone without a contact', { to: [stranger, me] }, { mode: 'undated' }],
  ['the dead, whatever is preset', { to: [father], preset: { mode: 'age' } }, { mode: 'undated', isKept: true }],
  ['the dead and the living', { to: [father, sibling] }, { mode: 'live_share' }],
  ['a pet among them', { to: [stranger, pet] }, { mode: 'live_share' }],
  ['the own self', { to: [me] }, { mode: 'live_share' }],
  ['a preset day', { preset: { mode: 'scheduled_share', date: '2027-03-13' } }, { at: new Date('2027-03-13T09:00') }],
  [
    'a past preset day',
    { preset: { mode: 'scheduled_share', date: '2027-03-10' } },
    { at: new Date('2027-03-10T16:20:30') },
  ],
  ['now, preset for nobody reachable', { to: [stranger], preset: { mode: 'live_share' } }, { mode: 'undated' }],
  [
    'an age preset',
    { preset: { mode: 'age' }, draft: { deliveryAge: 60 } },
    { mode: 'age', age: 60, isPromise: false },
  ],
  ['an age preset in a closed room', { preset: { mode: 'age' }, isRoomClosed: true }, { age: 40, isPromise: true }],
  ['a preset that no promise has', { preset: { mode: 'date' }, isRoomClosed: true }, { mode: 'live_share' }],
  ['an undated edit', { draft: UNDATED }, { mode: 'live_share' }],
  [
    'an edit, whatever is preset',
    { draft: { id: 'a', deliveryMode: 'after_death', deliveryAfterYears: 150 }, preset: { mode: 'age' } },
    { mode: 'after_death', unit: 'years', value: 99, hour24: 9, minute: 0 },
  ],
  [
    'an age that was reached meanwhile',
    { draft: { id: 'a', deliveryMode: 'age', deliveryAge: 30 } },
    { age: 40, minAge: 35 },
  ],
  [
    'an age that was reached while the letter waited for its writer’s death',
    { draft: { id: 'a', deliveryMode: 'age', deliveryAge: 30, deliveryAgeRecipientId: '1', deferIfAlive: true } },
    { age: 30, isPromise: false },
  ],
  [
    'the same for somebody else, who is older',
    {
      to: [{ ...sibling, id: '8' }],
      draft: { id: 'a', deliveryMode: 'age', deliveryAge: 30, deliveryAgeRecipientId: '1', deferIfAlive: true },
    },
    { age: 40 },
  ],
  ['an age that was planned, on that birthday', { to: [twenty], draft: atTwenty('7') }, { mode: 'live_share' }],
  [
    'an age that was preset, on that birthday',
    { to: [twenty], preset: { mode: 'age', age: 20 } },
    { mode: 'live_share' },
  ],
  [
    'an age for after the writer’s death, on that birthday',
    { to: [twenty], draft: atTwenty('7', true) },
    { mode: 'age', isPromise: false },
  ],
  ['an age that was planned for somebody else', { to: [twenty], draft: atTwenty('1') }, { mode: 'age', age: 30 }],
])('the step opens for %s', (_, opening, delivery) => expect(opened(opening)).toMatchObject(delivery))

test('an undated letter brings no date into the modes of 떠난 후', () => {
  expect(opened({ draft: UNDATED }, { chip: 'afterlife' }).mode).toBe('after_death')
  // Ten years from the fixed day, in the morning: with scheduledAt null there is no saved moment
  // for firstDate to take over.
  expect(choiceOf({ draft: UNDATED }).date).toEqual(new Date('2037-03-10T09:00'))
})

// An hour is added first, and the hour of the result decides. 22:40 gives 23:40 and stays, while
// 23:40 gives 0:40 of the next day, which is before nine and moves to that day's morning.
test.each([
  ['15:20:30', '2027-03-10T16:20:30'],
  ['22:40:30', '2027-03-10T23:40:30'],
  ['23:40:30', '2027-03-11T09:00'],
  ['00:20:30', '2027-03-10T09:00'],
])('at %s 곧 means %s', (time, sendAt) => {
  const late = new Date(`2027-03-10T${time}`)
  const choice = firstChoice({ draft: {}, recipients: [sibling], preset: null, isRoomClosed: false, now: late })
  expect(choice.sendAt).toEqual(new Date(sendAt))
})

/**
 * Each row holds the change, the fields to be saved, the kind of sending, the heading with its
 * lines joined by slashes, the button and the preview. The reader is the sibling throughout, hence
 * 14 February for the yearly day and 1993 + 40 = 2033 for the age.
 */
const MODES: [Partial<DeliveryChoice>, object, string, string, string, string][] = [
  [
    {},
    { deliveryMode: 'live_share', deferIfAlive: true },
    'now',
    '이후가 아닌 지금, 바로/전달됩니다',
    '지금 보내기',
    '지금, 즉시 전달',
  ],
  [
    { chip: 'scheduled_share', sendAt: new Date('2027-03-11T00:00') },
    { scheduledAt: new Date('2027-03-11T00:00').toISOString(), deferIfAlive: false, deliveryHour: null },
    'soon',
    '내일,/오전 12시 정각에/전달됩니다',
    '내일 오전 12시 정각에 보내기',
    '2027년 3월 11일 오전 12시 정각',
  ],
  [
    { chip: 'scheduled_share', sendAt: new Date('2028-01-02T12:05') },
    { deliveryMode: 'scheduled_share' },
    'soon',
    '2028년 1월 2일/오후 12시 5분에/전달됩니다',
    '1월 2일에 보내기',
    '2028년 1월 2일 오후 12시 5분',
  ],
  [
    { chip: 'afterlife', offset: { unit: 'months', value: 3, hour24: 23, minute: 59 } },
    { deliveryAfterMonths: 3, deliveryAfterYears: null, deliveryHour: 23, deliveryMinute: 59, deferIfAlive: true },
    'after',
    '민준님이 떠난 후/3개월 뒤,/오후 11시 59분에/전달될 예정입니다',
    '떠난 후 3개월 뒤에 보내기',
    '언젠가, 정해진 날에',
  ],
  [
    { chip: 'afterlife', afterlifeMode: 'date' },
    { deliveryMode: 'date', scheduledAt: new Date('2037-03-10T09:00').toISOString(), deferIfAlive: true },
    'after',
    '민준님이 떠난 후/2037년 3월 10일/오전 9시 정각에/전달될 예정입니다',
    '떠난 후 2037년 3월 10일에 보내기',
    '떠난 후 · 2037년 3월 10일 오전 9시 정각',
  ],
  [
    { chip: 'promise' },
    { deliveryMonth: 2, deliveryDay: 14, scheduledAt: null, deferIfAlive: false },
    'soon',
    '매년, 2월 14일/오전 9시 정각에/전달될 예정입니다',
    '매년 2월 14일에 보내기',
    '매년 2월 14일',
  ],
  [
    { chip: 'afterlife', afterlifeMode: 'age' },
    { deliveryAge: 40, deliveryAgeRecipientId: '1', deferIfAlive: true },
    'after',
    '민준님이 떠난 후/동생이 만 40세가 되는 날,/오전 9시 정각에/전달될 예정입니다',
    '떠난 후 2033년 동생 생일에 보내기',
    '떠난 후 · 2033년 2월 14일 오전 9시 정각',
  ],
]

test.each(MODES)(
  '%j is said and saved alike, and reopens as it was',
  (change, fields, kind, heading, button, preview) => {
    const delivery = opened({}, change)
    expect(scheduleOf(delivery)).toMatchObject(fields)
    expect(sendKindOf(delivery)).toBe(kind)
    expect(summaryOf(delivery, '민준', false, now).heading.join('/')).toBe(heading)
    expect([sendLabel(delivery, false, now), previewLabel(delivery)]).toEqual([button, preview])
    // Reopened as a saved letter. The room is closed on purpose: what was saved to wait for the
    // writer's death must not turn into a promise because of it.
    expect(opened({ draft: { id: 'a', ...scheduleOf(delivery) }, isRoomClosed: true })).toEqual(delivery)
    // The same by way of a plan on an undated letter. The plan's own deferIfAlive has to win over
    // the one that firstMode derives from the room.
    expect(opened({ draft: { ...UNDATED, plan: scheduleOf(delivery) }, isRoomClosed: true })).toEqual(delivery)
  },
)

// A chosen plan goes before the preset, and a mode of sending at once yields no plan at all.
// toEqual overlooks keys that are undefined, so a row need not list them.
test.each<[string, ComposeDraft, DeliveryPreset | null, object | undefined]>([
  [
    'the chosen day goes before the preset',
    { plan: { deliveryMode: 'age' } },
    { mode: 'date' },
    { deliveryMode: 'age' },
  ],
  [
    'a copy of a letter that waits',
    { deliveryMode: 'after_death', deliveryAfterYears: 3, deferIfAlive: true },
    null,
    { deliveryMode: 'after_death', deliveryAfterYears: 3, deferIfAlive: true },
  ],
  ['one that was to go at once', { deliveryMode: 'live_share', deferIfAlive: true }, null, undefined],
  [
    'a birthday',
    UNDATED,
    { mode: 'scheduled_share', date: '2027-03-13' },
    { deliveryMode: 'scheduled_share', scheduledAt: new Date('2027-03-13T09:00').toISOString() },
  ],
])('what is planned for a letter without a date: %s', (_, draft, preset, plan) =>
  expect(planOf(draft, preset)).toEqual(plan),
)

// The plan carries no deferIfAlive, so firstMode fills it in from the room at each opening. The
// same plan is therefore a promise while the room is closed and waits for the writer's death once
// it is open.
test('an age that was preset is a promise as long as the last room is closed, also from among the drafts', () => {
  const plan = planOf({ deliveryAge: 60 }, { mode: 'age' })
  for (const isRoomClosed of [true, false])
    expect(opened({ draft: { ...UNDATED, plan }, isRoomClosed })).toMatchObject({ age: 60, isPromise: isRoomClosed })
})

/**
 * Aged 61 at the fixed moment, so her usual age is 70, clearly apart from the sibling's 40.
 */
const aunt = person('6', '이모', { phone: '01055556666', birthdate: '1965-07-20' })
test.each<[string, Partial<DeliveryChoice>, object]>([
  ['a birthday becomes that of whoever gets the letter now', {}, { month: 7, day: 20 }],
  ['a chosen day stays', { yearly: { month: 5, day: 8, hour24: 9, minute: 0 } }, { month: 5, day: 8 }],
  ['so does the age', { promiseMode: 'age' }, { age: 70, to: [aunt] }],
  ['a chosen age stays', { promiseMode: 'age', age: { age: 77, hour24: 9, minute: 0 } }, { age: 77, to: [aunt] }],
])('what was planned for another reader: %s', (_, change, planned) => {
  // Planned for the sibling, then moved to the aunt. planForOther tells a preset from a choice
  // only by its value: 14 February or 40 equals what the sibling would get and is replaced, while
  // 8 May or 77 differs and stays.
  const plan = planForOther(scheduleOf(opened({}, { chip: 'promise', ...change })), sibling, aunt, now)
  expect(opened({ to: [aunt], draft: { plan } })).toMatchObject(planned)
})

// deliveryOf looks for the dead before it looks at the mode, so even a chosen promise comes out as
// kept, and its schedule is empty.
test('a letter to the dead is kept, and promises nothing', () => {
  const kept = opened({ to: [father] }, { chip: 'promise' })
  expect(summaryOf(kept, '민준', false, now).heading.join(' ')).toBe('보내지 않고 간직해 둘게요')
  expect([sendLabel(kept, true, now), previewLabel(kept), scheduleOf(kept)]).toEqual(['간직하기', '간직한 편지', {}])
})

test('a letter to a number says so, and what keeps it from whoever has that of the dead', () => {
  const noteFor = (reader: Recipient) => summaryOf(opened({ to: [reader] }), '민준', false, now).note
  // The note tells of a death, but no 기일 is entered. The letter still leaves at once, and the text
  // asks for that day.
  const lost = { ...aunt, linked: false, phone: '01077778888', notes: ['지난달에 돌아가셨어요'] }
  const plainly = ['지금 즉시 보냅니다', '발송 취소는 할 수 없습니다']
  expect([noteFor({ ...aunt, linked: true }), noteFor({ ...me, phone: '01011112222' }), noteFor(lost)]).toEqual([
    plainly,
    plainly,
    [
      '적어 둔 번호로 지금 즉시 보냅니다',
      '인연에 기일을 적어 두시면 보내지 않고 간직합니다',
      '발송 취소는 할 수 없습니다',
    ],
  ])
})

/**
 * Aged 7, so the next round age is 10, in 2029. The later self below is 37, and its own 52 goes
 * before the round 40, in 2042.
 */
const niece = person('5', '이서아', { birthdate: '2019-05-04', relation: '조카' })
const selfOf52 = person('self:1', '52세의 나', { birthdate: '1990-01-01', selfAge: 52 })
test.each([
  ['a niece as family does', niece, '서아가 만 10세가 되는 날,', '2029년 서아 생일에 보내기'],
  ['a later self as the user', selfOf52, '내가 만 52세가 되는 날,', '2042년 내 생일에 보내기'],
])('a letter for an age speaks of %s', (_, reader, day, label) => {
  const letter = opened({ to: [reader], preset: { mode: 'age' }, isRoomClosed: true })
  expect(summaryOf(letter, '민준', false, now).heading).toContain(day)
  expect(sendLabel(letter, false, now)).toBe(label)
})

// The age mode belongs to both groups, so the chip decides which field it goes to. Without the
// switch to promise, the second call would overwrite the date.
test('each group of chips remembers its own mode', () => {
  const choice = withGroupMode(
    { ...withGroupMode({ ...choiceOf(), chip: 'afterlife' }, 'date'), chip: 'promise' },
    'age',
  )
  expect(choice).toMatchObject({ afterlifeMode: 'date', promiseMode: 'age' })
})

test('an age letter goes to one person, and only to one whose birthday is known', () => {
  const to = [stranger, sibling]
  const choice = { ...choiceOf({ to }), chip: 'promise', promiseMode: 'age' } as const
  // The first reader is taken when none was picked. Without a birth date the age falls back to 50
  // and the day stays null, which is why it can't be saved.
  expect(deliveryOf(choice, to, now)).toMatchObject({ to: [stranger], age: 50 })
  expect(canBeSaved(deliveryOf(choice, to, now))).toBe(false)

  // Picking the sibling also sets the age anew, from 50 to 40. Otherwise the stranger's fallback
  // would stay, being above the sibling's lowest age.
  const changed = deliveryOf(withAgeRecipient(choice, sibling, now), to, now)
  expect(changed).toMatchObject({ to: [sibling], age: 40 })
  expect(canBeSaved(changed)).toBe(true)
  expect(toLine([sibling, stranger, pet])).toBe('동생 외 두 명에게')
})

test('nothing is saved for nobody', () => expect(canBeSaved(opened({ to: [] }, { chip: 'promise' }))).toBe(false))

// Both the reader and the chip count: the present self gets a switch for a set moment but nothing
// for a promise, and a second reader rules the offer out.
test.each<[Recipient[], DeliveryChoice['chip'], string | null]>([
  [[me], 'scheduled_share', 'switch'],
  [[me], 'promise', null],
  [[person('self:7', '스무 살의 나')], 'promise', 'always'],
  [[sibling, me], 'live_share', null],
])('a reply of the own self %#', (to, chip, offer) => expect(selfReplyOffer(opened({ to }, { chip }))).toBe(offer))

// In the first row, saved: false outweighs a recent joining and a preference for it. Six days
// after joining the switch is on against the preference; after nine days the preference decides,
// and null counts as on.
test.each([
  [{ saved: false, joinedAt: '2027-03-09', preferred: true }, false],
  [{ joinedAt: '2027-03-04T12:00', preferred: false }, true],
  [{ joinedAt: '2027-03-01', preferred: false }, false],
  [{ joinedAt: '2027-03-01', preferred: null }, true],
])('the reply switch starts from %j', (known, isOn) => expect(firstSelfReply(known, now)).toBe(isOn))
