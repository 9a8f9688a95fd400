import axios, { type AxiosResponse, CanceledError, type InternalAxiosRequestConfig, isAxiosError } from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import { readAppFacts } from '@/device/system/appFacts'
import { hearServerTime } from '@/device/system/clock'
import { isRecord } from '@/domain/isRecord'
import { currentPrivateViewToken } from '@/stores/account/privateView'
import { API_BASE_URL } from './baseUrl'
import { sendWrite } from './once'
import { isRefusal } from './refusal'
import { isRestarting, RESTARTING_MESSAGE, requestEnded, requestStarted } from './restart'
import { currentSession, dropTokens, looksLikeJwt, renewAccessToken } from './session'
import { runStepUp } from './stepUp'
import { withinTime } from './timeLimit'

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The retry with a step-up token was made. */
    _stepup?: boolean
    /** The retry after a refresh was made. */
    _retry?: boolean
    /** The session that first sent the request. */
    _session?: number
  }
}

/** Further headers for every request, uploads included. */
export const stagingHeaders: Record<string, string> = {}

function appHeaders() {
  const fixed = { 'X-App-Seal': '1', 'X-App-Hw': '1' }
  try {
    const { version, build, runtimeVersion, updateId } = readAppFacts()
    return {
      'X-App-Platform': 'android',
      ...fixed,
      'X-App-Version': version,
      'X-App-Build': build,
      'X-App-Runtime': runtimeVersion?.slice(0, 16),
      'X-App-Update': updateId?.slice(0, 8) ?? 'embedded',
    }
  } catch {
    return fixed
  }
}

export const api = axios.create({
  baseURL: API_BASE_URL,
  timeout: 10_000,
  headers: { 'Content-Type': 'application/json', ...appHeaders(), ...stagingHeaders },
  // A broken answer is a failure, not a text in place of the record.
  responseType: 'json',
  transitional: { silentJSONParsing: false, clarifyTimeoutError: true },
  adapter: async config => {
    requestStarted()
    try {
      const send = () => withinTime(config, axios.getAdapter(axios.defaults.adapter))
      return await (config.method === 'get' ? send() : sendWrite(config, send))
    } finally {
      requestEnded()
    }
  },
})

async function storedAccessToken(): Promise<string | null> {
  try {
    const token = await tokenStore.get('access_token')
    if (!token || looksLikeJwt(token)) return token
    console.warn(`[api] 저장된 토큰이 JWT 형식이 아니라 지운다 (길이=${token.length})`)
    await dropTokens()
  } catch (error) {
    console.warn('[api] 토큰 읽기 실패 — 인증 헤더 없이 요청을 계속 보낸다:', error)
  }
  return null
}

api.interceptors.request.use(async config => {
  if (isRestarting()) throw new CanceledError(RESTARTING_MESSAGE)
  config._session ??= currentSession()
  // A retry still has the headers of the first attempt; null takes them off.
  config.headers.set('x-private-view', currentPrivateViewToken())
  const token = await storedAccessToken()
  config.headers.set('Authorization', token && `Bearer ${token}`)
  return config
})

let onUsageChanged: (() => void) | null = null
/** The one listener is called after every successful write that can change the ml balance or the AI usage. */
export const setUsageChangedListener = (listener: (() => void) | null) => {
  onUsageChanged = listener
}

const changesUsage = ({ method = 'get', url = '' }: InternalAxiosRequestConfig) =>
  method.toLowerCase() !== 'get' &&
  /^(\/ai\/|\/messages(\/|$)|\/me\/velu)/.test(url.replace(/^\w+:\/\/[^/]+/, '').replace(/\?.*/, ''))

const isLeftBehind = ({ _session, headers }: InternalAxiosRequestConfig) =>
  !!headers.get('Authorization') && _session !== currentSession()

function passAnswer(answer: AxiosResponse) {
  hearServerTime(answer.headers.date)
  // Someone else may have signed in since: what the last user asked for is not theirs to see.
  if (isLeftBehind(answer.config)) throw new CanceledError('signed_out')
  try {
    if (changesUsage(answer.config)) onUsageChanged?.()
  } catch {
    // The answer matters more than what its listener makes of it.
  }
  return answer
}

/** What a gateway says is no sentence of the server's, which screens would show as it comes. */
function dropForeignWords(error: unknown) {
  if (isAxiosError(error) && error.response && !isRefusal(error.response.data)) error.response.data = null
  throw error
}

async function retryUnauthorized(error: unknown) {
  if (!isAxiosError<{ error?: string } | null>(error) || !error.config || error.response?.status !== 401) throw error
  const { config, response } = error
  // The page of a gateway tells nothing of the session, and the request may have been carried out.
  if (response.data && !isRecord(response.data)) throw error
  if (response.data?.error === 'stepup_required') {
    if (config._stepup) throw error
    config._stepup = true
    const stepUpToken = await runStepUp()
    if (!stepUpToken) throw error
    config.headers.set('X-StepUp', stepUpToken)
  } else {
    if (config._retry) throw error
    config._retry = true
    if (!(await renewAccessToken().catch(() => false))) throw error
  }
  // Never repeat one user's request in the name of another who has signed in meanwhile.
  if (config._session !== currentSession()) throw error
  return api.request(config)
}

api.interceptors.response.use(passAnswer, retryUnauthorized)
api.interceptors.response.use(undefined, dropForeignWords)
