import { useEffect, useState } from 'react'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { useColors } from '@/components/kit/theme'
import { openAppSettings } from '@/device/system/appSettings'
import { notificationPermission } from '@/device/system/notifications'
import { SettingRow } from './SettingRow'

/** Leads to the phone's settings while they let no notification of the app through. */
export function DeviceNotificationCard() {
  const { red } = useColors()
  const [isDenied, setDenied] = useState(false)
  // Coming back from those settings gives the screen no focus event.
  const isActive = useScreenActive()
  useEffect(() => {
    if (!isActive) return
    notificationPermission()
      .then(({ status }) => setDenied(status === 'denied'))
      .catch(() => {}) // what was known last still holds
  }, [isActive])
  if (!isDenied) return null
  return (
    <SettingRow
      icon={<FontIcon name="notifications-off-outline" size={vs(24)} color={red[600]} />}
      title="기기에서 알림이 꺼져 있어요"
      sub="설정 앱에서 벨루 알림을 켜야 아래 알림을 받을 수 있어요"
      onPress={openAppSettings}
    />
  )
}
