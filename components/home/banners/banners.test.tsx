/*
 * Runs the home cards through the real deal hook and panel, with prepared answers to requests and
 * a clock moved by hand. `openHome` mounts them and gives back the answers, which a test may
 * replace before the next request, and what was sent. Tests then move time with `pass`, turn cards
 * with `toss` and read the top card's label with `top`, which is undefined while no stack is
 * drawn.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Button } from 'react-native'
import { appBecomes } from '@/device/testing'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS } from '@/domain/time/calendarDay'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useCalendarLinkStore } from '@/stores/home/deviceLinks'
import { wakeKeptStores } from '@/stores/keptStore'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { BannerPanel } from './BannerPanel'
import { useBannerDeal } from './useBannerDeal'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/useOpenLetter', () => ({ useOpenLetter: () => undefined }))
// Home counts as focused throughout, so a deal here comes from the mount, a new day or the pull
// button.
jest.mock('expo-router', () => ({ useIsFocused: () => true }))

function Home() {
  const { deal, dealAgain } = useBannerDeal()
  return (
    <>
      <BannerPanel deal={deal} onAddPerson={() => {}} />
      <Button title="pull" onPress={dealAgain} />
    </>
  )
}

async function pass(ms: number) {
  // Steps of 500 ms, each in its own `act`, let a render that follows one step set timers which
  // the next steps run. A time between two steps is rounded up.
  for (let passed = 0; passed < ms; passed += 500) await act(() => jest.advanceTimersByTimeAsync(500))
}
/**
 * The wait starts when the request is made, not when the test sets the answer. `setTimeout` hands
 * its third argument to `resolve`.
 */
const after = (ms: number, answer: unknown) => () => new Promise(resolve => setTimeout(resolve, ms, answer))

const banner = (kind: string) => ({ kind, text: kind, label: '열기', action: { path: '/' } })
const WRITE = { kind: 'fixed', fixed: { type: 'write' } }

function openHome(feed: unknown) {
  const answers = {
    'GET /me/home-banners': feed,
    'GET /banners': { banners: [{ id: 1, text: '지갑', label: '벨루', route: '/settings/points' }] },
  }
  const requests = answerRequests(answers)
  const { cache } = renderQueryHook(() => {})
  render(
    <QueryClientProvider client={cache}>
      <Home />
    </QueryClientProvider>,
  )
  const sent = (wanted: string) => requests.filter(({ call }) => call === wanted).map(({ body }) => body)
  return { answers, sent, reports: () => sent('POST /diagnostics/client-error') }
}

const top = () => screen.queryByTestId('banner-stack')?.props.accessibilityLabel
async function toss(actionName: 'next' | 'prev') {
  fireEvent(screen.getByTestId('banner-stack'), 'accessibilityAction', { nativeEvent: { actionName } })
  // Half a second outlasts the 220 ms flight, and a card counts as thrown only when its flight has
  // finished.
  await pass(500)
}

test.each([
  ['at midnight', () => pass(3 * 60_000)],
  [
    'at the return to an app that was left the day before',
    async () => {
      await appBecomes('background')
      // Setting the clock fires no timers, so the new day has to be noticed at the return itself.
      jest.setSystemTime(Date.now() + 2 * DAY_MS)
      await appBecomes('active')
    },
  ],
])('the cards are dealt anew %s', async (_, turn) => {
  // Months count from 0, so this is 1 December, two minutes before midnight in local time. The
  // three minutes of the first case carry it into the next day.
  jest.setSystemTime(new Date(2026, 11, 1, 23, 58))
  const { sent } = openHome({ banners: [WRITE, banner('tomorrow')] })
  await pass(1000)
  expect(sent('GET /me/home-banners')).toHaveLength(1)
  await turn()
  expect(sent('GET /me/home-banners')).toHaveLength(2)
})

// Jest registers this before it runs any test, so it also holds for the tests above, whose
// `setSystemTime` needs the fake timers.
beforeEach(() => {
  jest.useFakeTimers()
  // Every shuffle keeps the order.
  jest.spyOn(require('@/domain/math/seededRandom'), 'mulberry32').mockReturnValue(() => 0)
  useAuthStore.setState({ token: 'token', user: { id: 'u1', name: '하늘' } as User })
  wakeKeptStores()
})

test('the cards follow the loader, lie in a ring, and keep a top card when they become fewer', async () => {
  const { sent } = openHome({ banners: [banner('me_unread'), WRITE, banner('me_calendar_link')] })
  await pass(1000)
  // The loader reports only after 1500 ms, so after 1000 ms there is still no stack.
  expect(top()).toBeUndefined()
  await pass(3000)
  expect(top()).toBe('me_unread, 열기, 3장 중 1번째')
  expect(sent('GET /me/home-banners')).toHaveLength(1)

  // Back from the first of three leads round to the third. When that card goes, the place falls to
  // the last of the two that are left, the write card, and one step on leads round to the first.
  await toss('prev')
  expect(top()).toBe('me_calendar_link, 열기, 3장 중 3번째')
  act(() => useCalendarLinkStore.getState().setEnabled(true))
  expect(top()).toMatch(/쓰기, 2장 중 2번째/)
  await toss('next')
  expect(top()).toBe('me_unread, 열기, 2장 중 1번째')
})

test('when the banners fail, the write card remains, and opens the menu for nobody', async () => {
  // A recipient from earlier is put in so that the press has something to clear.
  useComposeSheetStore.setState({ recipient: { id: 'p1' } as Recipient })
  const { reports } = openHome(refusal(500, 'failed'))
  await pass(4000)
  expect(top()).toMatch(/쓰기, 2장 중 1번째/)
  expect(reports()).toMatchObject([{ where: 'home-banner', reason: 'error:500' }])
  fireEvent.press(screen.getByTestId('banner-stack'))
  expect(useComposeSheetStore.getState()).toMatchObject({ open: true, action: null, recipient: null })
})

test('an answer that is too late to be waited for still takes the place of the cards', async () => {
  const { reports } = openHome(after(9000, { banners: [banner('late')] }))
  // The wait ends at 8000 ms without a feed, so the round settles on the cards that need none. The
  // answer at 9000 ms then replaces them, and is counted as one suggestion because its banner has
  // no `fixed`.
  await pass(8500)
  expect(top()).toMatch(/쓰기, 2장 중 1번째/)
  await pass(1000)
  expect(top()).toBe('late, 열기, 3장 중 1번째')
  expect(reports()).toMatchObject([{ reason: 'timeout' }, { reason: 'late-upgrade', sug: 1, fixed: 0 }])
})

test('a new deal starts at its first card, and the one before it has no more say', async () => {
  const { answers } = openHome({ banners: [banner('first')] })
  await pass(4000)
  // Leaves the first place, so that the final "1번째" can only come from the new deal.
  await toss('next')
  answers['GET /me/home-banners'] = after(5000, { banners: [banner('overtaken')] })
  fireEvent.press(screen.getByRole('button', { name: /pull/i }))
  await pass(500)
  expect(top()).toBeUndefined()
  answers['GET /me/home-banners'] = { banners: [banner('last')] }
  fireEvent.press(screen.getByRole('button', { name: /pull/i }))
  // Nine seconds outlast both the overtaken answer, due five seconds after its request, and the
  // eight-second limit, so either would have shown by now if its round still counted.
  await pass(9000)
  expect(top()).toBe('last, 열기, 3장 중 1번째')
})
