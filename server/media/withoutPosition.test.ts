import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { ffmpeg, writeClip } from '@/scripts/ffmpeg'
import { type TestService, testService } from '@/server/testing'
import { mediaFile, storeMedia } from './store'

let running: TestService
let userId: string
beforeAll(async () => {
  running = await testService()
  userId = (await running.signIn('01012345678')).user.id
})
afterAll(() => running.close())

/** The file that a reader gets. */
const stored = async (ending: string, content: Buffer) =>
  mediaFile(running.service, (await storeMedia(running.service, userId, ending, content)).path)

test.each([
  ['an MP4 note', 'mp4', []],
  ['a QuickTime note, as Android writes it', 'mov', []],
  ['a list of keys before the pictures', 'mov', ['-movflags', 'use_metadata_tags+faststart']],
  ['the tags of a WebM', 'webm', ['-deadline', 'realtime']],
  ['a WebM written as it is recorded', 'webm', ['-deadline', 'realtime', '-live', '1']],
])('a video is kept whole, without the position in %s', async (_, ending, form) => {
  const source = join(running.service.mediaFolder, 'source.mp4')
  const clip = join(running.service.mediaFolder, `clip.${ending}`)
  writeClip(source, 2)
  ffmpeg('-i', source, '-metadata', 'location=+38.19+128.60/', ...form, clip)
  const file = await stored(ending, readFileSync(clip))

  const tellsPosition = (video: string) => ffmpeg('-i', video, '-f', 'ffmetadata', '-').includes('+38.1')
  expect([clip, file].map(tellsPosition)).toEqual([true, false])
  expect(readFileSync(file).includes('+38.19')).toBe(false)
  const played = (video: string) => ffmpeg('-i', video, '-f', 'md5', '-').toString()
  expect(played(file)).toBe(played(clip))
})

test.each(['jpeg', 'png', 'webp'] as const)('a %s photo is kept upright, without the position', async format => {
  const photo = sharp({ create: { width: 60, height: 40, channels: 3, background: 'teal' } })
    .withMetadata({ orientation: 6 })
    .withExifMerge({ IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '38/1 12/1 0/1' } })
  const kept = await sharp(await stored(format, await photo.toFormat(format).toBuffer())).metadata()
  expect([kept.format, kept.exif, kept.width, kept.height]).toEqual([format, undefined, 40, 60])
})
