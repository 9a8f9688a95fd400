import type { AliveCheckResult, AlivePeriod, TriggerStatus } from '@/domain/records/legacy/trigger'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** What watches whether the user is alive, and releases the letters left behind when they are not. */
export const triggerService = {
  status: async () => (await api.get<{ status: TriggerStatus }>(ENDPOINTS.trigger.status)).data.status,
  /** The user says that they are alive, which earns ml once a day. */
  alive: async (): Promise<AliveCheckResult> => {
    const { data } = await api.post<AliveCheckResult>(ENDPOINTS.trigger.alive)
    return { lastAliveAt: data.lastAliveAt, grantedMl: data.grantedMl ?? 0, veluTotal: data.veluTotal }
  },
  setPeriod: async (days: number) => (await api.put<AlivePeriod>(ENDPOINTS.trigger.period, { days })).data,
  cancel: async () => {
    await api.post(ENDPOINTS.trigger.cancel)
  },
}
