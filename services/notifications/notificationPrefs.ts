import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** One that is `required` is always sent. */
type NotificationPrefItem = { key: string; label: string; desc: string; enabled: boolean; required?: boolean }
type NotificationPrefSection = { title: string; note?: string; items: NotificationPrefItem[] }

/** The server decides which preferences there are. Without a `master`, that switch is on. */
export type NotificationPrefs = { master?: boolean; sections: NotificationPrefSection[] }

/** The key of the master switch in a write. */
export const MASTER_KEY = 'all'

const path = ENDPOINTS.me.notificationPrefs

/** Which pushes the user wants. */
export const notificationPrefsService = {
  get: async () => (await api.get<NotificationPrefs>(path)).data,
  set: async (key: string, enabled: boolean) => (await api.patch<NotificationPrefs>(path, { key, enabled })).data,
}
