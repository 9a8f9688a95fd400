import type { Href } from 'expo-router'
import { authService } from '@/services/account/auth'
import { useAuthStore } from '@/stores/account/auth'
import { moveWithSession } from '@/stores/account/sessionMove'
import { startAt } from './startAt'

/** Ends the session and shows a screen for those who have none. Who wants to leave is let go, whatever fails. */
export async function signOut(screen: Href) {
  await authService.logout().catch(() => {})
  moveWithSession(useAuthStore.getState().logout, () => startAt(screen))
}
