import axios from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import { readSavedJson } from '@/stores/savedJson'
import { API_BASE_URL } from './baseUrl'
import { ENDPOINTS } from './endpoints'
import { isRefusal } from './refusal'

const TIMEOUT_MS = 10_000
/** Whether the server says that a session is over; any other failure to renew it may pass. */
const isOver = ({ status, data }: { status: number; data: unknown }) =>
  [400, 401, 403].includes(status) && isRefusal(data)

let session = 0
/** A number that changes with every sign-in and sign-out. */
export const currentSession = () => session

// A change takes several steps. Each waits for the one before, so that one user's token never lies beside another's.
let lastChange: Promise<unknown> = Promise.resolve()
function inTurn<T>(change: () => Promise<T>): Promise<T> {
  const turn = lastChange.then(change)
  lastChange = turn.catch(() => {})
  return turn
}

async function removeTokens() {
  session++
  await tokenStore.remove('access_token')
  await tokenStore.remove('refresh_token')
}

export const dropTokens = () => inTurn(removeTokens)

export const storeTokens = (token: string, refreshToken: string) =>
  inTurn(async () => {
    session++
    await tokenStore.set('access_token', token)
    await tokenStore.set('refresh_token', refreshToken)
  })

export const looksLikeJwt = (token: string) => token.length < 4000 && /^[\w-]+\.[\w-]+\.[\w-]+$/.test(token)

/** Asks outside the client, whose rules would renew and repeat. Any answer of the server counts as one. */
const ask = (path: string, body: object, headers = {}) =>
  axios.post<{ token?: unknown } | null>(API_BASE_URL + path, body, {
    headers,
    timeout: TIMEOUT_MS,
    validateStatus: null,
  })

/** The refresh tokens of the sessions that were left without a network. They go on until the server hears of it. */
const LEFT_KEY = 'sessions_left'

/** For a sign-out that the server didn't hear of. */
export async function endLater() {
  const left = (await readSavedJson<string[]>(LEFT_KEY)) ?? []
  const refreshToken = await tokenStore.get('refresh_token')
  if (refreshToken) await tokenStore.set(LEFT_KEY, JSON.stringify([...left, refreshToken]))
}

/** Ends a session; gives whether it is over. */
async function end(refreshToken: string) {
  const renewed = await ask(ENDPOINTS.auth.refresh, { refreshToken })
  const token = renewed.data?.token
  if (!token) return isOver(renewed)
  return (await ask(ENDPOINTS.auth.logout, {}, { Authorization: `Bearer ${token}` })).status === 204
}

/** Ends the sessions that were left without a network, once there is one. */
export async function endLeftSessions() {
  const left = (await readSavedJson<string[]>(LEFT_KEY)) ?? []
  for (const refreshToken of left) {
    if (!(await end(refreshToken))) return // the next time, then
  }
  if (left.length > 0) await tokenStore.remove(LEFT_KEY)
}

/** Gets and stores a new access token. Gives whether that worked; only a refusal of the server ends the session. */
export async function renewAccessToken(): Promise<boolean> {
  const refreshToken = await tokenStore.get('refresh_token')
  if (!refreshToken) return false
  const renewed = await ask(ENDPOINTS.auth.refresh, { refreshToken })
  return inTurn(async () => {
    // The user signed out, or someone else signed in, while the answer was on its way.
    if ((await tokenStore.get('refresh_token')) !== refreshToken) return false
    if (isOver(renewed)) await removeTokens()
    const token = String(renewed.data?.token)
    if (!looksLikeJwt(token)) return false
    await tokenStore.set('access_token', token)
    return true
  })
}
