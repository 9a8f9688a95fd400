import { asWeather } from '@/domain/diary/weather'
import type { DiaryEntry, Weather } from '@/domain/records/account/diary'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { diary } = ENDPOINTS
/** More than anybody writes: the diary is read whole, and drawn as far as one scrolls. */
const ALL = 100_000

type EntryAnswer = { entry?: Pick<DiaryEntry, 'id'> }

export const diaryService = {
  /** All entries, newest first. */
  list: async (): Promise<DiaryEntry[]> => {
    const { entries } = (await api.get<{ entries?: DiaryEntry[] }>(diary.list, { params: { limit: ALL } })).data
    return Array.isArray(entries) ? entries.map(entry => ({ ...entry, weather: asWeather(entry.weather) })) : []
  },
  /** The server dates it. */
  create: async (body: string, weather: Weather | null) =>
    (await api.post<EntryAnswer>(diary.create, weather ? { body, weather } : { body }, { once: true })).data.entry,
  /** It keeps its day and weather. */
  update: async (known: DiaryEntry, body: string) => {
    const path = diary.item(encodeURIComponent(known.id))
    return (await api.patch<EntryAnswer>(path, { body }, { params: from(known) })).data.entry
  },
  remove: async (known: DiaryEntry) => {
    await api.delete(diary.item(encodeURIComponent(known.id)), { once: true, params: from(known) })
  },
}
