/*
 * Checks that a changed name and photo of the present self reach the row's entries once the
 * persona query is invalidated.
 */
import { act, waitFor } from '@testing-library/react-native'
import { FALLBACK_NOW } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import { selfPersonaQuery } from '@/services/people/selfPersonaQueries'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useQuickPeople } from './useQuickPeople'

jest.mock('@/device/storage/tokenStore')

test('the present self has the name and photo that it has now', async () => {
  useAuthStore.setState({ user: { id: 'u', name: '민수' } as User })
  // Both states go through the same shape, so one object serves as the server's answer and as the
  // expected entry.
  const answer = (now: object) =>
    answerRequests({
      'GET /recipients': { recipients: [] },
      'GET /messages': { messages: [] },
      'GET /me/self-personas': { personas: [{ ...FALLBACK_NOW, ...now }] },
    })
  const before = { label: '민수', avatarUrl: 'https://localhost/1.jpg' }
  answer(before)
  const { cache, result } = renderQueryHook(useQuickPeople)
  const shown = () => result.current.entries.map(({ name, avatarUrl }) => ({ label: name, avatarUrl }))
  await waitFor(() => expect(shown()).toEqual([before]))
  const now = { label: '김민수', avatarUrl: 'https://localhost/2.jpg' }
  answer(now)
  // Invalidating refetches the query that is in use, and its promise ends after that. The next
  // line can therefore compare at once, without waitFor.
  await act(() => cache.invalidateQueries({ queryKey: selfPersonaQuery.queryKey }))
  expect(shown()).toEqual([now])
})
