/*
 * Saves a name over an older one and checks which of them the greeting gets.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { loadLastUserName, rememberUserName } from './lastUser'

jest.mock('@/device/storage/tokenStore')

// The emoji takes two UTF-16 units but counts as one character: 1 + 7 is 8, which still fits.
test.each([
  ['a name without the blanks around it', ' 민지 ', '민지'],
  ['no placeholder in place of a name', '새 사용자', '예전 이름'],
  ['no empty name', '  ', '예전 이름'],
  ['a name of eight characters', '😀남궁민수민수민', '😀남궁민수민수민'],
  ['no name too long for the greeting', '남궁민수민수민수민', null],
])('the returning user is greeted by %s', async (_, name, greeted) => {
  await tokenStore.set('last_user_name', '예전 이름')
  rememberUserName(name)
  expect(await loadLastUserName()).toBe(greeted)
})
