/*
 * Checks the settings for being found and for receiving letters: they stay hidden until the user
 * is known, explain when sharing has no effect, and move a switch before the server has answered.
 * Each page gets its own query cache, while the auth store is shared, so each test sets the user
 * first.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import type { User } from '@/domain/records/account/user'
import ConnectionSettings from '@/routes/settings/connections'
import ReceiveSetting from '@/routes/settings/receive'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const user = { id: 'u', name: '지수', phoneDiscoverable: true, shareEmailWithContacts: false } as User
const isOn = (name: string) => screen.getByLabelText(name).props.on
/**
 * Advancing by 0 ms runs the promises and timers that are already due, without letting later ones
 * go off.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(0))

const open = (page: ReactElement) =>
  render(<QueryClientProvider client={new QueryClient()}>{page}</QueryClientProvider>)

test.each([
  ['번호로 찾기', ConnectionSettings],
  ['편지를 받을 사람', ReceiveSetting],
])('%s shows no choice before the user is known', async (choice, Page) => {
  useAuthStore.setState({ user: null })
  // Kept in a variable because the test later puts the user into this same object, which the retry
  // then reads.
  const answers: Record<string, unknown> = { 'GET /me': refusal(503, 'busy') }
  answerRequests(answers)
  open(<Page />)
  await settle()
  expect(screen.queryByLabelText(choice)).toBeNull()
  answers['GET /me'] = { user }
  fireEvent.press(screen.getByText('다시 시도'))
  await settle()
  expect(screen.getByLabelText(choice)).toBeOnTheScreen()
})

test.each([true, false])('what is shared says whom it reaches, while the user can be found: %s', phoneDiscoverable => {
  useAuthStore.setState({ user: { ...user, phoneDiscoverable, shareEmailWithContacts: true } })
  open(<ConnectionSettings />)
  // Sharing is on in both cases. The hint stands at two places when the user can't be found by
  // number, and at none otherwise.
  expect(screen.queryAllByText('번호로 찾기를 켜야 알려져요')).toHaveLength(phoneDiscoverable ? 0 : 2)
})

test.each([
  ['stays when it was saved', { user: { ...user, phoneDiscoverable: false } }, false],
  ['goes back when the server refuses', refusal(503, 'busy'), true],
])('a switch moves at once, and %s', async (_, answer, isOnAfterwards) => {
  useAuthStore.setState({ user })
  // A placeholder until the request is made, when `later` puts the real `resolve` here. The
  // `settle` before `reply(answer)` is therefore needed: an earlier reply would go nowhere and the
  // request would hang.
  let reply = (_: unknown) => {}
  const later = () =>
    new Promise(resolve => {
      reply = resolve
    })
  const requests = answerRequests({ 'PUT /me/phone-discoverable': later })
  open(<ConnectionSettings />)
  fireEvent(screen.getByLabelText('번호로 찾기'), 'valueChange', false)
  await settle()
  // The request is still open at this point, so the new position can't come from the server.
  expect(isOn('번호로 찾기')).toBe(false)
  expect(requests.at(-1)).toMatchObject({ call: 'PUT /me/phone-discoverable', body: { enabled: false } })
  reply(answer)
  await settle()
  // Saved, it stays at false; refused, it returns to the true it started from, and an error toast
  // tells of it.
  expect(isOn('번호로 찾기')).toBe(isOnAfterwards)
  expect(getToast()?.variant).toBe(isOnAfterwards ? 'error' : undefined)
})
