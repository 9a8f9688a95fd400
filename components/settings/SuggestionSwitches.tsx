/*
 * Offers two switches that let the calendar and the photo library suggest letters. Turning on goes
 * through the link's `turnOn`; turning off only records the choice.
 */
import { useCalendarLink, usePhotoLink } from '@/components/media/deviceLinks'
import { selectionHaptic } from '@/device/system/haptics'
import { isPhotoAccessUsable } from '@/stores/home/deviceLinks'
import { SettingSwitch } from './SettingRow'

export function CalendarSwitch() {
  const { enabled, setEnabled, turnOn } = useCalendarLink()
  const change = (isOn: boolean) => {
    selectionHaptic()
    if (isOn) turnOn()
    else setEnabled(false)
  }
  return (
    <SettingSwitch
      title="캘린더로 제안받기"
      sub="일정에 적힌 인연에게 쓸 편지를 권해요"
      isOn={enabled}
      onChange={change}
    />
  )
}

export function PhotoSwitch() {
  const { userOff, access, setUserOff, turnOn } = usePhotoLink()
  const change = (isOn: boolean) => {
    selectionHaptic()
    if (isOn) turnOn()
    else setUserOff(true)
  }
  // Needs both the user's choice and usable access, so the switch reads off when the phone
  // withholds the photos, even if the user never turned it off.
  const isOn = !userOff && isPhotoAccessUsable(access)
  return (
    <SettingSwitch
      title="사진첩으로 제안받기"
      sub="사진 몇 장을 AI에게 보내 초안을 써요"
      isOn={isOn}
      onChange={change}
    />
  )
}
