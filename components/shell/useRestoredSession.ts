import { useEffect, useState } from 'react'
import { api } from '../../services/api'
import { authService } from '../../services/auth'
import { useAuthStore } from '../../stores/auth'
import { useFontScaleStore } from '../../stores/fontScale'
import { useThemeStore } from '../../stores/theme'
import { setVeluColorSender, useVeluColorStore } from '../../stores/veluColor'

async function restore() {
  const { setToken, setUser } = useAuthStore.getState()
  setVeluColorSender(color => api.put('/me/velu-color', { color }))
  await Promise.all([useThemeStore, useFontScaleStore, useVeluColorStore].map(store => store.getState().hydrate()))
  const token = await authService.getToken().catch(() => null)
  if (!token) return
  setToken(token)
  // Without a network the user stays signed in; screens say themselves what they could not load.
  await authService.me().then(setUser, () => {})
}

/** Reads what the last run left: the look and the session. True once it is known who is here. */
export function useRestoredSession(): boolean {
  const [restored, setRestored] = useState(false)
  useEffect(() => {
    restore().finally(() => setRestored(true))
  }, [])
  return restored
}
