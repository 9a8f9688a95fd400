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
  // A photo that was cut short is still shown, and its notes come first.
  const photo = sharp(file, { failOn: 'none', animated: true })
  const { exif, xmp } = await photo.metadata().catch(() => ({ exif: undefined, xmp: undefined }))
  if (!GPS_ENTRY.some(entry => exif?.includes(entry, 0, 'hex')) && !xmp?.includes('GPS')) return null
  try {
    return await photo.autoOrient().keepIccProfile().jpeg({ quality: PHOTO_QUALITY, force: false }).toBuffer()
  } catch {
    // Not every picture can be written anew, such as a HEIC or a turned animation.
    return blanked(await readFile(file), [exif, xmp])
  }
}

function blanked(picture: Buffer, notes: (Buffer | undefined)[]) {
  for (const note of notes) {
    const at = note ? picture.indexOf(note) : -1
    if (note && at >= 0) picture.fill(0, at, at + note.length)
  }
  return picture
}

/** Needs no `ffmpeg`, so a video is taken on any machine. */
export async function videoWithoutPosition(file: string): Promise<Uint8Array | null> {
  const video = await readFile(file)
  const wipe = video.toString('hex', 0, 4) === WEBM_START ? wipeTags : wipeNotes
  return wipe(video) ? video : null
}
