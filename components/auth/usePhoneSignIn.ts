/*
 * Holds the state of a phone sign-in and offers one action, goOn, whose meaning depends on whether
 * a code has been sent. The first call requests a code and keeps the answer; the next hands in
 * phone and code and stores the user and token.
 */
import { useState } from 'react'
import { authService } from '../../services/auth'
import { useAuthStore } from '../../stores/auth'
import { showFailure } from '../../stores/failure'

const digits = (text: string, most: number) => text.replace(/\D/g, '').slice(0, most)

/** The two steps of signing in by phone: ask for a code, then hand it in. */
export function usePhoneSignIn() {
  const [phone, setPhone] = useState('')
  const [code, setCode] = useState('')
  const [sent, setSent] = useState<{ devCode?: string } | null>(null)
  const [busy, setBusy] = useState(false)
  const { setToken, setUser } = useAuthStore()

  // Failures are caught here, so busy is cleared after them too and goOn doesn't reject.
  const during = async (work: () => Promise<void>) => {
    setBusy(true)
    await work().catch(showFailure)
    setBusy(false)
  }

  return {
    phone,
    code,
    busy,
    codeSent: sent !== null,
    devCode: sent?.devCode,
    canGoOn: sent ? code.length === 6 : phone.length >= 10,
    // Another number needs another code.
    setPhone: (text: string) => {
      // Digits only, 11 at most: 010-1234-5678 becomes 01012345678.
      setPhone(digits(text, 11))
      setSent(null)
    },
    setCode: (text: string) => setCode(digits(text, 6)),
    goOn: () =>
      during(async () => {
        if (sent) {
          const { token, user } = await authService.verifyPhoneCode(phone, code)
          setUser(user)
          setToken(token)
        } else {
          const answer = await authService.requestPhoneCode(phone)
          // A code that comes with the answer is filled in; otherwise the field is emptied of an
          // earlier one.
          setCode(answer.devCode ?? '')
          setSent(answer)
        }
      }),
  }
}
