/*
 * Checks the simulated progress of a wait and the overlay that shows it. The hook is tested alone
 * first, for its percentages and its lines, then the overlay for when it appears, fades and
 * returns. All times are advanced by hand.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native'
import { AiBusyOverlay } from './AiBusyOverlay'
import { DRAFT_EXPECTED_MS, useAnalyzingProgress } from './useAnalyzingProgress'

jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')

// The hook reads `Date.now()` as well as an interval; fake timers move both together.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

// At 400 ms no tick has come yet, hence 0. Eased, 14000 ms gives 88 + 10 × (1 - e^(-4000/7000)),
// about 92. The plain row passes undefined, so the default of 20000 ms applies, and it stops at
// 95.
test.each([
  ['eased', DRAFT_EXPECTED_MS, true, { 400: 0, 500: 4, 5000: 44, 10000: 88, 14000: 92, 24000: 97, 60000: 98 }],
  ['plain', undefined, false, { 5000: 25, 10000: 50, 19000: 95, 60000: 95 }],
])('the %s percentage by the time', (_, expectedMs, eased, percentages) => {
  const { result } = renderHook(() => useAnalyzingProgress(true, undefined, expectedMs, eased))
  let now = 0
  // Keys that look like whole numbers are listed in ascending order, so the time to pass is never
  // negative.
  for (const [ms, pct] of Object.entries(percentages)) {
    pass(Number(ms) - now)
    now = Number(ms)
    expect([now, result.current.pct]).toEqual([now, pct])
  }
})

test('the lines follow one another, and a second wait begins anew', () => {
  const { result, rerender } = renderHook(
    ({ active }: { active: boolean }) => useAnalyzingProgress(active, ['하나', '둘']),
    {
      initialProps: { active: true },
    },
  )
  const seen = [result.current.label]
  for (let lines = 0; lines < 3; lines++) {
    pass(1500)
    seen.push(result.current.label)
  }
  expect(seen).toEqual(['하나', '둘', '하나', '둘'])
  // Ending the wait resets the elapsed time, and the 5000 ms spent idle do not count towards the
  // next one.
  rerender({ active: false })
  pass(5000)
  rerender({ active: true })
  expect(result.current).toEqual({ label: '하나', pct: 0 })
})

describe('what covers a wait', () => {
  const overlay = (active: boolean, props = {}) => (
    <AiBusyOverlay active={active} inline messages={['쓰고 있어요']} {...props} />
  )

  test('shows only when it takes longer than a moment', () => {
    const { rerender } = render(overlay(true))
    pass(149)
    expect(screen.queryByText('쓰고 있어요')).toBeNull()
    rerender(overlay(false))
    pass(1000)
    expect(screen.queryByText('쓰고 있어요')).toBeNull()
    // The delay counts from 0 again: the 149 ms of the wait that was broken off are not carried
    // over.
    rerender(overlay(true))
    pass(150)
    expect(screen.getByText('쓰고 있어요')).toBeTruthy()
    rerender(overlay(true, { delayMs: 0 }))
    expect(screen.getByText('쓰고 있어요')).toBeTruthy()
  })

  test('keeps what it told while it fades away, and stays when the next wait begins meanwhile', () => {
    const { rerender } = render(overlay(true, { delayMs: 0 }))
    pass(5000)
    rerender(overlay(false))
    pass(100)
    // Half of the expected 10000 ms is 44% on the eased scale, kept though the wait is already
    // over.
    expect(screen.getByText('44%')).toBeTruthy()
    rerender(overlay(true, { delayMs: 0 }))
    pass(400)
    // The new wait is 400 ms old, short of its first tick at 500. That the overlay is still there
    // shows that the earlier fade was called off.
    expect(screen.getByText('0%')).toBeTruthy()
    rerender(overlay(false))
    pass(400)
    expect(screen.queryByText(/%/)).toBeNull()
  })
})
