/*
 * Checks which picture a spinning avatar shows and when it changes. The hook is armed from the
 * first render, so the time waited before a change decides whether the avatar spins or just swaps.
 */
import { act, renderHook } from '@testing-library/react-native'
import { AVATAR_SWAP_MS, useAvatarSpin } from './spins'

jest.useFakeTimers()

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
type Avatar = { key: string; uri: string }

function showAvatar(first: Avatar) {
  const { result, rerender } = renderHook(({ key, uri }: Avatar) => useAvatarSpin(key, uri, true), {
    initialProps: first,
  })
  return { change: rerender, shown: () => result.current.uri }
}

test('a new picture appears when the avatar stands edge-on', () => {
  // The cube root of 1.25 / 3 / 4 is about 0.4705, and 1500 ms times that rounds to 706.
  expect(AVATAR_SWAP_MS).toBe(706)
  const { change, shown } = showAvatar({ key: 'a', uri: 'a.jpg' })
  wait(600)
  change({ key: 'b', uri: 'b.jpg' })
  wait(705)
  expect(shown()).toBe('a.jpg')
  // Coming 1 ms before the swap, this starts a new spin: b becomes the old picture at once and
  // stays for another 706 ms.
  change({ key: 'c', uri: 'c.jpg' })
  wait(705)
  expect(shown()).toBe('b.jpg')
  wait(1)
  expect(shown()).toBe('c.jpg')
})

test.each([
  ['while the avatar is still loading', 500, { key: 'b', uri: 'b.jpg' }],
  ['that belongs to the same photo', 600, { key: 'a', uri: 'a-large.jpg' }],
])('a picture %s appears at once', (_, ms, next) => {
  const { change, shown } = showAvatar({ key: 'a', uri: 'a.jpg' })
  wait(ms)
  change(next)
  expect(shown()).toBe(next.uri)
})
