import { useNavigation } from 'expo-router'
import { useEffect } from 'react'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

const RETURN_DELAY_MS = 300

/** Brings the write menu back when the user backs out of what they picked in it; any other way home forgets for whom it was. */
export function useReturningWriteMenu() {
  const navigation = useNavigation()
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const stopFocus = navigation.addListener('focus', () => {
      const { returnOnBack, lastAction, clearReturn, clearRecipient, reopenSheet } = useComposeSheetStore.getState()
      clearReturn()
      if (returnOnBack && (lastAction === 'GO_BACK' || lastAction === 'POP')) {
        timer = setTimeout(reopenSheet, RETURN_DELAY_MS)
      } else clearRecipient()
    })
    const stopBlur = navigation.addListener('blur', () => clearTimeout(timer))
    return () => {
      clearTimeout(timer)
      stopFocus()
      stopBlur()
    }
  }, [navigation])
}
