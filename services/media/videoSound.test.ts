/*
 * Checks both ways of telling whether a video has sound, and how the hook repeats the question.
 * Storage is one small file in memory, and requests get prepared answers. Fake timers let the
 * waits between asks pass at once.
 */
import { act } from '@testing-library/react-native'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useVideoHasAudio, videoHasAudio } from './videoSound'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/storage/files', () => {
  // The second box spans 0x18 = 24 bytes, up to the end: size and name take 8, `hdlr` 4, the zeros
  // 8 and `soun` 4.
  const file = Buffer.from('\0\0\0\x08ftyp\0\0\0\x18moovhdlr\0\0\0\0\0\0\0\0soun')
  return {
    fileSize: async (uri: string) => (uri.endsWith('gone.mp4') ? null : file.length),
    readFileRange: async (_: string, offset: number, length: number) => file.subarray(offset, offset + length),
  }
})

const ASK = 'GET /media/has-audio'
const UPLOADED = `${API_BASE_URL}/uploads/a1.mp4`

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['file:///a.mp4', true],
  ['file:///gone.mp4', null],
  [UPLOADED, false],
  ['https://other.example/a.mp4', null],
  [`${API_BASE_URL}/uploads/../a.mp4`, null],
])('whether %s has sound: %s', async (uri, answer) => {
  // The service would say false, so a local file's true can only come from its bytes.
  answerRequests({ [ASK]: { audio: false } })
  expect(await videoHasAudio(uri)).toBe(answer)
})

test.each([
  ['comes at the third time', [refusal(503, 'unavailable'), {}, { audio: true }], 3, true],
  ['never comes', [], 4, false],
])('two views share the asking for an answer that %s', async (_, answers, asks, hasAudio) => {
  const requests = answerRequests({ [ASK]: () => answers.shift() ?? {} })
  const { result } = renderQueryHook(() => [useVideoHasAudio(UPLOADED), useVideoHasAudio(UPLOADED)])
  // The waits add up to 3 + 8 + 20 = 31 s, so by now the first ask and its three repeats are over.
  await act(() => jest.advanceTimersByTimeAsync(120_000))
  expect(result.current).toEqual([hasAudio, hasAudio])
  expect(requests.filter(({ call }) => call === ASK)).toHaveLength(asks)
})
