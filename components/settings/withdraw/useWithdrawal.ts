import { useMutation, useQuery } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { useKeepingLetters } from '@/components/compose/useKeepingLetters'
import { signOut } from '@/components/kit/screens/signOut'
import { userService } from '@/services/account/user'
import { isUnanswered, refusalOf } from '@/services/refusal'
import { forgetUserName } from '@/stores/account/lastUser'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { saveRecentRecipientNames } from '@/stores/people/recentRecipients'

/** A death confirmation is under way. */
const TRIGGER_ACTIVE = 'trigger_active'

/** What a withdrawal would end, as it is on this visit, and the withdrawal itself. */
export function useWithdrawal() {
  const { data: summary, isError } = useQuery({
    queryKey: ['withdraw-summary'],
    queryFn: userService.withdrawSummary,
    gcTime: 0,
    retry: false,
  })
  const [wasRefused, setRefused] = useState(false)
  const wasUnanswered = useRef(false)
  const send: typeof userService.withdraw = choices =>
    userService.withdraw(choices).catch(failure => {
      // The try whose answer got lost has been carried out, and has ended the session.
      if (wasUnanswered.current && refusalOf(failure).error === 'unauthorized') return
      wasUnanswered.current ||= isUnanswered(failure)
      throw failure
    })
  const { mutate: withdraw, isPending } = useMutation({
    mutationFn: send,
    onSuccess: async () => {
      await signOut('/(auth)')
      // A sign-out leaves them on the phone, for the user's return.
      await Promise.all([forgetUserName(), saveRecentRecipientNames([])])
      const text = summary?.isReleased
        ? '탈퇴했어요\n이제 이 번호로 새로 가입할 수 있어요'
        : `탈퇴가 접수됐어요\n${summary?.graceDays}일 안에 다시 로그인하면 취소돼요`
      showToast(text, 'success', LONG_TOAST_MS)
    },
    onError: failure => {
      const { error } = refusalOf(failure)
      if (error === TRIGGER_ACTIVE) setRefused(true)
      // Whoever cancelled the proof of who they are knows why nothing happened.
      else if (error !== 'stepup_required')
        sheetAlert('탈퇴 실패', '탈퇴 요청에 실패했어요. 잠시 후 다시 시도해 주세요.')
    },
  })
  // Whoever comes back in time finds them there. After a release nobody does.
  const { waitText, keepAndLeave } = useKeepingLetters('탈퇴', sheetAlert)
  return {
    summary,
    isError,
    isBlocked: wasRefused || summary?.blockedReason === TRIGGER_ACTIVE,
    isPending: isPending || waitText !== null,
    withdraw: (choices: Parameters<typeof send>[0]) =>
      summary?.isReleased ? withdraw(choices) : keepAndLeave(() => withdraw(choices)),
  }
}
