/*
 * Offers a button for each kind of notice: toasts of different lengths and tones, sheet alerts
 * with one to three buttons, and the system alert. The notices are started by plain function calls
 * into the stores, so nothing is rendered for them here. The alerts that offer a choice write it
 * into state, and the text above the buttons shows which one was pressed.
 */
import { useState } from 'react'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { modalAlert, type SheetAlertButton, sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { Sample } from './Sample'

export function NoticeSamples() {
  const colors = useColors()
  const [choice, setChoice] = useState('아직 고르지 않았어요')
  // Makes an alert button that reports itself. Without a style the field is undefined, which
  // leaves the button an ordinary one.
  const choosing = (text: string, style?: SheetAlertButton['style']): SheetAlertButton => ({
    text,
    style,
    // Built from the button's own text, so pressing 취소 shows "취소: 골랐어요".
    onPress: () => setChoice(`${text}: 골랐어요`),
  })
  const deletion = [choosing('취소', 'cancel'), choosing('지우기', 'destructive')]
  // Returns a press handler, not the result of an alert, so nothing opens during rendering. Both
  // kinds of alert get the same title, message and buttons, which makes them easy to compare, and
  // the parameter type requires modalAlert to accept the same call.
  const ask = (alert: typeof sheetAlert) => () => alert('편지를 지울까요?', '지운 편지는 되돌릴 수 없어요.', deletion)
  return (
    <>
      <Sample name="toast">
        <PrimaryButton variant="light" onPress={() => showToast('저장했어요')}>
          짧은 토스트
        </PrimaryButton>
        <PrimaryButton
          variant="light"
          onPress={() => showToast('편지를 보내지 못했어요. 잠시 후 다시 시도해 주세요', 'error', LONG_TOAST_MS)}
        >
          두 문장
        </PrimaryButton>
        <PrimaryButton
          variant="light"
          onPress={() => showToast('사진이 많아서 편지를 보내는 데 시간이 조금 더 걸리고 있어요', 'info')}
        >
          긴 문장
        </PrimaryButton>
      </Sample>
      <Sample name="sheetAlert">
        <Text style={{ fontSize: 16, color: colors.soil[900] }}>{choice}</Text>
        <PrimaryButton variant="light" onPress={() => sheetAlert('인증번호를 보냈어요')}>
          버튼 하나
        </PrimaryButton>
        <PrimaryButton variant="light" onPress={ask(sheetAlert)}>
          버튼 둘
        </PrimaryButton>
        <PrimaryButton
          variant="light"
          onPress={() =>
            sheetAlert('쓰던 편지가 있어요', '이어서 쓰거나 새로 시작할 수 있어요.', [
              choosing('이어서 쓰기'),
              choosing('새로 쓰기'),
              choosing('닫기', 'cancel'),
            ])
          }
        >
          버튼 셋
        </PrimaryButton>
        <PrimaryButton
          variant="light"
          onPress={() => {
            // Both calls are made in one press without waiting for an answer, so the second alert
            // is requested while the first is still unanswered.
            sheetAlert('첫째 알림')
            sheetAlert('둘째 알림', '첫째가 닫힌 뒤에 보여요.')
          }}
        >
          알림 둘 이어서
        </PrimaryButton>
      </Sample>
      <Sample name="modalAlert">
        <PrimaryButton variant="light" onPress={ask(modalAlert)}>
          시스템 알림
        </PrimaryButton>
      </Sample>
    </>
  )
}
