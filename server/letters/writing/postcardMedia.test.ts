import { createReadStream, readFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { ffmpeg, GREY_PER_SEC, writeClip } from '@/scripts/ffmpeg'
import { mediaFile, storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'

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

test('a video is cut to its stretch, once, and keeps its sound but not its position', async () => {
  const { message } = (await savePostcard(3.5, 2)).body
  const [video] = message.attachments
  const file = mediaFile(running.service, video.url)
  expect(secondsIn(file).join('')).toBe('33333444444444455555')
  expect((await user.call('GET', `/media/has-audio?url=${video.url}`)).body.audio).toBe(true)
  const holdsPosition = (path: string) => readFileSync(mediaFile(running.service, path)).includes('loci')
  expect([url, video.url].map(holdsPosition)).toEqual([true, false])

  const edited = await user.call('PATCH', `/messages/${message.id}`, { attachments: [video] })
  expect(edited.body.message.attachments).toEqual([video])
})

test('a stretch past the end of the clip is refused', async () => {
  expect((await savePostcard(20, 5)).body.error).toBe('postcard_video_trim_failed')
  expect(await letters(user)).toEqual([])
})

function withoutFfmpeg<Result>(work: () => Promise<Result>) {
  const { PATH } = process.env
  process.env.PATH = running.service.mediaFolder
  return work().finally(() => Object.assign(process.env, { PATH }))
}

test('a machine that cannot cut says so', async () => {
  const { body } = await withoutFfmpeg(() => savePostcard(0, 5))
  expect(body.error).toBe('postcard_video_trim_unavailable')
})

/** Sends a postcard with that front, and gives the file that its receiver gets. */
async function received(type: 'photo' | 'video', ending: string, content: Buffer) {
  const { path } = await storeMedia(running.service, user.user.id, ending, content)
  const reader = await member(running, '01087654321', '지수')
  const attachments = [{ id: 'media-0', type, url: path, sizeBytes: 0, duration: 2 }]
  const person = await personOf(user, { name: '지수', phone: '01087654321' })
  await withoutFfmpeg(() => send(user, [person], { postcard: { place: '속초' }, attachments }))
  const postcard = (await mailbox(reader)).find((letter: { postcard?: object }) => letter.postcard)
  return mediaFile(running.service, postcard.gallery[0])
}

test.each([
  ['an MP4 note', 'mp4', []],
  ['a QuickTime note, as Android writes it', 'mov', []],
  ['a list of keys before the pictures', 'mov', ['-movflags', 'use_metadata_tags+faststart']],
])('a short video arrives whole, without the position in %s', async (_, ending, form) => {
  const clip = join(running.service.mediaFolder, `short.${ending}`)
  ffmpeg('-i', mediaFile(running.service, url), '-t', '2', '-metadata', 'location=+38.19+128.60/', ...form, clip)
  const file = await received('video', ending, readFileSync(clip))
  const tellsPosition = (video: string) => ffmpeg('-i', video, '-f', 'ffmetadata', '-').includes('+38.1')
  expect([clip, file].map(tellsPosition)).toEqual([true, false])
  expect(readFileSync(file).includes('+38.19')).toBe(false)
  expect(secondsIn(file)).toEqual(secondsIn(clip))
})

test('a photo arrives upright, without the position', async () => {
  const photo = sharp({ create: { width: 60, height: 40, channels: 3, background: 'teal' } })
    .withMetadata({ orientation: 6 })
    .withExifMerge({ IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '38/1 12/1 0/1' } })
  const { exif, width, height } = await sharp(await received('photo', 'jpg', await photo.jpeg().toBuffer())).metadata()
  expect({ exif, width, height }).toEqual({ exif: undefined, width: 40, height: 60 })
})
