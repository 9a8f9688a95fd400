/*
 * Reads the photo permission on mount and again whenever the app becomes active, which is how a
 * change made in the phone's settings is noticed. When access turns from unusable to usable, the
 * cached suggestions are invalidated.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffect, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { getPhotoAccess, type PhotoAccess, type PhotoPermission } from '@/device/media/photoLibrary'
import { invalidate } from '@/services/invalidate'
import { isPhotoAccessUsable } from '@/stores/home/deviceLinks'

/** How far the app may read the photo library; `access` is null until that is known. It follows the phone's settings. */
export function usePhotoAccess() {
  const cache = useQueryClient()
  const [permission, setPermission] = useState<PhotoPermission | null>(null)
  // Kept in a ref so that `refresh` can compare with the previous reading without depending on the
  // state, which would renew the callback and subscribe again.
  const last = useRef<PhotoAccess>(null)

  const refresh = useCallback(async () => {
    const read = await getPhotoAccess()
    // The first reading has nothing before it and so never counts as an opening. The comparison
    // must come before `last` is overwritten.
    const hasOpened = last.current !== null && !isPhotoAccessUsable(last.current) && isPhotoAccessUsable(read.access)
    if (hasOpened) invalidate(cache, ['photo-suggestions'], ['suggestions'])
    last.current = read.access
    setPermission(read)
    return read
  }, [cache])

  useEffect(() => {
    refresh()
    const subscription = AppState.addEventListener('change', state => state === 'active' && refresh())
    return () => subscription.remove()
  }, [refresh])

  return { access: permission?.access ?? null, canAskAgain: permission?.canAskAgain ?? false, refresh }
}
