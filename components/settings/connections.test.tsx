import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { User } from '@/domain/records/account/user'
import ConnectionSettings from '@/routes/settings/connections'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const user = { id: 'u', name: '지수', phoneDiscoverable: true, shareEmailWithContacts: false } as User
const isOn = (name: string) => screen.getByLabelText(name).props.on
const settle = () => act(() => jest.advanceTimersByTimeAsync(0))

test.each([
  ['stays when it was saved', { user: { ...user, phoneDiscoverable: false } }, false],
  ['goes back when the server refuses', refusal(503, 'busy'), true],
])('a switch moves at once, and %s', async (_, answer, isOnAfterwards) => {
  useAuthStore.setState({ user })
  let reply = (_: unknown) => {}
  const later = () =>
    new Promise(resolve => {
      reply = resolve
    })
  const requests = answerRequests({ 'PUT /me/phone-discoverable': later })
  render(
    <QueryClientProvider client={new QueryClient()}>
      <ConnectionSettings />
    </QueryClientProvider>,
  )
  fireEvent(screen.getByLabelText('번호로 찾기'), 'valueChange', false)
  await settle()
  expect(isOn('번호로 찾기')).toBe(false)
  expect(requests).toMatchObject([{ body: { enabled: false } }])
  reply(answer)
  await settle()
  expect(isOn('번호로 찾기')).toBe(isOnAfterwards)
  expect(getToast()?.variant).toBe(isOnAfterwards ? 'error' : undefined)
})
