import { createContext, useContext } from 'react'

/** How a modal window tells the fields inside it that it has finished showing. */
type ModalShownSignal = {
  /** Gives back a function that removes the listener. */
  subscribe: (listener: () => void) => () => void
  isShown: () => boolean
  /** How often the user has written in it or chosen a field. */
  uses: () => number
  noteUse: () => void
}

export const ModalShownContext = createContext<ModalShownSignal | null>(null)

/** The signal of the nearest modal around the caller, if any. */
export const useModalShown = () => useContext(ModalShownContext)

/** How a field tells the window around it that it holds a text; gives what takes that back. */
export const HoldsTextContext = createContext<() => (() => void) | undefined>(() => undefined)
