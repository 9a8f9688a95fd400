/*
 * Runs the real tab layout and write redirect in a test router, among screens that are empty or
 * show one line of text. A test opens the app at a link, moves by presses or router calls, lets
 * the timers run and then reads the path, the text or the state of the compose sheet. The stores
 * outlive a single test, so the sheet and the sign-in are set anew before each.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack, useNavigationContainerRef } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { useEffect } from 'react'
import { Text } from '@/components/kit/text/Text'
import { useBlindPresses } from '@/components/shell/useBlindPresses'
import type { Recipient } from '@/domain/records/people/recipient'
import TabLayout from '@/routes/(tabs)/_layout'
import WriteRedirect from '@/routes/(tabs)/write'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { refusesPress } from '@/stores/notices/blindPress'
import { useReentryRiseKey } from './useReentryRiseKey'

jest.mock('@/device/storage/tokenStore')

/**
 * With an endless gcTime the queries leave no clean-up timers behind that the tests would have to
 * run down.
 */
const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } })

/**
 * Hands the type of each navigation action to the sheet store, so that going back can be told from
 * other ways home when the write menu may return.
 */
function RootLayout() {
  useBlindPresses()
  const navigation = useNavigationContainerRef()
  useEffect(
    () => navigation.addListener('__unsafe_action__', ({ data }) => menu().noteAction(data.action.type)),
    [navigation],
  )
  return (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
}
/**
 * Shows the key as text, which is how the test of the rise reads it.
 */
const Home = () => <Text>{`rise ${useReentryRiseKey()}`}</Text>
const Empty = () => null

const menu = useComposeSheetStore.getState
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
/**
 * The 100 ms are fewer than the 300 after which the write menu returns, so a test can still find
 * it closed right after a move.
 */
const go = (move: () => void) => {
  act(move)
  wait(100)
}
const person = { id: '1', name: '지수' } as Recipient

const open = (initialUrl = '/') => {
  answerRequests({})
  const app = renderRouter(
    {
      _layout: RootLayout,
      '(tabs)/_layout': TabLayout,
      '(tabs)/index': Home,
      '(tabs)/calendar': Empty,
      '(tabs)/write': WriteRedirect,
      '(tabs)/people': Empty,
      '(tabs)/settings': Empty,
      'message/compose': Empty,
    },
    { initialUrl },
  )
  wait(100)
  return app
}

beforeEach(() => {
  useComposeSheetStore.setState(useComposeSheetStore.getInitialState())
  useAuthStore.setState({ token: 'token', onboarded: true })
})

test('the write tab opens the write menu over the tab that is shown', () => {
  const app = open('/calendar')
  fireEvent.press(screen.getByRole('tab', { name: '쓰기' }))
  expect(app.getPathname()).toBe('/calendar')
  expect(menu().open).toBe(true)
  fireEvent.press(screen.getByRole('tab', { name: '인연' }))
  expect(app.getPathname()).toBe('/people')
})

// The menu returns only if something was picked in it and the user went back. The second case has
// the mark but not the way back, the third the way back but no mark; both also forget the
// recipient.
test.each([
  ['backs out of what was picked in it', true, () => router.back(), true],
  ['is led home by the app', true, () => router.dismissTo('/(tabs)/calendar'), false],
  ['backs out of a letter begun elsewhere', false, () => router.back(), false],
])('the write menu when the user %s', (_, isPicked, leave, returns) => {
  open()
  menu().openSheet(undefined, person)
  menu().closeSheet()
  if (isPicked) menu().markReturn()
  go(() => router.push('/message/compose'))
  go(leave)
  expect(menu().open).toBe(false)
  // Together with the 100 ms in go this makes 400, past the delay of 300.
  wait(300)
  expect(menu()).toMatchObject({ open: returns, recipient: returns ? person : null, returnOnBack: false })
})

// Each link ends at the home tab. The menu opens only for an onboarded user and a link with an
// action, and 'menu' itself leaves the action null, while 'url' is kept.
test.each([
  ['/write?action=menu', true, { open: true, action: null }],
  ['/write?action=url', true, { open: true, action: 'url' }],
  ['/write', true, { open: false }],
  ['/write?action=menu', false, { open: false }],
])('the link %s, onboarded: %s', (link, onboarded, expected) => {
  useAuthStore.setState({ onboarded })
  const app = open(link)
  wait(500)
  expect(app.getPathname()).toBe('/')
  expect(menu()).toMatchObject(expected)
})

test('a tab rises in anew after another tab, not after a screen that lay over all of them', () => {
  open()
  go(() => router.push('/message/compose'))
  go(() => router.back())
  // A pushed screen takes the focus from the whole tab navigator, so the key stays 0. Going to
  // another tab leaves the navigator focused, and coming back from there makes it 1.
  screen.getByText('rise 0')
  go(() => router.navigate('/people'))
  go(() => router.navigate('/'))
  screen.getByText('rise 1')
})

// After the user's own press on a tab, a press on the same spot 200 ms later counts; after a push
// that no press caused, it is refused.
test.each([
  ['of its tab', () => fireEvent.press(screen.getByRole('tab', { name: '인연' })), false],
  ['of a link, which lay where something else does now', () => go(() => router.push('/people')), true],
])('a second press on the same spot, after one %s', (_, move, isRefused) => {
  const press = () => refusesPress({ x: 300, y: 900 }, 48, true)
  open()
  // Leaves the opening of the app well behind, so that the first press is accepted and only the
  // move can make the difference.
  wait(3000)
  expect(press()).toBe(false)
  move()
  wait(200)
  expect(press()).toBe(isRefused)
})
