/*
 * Shows the bottom sheet in which a phone number is proved with a code, and reports the outcome to
 * the store that asked for it. The store's reason, test flag and step-up token choose the texts
 * and the pair of service calls. When a check succeeds, the form hands its result to finish, which
 * keeps it in a ref and hides the sheet; the request is settled after the sheet has closed.
 * Closing it without a successful check leaves the ref null, which settles the request with false.
 */
import { useEffect, useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { showAccountSwitchedNotice } from '@/components/auth/accountSwitchedNotice'
import { CodeRequestFields } from '@/components/auth/CodeRequestFields'
import { useCodeRequest } from '@/components/auth/useCodeRequest'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { authService } from '@/services/account/auth'
import { codeCheckFailure } from '@/services/account/codeFailure'
import { enterLinkedAccount } from '@/services/lifecycle/queryClient'
import { useAuthStore } from '@/stores/account/auth'
import { type PhoneReason, usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { showToast } from '@/stores/notices/toast'

const NOTICE_DELAY_MS = 400

const TEXTS: Record<PhoneReason, { title: string; sub: string }> = {
  sms_delivery: {
    title: '받는 분께 문자로 알리려면\n내 번호 인증이 필요해요',
    sub: '아직 벨루를 쓰지 않는 분께는 문자로 편지를 알려요\n한 번만 인증하면 이어서 보낼 수 있어요',
  },
  guardian: {
    title: '확인인과 안부 확인은\n문자로 이어져요',
    sub: '내 번호를 한 번 인증해 두면 이어서 정할 수 있어요',
  },
  change: {
    title: '바꿀 번호를\n인증해 주세요',
    sub: '새 번호로 문자가 가요\n인증이 끝나면 로그인 번호가 바뀌어요',
  },
  link: {
    title: '내 번호를 연결할게요',
    sub: '번호로 온 편지도 여기서 받고\n문자로 보내는 편지도 보낼 수 있어요',
  },
}

/** The two calls that prove a number; the second tells whether it has led into another account. */
function callsFor({ test, reason, stepupToken }: { test: boolean; reason: PhoneReason; stepupToken: string | null }) {
  if (test) {
    return {
      send: authService.requestSignupTestCode,
      check: async (phone: string, code: string) => {
        await authService.verifySignupTestCode(phone, code)
        return false
      },
    }
  }
  // Both calls of a change carry the same step-up token, so this pair is chosen only when there is
  // one.
  if (reason === 'change' && stepupToken) {
    return {
      send: (phone: string) => authService.requestChangePhone(phone, stepupToken),
      check: async (phone: string, code: string) => {
        const { user } = await authService.verifyChangePhone(phone, code, stepupToken)
        // The answer brings the user with the new number. It has to go into the store here,
        // because the caller gets no more than the boolean.
        useAuthStore.getState().setUser(user)
        return false
      },
    }
  }
  return {
    send: authService.requestLinkPhone,
    check: async (phone: string, code: string) => {
      const link = await authService.verifyLinkPhone(phone, code)
      enterLinkedAccount(link)
      return link.switched
    },
  }
}

function PhoneForm({ onVerified }: { onVerified: (switched: boolean) => void }) {
  const { visible, reason, test, stepupToken } = usePhoneRequiredStore()
  // The fallback covers a reason that has no entry at run time, which the Record type can't rule
  // out.
  const { title, sub } = TEXTS[reason] ?? TEXTS.link
  // While no user is loaded this is undefined, so the hint about the recipient's email stays away.
  const isAbroad = useAuthStore(({ user }) => !user?.phone && user?.phoneOptional)
  const { send, check } = callsFor({ test, reason, stepupToken })
  const codes = useCodeRequest({ kind: 'phone', send })
  const confirm = () => {
    if (!visible) return // the sheet can still be touched while it leaves
    // onVerified runs after check has resolved. A refused code ends in the catch as a toast, and
    // the sheet stays open for another try.
    codes
      .whileChecking(async () => onVerified(await check(codes.target, codes.code)))
      .catch(error => showToast(codeCheckFailure(error), 'error'))
  }
  return (
    <>
      {/* Where a keyboard leaves too little room, the words give way and not the button. */}
      <ScrollView style={styles.words}>
        <BottomSheetPrompt>{title}</BottomSheetPrompt>
        <BottomSheetSub>{test ? `${sub}\n(시험 · 내 번호로만 받고 계정은 바뀌지 않아요)` : sub}</BottomSheetSub>
        {isAbroad && reason === 'sms_delivery' && (
          <BottomSheetSub>한국 번호가 없다면 받는 분의 이메일을 적어 주세요</BottomSheetSub>
        )}
      </ScrollView>
      <CodeRequestFields codes={codes} onConfirm={confirm} />
      <BottomSheetButton
        onPress={confirm}
        disabled={!codes.isComplete || codes.busy === 'sending'}
        loading={codes.busy === 'checking'}
        loadingLabel="확인하는 중…"
      >
        확인
      </BottomSheetButton>
    </>
  )
}

/** The one sheet that proves a phone number, for whoever asks through its store. */
export function PhoneRequiredHost() {
  const { visible, pending, hide, settle } = usePhoneRequiredStore()
  // Carries the result from finish to answer, across the time the sheet takes to close. Null means
  // that nothing was verified.
  const result = useRef<{ switched: boolean } | null>(null)
  // Whoever asked would otherwise get no answer when the host is unmounted with the sheet open.
  useEffect(() => () => settle(false), [settle])

  const finish = (switched: boolean) => {
    // The closure holds the pending of the render in which the check was started. If the store has
    // another by now, that request ended while the check ran, and its result must not settle a
    // newer one. An account switch has happened all the same, so it is still announced.
    const wasClosed = usePhoneRequiredStore.getState().pending !== pending
    if (!wasClosed) {
      result.current = { switched }
      hide()
    } else if (switched) showAccountSwitchedNotice()
  }
  const answer = () => {
    const verified = result.current
    // Emptied before settling, so that the next opening can't end with this result.
    result.current = null
    // True means the number was verified and the account is still the same: { switched: false }
    // gives true, while { switched: true } and null both give false.
    settle(verified !== null && !verified.switched)
    if (verified?.switched) setTimeout(showAccountSwitchedNotice, NOTICE_DELAY_MS)
  }
  return (
    <BottomSheet visible={visible} onClose={hide} onClosed={answer} keyboardGap={10}>
      <PhoneForm onVerified={finish} />
    </BottomSheet>
  )
}

/**
 * A ScrollView grows by default. With 0 it is no higher than its words, yet it can still shrink.
 */
const styles = StyleSheet.create({ words: { flexGrow: 0 } })
