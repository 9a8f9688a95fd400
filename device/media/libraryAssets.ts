import { Album, Asset, AssetField, MediaType, Query } from 'expo-media-library'
import { whileHeld } from '@/device/system/whileHeld'

/** A photo or video of the phone's library. */
export type LibraryAsset = {
  id: string
  /** Good for showing it; what reads its bytes takes `libraryFileOf`. */
  uri: string
  name: string
  /** In ms; null when the file doesn't say. */
  takenAt: number | null
  durationSec: number | null
  isScreenshot: boolean
}
export type LibraryKind = 'photo' | 'video'
export type Position = { lat: number; lon: number }
/** The times are in ms, `from` included and `to` not. With either, what has no time is left out. */
export type LibrarySpan = { limit: number; from?: number; to?: number; oldestFirst?: boolean }

// Android marks no screenshots, but names them.
const SCREENSHOT = /screenshot|스크린샷/i
const SCREENSHOT_ALBUMS = ['Screenshots', '스크린샷']

const queryOf = (kind: LibraryKind) =>
  new Query().eq(AssetField.MEDIA_TYPE, kind === 'photo' ? MediaType.IMAGE : MediaType.VIDEO)

const rowsOf = (query: Query) => whileHeld(query, () => query.exeForMetadata())

async function read(query: Query, { limit, from, to, oldestFirst = false }: LibrarySpan): Promise<LibraryAsset[]> {
  if (from !== undefined) query.gte(AssetField.CREATION_TIME, Math.round(from))
  if (to !== undefined) query.lt(AssetField.CREATION_TIME, Math.round(to))
  const rows = await rowsOf(query.orderBy({ key: AssetField.CREATION_TIME, ascending: oldestFirst }).limit(limit))
  return rows.map(({ id, filename, creationTime, duration }) => ({
    id,
    uri: id,
    name: filename ?? '',
    takenAt: creationTime,
    durationSec: duration ? duration / 1000 : null,
    isScreenshot: SCREENSHOT.test(filename ?? ''),
  }))
}

/** Newest first. Fails without the permission. */
export const readLibrary = async (kind: LibraryKind, span: LibrarySpan) => read(queryOf(kind), span)

const titledAlbums = async () =>
  Promise.all((await Album.getAll()).map(async album => ({ album, title: await album.getTitle() })))

/** Newest first: from their album, or else from among the newest photos. */
export async function readScreenshots(limit: number): Promise<LibraryAsset[]> {
  const albumFinders = [
    ...SCREENSHOT_ALBUMS.map(title => () => Album.get(title)),
    async () => (await titledAlbums()).find(({ title }) => SCREENSHOT.test(title))?.album,
  ]
  for (const findAlbum of albumFinders) {
    const found = await findAlbum()
      .then(album => (album ? read(queryOf('photo').album(album), { limit }) : []))
      .catch(() => [])
    if (found.length > 0) return found
  }
  return (await readLibrary('photo', { limit })).filter(({ isScreenshot }) => isScreenshot)
}

export const libraryFileOf = ({ id }: LibraryAsset): Promise<string> =>
  whileHeld(new Asset(id), asset => asset.getUri())

/** Where it was taken; null also when that can't be read. */
export async function positionOf({ id }: LibraryAsset): Promise<Position | null> {
  const found = await whileHeld(new Asset(id), asset => asset.getLocation()).catch(() => null)
  // What stands there once the system has blanked the place.
  return found && (found.latitude || found.longitude) ? { lat: found.latitude, lon: found.longitude } : null
}

/** False only for a picture that is known to be a download or the like: it has notes, and they name no camera. */
export async function looksCameraShot(asset: LibraryAsset): Promise<boolean> {
  if (await positionOf(asset)) return true
  const notes = await whileHeld(new Asset(asset.id), photo => photo.getExif()).catch(() => null)
  return !notes || Object.keys(notes).length === 0 || Boolean(notes.Make || notes.Model)
}

/** How much the library holds, to find out why nothing could be made of it. */
export async function libraryCounts(albumLimit: number) {
  const count = async (query: Query) => (await rowsOf(query)).length
  const albums = (await titledAlbums()).slice(0, albumLimit)
  return {
    totalPhotos: await count(queryOf('photo')),
    totalVideos: await count(queryOf('video')),
    albums: await Promise.all(
      albums.map(async ({ album, title }) => `${title}:${await count(new Query().album(album))}`),
    ),
  }
}
