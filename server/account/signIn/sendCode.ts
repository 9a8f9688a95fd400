import { z } from 'zod'
import type { CodePurpose } from '@/server/core/tokens/codes'
import type { Service } from '@/server/service'
import { userByPhone } from '@/server/users/addresses'

const PHONE_CODE_SECONDS = 180
const EMAIL_CODE_SECONDS = 600

export const codeSchema = z.string().regex(/^\d{6}$/)

/** What happens to somebody who reads their code out to another. */
const RISKS: Record<CodePurpose, string> = {
  phone: '다른 사람이 내 벨루에 들어올 수 있어요.',
  email: '다른 사람이 내 벨루에 들어올 수 있어요.',
  link: '이 번호가 다른 사람의 벨루 계정에 연결돼요.',
  change: '이 번호가 다른 사람의 벨루 계정에 연결돼요.',
  addEmail: '이 이메일이 다른 사람의 벨루 계정에 연결돼요.',
  stepup: '다른 사람이 내 벨루 계정을 바꾸거나 없앨 수 있어요.',
  rehearsal: '다른 사람이 가입을 연습해요. 내 계정은 바뀌지 않아요.',
}
const JOINS_ACCOUNTS = '내 벨루 계정이 다른 사람의 계정과 하나가 돼요.'

/** Sends a code by text message or e-mail. The answer holds it too, since nothing leaves this machine. */
export function sendCode(service: Service, purpose: CodePurpose, address: string, userId?: string) {
  const { codes, outbox } = service
  const isEmail = address.includes('@')
  const code = codes.issue(purpose, address, isEmail ? EMAIL_CODE_SECONDS : PHONE_CODE_SECONDS, userId)
  const risk = purpose === 'link' && userByPhone(service, address) ? JOINS_ACCOUNTS : RISKS[purpose]
  const text = `인증번호 ${code}. 이 코드를 알려 주면 ${risk}`
  if (isEmail) outbox.mail(null, address, '벨루 인증번호', text)
  else outbox.sms(null, address, text)
  return { devCode: code }
}
