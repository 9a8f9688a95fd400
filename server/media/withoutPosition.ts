import { readFile } from 'node:fs/promises'
import sharp from 'sharp'
import { wipeNotes } from '@/formats/mp4Notes'
import { wipeTags } from '@/formats/webmNotes'

// A camera notes in its files where they were taken, often the writer's home. Each of these gives the file without
// that, or null for one that can stay as it came.

const PHOTO_QUALITY = 90
/** The number of the EXIF entry that leads to the position, in both byte orders. */
const GPS_ENTRY = ['8825', '2588']
const WEBM_START = '1a45dfa3'

export async function photoWithoutPosition(file: string): Promise<Uint8Array | null> {
  const photo = sharp(file, { failOn: 'error', animated: true })
  const { exif, xmp } = await photo.metadata()
  if (!GPS_ENTRY.some(entry => exif?.includes(entry, 0, 'hex')) && !xmp?.includes('GPS')) return null
  return photo.autoOrient().keepIccProfile().jpeg({ quality: PHOTO_QUALITY, force: false }).toBuffer()
}

/** Needs no `ffmpeg`, so a video is taken on any machine. */
export async function videoWithoutPosition(file: string): Promise<Uint8Array | null> {
  const video = await readFile(file)
  const wipe = video.toString('hex', 0, 4) === WEBM_START ? wipeTags : wipeNotes
  return wipe(video) ? video : null
}
