/*
 * Gathers the photos or videos from which suggestions are planned: a sample spread over the
 * library's years, and what was taken on anniversary days. `poolOf` leaves out dismissed assets
 * and screenshots among photos, and checks the rest against a stored record of recent suggestions,
 * which `recordRecentlyShown` extends once a run has made its entries. A library read that fails
 * counts as an empty one.
 */
import { type LibraryAsset, type LibraryKind, type LibrarySpan, readLibrary } from '@/device/media/libraryAssets'
import { draw } from '@/domain/math/draw'
import { anniversaryDays } from '@/domain/suggestions/photoDays'
import type { Pool } from '@/domain/suggestions/photoSlots'
import { jsonDocument } from '@/stores/jsonDocument'

const BUCKETS = 6
const MIN_POOL = 30
const MAX_RECENT = 400
const LIMITS = {
  photo: { withoutSpan: 90, readPerBucket: 150, keptPerBucket: 40, perDay: 20 },
  video: { withoutSpan: 60, readPerBucket: 60, keptPerBucket: 15, perDay: 10 },
}

/** By asset id, when it was last suggested; the latest last. */
const recentlyShown = jsonDocument<Record<string, number>>('suggestion-photo-recent.json', {})

export function recordRecentlyShown(ids: string[]) {
  const earlier = Object.entries(recentlyShown.read()).filter(([id]) => !ids.includes(id))
  recentlyShown.write(Object.fromEntries([...earlier, ...ids.map(id => [id, Date.now()])].slice(-MAX_RECENT)))
}

const read = (kind: LibraryKind, span: LibrarySpan) => readLibrary(kind, span).catch(() => [])

/** Some from each stretch of the library's years, so that old days come up as well, without reading it all. */
async function sample(kind: LibraryKind) {
  const { withoutSpan, readPerBucket, keptPerBucket } = LIMITS[kind]
  const [[newest], [oldest]] = await Promise.all([
    read(kind, { limit: 1 }),
    read(kind, { limit: 1, from: 1, oldestFirst: true }),
  ])
  // Without two different times there is no span to divide, so a single plain read has to do.
  if (!newest?.takenAt || !oldest?.takenAt || newest.takenAt <= oldest.takenAt)
    return read(kind, { limit: withoutSpan })
  const start = oldest.takenAt
  // The last bucket must reach past the newest asset. With times from 1000 to 1600, 601 / 6 rounds
  // up to 101, and the last bucket runs from 1505 to 1606.
  const bucketMs = Math.ceil((newest.takenAt + 1 - start) / BUCKETS)
  const buckets = Array.from({ length: BUCKETS }, async (_, index) => {
    const from = start + index * bucketMs
    return draw(await read(kind, { limit: readPerBucket, from, to: from + bucketMs }), keptPerBucket)
  })
  return (await Promise.all(buckets)).flat()
}

/** What was suggested lately comes again only from a small library. */
export async function poolOf(kind: LibraryKind, dismissedIds: string[]): Promise<Pool<LibraryAsset>> {
  const recent = recentlyShown.read()
  const dismissed = new Set(dismissedIds)
  const isAllowed = ({ id, isScreenshot }: LibraryAsset) => !dismissed.has(id) && !(kind === 'photo' && isScreenshot)
  const isNew = (asset: LibraryAsset) => isAllowed(asset) && !(asset.id in recent)
  const sampled = await sample(kind)
  const days = await Promise.all(
    anniversaryDays(Date.now()).map(async ({ yearsAgo, ...day }) => ({
      yearsAgo,
      assets: (await read(kind, { ...day, limit: LIMITS[kind].perDay })).filter(isNew),
    })),
  )
  // With 29 new assets in the sample, the recently shown ones are let in too; with 30 they stay
  // out. Anniversaries have no such fallback.
  return {
    assets: sampled.filter(sampled.filter(isNew).length < MIN_POOL ? isAllowed : isNew),
    anniversaries: days.filter(({ assets }) => assets.length > 0),
  }
}
