import { ctx as routeFiles } from 'expo-router/_ctx'
import { idle } from './idle'
import type * as phone from './screenCode'

/** The bundler's own way to fetch a script: once, and again after a failure. */
declare const __loadBundleAsync: (path: string) => Promise<void>

export const SPLASH_COMES_FIRST: typeof phone.SPLASH_COMES_FIRST = true

export const fetchSharedCode: typeof phone.fetchSharedCode = async () => {
  // metro.config.js puts this link into the built page. While developing there is none.
  const link = document.querySelector<HTMLLinkElement>('link#shared-code')
  if (link) await __loadBundleAsync(link.href)
}

async function fetchOneByOne() {
  const files: string[] = routeFiles.keys()
  // The tabs are pressed soonest, and a screen that has to wait for its script also waits for whatever moves.
  const tabs = files.filter(file => file.startsWith('./(tabs)/'))
  for (const file of new Set([...tabs, ...files])) {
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
