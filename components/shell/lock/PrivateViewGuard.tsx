import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useOnAppState } from '@/components/shell/recurring/appState'
import { timeNow } from '@/device/system/clock'
import { refreshAfterPrivateChange, usePrivateView } from '@/services/account/privateViewQueries'
import { useAuthStore } from '@/stores/account/auth'
import { EXPIRY_MARGIN_MS, usePrivateViewStore } from '@/stores/account/privateView'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'

function closeView(cache: QueryClient) {
  const { token, clear } = usePrivateViewStore.getState()
  if (!token) return
  clear()
  useVeluGiftViewStore.getState().close() // it may be from someone hidden
  refreshAfterPrivateChange(cache)
}

/** Closes the private view whenever the app is left, and when its time is up. */
export function PrivateViewGuard() {
  const cache = useQueryClient()
  const signedIn = useAuthStore(({ token }) => token !== null)
  usePrivateView() // its state is kept up to date for as long as someone is signed in

  useOnAppState(state => {
    if (state === 'background') closeView(cache)
  })

  const expiresAt = usePrivateViewStore(store => store.expiresAt)
  useEffect(() => {
    if (!expiresAt) return
    const timer = setTimeout(() => closeView(cache), expiresAt - EXPIRY_MARGIN_MS - timeNow().getTime())
    return () => clearTimeout(timer)
  }, [expiresAt, cache])

  useEffect(() => {
    if (signedIn) usePrivateViewStore.getState().hydrate()
  }, [signedIn])
  return null
}
