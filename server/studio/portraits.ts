/*
 * Keeps each user's portrait candidate, pending suggestions, archived photos and order of
 * favourites in the `items` store. A photo goes from candidate to suggestions, and from there by
 * `keep` into the archive. Changes to the favourites all end in `setFavorites`, which saves the
 * order and derives the portrait fields of the user's record from it. Several methods write more
 * than once, so callers wrap them in a transaction.
 */
import {
  PORTRAIT_FAVORITES_MAX,
  type Portrait,
  type PortraitCandidate,
  type PortraitStyle,
  type PortraitSuggestion,
} from '@/domain/records/account/portrait'
import type { PortraitFields } from '@/domain/records/account/user'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { rewardFirst } from '@/server/users/firstReward'
import { changeUser, portraitFields, userById } from '@/server/users/user'

/** The user's photos for narration videos. The favourites among them are what videos are made with, the first by default. */
export function portraits(service: Service) {
  const { items, clock } = service

  const kept = (userId: string) => items.list<PortraitSuggestion>(userId, 'portrait')
  const suggestions = (userId: string) => items.list<PortraitSuggestion>(userId, 'portraitSuggestion')
  const favoriteIds = (userId: string) => items.get<string[]>(userId, 'portraitFavorites', 'order') ?? []

  const favorites = (userId: string) => {
    const all = kept(userId)
    // The order comes from the ids, not from the archive; an id without a kept photo is dropped.
    return favoriteIds(userId).flatMap(id => all.find(photo => photo.id === id) ?? [])
  }

  const currentFields = (userId: string) => portraitFields(userById(service, userId))

  /** Keeps the favourites in this order, with what follows from them for the user's record. */
  const setFavorites = (userId: string, ids: string[]): PortraitFields => {
    // Checked before anything is written: twelve favourites pass, a thirteenth is refused.
    if (ids.length > PORTRAIT_FAVORITES_MAX) throw new Refusal(409, 'too_many_favorites')
    items.put(userId, 'portraitFavorites', 'order', ids)

    // `favorites` reads the stored order, so this has to come after the `put` above.
    const photos = favorites(userId)
    const first = (style: PortraitStyle) => photos.find(photo => photo.style === style)?.url ?? null
    // The old fields are needed to tell which url changes, so they are read before `changeUser`
    // overwrites them.
    const before = currentFields(userId)
    const now = clock.iso()
    // With casual A, formal B and formal C in this order, the urls are B and A and the mode is
    // casual. Moving C to the front gives C, A and formal, and only the formal time is renewed.
    // Without favourites both urls are null and the mode is `split`.
    const fields: PortraitFields = {
      portraitUrl: first('formal'),
      portraitCasualUrl: first('casual'),
      narrationPortraitMode: photos[0]?.style ?? 'split',
      portraitFormalUpdatedAt: first('formal') === before.portraitUrl ? before.portraitFormalUpdatedAt : now,
      portraitCasualUpdatedAt: first('casual') === before.portraitCasualUrl ? before.portraitCasualUpdatedAt : now,
    }
    changeUser(service, userId, fields)
    return fields
  }

  const requireKept = (userId: string, id: string) => {
    // The lookup is within the user's own photos, so the id of someone else's photo is simply not
    // found.
    const photo = items.get<PortraitSuggestion>(userId, 'portrait', id)
    if (!photo) throw notFound()
    return photo
  }

  return {
    favorites,

    record: (userId: string): Portrait => {
      const { portraitUrl, portraitCasualUrl, narrationPortraitMode } = currentFields(userId)
      const ids = favoriteIds(userId)
      // Suggestions are turned round so that they come in the order in which they were made.
      return {
        portraitUrl,
        portraitCasualUrl,
        narrationPortraitMode,
        candidates: items.list<PortraitCandidate>(userId, 'portraitCandidate'),
        pendingSuggestions: suggestions(userId).reverse(),
        history: kept(userId).map(photo => ({ ...photo, favorite: ids.includes(photo.id) })),
        favorites: ids,
      }
    },

    /** The photo to make portraits from. The next one takes its place. */
    setCandidate: (userId: string, url: string): PortraitCandidate => {
      const candidate = { id: newId(), url }
      items.put(userId, 'portraitCandidate', 'latest', candidate)
      return candidate
    },
    candidate: (userId: string) => items.get<PortraitCandidate>(userId, 'portraitCandidate', 'latest'),

    // Earlier suggestions are not cleared, so two runs without a dismissal leave the pictures of
    // both pending.
    suggest: (userId: string, made: Omit<PortraitSuggestion, 'id'>[]): PortraitSuggestion[] =>
      made.map(photo => {
        const suggestion = { id: newId(), ...photo }
        items.put(userId, 'portraitSuggestion', suggestion.id, suggestion)
        return suggestion
      }),
    suggestion: (userId: string, id: string) => {
      const suggestion = items.get<PortraitSuggestion>(userId, 'portraitSuggestion', id)
      if (!suggestion) throw notFound()
      return suggestion
    },
    dismissSuggestions: (userId: string) => {
      // Archived photos are items of their own with new ids, so they outlast this.
      for (const { id } of suggestions(userId)) items.remove(userId, 'portraitSuggestion', id)
    },

    /** Puts a photo into the archive, where each is only once. */
    keep: (userId: string, photo: Omit<PortraitSuggestion, 'id'>): PortraitSuggestion => {
      const known = kept(userId).find(({ url }) => url === photo.url)
      // The known photo keeps its id and style, even when it comes with another style this time.
      if (known) return known
      const added = { id: newId(), url: photo.url, style: photo.style }
      items.put(userId, 'portrait', added.id, added)
      rewardFirst(service, userId, 'portrait')
      return added
    },

    setFavorite: (userId: string, id: string, favorite: boolean) => {
      const photo = requireKept(userId, id)
      const ids = favoriteIds(userId)
      // Nothing changes here, but the caller still gets the current fields, and the times stay as
      // they were.
      if (ids.includes(photo.id) === favorite) return setFavorites(userId, ids)
      // A new favourite goes to the end, so it never displaces the one in use for its style.
      return setFavorites(userId, favorite ? [...ids, photo.id] : ids.filter(one => one !== photo.id))
    },

    setDefault: (userId: string, id: string) => {
      const photo = requireKept(userId, id)
      // Taking the id out first prevents a double: c in [a, b, c] gives [c, a, b]. A photo that
      // was no favourite lengthens the list and can be refused at the limit.
      return setFavorites(userId, [photo.id, ...favoriteIds(userId).filter(one => one !== photo.id)])
    },

    reorder: (userId: string, ids: string[]) => {
      // Both lists are sorted as copies, since `sort` works in place and would lose the order to
      // be saved. A missing, extra or doubled id makes them differ.
      const isSameSet = [...ids].sort().join() === [...favoriteIds(userId)].sort().join()
      if (!isSameSet) throw new Refusal(409, 'favorites_changed')
      return setFavorites(userId, ids)
    },

    /** Gives the new fields of the user when the photo was one in use. Videos made with it keep showing it. */
    remove: (userId: string, id: string): PortraitFields | null => {
      const photo = requireKept(userId, id)
      // Read before `setFavorites`, which may already put the next favourite in its place.
      const { portraitUrl, portraitCasualUrl } = currentFields(userId)
      items.remove(userId, 'portrait', photo.id)
      const fields = setFavorites(
        userId,
        favoriteIds(userId).filter(one => one !== photo.id),
      )
      // In use means first of its style. Removing a favourite further back shortens the order but
      // gives null.
      return [portraitUrl, portraitCasualUrl].includes(photo.url) ? fields : null
    },
  }
}
