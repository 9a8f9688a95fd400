import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { TAIL_TIP } from '@/components/kit/notices/SpeechBubble'
import { markAddBalloonShown, shouldShowAddBalloon } from '@/stores/people/addBalloon'

const DELAY_MS = 600
const GAP = 6

/** Where the balloon under the add button stands in the window; null while there is none. It only comes while all is calm. */
export function useAddBalloon(button: RefObject<View | null>, isCalm: boolean) {
  const [top, setTop] = useState<number | null>(null)
  useEffect(() => {
    if (!isCalm) return
    let isWanted = true
    const show = async () => {
      if (!(await shouldShowAddBalloon()) || !isWanted) return
      button.current?.measureInWindow((_x, y, _width, height) => {
        if (!isWanted || height === 0) return
        setTop(y + height + TAIL_TIP + GAP)
        markAddBalloonShown()
      })
    }
    const timer = setTimeout(show, DELAY_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
      setTop(null)
    }
  }, [button, isCalm])
  return { top, dismiss: () => setTop(null) }
}
