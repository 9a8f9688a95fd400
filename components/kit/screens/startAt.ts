import { type Href, router } from 'expo-router'

/** Shows a screen that no way leads back from: what came before belongs to another session. */
export function startAt(screen: Href) {
  if (router.canDismiss()) router.dismissAll()
  router.replace(screen)
}

/** Goes back; in an app that was opened right here, to the screen that would otherwise lie there. */
export const backOr = (screen: Href) => (router.canGoBack() ? router.back() : router.replace(screen))
