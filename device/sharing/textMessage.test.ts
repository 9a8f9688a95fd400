/** @jest-environment jsdom */
import { offerCopy } from './shareSheet.web'
import { writeTextMessage } from './textMessage.web'

// The second that the writer waits for a change of focus passes only when the timers are run
// below.
jest.useFakeTimers()
jest.mock('./shareSheet.web', () => ({ offerCopy: jest.fn(async () => false) }))

test.each([
  ['an app for text messages takes the focus', false, true],
  ['nothing opens, so the text is offered to be copied', true, false],
])('%s', async (_, hasFocus, isWritten) => {
  // Both cases share the mock, so its calls are counted anew.
  jest.mocked(offerCopy).mockClear()
  jest.spyOn(document, 'hasFocus').mockReturnValue(hasFocus)
  // Not awaited yet, because the frame is in the page only during the wait.
  const writing = writeTextMessage('01012345678', '안녕 & 반가워')
  // A bare "&" in the text would end the body there.
  expect(document.querySelector('iframe')?.src).toBe(`sms:01012345678?body=${encodeURIComponent('안녕 & 반가워')}`)
  await jest.runAllTimersAsync()
  expect(await writing).toBe(isWritten)
  expect(offerCopy).toHaveBeenCalledTimes(hasFocus ? 1 : 0)
  expect(document.querySelector('iframe')).toBeNull()
})
