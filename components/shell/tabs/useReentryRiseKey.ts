import { useNavigation } from 'expo-router'
import { useEffect, useState } from 'react'

/** Grows each time the user comes back from another tab, so that the screen rises in anew; not from a pushed screen. */
export function useReentryRiseKey(): number {
  const navigation = useNavigation()
  const [key, setKey] = useState(0)
  useEffect(() => {
    let wentToOtherTab = false
    const stopBlur = navigation.addListener('blur', () => {
      wentToOtherTab = navigation.getParent()?.isFocused() ?? true
    })
    const stopFocus = navigation.addListener('focus', () => {
      if (wentToOtherTab) setKey(key => key + 1)
    })
    return () => {
      stopBlur()
      stopFocus()
    }
  }, [navigation])
  return key
}
