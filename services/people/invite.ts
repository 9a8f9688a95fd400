import type { ReceivedInvite } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateAvatar } from '@/services/media/mediaPaths'
import { recipientService } from './recipient'

/** The invitations that reach the user; those they send are `recipientInviteService`'s. */
export const inviteService = {
  get: async (code: string): Promise<ReceivedInvite> => {
    const { data } = await api.get<ReceivedInvite>(ENDPOINTS.invites.get(code))
    return data.inviter ? { ...data, inviter: hydrateAvatar(data.inviter) } : data
  },
  /** Makes the inviter one of the user's people. The status is "already" when they were before. */
  accept: async (code: string) => {
    const { data } = await api.post<{ status: string; recipient: Recipient }>(ENDPOINTS.invites.accept(code))
    return { ...data, recipient: recipientService.hydrate(data.recipient) }
  },
}
