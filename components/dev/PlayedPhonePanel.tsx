/*
 * Edits the state of the played phone with text fields, chips, switches and date rows. Each
 * control reads its value from the usePlayedPhone store and writes back only the fields it
 * changes, so no copy is kept in this component. The one action outside that store is
 * forgetChecks, which clears remembered times from tokenStore.
 */
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { DateField } from '@/components/kit/pickers/DateField'
import { SettingRow, SettingSwitch } from '@/components/settings/SettingRow'
import { usePlayedPhone } from '@/device/played/playedPhone'
import { tokenStore } from '@/device/storage/tokenStore'
import { DONE_AT_KEYS } from '@/services/app/appUpdate'
import { showToast } from '@/stores/notices/toast'
import { Field } from './Field'
import { Sample } from './Sample'

/**
 * The const assertion keeps the values as literal types, so what the chips hand back can be
 * written to the store as it is.
 */
const BIOMETRICS = [
  { value: 'enrolled', label: '등록됨' },
  { value: 'missing', label: '등록 전' },
  { value: 'unreadable', label: '알 수 없음' },
] as const

type Moment = { title: string; sub: string; placeholder: string; at?: string; onChange: (at: string) => void }

/**
 * Bridges the store's ISO strings and the picker's Date objects. An unset moment becomes null,
 * which leaves the placeholder to show. A picked date is stored in UTC, so 09:00 chosen in Seoul
 * is kept as 00:00 of the same day.
 */
function MomentRow({ title, sub, placeholder, at, onChange }: Moment) {
  return (
    <SettingRow title={title} sub={sub}>
      <DateField
        compact
        mode="datetime"
        placeholder={placeholder}
        value={at ? new Date(at) : null}
        onChange={date => onChange(date.toISOString())}
      />
    </SettingRow>
  )
}

/** What the app finds out about its phone: the installed package, its permissions, and the update service. */
export function PlayedPhonePanel() {
  // Unset fields read as the ordinary case: biometrics count as enrolled and permissions as
  // granted. Permissions are stored as refusals, so their switches are inverted both ways: turning
  // 알림 off writes refusesNotifications as true.
  const phone = usePlayedPhone()
  // Calls pass just the changed fields and count on the store merging them into the rest.
  const change = usePlayedPhone.setState
  const forgetChecks = async () => {
    // The method is passed bare, so it has to work without its this and put up with the index and
    // array that map adds. The toast waits for all removals; if one rejects, it is not shown.
    await Promise.all(Object.values(DONE_AT_KEYS).map(tokenStore.remove))
    showToast('앱으로 돌아가면 다시 확인해요')
  }
  // The update switches build on each other: new code needs the service on, and downloaded code
  // needs both the service and new code. Flipping the new code switch either way sets
  // isNextDownloaded to false, so a download cannot outlast the code it belonged to. Turning the
  // service off only disables the two later switches and keeps their stored values.
  return (
    <>
      <Sample name="설치된 앱">
        <Field
          label="버전"
          placeholder="모름"
          value={phone.version ?? ''}
          onChangeText={version => change({ version })}
          hint="서비스 페이지의 가장 낮은 버전보다 낮으면 앱이 막혀요"
        />
        <Field
          label="빌드 번호"
          placeholder="모름"
          inputMode="numeric"
          value={phone.build ?? ''}
          onChangeText={build => change({ build })}
        />
        <MomentRow
          title="설치한 때"
          sub="새 파일이 나왔는지 가려요"
          placeholder="모름"
          at={phone.installedAt}
          onChange={installedAt => change({ installedAt })}
        />
      </Sample>
      <Sample name="생체 인증">
        <ChoiceChips
          name="생체 인증"
          choices={BIOMETRICS}
          chosen={phone.biometrics ?? 'enrolled'}
          onChoose={biometrics => change({ biometrics })}
        />
      </Sample>
      <Sample name="권한">
        <SettingSwitch
          title="알림"
          sub="푸시를 보여 줄 수 있어요"
          isOn={!phone.refusesNotifications}
          onChange={isOn => change({ refusesNotifications: !isOn })}
        />
        <SettingSwitch
          title="연락처 접근"
          sub="적어 둔 연락처를 읽을 수 있어요"
          isOn={!phone.refusesContacts}
          onChange={isOn => change({ refusesContacts: !isOn })}
        />
        <SettingSwitch
          title="사진 접근"
          sub="그려 둔 사진첩을 읽을 수 있어요"
          isOn={!phone.refusesPhotos}
          onChange={isOn => change({ refusesPhotos: !isOn })}
        />
        <SettingSwitch
          title="캘린더 접근"
          sub="적어 둔 일정을 읽을 수 있어요"
          isOn={!phone.refusesCalendar}
          onChange={isOn => change({ refusesCalendar: !isOn })}
        />
        <SettingSwitch
          title="음성 인식"
          sub="목소리 대신 입력한 글을 들어요"
          isOn={!phone.refusesSpeech}
          onChange={isOn => change({ refusesSpeech: !isOn })}
        />
      </Sample>
      <Sample name="무선 업데이트">
        <SettingSwitch
          title="업데이트 서비스"
          sub="켜면 새 코드를 받을 수 있어요"
          isOn={!!phone.updatesOn}
          onChange={updatesOn => change({ updatesOn })}
        />
        <MomentRow
          title="지금 코드"
          sub="만들어진 때"
          placeholder="설치된 그대로"
          at={phone.updateCreatedAt}
          onChange={updateCreatedAt => change({ updateCreatedAt })}
        />
        <SettingSwitch
          title="새 코드"
          sub="서비스에 올라와 있어요"
          isOn={!!phone.nextUpdateCreatedAt}
          disabled={!phone.updatesOn}
          onChange={isOut =>
            change({ nextUpdateCreatedAt: isOut ? new Date().toISOString() : undefined, isNextDownloaded: false })
          }
        />
        <SettingSwitch
          title="내려받은 코드"
          sub="다시 시작하기를 기다려요"
          isOn={!!phone.isNextDownloaded}
          disabled={!phone.updatesOn || !phone.nextUpdateCreatedAt}
          onChange={isNextDownloaded => change({ isNextDownloaded })}
        />
        <PrimaryButton variant="light" onPress={forgetChecks}>
          지난 확인 잊기
        </PrimaryButton>
      </Sample>
    </>
  )
}
