import { AxiosError, isAxiosError } from 'axios'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { RESTARTING_MESSAGE } from '@/services/restart'

const sentOnce = new Set<string>()

/** Tells the server what went wrong on this device, as far as it can. With a once-key, once in a run of the app. */
export function reportDiag(kind: string, detail: Record<string, unknown> = {}, onceKey = '') {
  const key = `${kind}:${onceKey}`
  if (onceKey && sentOnce.has(key)) return
  if (onceKey) sentOnce.add(key)
  api.post(ENDPOINTS.me.clientDiag, { kind, detail }, { timeout: 8000 }).catch(() => {})
}

/** Tells the server what a part of a screen could not get, as far as it can. */
export function reportClientError(where: string, facts: Record<string, unknown>) {
  api.post(ENDPOINTS.clientError, { where, ...facts }).catch(() => {})
}

/** How a request has failed: with which answer, or why without one. */
export const failureOf = (error: unknown) =>
  isAxiosError(error)
    ? { status: error.response?.status ?? null, code: error.code ?? null }
    : { status: null, code: null }

/** What an error says of itself, whatever was thrown. */
export const errorText = (error: unknown) => (error instanceof Error && error.message) || String(error)

/** A short name for what went wrong, for diagnostics. */
export function errorKind(error: unknown): string {
  if (isAxiosError(error) && error.response) return `http_${error.response.status}`
  if (!(error instanceof Error)) return 'unknown'
  const { message } = error
  const code = 'code' in error ? String(error.code ?? '') : ''
  if (code === AxiosError.ETIMEDOUT || /timeout/i.test(message)) return 'timeout'
  if (code === AxiosError.ERR_NETWORK || /network/i.test(message)) return 'network'
  if (message.includes(RESTARTING_MESSAGE)) return RESTARTING_MESSAGE
  return (code || message || 'unknown').slice(0, 40)
}
