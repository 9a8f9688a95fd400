/*
 * Checks how letters of the service are read and how their read marks are sent. Reading must fill
 * in absent fields and make media paths absolute. Marking runs on a fake clock, which shows when
 * each try is made.
 */
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests } from '@/services/testing'
import { systemLetterService } from './systemLetter'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

test('letters of the service are read with absolute addresses', async () => {
  const rich = {
    attachments: [{ type: 'photo', url: '/uploads/a.jpg' }],
    narration: { posterUrl: '/uploads/p.jpg' },
    linkPreview: { image: '/uploads/l.jpg' },
  }
  // The first letter lacks attachments and narration altogether, and must come out with an empty
  // list and null, so that readers needn't check for undefined.
  answerRequests({ 'GET /system-letters': { systemLetters: [{ linkPreview: null }, rich] } })
  expect(await systemLetterService.list()).toEqual([
    { attachments: [], narration: null, linkPreview: null },
    {
      attachments: [{ type: 'photo', url: `${API_BASE_URL}/uploads/a.jpg`, thumbUrl: null }],
      narration: { posterUrl: `${API_BASE_URL}/uploads/p.jpg`, videoUrl: null },
      linkPreview: { image: `${API_BASE_URL}/uploads/l.jpg` },
    },
  ])
})

test('a read mark is tried three times, and then given up without a failure', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const requests = answerRequests({})
  const marking = systemLetterService.markRead('1')
  // The tries come at 0, 1000 and 3000 milliseconds, so one millisecond before the last there are
  // two.
  await jest.advanceTimersByTimeAsync(2999)
  expect(requests).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1)
  // Resolves although every try failed; a rejection would fail the test here.
  await marking
  expect(requests).toHaveLength(3)
  expect(warn).toHaveBeenLastCalledWith(expect.stringContaining('[systemLetters]'), expect.anything())
})
