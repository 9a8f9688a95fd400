/** @jest-environment jsdom */

import { systemAlert } from '@/device/system/systemAlert'
import { copyText } from './clipboard'
import { shareText } from './shareSheet.web'

jest.mock('./clipboard', () => ({ copyText: jest.fn() }))
jest.mock('@/device/system/systemAlert', () => ({ systemAlert: jest.fn() }))

/**
 * Called without an argument it sets share to undefined, which makes a browser that can't share by
 * itself.
 */
const browser = (share?: () => Promise<void>) => Object.assign(navigator, { share })
/**
 * The name tells the failures apart: AbortError, which a browser gives when the user closes its
 * sheet, counts as not shared, while NotAllowedError is passed on.
 */
const failWith = (name: string) => () => Promise.reject(new DOMException('', name))

test('a browser that shares by itself tells how it went', async () => {
  browser(async () => {})
  expect(await shareText('글')).toBe(true)
  browser(failWith('AbortError'))
  expect(await shareText('글')).toBe(false)
  browser(failWith('NotAllowedError'))
  await expect(shareText('글')).rejects.toThrow()
})

test.each([
  ['복사하기', true, ['글']],
  ['닫기', false, undefined],
])('in any other browser “%s” counts as shared: %s', async (name, isShared, copied) => {
  browser()
  // Forgets the call of the case before. Otherwise the second case, which copies nothing, would
  // still find the first one's text.
  jest.mocked(copyText).mockReset()
  // Not awaited yet, as it ends only once a button of the dialog is pressed, which the test does
  // itself below.
  const sharing = shareText('글')
  const [, , buttons] = jest.mocked(systemAlert).mock.lastCall ?? []
  buttons?.find(({ text }) => text === name)?.onPress?.()
  expect(await sharing).toBe(isShared)
  expect(jest.mocked(copyText).mock.lastCall).toEqual(copied)
})
