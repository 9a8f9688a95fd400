import { usePathname } from 'expo-router'
import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { ToastPill } from '@/components/kit/notices/ToastPill'
import {
  dismissToastOnLeave,
  getSheetOpenCount,
  getSheetPillCount,
  subscribeSheetOpen,
  toastProgress,
} from '@/stores/notices/toast'

const sheetDrawsToast = () => getSheetOpenCount() > 0 && getSheetPillCount() > 0

type Props = {
  /** The room below the screens for the keyboard. */
  keyboardPad: number
  children: ReactNode
}

/** Draws the toast above the screens, unless an open sheet draws it itself. */
export function ToastProvider({ keyboardPad, children }: Props) {
  const isInSheet = useSyncExternalStore(subscribeSheetOpen, sheetDrawsToast)
  const path = usePathname()
  const lastPath = useRef(path)
  useEffect(() => {
    if (path !== lastPath.current) dismissToastOnLeave()
    lastPath.current = path
  }, [path])
  return (
    <>
      {children}
      {/* A value that no view holds stops moving: a toast would stay unseen when its sheet goes as it fades in. */}
      <Animated.View style={{ opacity: toastProgress }} />
      {!isInSheet && (
        // The pill finds its place above the keyboard from the window's own edge.
        <View style={[StyleSheet.absoluteFill, styles.layer, { bottom: -keyboardPad }]}>
          <ToastPill />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({ layer: { zIndex: 10_001, elevation: 10_001, pointerEvents: 'none' } })
