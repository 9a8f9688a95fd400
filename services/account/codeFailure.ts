import { refusalOf } from '@/services/refusal'

/** Why no code was sent, in words for the user. */
export function codeRequestFailure(error: unknown, fallback = '인증번호 발송에 실패했어요.'): string {
  const { message, retryAfter } = refusalOf(error)
  return message || (retryAfter ? `${retryAfter}초 후 다시 시도해 주세요.` : fallback)
}

/** Why a code was not accepted, and how many tries are left if the server says so. */
export function codeCheckFailure(error: unknown, fallback = '인증에 실패했어요.'): string {
  const { message, attemptsLeft } = refusalOf(error)
  return (message || fallback) + (attemptsLeft === undefined ? '' : ` (${attemptsLeft}회 남음)`)
}

/** Whether the server no longer knows the sign-up that a proved address began. */
export const isTicketRefused = (error: unknown): boolean => refusalOf(error).error === 'invalid_ticket'
