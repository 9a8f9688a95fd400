import { useEffect, useEffectEvent } from 'react'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'

/** For a screen that ends in a new letter. There is one draft: opened over a letter being written, it leads back there. */
export function useYieldToOpenLetter() {
  const unlessWriting = useUnlessWriting()
  const yieldToIt = useEffectEvent(() => unlessWriting(() => {}))
  useEffect(() => yieldToIt(), [])
}
