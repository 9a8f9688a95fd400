import { useEffect } from 'react'
import { create } from 'zustand'

/** A card that turns back is still in the air for so long. */
const LOWER_AFTER_MS = 550

/** The key of the one card that its list draws above the others, since it reaches over them as it turns. */
export const useLiftedKey = create<string | null>()(() => null)
let lowering: ReturnType<typeof setTimeout> | undefined

function lower(key: string) {
  if (useLiftedKey.getState() === key) useLiftedKey.setState(null)
}

/** Whether a card is lifted, and what it tells of its flips. */
export function useLifting(key: string) {
  useEffect(() => () => lower(key), [key])
  const onFlip = (leavesFront: boolean) => {
    clearTimeout(lowering)
    useLiftedKey.setState(key)
    if (!leavesFront) lowering = setTimeout(() => lower(key), LOWER_AFTER_MS)
  }
  return { isLifted: useLiftedKey(lifted => lifted === key), onFlip }
}
