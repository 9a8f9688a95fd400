import type { Portrait, PortraitSuggestion } from '@/domain/records/account/portrait'

type Library = Pick<Portrait, 'history' | 'favorites'>

/** In the user's order; the first is the default. */
export const favoritesOf = ({ history, favorites = [] }: Library) =>
  favorites.flatMap(id => history.find(photo => photo.id === id) ?? [])

/** All kept photos, the favourites first. */
export const libraryOf = (library: Library) => [...new Set([...favoritesOf(library), ...library.history])]

export const casualFirst = (suggestions: PortraitSuggestion[]) => [
  ...suggestions.filter(({ style }) => style === 'casual'),
  ...suggestions.filter(({ style }) => style !== 'casual'),
]
