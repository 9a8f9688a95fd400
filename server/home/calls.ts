/*
 * Registers the calls of home: those of the banners, the notices and the next actions for a
 * person, and here the list of suggestions and their dismissal.
 */
import { z } from 'zod'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { bannerCalls } from './banners'
import { noticeCalls } from './notices'
import { personNextActionCalls } from './personNextActions'
import { dismiss, dismissedPhotos, suggestions } from './suggestions'

const dismissal = z.object({
  recipientId: z.string().max(60).optional(),
  source: z.string().max(60),
  subKeys: z.array(z.string().max(300).nullable()).max(200).nullable(),
})

export function homeCalls(service: Service) {
  const { http, db } = service
  bannerCalls(service)
  noticeCalls(service)
  personNextActionCalls(service)

  http.get(ENDPOINTS.suggestions.list, {}, ({ user, showPrivate }) => ({
    suggestions: suggestions(service, user, showPrivate),
    dismissedPhotoAssetIds: dismissedPhotos(service, user.id),
  }))

  // One transaction holds the whole list, so if one dismissal throws, none is kept.
  http.post(ENDPOINTS.suggestions.dismiss, { body: dismissal }, ({ user, body: { subKeys, ...dismissed } }) =>
    db.tx(() => {
      // A null list dismisses nothing, while a null within the list is one dismissal without a key
      // of its own.
      for (const subKey of subKeys ?? []) dismiss(service, user.id, { ...dismissed, subKey: subKey ?? '' })
    }),
  )
}
