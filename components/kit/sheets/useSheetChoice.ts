import { useRef } from 'react'

/** Lets what is chosen in a sheet begin only once the sheet has gone. */
export function useSheetChoice(onClose: () => void) {
  const chosen = useRef<() => void>(undefined)
  return {
    choose: (act: () => void) => () => {
      chosen.current = act
      onClose()
    },
    onClosed: () => {
      const act = chosen.current
      chosen.current = undefined
      act?.()
    },
  }
}
