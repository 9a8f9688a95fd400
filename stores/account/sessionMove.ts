import { create } from 'zustand'

/** Whether a screen has just changed the session and leads on by itself. */
export const useIsMoving = create(() => false)

/**
 * Changes the session and the screen in one step. The route guard looks at neither until both are done:
 * it would otherwise send the user from the old screen to where the new one already goes.
 */
export function moveWithSession(changeSession: () => void, navigate: () => void) {
  useIsMoving.setState(true)
  changeSession()
  navigate()
}
