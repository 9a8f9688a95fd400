import { isAxiosError } from 'axios'

type Refusal = {
  error?: string
  message?: string
  reason?: string
  retryAfter?: number
  attemptsLeft?: number
  cost?: number
}

/** What the server said when it refused a call; empty when the call failed otherwise. */
export const refusalOf = (error: unknown): Refusal => (isAxiosError<Refusal>(error) && error.response?.data) || {}

/** Whether the server has answered a call with one of these statuses. */
export const isRefusedWith = (error: unknown, ...statuses: number[]) =>
  isAxiosError(error) && statuses.includes(error.response?.status ?? 0)

/** Whether no answer came. The server may have carried the call out all the same. */
export const isUnanswered = (error: unknown) => isAxiosError(error) && !error.response

/** Whether the server says that there is no such record, as opposed to not answering. */
export const isNotFound = (error: unknown) => isRefusedWith(error, 404)
