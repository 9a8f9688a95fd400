import type { NotifyContact, NotifyContactDraft } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { notifyContacts: paths } = ENDPOINTS

type Answer = { notifyContact: NotifyContact }

/** The list of those to be told of the user's death. */
export const notifyContactService = {
  list: async () => (await api.get<{ notifyContacts: NotifyContact[] }>(paths.list)).data.notifyContacts,
  /** A number that is on the list already answers the contact that has it. */
  add: async (contact: NotifyContactDraft) => (await api.post<Answer>(paths.add, contact)).data.notifyContact,
  /** An empty `phone` or `email` removes it. */
  update: async (id: string, patch: Partial<NotifyContactDraft>) =>
    (await api.patch<Answer>(paths.update(id), patch)).data.notifyContact,
  remove: async (id: string) => {
    await api.delete(paths.delete(id), { once: true })
  },
}
