/*
 * Runs `leaveSavedLetter` inside a router in memory and checks where it lands and which screens
 * stay on the stack. Each case opens the first address, pushes the others above it, and then calls
 * the `leave` that the schedule screen handed out while rendering.
 */
import { router, Stack, useNavigation } from 'expo-router'
import { act, renderRouter } from 'expo-router/testing-library'
import { leaveSavedLetter } from './leaveSendFlow'

const FLOW = ['/message/compose', '/message/schedule']
const Empty = () => null

// After the name come the addresses in the order of opening, the target, the address expected and
// the stack expected. With people 1 and 2 both beneath the flow, asking for 1 also takes 2 away
// and adds `filter` to the page of 1.
test.each([
  ['a tab', ['/', '/people/add?id=1', ...FLOW], '/(tabs)/calendar', '/calendar?filter=x', ['(tabs)']],
  ['a tab that a reload left out', FLOW, '/(tabs)/calendar', '/calendar?filter=x', ['(tabs)']],
  [
    'the page beneath',
    ['/', '/people/add?id=1', '/people/add?id=2', ...FLOW],
    '/people/add',
    '/people/add?id=1&filter=x',
    ['(tabs)', 'people/add'],
  ],
  [
    'nothing, by whoever has gone on from it',
    ['/', ...FLOW, '/people/add?id=2'],
    '/(tabs)/calendar',
    '/people/add?id=2',
    ['(tabs)', 'people/add'],
  ],
  ['a page that is not open', ['/', ...FLOW], '/people/add', '/people/add?id=1&filter=x', ['(tabs)', 'people/add']],
])('the send flow is left for %s', (_, [initialUrl, ...above], pathname, address, stack) => {
  let leave = () => {}
  const app = renderRouter(
    {
      _layout: () => <Stack />,
      '(tabs)/_layout': () => <Stack />,
      '(tabs)/index': Empty,
      '(tabs)/calendar': Empty,
      'people/add': Empty,
      'message/compose': Empty,
      'message/schedule': function Step() {
        const navigation = useNavigation()
        // A tab gets an empty id, which `leaveSendFlow` drops, so only `filter=x` reaches its
        // address.
        const id = pathname === '/people/add' ? '1' : ''
        leave = () => leaveSavedLetter(navigation, pathname, { id, filter: 'x' })
        return null
      },
    },
    { initialUrl },
  )
  for (const screen of above) act(() => router.push(screen))
  act(leave)
  expect(app.getPathnameWithParams()).toBe(address)
  expect(app.getRouterState()?.routes[0]?.state?.routes.map(({ name }) => name)).toEqual(stack)
})
