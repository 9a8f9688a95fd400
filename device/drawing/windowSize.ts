import { useLayoutEffect } from 'react'
import { Dimensions } from 'react-native'
import { initialWindowMetrics, useSafeAreaFrame } from 'react-native-safe-area-context'

type Size = { width: number; height: number }

/**
 * The size of the app's window. On Android 14 and older React Native's own answer lacks the status bar and the phone's
 * buttons if it is asked early, though the app draws behind them. The keyboard lies over the window and doesn't change it.
 */
export const useWindowSize = (): Size => useSafeAreaFrame()

// The app can begin before its window has been laid out, which then has no frame or an empty one. It is taken to fill the
// display.
const frame = initialWindowMetrics?.frame
let known: Size = frame?.width ? frame : Dimensions.get('screen')

/** The same for what isn't drawn: a measurement, or a movement that begins. */
export const windowSize = () => known

/** Lets `windowSize` follow a window that is turned or split. */
export function useWindowSizeKeeper() {
  const size = useWindowSize()
  useLayoutEffect(() => {
    known = size
  }, [size])
}
