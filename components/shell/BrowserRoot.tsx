import { App } from 'expo-router/build/qualified-entry'
import { SplashHost } from '@/components/kit/liquid/bottle/VeluSplash'
import { fetchable, useFetched } from '@/components/kit/states/useFetched'
import { scrollByMouse } from '@/device/input/scrolling/mouseScroll.web'
import { fetchSharedCode } from '@/device/system/screenCode'
import { useThemeStore } from '@/stores/look/theme'
import { useVeluColorStore } from '@/stores/look/veluColor'

// The splash wears both from its first drawing on.
useThemeStore.getState().hydrate()
useVeluColorStore.getState().hydrate()
scrollByMouse()

const routes = fetchable(() => fetchSharedCode().then(() => App))

/**
 * A browser draws the splash at once, and fetches the app behind it. All that this file imports is in the first script,
 * and none of it may call `import()`: every other script needs the shared code.
 */
export function BrowserRoot() {
  const Routes = useFetched(routes)
  return (
    <>
      {Routes && <Routes />}
      <SplashHost />
    </>
  )
}
