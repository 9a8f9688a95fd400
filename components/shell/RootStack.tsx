import { Stack, usePathname } from 'expo-router'
import { useColors } from '../kit/theme'
import { ScreenTopBand } from './ScreenTopBand'
import { screenBackground, skipsTopInset } from './screenFrame'

const isBackwards = (params: object | undefined) => !!params && 'dir' in params && params.dir === 'prev'

/** Every route file is a screen of this stack. */
export function RootStack({ onArrival }: { onArrival: () => void }) {
  const backgroundColor = screenBackground(usePathname(), useColors())
  return (
    <Stack
      screenOptions={({ route }) => ({
        headerShown: false,
        contentStyle: { backgroundColor },
        animation: isBackwards(route.params) ? 'slide_from_left' : 'default',
        gestureResponseDistance: { start: 50 },
      })}
      screenListeners={{ transitionEnd: onArrival }}
      screenLayout={({ route, children }) =>
        skipsTopInset(route.name) ? children : <ScreenTopBand>{children}</ScreenTopBand>
      }
    />
  )
}
