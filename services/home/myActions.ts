import type { Dismissal, MyAction } from '@/domain/records/home/myAction'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { nextActions } = ENDPOINTS.me

/** What the server proposes that the user do next. */
export const myActionsService = {
  list: async () => {
    const { stage = 0, actions = [] } = (await api.get<{ stage?: number; actions?: MyAction[] }>(nextActions)).data
    return { stage, actions }
  },
  /** Nobody waits for this report. */
  event: (kind: string, event: 'shown' | 'clicked') => {
    api.post(`${nextActions}/event`, { kind, event }).catch(() => {})
  },
  dismiss: async (kind: string, mode: Dismissal['mode']) => {
    await api.post(`${nextActions}/dismiss`, { kind, mode })
  },
}
