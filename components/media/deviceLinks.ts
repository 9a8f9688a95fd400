import { requestPhotoAccess } from '@/device/media/photoLibrary'
import { requestCalendarPermission } from '@/device/sharing/calendar'
import { openAppSettings } from '@/device/system/appSettings'
import { isPhotoAccessUsable, useCalendarLinkStore, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { usePhotoAccess } from './usePhotoAccess'

/** Once refused, a phone doesn't ask again: only its settings give the permission then. */
const showRefused = (what: string) =>
  sheetAlert(`${what} 접근이 꺼져 있어요`, `설정 앱에서 벨루의 ${what} 접근을 허용하면 다시 켤 수 있어요`, [
    { text: '닫기', style: 'cancel' },
    { text: '설정 열기', onPress: openAppSettings },
  ])

/** Whether letters are suggested from the calendar. `turnOn` gives whether the phone allows it, and tells when not. */
export function useCalendarLink() {
  const link = useCalendarLinkStore()
  const turnOn = async () => {
    const isAllowed = await requestCalendarPermission()
    if (isAllowed) link.setEnabled(true)
    else showRefused('캘린더')
    return isAllowed
  }
  return { ...link, turnOn }
}

/** The same for the photo library. */
export function usePhotoLink() {
  const link = usePhotoLinkStore()
  const { access, refresh } = usePhotoAccess()
  const turnOn = async () => {
    // Asked again, a user who shares only some photos would have to choose them anew.
    const isAllowed = isPhotoAccessUsable(access) || isPhotoAccessUsable((await requestPhotoAccess()).access)
    if (isAllowed) link.setUserOff(false)
    else showRefused('사진')
    await refresh()
    return isAllowed
  }
  return { ...link, access, turnOn }
}
