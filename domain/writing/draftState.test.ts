/*
 * Checks three questions about a draft: what it lacks to be saved, what the writer should do next,
 * and whether it differs from another draft. Complete drafts are spread and altered, so that a row
 * shows the effect of a few fields.
 */
import { photoFront } from '@/domain/postcard/postcardDraft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { isChanged, nextToDo, whatIsMissing } from './draftState'

/**
 * Only ids are filled in; calling it with none gives an empty list of readers, which overrides the
 * one in a spread draft.
 */
const to = (...ids: string[]) => ({ recipients: ids.map(id => ({ id }) as Recipient) })
const DATED: ComposeDraft = { body: '글', deliveryMode: 'date', scheduledAt: '2030-01-01T00:00:00.000Z', ...to('1') }
/**
 * Has no readers of its own: each row adds them, and only reader 1 alone fits the age.
 */
const AT_AGE: ComposeDraft = { body: '글', deliveryMode: 'age', deliveryAgeRecipientId: '1' }

// Null means nothing is lacking, even for an undated draft without words or reader.
test.each<[string, ComposeDraft, string | null]>([
  ['an undated letter', { deliveryMode: 'date', scheduledAt: null }, null],
  ['one that couldn’t be sent at once', { id: 'a', status: 'scheduled', deliveryMode: 'live_share' }, null],
  ['a whole one with a day', DATED, null],
  ['one with a day and no reader', { ...DATED, ...to() }, '받는 사람이 있어야'],
  ['one with a day and no words', { ...DATED, body: ' \n' }, '내용이 있어야'],
  ['one for an age', { ...AT_AGE, ...to('1') }, null],
  ['one for an age with a second reader', { ...AT_AGE, ...to('1', '2') }, '한 사람에게만'],
  ['one for an age with another reader', { ...AT_AGE, ...to('2') }, '한 사람에게만'],
])('what %s lacks to be saved', (_, draft, missing) =>
  expect(whatIsMissing(draft)?.join(' ') ?? null).toEqual(missing && expect.stringContaining(missing)),
)

const CARD: ComposeDraft = { ...to('1'), postcard: { place: '' } }
const FRONT = { attachments: [photoFront('sea.jpg')] }

// A postcard without picture, words or place is asked for its picture first.
test.each<[ComposeDraft, string | null]>([
  [{ body: '글' }, '받는 사람을 골라 주세요'],
  [{ body: ' ', ...to('1') }, '내용을 적어 주세요'],
  [CARD, '사진이나 영상을 골라 주세요'],
  [{ ...CARD, ...FRONT, body: '글' }, '장소를 정해 주세요'],
  [{ ...CARD, ...FRONT, body: '글', postcard: { place: '속초' } }, null],
])('what is next to do: %#', (draft, next) => expect(nextToDo(draft)).toBe(next))

test('a postcard is changed by its filter alone, and one with a day cannot be saved without its picture', () => {
  const postcard: ComposeDraft = {
    body: '바다야',
    postcard: { place: '속초' },
    deliveryMode: 'scheduled_share',
    scheduledAt: '2030-01-01T00:00:00.000Z',
  }
  expect(isChanged({ ...postcard, postcard: { place: '속초', filter: 'moon' } }, postcard)).toBe(true)
  expect(whatIsMissing(postcard)?.[0]).toBe('엽서를 다 채워 주세요')
})
