import { usePathname, useRootNavigationState } from 'expo-router'

/** The screen of the letter being written, be it beneath another screen. There is one draft: a new letter would take its place. */
export function useOpenLetter() {
  usePathname() // has this looked at anew with each navigation
  const [app] = useRootNavigationState().routes
  // While a card is only being picked, nothing is written yet.
  const screen = app?.state?.routes.findLast(({ name }) => name.startsWith('message/') && name !== 'message/card')
  return screen && { pathname: `/${screen.name}`, params: { ...screen.params } }
}
