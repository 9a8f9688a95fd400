import type { ComposeDraft } from '@/domain/records/letters/message'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import type { HiddenKind } from '@/stores/account/privateView'

const DEFAULT_LIFETIME_SECONDS = 1800

/** What the user has hidden from the app's screens, and how to see it for a while. */
export const privateViewService = {
  state: async () => {
    const { data } = await api.get<{ enabled?: unknown; unlocked?: unknown }>(ENDPOINTS.privateView.state)
    return { enabled: !!data.enabled, unlocked: !!data.unlocked }
  },
  unlock: async () => {
    const { data } = await api.post<{ token: string; expiresInSec?: unknown }>(ENDPOINTS.privateView.unlock, {})
    return { token: data.token, expiresInSec: Number(data.expiresInSec) || DEFAULT_LIFETIME_SECONDS }
  },
  /** Whether a letter, or anybody whom it is to, is hidden while the view is locked. */
  hides: async ({ id, recipients = [] }: Pick<ComposeDraft, 'id' | 'recipients'>) => {
    const letter = { messageId: id, recipientIds: recipients.map(person => person.id) }
    return (await api.post<{ hidden: boolean }>(ENDPOINTS.privateView.hides, letter)).data.hidden
  },
  set: async (kind: HiddenKind, id: string, isPrivate: boolean) => {
    await api.patch(ENDPOINTS.privateView[kind](encodeURIComponent(id)), { private: isPrivate })
  },
}
