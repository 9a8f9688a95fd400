import { type Href, router, useSegments } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { launchLink, onLink } from '@/device/sharing/links'
import { redirectSystemPath } from '@/services/app/incomingLinks'

/** Has links lead in a browser where they lead on a phone; the one that launched the app once its first screen stands. */
export function useIncomingLinks(isRouted: boolean) {
  const isSigningIn = useSegments()[0] === '(auth)'
  const open = useEffectEvent((path: string | null, navigate: (screen: Href) => void) => {
    // Whoever has to sign in first would only be sent back.
    if (path && !isSigningIn) navigate(path as Href)
  })
  useEffect(() => {
    if (!isRouted || !launchLink) return
    redirectSystemPath({ path: launchLink, initial: true }).then(path => {
      if (path !== launchLink) open(path, router.replace)
    })
  }, [isRouted])
  useEffect(
    () => onLink(link => redirectSystemPath({ path: link, initial: false }).then(path => open(path, router.navigate))),
    [],
  )
}
