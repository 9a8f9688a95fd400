/*
 * Checks what lies between the send button and the save: the step that a press leads to, the
 * question for a handwritten letter, and the later fee along with the day until which a letter is
 * kept. The last two tables share their recipients and a fixed clock. Korean texts are compared
 * whole, so a new price or wording has to be carried over here.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import type { Delivery } from './delivery'
import { fixedFeeOf, handwrittenQuestion, type LeavingLetter, placementOf, stepAfterPress } from './sendOptions'

/**
 * A row's changes replace whole fields, not parts of the draft, which is why the drafts below
 * repeat their body.
 */
const PLAIN: LeavingLetter = {
  draft: { body: '안녕' },
  isSealed: false,
  isForwarded: false,
  narration: null,
  music: null,
  musicLetter: true,
}
/**
 * The prefix of the body makes it a handwritten page, and its words are then taken from
 * `handwrittenText`. Without that there is nothing to sing, so the page of strokes only goes
 * straight to its question.
 */
const PAGE = { body: 'hw1:{}', handwrittenText: '안녕' }
const POSTCARD = { body: '안녕', postcard: { place: '속초' } }
const DECLINED = { body: '안녕', narrationDeclined: true }

// The order of checks decides the mixed cases. Being sealed wins over being forwarded, and a
// forwarded copy with a video wins over a declined narration. A video alone still leads to 'media'
// because a first song can be added; with a song there or on its way, the letter is saved.
test.each<[string, Partial<LeavingLetter>, string]>([
  ['a new letter', {}, 'media'],
  ['a new letter where no songs are made', { musicLetter: false }, 'media'],
  ['a sealed letter', { isSealed: true, isForwarded: true, narration: 'done' }, 'save'],
  ['a declined letter', { draft: DECLINED, narration: 'done' }, 'save'],
  ['a letter with a video', { narration: 'done' }, 'media'],
  ['a letter with a video and a song', { narration: 'done', music: 'done' }, 'save'],
  ['a letter with both on their way', { narration: 'pending', music: 'pending' }, 'save'],
  ['a forwarded copy with both', { draft: DECLINED, isForwarded: true, narration: 'done', music: 'done' }, 'media'],
  ['a postcard', { draft: POSTCARD }, 'media'],
  ['a postcard without words', { draft: { ...POSTCARD, body: ' ' } }, 'save'],
  ['a page whose words were read', { draft: PAGE }, 'media'],
  ['a page with a song', { draft: PAGE, music: 'done' }, 'handwritten'],
  ['a page of strokes only', { draft: { body: 'hw1:{}' } }, 'handwritten'],
])('the send button of %s', (_, changes, step) => expect(stepAfterPress({ ...PLAIN, ...changes })).toBe(step))

const [ME, JIYEONG, MINJUN, MUM] = [
  { id: 'self', name: '지금의 나' },
  { id: '1', name: '지영', phone: '01011112222' },
  { id: '2', name: '민준', phone: '01033334444' },
  { id: '3', name: '엄마', phone: '01055556666' },
] as [Recipient, Recipient, Recipient, Recipient]
/**
 * Months count from zero, so this is noon on 1 March 2026, local time.
 */
const NOW = new Date(2026, 2, 1, 12)

// The user's own self isn't counted, so three recipients become '지영 외 1명', and alone it becomes
// '나'. Those who are dead or lack a contact drop out of the names; if somebody still waits for a
// contact, that text replaces the line on arrival, though not for a letter sent now.
test.each<[Delivery, boolean, string, string]>([
  [{ mode: 'live_share', to: [ME] }, true, '이 편지를 지금 보낼까요?\n나에게 바로 전달돼요', '보내기'],
  [
    { mode: 'date', at: NOW, to: [ME, JIYEONG, MINJUN] },
    true,
    '이 편지를 저장할까요?\n지영 외 1명에게 전달돼요',
    '저장하기',
  ],
  [
    { mode: 'live_share', to: [MINJUN, { ...JIYEONG, phone: null }, { ...MUM, unproposed: 'dead' }] },
    false,
    '이 편지를 지금 보낼까요?\n민준이에게 바로 전달돼요',
    '보내기',
  ],
  [
    { mode: 'date', at: NOW, to: [JIYEONG] },
    false,
    '이 편지를 떠난 후 2026년 3월 1일에 보낼까요?\n지영이에게 전달돼요',
    '보내기',
  ],
  [
    { mode: 'date', at: NOW, to: [{ ...JIYEONG, phone: null }] },
    true,
    '이 편지를 저장할까요?\n지영님은 연락처를 등록하면 받아요',
    '저장하기',
  ],
  [
    { mode: 'undated', to: [JIYEONG] },
    false,
    '도착 날짜 없이 저장할까요?\n임시 편지함에서 나중에 날짜를 정할 수 있어요',
    '저장하기',
  ],
])('the question for a handwritten letter, %#', (delivery, isEdit, prompt, label) => {
  expect(handwrittenQuestion(delivery, isEdit, NOW)).toEqual({ prompt, label })
})

const TIME = { hour24: 9, minute: 0 }
/**
 * From 1 March, the 20th of March is still ahead this year, while that of February comes only in
 * 2027.
 */
const yearly = (month: number, isPromise = true): Delivery => {
  return { mode: 'after_death_yearly', month, day: 20, isPromise, ...TIME, to: [MUM] }
}
const atAge = (at: Date, isPromise: boolean): Delivery => {
  return { mode: 'age', age: 20, minAge: 20, at, isPromise, ...TIME, to: [MUM] }
}
/**
 * These are March, April and May, so 0, 1 and 2 months after the clock. The fee counts Korea's
 * months, and these local times fall into the same ones whatever zone the test runs in.
 */
const [SOON, NEXT_MONTH, IN_MAY] = [new Date(2026, 2, 20, 9), new Date(2026, 3, 2, 9), new Date(2026, 4, 2, 9)]
const ONCE = '전달될 때 우편료 7ml가 나가요'
const ONE_MONTH = '다음 달에 3ml, 전달될 때 7ml가 나가요'
const MONTHLY = '다음 달부터 매달 3ml, 전달될 때 7ml가 나가요'
const EACH_YEAR = '다음 달부터 매달 3ml, 전달될 때마다 7ml가 나가요'

// Fee and placement part ways on purpose. A 'date' in this month has a known day but pays monthly,
// since it moves on while the writer lives. A yearly promise has no last month either, so it pays
// monthly even with its next day known.
test.each<[string, Delivery, string | undefined, Date | undefined]>([
  ['now', { mode: 'live_share', to: [MUM] }, undefined, undefined],
  ['in this month', { mode: 'scheduled_share', at: SOON, to: [MUM] }, ONCE, SOON],
  ['in the next', { mode: 'scheduled_share', at: NEXT_MONTH, to: [MUM] }, ONE_MONTH, NEXT_MONTH],
  ['later', { mode: 'scheduled_share', at: IN_MAY, to: [MUM] }, MONTHLY, IN_MAY],
  ['on a day that moves on while the writer lives', { mode: 'date', at: SOON, to: [MUM] }, MONTHLY, SOON],
  ['a year after a death', { mode: 'after_death', unit: 'years', value: 1, ...TIME, to: [MUM] }, MONTHLY, undefined],
  ['every year, and soon', yearly(3), EACH_YEAR, SOON],
  ['every year, from the next on', yearly(2), EACH_YEAR, new Date(2027, 1, 20, 9)],
  ['every year after a death', yearly(3, false), EACH_YEAR, undefined],
  ['at an age, and soon', atAge(SOON, true), ONCE, SOON],
  ['at an age after a death', atAge(SOON, false), MONTHLY, undefined],
])('what a letter costs later that leaves %s, and until when it is kept', (_, delivery, later, until) => {
  // Of these, only `feePerLetterMl` gets into the text on later costs; the others make up the cost
  // of the save itself, which isn't compared here.
  const storage = { newLetterMl: 2, newLetterDays: 20, newLetterToMonthEnd: false, feePerLetterMl: 3 }
  expect(fixedFeeOf(delivery, storage as StorageFeeStatus, NOW).extraLater).toBe(later)
  // A letter that waits for a death has no placement, so both sides are undefined then.
  expect(placementOf(delivery, NOW)?.at).toBe(until?.toISOString())
})
