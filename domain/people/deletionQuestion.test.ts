import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { deletionQuestion } from './deletionQuestion'

const jisu = {
  id: 'jisu',
  name: '지수',
  relation: '친구',
  phone: '01022222222',
  anniversaries: [] as object[],
} as Recipient
const letter = (title: string, fields: object = {}) =>
  ({ title, status: 'scheduled', scheduledAt: '2027-01-01T00:00:00Z', recipients: [jisu], ...fields }) as Message
const yearly = letter('생신 축하드려요', { scheduledAt: null, deliveryMode: 'after_death_yearly' })

test.each<[string, Message[], string]>([
  [
    'with nothing that waits',
    [letter('보낸 편지', { status: 'sent' }), letter('초안', { scheduledAt: null }), letter('남', { recipients: [] })],
    '지수님을 목록에서 지울까요?',
  ],
  ['with a yearly letter', [yearly], "기다리는 '생신 축하드려요' 편지는 정한 때에 그대로 전해져요."],
  [
    'with several letters',
    [yearly, letter('새해')],
    "기다리는 '생신 축하드려요' 등 편지 2통은 정한 때에 그대로 전해져요.",
  ],
])('the question before a deletion, %s', (_, letters, text) => expect(deletionQuestion(jisu, letters)).toMatch(text))

test('nothing is promised to somebody who can’t be reached', () =>
  expect(deletionQuestion({ ...jisu, phone: null }, [yearly])).toMatch('연락처가 없어서 전해지지 않아요'))
