import { useLocalSearchParams } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { useIsBehindSplash } from '@/components/kit/screens/AfterSplash'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

// The screen stands first.
const MENU_AFTER_MS = 500
const SCROLL_AFTER_MS = 700

/** Does what the address of home asks for with `go`. Another `t` asks for the same again. */
export function useHomeRequest(showSuggestions: () => void) {
  const { go, t } = useLocalSearchParams<{ go?: string; t?: string }>()
  const isBehindSplash = useIsBehindSplash()
  const carryOut = useEffectEvent(() => {
    const { openSheet } = useComposeSheetStore.getState()
    if (go === 'aihelp') openSheet('oneline')
    if (go === 'photo') openSheet('photo')
    if (go === 'suggest') showSuggestions()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `t` is the sign to do it again
  useEffect(() => {
    if (!go || isBehindSplash) return
    const timer = setTimeout(carryOut, go === 'suggest' ? SCROLL_AFTER_MS : MENU_AFTER_MS)
    return () => clearTimeout(timer)
  }, [go, t, isBehindSplash])
}
