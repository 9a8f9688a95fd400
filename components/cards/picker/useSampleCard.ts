/*
 * Merges a card's spec with its sample letter, then adds fixed photos, the latest narration video
 * and the signed-in user's avatar and signature. The fields written after the two spreads win over
 * whatever card and sample hold under the same names. The hook doesn't wait for the narration
 * query: until that has data, the card is returned with its URL made from undefined.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { CardStageData } from '@/components/cards/viewer/cardStageData'
import type { CardEvent } from '@/data/cards/cardEvents'
import { usualPortrait } from '@/domain/letters/narration'
import type { CardSpec } from '@/domain/records/letters/card'
import { formatWrittenAt } from '@/domain/time/dateTexts'
import { API_BASE_URL } from '@/services/baseUrl'
import { ENDPOINTS } from '@/services/endpoints'
import { latestNarrationQuery } from '@/services/media/latestNarration'
import { toAbsolute } from '@/services/media/mediaPaths'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'

const UPRIGHT = 657 / 900
const WIDE = 900 / 657
const SAMPLE_PHOTOS = Object.entries({
  'happy_day-0-p1': UPRIGHT,
  'happy_day-2-p0': WIDE,
  'happy_day-2-p2': UPRIGHT,
  'happy_day-1-p0': WIDE,
  'happy_day-3-p1': UPRIGHT,
  'happy_day-4-p0': WIDE,
  'happy_day-0-p0': UPRIGHT,
}).map(([id, ratio]) => ({ uri: `${API_BASE_URL}${ENDPOINTS.samplePhotos}/${id}.jpg`, ratio }))

/** A card as it would arrive from the user, with a sample letter and sample photos in it. */
export function useSampleCard(card: CardSpec, sample: CardEvent['sample']): CardStageData {
  const user = useAuthStore(store => store.user)
  const { data: videoUrl } = useQuery(latestNarrationQuery)
  // Kept from the first render, so that the signed time and the postmark agree and don't move on
  // when the hook renders again.
  const [now] = useState(() => new Date())
  return {
    ...card,
    ...sample,
    photos: SAMPLE_PHOTOS,
    narrationUrl: toAbsolute(videoUrl),
    narrationPoster: toAbsolute(usualPortrait(user)) || meAvatar(user),
    signText: `${formatWrittenAt(now.toISOString())}에\n내가`,
    signature: user?.signature,
    postmarkDate: now,
    seed: card.event,
    fromLabel: '내가',
    fromAvatar: meAvatar(user),
  }
}
