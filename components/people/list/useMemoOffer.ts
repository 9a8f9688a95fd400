import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAppActive, useScreenFocused } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import type { DailyMemoPrompt } from '@/domain/records/people/memo'
import { dailyMemoService } from '@/services/people/memo'
import { useMemoShownStore } from '@/stores/people/memoShown'

const OPEN_DELAY_MS = 900

export type MemoPhase = 'checking' | 'pending' | 'open' | 'done'

/**
 * Asks for the question of the day when the screen comes to the front, and tells when its sheet may open: once for each
 * time the screen is in front, not for hours after it was closed, and never together with another sheet.
 */
export function useMemoOffer(enabled: boolean, onPhase?: (phase: MemoPhase) => void) {
  const isFocused = useScreenFocused()
  const [offer, setOffer] = useState<{ prompt: DailyMemoPrompt; rewardMl: number } | null>(null)
  const [isPending, setPending] = useState(false)
  const [visible, setVisible] = useState(false)
  const hasOpened = useRef(false)
  const report = useEffectEvent((phase: MemoPhase) => onPhase?.(phase))

  useEffect(() => {
    if (!isFocused) hasOpened.current = false
  }, [isFocused])

  useEffect(() => {
    if (!isFocused) return
    if (!enabled || hasOpened.current || useMemoShownStore.getState().isResting()) {
      report('done')
      return
    }
    let isWanted = true
    report('checking')
    dailyMemoService.prompt().then(
      ({ prompt, rewardMl }) => {
        if (!isWanted) return
        if (!prompt) return report('done')
        setOffer({ prompt, rewardMl })
        setPending(true)
        report('pending')
      },
      () => isWanted && report('done'),
    )
    return () => {
      isWanted = false
      setPending(false)
    }
  }, [isFocused, enabled])

  const hasRoom = useSheetRoom()
  const mayOpen = useAppActive() && isPending && hasRoom
  useEffect(() => {
    if (!mayOpen) return
    const timer = setTimeout(() => {
      hasOpened.current = true
      useMemoShownStore.getState().noteShown()
      setPending(false)
      setVisible(true)
      report('open')
    }, OPEN_DELAY_MS)
    return () => clearTimeout(timer)
  }, [mayOpen])

  return { offer, visible, hide: () => setVisible(false) }
}
