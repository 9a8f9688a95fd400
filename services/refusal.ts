import { isAxiosError } from 'axios'
import { isRecord } from '@/domain/isRecord'

type Refusal<Present = unknown> = {
  error: string
  message?: string
  reason?: string
  retryAfter?: number
  attemptsLeft?: number
  cost?: number
  /** What is there in place of the record that a refused write began from. */
  present?: Present
}

/**
 * Whether the server itself refuses with this answer: it names its reason by a code. What lies on the way, such as the
 * gateway in front of a server that is being replaced, answers with pages and sentences of its own under any status,
 * and knows nothing of what the server has done.
 */
export const isRefusal = (answer: unknown): answer is Refusal =>
  isRecord(answer) && typeof answer.error === 'string' && /^[a-z_]+$/.test(answer.error)

/** What the server said when it refused a call; empty when the call failed otherwise. */
export const refusalOf = <Present = unknown>(error: unknown): Partial<Refusal<Present>> =>
  isAxiosError<Refusal<Present>>(error) && isRefusal(error.response?.data) ? error.response.data : {}

/** Whether the server has answered a call with one of these statuses. */
export const isRefusedWith = (error: unknown, ...statuses: number[]) =>
  isAxiosError(error) && isRefusal(error.response?.data) && statuses.includes(error.response.status)

/** Whether no answer of the server came, or only a part of it. It may have carried the call out all the same. */
export const isUnanswered = (error: unknown) => isAxiosError(error) && !isRefusal(error.response?.data)

/** Whether the server says that there is no such record, as opposed to not answering. */
export const isNotFound = (error: unknown) => isRefusedWith(error, 404)
