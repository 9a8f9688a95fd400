/*
 * Sends videos and photos that carry a position through `storeMedia` and reads back the file that
 * a reader would get. All tests share one service and one signed-in user, and write into the same
 * media folder. For the videos made by ffmpeg and for the animation, the source must be seen to
 * hold the position first, so a sample that never had one can't pass.
 */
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
  // The row's own options stand after the input and before the output, so ffmpeg applies them to
  // the clip that it writes.
  ffmpeg('-i', source, '-metadata', 'location=+38.19+128.60/', ...form, clip)
  const file = await stored(ending, readFileSync(clip))

  // Looks for fewer digits than were written, so that a rounded +38.1899 would count as well.
  const tellsPosition = (video: string) => ffmpeg('-i', video, '-f', 'ffmetadata', '-').includes('+38.1')
  expect([clip, file].map(tellsPosition)).toEqual([true, false])
  expect(readFileSync(file).includes('+38.19')).toBe(false)
  // A checksum of the decoded pictures and sound, which changes if the wiping touches either.
  const played = (video: string) => ffmpeg('-i', video, '-f', 'md5', '-').toString()
  expect(played(file)).toBe(played(clip))
})

test('a video that is cut short in its notes, or holds boxes within boxes without end, is taken', async () => {
  // The boxes claim 64 and 56 bytes, but only 22 are there. The notes are renamed to `free` and
  // zeroed in place, so the length stays.
  const cut = Buffer.from('\0\0\0\x40moov\0\0\0\x38udta+38.19', 'latin1')
  expect(readFileSync(await stored('mp4', cut), 'latin1')).toBe('\0\0\0\x40moov\0\0\0\x38free\0\0\0\0\0\0')
  // A size of 0 means "to the end of the file", so 100,000 headers of 8 bytes each lie within the
  // one before.
  const nested = Buffer.alloc(800_000, '\0\0\0\0moov')
  expect(readFileSync(await stored('mp4', nested)).equals(nested)).toBe(true)
})

const takenAtHome = (height: number, pageHeight?: number) =>
  sharp({ create: { width: 60, height, pageHeight, channels: 3, background: 'teal', noise: { type: 'gaussian' } } })
    .withMetadata({ orientation: 6 })
    .withExifMerge({ IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '38/1 12/1 0/1' } })

test('a photo that lacks its end, and an animation that is turned, lose the position too', async () => {
  const cut = (await takenAtHome(40).jpeg().toBuffer()).subarray(0, -2)
  const kept = await sharp(await stored('jpg', cut)).metadata()
  // Orientation 6 is a quarter turn: 60 by 40 as stored is 40 by 60 as seen.
  expect([kept.exif, kept.width, kept.height]).toEqual([undefined, 40, 60])

  const animation = await takenAtHome(120, 40).webp().toBuffer()
  const keptAnimation = readFileSync(await stored('webp', animation))
  const latitude = Buffer.from(Uint32Array.of(38, 1, 12, 1).buffer)
  expect([animation, keptAnimation].map(file => file.includes(latitude))).toEqual([true, false])
  expect((await sharp(keptAnimation).metadata()).pages).toBe(3)
})

test.each(['jpeg', 'png', 'webp'] as const)('a %s photo is kept upright, without the position', async format => {
  const kept = await sharp(await stored(format, await takenAtHome(40).toFormat(format).toBuffer())).metadata()
  expect([kept.format, kept.exif, kept.width, kept.height]).toEqual([format, undefined, 40, 60])
})
