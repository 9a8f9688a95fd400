import { AUTO_GENRE, MUSIC_EVENT_CHIPS, MUSIC_GENRES, type MusicEventChip } from '@/data/music/musicGenres'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import { kstDateOf } from '@/domain/time/koreaDay'

export const musicGenreOf = (key: string) => MUSIC_GENRES.find(genre => genre.key === key) ?? null
export const musicEventOf = (key: string) => MUSIC_EVENT_CHIPS.find(event => event.key === key) ?? null

export function activeMusicEvents(now: Date) {
  const today = kstDateOf(now)
  return MUSIC_EVENT_CHIPS.filter(({ from, to }) => from <= today && today <= to)
}

export const eventToastText = ({ toast, to }: MusicEventChip) => `${toast}\n${monthDayOfIso(to)}까지만 고를 수 있어요`

export const pushRecentGenre = (recent: string[], key: string) =>
  key !== AUTO_GENRE && musicGenreOf(key) ? [key, ...recent.filter(other => other !== key)] : recent

/** The service's own choice, then what was used last, then the rest. */
export const orderGenres = (recent: string[]) =>
  [...new Set([AUTO_GENRE, ...recent, ...MUSIC_GENRES.map(({ key }) => key)])].flatMap(key => musicGenreOf(key) ?? [])
