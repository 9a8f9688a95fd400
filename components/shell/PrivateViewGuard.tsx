import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { refreshAfterPrivateChange, usePrivateView } from '../../services/privateViewQueries'
import { useAuthStore } from '../../stores/auth'
import { usePrivateViewStore } from '../../stores/privateView'
import { useOnAppState } from './recurring/appState'

/** Closes the private view whenever the app is left, and keeps nothing of one user for the next. */
export function PrivateViewGuard() {
  const cache = useQueryClient()
  const signedIn = useAuthStore(({ token }) => token !== null)
  usePrivateView() // its state is kept up to date for as long as someone is signed in

  useOnAppState(state => {
    const { token, clear } = usePrivateViewStore.getState()
    if (state !== 'background' || !token) return
    clear()
    refreshAfterPrivateChange(cache)
  })

  useEffect(() => {
    const { hydrate, forget } = usePrivateViewStore.getState()
    if (signedIn) hydrate()
    else forget()
  }, [signedIn])
  // A verified phone can lead from one account straight into another.
  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, { user: before }) => {
        if (user && before && user.id !== before.id) usePrivateViewStore.getState().forget()
      }),
    [],
  )
  return null
}
