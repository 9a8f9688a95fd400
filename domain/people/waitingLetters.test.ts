/*
 * Checks which letters still go out to somebody, and how a question tells of them. Small builders
 * give a person who can be reached and a letter that is scheduled, and the cases override just the
 * fields that matter to them, so that a row fails or passes for one reason. Most cases ask on
 * behalf of one reader; the last leaves the reader out, and then any recipient who can be reached
 * is enough.
 */
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { lettersStillGoing, withWaitingLetters } from './waitingLetters'

const person = (id: string, fields: object = {}) =>
  ({ id, name: id, relation: '친구', phone: '01012345678', ...fields }) as Recipient
const jisu = person('지수')
const letter = (title: string, fields: object = {}) =>
  ({ title, status: 'scheduled', scheduledAt: '2027-01-01T00:00:00Z', recipients: [jisu], ...fields }) as Message
/**
 * Waits without a date: its delivery mode alone sets it apart from the draft below, whose
 * scheduledAt is null too.
 */
const yearly = letter('생신 축하드려요', { scheduledAt: null, deliveryMode: 'after_death_yearly' })
const to = (...recipients: Recipient[]) => letter('편지', { recipients })

test.each<[string, Message[], string]>([
  ['one letter', [yearly], "기다리는 '생신 축하드려요' 편지는 정한 때에 그대로 전해져요."],
  ['several', [yearly, letter('새해')], "기다리는 '생신 축하드려요' 등 편지 2통은 정한 때에 그대로 전해져요."],
])('a question names the letters that still go to somebody: %s', (_, letters, text) =>
  expect(withWaitingLetters('지울까요?', lettersStillGoing(letters, jisu))).toContain(text),
)

test.each<[string, Message, Recipient, boolean]>([
  ['a letter that was sent', letter('편지', { status: 'sent' }), jisu, false],
  ['a draft', letter('편지', { scheduledAt: null }), jisu, false],
  ['one to somebody else', to(person('도윤')), jisu, false],
  ['one to somebody without a contact', to(person('민수', { phone: null })), person('민수', { phone: null }), false],
  ['one to a pet', to(person('콩이', { relation: '강아지' })), person('콩이', { relation: '강아지' }), false],
  ['one to two people', to(person('민수', { phone: null }), jisu), jisu, true],
])('%s', (_, written, reader, goes) => expect(lettersStillGoing([written], reader)).toEqual(goes ? [written] : []))

test('a letter by itself goes out when it reaches any of its people, but not by way of the user’s own selves', () => {
  const reaching = to(person('민수', { phone: null }), jisu)
  // The first letter stays although its first recipient has no phone, since one reachable person
  // suffices.
  expect(lettersStillGoing([reaching, to(person('self')), to(person('민수', { phone: null }))])).toEqual([reaching])
})
