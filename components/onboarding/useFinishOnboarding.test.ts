/*
 * Runs the end of the onboarding against prepared answers and compares the requests, the landing
 * and the `onboarded` flag. `beforeEach` puts a finished letter and an account without the user's
 * own name into the stores, and `finish` presses start and reads the result. Both ways out are
 * covered, the real one and the rehearsal, each with and without a letter.
 */
import { act } from '@testing-library/react-native'
import { startAt } from '@/components/kit/screens/startAt'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { useFinishOnboarding } from './useFinishOnboarding'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt', () => ({ startAt: jest.fn() }))
jest.useFakeTimers()

const USER = { id: 'minji', name: '새 사용자' } as User
const CREATE = 'POST /messages'
const sent = { message: { id: 'first' } }
const MAILBOX = '/(tabs)/calendar?focus=first&mailbox=sent'

beforeEach(() => {
  jest.spyOn(console, 'warn').mockReturnValue()
  // The account's name differs from the one in the letter store, and `givenName` doesn't accept
  // it, so a real run has to send `PATCH /me`.
  useAuthStore.setState({ user: USER, onboarded: false })
  useOnboardingLetterStore.setState({ name: '민지', sentence: '오늘도 고생했어', veluColor: '#FF8800', landing: null })
})

async function finish(answers: Record<string, unknown> = {}) {
  const requests = answerRequests({
    [CREATE]: sent,
    'POST /messages/first/share-now': sent,
    'PATCH /me': { user: { ...USER, name: '민지' } },
    ...answers,
  })
  const { result } = renderQueryHook(useFinishOnboarding)
  await act(() => result.current.start())
  // The second start must do nothing; otherwise `CREATE` would turn up twice in the calls.
  await act(() => result.current.start())
  // Only these two calls are compared, in the order they were made. Sharing the letter and filling
  // the cache send requests too, which don't matter here.
  return {
    calls: requests.map(({ call }) => call).filter(call => call === CREATE || call === 'PATCH /me'),
    landing: useOnboardingLetterStore.getState().landing,
    onboarded: useAuthStore.getState().onboarded,
  }
}

test('a name that was never saved is sent before the letter it signs, and the letter is where the user lands', async () => {
  expect(await finish()).toEqual({
    calls: ['PATCH /me', CREATE],
    landing: { url: MAILBOX, noticeMessageId: 'first' },
    onboarded: true,
  })
  expect(useVeluColorStore.getState().color).toBe('#FF8800')
})

test('without a letter the user gets in all the same', async () => {
  // With the name already on the account there is nothing to save, so the refused letter is the
  // only call left.
  useAuthStore.setState({ user: { ...USER, name: '민지' } })
  expect(await finish({ [CREATE]: refusal(500, 'broken') })).toEqual({
    calls: [CREATE],
    landing: null,
    onboarded: true,
  })
})

test.each([
  ['at the letter', {}, MAILBOX],
  ['in the settings without one', { [CREATE]: refusal(500, 'broken') }, '/(tabs)/settings'],
])('a rehearsal ends %s and changes nothing on the account', async (_, answers, screen) => {
  useSignupTestStore.setState({ active: true })
  // The account's name is still not the user's own here, yet no `PATCH /me` may go out. The
  // landing stays null because a rehearsal calls `startAt` itself.
  expect(await finish(answers)).toEqual({ calls: [CREATE], landing: null, onboarded: false })
  expect(startAt).toHaveBeenLastCalledWith(screen)
  // `beforeEach` doesn't reset this flag, so the rehearsal has to end itself or it would carry
  // over into the next test.
  expect(useSignupTestStore.getState().active).toBe(false)
  expect(useOnboardingLetterStore.getState().sentence).toBe('')
})
