import { router, useSegments } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { onBackButton } from '@/device/input/backButton'

/**
 * Going back from a screen that a link started the app on leads to the tabs, not out of the app.
 * The stack's own anchor would also put them beneath the sign-in screens, where nobody may see them yet.
 */
export function useBackToTabs(isUsable: boolean) {
  const [group] = useSegments()
  const goBack = useEffectEvent(() => {
    if (!isUsable || router.canGoBack() || group === '(tabs)' || group === '(auth)') return false
    router.replace('/(tabs)')
    return true
  })
  // Once, so that whatever listens later is asked first.
  useEffect(() => onBackButton(() => goBack()), [])
}
