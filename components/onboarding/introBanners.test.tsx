/*
 * Renders a banner with a fake clock and reads from the rendered tree which texts can be seen.
 * `layOut` gives the banner its size, `wait` moves the show on, and `shown` collects the texts, in
 * that order.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import type { ReactTestRendererJSON } from 'react-test-renderer'
import { DateWheelBanner } from './DateWheelBanner'
import { VeluWordsBanner } from './VeluWordsBanner'

jest.useFakeTimers()

type Drawn = ReactTestRendererJSON | string

const banner = () => screen.toJSON() as ReactTestRendererJSON
const styleOf = (view: ReactTestRendererJSON) => StyleSheet.flatten(view.props.style) ?? {}
const layOut = (width: number, height: number) =>
  fireEvent(screen.getByRole('img'), 'layout', { nativeEvent: { layout: { width, height } } })

/** Jumps on in the show, and draws one frame there. */
const wait = (ms: number) =>
  act(() => {
    // Moving the system time fires no timers, so the frames in between are skipped. The 16 ms
    // taken off here pass in the next line, which makes `ms` in total.
    jest.setSystemTime(Date.now() + ms - 16)
    jest.advanceTimersByTime(16)
  })

/** The texts that aren't see-through. */
function shown(view: Drawn): string[] {
  if (typeof view === 'string') return [view]
  // An opacity of exactly 0 hides a view with everything inside it; a faint view still counts as
  // shown.
  return styleOf(view).opacity === 0 ? [] : (view.children ?? []).flatMap(shown)
}

/** What the wheels stand at: each is a column of at least 13 rows. */
function wheels(view: Drawn): string[] {
  if (typeof view === 'string') return []
  const rows = view.children ?? []
  const [first] = rows
  if (rows.length < 13 || !first || typeof first === 'string') return rows.flatMap(wheels)
  const row = rows[Math.round(-styleOf(view).transform[0].translateY / styleOf(first).height)]
  return row ? shown(row) : []
}

test('the words wait for the size of the banner, and a new size places them anew without starting again', () => {
  render(<VeluWordsBanner />)
  layOut(0, 0)
  wait(10_000)
  expect(shown(banner())).toEqual([])

  layOut(440, 956)
  wait(10_000)
  expect(shown(banner()).length).toBeGreaterThan(5)
  layOut(956, 440)
  // This makes 24200 ms since the first real size. By the figures in `layoutWords` a word is gone
  // after 15200 + 4200 + 1000 + 3500 = 23900 ms at the latest, whereas a restarted show would
  // still be full of words.
  wait(14_200)
  expect(shown(banner())).toEqual(['오늘의 이 감정도', '내일이면 흐려져요'])
})
