/*
 * Checks how still frames of videos are made, shared and remembered, with `videoFrame` mocked so
 * that no decoder runs. The module keeps its frames from one test to the next, so each test uses
 * video names of its own.
 */
import { videoFrame } from '@/device/media/video'
import { cachedPoster, getPoster } from './videoPoster'

jest.mock('@/device/media/video', () => ({ videoFrame: jest.fn() }))
const frame = jest.mocked(videoFrame)

afterEach(() => frame.mockReset())

test('a frame is made once, and then there at once', async () => {
  frame.mockResolvedValue('file:///once.jpg')
  expect(cachedPoster('once.mp4', 800, 0.6)).toBeNull()
  // The second call comes while the first is still at work and must get the same promise, not
  // start another frame.
  expect(await Promise.all([getPoster('once.mp4', 800, 0.6), getPoster('once.mp4', 800, 0.6)])).toEqual(
    Array(2).fill('file:///once.jpg'),
  )
  expect(cachedPoster('once.mp4', 800, 0.6)).toBe('file:///once.jpg')
  expect(frame).toHaveBeenCalledTimes(1)
})

test('no more than two are made at a time', async () => {
  let working = 0
  let most = 0
  frame.mockImplementation(async uri => {
    working++
    most = Math.max(most, working)
    // Keeps each job open for a while, so that jobs running side by side are counted together.
    await new Promise(setImmediate)
    working--
    return uri
  })
  const videos = ['a', 'b', 'c', 'd', 'e']
  expect(await Promise.all(videos.map(uri => getPoster(uri)))).toEqual(videos)
  expect(most).toBe(2)
})

test('a short clip gives its first frame; one that gives none is tried anew', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const beyondEnd = new Error('beyond the end')
  // The frame at 800 ms fails, and the one at 0 takes its place.
  frame.mockRejectedValueOnce(beyondEnd).mockResolvedValueOnce('file:///first.jpg')
  expect(await getPoster('short.mp4', 800)).toBe('file:///first.jpg')
  expect(frame.mock.calls.map(([, atMs]) => atMs)).toEqual([800, 0])

  // Now the fallback fails too. The null is not remembered, so the next call starts afresh.
  frame.mockRejectedValue(beyondEnd)
  expect(await getPoster('broken.mp4')).toBeNull()
  expect(warn).toHaveBeenCalledWith('[videoPoster] 썸네일 생성 실패:', 'beyond the end')
  frame.mockResolvedValue('file:///mended.jpg')
  expect(await getPoster('broken.mp4')).toBe('file:///mended.jpg')
})
