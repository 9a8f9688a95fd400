import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

type EventName =
  'home_banner_tap' | 'compose_action_tap' | 'recipient_add_entry_tap' | 'share_intent' | 'postcard_photo'

/** Counts a tap for product analytics, as far as the network allows. */
export function trackEvent(name: EventName, label: string) {
  api.post(ENDPOINTS.analytics.event, { name, label, platform: 'android' }).catch(() => {})
}
