import { useState, useSyncExternalStore } from 'react'
import { getSheetOpenCount, subscribeSheetOpen } from '@/stores/notices/toast'

const hasRoom = () => getSheetOpenCount() === 0

/** Whether no sheet is open. */
export const useSheetRoom = () => useSyncExternalStore(subscribeSheetOpen, hasRoom)

/** Lets a sheet that nobody has just asked for wait until every other one has gone. Then it stays as long as it is wanted. */
export function useSheetTurn(isWanted: boolean) {
  const isFree = useSheetRoom()
  const [hasTurn, setTurn] = useState(false)
  const isShown = isWanted && (hasTurn || isFree)
  if (isShown !== hasTurn) setTurn(isShown)
  return isShown
}
