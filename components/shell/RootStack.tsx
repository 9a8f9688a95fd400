import { Stack, usePathname } from 'expo-router'
import { useIsBehindSplash } from '@/components/kit/screens/AfterSplash'
import { useColors } from '@/components/kit/theme'
import { InertWhenCovered } from './InertWhenCovered'
import { ScreenBoundary } from './ScreenBoundary'
import { ScreenTopBand } from './ScreenTopBand'
import { screenBackground, skipsTopInset } from './screenFrame'

const isBackwards = (params: object | undefined) => !!params && 'dir' in params && params.dir === 'prev'

let openings = 0
/** No two are alike, so that a link to one person never takes over the screen on which another is being typed in. */
const ownScreen = () => String(++openings)

/** Every route file is a screen of this stack. */
export function RootStack({ onArrival }: { onArrival: () => void }) {
  const backgroundColor = screenBackground(usePathname(), useColors())
  const isBehindSplash = useIsBehindSplash()
  // Only home knows how to keep still behind the splash.
  const mayStand = (name: string) => !isBehindSplash || name === '(tabs)'
  return (
    <Stack
      screenOptions={({ route }) => ({
        headerShown: false,
        contentStyle: { backgroundColor },
        animation: isBackwards(route.params) ? 'slide_from_left' : 'default',
        gestureResponseDistance: { start: 50 },
      })}
      screenListeners={{ transitionEnd: onArrival }}
      screenLayout={({ route, navigation, children }) => (
        <InertWhenCovered>
          <ScreenBoundary onBack={navigation.canGoBack() ? navigation.goBack : undefined}>
            {mayStand(route.name) && (skipsTopInset(route.name) ? children : <ScreenTopBand>{children}</ScreenTopBand>)}
          </ScreenBoundary>
        </InertWhenCovered>
      )}
    >
      {/* Named before all others, which makes it the first screen. */}
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="people/add" dangerouslySingular={ownScreen} />
    </Stack>
  )
}
