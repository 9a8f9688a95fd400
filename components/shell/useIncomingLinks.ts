import { type Href, router, useSegments } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { launchLink, onLink } from '../../device/links'
import { redirectSystemPath } from '../../services/incomingLinks'

/** Has links lead in a browser where they lead on a phone, once the first screen stands. */
export function useIncomingLinks(isRouted: boolean) {
  const isSigningIn = useSegments()[0] === '(auth)'
  const follow = useEffectEvent(async (link: string, initial: boolean) => {
    const path = await redirectSystemPath({ path: link, initial })
    // Whoever has to sign in first would only be sent back.
    if (!path || isSigningIn || (initial && path === link)) return
    if (initial) router.replace(path as Href)
    else router.navigate(path as Href)
  })
  useEffect(() => {
    if (!isRouted) return
    if (launchLink) follow(launchLink, true)
    return onLink(link => follow(link, false))
  }, [isRouted])
}
