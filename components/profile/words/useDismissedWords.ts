import { useEffect, useState } from 'react'
import { tokenStore } from '@/device/storage/tokenStore'
import { readSavedTexts } from '@/stores/savedJson'

const DISMISSED_MAX = 200

/** The proposed words that a user has turned down on this device, the latest first. None until they have been read. */
export function useDismissedWords(userId: string) {
  const key = `word_cand_dismissed.${userId}`
  const [dismissed, setDismissed] = useState<string[] | null>(null)
  useEffect(() => {
    readSavedTexts(key).then(setDismissed)
  }, [key])
  const dismiss = (word: string) => {
    const words = [...new Set([word, ...(dismissed ?? [])])].slice(0, DISMISSED_MAX)
    setDismissed(words)
    tokenStore.set(key, JSON.stringify(words)).catch(() => {}) // unsaved, the word is only proposed once more
  }
  return { dismissed, dismiss }
}
