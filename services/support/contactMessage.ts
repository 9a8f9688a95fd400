import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

type ContactMessage = { kind: 'inquiry' | 'feedback'; title: string; body: string; email: string }

/** What users write to the service itself. */
export const contactMessageService = {
  /** `confirmation` tells whether a receipt was mailed. */
  add: async ({ email, ...message }: ContactMessage) => {
    const sent = { ...message, email: email.trim() || undefined }
    const { data } = await api.post<{ confirmation?: unknown }>(ENDPOINTS.contactMessages.add, sent, { once: true })
    return { confirmation: !!data.confirmation }
  },
}
