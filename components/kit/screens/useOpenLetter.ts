import { usePathname, useRootNavigationState } from 'expo-router'

/** Nothing is written yet while the user picks what a letter begins with. */
const PICKING = ['message/card', 'message/from-calendar', 'message/from-screenshots']

/** The screen of the letter being written, be it beneath another screen. There is one draft: a new letter would take its place. */
export function useOpenLetter() {
  usePathname() // has this looked at anew with each navigation
  const [app] = useRootNavigationState().routes
  const screen = app?.state?.routes.findLast(({ name }) => name.startsWith('message/') && !PICKING.includes(name))
  return screen && { pathname: `/${screen.name}`, params: { ...screen.params } }
}
