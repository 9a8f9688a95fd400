import { router } from 'expo-router'
import { showToast } from '@/stores/notices/toast'
import { useOpenLetter } from './useOpenLetter'

/** There is one draft. Gives the function that begins a letter, or leads back to the one that is being written. */
export function useUnlessWriting() {
  const openLetter = useOpenLetter()
  return (begin: () => void) => {
    if (!openLetter) return begin()
    router.dismissTo(openLetter)
    showToast('쓰던 편지를 먼저 마무리해 주세요', 'info')
  }
}
