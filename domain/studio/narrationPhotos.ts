import type { Portrait, PortraitCandidate } from '@/domain/records/account/portrait'
import type { SendKind } from '@/domain/records/letters/delivery'

/** The photos that a narration video may show; `current` is the address of the one it shows unless asked otherwise. */
export type NarrationPhotoChoice = { current: string; items: PortraitCandidate[] }

type Portraits = Pick<Portrait, 'portraitUrl' | 'portraitCasualUrl' | 'narrationPortraitMode'> & {
  history: (PortraitCandidate & { style?: string })[]
  favorites?: string[]
}

function isCasualFor({ narrationPortraitMode: mode, portraitUrl, portraitCasualUrl }: Portraits, when: SendKind) {
  if (mode === 'casual') return Boolean(portraitCasualUrl)
  if (mode === 'formal') return !portraitUrl
  return when !== 'after'
}

/** Null when no photo can be used. Where favourites are kept, only they count, even when there are none. */
export function pickNarrationPhotos(
  portraits: Portraits | undefined,
  when: SendKind = 'now',
): NarrationPhotoChoice | null {
  if (!portraits) return null
  const { history, favorites } = portraits
  if (favorites) {
    const items = favorites.flatMap(id => history.find(photo => photo.id === id) ?? [])
    return items[0] ? { current: items[0].url, items } : null
  }

  const isCasual = isCasualFor(portraits, when)
  const current = isCasual ? portraits.portraitCasualUrl : portraits.portraitUrl
  if (!current) return null
  const items = history.filter(({ style }) => (style === 'casual') === isCasual)
  return {
    current,
    items: items.some(({ url }) => url === current) ? items : [{ id: 'current', url: current }, ...items],
  }
}
