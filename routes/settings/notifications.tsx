/*
 * Shows the notification settings of the account and saves each change as it is made. The
 * preferences come from one hook, and the switches are drawn from them without a copy kept here,
 * so a switch shows what the hook holds. The master switch and the single items go through the
 * same function, which differs only in key and message. The card for the device itself stands
 * above and doesn't depend on the preferences having loaded.
 */
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { RetryCard } from '@/components/kit/states/RetryCard'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import { DeviceNotificationCard } from '@/components/settings/DeviceNotificationCard'
import { SettingGroup, SettingHeading, SettingNote, SettingSwitch } from '@/components/settings/SettingRow'
import { selectionHaptic } from '@/device/system/haptics'
import { MASTER_KEY } from '@/services/notifications/notificationPrefs'
import { useNotificationPrefs } from '@/services/notifications/notificationPrefsQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

export default function NotificationSettings() {
  const { sage } = useColors()
  const { prefs, isError, refetch, change } = useNotificationPrefs()
  // A missing master value counts as on, so that its absence doesn't shut off the items.
  const isMasterOn = prefs?.master ?? true
  // The haptic comes at once, before the request, while the message waits for the outcome: the
  // given words on success, a request to try later on failure. The rejection is handled here, so
  // callers needn't await anything.
  const toggle = (key: string, enabled: boolean, done: string) => {
    selectionHaptic()
    change({ key, enabled }).then(
      () => showToast(done),
      () => showTryLater('바꾸지 못했어요'),
    )
  }
  // An error hides the switches even if preferences are present, because it is tested first. A
  // required item is on and locked whatever the master says. Any other item shows its own value
  // only under a master that is on: with enabled true and the master off it appears off and
  // disabled, and it appears on again once the master returns, since enabled itself was never
  // changed here.
  return (
    <HeaderScreen title="알림 설정" back="설정">
      <View>
        <DeviceNotificationCard />
        {isError && <RetryCard onRetry={refetch} />}
        {!isError && !prefs && <Spinner size={42} color={sage[500]} style={styles.spinner} />}
        {!isError && prefs && (
          <>
            <SettingSwitch
              title="알림 전체"
              sub="끄면 꼭 필요한 알림 외에는 모두 멈춰요. 다시 켜면 항목별 설정이 그대로 돌아와요"
              isOn={isMasterOn}
              onChange={isOn =>
                toggle(MASTER_KEY, isOn, isOn ? '알림을 다시 켰어요' : '꼭 필요한 알림 외에는 모두 껐어요')
              }
            />
            {prefs.sections.map(({ title, note, items }) => (
              <View key={title}>
                <SettingHeading text={title} />
                {!!note && <SettingNote text={note} />}
                <SettingGroup>
                  {items.map(({ key, label, desc, enabled, required }) => (
                    <SettingSwitch
                      key={key}
                      title={label}
                      sub={desc}
                      isOn={required || (enabled && isMasterOn)}
                      isLocked={required}
                      disabled={!required && !isMasterOn}
                      onChange={isOn => toggle(key, isOn, `${label} 알림을 ${isOn ? '켰어요' : '껐어요'}`)}
                    />
                  ))}
                </SettingGroup>
              </View>
            ))}
            <SettingNote text="알림 설정은 내 계정에 저장돼요. 기기를 바꿔도 그대로예요." />
          </>
        )}
      </View>
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({ spinner: { alignSelf: 'center', marginTop: pv(80) } })
