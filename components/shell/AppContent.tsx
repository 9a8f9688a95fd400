/*
 * Decides at each render whether the app's screens, the update gate, the lock screen or an empty
 * background is shown, and gives the background hooks their conditions. Launch, updates, restart
 * and lock combine into isOpen; the route guard works from that, and its result with isReady gives
 * hasStarted. Screens holds the navigation stack with the overlays above it, and fades in with the
 * splash's reveal value. The hooks run before the early returns, so their order stays the same
 * whichever view is chosen.
 */
import { NavigationBar } from 'expo-navigation-bar'
import { usePathname, useSegments } from 'expo-router'
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ComposeSheetHost } from '@/components/compose/menu/ComposeSheetHost'
import { splashReveal } from '@/components/kit/liquid/bottle/VeluSplash'
import { AfterSplash, BehindSplashContext } from '@/components/kit/screens/AfterSplash'
import { BLUR_OVERLAY_OPACITY } from '@/components/kit/screens/BlurHeader'
import { useColors } from '@/components/kit/theme'
import { PushNavLoadingOverlay } from '@/components/shell/incoming/PushNavLoadingOverlay'
import { ShareIntentHandler } from '@/components/shell/incoming/ShareIntentHandler'
import { useIncomingLinks } from '@/components/shell/incoming/useIncomingLinks'
import { useInviteClipboard } from '@/components/shell/incoming/useInviteClipboard'
import { usePushNavigation } from '@/components/shell/incoming/usePushNavigation'
import { LockCover } from '@/components/shell/lock/LockCover'
import { LockScreen } from '@/components/shell/lock/LockScreen'
import { PhoneRequiredHost } from '@/components/shell/lock/PhoneRequiredHost'
import { PrivateViewGuard } from '@/components/shell/lock/PrivateViewGuard'
import { StepUpProvider } from '@/components/shell/lock/StepUpProvider'
import { useRecurringWork } from '@/components/shell/recurring/useRecurringWork'
import { OtaUpdateSheet } from '@/components/shell/updates/OtaUpdateSheet'
import { UpdateGate } from '@/components/shell/updates/UpdateGate'
import { useUpdates } from '@/components/shell/updates/useUpdates'
import { VeluGiftHost } from '@/components/wallet/gifts/VeluGiftHost'
import '@/device/drawing/fonts' // a browser learns of them there
import { PinchZoomOverlayHost } from '@/components/kit/pictures/PinchZoomOverlayHost'
import { useWindowSizeKeeper } from '@/device/drawing/windowSize'
import { prefetchScreens } from '@/device/system/screenCode'
import { useIsRestarting } from '@/services/restart'
import { useAuthStore } from '@/stores/account/auth'
import { useIsLocked } from '@/stores/account/lock'
import { useSplashStore } from '@/stores/app/splash'
import { usePaintedEdgeStore } from '@/stores/look/paintedEdge'
import { useThemeMode } from '@/stores/look/theme'
import { RootStack } from './RootStack'
import { SheetAlertHost } from './SheetAlertHost'
import { padsForKeyboard, screenBackground } from './screenFrame'
import { TabletFrame } from './TabletFrame'
import { ToastProvider } from './ToastProvider'
import { useAndroidKeyboardPad } from './useAndroidKeyboardPad'
import { useBackToTabs } from './useBackToTabs'
import { useLaunch } from './useLaunch'
import { useReveal } from './useReveal'
import { useRouteGuard } from './useRouteGuard'

/** The strip behind the phone's own buttons, in the colour of what lies above it. */
function BottomStrip() {
  const colors = useColors()
  const { bottom } = useSafeAreaInsets()
  const path = usePathname()
  const [group] = useSegments()
  // A count rather than a flag: with two painters, the strip stays away until both are gone.
  const isPainted = usePaintedEdgeStore(store => store.painters > 0)
  // Without an inset there is nothing to fill, and a painted edge already has its own colour.
  if (bottom === 0 || isPainted) return null
  // On the tabs the strip continues the card colour; elsewhere it takes the background of the
  // current path.
  const backgroundColor = group === '(tabs)' ? colors.card : screenBackground(path, colors)
  return <View style={[styles.strip, { height: bottom, backgroundColor }]} />
}

/** The screens, and above them everything that can appear over any of them. */
function Screens({ onArrival }: { onArrival: () => void }) {
  const path = usePathname()
  // The pad shrinks the area from below and is also given to the toasts. The path decides whether
  // a screen wants it.
  const { pad, onLayout } = useAndroidKeyboardPad(padsForKeyboard(path))
  // Screens rise as they fade in: 24 below their place at 0, 12 at 0.5, in place at 1. The bottom
  // strip and the lock cover lie outside this view and do not fade along.
  const rise = splashReveal.interpolate({ inputRange: [0, 1], outputRange: [24, 0] })
  return (
    <View style={[styles.fill, { paddingBottom: pad }]} onLayout={onLayout}>
      <Animated.View style={[styles.fill, { opacity: splashReveal, transform: [{ translateY: rise }] }]}>
        <TabletFrame full={path.startsWith('/message/handwriting')}>
          <StepUpProvider>
            <ToastProvider keyboardPad={pad}>
              <RootStack onArrival={onArrival} />
              <PrivateViewGuard />
              <AfterSplash>
                <OtaUpdateSheet />
                <ShareIntentHandler />
                <SheetAlertHost />
                <VeluGiftHost />
                <ComposeSheetHost />
                <PhoneRequiredHost />
                <PushNavLoadingOverlay />
                <PinchZoomOverlayHost />
              </AfterSplash>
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
  const { isKnown, isReady } = useLaunch()
  const isRestarting = useIsRestarting()
  const signedIn = useAuthStore(({ token }) => token !== null)
  const onboarded = useAuthStore(store => store.onboarded)
  const createdAt = useAuthStore(({ user }) => user?.createdAt)
  const isLocked = useIsLocked()

  // Updates are asked to act only for someone signed in and past onboarding; before that the
  // condition passed is false.
  const isBlocked = useUpdates(isReady && signedIn && onboarded)
  useRecurringWork(isReady)
  useWindowSizeKeeper()

  // At a locked start nothing of the app exists yet. Once it does, a lock only covers it, so that nothing typed is lost.
  const [hasOpened, setOpened] = useState(false)
  // hasOpened takes the lock out of this condition after the first opening. A later lock leaves
  // isOpen true and LockCover does the covering, whereas a block or a restart still takes the
  // screens down.
  const isOpen = isKnown && !isBlocked && !isRestarting && (hasOpened || !isLocked)
  // Set during render, so React renders again at once. It never goes back to false while this
  // component lives, and the check keeps it from looping.
  if (isOpen && !hasOpened) setOpened(true)

  const isRouted = useRouteGuard(isOpen)
  // Both are needed: stored state that is ready, and a route that the guard has settled.
  const hasStarted = isReady && isRouted
  const onArrival = useReveal(isRouted, isReady)
  // Stricter than hasStarted, since a lock over the open app makes it false and holds back the
  // back handling and the notification taps.
  const isUsable = hasStarted && isOpen && !isLocked
  useBackToTabs(isUsable)
  // In the midst of a sign-up it would lead back to its first step: the last tap is followed after it.
  usePushNavigation(isUsable && signedIn && onboarded)
  // Waits for createdAt too, which is undefined until the user is there. Unlike the notification
  // taps, it does not wait for the lock to be lifted.
  useInviteClipboard(hasStarted && isOpen && signedIn && onboarded && !!createdAt, createdAt)
  // Links depend on the start alone, not on a sign-in or on the lock.
  useIncomingLinks(hasStarted)
  useEffect(() => {
    // The other screens are fetched only after routing, so they do not compete with the first one.
    if (isRouted) prefetchScreens()
  }, [isRouted])

  // In these states no screen will arrive to end the splash, so it is hidden from here. A locked
  // start is the third case: ready but not open.
  const needsNoSplash = isBlocked || isRestarting || (isReady && !isOpen)
  useEffect(() => {
    if (needsNoSplash) useSplashStore.getState().hide()
  }, [needsNoSplash])

  // The frame shared by all outcomes, so the bars and the background keep the theme even when the
  // content is null.
  const show = (content: ReactNode) => (
    <View role="main" style={[styles.fill, { backgroundColor: soil[25] }]}>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      <NavigationBar style={isDark ? 'light' : 'dark'} />
      {content}
    </View>
  )
  // The screens mount before the start is complete and learn through the context that they are
  // still behind the splash.
  if (isOpen) {
    return show(
      <BehindSplashContext value={!hasStarted}>
        <Screens onArrival={onArrival} />
      </BehindSplashContext>,
    )
  }
  // Before isReady it is too early to show the gate or the lock, and during a restart nothing is
  // drawn but the background.
  if (isRestarting || !isReady) return show(null)
  return show(isBlocked ? <UpdateGate /> : <LockScreen />)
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
