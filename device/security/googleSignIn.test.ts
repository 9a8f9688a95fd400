/*
 * Checks which token signInAsync gives when it comes at once, late or not at all. Each case has
 * the prompt's own answer, followed by the responses that the hook sees in later renders.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useAuthRequest } from 'expo-auth-session'
import { useGoogleSignIn } from './googleSignIn'

jest.mock('expo-auth-session', () => ({ ResponseType: {}, useAuthRequest: jest.fn() }))
// The cases need a build without an Android client id: with one, the hook would use this mock,
// which returns undefined, and break.
jest.mock('expo-auth-session/providers/google', () => ({ useIdTokenAuthRequest: jest.fn() }))
jest.useFakeTimers()

const success = (token?: string) => ({ type: 'success', params: token ? { id_token: token } : {} })

test.each<[string, object, object[], string | null]>([
  ['the answer holds the token', success('token'), [], 'token'],
  ['the user gave up', { type: 'dismiss' }, [], null],
  ['the token comes late', success(), [success(), success('late')], 'late'],
  ['the exchange fails', success(), [success(), { type: 'error' }], null],
  ['no token ever comes', success(), [success()], null],
])('%s', async (_, answer, later, token) => {
  const answerWith = (response: object | null) =>
    jest.mocked(useAuthRequest).mockReturnValue([{}, response, async () => answer] as never)
  answerWith(null)
  const { result, rerender } = renderHook(() => useGoogleSignIn('https://api.test/_local/google'))
  const signingIn = result.current.signInAsync()
  for (const response of later) {
    // Waiting here lets the prompt's answer come through first, so that signInAsync is already
    // listening for a late token when the rerender shows the response.
    await act(async () => answerWith(response))
    rerender({})
  }
  // As long as the hook waits for a late token. When none ever comes, only this ends the wait,
  // with null.
  await act(() => jest.advanceTimersByTimeAsync(15_000))
  expect(await signingIn).toBe(token)
})
