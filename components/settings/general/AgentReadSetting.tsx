/*
 * Lets the user allow or forbid the agent to read letters, with a server setting as the source of
 * truth. Turning it on leads through a consent sheet and saves only on confirmation, while turning
 * it off saves at once. The shown state comes from the query or from the save under way, so no
 * local copy of the setting has to be kept in step.
 */
import { useState } from 'react'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { ConsentSheet } from '@/components/kit/sheets/ConsentSheet'
import { RETRY_TEXT } from '@/components/kit/states/RetryCard'
import { SettingNote, SettingRow } from '@/components/settings/SettingRow'
import { SwitchArea } from '@/device/input/touch/switchArea'
import { selectionHaptic } from '@/device/system/haptics'
import { useAgentSettings, useSetReadLetters } from '@/services/writing/agentSettingsQueries'
import { showToast } from '@/stores/notices/toast'

const TITLE = '뎁이 편지 읽기'
const CONSENT = {
  title: '뎁이 편지 내용을 읽도록 할까요',
  sub: '"엄마가 보낸 편지에 뭐라고 썼지?"처럼\n물어보실 때만 뎁이 그 편지를 읽고 답해요',
  notes: [
    '뎁만 읽어요. 읽은 내용과 그 대화는 저장하지 않고, 운영진이 볼 수 있는 곳(관리자 화면·기록·통계)에 남기지 않아요',
    '봉인 편지, 손글씨, 나만 보기로 가린 편지, 아직 도착하지 않은 예약 편지, 특별한 때에 전달되도록 정해 둔 편지는 읽지 않아요',
    '답을 만드는 동안 편지 내용이 AI 서비스(Google Gemini)로 전달돼요',
    '언제든 끌 수 있어요',
  ],
  no: '취소',
  yes: '허용',
}

const stateText = (isOn: boolean) =>
  isOn ? '편지 내용을 물어볼 때만 뎁이 읽어요' : '꺼짐 · 뎁은 편지 내용을 읽지 않아요'

/** Whether the agent may read letters. Until the server has said so, it claims neither. */
export function AgentReadSetting() {
  const { data, isError, refetch } = useAgentSettings()
  const { mutateAsync, isPending, variables } = useSetReadLetters()
  const [isAsking, setAsking] = useState(false)
  // While a save runs, the switch shows the value being sent, and afterwards the loaded one. With
  // true loaded, switching off shows false during the save and true again if it fails.
  const isOn = isPending ? variables : !!data?.readLetters
  // An error counts only without data, so a failed reload leaves a known setting in use.
  const hasFailed = !data && isError

  // The catch turns a rejection into a toast, as the callers don't wait for the promise.
  const saveReadLetters = (readLetters: boolean) =>
    mutateAsync(readLetters).catch(() => showToast('설정을 바꾸지 못했어요. 잠시 뒤에 다시 해 주세요', 'error'))
  // Asking changes no setting, so cancelling the sheet has nothing to undo.
  const toggleReadLetters = (wanted: boolean) => {
    selectionHaptic()
    if (wanted) setAsking(true)
    else saveReadLetters(false)
  }
  // Without data isOn is false too, so the subtitle checks data first; otherwise it would claim
  // "off" before the answer is known.
  return (
    <>
      <SwitchArea disabled={!data} onPress={() => toggleReadLetters(!isOn)}>
        <SettingRow
          title={TITLE}
          sub={data ? stateText(isOn) : hasFailed ? RETRY_TEXT : '···'}
          onPressSub={hasFailed ? refetch : undefined}
        >
          <AppSwitch aria-label={TITLE} value={isOn} disabled={!data} onValueChange={toggleReadLetters} />
        </SettingRow>
      </SwitchArea>
      <SettingNote text="뎁만 읽고, 읽은 내용과 대화는 저장하지 않아요. 봉인·손글씨·가려 둔 편지는 읽지 않아요." />
      <ConsentSheet
        texts={CONSENT}
        visible={isAsking}
        onClose={() => setAsking(false)}
        onConfirm={() => saveReadLetters(true)}
      />
    </>
  )
}
