import { rmSync } from 'node:fs'
import { rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { putInPlace } from '@/server/core/putInPlace'
import { Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { photoWithoutPosition, videoWithoutPosition } from './withoutPosition'

const THUMB_SIDE_PX = 480

const ENDINGS = {
  photo: ['jpg', 'jpeg', 'png', 'webp', 'gif', 'heic', 'heif', 'avif', 'bmp'],
  video: ['mp4', 'mov', 'm4v', 'webm', 'avi', '3gp'],
  audio: ['m4a', 'aac', 'mp3', 'wav', 'ogg', 'caf'],
}
/** For anything else: it is kept, but served as mere bytes, so that nothing uploaded can run as a page or a script. */
const OTHER_ENDING = 'bin'

type MediaType = keyof typeof ENDINGS | 'other'

/** One uploaded file, as the app and the letters know it. */
export type StoredMedia = {
  /** "/uploads/…", also its address below the API. */
  path: string
  userId: string
  type: MediaType
  bytes: number
  width: number | null
  height: number | null
  data: { thumbUrl: string | null }
}

export const typeOf = (ending: string) =>
  (Object.keys(ENDINGS) as (keyof typeof ENDINGS)[]).find(type => ENDINGS[type].includes(ending)) ?? 'other'

/** The size of a picture as it is seen, with a thumbnail; null for what can't be read as a picture. */
async function readPicture(file: string) {
  try {
    // Many phones write photos with small flaws, which show nowhere.
    const picture = sharp(file, { failOn: 'error' }).autoOrient()
    const { format, autoOrient } = await picture.metadata()
    if (!ENDINGS.photo.includes(format)) return null
    const thumb = await picture
      .resize(THUMB_SIDE_PX, THUMB_SIDE_PX, { fit: 'inside', withoutEnlargement: true })
      .flatten({ background: 'white' })
      .jpeg({ quality: 80 })
      .toBuffer()
    return { ending: format, width: autoOrient.width, height: autoOrient.height, thumb }
  } catch {
    return null
  }
}

/** Where the file of an "/uploads/…" path lies. */
export const mediaFile = ({ mediaFolder }: Service, path: string) => join(mediaFolder, path.slice('/uploads/'.length))

/** What is known of an uploaded file; null for a path that names none of this user's. */
export const mediaOf = ({ db }: Service, userId: string, path: string) =>
  db.one<StoredMedia>('select * from media where path = ? and userId = ?', path, userId)

/** Keeps a file under a name of the service's own making, and without the camera's position. A stream goes to disk as it comes. */
export async function storeMedia(
  service: Service,
  userId: string,
  givenEnding: string,
  content: Uint8Array | AsyncIterable<Uint8Array>,
): Promise<StoredMedia> {
  const { db, mediaFolder } = service
  const name = newId()
  // Hidden from readers until it is whole.
  const arriving = join(mediaFolder, `.${name}`)
  const arrivingThumb = `${arriving}_thumb`
  try {
    await writeFile(arriving, content)
    const { size } = await stat(arriving)
    if (size === 0) throw new Refusal(400, 'empty_file')

    const givenType = typeOf(givenEnding)
    const mayBePicture = givenType === 'photo' || givenType === 'other'
    const picture = mayBePicture ? await readPicture(arriving) : null
    if (picture) await writeFile(arrivingThumb, picture.thumb)
    const isPhoto = givenType === 'photo' || picture
    const wiped =
      givenType === 'video' ? await videoWithoutPosition(arriving) : isPhoto && (await photoWithoutPosition(arriving))
    if (wiped) await writeFile(arriving, wiped)

    const ending = givenType === 'other' ? (picture?.ending ?? OTHER_ENDING) : givenEnding
    const thumbUrl = picture && `/uploads/${name}_thumb.jpg`
    const media: StoredMedia = {
      path: `/uploads/${name}.${ending}`,
      userId,
      type: typeOf(ending),
      bytes: wiped?.length ?? size,
      width: picture?.width ?? null,
      height: picture?.height ?? null,
      data: { thumbUrl },
    }
    // The record first: on a full disk it is refused, and then no file stays behind.
    db.put('media', media)
    if (thumbUrl) await putInPlace(arrivingThumb, mediaFile(service, thumbUrl))
    await putInPlace(arriving, mediaFile(service, media.path))
    return media
  } finally {
    for (const file of [arriving, arrivingThumb]) await rm(file, { force: true })
  }
}

/** Deletes a file that nothing refers to. */
export function dropMedia(service: Service, { path, data }: StoredMedia) {
  const { db } = service
  db.run('delete from media where path = ?', path)
  db.afterCommit(() => {
    for (const stored of [path, data.thumbUrl]) if (stored) rmSync(mediaFile(service, stored), { force: true })
  })
}
