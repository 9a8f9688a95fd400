/*
 * Checks the full list of remarks on a delivery, including their order, for one fixed moment. Each
 * row gives the people whom the letter goes to, those who were chosen, a delivery and the zone of
 * the device. The zone comes from a mocked offset, so the rows don't depend on the machine that
 * runs them.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import type { Delivery } from './delivery'
import { remarksOn } from './remarks'

/**
 * `getTimezoneOffset` counts minutes from local time to UTC, so places east of it are negative:
 * nine hours ahead is -540, eight behind is 480.
 */
const SEOUL = -540
const LOS_ANGELES = 480
const offset = jest.spyOn(Date.prototype, 'getTimezoneOffset')

const person = (id: string, name: string, fields: Partial<Recipient> = {}) => ({ id, name, ...fields }) as Recipient
const MUM = person('m', '엄마', { phone: '01077778888' })
const ME_NOW = person('self', '나', { phone: '01011112222' })
const WIFE = person('w', '아내', { phone: '01011112222' })
/**
 * Only the '기일' anniversary sets him apart from the living recipients here.
 */
const DAD = person('d', '아빠', {
  phone: '01033334444',
  anniversaries: [{ id: 'a', label: '기일', date: '2020-05-01' }],
})
const SEOJUN = person('s', '서준', { phone: '01055556666' })
const SEOYEON = person('t', '서연', { phone: '01055556666' })
const HAJUN = person('h', '하준')
const JIEUN = person('j', '지은이', { relation: '친구', phone: '01099990000', unproposed: 'apart' })
/**
 * He has the writer's number just as the wife does, but is seven at `now`, and a child who shares
 * it gets no remark.
 */
const MINJAE = person('c', '민재', { phone: '01011112222', birthdate: '2019-03-01' })
const ME = { id: 'me', phone: '01011112222', email: null }

const OWN_MAILBOX = '아내의 연락처가 나와 같아서, 편지가 내 편지함에 도착해요'
const TIME = { hour24: 9, minute: 0 }
/**
 * In Korea this is 2 a.m. on 31 December, and `now` is 1 a.m.: the date differs from the one in
 * UTC, so a remark that skipped the shift would show it.
 */
const at = new Date('2026-12-30T17:00Z')
const now = new Date('2026-12-30T16:00Z')
const SOON = { mode: 'scheduled_share', at } as const
const AT_20 = { mode: 'age', isPromise: false, age: 20, minAge: 7, at, ...TIME } as const
/**
 * It leaves after a death, so nobody can answer the writer: the remarks on a shared number and on
 * a block fall away, and the shared number counts as a missing contact instead.
 */
const LATER = { mode: 'after_death', unit: 'years', value: 1, ...TIME } as const
/**
 * A time equal to `now` already counts as passed.
 */
const PAST = { mode: 'scheduled_share', at: now } as const
const NOW = { mode: 'live_share' } as const

// The first list is whom the letter goes to, the second who was chosen. Somebody only in the
// second is either dead or left over, which is how the other twin gets her remark.
test.each<[string, Recipient[], Recipient[], object, number, string[]]>([
  ['to Seoul from there', [MUM], [MUM], SOON, SEOUL, []],
  ['to Seoul from another day', [MUM], [MUM], SOON, LOS_ANGELES, ['한국 시간으로 12월 31일 오전 2시 정각이에요']],
  ['for a day that has passed', [MUM], [MUM], PAST, SEOUL, ['이미 지난 시각이에요. 날짜를 다시 정해 주세요']],
  ['now, when it is night there', [MUM], [MUM], NOW, LOS_ANGELES, ['한국 시간으로 12월 31일 오전 1시 정각이에요']],
  ['to a child without a phone', [HAJUN], [HAJUN], AT_20, SEOUL, ['하준님은 연락처를 등록하면 받아요']],
  ['for one of twins', [SEOJUN], [SEOJUN, SEOYEON], AT_20, SEOUL, ['서연이에게는 따로 써 주세요']],
  ['to both parents, of whom one lives', [DAD, MUM], [DAD, MUM], NOW, SEOUL, ['아빠께는 보내지 않아요']],
  ['for the age of a son, also to the dead', [SEOJUN], [SEOJUN, DAD], AT_20, SEOUL, ['아빠께는 보내지 않아요']],
  ['to whoever shares the writer’s phone', [WIFE], [WIFE], NOW, SEOUL, [OWN_MAILBOX]],
  ['to a small child with a parent’s phone', [MINJAE], [MINJAE], NOW, SEOUL, []],
  ['to the writer, from wherever', [ME_NOW], [ME_NOW], NOW, LOS_ANGELES, []],
  ['that such a one gets later', [WIFE], [WIFE], LATER, SEOUL, ['아내는 내 번호 말고 다른 연락처를 등록하면 받아요']],
  ['to whom its writer has blocked', [JIEUN], [JIEUN], NOW, SEOUL, ['지은이에게 답장을 받으려면 차단을 풀어 주세요']],
  ['that such a one gets after a death', [JIEUN], [JIEUN], LATER, SEOUL, []],
  ['to the dead alone', [DAD], [DAD], { mode: 'undated', isKept: true }, SEOUL, []],
])('what the step adds about a letter %s', (_, to, chosen, delivery, zone, remarks) => {
  offset.mockReturnValue(zone)
  expect(remarksOn({ to, ...delivery } as Delivery, chosen, ME, now)).toEqual(remarks)
})
