import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useOnAppState } from '@/components/shell/recurring/appState'
import { refreshAfterPrivateChange, usePrivateView } from '@/services/account/privateViewQueries'
import { useAuthStore } from '@/stores/account/auth'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'

/** Closes the private view whenever the app is left. */
export function PrivateViewGuard() {
  const cache = useQueryClient()
  const signedIn = useAuthStore(({ token }) => token !== null)
  usePrivateView() // its state is kept up to date for as long as someone is signed in

  useOnAppState(state => {
    const { token, clear } = usePrivateViewStore.getState()
    if (state !== 'background' || !token) return
    clear()
    useVeluGiftViewStore.getState().close() // it may be from someone hidden
    refreshAfterPrivateChange(cache)
  })

  useEffect(() => {
    if (signedIn) usePrivateViewStore.getState().hydrate()
  }, [signedIn])
  return null
}
