/*
 * Runs the lock screen against a phone prompt that stays open until the test answers it, and
 * checks when it asks, what opens the app and what has to happen before a sign-out. The system
 * alert is mocked as well, so a test confirms a sign-out by calling the last button of the latest
 * alert. Stores and saved documents are shared between the tests; the setup renews the prompt and
 * the lock, and a test sets the account and letters it needs.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { authenticateDevice } from '@/device/security/authentication'
import { documents } from '@/device/storage/documents'
import { systemAlert } from '@/device/system/systemAlert'
import { appBecomes } from '@/device/testing'
import type { User } from '@/domain/records/account/user'
import { encodeAutosave } from '@/formats/composeAutosave'
import { authService } from '@/services/account/auth'
import { queryClient } from '@/services/lifecycle/queryClient'
import { answerRequests, noAnswer } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { useMessageStore } from '@/stores/letters/message'
import { LockScreen } from './LockScreen'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert')
jest.mock('@/device/security/authentication')

const asked = jest.mocked(authenticateDevice)
/**
 * Replaced whenever the screen asks, so it answers the latest prompt.
 */
let answer: (result: Awaited<ReturnType<typeof authenticateDevice>>) => Promise<void>
const open = () =>
  render(
    <QueryClientProvider client={queryClient}>
      <LockScreen />
    </QueryClientProvider>,
  )
const lastAlert = () => {
  const [title, , buttons] = jest.mocked(systemAlert).mock.lastCall ?? []
  return { title, buttons }
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  jest.useFakeTimers()
  asked.mockReset().mockImplementation(
    () =>
      new Promise(resolve => {
        answer = result => act(async () => resolve(result))
      }),
  )
  useLockStore.setState({ locked: true })
})
afterEach(() => jest.useRealTimers())

test('it asks at once and opens the app', async () => {
  open()
  // The prompt from mounting is still open. The button can be pressed meanwhile, but the press
  // must not start a second prompt.
  fireEvent.press(screen.getByRole('button', { name: '확인 중…' }))
  expect(asked).toHaveBeenCalledTimes(1)
  await answer('ok')
  expect(useLockStore.getState().locked).toBe(false)
})

test.each(['cancelled', 'unavailable'] as const)('%s: it stays locked, and can be tried again', async result => {
  open()
  await answer(result)
  expect(screen.getByText(/실패했어요/)).toBeTruthy()
  expect(useLockStore.getState().locked).toBe(true)
  fireEvent.press(screen.getByRole('button', { name: '잠금 해제' }))
  // Trying again puts the state back to asking, which takes the message of the failed attempt
  // away.
  expect(screen.queryByText(/실패했어요/)).toBeNull()
  expect(asked).toHaveBeenCalledTimes(2)
})

test('locked in the background, it asks when the user comes back, each time', async () => {
  // The screen mounts while the app is inactive, so its effect runs without asking; the change to
  // active is what asks.
  await appBecomes('background')
  open()
  expect(asked).toHaveBeenCalledTimes(0)
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(1)
  await answer('cancelled')
  // Five seconds are well beyond the 1000 ms in which a return counts as coming back from the
  // passcode screen, so the next return asks again.
  await pass(5000)
  await appBecomes('background')
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(2)
})

test('a passcode screen that hides the app and is cancelled does not come back by itself', async () => {
  open()
  await appBecomes('background')
  await pass(5000)
  // The time is taken when the prompt ends, not when it opens. The five seconds spent on it
  // therefore don't count, and the return right after the cancellation falls within the 1000 ms.
  await answer('cancelled')
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(1)
})

test('who can’t unlock it may sign out, also without the server', async () => {
  useAuthStore.setState({ token: 'token', onboarded: true })
  // The server's refusal must not keep the user in: the token is dropped and the lock opened all
  // the same.
  jest.spyOn(authService, 'logout').mockRejectedValue(new Error())
  open()
  fireEvent.press(screen.getByRole('button', { name: /로그아웃/ }))
  await act(async () => lastAlert().buttons?.at(-1)?.onPress?.())
  expect(useAuthStore.getState().token).toBeNull()
  expect(useLockStore.getState().locked).toBe(false)
})

test('a letter that was open beneath the lock is kept, or its loss is asked about, before the sign-out', async () => {
  const logout = jest.spyOn(authService, 'logout').mockReset().mockResolvedValue()
  // This object is changed further down, so the same fake server first leaves the letter unsaved
  // and later takes it.
  const answers: Record<string, unknown> = { 'POST /messages': noAnswer }
  const requests = answerRequests(answers)
  useAuthStore.setState({ token: 'token', user: { id: 'me' } as User })
  const letter = { userId: 'me', savedAt: 1, draft: { body: '쓰는 중' }, side: {} }
  documents.write('compose-autosave.json', encodeAutosave(letter))
  open()
  const signOut = async () => {
    fireEvent.press(screen.getByRole('button', { name: /로그아웃/ }))
    await act(async () => lastAlert().buttons?.at(-1)?.onPress?.())
    // Gives the attempt to save the letter time to succeed or give up before the latest alert is
    // read.
    await pass(5000)
  }
  await signOut()
  expect([lastAlert().title, logout.mock.calls]).toEqual(['쓰다 만 편지가 있어요', []])
  answers['POST /messages'] = { message: { id: 'a' } }
  // One that is being sealed lies only on the screen.
  useMessageStore.setState({ draft: { body: '비밀' }, draftSeal: { code: 'ABCD', hint: '' } })
  // The server would answer now, but the sealed draft in the store still holds the sign-out back,
  // and the same question is asked again.
  await signOut()
  expect([lastAlert().title, logout.mock.calls]).toEqual(['쓰다 만 편지가 있어요', []])
  // With the sealed draft gone nothing is left to lose: the autosaved letter has reached the
  // server by the end of the next attempt, and logout is called for the first time.
  useMessageStore.getState().clearDraft()
  await signOut()
  expect(requests.findLast(({ call }) => call === 'POST /messages')?.body).toMatchObject({ body: '쓰는 중' })
  expect([logout.mock.calls.length, useAuthStore.getState().token]).toEqual([1, null])
})

test('who unlocks the app while their letter is still being saved for a sign-out stays signed in', async () => {
  // Holds the save open until the test calls it, so that the unlocking falls in between.
  let save = () => {}
  const saving = new Promise<void>(resolve => {
    save = resolve
  })
  answerRequests({ 'POST /messages': () => saving.then(() => ({ message: { id: 'a' } })) })
  useAuthStore.setState({ token: 'token', onboarded: true, user: { id: 'me' } as User })
  const letter = { userId: 'me', savedAt: 1, draft: { body: '쓰는 중' }, side: {} }
  documents.write('compose-autosave.json', encodeAutosave(letter))
  const { unmount } = open()
  fireEvent.press(screen.getByRole('button', { name: /로그아웃/ }))
  // `void` drops what onPress returns, so act can't wait for a save that ends further down.
  await act(async () => void lastAlert().buttons?.at(-1)?.onPress?.())
  // The prompt from mounting is still open beneath the sign-out. Its success unlocks the app, and
  // the unmount follows as it does when LockCover sees the lock gone.
  await answer('ok')
  unmount()
  // The save ends after the screen has gone, and must no longer lead on to the sign-out it was
  // made for.
  await act(async () => save())
  await pass(5000)
  expect([useAuthStore.getState().token, useLockStore.getState().locked]).toEqual(['token', false])
})
