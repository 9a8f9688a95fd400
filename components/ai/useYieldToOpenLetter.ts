import { router } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { showToast } from '@/stores/notices/toast'

/** For a screen that ends in a new letter. There is one draft: opened over a letter being written, it leads back there. */
export function useYieldToOpenLetter() {
  const letterBeneath = useOpenLetter()
  const yieldToIt = useEffectEvent(() => {
    if (!letterBeneath) return
    showToast('쓰고 있던 편지를 먼저 마무리해 주세요', 'info')
    router.dismissTo(letterBeneath)
  })
  useEffect(() => yieldToIt(), [])
}
