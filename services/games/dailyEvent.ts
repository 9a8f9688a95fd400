/*
 * Fetches the day's phrase, reports its reading and gets another phrase to read.
 */
import type { DailyEventCompletion, DailyEventToday } from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { dailyEvent } = ENDPOINTS

/** The phrase that is read aloud once a day. */
export const dailyEventService = {
  today: async () => (await api.get<DailyEventToday>(dailyEvent.today)).data,
  complete: async (reading: { date: string; phrase?: string }): Promise<DailyEventCompletion> => {
    const { data } = await api.post<DailyEventCompletion>(dailyEvent.complete, reading)
    // An answer may leave the reward out; it then counts as 0, so callers can rely on a number.
    return { ...data, grantedMl: data.grantedMl ?? 0 }
  },
  retryPhrase: async () => (await api.get<{ phrase: string }>(dailyEvent.retryPhrase)).data,
}
