import { useState, useSyncExternalStore } from 'react'
import { getSheetOpenCount, subscribeSheetOpen } from '../../stores/toast'

/** Lets a sheet that nobody has just asked for wait until every other one has gone. Then it stays as long as it is wanted. */
export function useSheetTurn(isWanted: boolean) {
  const hasRoom = useSyncExternalStore(subscribeSheetOpen, getSheetOpenCount) === 0
  const [hasTurn, setTurn] = useState(false)
  const isShown = isWanted && (hasTurn || hasRoom)
  if (isShown !== hasTurn) setTurn(isShown)
  return isShown
}
