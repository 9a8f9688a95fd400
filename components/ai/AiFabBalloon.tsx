/*
 * Shows a speech bubble over the AI button a moment after `ready` begins to hold. A forced balloon
 * skips the schedule once; otherwise the schedule in the store is asked, and a showing is recorded
 * there. When `ready` ends or `kind` changes, the timer is dropped and the bubble hidden.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import type { AiBalloonKind } from '@/domain/writing/aiBalloon'
import { markAiFabDismissed, markAiFabShown, shouldShowAiBalloon } from '@/stores/letters/aiBalloon'

const DELAY_MS = 700
const SHOWN_MS = 10_000

const TEXTS: Record<AiBalloonKind, string> = { one: '한 줄이면 편지가 돼요', branch: '다듬고 더 쓸 수 있어요' }

type Props = {
  kind: AiBalloonKind
  /** It comes only while this holds, and vanishes with it. */
  ready: boolean
  /** It comes once, whatever its schedule says. */
  force?: boolean
  position: { bottom: number; right: number }
  fabSize: number
}

/** Tells what the AI button below it does, as often as its schedule allows. */
export function AiFabBalloon({ kind, ready, force = false, position, fabSize }: Props) {
  const [isShown, setShown] = useState(false)
  const wasForced = useRef(false)
  // Reads the latest `force` without being a dependency, so a change of it doesn't restart the
  // delay.
  const isForced = useEffectEvent(() => force && !wasForced.current)
  useEffect(() => {
    if (!ready) return
    // Clearing the timer can't stop a schedule query already under way; this flag keeps its late
    // answer from showing or recording a balloon.
    let isWanted = true
    const timer = setTimeout(async () => {
      if (isForced()) wasForced.current = true
      else if ((await shouldShowAiBalloon(kind)) && isWanted) markAiFabShown(kind)
      else return
      setShown(true)
    }, DELAY_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
      setShown(false)
    }
  }, [kind, ready])
  return (
    isShown && (
      <SpeechBubble
        visible
        text={TEXTS[kind]}
        position={position}
        tailFrom="right"
        tailOffset={fabSize / 2}
        delayMs={0}
        hideAfterMs={SHOWN_MS}
        onDismiss={() => markAiFabDismissed(kind)}
      />
    )
  )
}
