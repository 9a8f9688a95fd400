/*
 * Runs the security check and the phone number proof on demand, and writes the outcome of either
 * into one shared line of text. Each reason button asks the phone store for a proof and waits for
 * its answer.
 */
import { useState } from 'react'
import { showAccountSwitchedNotice } from '@/components/auth/accountSwitchedNotice'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { runStepUp } from '@/services/stepUp'
import { type PhoneReason, usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { Sample } from './Sample'

/**
 * Pairs instead of an object, because Object.entries would widen the reasons to plain strings and
 * ask needs a PhoneReason.
 */
const REASONS: [PhoneReason, string][] = [
  ['link', '번호 연결'],
  ['sms_delivery', '문자로 보내는 편지'],
  ['guardian', '확인인'],
  ['change', '번호 바꾸기'],
]

/** Codes are only sent to someone who is signed in. */
export function PhoneProofSamples() {
  const colors = useColors()
  const [result, setResult] = useState('아직 확인하지 않았어요')
  const { ask } = usePhoneRequiredStore()
  const show = (done: boolean) => setResult(done ? '확인했어요' : '확인하지 못했어요')
  const askFor = async (reason: PhoneReason) => {
    // Only 'change' runs the security check before asking. For 'link' the expression is false ||
    // undefined, so no token is passed; a null token from the check becomes undefined in the same
    // way, and ask is called regardless.
    const stepupToken = (reason === 'change' && (await runStepUp())) || undefined
    show(await ask(reason, { stepupToken }))
  }
  return (
    <>
      <Text style={{ fontSize: 16, color: colors.soil[900] }}>{result}</Text>
      <Sample name="StepUpProvider">
        <PrimaryButton variant="light" onPress={async () => show((await runStepUp()) !== null)}>
          보안 확인
        </PrimaryButton>
      </Sample>
      <Sample name="PhoneRequiredHost">
        {REASONS.map(([reason, name]) => (
          <PrimaryButton key={reason} variant="light" onPress={() => askFor(reason)}>
            {name}
          </PrimaryButton>
        ))}
        <PrimaryButton variant="light" onPress={async () => show(await ask('sms_delivery', { test: true }))}>
          시험
        </PrimaryButton>
        <PrimaryButton variant="light" onPress={showAccountSwitchedNotice}>
          다른 계정으로 들어온 알림
        </PrimaryButton>
      </Sample>
    </>
  )
}
