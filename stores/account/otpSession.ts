import { timeNow } from '@/device/system/clock'

type OtpKind = 'phone' | 'email'

/** So long after a code no other one is sent. */
export const COOLDOWN_SECONDS = 30

type OtpSession = {
  kind: OtpKind
  /** The number or address that the code went to. */
  target: string
  sentAt: number
  devCode: string | null
}

/** The last code request, so that leaving the screen doesn't cost the user another one. */
let session: OtpSession | null = null

export const saveOtpSession = (kind: OtpKind, target: string, devCode: string | null) => {
  session = { kind, target, sentAt: timeNow().getTime(), devCode }
}

export const clearOtpSession = () => {
  session = null
}

/** What of the last request still holds, in seconds; a request of the other kind stays for its own screen. */
export function getOtpSession(kind: OtpKind, validitySeconds: number) {
  if (session?.kind !== kind) return null
  const elapsed = Math.floor((timeNow().getTime() - session.sentAt) / 1000)
  const validLeft = validitySeconds - elapsed
  if (validLeft <= 0) {
    clearOtpSession()
    return null
  }
  const { target, devCode } = session
  return { target, devCode, validLeft, cooldownLeft: Math.max(0, COOLDOWN_SECONDS - elapsed) }
}
