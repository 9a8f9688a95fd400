import type { PhotoMatchCorrection } from '@/domain/records/letters/draft'
import { addConfirmedShot, type ConfirmedShot, matchOutcomeOf } from '@/domain/suggestions/photoMatch'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { jsonDocument } from '@/stores/jsonDocument'

const MAX_CORRECTIONS = 300

/** By asset id, whom the user wrote to with that picture. Like the shots, it never leaves the device. */
export const corrections = jsonDocument<Record<string, string>>('suggestion-photo-corrections.json', {})
export const confirmedShots = jsonDocument<ConfirmedShot[]>('suggestion-photo-confirmed.json', [])

/** Learns from a saved letter whom its suggested pictures are about. */
export function recordPhotoMatchOutcome(match: PhotoMatchCorrection, finalRecipientIds: string[]) {
  const { assetIds, shot, matchSource: source = 'unknown' } = match
  const outcome = matchOutcomeOf(match, finalRecipientIds)
  const [id] = finalRecipientIds
  if (id && outcome !== 'multi') {
    if (outcome !== 'accepted' || source !== 'correction') {
      const all = [...Object.entries(corrections.read()), ...assetIds.map(assetId => [assetId, id] as const)]
      corrections.write(Object.fromEntries([...new Map(all)].slice(-MAX_CORRECTIONS)))
    }
    if (shot) confirmedShots.write(addConfirmedShot(confirmedShots.read(), { ...shot, r: id }))
  }
  api
    .post(ENDPOINTS.suggestions.photoMatch, { source, outcome })
    .catch(error => console.warn('[suggestionPhotos] 매칭 결과 전송 실패:', error?.message))
}
