/*
 * Opens the profile page in a small in-memory router and offers the steps that its tests share.
 * openProfile sets up the answers, signs the user in, renders the routes and then navigates to the
 * profile. The other helpers press, type and move the clock on. They rely on Jest's fake timers,
 * since time passes only when wait advances it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { type Href, router, Stack, useLocalSearchParams } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import type { User } from '@/domain/records/account/user'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { ProfilePage } from './ProfilePage'

const ProfileEdit = () => <ProfilePage params={useLocalSearchParams()} />

export const HANEUL = {
  id: 'u',
  name: '김하늘',
  phone: '01011112222',
  birthdate: '1990-03-01',
  gender: 'female',
} as User

/**
 * The async variant also lets promises settle between timers, and act applies the state changes
 * that follow.
 */
export const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))

export async function press(name: string | RegExp, role: 'button' | 'tab' | 'radio' = 'button') {
  // Of two that can be pressed, the later one lies in a sheet above the other.
  for (const control of screen.getAllByRole(role, { name, disabled: false }).slice(-1)) fireEvent.press(control)
  // One simulated second passes after each press, so replies, pauses and short animations are over
  // before the next step.
  await wait()
}

export const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)

type Options = { user?: User | null; answers?: Record<string, unknown>; above?: Href }

/** Opens the profile against a server that stores what it is sent. `answers` can be changed while it is open. */
export async function openProfile(query: string, { user = HANEUL, answers: given, above }: Options = {}) {
  // Reads requests, which is declared further down. That works because it isn't called before
  // openProfile has set it.
  const patches = () => requests.filter(({ call }) => call === 'PATCH /me').map(({ body }) => body as Partial<User>)
  // Lays the last patch over the user in the auth store, as a server would after saving. Anything
  // in granted goes beside user in the reply, not into it.
  const store = (granted = {}) => ({ user: { ...useAuthStore.getState().user, ...patches().at(-1) }, ...granted })
  // The given answers come last and so replace the defaults for the same call.
  const answers: Record<string, unknown> = { 'GET /me': { user }, 'PATCH /me': store, ...given }
  const requests = answerRequests(answers)
  // Each opening gets a cache of its own. Without retries a refusal shows at once, and an infinite
  // gcTime starts no clean-up timers.
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  // Has to come before rendering, so that the first render already finds the user, or null where a
  // test asks for none.
  useAuthStore.setState({ token: 'token', user })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
      </QueryClientProvider>
    ),
    index: () => null,
    'message/compose': () => null,
    'settings/profile': ProfileEdit,
  })
  // Pushed before the profile, so that it lies directly beneath it in the stack.
  if (above) act(() => router.push(above))
  act(() => router.push(`/settings/profile?${query}`))
  await wait(100)
  return { app, answers, requests, patches, store }
}
