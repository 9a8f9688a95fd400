/*
 * Signs in or up with a code sent by email. `useCodeRequest` holds the address and the code and is
 * given `send`, which stores the request so that the page can resume it later. `verify` then has
 * the code checked, and `enterOrSignUp` takes the answer from there.
 */
import { useState } from 'react'
import { CodeEntry } from '@/components/auth/CodeEntry'
import { enterOrSignUp } from '@/components/auth/signIn'
import { useCodeRequest } from '@/components/auth/useCodeRequest'
import { backOr } from '@/components/kit/screens/startAt'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { authService } from '@/services/account/auth'
import { codeCheckFailure } from '@/services/account/codeFailure'
import { clearOtpSession, getOtpSession, saveOtpSession } from '@/stores/account/otpSession'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

/**
 * Ten minutes. The stored request and the running one are given the same limit and have to agree
 * on it.
 */
const VALID_SECONDS = 600

async function send(email: string) {
  const answer = await authService.requestEmailStart(email)
  saveOtpSession('email', email, answer.devCode ?? null)
  if (!answer.devCode) showToast('메일이 안 오면 스팸함을 확인해 주세요', 'info')
  return answer
}

export default function EmailStart() {
  const [resumed] = useState(() => getOtpSession('email', VALID_SECONDS))
  const codes = useCodeRequest({ kind: 'email', send, validSeconds: VALID_SECONDS, resumed })

  const verify = (reopen: () => void) =>
    codes
      .whileChecking(async () => {
        const answer = await authService.verifyEmailStart(codes.target, codes.code)
        // Comes after the check has succeeded: a wrong code throws before this line and leaves the
        // stored request to be resumed.
        clearOtpSession()
        enterOrSignUp(answer, 'email')
      })
      .catch(error => {
        sheetAlert('알림', codeCheckFailure(error))
        // Without this the user couldn't go on to another try after the alert.
        reopen()
      })

  return (
    <OnboardScaffold
      step={1}
      total={5}
      title={'이메일로\n시작할게요'}
      subtitle={'입력한 주소로 인증번호를 보내 드려요\n다음 단계에서 휴대폰 번호 확인도 함께 해요'}
      hideCta
      onBack={() => backOr('/(auth)/login')}
    >
      <CodeEntry codes={codes} onConfirm={verify} />
    </OnboardScaffold>
  )
}
