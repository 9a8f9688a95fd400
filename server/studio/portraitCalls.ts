/*
 * Registers the portrait calls on the service's HTTP router. Each handler takes a body checked by
 * zod and the signed-in user, and leaves the work to the album from `portraits`. Urls sent by a
 * client pass through `ownPhoto` before the album stores them. Handlers that change the archive or
 * the favourites run in one transaction, so a refusal halfway leaves nothing behind.
 */
import { z } from 'zod'
import { PORTRAIT_GENERATION_COST_ML } from '@/domain/wallet/prices'
import { Refusal } from '@/server/core/requests/refusal'
import { mediaFile, mediaOf, storeMedia } from '@/server/media/store'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { portraits } from './portraits'
import { practicePortraits } from './practicePortraits'

const photoUrl = z.string()
const style = z.enum(['formal', 'casual'])
const characterStyle = z.enum(['xmas3d', 'pastel3d', 'anime', 'semireal', 'clay', 'cartoon'])

export function portraitCalls(service: Service) {
  const { http, db, ledger } = service
  const { portrait: paths } = ENDPOINTS
  const album = portraits(service)

  /** A photo that the user uploaded. */
  const ownPhoto = (userId: string, url: string) => {
    const media = mediaOf(service, userId, url)
    // A url with no media for this user and media that is not a photo end in the same refusal.
    if (media?.type !== 'photo') throw new Refusal(422, 'invalid_image')
    return media.path
  }

  http.get(paths.get, {}, ({ user }) => album.record(user.id))

  http.post(paths.addCandidate, { body: z.object({ url: photoUrl }) }, ({ user, body }) => ({
    candidate: album.setCandidate(user.id, ownPhoto(user.id, body.url)),
  }))

  http.post(
    paths.suggest,
    { body: z.object({ characterStyle: characterStyle.optional() }) },
    async ({ user, body }) => {
      // Without a candidate no photo is found, and the call ends in `invalid_image` before points
      // are looked at.
      const photo = mediaFile(service, ownPhoto(user.id, album.candidate(user.id)?.url ?? ''))
      // This only checks the balance, so that no pictures are made or stored for a user who cannot
      // pay.
      ledger.requireMl(user.id, PORTRAIT_GENERATION_COST_ML)
      // Only whether a character style was sent matters here; which one it is makes no difference
      // to the pictures.
      const made = await Promise.all(
        (await practicePortraits(photo, body.characterStyle !== undefined)).map(async ({ style, picture }) => ({
          style,
          url: (await storeMedia(service, user.id, 'jpg', picture)).path,
        })),
      )
      // The slow work is done by now. Points are taken and suggestions saved together, so a
      // failure while making pictures costs nothing.
      return db.tx(() => {
        const points = ledger.book(user.id, 'portrait_generation', -PORTRAIT_GENERATION_COST_ML, {
          label: '내 사진 생성',
        })
        return { suggestions: album.suggest(user.id, made), points }
      })
    },
  )

  const archived = z.object({ favorite: z.boolean().default(false) })
  http.post(paths.archiveSuggestion(':id'), { body: archived }, ({ user, params, body }) =>
    db.tx(() => {
      const photo = album.keep(user.id, album.suggestion(user.id, params.id))
      // Without `favorite` a photo that is already a favourite stays one.
      return body.favorite ? album.setFavorite(user.id, photo.id, true) : {}
    }),
  )
  http.post(paths.dismissSuggestions, {}, ({ user }) => album.dismissSuggestions(user.id))

  const added = z.object({
    url: photoUrl,
    style: style.default('formal'),
    setCurrent: z.boolean().default(false),
    favorite: z.boolean().default(false),
  })
  http.post(paths.addHistory, { body: added }, ({ user, body }) =>
    db.tx(() => {
      const photo = album.keep(user.id, { url: ownPhoto(user.id, body.url), style: body.style })
      // `setCurrent` goes before `favorite`, since becoming the default makes the photo a
      // favourite too.
      if (body.setCurrent) return album.setDefault(user.id, photo.id)
      return body.favorite ? album.setFavorite(user.id, photo.id, true) : {}
    }),
  )
  http.delete(paths.deleteHistory(':id'), {}, ({ user, params }) =>
    db.tx(() => {
      // Null means that the photo was not in use, and the client then has no user fields to
      // update.
      const fields = album.remove(user.id, params.id)
      return fields ? { clearedCurrent: true, ...fields } : {}
    }),
  )

  http.post(paths.favorite(':id'), { body: z.object({ favorite: z.boolean() }) }, ({ user, params, body }) =>
    db.tx(() => album.setFavorite(user.id, params.id, body.favorite)),
  )
  http.post(paths.setDefault(':id'), {}, ({ user, params }) => db.tx(() => album.setDefault(user.id, params.id)))
  http.post(paths.favoriteOrder, { body: z.object({ ids: z.array(z.string()).max(100) }) }, ({ user, body }) =>
    db.tx(() => album.reorder(user.id, body.ids)),
  )
}
