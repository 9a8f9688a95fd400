import { useEffect, useLayoutEffect, useRef } from 'react'
import type * as phone from './inert'

/** Nothing has the keys, or something that is covered by now. */
const areKeysFree = () => !document.activeElement?.matches(':not(body, [inert] *)')

export const Inert: typeof phone.Inert = ({ when, children }) => {
  const box = useRef<HTMLDivElement>(null)
  const last = useRef<EventTarget>(null)
  useEffect(() => {
    box.current?.addEventListener('focusin', ({ target }) => {
      last.current = target
    })
  }, [])
  // Whoever comes back goes on where they were.
  useLayoutEffect(() => {
    if (!when && last.current instanceof HTMLElement && areKeysFree()) last.current.focus({ preventScroll: true })
  }, [when])
  return (
    <div ref={box} inert={when} style={{ display: 'contents' }}>
      {children}
    </div>
  )
}
