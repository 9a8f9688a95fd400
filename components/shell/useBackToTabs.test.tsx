/*
 * Renders a small route tree whose layout runs the hook, emits the hardware back event, and looks
 * at where the router stands and whether the app was left. Leaving shows as a call of the mocked
 * `exitApp`, which `BackHandler` makes when no listener has taken the press.
 */
import { router, Stack } from 'expo-router'
import { act, renderRouter } from 'expo-router/testing-library'
import { BackHandler, DeviceEventEmitter } from 'react-native'
import { useBackToTabs } from './useBackToTabs'

const Screen = () => null

function Layout({ isUsable }: { isUsable: boolean }) {
  useBackToTabs(isUsable)
  return <Stack />
}

function startAt(initialUrl: string, isUsable = true) {
  const routes = {
    _layout: () => <Layout isUsable={isUsable} />,
    '(tabs)/index': Screen,
    '(auth)/login': Screen,
    'notice/[id]': Screen,
  }
  return renderRouter(routes, { initialUrl })
}

const exitApp = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {})
const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'))
// The spy is shared by the tests, so calls from an earlier one would count in the next.
beforeEach(() => exitApp.mockClear())

test('back from a linked screen leads through the tabs out of the app', () => {
  const app = startAt('/notice/1')
  // With a second notice on the stack the router can go back, so the hook leaves the first press
  // alone.
  act(() => router.push('/notice/2'))
  pressBack()
  expect(app.getPathname()).toBe('/notice/1')
  pressBack()
  expect(app.getSegments()).toEqual(['(tabs)'])
  expect(exitApp).not.toHaveBeenCalled()
  pressBack()
  expect(exitApp).toHaveBeenCalled()
})

test.each([
  ['a sign-in screen', '/login', true],
  ['an app that is locked or still starting', '/notice/1', false],
])('back from %s leaves the app', (_, path, isUsable) => {
  const app = startAt(path, isUsable)
  pressBack()
  expect(app.getPathname()).toBe(path)
  expect(exitApp).toHaveBeenCalled()
})
