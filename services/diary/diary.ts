import { asWeather } from '@/domain/diary/weather'
import type { DiaryEntry, Weather } from '@/domain/records/account/diary'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { diary } = ENDPOINTS
const LATEST = 60

type EntryAnswer = { entry?: Pick<DiaryEntry, 'id'> }

export const diaryService = {
  /** The latest entries, newest first. */
  list: async (): Promise<DiaryEntry[]> => {
    const { entries } = (await api.get<{ entries?: DiaryEntry[] }>(diary.list, { params: { limit: LATEST } })).data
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
