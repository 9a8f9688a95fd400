/*
 * Answers the photo library's questions from a fixed list of pictures and one video. Their times
 * are worked out from the current date when the module loads, and positions stay with the entries
 * until they are looked up by id. Reading filters by time, sorts and then cuts to the limit, and
 * the screenshots are drawn from that same reading.
 */
import type * as phone from './libraryAssets'

type Played = phone.LibraryAsset & { takenAt: number; position?: phone.Position }

/** Counted back from today, so that the library never grows old. */
function ago(days: number, hour: number, minute = 0) {
  const now = new Date()
  // A day below 1 rolls back into earlier months: 40 days before 10 March is counted as day −30,
  // which Date resolves by itself. The hour is local time.
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days, hour, minute).getTime()
}
/**
 * setUTCFullYear returns the new time in ms, with month, day and hour kept.
 */
const yearsAgo = (years: number) => new Date().setUTCFullYear(new Date().getUTCFullYear() - years)

const picture = (name: string, takenAt: number, lat?: number, lon?: number): Played => ({
  id: name,
  uri: `${location.origin}/library/${name}`,
  name,
  takenAt,
  durationSec: null,
  isScreenshot: name.startsWith('screenshot'),
  position: lat && lon ? { lat, lon } : undefined,
})

// A browser has no photo library. These stand in for one; scripts/pictures draws them.
const LIBRARY: Record<phone.LibraryKind, Played[]> = {
  photo: [
    picture('screenshot-mother.png', ago(1, 21, 14)),
    picture('screenshot-friend.png', ago(2, 23, 2)),
    picture('screenshot-father.png', ago(4, 19, 40)),
    picture('screenshot-colleague.png', ago(6, 18, 25)),
    picture('screenshot-weather.png', ago(7, 8, 5)),
    picture('coffee.jpg', ago(3, 15), 37.5447, 127.0557),
    picture('cat.jpg', ago(12, 11)),
    picture('beach.jpg', ago(40, 18, 5), 33.394, 126.2397),
    picture('lighthouse.jpg', ago(40, 18, 45), 33.3965, 126.243),
    picture('cake.jpg', ago(75, 20)),
    picture('camping.jpg', ago(130, 22), 37.8315, 127.5097),
    picture('picnic.jpg', ago(210, 13), 37.5284, 126.9336),
    picture('snowman.jpg', ago(320, 10)),
    picture('hanok.jpg', ago(480, 16), 35.815, 127.153),
    picture('mountain.jpg', ago(700, 6), 38.1195, 128.4655),
    picture('blossoms.jpg', yearsAgo(3), 35.1492, 128.6597),
  ],
  video: [
    {
      ...picture('practice-narration.mp4', ago(20, 17)),
      uri: `${process.env.EXPO_PUBLIC_API_URL || `${location.origin}/api`}/uploads/practice-narration.mp4`,
      durationSec: 10,
    },
  ],
}

/**
 * Without bounds everything from 1970 on passes. The filter makes a new array, so sorting it
 * leaves LIBRARY in its own order.
 */
export const readLibrary: typeof phone.readLibrary = async (kind, { limit, from = 0, to = Infinity, oldestFirst }) =>
  LIBRARY[kind]
    .filter(({ takenAt }) => takenAt >= from && takenAt < to)
    .sort((a, b) => (oldestFirst ? a.takenAt - b.takenAt : b.takenAt - a.takenAt))
    .slice(0, limit)

/**
 * The limit counts photos before the screenshots are sifted out: 3 gives two of them, as
 * coffee.jpg is the third newest.
 */
export const readScreenshots: typeof phone.readScreenshots = async limit =>
  (await readLibrary('photo', { limit })).filter(({ isScreenshot }) => isScreenshot)

export const libraryFileOf: typeof phone.libraryFileOf = async ({ uri }) => uri

/**
 * Null for a photo listed without coordinates, and for a video, which isn't looked up here.
 */
export const positionOf: typeof phone.positionOf = async asset =>
  LIBRARY.photo.find(({ id }) => id === asset.id)?.position ?? null

export const looksCameraShot: typeof phone.looksCameraShot = async ({ isScreenshot }) => !isScreenshot

export const libraryCounts: typeof phone.libraryCounts = async () => ({
  totalPhotos: LIBRARY.photo.length,
  totalVideos: LIBRARY.video.length,
  albums: [],
})
