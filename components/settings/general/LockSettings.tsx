/*
 * Shows the two switches for locking the app and writes their values to the lock store, confirming
 * each change with a toast. The biometric switch first asks the device whether it can be used, and
 * auto-lock can be changed only while the biometric lock is on.
 */
import { SettingGroup, SettingNote, SettingSwitch } from '@/components/settings/SettingRow'
import { hasBiometrics } from '@/device/security/authentication'
import { selectionHaptic } from '@/device/system/haptics'
import { useLockStore } from '@/stores/account/lock'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

async function toggleBiometric(isOn: boolean) {
  selectionHaptic()
  try {
    // Only switching on needs the check, so the lock can still be switched off after the
    // biometrics were removed from the device.
    if (isOn && !(await hasBiometrics())) {
      return sheetAlert(
        '등록이 필요해요',
        'Face ID 또는 지문이 기기에 등록되어 있지 않아요. 기기 설정에서 먼저 등록한 뒤 다시 켜 주세요.',
      )
    }
  } catch {
    // Both alerts return before the store is written, so the switch keeps its old value.
    return sheetAlert('확인 실패', '이 기기에서 생체 인증 상태를 확인하지 못했어요.')
  }
  useLockStore.getState().setBiometricEnabled(isOn)
  showToast(isOn ? '생체 인증 잠금을 켰어요' : '생체 인증 잠금을 껐어요')
}

function toggleAutoLock(isOn: boolean) {
  selectionHaptic()
  useLockStore.getState().setAutoLockEnabled(isOn)
  showToast(isOn ? '자동 잠금을 켰어요' : '자동 잠금을 껐어요')
}

/**
 * Reading the store through the hook renders both switches again after a toggle.
 */
export function LockSettings() {
  const { biometricEnabled, autoLockEnabled } = useLockStore()
  return (
    <>
      <SettingGroup>
        <SettingSwitch
          title="생체 인증 잠금"
          sub="Face ID / 지문으로 앱을 잠가요"
          isOn={biometricEnabled}
          onChange={toggleBiometric}
        />
        <SettingSwitch
          title="자동 잠금"
          sub="백그라운드 전환 시 잠금"
          isOn={autoLockEnabled}
          disabled={!biometricEnabled}
          onChange={toggleAutoLock}
        />
      </SettingGroup>
      <SettingNote text="기기 잠금 설정은 이 기기에만 적용돼요." />
    </>
  )
}
