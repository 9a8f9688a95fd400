import type { ReactElement } from 'react'
import { Gesture, GestureDetector, GestureHandlerRootView, type TapGesture } from 'react-native-gesture-handler'

/** Gestures are recognised within it: the app has one at its root, and so has every window above it. */
export const GestureRoot = GestureHandlerRootView

type TapEvents = { onBegin: () => void; onEnd: (isTap: boolean) => void }

/** What tells taps on a view beside the view's own press; null where the press alone can be relied on. */
export const recogniseTap = ({ onBegin, onEnd }: TapEvents): TapGesture | null =>
  Gesture.Tap()
    .runOnJS(true)
    .maxDuration(3000)
    .maxDistance(24)
    .onBegin(onBegin)
    .onEnd((_, isTap) => onEnd(isTap))

export const TapDetector = ({ gesture, children }: { gesture: TapGesture | null; children: ReactElement }) =>
  gesture ? <GestureDetector gesture={gesture}>{children}</GestureDetector> : children
