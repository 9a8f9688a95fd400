/*
 * Three switches keep their value on the server and two others concern suggestions. A sharing
 * switch reads the user in the auth store and writes through its own mutation, and these three are
 * wrapped so that they wait for the user. The screen also reads whether the user can be found, to
 * word the lines under email and birthday.
 */
import { View } from 'react-native'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { OnceUserKnown } from '@/components/kit/states/OnceUserKnown'
import { SettingSwitch } from '@/components/settings/SettingRow'
import { CalendarSwitch, PhotoSwitch } from '@/components/settings/SuggestionSwitches'
import { selectionHaptic } from '@/device/system/haptics'
import { type SharingSetting, useSetSharing } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showFailure } from '@/stores/notices/failure'

type Props = { setting: SharingSetting; title: string; sub: string }

/** Moves at once, and back when the server refuses. */
function SharingSwitch({ setting, ...texts }: Props) {
  const saved = useAuthStore(({ user }) => user?.[setting])
  // While a request is pending, variables is the value just sent and is what the switch shows.
  // Afterwards the stored value counts again, so a refusal needs no explicit undoing.
  const { mutate, isPending, variables } = useSetSharing(setting)
  const change = (isOn: boolean) => {
    selectionHaptic()
    mutate(isOn, { onError: error => showFailure(error) })
  }
  // Who has never chosen can be found.
  const isOn = isPending ? variables : (saved ?? setting === 'phoneDiscoverable')
  return <SettingSwitch {...texts} isOn={isOn} onChange={change} />
}

/** How others find the user, what the user shares with them, and what home suggests letters from. */
export default function ConnectionSettings() {
  // An unset value counts as on, just as in the switch itself, so that text and switch agree.
  const isFound = useAuthStore(({ user }) => user?.phoneDiscoverable ?? true)
  const shared = isFound ? '나를 인연으로 둔 사람에게 알려요' : '번호로 찾기를 켜야 알려져요'
  return (
    <HeaderScreen title="연결·제안 설정" back="설정">
      <View>
        <OnceUserKnown failure={'설정을\n불러오지 못했어요'}>
          <SharingSwitch setting="phoneDiscoverable" title="번호로 찾기" sub="내 번호를 저장한 사람이 알아봐요" />
          <SharingSwitch setting="shareEmailWithContacts" title="이메일 공유" sub={shared} />
          <SharingSwitch setting="shareBirthdateWithContacts" title="생일 공유" sub={shared} />
        </OnceUserKnown>
        <CalendarSwitch />
        <PhotoSwitch />
      </View>
    </HeaderScreen>
  )
}
