import { ctx as routeFiles } from 'expo-router/_ctx'
import { idle } from './idle'
import type * as phone from './screenCode'

async function fetchOneByOne() {
  for (const file of routeFiles.keys()) {
    if (file.startsWith('./dev/')) continue
    await idle()
    await routeFiles(file)
  }
}

export const prefetchScreens: typeof phone.prefetchScreens = () => {
  // While developing, each of them would be bundled first.
  if (!__DEV__) fetchOneByOne().catch(() => addEventListener('online', prefetchScreens, { once: true }))
}

export const isFetchFailure: typeof phone.isFetchFailure = error =>
  error instanceof Error && error.name === 'AsyncRequireError'

// React remembers a failed fetch for as long as the page lives.
export const reloadScreens: typeof phone.reloadScreens = async () => {
  // Without a connection, reloading would trade the app for the browser's own error page.
  await fetch('/', { method: 'HEAD', cache: 'no-store' })
  location.reload()
}
