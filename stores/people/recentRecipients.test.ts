/*
 * Checks that names are trimmed and limited when saved, and that damaged storage yields an empty
 * list instead of an error.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { loadRecentRecipientNames, saveRecentRecipientNames } from './recentRecipients'

jest.mock('@/device/storage/tokenStore')

test('each name is kept once, at most twenty, and none leaves nothing stored', async () => {
  await saveRecentRecipientNames(['엄마', ' 엄마 ', '', undefined, '민지'])
  expect(await loadRecentRecipientNames()).toEqual(['엄마', '민지'])
  await saveRecentRecipientNames(Array.from({ length: 30 }, (_, index) => `친구${index}`))
  expect(await loadRecentRecipientNames()).toHaveLength(20)
  await saveRecentRecipientNames([' '])
  expect(await tokenStore.get('recent_recipient_names')).toBeNull()
})

// In turn: no JSON at all, an object instead of a list, nothing, and a list whose number and blank
// text are both dropped.
test.each(['엄마', '{"0":"엄마"}', 'null', '[3, " "]'])('a stored %s loads as no names', async stored => {
  await tokenStore.set('recent_recipient_names', stored)
  expect(await loadRecentRecipientNames()).toEqual([])
})
