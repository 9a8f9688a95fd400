import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { startAt } from '@/components/kit/screens/startAt'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SettingRow, SettingSwitch } from '@/components/settings/SettingRow'
import { hasBiometrics } from '@/device/security/authentication'
import { selectionHaptic } from '@/device/system/haptics'
import { authService } from '@/services/account/auth'
import { openLegal } from '@/services/account/legal'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { moveWithSession } from '@/stores/account/sessionMove'
import { useThemeStore } from '@/stores/look/theme'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

async function switchLock(isOn: boolean) {
  selectionHaptic()
  if (isOn && !(await hasBiometrics().catch(() => false))) {
    return sheetAlert('등록이 필요해요', '기기 설정에서 지문이나 화면 잠금을 먼저 등록한 뒤 다시 켜 주세요.')
  }
  useLockStore.getState().setBiometricEnabled(isOn)
  showToast(isOn ? '생체 인증 잠금을 켰어요' : '생체 인증 잠금을 껐어요')
}

function switchAutoLock(isOn: boolean) {
  selectionHaptic()
  useLockStore.getState().setAutoLockEnabled(isOn)
  showToast(isOn ? '자동 잠금을 켰어요' : '자동 잠금을 껐어요')
}

function switchDarkMode(isOn: boolean) {
  selectionHaptic()
  useThemeStore.getState().setMode(isOn ? 'dark' : 'light')
  showToast(isOn ? '다크 모드를 켰어요' : '다크 모드를 껐어요')
}

async function logOut() {
  await authService.logout()
  moveWithSession(useAuthStore.getState().logout, () => startAt('/(auth)/login'))
}

export default function GeneralSettingsScreen() {
  const isDark = useThemeStore(({ mode }) => mode === 'dark')
  const { biometricEnabled, autoLockEnabled } = useLockStore()
  const { enabled, unlocked, unlock, lock } = usePrivateView()
  const [isLeaving, setLeaving] = useState(false)
  return (
    <Screen title="설정" back="나">
      <View style={styles.rows}>
        <SettingSwitch title="다크 모드" sub="화면을 어둡게 표시해요" isOn={isDark} onChange={switchDarkMode} />
        {enabled && (
          <SettingSwitch
            title="나만 보기"
            sub={unlocked ? '가려 둔 사람·편지를 보는 중이에요' : '사람·편지를 화면에서 가려요'}
            isOn={unlocked}
            onChange={isOn => (isOn ? unlock() : lock())}
          />
        )}
        <SettingRow title="편지 수신 설정" onPress={() => router.push('/settings/receive')} />
        <SettingRow
          title="연결·제안 설정"
          sub="번호로 찾기, 이메일·생일 공유를 켜고 꺼요"
          onPress={() => router.push('/settings/connections')}
        />
        <SettingSwitch
          title="생체 인증 잠금"
          sub="Face ID / 지문으로 앱을 잠가요"
          isOn={biometricEnabled}
          onChange={switchLock}
        />
        <SettingSwitch
          title="자동 잠금"
          sub="백그라운드 전환 시 잠금"
          isOn={autoLockEnabled}
          disabled={!biometricEnabled}
          onChange={switchAutoLock}
        />
        <SettingRow title="이용약관" onPress={() => openLegal('terms')} />
        <SettingRow title="개인정보처리방침" onPress={() => openLegal('privacy')} />
      </View>
      <UnderlineButton onPress={() => setLeaving(true)}>로그아웃</UnderlineButton>
      <BottomSheet visible={isLeaving} onClose={() => setLeaving(false)}>
        <BottomSheetPrompt>정말 로그아웃 하시겠어요?</BottomSheetPrompt>
        <View style={styles.choice}>
          <BottomSheetButtonRow>
            <BottomSheetSecondaryButton onPress={() => setLeaving(false)}>취소</BottomSheetSecondaryButton>
            <BottomSheetButton
              onPress={() => {
                setLeaving(false)
                logOut()
              }}
            >
              로그아웃
            </BottomSheetButton>
          </BottomSheetButtonRow>
        </View>
      </BottomSheet>
    </Screen>
  )
}

const styles = StyleSheet.create({
  rows: { marginTop: pv(24), marginBottom: pv(24) },
  choice: { marginTop: pv(20) },
})
