import type { ReactNode } from 'react'
import type { Animated } from 'react-native'
import { create } from 'zustand'

/** The enlarged copy of a picture under two fingers. */
export type PinchOverlay = {
  /** Of the picture that is pinched. */
  id: string
  /** Where that picture lies in the window. */
  rect: { x: number; y: number; w: number; h: number }
  radius: number
  node: ReactNode
  /** Driven by the fingers. */
  scale: Animated.Value
  tx: Animated.Value
  ty: Animated.Value
}

type PinchOverlayStore = {
  overlay: PinchOverlay | null
  show: (overlay: PinchOverlay) => void
  /** Leaves an overlay alone that another picture has shown since. */
  hide: (id: string) => void
}

export const usePinchOverlayStore = create<PinchOverlayStore>()(set => ({
  overlay: null,
  show: overlay => set({ overlay }),
  hide: id => set(({ overlay }) => (overlay?.id === id ? { overlay: null } : {})),
}))
