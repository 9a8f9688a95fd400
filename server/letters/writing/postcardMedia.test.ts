/*
 * Saves postcards through a running test service and reads the stored cut back with ffmpeg. Before
 * each test a fresh service gets a clip whose frames carry their second as a grey level, so the
 * frames of a cut show which stretch was kept. Ranges that can't be cut are told by the error of
 * the save.
 */
import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { ffmpeg, GREY_PER_SEC, writeClip } from '@/scripts/ffmpeg'
import { mediaFile, storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import { letters, type Member, member, save } from '@/server/testMembers'

let running: TestService
let user: Member
let url: string
beforeEach(async () => {
  running = await testService()
  user = await member(running, '01012345678', '민수')
  const clip = join(running.service.mediaFolder, 'clip.mp4')
  writeClip(clip, 14)
  url = (await storeMedia(running.service, user.user.id, 'mp4', createReadStream(clip))).path
})
afterEach(() => running.close())

const savePostcard = (trimStart: number, trimLen: number) =>
  save(user, [{ id: 'self' }], {
    postcard: { place: '속초' },
    attachments: [{ id: 'media-0', type: 'video', url, sizeBytes: 0, duration: trimLen, trimStart, trimLen }],
  })

/** Which second of the whole clip each frame shows. */
const secondsIn = (file: string) =>
  [...ffmpeg('-i', file, '-vf', 'scale=1:1', '-pix_fmt', 'gray', '-f', 'rawvideo', '-')].map(grey =>
    Math.round(grey / GREY_PER_SEC),
  )

test('a video is cut to its stretch, once, and keeps its sound', async () => {
  const { message } = (await savePostcard(3.5, 2)).body
  const [video] = message.attachments
  const file = mediaFile(running.service, video.url)
  // Ten frames a second: 3.5 to 5.5 gives five frames of second 3, ten of second 4 and five of
  // second 5.
  expect(secondsIn(file).join('')).toBe('33333444444444455555')
  expect((await user.call('GET', `/media/has-audio?url=${video.url}`)).body.audio).toBe(true)

  // The stored video has lost its `trimStart`, so it passes through untouched.
  const edited = await user.call('PATCH', `/messages/${message.id}`, { attachments: [video] })
  expect(edited.body.message.attachments).toEqual([video])
})

test('a stretch past the end of the clip is refused', async () => {
  expect((await savePostcard(20, 5)).body.error).toBe('postcard_video_trim_failed')
  // The cut comes before the transaction that stores the letter.
  expect(await letters(user)).toEqual([])
})

function withoutFfmpeg<Result>(work: () => Promise<Result>) {
  const { PATH } = process.env
  // No ffmpeg lies in this folder, so starting it ends in ENOENT. The old path returns only once
  // the work has settled, also when it fails.
  process.env.PATH = running.service.mediaFolder
  return work().finally(() => Object.assign(process.env, { PATH }))
}

test('a machine that cannot cut says so', async () => {
  const { body } = await withoutFfmpeg(() => savePostcard(0, 5))
  expect(body.error).toBe('postcard_video_trim_unavailable')
})
