import { isAxiosError } from 'axios'

type Refusal<Present> = {
  error?: string
  message?: string
  reason?: string
  retryAfter?: number
  attemptsLeft?: number
  cost?: number
  /** What is there in place of the record that a refused write began from. */
  present?: Present
}

/** What the server said when it refused a call; empty when the call failed otherwise. */
export const refusalOf = <Present = unknown>(error: unknown): Refusal<Present> =>
  (isAxiosError<Refusal<Present>>(error) && error.response?.data) || {}

/** Whether the server has answered a call with one of these statuses. */
export const isRefusedWith = (error: unknown, ...statuses: number[]) =>
  isAxiosError(error) && statuses.includes(error.response?.status ?? 0)

/** Whether no answer came. The server may have carried the call out all the same. */
export const isUnanswered = (error: unknown) => isAxiosError(error) && !error.response

/** Whether the server says that there is no such record, as opposed to not answering. */
export const isNotFound = (error: unknown) => isRefusedWith(error, 404)
