/*
 * Checks how saved counts are read back and kept apart by user. The store is shared by all tests,
 * so the table uses each text as its own user id; a user already hydrated wouldn't be read again.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { useRecipientCountStore } from './recipientCount'

jest.mock('@/device/storage/tokenStore')

const { hydrate, save } = useRecipientCountStore.getState()
const shown = () => useRecipientCountStore.getState()

test.each([
  ['12', 12],
  ['3.7', 3],
  ['-2', 0],
  ['many', 0],
  ['Infinity', 0],
])('the saved text %s counts as %d', async (text, count) => {
  await tokenStore.set(`recipient_count_${text}`, text)
  await hydrate(text)
  expect(shown()).toMatchObject({ userId: text, count, hydrated: true })
})

test('users keep their own counts', async () => {
  save('a', 5)
  // Not awaited, so that b takes over while a's count of 5 is still being read. That late result
  // must be dropped.
  const slowRead = hydrate('a')
  await hydrate('b')
  await slowRead
  expect(shown()).toMatchObject({ userId: 'b', count: 0 })

  save('a', 7)
  expect(shown().count).toBe(0)
  await hydrate('a')
  expect(shown().count).toBe(7)
})
