import { type AuthSessionResult, ResponseType, useAuthRequest } from 'expo-auth-session'
import { useIdTokenAuthRequest } from 'expo-auth-session/providers/google'
import { useEffect, useRef } from 'react'

const LATE_TOKEN_MS = 15_000

const CLIENT_IDS = {
  androidClientId: process.env.EXPO_PUBLIC_GOOGLE_ANDROID_CLIENT_ID,
  iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
  webClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
}
const redirectUri = 'talvo://google-auth'

const useGoogle = () => useIdTokenAuthRequest({ ...CLIENT_IDS, redirectUri })
const usePractice = (authorizationEndpoint: string) =>
  useAuthRequest(
    { clientId: 'practice', redirectUri, responseType: ResponseType.IdToken, usePKCE: false },
    { authorizationEndpoint },
  )
const useRequest = CLIENT_IDS.androidClientId ? useGoogle : usePractice

const tokenIn = (answer: AuthSessionResult) =>
  answer.type === 'success' ? answer.params.id_token || answer.authentication?.idToken || null : null

/** Whether this build offers to sign in with Google. */
export const googleSignInAvailable: boolean = true

type GoogleSignIn = {
  ready: boolean
  /** Gives the ID token, or null when the user gave up or none came. */
  signInAsync: () => Promise<string | null>
}

/** Signs in with Google in a browser above the app. A build without client ids shows the practice page in its place. */
export function useGoogleSignIn(practicePage: string): GoogleSignIn {
  const [request, response, prompt] = useRequest(practicePage)
  const onLateAnswer = useRef<((token: string | null) => void) | null>(null)
  useEffect(() => {
    if (!response) return
    const token = tokenIn(response)
    // A success without a token is still being exchanged for one.
    if (token || response.type !== 'success') onLateAnswer.current?.(token)
  }, [response])

  const lateToken = () =>
    new Promise<string | null>(resolve => {
      onLateAnswer.current = resolve
      setTimeout(() => resolve(null), LATE_TOKEN_MS)
    })
  return {
    ready: request !== null,
    signInAsync: async () => {
      const answer = await prompt()
      return answer.type === 'success' ? (tokenIn(answer) ?? lateToken()) : null
    },
  }
}
