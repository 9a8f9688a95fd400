/*
 * Checks how long a private view token is handed out, and what clearing the store leaves of the
 * hidden items.
 */
import { currentPrivateViewToken, type HiddenItem, usePrivateViewStore } from './privateView'

const { setToken, addHidden, removeHidden, clear } = usePrivateViewStore.getState()

// 1800 seconds less the margin of five end at 1,795,000 ms, and that very moment already counts as
// too late.
test.each([
  ['long before its end', 1800, 1_794_000, 'key'],
  ['five seconds before its end', 1800, 1_795_000, null],
  ['that lives only five seconds', 5, 0, null],
])('whether a token %s is sent', (_, lifetimeSeconds, laterMs, sent) => {
  jest.useFakeTimers()
  setToken('key', lifetimeSeconds)
  jest.advanceTimersByTime(laterMs)
  expect(currentPrivateViewToken()).toBe(sent)
  jest.useRealTimers()
})

test('locking keeps the list of what was just hidden; leaving the app empties it', () => {
  const mother: HiddenItem = { kind: 'recipient', id: '1', title: '엄마', sub: '가족' }
  const letter: HiddenItem = { kind: 'message', id: '1', title: '제목 없음', sub: '보낸 편지' }
  addHidden(mother)
  addHidden(letter)
  // Both items have the id '1'; the kind in the key keeps them apart, so the recipient stays.
  removeHidden('message:1')
  setToken('key', 1800)
  clear(true)
  expect(usePrivateViewStore.getState()).toMatchObject({ token: null, justHidden: { 'recipient:1': mother } })
  clear()
  expect(usePrivateViewStore.getState().justHidden).toEqual({})
})
