import { createContext } from 'react'
import type { GestureResponderHandlers } from 'react-native'

/** How a field inside a sheet asks for room before its keyboard is up, and while it has the focus. */
export const SheetKeyboardContext = createContext<{ expectKeyboard?: () => void; holdRoom?: () => () => void }>({})

/** The touch handlers with which a title drags its sheet as the handle does. */
export const SheetDragContext = createContext<GestureResponderHandlers>({})
