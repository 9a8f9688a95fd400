import { type ReactNode, useEffect, useState } from 'react'
import { View, type ViewProps } from 'react-native'

const waiting = new Set<() => void>()

function callNext() {
  const calls = [...waiting]
  for (const call of [calls[0], calls.at(-1)]) if (call && waiting.delete(call)) call()
  if (waiting.size > 0) requestAnimationFrame(callNext)
}

type Props = {
  /** Keeps the room of what is yet to come. */
  style?: ViewProps['style']
  isReady?: boolean
  children: ReactNode
}

/**
 * Draws its children a moment after all else. Of many such views each frame draws the first and the last, so that the
 * app never halts for all of them: a long row shows its far end, and then glides back to its beginning.
 */
export function InTurn({ style, isReady = true, children }: Props) {
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    if (!isReady) return
    const call = () => setDue(true)
    if (waiting.size === 0) requestAnimationFrame(callNext)
    waiting.add(call)
    return () => {
      waiting.delete(call)
    }
  }, [isReady])
  return <View style={style}>{isDue && children}</View>
}
