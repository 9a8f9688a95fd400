import { usePathname, useSegments } from 'expo-router'
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFontsReady } from '../../device/fonts'
import { useIsRestarting } from '../../services/restart'
import { useAuthStore } from '../../stores/auth'
import { useIsLocked } from '../../stores/lock'
import { useSplashStore } from '../../stores/splash'
import { useThemeMode } from '../../stores/theme'
import { BLUR_OVERLAY_OPACITY } from '../kit/BlurHeader'
import { splashReveal } from '../kit/liquid/VeluSplash'
import { useColors } from '../kit/theme'
import { VeluGiftHost } from '../wallet/VeluGiftHost'
import { ComposeSheetHost } from './ComposeSheetHost'
import { LockCover } from './LockCover'
import { LockScreen } from './LockScreen'
import { OtaUpdateSheet } from './OtaUpdateSheet'
import { PhoneRequiredHost } from './PhoneRequiredHost'
import { PinchZoomOverlayHost } from './PinchZoomOverlayHost'
import { PrivateViewGuard } from './PrivateViewGuard'
import { PushNavLoadingOverlay } from './PushNavLoadingOverlay'
import { RootStack } from './RootStack'
import { useRecurringWork } from './recurring/useRecurringWork'
import { useUpdates } from './recurring/useUpdates'
import { ShareIntentHandler } from './ShareIntentHandler'
import { SheetAlertHost } from './SheetAlertHost'
import { StepUpProvider } from './StepUpProvider'
import { padsForKeyboard, screenBackground } from './screenFrame'
import { TabletFrame } from './TabletFrame'
import { ToastProvider } from './ToastProvider'
import { UpdateGate } from './UpdateGate'
import { useAndroidKeyboardPad } from './useAndroidKeyboardPad'
import { useIncomingLinks } from './useIncomingLinks'
import { useInviteClipboard } from './useInviteClipboard'
import { useLaunch } from './useLaunch'
import { usePushNavigation } from './usePushNavigation'
import { useReveal } from './useReveal'
import { useRouteGuard } from './useRouteGuard'

/** The strip behind the phone's own buttons, in the colour of what lies above it. */
function BottomStrip() {
  const colors = useColors()
  const { bottom } = useSafeAreaInsets()
  const path = usePathname()
  const [group] = useSegments()
  if (bottom === 0) return null
  const backgroundColor = group === '(tabs)' ? colors.card : screenBackground(path, colors)
  return <View style={[styles.strip, { height: bottom, backgroundColor }]} />
}

/** The screens, and above them everything that can appear over any of them. */
function Screens({ onArrival }: { onArrival: () => void }) {
  const path = usePathname()
  const { pad, onLayout } = useAndroidKeyboardPad(padsForKeyboard(path))
  const rise = splashReveal.interpolate({ inputRange: [0, 1], outputRange: [24, 0] })
  return (
    <View style={[styles.fill, { paddingBottom: pad }]} onLayout={onLayout}>
      <Animated.View style={[styles.fill, { opacity: splashReveal, transform: [{ translateY: rise }] }]}>
        <TabletFrame full={path.startsWith('/message/handwriting')}>
          <StepUpProvider>
            <ToastProvider>
              <RootStack onArrival={onArrival} />
              <OtaUpdateSheet />
              <PrivateViewGuard />
              <ShareIntentHandler />
              <SheetAlertHost />
              <VeluGiftHost />
              <ComposeSheetHost />
              <PhoneRequiredHost />
              <PushNavLoadingOverlay />
              <PinchZoomOverlayHost />
            </ToastProvider>
          </StepUpProvider>
        </TabletFrame>
      </Animated.View>
      <BottomStrip />
      <LockCover />
    </View>
  )
}

/** Starts the app, decides what may be seen of it, and runs what goes on all the time. */
export function AppContent() {
  const { soil } = useColors()
  const isDark = useThemeMode() === 'dark'
  const fontsReady = useFontsReady()
  const isReady = useLaunch() && fontsReady
  const isRestarting = useIsRestarting()
  const signedIn = useAuthStore(({ token }) => token !== null)
  const onboarded = useAuthStore(store => store.onboarded)
  const createdAt = useAuthStore(({ user }) => user?.createdAt)
  const isLocked = useIsLocked()

  const isBlocked = useUpdates(isReady && signedIn && onboarded)
  useRecurringWork(isReady)

  // At a locked start nothing of the app exists yet. Once it does, a lock only covers it, so that nothing typed is lost.
  const [hasOpened, setOpened] = useState(false)
  const isOpen = isReady && !isBlocked && !isRestarting && (hasOpened || !isLocked)
  if (isOpen && !hasOpened) setOpened(true)

  const isRouted = useRouteGuard(isOpen)
  const onArrival = useReveal(isRouted)
  const isUsable = isRouted && isOpen && !isLocked
  usePushNavigation(isUsable)
  useInviteClipboard(isRouted && isOpen && signedIn && onboarded && !!createdAt, createdAt)
  useIncomingLinks(isRouted)

  const needsNoSplash = isBlocked || isRestarting || (isReady && !isOpen)
  useEffect(() => {
    if (needsNoSplash) useSplashStore.getState().hide()
  }, [needsNoSplash])

  const show = (content: ReactNode) => (
    <View style={[styles.fill, { backgroundColor: soil[25] }]}>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      {content}
    </View>
  )
  if (isRestarting || !isReady) return show(null)
  if (isBlocked) return show(<UpdateGate />)
  return show(isOpen ? <Screens onArrival={onArrival} /> : <LockScreen />)
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 5,
    opacity: BLUR_OVERLAY_OPACITY,
    pointerEvents: 'none',
  },
})
