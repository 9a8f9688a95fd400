/*
 * Looks up song genres and events by key, finds the events open on a Korean calendar day, and
 * keeps the order in which genres are listed.
 */
import type { MonthDay } from '@/data/cards/cardSeasons'
import { AUTO_GENRE, MUSIC_EVENT_CHIPS, MUSIC_GENRES, type MusicEventChip } from '@/data/music/musicGenres'
import { monthDayText } from '@/domain/time/dateTexts'
import { dayParts } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'

export const musicGenreOf = (key: string) => MUSIC_GENRES.find(genre => genre.key === key) ?? null
export const musicEventOf = (key: string) => MUSIC_EVENT_CHIPS.find(event => event.key === key) ?? null

/**
 * One number that sorts by calendar: December 24 becomes 1224.
 */
const inYear = ([month, day]: MonthDay) => month * 100 + day

/**
 * Both end days count, and `from` must not come after `to` within a year.
 */
export function activeMusicEvents(now: Date) {
  const [, month, day] = dayParts(kstDateOf(now))
  const today = inYear([month, day])
  return MUSIC_EVENT_CHIPS.filter(({ from, to }) => inYear(from) <= today && today <= inYear(to))
}

export const eventToastText = ({ toast, to }: MusicEventChip) => `${toast}\n${monthDayText(...to)}까지만 고를 수 있어요`

/**
 * A known genre moves to the front without a duplicate; the automatic one and unknown keys change
 * nothing.
 */
export const pushRecentGenre = (recent: string[], key: string) =>
  key !== AUTO_GENRE && musicGenreOf(key) ? [key, ...recent.filter(other => other !== key)] : recent

/** The service's own choice, then what was used last, then the rest. */
export const orderGenres = (recent: string[]) =>
  [...new Set([AUTO_GENRE, ...recent, ...MUSIC_GENRES.map(({ key }) => key)])].flatMap(key => musicGenreOf(key) ?? [])
