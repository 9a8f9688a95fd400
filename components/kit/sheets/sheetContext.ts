import { createContext } from 'react'
import type { GestureResponderHandlers } from 'react-native'

/** Lets a field inside a sheet ask for room before its keyboard is up. */
export const SheetKeyboardContext = createContext<{ expectKeyboard?: () => void }>({})

/** The touch handlers with which a title drags its sheet as the handle does. */
export const SheetDragContext = createContext<GestureResponderHandlers>({})
