import { asWeather } from '@/domain/diary/weather'
import type { DiaryEntry, Weather } from '@/domain/records/account/diary'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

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
  update: async (id: string, body: string) =>
    (await api.patch<EntryAnswer>(diary.item(encodeURIComponent(id)), { body })).data.entry,
  remove: async (id: string) => {
    await api.delete(diary.item(encodeURIComponent(id)), { once: true })
  },
}
