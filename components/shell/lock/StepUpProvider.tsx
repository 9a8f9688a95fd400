/*
 * Asks the user for a six-digit code and gives the resulting token to the requests that need fresh
 * proof. The provider registers a handler while it is mounted; each call adds a promise to one
 * queue, and the first in the queue opens the modal. The card decides between phone and mail, and
 * for each attempt mounts a new step that requests a code and checks it. A proved code answers the
 * whole queue with its token, while cancelling, signing out or unmounting answers it with null.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CODE_LENGTH, codeDigits } from '@/components/auth/useCodeRequest'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { ShieldCheckIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { AutoFocusModal } from '@/components/kit/sheets/AutoFocusModal'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { SheetKeyboardContext } from '@/components/kit/sheets/sheetContext'
import { useSheetKeyboard } from '@/components/kit/sheets/sheetKeyboard'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { authService, type CodeRequestResult } from '@/services/account/auth'
import { codeCheckFailure, codeRequestFailure } from '@/services/account/codeFailure'
import { refusalOf } from '@/services/refusal'
import { setStepUpHandler } from '@/services/stepUp'
import { onSignOut, useAuthStore } from '@/stores/account/auth'

/** The last code that was sent each way. The server sends no other so soon after it, but still takes that one. */
const lastSent = new Map<'email' | 'phone', CodeRequestResult>()
// A code belongs to the user it was sent to, so it must not be offered to whoever signs in next.
onSignOut(() => lastSent.clear())

/**
 * Requests a code and remembers the answer under its way, so that a code sent by mail never stands
 * in for one sent to the phone.
 */
async function requestCode(byEmail: boolean) {
  const way = byEmail ? 'email' : 'phone'
  try {
    const answer = await authService.requestStepUp(byEmail)
    lastSent.set(way, answer)
    return answer
  } catch (error) {
    // Too soon after the last code counts as sent. With nothing remembered for this way the answer
    // is {}, which still opens the field, because the step waits only while its answer is null.
    // Any other failure is passed on.
    if (refusalOf(error).error === 'cooldown') return lastSent.get(way) ?? {}
    throw error
  }
}

type StepProps = {
  byEmail: boolean
  /**
   * Gets the token of a code that was accepted. Cancelling doesn't come through here.
   */
  onProved: (token: string) => void
  /** Of the button that sends another code, where this one could not be sent. */
  retryLabel: string
  /**
   * Expected to replace this step with a new one, since a mounted step doesn't request a second
   * code by itself.
   */
  onRetry: () => void
}

/**
 * Requests a code on mount and shows one of three things: a spinner while the request runs, the
 * problem with a retry button if it failed, or the field once there is an answer. A failed check
 * keeps the field and shows its problem below it.
 */
function CodeStep({ byEmail, onProved, retryLabel, onRetry }: StepProps) {
  const colors = useColors()
  const [sent, setSent] = useState<CodeRequestResult | null>(null)
  const [code, setCode] = useState('')
  const [isChecking, setChecking] = useState(false)
  const [problem, setProblem] = useState('')

  useEffect(() => {
    const take = (answer: CodeRequestResult) => {
      // Where the answer carries the code itself, the field is filled with it; otherwise it starts
      // empty.
      setCode(answer.devCode ?? '')
      setSent(answer)
    }
    requestCode(byEmail).then(take, error => setProblem(codeRequestFailure(error, '보안 확인번호 발송에 실패했어요.')))
  }, [byEmail])

  const confirm = async () => {
    setChecking(true)
    // The failure is handled by the second argument of then, so a refused code also reaches the
    // line that ends the checking. The code stays in the field to be corrected.
    await authService
      .verifyStepUp(code, byEmail)
      .then(onProved, error => setProblem(codeCheckFailure(error, '확인에 실패했어요.')))
    setChecking(false)
  }

  const problemText = problem !== '' && (
    <Text role="alert" style={[styles.line, { color: colors.red[600] }]}>
      {problem}
    </Text>
  )
  if (!sent) {
    return (
      <View style={styles.step}>
        {problemText ? (
          <>
            {problemText}
            <PrimaryButton onPress={onRetry}>{retryLabel}</PrimaryButton>
          </>
        ) : (
          <Spinner size={32} style={styles.spinner} />
        )}
      </View>
    )
  }
  return (
    <View style={styles.step}>
      <BottomSheetInput
        kind="otp"
        aria-label="인증번호"
        placeholder="6자리"
        value={code}
        onChangeText={text => setCode(codeDigits(text))}
        autoFocus
        style={styles.code}
      />
      <Text style={[styles.line, { color: colors.stone[500] }]}>
        {sent.devCode
          ? `개발 모드 · 인증번호 ${sent.devCode}`
          : `${byEmail ? '메일' : '문자'}로 받은 6자리를 입력해 주세요.`}
      </Text>
      {problemText}
      <PrimaryButton
        onPress={confirm}
        disabled={code.length < CODE_LENGTH || isChecking}
        loading={isChecking}
        loadingLabel="확인하는 중…"
      >
        확인
      </PrimaryButton>
    </View>
  )
}

/**
 * Holds the choice between phone and mail, and numbers the attempts so that each gets a step of
 * its own.
 */
function StepUpCard({ onFinish }: { onFinish: (token: string | null) => void }) {
  const colors = useColors()
  const [attempt, setAttempt] = useState(1)
  const user = useAuthStore(store => store.user)
  // True only for a loaded user without a phone. While the user is null the card goes by phone and
  // names no last digits.
  const isAbroad = !!user && !user.phone
  // Just the way to begin with: a user record that changes while the card is open doesn't switch
  // it.
  const [byEmail, setByEmail] = useState(isAbroad)
  // Whoever has another number by now would wait for a text that goes to the old one.
  const phone = user?.phone ? `끝자리가 ${user.phone.slice(-4)}인 번호` : '휴대폰 번호'
  // A new attempt number is a new key for the step, so its field, its problem and its request
  // start over even if the way stays the same. A retry goes by mail for someone without a phone
  // and by phone for everyone else, so a failed mail leads back to the text message.
  const begin = (byEmail: boolean) => {
    setByEmail(byEmail)
    setAttempt(attempt + 1)
  }
  return (
    <View style={[styles.card, { backgroundColor: colors.card }]}>
      <View style={[styles.badge, { backgroundColor: colors.soil[25] }]}>
        <ShieldCheckIcon size={vs(30)} color={colors.soil[900]} />
      </View>
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        보안 확인
      </Text>
      <Text style={[styles.line, { color: colors.stone[500] }]}>
        {`중요한 작업이라, ${byEmail ? '이메일' : phone}로\n한 번 더 확인할게요.`}
      </Text>
      <CodeStep
        key={attempt}
        byEmail={byEmail}
        onProved={onFinish}
        retryLabel={byEmail && !isAbroad ? '문자로 받기' : '다시 시도'}
        onRetry={() => begin(isAbroad)}
      />
      <View style={styles.links}>
        {!byEmail && (
          <UnderlineButton onPress={() => begin(true)} underline={false} fontSize={15} color={colors.stone[500]}>
            문자를 못 받아요
          </UnderlineButton>
        )}
        <UnderlineButton onPress={() => onFinish(null)} underline={false} fontSize={15} color={colors.stone[500]}>
          취소
        </UnderlineButton>
      </View>
    </View>
  )
}

/** When the server wants fresh proof before it goes on: asks for a code from the account's phone, or its mailbox. */
export function StepUpProvider({ children }: { children: ReactNode }) {
  const keyboard = useSheetKeyboard(0)
  const [visible, setVisible] = useState(false)
  const [opening, setOpening] = useState(0)
  /** Requests that need the proof while the card is open share its result. */
  const waiting = useRef<((token: string | null) => void)[]>([])

  // Closes the card and answers all who wait. splice(0) empties the queue as it hands it over, so
  // nobody is answered twice, and a request that comes later is the first again and opens a new
  // card.
  const finish = (token: string | null) => {
    setVisible(false)
    for (const resolve of waiting.current.splice(0)) resolve(token)
  }
  const ask = useEffectEvent((resolve: (token: string | null) => void) => {
    // push returns the new length: 1 for the first request, which opens the card, and 2 or more
    // for those that join it and just wait.
    if (waiting.current.push(resolve) > 1) return
    setOpening(opening + 1)
    setVisible(true)
  })
  const giveUp = useEffectEvent(() => finish(null))
  // Runs once for each mount; the effect events let it use the current state without registering
  // again. At unmount the waiting requests are answered with null, since there is no card left to
  // do it and their promises would never settle. Then the handler is removed.
  useEffect(() => {
    // The promise calls ask with its resolve function, and finish calls that function later.
    setStepUpHandler(() => new Promise(ask))
    const stop = onSignOut(() => giveUp())
    return () => {
      stop()
      giveUp()
      setStepUpHandler(null)
    }
  }, [])

  return (
    <>
      {children}
      <AutoFocusModal
        // A window of its own each time: it starts empty, and a browser lays it over the sheets that are open by then.
        key={opening}
        visible={visible}
        transparent
        animationType="fade"
        onRequestClose={() => finish(null)}
      >
        <Animated.View style={[styles.scrim, { paddingBottom: keyboard.padding }]}>
          <SheetKeyboardContext value={keyboard}>
            <StepUpCard onFinish={finish} />
          </SheetKeyboardContext>
        </Animated.View>
      </AutoFocusModal>
    </>
  )
}

const styles = StyleSheet.create({
  scrim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  card: { width: '100%', maxWidth: 360, padding: vs(24), borderRadius: radius.xl },
  badge: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: vs(60),
    height: vs(60),
    borderRadius: radius.full,
  },
  title: { fontSize: 20, lineHeight: 28, fontWeight: 700, textAlign: 'center', marginTop: pv(14), marginBottom: pv(6) },
  line: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  // As high as the step with the field, so that the card stays where it is when the code has been sent.
  step: { justifyContent: 'center', gap: pv(12), minHeight: pv(64) + vs(56) + 46, marginVertical: pv(20) },
  spinner: { alignSelf: 'center' },
  links: { flexDirection: 'row', justifyContent: 'center', columnGap: spacing.xl },
  code: { marginHorizontal: 0, marginBottom: 0, textAlign: 'center' },
})
