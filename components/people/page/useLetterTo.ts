import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import type { Recipient } from '@/domain/records/people/recipient'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

type Wish = Pick<PersonNextAction['action'], 'music' | 'postcard' | 'preset'>

/** The ways in which the page of a person begins a letter to them. */
export function useLetterTo(person?: Recipient) {
  const unlessWriting = useUnlessWriting()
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
    openComposeToThisPerson: ({ music, postcard, preset }: Wish = {}) => {
      if (!person) return
      const draft = { recipients: [person], ...(postcard && { postcard: { place: '' } }) }
      unlessWriting(() => startLetter({ draft, wantsMusic: music, attachHint: !postcard, preset }))
    },
  }
}
