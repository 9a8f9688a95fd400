import { useState } from 'react'
import { emailValid } from '@/components/auth/codeTargets'
import { useCodeRequest } from '@/components/auth/useCodeRequest'
import type { User } from '@/domain/records/account/user'
import { codeCheckFailure } from '@/services/account/codeFailure'
import { useOtherEmails, useRemoveEmail, useSetPrimaryEmail, useVerifyEmail } from '@/services/account/emailQueries'
import { userService } from '@/services/account/user'
import { refusalOf } from '@/services/refusal'
import { failureText, showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

const CODE_VALID_SECONDS = 600

async function sendCode(address: string) {
  const answer = await userService.requestEmailCode(address)
  if (!answer.devCode) showToast('메일이 안 오면 스팸함을 확인해 주세요', 'info')
  return answer
}

function requestFailure(error: unknown) {
  const { retryAfter } = refusalOf(error)
  return retryAfter ? `${retryAfter}초 후 다시 시도해 주세요.` : failureText(error, '인증번호 발송에 실패했어요')
}

/** What an address is to the account. */
function stateOf(address: string, { email, emailVerified }: User, others: string[]) {
  const isSame = (other?: string | null) => other?.toLowerCase() === address.toLowerCase()
  if (others.some(isSame)) return 'linked'
  return emailVerified && isSame(email) ? 'primary' : 'new'
}

/** The e-mail addresses of the account, and the sheet in which one is proven, made the primary one or removed. */
export function useEmails(user: User) {
  const others = useOtherEmails()
  const { mutateAsync: verifyEmail } = useVerifyEmail()
  const { mutateAsync: setPrimary } = useSetPrimaryEmail()
  const { mutateAsync: removeEmail } = useRemoveEmail()
  const [isOpen, setOpen] = useState(false)
  const codes = useCodeRequest({
    kind: 'email',
    send: sendCode,
    failureText: requestFailure,
    validSeconds: CODE_VALID_SECONDS,
  })
  const { target: address } = codes
  const state = stateOf(address, user, others)

  const finish = (message: string) => {
    codes.startOver(address)
    setOpen(false)
    showToast(message)
  }
  const remove = () =>
    removeEmail(address).then(
      () => finish('이메일을 지웠어요'),
      error => showTryLater('지우지 못했어요', error),
    )
  return {
    others,
    state,
    /** Also the primary one can go, as long as another way to sign in is left. */
    canRemove: state === 'linked' || (state === 'primary' && (!!user.phone || others.length > 0)),
    codes: {
      ...codes,
      // A code proves the address that it was sent to, and no other that is typed over it.
      setTarget: (text: string) => {
        if (!codes.busy) codes.startOver(text)
      },
      request: async () => {
        if (state !== 'new') return
        if (emailValid(address)) await codes.request()
        else showToast('올바른 이메일 주소를 입력해주세요', 'error')
      },
    },
    isOpen,
    /** With one of the other addresses; else with the primary one, unless a code is still waiting to be typed. */
    open: (other?: string) => {
      if (other || !codes.isSent) codes.startOver(other ?? user.email ?? '')
      setOpen(true)
    },
    close: () => setOpen(false),
    verify: () =>
      codes.whileChecking(() =>
        verifyEmail(codes.code).then(
          () => finish('이메일 인증이 완료됐어요'),
          error => showToast(codeCheckFailure(error, '인증에 실패했어요'), 'error'),
        ),
      ),
    makePrimary: () =>
      codes.whileChecking(() =>
        setPrimary(address).then(
          () => finish('대표 이메일을 바꿨어요'),
          error => showTryLater('바꾸지 못했어요', error),
        ),
      ),
    askToRemove: () => {
      setOpen(false) // an alert waits until no sheet is open
      sheetAlert('이메일 삭제', `${address}\n이 이메일로는 더 이상 로그인할 수 없어요. 지울까요?`, [
        { text: '취소', style: 'cancel', onPress: () => setOpen(true) },
        { text: '지우기', style: 'destructive', onPress: remove },
      ])
    },
  }
}

export type Emails = ReturnType<typeof useEmails>
