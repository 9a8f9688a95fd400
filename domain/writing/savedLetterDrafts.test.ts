/*
 * Checks that draftToEdit empties the placeholder titles of an unnamed letter, but keeps a title
 * that merely begins with one.
 */
import type { Message } from '@/domain/records/letters/message'
import { draftToEdit } from './savedLetterDrafts'

test('a letter that nobody has named comes back without a title, also from its seal', () => {
  const letter = { title: '제목 없음', body: '안녕' } as Message
  expect(draftToEdit(letter).title).toBe('')
  expect(draftToEdit({ ...letter, title: '봉인된 편지' }, letter).title).toBe('')
  expect(draftToEdit({ ...letter, title: '제목 없음에게' }).title).toBe('제목 없음에게')
})
