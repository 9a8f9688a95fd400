/*
 * Types a message by a chain of timers: a timer runs one step, the step sets new state, and that
 * state starts the next timer, until no step is left and null marks the end.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type { BriefingLayout } from '@/domain/agent/briefingLayout'
import { nextStep, UNTYPED } from '@/domain/agent/typing'

type Options = { animate: boolean; pending: boolean; onDone?: () => void }

/** Types a message out. While more of it is `pending`, it waits at the end of what there is. */
export function useTyping(layout: BriefingLayout, { animate, pending, onDone }: Options) {
  const [typing, setTyping] = useState(animate ? UNTYPED : null)
  const finish = () => {
    setTyping(null)
    onDone?.()
  }
  const step = useEffectEvent(() => {
    const next = typing && nextStep(layout, typing)
    if (next) setTyping(next)
    else finish()
  })
  // No timer runs while this holds; a longer layout that yields a next step turns it false, which
  // restarts the effect.
  const isWaiting = pending && !!typing && !nextStep(layout, typing)
  useEffect(() => {
    if (!typing || isWaiting) return
    const timer = setTimeout(step, typing.pauseMs)
    return () => clearTimeout(timer)
  }, [typing, isWaiting])

  const { typed = layout.text.length, links = layout.links.length, marks = layout.marks.length } = typing ?? {}
  return { typed, links, marks, isDone: !typing, isWaiting, finish: typing && !pending ? finish : undefined }
}
