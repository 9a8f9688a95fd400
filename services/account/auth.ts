import { tokenStore } from '@/device/storage/tokenStore'
import { timeZoneName } from '@/device/system/timeZone'
import type { User } from '@/domain/records/account/user'
import { api } from '@/services/api'
import { unregisterPush } from '@/services/app/push'
import { ENDPOINTS } from '@/services/endpoints'
import { endTakingBack } from '@/services/letters/takeBack'
import { queryClient } from '@/services/lifecycle/queryClient'
import { hydrateAvatar } from '@/services/media/mediaPaths'
import { isUnanswered } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { dropTokens, endLater, endLeftSessions, storeTokens } from '@/services/session'
import { type LoginMethod, useLastLoginMethodStore } from '@/stores/account/lastLoginMethod'
import { clearComposeAutosave } from '@/stores/letters/composeAutosave'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { userService } from './user'

const GOOGLE_TIMEOUT_MS = 20_000
const GOOGLE_RETRY_MS = 1200
/** A code works once: when the answer to it gets lost, the next press gets that same answer. */
const ONCE = { once: true }

export type CodeRequestResult = {
  /** Sent by test servers only. */
  devCode?: string
  /** Whether the number that wants to sign in has an account. */
  exists?: boolean
}

type Tokens = { token: string; refreshToken: string }

export type SignedIn = Tokens & {
  user: User
  isNew: boolean
  /** The account still lacks a verified phone. */
  needPhone?: boolean
  /** Signing in cancelled a withdrawal of the account. */
  restoredFromWithdrawal?: boolean
}

/** The identity is proved but has no account yet: the ticket makes one, together with a phone. */
type SignupNeeded = {
  token?: undefined
  signupTicket: string
  needPhone: boolean
  email: string
  /** The user may finish without a Korean phone number. */
  overseasAllowed?: boolean
}

export type SignInResult = SignedIn | SignupNeeded

/** The number is proved, and led to the account of somebody who was taken for dead: is it theirs, or has it passed on? */
export type WhoseNumber = { token?: undefined; numberTicket: string }

export type PhoneLinkResult = {
  user: User
  /** Another account had this phone and is now one with this account. */
  merged: boolean
  /** Another account had this phone, and the session is now that one's. The service in `server/` joins the two instead. */
  switched: boolean
}
type PhoneLinkAnswer = Partial<PhoneLinkResult> & { user: User } & (Tokens | { token?: undefined })

/** How the user began the sign-up that still waits for a phone. */
let pendingMethod: LoginMethod | null = null

async function signIn(answer: SignedIn, method: LoginMethod): Promise<SignedIn> {
  await storeTokens(answer.token, answer.refreshToken)
  endLeftSessions().catch(() => {}) // there is a network by now
  useLastLoginMethodStore.getState().record(method)
  return { ...answer, user: hydrateAvatar(answer.user) }
}

async function signInByPhone(answer: SignedIn, signupTicket?: string) {
  const signedIn = await signIn(answer, (signupTicket && pendingMethod) || 'phone')
  pendingMethod = null
  if (answer.restoredFromWithdrawal)
    showToast('탈퇴 요청이 취소됐어요\n다시 오신 걸 환영해요', 'success', LONG_TOAST_MS)
  return signedIn
}

async function signInOrPend(answer: SignInResult, method: LoginMethod): Promise<SignInResult> {
  if (answer.token) return { ...(await signIn(answer, method)), needPhone: !!answer.needPhone }
  pendingMethod = method
  return answer
}

const requestCode = async (path: string, body?: object, headers?: Record<string, string>) =>
  (await api.post<CodeRequestResult>(path, body, { headers })).data

/** Signing in and out, and the phone and step-up codes. Phones are digits only; the caller fills the session store. */
export const authService = {
  requestPhoneCode: (phone: string) => requestCode(ENDPOINTS.auth.phoneRequest, { phone }),
  verifyPhoneCode: async (phone: string, code: string, signupTicket?: string): Promise<SignedIn | WhoseNumber> => {
    const body = { phone, code, signupTicket }
    const { data } = await api.post<SignedIn | WhoseNumber>(ENDPOINTS.auth.phoneVerify, body, ONCE)
    return data.token === undefined ? data : signInByPhone(data, signupTicket)
  },
  claimNumber: async ({ numberTicket }: WhoseNumber, isNewHolder: boolean, signupTicket?: string) => {
    const body = { numberTicket, isNewHolder, signupTicket }
    return signInByPhone((await api.post<SignedIn>(ENDPOINTS.auth.phoneClaim, body, ONCE)).data, signupTicket)
  },
  requestEmailStart: (email: string) => requestCode(ENDPOINTS.auth.emailRequest, { email }),
  verifyEmailStart: async (email: string, code: string) =>
    signInOrPend((await api.post<SignInResult>(ENDPOINTS.auth.emailVerify, { email, code }, ONCE)).data, 'email'),
  verifyGoogleIdToken: async (idToken: string) => {
    const { data } = await withRetry(
      () => api.post<SignInResult>(ENDPOINTS.auth.googleVerify, { idToken }, { timeout: GOOGLE_TIMEOUT_MS }),
      [GOOGLE_RETRY_MS],
      isUnanswered,
    )
    return signInOrPend(data, 'google')
  },
  /** Finishes a sign-up without a Korean phone number. */
  overseasSignup: async (signupTicket: string): Promise<SignedIn> => {
    const timezone = timeZoneName() ?? undefined
    const { data } = await api.post<SignedIn>(ENDPOINTS.auth.signupOverseas, { signupTicket, timezone }, ONCE)
    const signedIn = await signIn(data, pendingMethod ?? 'email')
    pendingMethod = null
    return signedIn
  },

  // The rehearsal of a sign-up: a real code that changes nothing on the account.
  requestSignupTestCode: (phone: string) => requestCode(ENDPOINTS.me.signupTestCode, { phone }),
  verifySignupTestCode: async (phone: string, code: string) => {
    await api.post(ENDPOINTS.me.signupTestVerify, { phone, code })
  },

  requestLinkPhone: (phone: string) => requestCode(ENDPOINTS.me.phoneRequest, { phone }),
  verifyLinkPhone: async (phone: string, code: string): Promise<PhoneLinkResult> => {
    const { data } = await api.post<PhoneLinkAnswer>(ENDPOINTS.me.phoneVerify, { phone, code }, ONCE)
    const { merged = false, switched = false } = data
    if ((merged || switched) && data.token) await storeTokens(data.token, data.refreshToken)
    return { user: hydrateAvatar(data.user), merged, switched }
  },
  requestChangePhone: (phone: string, stepupToken: string) =>
    requestCode(ENDPOINTS.me.phoneChangeRequest, { phone }, { 'X-StepUp': stepupToken }),
  verifyChangePhone: async (phone: string, code: string, stepupToken: string) => {
    const options = { headers: { 'X-StepUp': stepupToken }, ...ONCE }
    const { data } = await api.post<{ user: User }>(ENDPOINTS.me.phoneChangeVerify, { phone, code }, options)
    return { user: hydrateAvatar(data.user) }
  },

  /** `byEmail` for whoever no longer has the account's number. */
  requestStepUp: (byEmail: boolean) => requestCode(ENDPOINTS.auth.stepupRequest, byEmail ? { byEmail } : undefined),
  verifyStepUp: async (code: string, byEmail: boolean) => {
    const body = { code, ...(byEmail && { byEmail }) }
    return (await api.post<{ stepupToken: string }>(ENDPOINTS.auth.stepupVerify, body)).data.stepupToken
  },

  me: userService.me,
  getToken: () => tokenStore.get('access_token'),
  logout: async () => {
    await endTakingBack(queryClient)
    // Nobody else who is handed the phone should find it there.
    clearComposeAutosave()
    await unregisterPush()
    // Without an answer the tokens go all the same.
    await api.post(ENDPOINTS.auth.logout).catch(error => (isUnanswered(error) ? endLater() : undefined))
    await dropTokens()
  },
}
