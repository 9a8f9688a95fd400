/*
 * Test helpers that mount one draft screen in a small router with canned answers to its requests,
 * then let a test look at what was sent, where the app went and which alert it showed.
 * `openDraftScreen` comes first, as it resets the stores that the screens share.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, renderRouter } from 'expo-router/testing-library'
import type { ReactNode } from 'react'
import { pass } from '@/components/voice/testing'
import type { User } from '@/domain/records/account/user'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'

/**
 * 민지 has a tone of her own and 엄마 has none, so tests can cover both the person's tone and the
 * fallback.
 */
const PEOPLE = [
  { id: '1', name: '민지', relation: '친구', tone: 'formal', gallery: [], anniversaries: [] },
  { id: '2', name: '엄마', relation: '어머니', gallery: [], anniversaries: [] },
]

/** Opens a screen that ends in an AI draft, for a user who knows 민지 and 엄마. */
export async function openDraftScreen(Screen: () => ReactNode, path: string, answers: object, initialUrl = '/') {
  // `answers` is spread last, so a test can replace the people or messages given here.
  const requests = answerRequests({
    'GET /recipients': { recipients: PEOPLE },
    'GET /messages': { messages: [] },
    ...answers,
  })
  useAuthStore.setState({ token: 'token', user: { id: 'me' } as User })
  useMessageStore.getState().clearDraft()
  useSheetAlertStore.setState({ current: null, queue: [] })
  // With retries on, a query that is meant to fail would report its error only after several
  // waits.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  // Route names have no leading slash and no query: '/ai/interview?personId=1' is registered as
  // 'ai/interview', while the push below keeps the full path.
  const screens = {
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack screenOptions={{ headerShown: false }} />
      </QueryClientProvider>
    ),
    index: () => null,
    [path.replace(/^\/|\?.*/g, '')]: Screen,
    'message/compose': () => null,
  }
  const app = renderRouter(screens, { initialUrl })
  act(() => router.push(path))
  await pass(100)
  // Filters when it is called, so a test can ask again after each action.
  const sent = (call: string) => requests.filter(request => request.call === call).map(({ body }) => body)
  return { sent, pathname: () => app.getPathname() }
}

/** Closes the alert that is shown by one of its buttons; gives its title. */
export async function answerAlert(button: string) {
  // The alert is read before `shift` takes it away, and its button acts afterwards, so an alert
  // raised by that button is not the one removed. A text that matches no button just closes the
  // alert.
  const { current, shift } = useSheetAlertStore.getState()
  shift()
  act(() => void current?.buttons.find(({ text }) => text === button)?.onPress?.())
  await pass(100)
  return current?.title
}
