import { useState } from 'react'
import type { CodeRequestResult } from '@/services/account/auth'
import { codeRequestFailure } from '@/services/account/codeFailure'
import { refusalOf } from '@/services/refusal'
import { COOLDOWN_SECONDS } from '@/stores/account/otpSession'
import { showToast } from '@/stores/notices/toast'
import { CODE_TARGETS } from './codeTargets'
import { useCountdown } from './useCountdown'

export const CODE_LENGTH = 6

export const codeDigits = (text: string) => text.replace(/\D/g, '').slice(0, CODE_LENGTH)

type Options = {
  kind: keyof typeof CODE_TARGETS
  /** Asks the server for a code. A failure is shown as a toast. */
  send: (target: string) => Promise<CodeRequestResult>
  /** Says why no code was sent. */
  failureText?: (error: unknown) => string
  /** How long a code is said to be valid; nothing is said without it. */
  validSeconds?: number
  /** A request that the user comes back to. */
  resumed?: { target: string; devCode: string | null; validLeft: number; cooldownLeft: number } | null
}

export type CodeRequest = ReturnType<typeof useCodeRequest>

/** Asks for a code by phone or mail and takes it in: what `CodeRequestFields` draws. */
export function useCodeRequest({ kind, send, failureText = codeRequestFailure, validSeconds, resumed }: Options) {
  const [target, setTarget] = useState(resumed?.target ?? '')
  const [isSent, setSent] = useState(!!resumed)
  const [devCode, setDevCode] = useState(resumed?.devCode ?? null)
  const [code, setCode] = useState(resumed?.devCode ?? '')
  const [busy, setBusy] = useState<'sending' | 'checking' | null>(null)
  const [cooldown, startCooldown] = useCountdown(resumed?.cooldownLeft)
  const [validLeft, startValidity] = useCountdown(resumed?.validLeft)
  const { clean, isComplete, incomplete } = CODE_TARGETS[kind]

  const take = (answer: CodeRequestResult) => {
    setSent(true)
    setDevCode(answer.devCode ?? null)
    setCode(answer.devCode ?? '')
    startCooldown(COOLDOWN_SECONDS)
    startValidity(validSeconds ?? 0)
  }
  return {
    kind,
    target,
    isSent,
    code,
    /** Sent by test servers only. */
    devCode,
    isComplete: code.length === CODE_LENGTH,
    busy,
    cooldown,
    validLeft: validSeconds === undefined ? null : validLeft,
    setTarget: (text: string) => setTarget(clean(text)),
    /** Takes another target, for which no code has been sent. */
    startOver: (text: string) => {
      setTarget(clean(text))
      setSent(false)
      setDevCode(null)
      setCode('')
    },
    setCode: (text: string) => setCode(codeDigits(text)),
    request: async () => {
      if (busy || cooldown > 0) return
      if (!isComplete(target)) return showToast(incomplete, 'error')
      setBusy('sending')
      await send(target).then(take, error => {
        // Whoever cancelled the proof of who they are knows why nothing was sent.
        if (refusalOf(error).error !== 'stepup_required') showToast(failureText(error), 'error')
      })
      setBusy(null)
    },
    /** Runs the check of the code, or another call that must not overlap with one. Its failure is the caller's. */
    whileChecking: async (check: () => Promise<void>) => {
      if (busy) return
      setBusy('checking')
      await check().finally(() => setBusy(null))
    },
  }
}
