/*
 * The main settings list, whose rows either switch something in place or lead to a screen of their
 * own. What the rows say comes from several sources: the theme store, the user in the auth store,
 * the private view and the app's feature flags. Some rows depend on these and may be absent.
 */
import { router } from 'expo-router'
import { View } from 'react-native'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { AccountExits } from '@/components/settings/general/AccountExits'
import { AgentReadSetting } from '@/components/settings/general/AgentReadSetting'
import { FontSizeSetting } from '@/components/settings/general/FontSizeSetting'
import { LockSettings } from '@/components/settings/general/LockSettings'
import { SettingGroup, SettingRow, SettingSwitch } from '@/components/settings/SettingRow'
import { selectionHaptic } from '@/device/system/haptics'
import { PRIVATE_VIEW, SETTINGS } from '@/domain/menuNames'
import { useFreshUser } from '@/services/account/accountQueries'
import { openLegal } from '@/services/account/legal'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'
import { useThemeStore } from '@/stores/look/theme'
import { showToast } from '@/stores/notices/toast'

/**
 * The keys are the values of the user's receiving preference, so a new preference needs an entry
 * here or its row falls back to dots.
 */
const RECEIVE_LABELS = {
  all: '모두 받는 중',
  scheduled: '인연 등록된 사람만',
  contacts: '연락처 등록된 사람만',
  none: '받지 않음',
}

/**
 * Lives outside the component and therefore reaches the store through getState instead of a hook.
 * Switching off sets light explicitly.
 */
function toggleDarkMode(isOn: boolean) {
  selectionHaptic()
  useThemeStore.getState().setMode(isOn ? 'dark' : 'light')
  showToast(isOn ? '다크 모드를 켰어요' : '다크 모드를 껐어요')
}

export default function GeneralSettings() {
  // Only the mode dark shows the switch as on; with another mode it is off.
  const isDark = useThemeStore(({ mode }) => mode === 'dark')
  // Without a user there is no label and the row shows dots. A user who has set no preference is
  // treated as receiving from everyone.
  const receiving = useAuthStore(({ user }) => user && RECEIVE_LABELS[user.receivePref ?? 'all'])
  // The returned query isn't used, since the row reads its label from the auth store.
  useFreshUser()
  const privateView = usePrivateView()
  const { agentChat } = useAppFeatures()
  // The indexes run from 0 at the top to 7 at the bottom. Optional rows sit inside a group with a
  // permanent neighbour, so hiding one leaves no gap in the numbering. A new group means
  // renumbering those after it.
  return (
    <HeaderScreen title={SETTINGS}>
      <View>
        <RiseIn index={0} playKey={0}>
          <SettingSwitch title="다크 모드" sub="화면을 어둡게 표시해요" isOn={isDark} onChange={toggleDarkMode} />
        </RiseIn>
        <RiseIn index={1} playKey={0}>
          <FontSizeSetting />
        </RiseIn>
        <RiseIn index={2} playKey={0}>
          {privateView.enabled && (
            <SettingRow
              title={PRIVATE_VIEW}
              sub={privateView.unlocked ? '가려 둔 사람·편지를 보는 중이에요' : '사람·편지를 화면에서 가려요'}
              onPress={() => router.push('/settings/private-view')}
            />
          )}
          <SettingRow
            title="알림 설정"
            sub="받을 알림을 종류별로 골라요"
            onPress={() => router.push('/settings/notifications')}
          />
        </RiseIn>
        <RiseIn index={3} playKey={0}>
          <SettingRow
            title="편지 수신 설정"
            sub={receiving ?? '···'}
            onPress={() => router.push('/settings/receive')}
          />
        </RiseIn>
        <RiseIn index={4} playKey={0}>
          <SettingRow
            title="연결·제안 설정"
            sub="번호로 찾기, 캘린더·사진첩 제안을 켜고 꺼요"
            onPress={() => router.push('/settings/connections')}
          />
        </RiseIn>
        <RiseIn index={5} playKey={0}>
          {agentChat && <AgentReadSetting />}
          <LockSettings />
        </RiseIn>
        <RiseIn index={6} playKey={0}>
          <SettingGroup>
            <SettingRow title="이용약관" haptic={false} onPress={() => openLegal('terms')} />
            <SettingRow title="개인정보처리방침" haptic={false} onPress={() => openLegal('privacy')} />
          </SettingGroup>
        </RiseIn>
        <RiseIn index={7} playKey={0}>
          <AccountExits />
        </RiseIn>
      </View>
    </HeaderScreen>
  )
}
