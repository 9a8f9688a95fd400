/*
 * Checks the way of a local file to the server: what is left alone, how videos and photos are made
 * smaller, which failures are tried again, and in whose name a file is sent. The device functions
 * are mocked, so a test steers file sizes, video lengths and server answers, and reads from the
 * calls of `send` what would have left the phone. Time is faked, because the waits between tries
 * last seconds. Most tests use a .png, which is not among the kinds of photo that get scaled.
 */
import axios from 'axios'
import { shrinkPhoto } from '@/device/media/photo'
import { compressVideo, videoSeconds } from '@/device/media/video'
import { fileSize, uploadFile } from '@/device/storage/files'
import { tokenStore } from '@/device/storage/tokenStore'
import { API_BASE_URL } from '@/services/baseUrl'
import { dropTokens, storeTokens } from '@/services/session'
import { POSTCARD_RAW_VIDEO_BYTES, uploadLocalFileFull, uploadMany } from './upload'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/photo', () => ({ shrinkPhoto: jest.fn() }))
jest.mock('@/device/media/video', () => ({ compressVideo: jest.fn(), videoSeconds: jest.fn() }))
// The other helpers stay real, among them `fileNameOf`, from which the extension in the upload
// address is derived.
jest.mock('@/device/storage/files', () => ({
  ...jest.requireActual('@/device/storage/files'),
  fileSize: jest.fn(),
  uploadFile: jest.fn(),
}))

const STORED = { url: '/uploads/1.jpg', thumbUrl: '/uploads/1_thumb.jpg', width: 20, height: 10 }
const answer = (status: number, body: unknown = STORED) => ({ status, body: JSON.stringify(body) })
const refused = (status: number, error = 'refused') => answer(status, { error })
/**
 * A body that is not JSON, as a gateway might send instead of the server's own answer.
 */
const page = (status: number) => ({ status, body: '<html>' })

const send = jest.mocked(uploadFile)
const compress = jest.mocked(compressVideo)
let sizes: Record<string, number>
const sentFiles = () => send.mock.calls.map(([uri]) => uri)

beforeEach(async () => {
  await dropTokens() // and with the session, what it has uploaded
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  sizes = {}
  // A file without an entry has an unknown size, null. It then never counts as small enough to
  // skip compression, nor as too large.
  jest.mocked(fileSize).mockImplementation(async uri => sizes[uri] ?? null)
  send.mockReset().mockResolvedValue(answer(200))
  compress.mockReset().mockResolvedValue('file:///small.mp4')
})
afterEach(() => jest.useRealTimers())

test.each(['/uploads/1.jpg', '/avatar/color?hex=a1b2c3', 'https://a.example/1.jpg'])(
  '%s needs no upload',
  async url => {
    // The reference itself comes back as `url`, with nothing known about a thumbnail or the
    // dimensions.
    expect(await uploadLocalFileFull(url)).toEqual({ url, thumbUrl: null, width: null, height: null })
    expect(send).not.toHaveBeenCalled()
  },
)

test('a file is sent in the name of the user', async () => {
  await tokenStore.set('access_token', 'a.b.c')
  // The file's name has no extension, so `bin` is sent; the dot in the folder's name must not
  // count as one.
  expect(await uploadLocalFileFull('file:///app.velu/memo')).toEqual(STORED)
  expect(send).toHaveBeenCalledWith('file:///app.velu/memo', `${API_BASE_URL}/uploads?ext=bin`, {
    'Content-Type': 'application/octet-stream',
    Authorization: 'Bearer a.b.c',
  })
})

test('a file is sent once, but again for whoever signs in next', async () => {
  const upload = () => uploadLocalFileFull('file:///a.png')
  expect([await upload(), await upload()]).toEqual([STORED, STORED])
  expect(send).toHaveBeenCalledTimes(1)
  // Results are remembered under the session and the file's address together, so a new session
  // doesn't find those of the last.
  await dropTokens()
  await upload()
  expect(send).toHaveBeenCalledTimes(2)
})

describe('videos', () => {
  // The budget of 544,000,000 bits is divided by the length, less 128,000 for sound, and capped at
  // 5,000,000. 60 seconds would allow 8,938,666 and get the cap; 300 seconds get 1,685,333. A
  // length above 36,000 is taken for milliseconds, so 300,000 counts as 300. Zero and infinity
  // can't be divided by and get the cap.
  test.each([
    ['of a minute', 60, 5_000_000],
    ['of five minutes', 300, Math.floor(544_000_000 / 300) - 128_000],
    ['measured in milliseconds', 300_000, Math.floor(544_000_000 / 300) - 128_000],
    ['without a length', 0, 5_000_000],
    ['without an end', Number.POSITIVE_INFINITY, 5_000_000],
  ])('%s get the bitrate that fits', async (_, seconds, bitrate) => {
    jest.mocked(videoSeconds).mockResolvedValue(seconds)
    await uploadLocalFileFull('file:///clip.mov')
    expect(compress).toHaveBeenCalledWith('file:///clip.mov', bitrate, 1280)
    expect(sentFiles()).toEqual(['file:///small.mp4'])
  })

  test('that are too long are refused', async () => {
    // 483 seconds is the first whole second that is refused: it leaves 998,293 bits, below the
    // least of 1,000,000, while 482 still leaves 1,000,630.
    jest.mocked(videoSeconds).mockResolvedValue(483)
    await expect(uploadLocalFileFull('file:///clip.mov')).rejects.toMatchObject({ reason: 'video_too_long' })
    expect(send).not.toHaveBeenCalled()
  })

  test('that are neither measured nor compressed go as they are, unless too large', async () => {
    jest.mocked(videoSeconds).mockRejectedValue(new Error('unreadable'))
    compress.mockRejectedValue(new Error('no codec'))
    await uploadLocalFileFull('file:///clip.mov')
    expect(sentFiles()).toEqual(['file:///clip.mov'])
    // One byte above the limit. The check comes after compression, and as that failed, it is the
    // original that is measured.
    sizes['file:///large.mov'] = 79_000_001
    await expect(uploadLocalFileFull('file:///large.mov')).rejects.toMatchObject({ reason: 'too_large' })
  })

  test('of postcards go as they were recorded while they are small', async () => {
    // Exactly at the limit still counts as small, so the recording is neither measured nor
    // compressed.
    sizes['file:///clip.mov'] = POSTCARD_RAW_VIDEO_BYTES
    await uploadLocalFileFull('file:///clip.mov', { keepVideoUnderBytes: POSTCARD_RAW_VIDEO_BYTES })
    expect(sentFiles()).toEqual(['file:///clip.mov'])
  })
})

// The original weighs 1000 bytes: 900 is a gain, and an equal 1000 is not, so the original goes. A
// .png is never scaled, whatever the result would weigh.
test.each([
  ['smaller', 'file:///a.jpg', 900, 'file:///scaled.jpg'],
  ['not smaller', 'file:///a.jpg', 1000, 'file:///a.jpg'],
  ['of another kind', 'file:///a.png', 900, 'file:///a.png'],
])('a scaled photo is sent when it helps: %s', async (_, uri, scaledSize, sent) => {
  jest.mocked(shrinkPhoto).mockResolvedValue({ uri: 'file:///scaled.jpg', width: 2048, height: 1536 })
  sizes = { 'file:///a.jpg': 1000, 'file:///scaled.jpg': scaledSize }
  await uploadLocalFileFull(uri)
  expect(sentFiles()).toEqual([sent])
})

describe('answers', () => {
  // Each row gives the answers in order, the waits between them, and the stored result or the
  // error's message. A body that can't be read is tried again even with status 403 or 404, since
  // it is parsed before the status is judged. A 413 is judged before that, so its page ends the
  // upload at once, as does a refusal below 500.
  test.each([
    ['a busy server', [refused(503), refused(503), answer(200)], [1500, 3000], STORED],
    ['a broken answer', [page(200), answer(200, {}), answer(200)], [1500, 3000], STORED],
    ["a gateway's pages", [page(403), page(404), answer(200)], [1500, 3000], STORED],
    ['a server that stays busy', [refused(503), refused(503), refused(503)], [1500, 3000], 'upload_failed_503'],
    ['a file that is too large', [page(413)], [], 'upload_too_large'],
    ['a file without content', [refused(400, 'empty_file')], [], 'upload_empty_file'],
    ['an ended session', [refused(401)], [], 'upload_failed_401'],
  ])('%s', async (_, answers, waits, end) => {
    for (const given of answers) send.mockResolvedValueOnce(given)
    // The handler is attached at once: a rejection while the clock is being moved would otherwise
    // go unhandled.
    const result = uploadLocalFileFull('file:///a.png').catch(error => error.message)
    // One millisecond before the end of each wait there has been no further try; the last
    // millisecond sets it off.
    for (const [tries, ms] of waits.entries()) {
      await jest.advanceTimersByTimeAsync(ms - 1)
      expect(send).toHaveBeenCalledTimes(tries + 1)
      await jest.advanceTimersByTimeAsync(1)
    }
    expect(await result).toEqual(end)
    expect(send).toHaveBeenCalledTimes(answers.length)
  })
})

// `meanwhile` runs while the first try is under way. In the second row the session is no longer
// the one that the upload began with, so no second request may carry the new user's token.
test.each([
  ['a file is sent again with a new token', async () => {}, STORED, ['Bearer a.old.c', 'Bearer a.new.c']],
  [
    'but not in the name of somebody who has signed in meanwhile',
    () => storeTokens('a.theirs.c', 'their refresh'),
    'upload_failed_401',
    ['Bearer a.old.c'],
  ],
])('when the hour of the session is over, %s', async (_, meanwhile, end, sent) => {
  await storeTokens('a.old.c', 'refresh')
  // Stands in for the request that renews the token; the files themselves don't go through axios.
  const renew = jest.spyOn(axios, 'post').mockResolvedValue({ status: 200, data: { token: 'a.new.c' } })
  send.mockImplementationOnce(async () => {
    await meanwhile()
    return refused(401, 'unauthorized')
  })
  expect(await uploadLocalFileFull('file:///a.png').catch(error => error.message)).toEqual(end)
  expect(send.mock.calls.map(([, , headers]) => headers.Authorization)).toEqual(sent)
  renew.mockRestore()
})

test('of many files, those that fail are left out and counted; only they are sent again', async () => {
  // Files go one after the other, so this refusal meets the first. A 400 is not tried again, which
  // leaves the usual answer for the last file.
  send.mockResolvedValueOnce(refused(400))
  const files = ['file:///a.png', '', '/uploads/0.jpg', 'file:///b.png']
  // The empty entry is dropped without counting as failed, and the path that the server already
  // holds is kept without a request.
  expect(await uploadMany(files)).toEqual({ urls: ['/uploads/0.jpg', '/uploads/1.jpg'], failed: 1 })
  // This forgets the calls but keeps the usual answer, so the first file now succeeds. The last
  // one is remembered from the first round and not sent again.
  send.mockClear()
  expect(await uploadMany(files)).toMatchObject({ failed: 0 })
  expect(sentFiles()).toEqual(['file:///a.png'])
})
