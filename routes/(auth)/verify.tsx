/*
 * Checks a phone number with a code and opens a session, for a login, a sign-up or an account that
 * still needs a number. `verifyMode` tells these apart, and `codes` holds the number and the code.
 * `confirm` leads to `verify`, which asks the service that fits the mode, and `whileBusy` turns
 * failures into alerts. An answer without a token goes to `askWhose`, as the number already has an
 * account. A rehearsal uses calls of its own and goes on to the name step without a session.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { CodeEntry } from '@/components/auth/CodeEntry'
import { OverseasLink } from '@/components/auth/OverseasLink'
import { enterLinkedSession, enterSession } from '@/components/auth/signIn'
import { useCodeRequest } from '@/components/auth/useCodeRequest'
import { useGreeting } from '@/components/auth/useGreeting'
import { verifyMode, verifyTexts } from '@/components/auth/verifyMode'
import { backOr, startAt } from '@/components/kit/screens/startAt'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { authService, type WhoseNumber } from '@/services/account/auth'
import { codeCheckFailure, isTicketRefused } from '@/services/account/codeFailure'
import { useAuthStore } from '@/stores/account/auth'
import { clearOtpSession, getOtpSession, saveOtpSession } from '@/stores/account/otpSession'
import { moveWithSession } from '@/stores/account/sessionMove'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const VALID_SECONDS = 180
const UNREGISTERED_NOTICE_DELAY_MS = 450
const WHOSE_NUMBER = '번호를 새로 받으셨다면 처음부터 시작해요.\n전에 쓰던 분의 글은 보이지 않아요.'

async function signOutFromLink() {
  // A failed call is ignored: signing out on this device goes ahead even when the service can't be
  // reached.
  await authService.logout().catch(() => {})
  // A code for linking a phone signs nobody in.
  clearOtpSession()
  moveWithSession(useAuthStore.getState().logout, () => startAt('/(auth)/login'))
}

export default function Verify() {
  const { mode: asked } = useLocalSearchParams<{ mode?: string }>()
  // As it was on entering: the new session would change the page's words on the way out.
  const [{ user, pendingSignup }] = useState(useAuthStore.getState)
  const mode = verifyMode({ user, pendingSignup }, asked)
  const greeting = useGreeting()
  const { title, subtitle } = verifyTexts(mode, pendingSignup?.provider)

  const isRehearsal = useSignupTestStore(store => store.active)
  // A rehearsal neither resumes a stored request nor stores its own, so it doesn't mix with a real
  // one.
  const [resumed] = useState(() => (isRehearsal ? null : getOtpSession('phone', VALID_SECONDS)))
  // Undefined until a code has been sent from this page, and so also after resuming an earlier
  // request.
  const [isRegistered, setRegistered] = useState<boolean>()
  // The rehearsal is asked about first, so it wins over the mode and no real code is requested.
  const requestCode = isRehearsal
    ? authService.requestSignupTestCode
    : mode === 'link'
      ? authService.requestLinkPhone
      : authService.requestPhoneCode
  const codes = useCodeRequest({
    kind: 'phone',
    validSeconds: VALID_SECONDS,
    resumed,
    send: async phone => {
      const answer = await requestCode(phone)
      setRegistered(answer.exists)
      if (!isRehearsal) saveOtpSession('phone', phone, answer.devCode ?? null)
      return answer
    },
  })

  // `reopen` is left out where there is no code entry to return to, as with the overseas link.
  const whileBusy = (enter: () => Promise<void>, { fallback, reopen }: { fallback?: string; reopen?: () => void }) =>
    codes.whileChecking(enter).catch(error => {
      const isExpired = isTicketRefused(error)
      const expired = '인증 시간이 지났어요. 처음부터 다시 시작해 주세요.'
      sheetAlert('알림', codeCheckFailure(error, isExpired ? expired : fallback))
      // With a refused ticket another try would fail as well, so the pending sign-up is dropped
      // and the user starts again at the login page. After other failures the entry opens for a
      // new try.
      if (!isExpired) return reopen?.()
      useAuthStore.getState().setPendingSignup(null)
      router.dismissTo('/(auth)/login')
    })
  const askWhose = (number: WhoseNumber) => {
    // Gives back a handler for a button, so nothing is claimed until one is pressed. If the claim
    // fails, the same question is asked again with the same `number`.
    const claim = (isNewHolder: boolean) => () =>
      whileBusy(
        async () => enterSession(await authService.claimNumber(number, isNewHolder, pendingSignup?.signupTicket)),
        { reopen: () => askWhose(number) },
      )
    sheetAlert('이 번호로 쓰던 계정이 있어요', WHOSE_NUMBER, [
      { text: '제 계정이에요', onPress: claim(false) },
      { text: '새로 받은 번호예요', onPress: claim(true) },
    ])
  }
  const verify = (reopen: () => void) =>
    whileBusy(
      async () => {
        const { target: phone, code } = codes
        if (isRehearsal) {
          await authService.verifySignupTestCode(phone, code)
          return router.navigate('/(auth)/profile')
        }
        if (mode === 'link') enterLinkedSession(await authService.verifyLinkPhone(phone, code))
        else {
          const answer = await authService.verifyPhoneCode(phone, code, pendingSignup?.signupTicket)
          // The question is only put up here and not waited for. This check ends while it is open,
          // and the answer starts a `whileBusy` of its own.
          if (answer.token === undefined) askWhose(answer)
          else enterSession(answer)
        }
      },
      { reopen },
    )
  const confirm = (reopen: () => void) => {
    // Only a clear false in login mode brings up the notice. After resuming, `isRegistered` is
    // undefined and the code is checked at once. With the notice, the check waits for its button
    // and then carries on as a sign-up.
    if (mode !== 'login' || isRegistered !== false) return verify(reopen)
    const notice = '이 번호로는 아직 가입한 적이 없어요\n회원가입으로 이어서 진행할게요'
    const show = () => sheetAlert('가입된 번호가 아니에요', notice, [{ text: '확인', onPress: () => verify(reopen) }])
    setTimeout(show, UNREGISTERED_NOTICE_DELAY_MS)
  }

  return (
    <OnboardScaffold
      step={1}
      total={5}
      title={mode === 'login' ? greeting : title}
      subtitle={subtitle}
      hideCta
      hideProgress={mode === 'login'}
      onBack={mode === 'link' ? signOutFromLink : () => backOr('/(auth)/login')}
    >
      <CodeEntry codes={codes} keyboardGap={10} onConfirm={confirm} />
      {pendingSignup?.overseasAllowed && (
        <OverseasLink
          disabled={codes.busy !== null}
          onPress={() =>
            whileBusy(async () => enterSession(await authService.overseasSignup(pendingSignup.signupTicket)), {
              fallback: '가입에 실패했어요. 잠시 후 다시 시도해 주세요.',
            })
          }
        />
      )}
    </OnboardScaffold>
  )
}
