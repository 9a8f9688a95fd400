/*
 * Wraps the whole app in its gesture root, safe area, query client and error boundary, with
 * AppContent innermost. Importing the module already has effects: the two focus modules are loaded
 * for what they do on import, and the launch screen is held before anything renders. SplashHost
 * stands beside the providers and after them, so it is drawn over the content but cannot use the
 * query client or the safe area from here.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { useNavigationContainerRef } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { SplashHost } from '@/components/kit/liquid/bottle/VeluSplash'
import { setLayoutSize } from '@/components/kit/liquid/motion/upright'
import { AppContent } from '@/components/shell/AppContent'
import { ScreenBoundary } from '@/components/shell/ScreenBoundary'
import { useBlindPresses } from '@/components/shell/useBlindPresses'
import { queryClient } from '@/services/lifecycle/queryClient'
import '@/device/input/focus/choiceKeys'
import '@/device/input/focus/focusStays'
import { keepLaunchScreen } from '@/device/drawing/launchScreen'
import { GestureRoot } from '@/device/input/touch/gestures'
import { SPLASH_COMES_FIRST } from '@/device/system/screenCode'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

// Called while the module loads, because waiting for an effect would let the launch screen go
// before the first drawing is ready.
keepLaunchScreen()

/** The write menu comes back when the user has backed out of what was picked in it. */
function useNotedActions() {
  // The listener hears navigation actions from the whole app and passes on only their type.
  // addListener returns its own unsubscribe function, which the effect hands back as cleanup.
  const navigation = useNavigationContainerRef()
  useEffect(
    () =>
      navigation.addListener('__unsafe_action__', ({ data }) =>
        useComposeSheetStore.getState().noteAction(data.action.type),
      ),
    [navigation],
  )
}

/**
 * The root's layout size is reported on every layout, so setLayoutSize also hears of rotations and
 * window resizes.
 */
export default function RootLayout() {
  useNotedActions()
  const pressProps = useBlindPresses()
  return (
    <GestureRoot
      {...pressProps}
      style={styles.fill}
      onLayout={({ nativeEvent: { layout } }) => setLayoutSize(layout.width, layout.height)}
    >
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <QueryClientProvider client={queryClient}>
          <ScreenBoundary>
            <AppContent />
          </ScreenBoundary>
        </QueryClientProvider>
      </SafeAreaProvider>
      {!SPLASH_COMES_FIRST && <SplashHost />}
    </GestureRoot>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
