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

/** Whether the server says that there is no such record, as opposed to not answering. */
export const isNotFound = (error: unknown) => isAxiosError(error) && error.response?.status === 404
