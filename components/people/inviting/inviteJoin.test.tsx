/*
 * Renders the join screen against canned server answers and checks what it shows and where it
 * leads. The id in the route decides the case: with one, a single join is looked up and can be
 * added as a person; without one, the open joins are listed. The router is mocked, so navigation
 * is checked by the arguments of push.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import InviteJoinScreen from '@/routes/people/join'
import { answerRequests, refusal } from '@/services/testing'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useLocalSearchParams: jest.fn() }))

const LIST = 'GET /me/invite-joins'
const DETAIL = 'GET /me/invite-joins/j'
const join = { id: 'j', name: '지민', createdAt: '2026-12-01T03:00:00Z' }

/**
 * The route id and the answers must be in place before render, because the screen reads them as it
 * mounts. An undefined id becomes a route without parameters.
 */
async function open(id: string | undefined, answers: Record<string, unknown>) {
  jest.mocked(useLocalSearchParams).mockReturnValue(id ? { id } : {})
  answerRequests(answers)
  // Without retries a refused query fails at once, so the error text is there after a single
  // flush.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  render(
    <QueryClientProvider client={cache}>
      <InviteJoinScreen />
    </QueryClientProvider>,
  )
  // Advancing by zero milliseconds lets the pending answers resolve inside act, so the tests can
  // look at the settled screen straight away.
  await act(() => jest.advanceTimersByTimeAsync(0))
}

test('someone who has joined is added on the person page, from which the invitation is closed', async () => {
  await open('j', { [LIST]: { joins: [join] }, [DETAIL]: { ...join, phone: '01012345678', gender: 'female' } })
  screen.getByText('지민님이\n내 초대로 시작했어요')
  fireEvent.press(screen.getByRole('button', { name: '인연으로 추가하기' }))
  const params = { cName: '지민', cPhone: '01012345678', cGender: 'female', inviteJoinId: 'j' }
  expect(router.push).toHaveBeenCalledWith({ pathname: '/people/add', params })
})

// The last row lists the join but supplies no answer for its detail, and expects the same text as
// a refused list.
test.each([
  ['was added meanwhile', 'j', { [LIST]: { joins: [] } }, '이미\n인연이\n되었어요'],
  ['could not be asked about', 'j', { [LIST]: refusal(503, 'busy') }, '마음을\n다시\n여며볼게요'],
  ['is open, but was not told', 'j', { [LIST]: { joins: [join] } }, '마음을\n다시\n여며볼게요'],
])('a join that %s', async (_, id, answers, text) => {
  await open(id, answers)
  screen.getByText(text)
})

test('without an id everybody is listed who can still be added', async () => {
  await open(undefined, { [LIST]: { joins: [join] } })
  fireEvent.press(screen.getByRole('button', { name: /^지민/ }))
  expect(router.push).toHaveBeenCalledWith({ pathname: '/people/join', params: { id: 'j' } })
})
