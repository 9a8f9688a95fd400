/*
 * Checks what userService and portraitService send, and what a saved profile looks like
 * afterwards. The upload is mocked, so its status alone decides whether a new picture counts as
 * stored. answerRequests stands in for the server and collects the requests, which the tests then
 * compare with the expected bodies and paths.
 */
import { uploadFile } from '@/device/storage/files'
import { API_BASE_URL } from '@/services/baseUrl'
import { portraitService } from '@/services/media/portrait'
import { answerRequests } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { userService } from './user'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/storage/files', () => ({
  fileNameOf: (uri: string) => uri,
  uploadFile: jest.fn(),
}))

const FAILED = '사진을 올리지 못했어요\n잠시 후 다시 시도해 주세요'

// The last column is the avatarUrl in the request: null goes out as null, while undefined means
// that the body has no such key.
test.each([
  ['a new picture', 'file:///a.png', 200, '/uploads/a.png'],
  ['the picture of before', `${API_BASE_URL}/uploads/b.jpg`, 200, '/uploads/b.jpg'],
  ['no picture', null, 200, null],
  ['a picture that the server refuses', 'file:///large.png', 413, undefined],
])('the profile is saved with %s', async (_, avatarUrl, status, sent) => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  // The body is the same for a refused upload, so only the 413 can tell the service not to use its
  // url.
  jest.mocked(uploadFile).mockResolvedValue({ status, body: '{"url":"/uploads/a.png"}' })
  // This picture differs from those sent, so the result can only pass if it is read from the
  // answer and made absolute.
  const requests = answerRequests({ 'PATCH /me': { user: { name: '하나', avatarUrl: '/uploads/now.png' } } })

  const result = await userService.update({ name: '하나', avatarUrl })
  expect(requests).toMatchObject([{ body: sent === undefined ? { name: '하나' } : { name: '하나', avatarUrl: sent } }])
  expect(result).toEqual({
    user: { name: '하나', avatarUrl: `${API_BASE_URL}/uploads/now.png` },
    grantedWordsMilestones: [],
    grantedWords: 0,
    grantedWordsMl: 0,
  })
  jest.advanceTimersByTime(0)
  expect(getToast()?.message).toBe(sent === undefined ? FAILED : undefined)
  jest.useRealTimers()
})

test('an id from outside never leads to another call', async () => {
  const requests = answerRequests({})
  // Left unescaped, the slashes and dots would climb to another path, and the question mark would
  // turn the rest into a query.
  const id = '1/../../messages/7?a='
  const writes = [
    userService.selectVoice(id),
    userService.deleteVoiceRecord(id),
    userService.selectSignature(id),
    userService.deleteSignatureRecord(id),
    portraitService.setFavorite(id, true),
    portraitService.setDefault(id),
    portraitService.archiveSuggestion(id),
    portraitService.deleteHistory(id),
  ]
  // Whether these calls succeed doesn't matter here, only which paths they ask for.
  await Promise.allSettled(writes)
  expect(requests).toHaveLength(writes.length)
  for (const { call } of requests) expect(call).toContain('/1%2F..%2F..%2Fmessages%2F7%3Fa%3D')
})
