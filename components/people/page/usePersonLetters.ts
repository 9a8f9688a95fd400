import { useState } from 'react'
import { useMailTime } from '@/components/mailbox/useMail'
import type { PersonMailKey } from '@/domain/mailbox/personMail'
import type { Recipient } from '@/domain/records/people/recipient'
import { usePersonMailCategories } from './usePersonMailCategories'

/**
 * The letters with someone, of which one kind is shown: `first` to begin with, or without one the first of the letters
 * received, sent and to be sent that there are. A new `askedAt` shows `first` again.
 */
export function usePersonLetters(person: Recipient | undefined, first?: PersonMailKey, askedAt?: string) {
  const now = useMailTime()
  const { categories, isLoading, isError, retry } = usePersonMailCategories(person, now)
  const [chosen, choose] = useState(first)
  const [answered, setAnswered] = useState(askedAt)
  if (askedAt !== answered) {
    setAnswered(askedAt)
    choose(first)
  }
  const isKnown = !isLoading && !isError
  const shown = categories.find(({ key }) => key === chosen)
  if (isKnown && person && !shown) {
    const filled = categories.slice(0, 3).find(({ cards }) => cards.length > 0)
    choose((!chosen && filled?.key) || '받은')
  }
  return {
    now,
    categories,
    isKnown,
    isLoading,
    isError,
    retry,
    chosen: chosen ?? '받은',
    choose,
    cards: shown?.cards ?? [],
  }
}

export type PersonLettersShown = ReturnType<typeof usePersonLetters>
