import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { greetNewcomer } from './recipientInvite'

const { recipients } = ENDPOINTS

/** What the server proposes to do next for one of the user's people. */
export const personActionsService = {
  list: async (id: string) => {
    const path = recipients.nextActions(encodeURIComponent(id))
    return (await api.get<{ actions?: PersonNextAction[] }>(path)).data.actions ?? []
  },
  /** Nobody waits for this report. */
  event: (id: string, kind: string, event: 'shown' | 'clicked') => {
    api.post(recipients.nextActionEvent(encodeURIComponent(id)), { kind, event }).catch(() => {})
  },
  dismiss: async (id: string, kind: string, mode: 'later' | 'stop') => {
    await api.post(recipients.nextActionDismiss(encodeURIComponent(id)), { kind, mode })
  },
  /** Greets a person whom the user brought here. */
  sendWelcome: (recipientId: string) => greetNewcomer({ recipientId }),
}
