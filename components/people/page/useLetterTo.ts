import { router, useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

/** The ways in which the page of a person begins a letter to them. */
export function useLetterTo(person?: Recipient) {
  const openLetter = useOpenLetter()
  // A write menu that was opened before must not come back here with someone else.
  useFocusEffect(
    useCallback(() => {
      const { clearReturn, clearRecipient } = useComposeSheetStore.getState()
      clearReturn()
      clearRecipient()
    }, []),
  )
  return {
    openWriteMenuForThisPerson: () => {
      if (person) useComposeSheetStore.getState().openSheet(undefined, person)
    },
    openComposeToThisPerson: ({ music, postcard }: { music?: boolean; postcard?: boolean } = {}) => {
      if (!person) return
      // There is one draft: its screen asks what becomes of it, before another letter is begun.
      if (openLetter) return router.dismissTo(openLetter)
      const draft = { recipients: [person], ...(postcard && { postcard: { place: '' } }) }
      startLetter({ draft, wantsMusic: music, attachHint: !postcard })
    },
  }
}
