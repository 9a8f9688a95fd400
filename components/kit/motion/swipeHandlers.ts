import { PanResponder, type PanResponderCallbacks } from 'react-native'
import { ignoreDragClick } from '@/device/input/touch/dragClick'

/** The handlers of a view that follows a finger. It keeps a drag that it has taken, and letting go presses nothing. */
export const swipeHandlers = (swipe: PanResponderCallbacks) =>
  PanResponder.create({
    onPanResponderTerminationRequest: () => false,
    ...swipe,
    onPanResponderRelease: (event, gesture) => {
      ignoreDragClick()
      swipe.onPanResponderRelease?.(event, gesture)
    },
  }).panHandlers
