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
  const text = `인증번호 ${code}. 다른 사람에게 알려 주지 마세요.`
  if (isEmail) outbox.mail(address, '벨루 인증번호', text)
  else outbox.sms(address, text)
  return { devCode: code }
}
