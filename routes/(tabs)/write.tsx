/*
 * Sends the visitor home at once and, for the actions 'menu' and 'url', opens the compose sheet
 * there half a second later.
 */
import { router, useFocusEffect, useLocalSearchParams } from 'expo-router'
import { useCallback } from 'react'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

const OPEN_DELAY_MS = 500

/**
 * Reads the account when the timer fires, not when the link arrived, so a session that ended in
 * between opens nothing.
 */
function openMenu(action: string) {
  const { token, onboarded } = useAuthStore.getState()
  if (token && onboarded) useComposeSheetStore.getState().openSheet(action === 'url' ? 'url' : undefined)
}

/** Links lead here to open the write menu, which is shown over home. */
export default function WriteRedirect() {
  const { action } = useLocalSearchParams<{ action?: string }>()
  useFocusEffect(
    useCallback(() => {
      // Going home takes this screen away, so the timer is deliberately not returned as a cleanup:
      // cancelling it on blur would keep the menu from opening.
      router.replace('/(tabs)')
      if (action === 'menu' || action === 'url') setTimeout(openMenu, OPEN_DELAY_MS, action)
    }, [action]),
  )
  return null
}
