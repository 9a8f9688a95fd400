import { useEffect, useState } from 'react'
import { tokenStore } from '@/device/storage/tokenStore'

const DISMISSED_MAX = 200

async function readWords(key: string) {
  const saved: unknown = JSON.parse((await tokenStore.get(key)) ?? '[]')
  return Array.isArray(saved) ? saved.filter(word => typeof word === 'string') : []
}

/** The proposed words that a user has turned down on this device, the latest first. None until they have been read. */
export function useDismissedWords(userId: string) {
  const key = `word_cand_dismissed.${userId}`
  const [dismissed, setDismissed] = useState<string[] | null>(null)
  useEffect(() => {
    readWords(key).then(setDismissed, () => setDismissed([]))
  }, [key])
  const dismiss = (word: string) => {
    const words = [...new Set([word, ...(dismissed ?? [])])].slice(0, DISMISSED_MAX)
    setDismissed(words)
    tokenStore.set(key, JSON.stringify(words)).catch(() => {}) // unsaved, the word is only proposed once more
  }
  return { dismissed, dismiss }
}
