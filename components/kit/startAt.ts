import { type Href, router } from 'expo-router'

/** Shows a screen that no way leads back from: what came before belongs to another session. */
export function startAt(screen: Href) {
  if (router.canDismiss()) router.dismissAll()
  router.replace(screen)
}
