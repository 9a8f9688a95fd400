/*
 * Checks when blocks rise, with fake timers and a mocked place in the window. Blocks are rendered,
 * given a place if the case needs one, and then watched through the opacity that is drawn. The
 * time of the last first block outlives its unmounting, so the cases for later blocks start a
 * cascade of their own beforehand. A last case looks at the stack that wraps its children in such
 * blocks.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Fragment } from 'react'
import { Text } from 'react-native'
import type { ReactTestInstance, ReactTestRendererJSON } from 'react-test-renderer'
import { motionRemaining } from '@/stores/notices/calm'
import { RiseIn, RiseStack } from './RiseIn'

jest.useFakeTimers()

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const opacity = () => {
  // The outer view is the one that is measured; its child carries the opacity.
  const [moved] = (screen.toJSON() as ReactTestRendererJSON).children ?? []
  return (moved as ReactTestRendererJSON).props.style.opacity
}

/** Puts the block somewhere on the screen; without it its place is never told. */
function place(y: number, height = 100) {
  const [view] = screen.UNSAFE_root.findAll(({ instance }) => instance?.measureInWindow)
  view?.instance.measureInWindow.mockImplementation((tell: (...frame: number[]) => void) => tell(0, y, 300, height))
}

const block = (index: number, playKey = 0) => (
  <RiseIn index={index} playKey={playKey} topEdge={100}>
    <Text>편지</Text>
  </RiseIn>
)

/** How long a block stays unseen before it rises; null when it is simply there. */
function waitOf() {
  // Steps by 5 ms until something shows. A block already at full opacity by then has skipped the
  // fade, which gives null.
  for (let ms = 0; ms < 2000; ms += 5) {
    if (opacity() > 0) return opacity() === 1 ? null : ms
    wait(5)
  }
  throw new Error('The block never came')
}

/**
 * Unmounting leaves the start time behind, so a block with a high index rendered soon after counts
 * as part of the cascade.
 */
const startCascade = () => render(block(0)).unmount()

// Index 6 waits 6 × 70 = 420 ms. Index 9 is measured after 32 ms and then waits 630, in all 662.
// Index 12 is capped at 10 steps: 32 + 700 = 732.
test.each([
  ['the first block', 0, 0],
  ['the last of the first blocks', 6, 420],
  ['a later one on the screen', 9, 662],
  ['one far down the list waits no longer than the cap', 12, 732],
])('%s rises after its wait', (_, index, ms) => {
  startCascade()
  render(block(index))
  place(300)
  expect(waitOf()).toBeGreaterThanOrEqual(ms)
  // Motion is marked until the end of the 520 ms rise, which has only just begun here.
  expect(motionRemaining()).toBeGreaterThan(400)
  wait(600)
  expect(opacity()).toBe(1)
})

// With a height of 100, a block at -50 ends at 50, above the top edge of 100.
test.each([
  ['below the window', 5000],
  ['under the header', -50],
])('a later block %s is simply there', (_, y) => {
  startCascade()
  render(block(9))
  place(y)
  // The place is asked for after 32 ms, so 40 are enough to have the answer.
  wait(40)
  expect(opacity()).toBe(1)
})

test('a block that is added long after the first is simply there', () => {
  startCascade()
  // Past the 800 ms in which a later block may still join.
  wait(1000)
  render(block(9))
  expect(opacity()).toBe(1)
})

test('a block whose place is never told still appears', () => {
  startCascade()
  render(block(9))
  // The mock never answers, so the fallback at 500 ms has to show the block.
  wait(500)
  expect(opacity()).toBe(1)
})

// One step per 100 px below the top edge: 350 gives 2.5 steps, or 175 ms. 1000 would give 9, but 6
// is the cap: 420 ms.
test.each([
  ['at the top', 100, 0],
  ['a little below', 350, 175],
  ['far below', 1000, 420],
])('played again, a block %s waits by its height', (_, y, ms) => {
  render(block(3))
  wait(2000)
  place(y)
  screen.rerender(block(3, 1))
  const waited = waitOf()
  expect(waited).toBeGreaterThanOrEqual(ms)
  expect(waited).toBeLessThan(ms + 40)
})

test('a stack takes elements out of fragments and tells their places under the caller’s keys', () => {
  const places: [string, number][] = []
  render(
    <RiseStack onItemLayout={(key, y) => places.push([key, y])}>
      {null}
      <Text key="gender">성별</Text>
      <Fragment key="more">
        <Text key="birthdate">생일</Text>
      </Fragment>
    </RiseStack>,
  )
  const items = screen.root.children as ReactTestInstance[]
  for (const [i, item] of items.entries()) fireEvent(item, 'layout', { nativeEvent: { layout: { y: i * 50 } } })
  // React puts its own prefix on keys, and a fragment's key comes before those within it, so the
  // ends alone are compared.
  expect(places).toEqual([
    [expect.stringMatching(/gender$/), 0],
    [expect.stringMatching(/birthdate$/), 50],
  ])
})
