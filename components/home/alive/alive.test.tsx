/*
 * Tests the home screen's chips, which tell how the daily hello stands, and its dots, which fall
 * with the device. The chips are drawn whole under a fixed clock with prepared answers, and judged
 * by their texts. The dots mostly run as bare physics: a box is stepped without being drawn. One
 * test does draw them, to see that frames stop at rest and start again on a tilt.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Animated } from 'react-native'
import { setLayoutSize } from '@/components/kit/liquid/motion/upright'
import { feedMotion } from '@/device/system/motion'
import { mulberry32 } from '@/domain/math/seededRandom'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { AliveChips } from './AliveChips'
import { type Box, DOT, INSET, kick, pullOf, seededBox, stepBox } from './dotPhysics'
import { PhysicsDots } from './PhysicsDots'

jest.mock('@/device/storage/tokenStore')
// The web module takes the place of the native one, so that feedMotion can hand readings to the
// dots. Jest lifts this call above the imports, so PhysicsDots gets the same module.
jest.mock('@/device/system/motion', () => jest.requireActual('@/device/system/motion.web'))

describe('the chips', () => {
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const chips = () => screen.getAllByText(/./).map(chip => chip.props.children)
  const NOW = Date.parse('2026-12-01T23:59:58+09:00')
  const HOUR_AGO = '2026-12-01T22:59:58+09:00'

  // The clock, the user and the answers must be set before the chips are drawn. A null status
  // makes the request fail with a 500, and the closing pass(0) lets the answer arrive.
  async function show(status: object | null, guardians: object[]) {
    jest.useFakeTimers({ now: NOW })
    useAuthStore.setState({ token: 'token', user: { id: 'u1', guardians } as User })
    answerRequests({ 'GET /trigger/status': status ? { status } : refusal(500, 'down') })
    const { cache } = renderQueryHook(() => {})
    render(
      <QueryClientProvider client={cache}>
        <AliveChips />
      </QueryClientProvider>,
    )
    await pass(0)
  }

  // Thirty days from an hour ago leave 29 days and 23 hours, shown as 29. Two seconds later it is
  // midnight: the hello belongs to yesterday, while the count stays at 29.
  test('count the days, and ask for a new hello after midnight without any new answer', async () => {
    await show({ state: 'active', lastAliveAt: HOUR_AGO, aliveCheckDays: 30 }, [{}])
    expect(chips()).toEqual(['안부 남겼어요', '다음 안부까지 29일'])
    await pass(2000)
    expect(chips()).toEqual(['안부 남기기', '다음 안부까지 29일'])
  })

  // On the last day 10 hours and 2 seconds are left, which round up to 11 hours. In the third case
  // 29 days are left, yet the state outweighs them.
  test.each([
    ['on the last day', '2026-11-02T10:00:00+09:00', 'active', '다음 안부까지 11시간'],
    ['once the time is up', '2026-10-02T10:00:00+09:00', 'active', '안부를 기다리고 있어요'],
    ['while guardians are asked', '2026-12-01T10:00:00+09:00', 'verifying', '안부를 기다리고 있어요'],
    ['when letters have gone out', '2026-10-02T10:00:00+09:00', 'released', '매일'],
  ])('%s', async (_, lastAliveAt, state, text) => {
    await show({ state, lastAliveAt, aliveCheckDays: 30 }, [{}])
    expect(chips().at(-1)).toBe(text)
  })

  test.each([
    ['without guardians', { lastAliveAt: null }, [], ['안부 남기기', expect.stringMatching(/^자정까지 \d\d:\d\d:02$/)]],
    ['before the clock was started', { lastAliveAt: null }, [{}], ['안부 남기기', '매일']],
    ['without an answer', null, [{}], ['매일']],
  ])('%s', async (_, status, guardians, expected) => {
    await show(status, guardians)
    expect(chips()).toEqual(expected)
  })
})

describe('the dots', () => {
  const run = (box: Box, seconds: number) => {
    for (let frame = 0; frame < seconds * 60; frame++) stepBox(box, 1 / 60)
  }
  // Copies each place, since stepBox moves the same `at` objects and would change a kept result.
  const places = ({ dots }: Box) => dots.map(({ at }) => ({ ...at }))

  test.each([1, 2, 3])('jump, and come to rest inside the card without overlapping (%i)', seed => {
    const box = seededBox(DOT * 3, DOT * 1.8)
    kick(box, mulberry32(seed))
    run(box, 0.1)
    expect(Math.min(...places(box).map(({ y }) => y))).toBeLessThan(box.far.y - DOT)
    run(box, 40)
    const resting = places(box)
    run(box, 1)
    for (const [i, { x, y }] of places(box).entries()) {
      // Measures from one dot to all the resting places. The splice takes out its own, which must
      // be less than a pixel away, and leaves the other three for the check on overlap.
      const apart = resting.map(other => Math.hypot(other.x - x, other.y - y))
      expect(apart.splice(i, 1)[0]).toBeLessThan(1)
      expect(Math.min(...apart)).toBeGreaterThan(DOT - 2)
      expect(Math.min(x - INSET, y - INSET, box.far.x - x, box.far.y - y)).toBeGreaterThan(-1)
    }
  })

  test('roll to the side that the phone leans to', () => {
    // Even four dots in one row from the left edge have their last centre at INSET + DOT * 3, so a
    // greater x means that they haven't rolled over.
    const box = { ...seededBox(DOT * 6, DOT * 1.8), pull: { x: -0.7, y: 0.7 } }
    run(box, 20)
    expect(Math.max(...places(box).map(({ x }) => x))).toBeLessThan(INSET + DOT * 3 + 1)
  })

  // The second reading has 6 in the screen and 8 across it, so 6 / hypot(6, 8) = 0.6 of gravity
  // pulls.
  test.each([
    ['a phone held upright', [440, 956], { x: 0, y: -9.8 }, [0, 1]],
    ['one that leans left, and backwards', [440, 956], { x: -6, y: 0, z: -8 }, [-0.6, 0]],
    ['a tablet held sideways', [1280, 800], { x: 9.8, y: 0 }, [0, 1]],
  ] as const)('fall downward on %s', (_, [width, height], reading, [x, y]) => {
    setLayoutSize(width, height)
    expect(pullOf(reading)).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) })
  })

  test('ask for no frame once they lie still, until the phone is tilted by more than a tremble', async () => {
    jest.useFakeTimers()
    const random = jest.spyOn(Math, 'random').mockImplementation(mulberry32(1))
    setLayoutSize(440, 956)
    render(<PhysicsDots active color="red" dotScale={[1, 1, 1, 1].map(scale => new Animated.Value(scale))} />)
    fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: DOT * 3, height: DOT * 1.8 } } })
    await act(() => jest.advanceTimersByTimeAsync(15_000))
    // Watched only after the 15 seconds of settling, so that the frames of the first jump don't
    // count.
    const frames = jest.spyOn(globalThis, 'requestAnimationFrame')
    const leanBy = (x: number) =>
      act(() => {
        feedMotion?.({ accelerationIncludingGravity: { x, y: -9.8, z: 0 } })
        jest.advanceTimersByTime(100)
      })
    // Turns the pull by about 0.01, below the 0.03 that counts as a tremble; the -5 that follows
    // shifts it by about 0.47.
    leanBy(0.1)
    expect(frames).not.toHaveBeenCalled()
    leanBy(-5)
    expect(frames).toHaveBeenCalled()
    for (const spy of [random, frames]) spy.mockRestore()
  })

  test('take no notice of a reading without a direction', () => {
    expect([pullOf({ x: 0, y: 0, z: -9.8 }), pullOf({ x: Number.NaN, y: 1 })]).toEqual([null, null])
  })
})
