import { z } from 'zod'
import type { CodePurpose } from '@/server/core/tokens/codes'
import type { Service } from '@/server/service'

const PHONE_CODE_SECONDS = 180
const EMAIL_CODE_SECONDS = 600

export const codeSchema = z.string().regex(/^\d{6}$/)

/** Sends a code by text message or e-mail. The answer holds it too, since nothing leaves this machine. */
export function sendCode({ codes, outbox }: Service, purpose: CodePurpose, address: string, userId?: string) {
  const isEmail = address.includes('@')
  const code = codes.issue(purpose, address, isEmail ? EMAIL_CODE_SECONDS : PHONE_CODE_SECONDS, userId)
  if (isEmail) outbox.mail(address, '벨루 인증번호', `인증번호 ${code}`)
  else outbox.sms(address, `인증번호 ${code}`)
  return { devCode: code }
}
