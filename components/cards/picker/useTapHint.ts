import { useEffect, useState } from 'react'
import {
  markCardTapBalloonPressed,
  markCardTapBalloonShown,
  shouldShowCardTapBalloon,
} from '@/stores/letters/cardTapBalloon'

export const CARD_TAP_BALLOON_TEXT = '카드를 눌러보세요'

/** Tells that a card can be opened, at each visit until the user has opened one. */
export function useTapHint(hasCard: boolean) {
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    let isWanted = hasCard
    shouldShowCardTapBalloon().then(isDue => {
      if (!isDue || !isWanted) return
      setShown(true)
      markCardTapBalloonShown()
    })
    return () => {
      isWanted = false
    }
  }, [hasCard])
  const hide = () => setShown(false)
  const end = () => {
    hide()
    markCardTapBalloonPressed()
  }
  return { isShown, hide, end }
}
