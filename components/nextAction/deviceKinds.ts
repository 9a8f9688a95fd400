import { useMemo } from 'react'
import { usePhotoAccess } from '@/components/media/usePhotoAccess'
import { useTimeNow } from '@/device/system/clock'
import { veluColorCopy } from '@/domain/home/bannerCopy'
import { isPhotoAccessUsable, useCalendarLinkStore, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { useVeluColorStore } from '@/stores/look/veluColor'

// The server proposes three things to everybody, since only the device knows whether they are done.

/** The words that propose another colour for the liquid; null when none is due, or that isn't known yet. */
export function useVeluColorCardCopy() {
  const hydrated = useVeluColorStore(store => store.hydrated)
  const changedAt = useVeluColorStore(store => store.changedAt)
  const now = useTimeNow().getTime()
  return useMemo(() => (hydrated ? veluColorCopy(changedAt, now) : null), [hydrated, changedAt, now])
}

/** The kinds of banners and next actions that this device has no use for. What isn't known yet is hidden too. */
export function useDeviceHiddenKinds(): ReadonlySet<string> {
  const { access } = usePhotoAccess()
  const hidesCalendar = useCalendarLinkStore(({ hydrated, enabled }) => !hydrated || enabled)
  const hidesPhotos = usePhotoLinkStore(
    ({ hydrated, userOff }) => !hydrated || access === null || (!userOff && isPhotoAccessUsable(access)),
  )
  const hidesColor = useVeluColorCardCopy() === null

  return useMemo(() => {
    const hidden = new Set<string>()
    if (hidesCalendar) hidden.add('me_calendar_link')
    if (hidesPhotos) hidden.add('me_photo_link')
    if (hidesColor) hidden.add('me_velu_color')
    return hidden
  }, [hidesCalendar, hidesPhotos, hidesColor])
}
