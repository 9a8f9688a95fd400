import axios from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import { API_BASE_URL } from './baseUrl'
import { ENDPOINTS } from './endpoints'

const REFRESH_TIMEOUT_MS = 10_000
/** The answers by which the server ends a session; any other failure to renew it may pass. */
const REFUSALS = [400, 401, 403]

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

/** Gets and stores a new access token. Gives whether that worked; only a refusal of the server ends the session. */
export async function renewAccessToken(): Promise<boolean> {
  const refreshToken = await tokenStore.get('refresh_token')
  if (!refreshToken) return false
  const { status, data } = await axios.post<{ token?: unknown } | null>(
    API_BASE_URL + ENDPOINTS.auth.refresh,
    { refreshToken },
    { timeout: REFRESH_TIMEOUT_MS, validateStatus: null },
  )
  return inTurn(async () => {
    // The user signed out, or someone else signed in, while the answer was on its way.
    if ((await tokenStore.get('refresh_token')) !== refreshToken) return false
    if (REFUSALS.includes(status)) await removeTokens()
    const token = String(data?.token)
    if (!looksLikeJwt(token)) return false
    await tokenStore.set('access_token', token)
    return true
  })
}
