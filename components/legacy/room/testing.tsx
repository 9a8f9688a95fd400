import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests, renderQueryHook } from '@/services/testing'

/** Someone whose id is their name. */
export const person = (name: string, more: Partial<Recipient> = {}): Recipient => ({
  id: name,
  name,
  relation: '친구',
  avatarUrl: null,
  gallery: [],
  anniversaries: [],
  ...more,
})

/** Lets the answers come and the sheets come to rest. */
export async function settle() {
  for (let step = 0; step < 3; step++) await act(() => jest.advanceTimersByTimeAsync(400))
}

export async function press(name: string | RegExp, role = 'button') {
  fireEvent.press(screen.getByRole(role, { name }))
  await settle()
}

/** Shows a page against a server whose `answers` the test may change on the way. */
export async function openPage(page: ReactElement, answers: Record<string, unknown>) {
  const requests = answerRequests(answers)
  const { cache } = renderQueryHook(() => {})
  render(<QueryClientProvider client={cache}>{page}</QueryClientProvider>)
  await settle()
  const writes = () => requests.filter(({ call }) => !call.startsWith('GET')).map(({ call, body }) => [call, body])
  return { cache, writes }
}

/** An answer for which a request waits until the test gives it. */
export function lateAnswer() {
  let give = (_answer: unknown) => {}
  const answer = new Promise(resolve => {
    give = resolve
  })
  return { wait: () => answer, give }
}
