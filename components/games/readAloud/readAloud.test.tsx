/*
 * Drives the daily reading screen through the router, with a false speech recogniser, prepared
 * replies and a clock that is moved by hand. The recogniser keeps the listeners the screen
 * registers, and the helpers call them as the device would. Each test begins with `open`, which
 * sets the user, the replies and the cache, goes to the screen and waits until the phrase can be
 * read.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import type { User } from '@/domain/records/account/user'
import DailyEventScreen from '@/routes/settings/daily-event'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

/**
 * Holds one listener per event name, a later one replacing the earlier. The names begin with mock
 * because Jest lets a hoisted mock factory refer only to outside variables named so.
 */
const mockListeners = new Map<string, (event?: object) => void>()
const mockRecogniser = {
  requestPermissionsAsync: jest.fn(),
  getSupportedLocales: async () => ({ installedLocales: ['ko-KR'] }),
  addListener: (name: string, listener: () => void) => {
    mockListeners.set(name, listener)
    return { remove: () => mockListeners.delete(name) }
  },
  start: jest.fn(),
  abort: jest.fn(),
}
// The getter puts off reading mockRecogniser until the module is used. The mock is hoisted above
// the constants, and a plain property would be read before they are set.
jest.mock('expo-speech-recognition', () => ({
  get ExpoSpeechRecognitionModule() {
    return mockRecogniser
  },
}))
jest.mock('@/device/storage/tokenStore')
// With two phrases in the list, a miss on the first leaves just one other, so the tests can name
// the phrase that comes next.
jest.mock('@/data/dailyEventPhrases', () => ({ DAILY_EVENT_PHRASES: ['고마워', '잘 자요'] }))

const TODAY = { date: '2026-12-01', phrase: '사랑해', completed: false }
const COMPLETE = 'POST /daily-event/complete'

/**
 * Moves in steps of half a second, each in its own act, so that React can draw and set new timers
 * before the clock goes on: wait(2.5) makes five steps.
 */
async function wait(seconds: number) {
  for (let half = 0; half < 2 * seconds; half++) await act(() => jest.advanceTimersByTimeAsync(500))
}
async function press(name: string | RegExp) {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait(0.5)
}
const say = (transcript: string) => mockListeners.get('result')?.({ results: [{ transcript }], isFinal: false })
/**
 * Sends the same transcript twice and then the end of listening within one act. Just the first may
 * have an effect; otherwise a match would be paid twice or followed by a miss.
 */
async function readOut(transcript: string) {
  await press(/읽어보기/)
  act(() => {
    say(transcript)
    // Before the screen is drawn again.
    say(transcript)
    mockListeners.get('end')?.()
  })
  await wait(1)
}
const balance = () => useAuthStore.getState().user?.narrationPoints

async function open(answers: Record<string, unknown> = {}, query = '') {
  jest.clearAllMocks()
  mockRecogniser.requestPermissionsAsync.mockResolvedValue({ granted: true })
  useAuthStore.setState({ token: 'token', user: { id: 'me', name: '하늘', narrationPoints: 100 } as User })
  // The test's own answers are spread last, so naming the same call replaces the usual reply.
  const requests = answerRequests({
    'GET /daily-event/today': TODAY,
    'GET /daily-event/retry-phrase': { phrase: '고마워' },
    [COMPLETE]: { ...TODAY, grantedMl: 5, veluTotal: 105 },
    ...answers,
  })
  // Without retries a refused request fails at once, where a repeat would need more time on the
  // clock.
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  // Puts yesterday's day in the cache, so a screen that trusted the cache would send the wrong
  // date.
  cache.setQueryData(['dailyEvent'], { ...TODAY, date: '2026-11-30' })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  const app = renderRouter({ _layout, index: () => null, 'settings/daily-event': DailyEventScreen })
  // Pushed on top of the index route, so that closing has a screen to go back to.
  act(() => router.push(`/settings/daily-event${query}`))
  await wait(2.5)
  // A function, because the requests have to be counted when the test asks and not at opening.
  return { app, completions: () => requests.filter(({ call }) => call === COMPLETE).map(({ body }) => body) }
}

test('a miss types another phrase, and a match is paid once, for the day that was fetched', async () => {
  const { completions } = await open()
  await readOut('고구마')
  expect(mockRecogniser.start).toHaveBeenCalledWith(expect.objectContaining({ requiresOnDeviceRecognition: true }))
  expect(screen.getByText('잘 자요')).toBeTruthy()
  expect(screen.getByText('다시 읽어보기')).toBeTruthy()
  // The match holds although the space is left out and a full stop is added.
  await readOut('잘자요.')
  expect(completions()).toEqual([{ date: TODAY.date, phrase: '잘 자요' }])
  await wait(1.5)
  expect(screen.getByText('벨루 5ml가 늘어났어요')).toBeTruthy()
  // The reward has been told, but the stored balance changes only when the figure rolls, after the
  // liquid has risen.
  expect(balance()).toBe(100)
  await wait(3)
  expect(balance()).toBe(105)
})

test('a refused microphone is told, and listening ends after seven seconds or with the screen', async () => {
  await open()
  // Refuses once only; the second press gets the permission that `open` set up.
  mockRecogniser.requestPermissionsAsync.mockResolvedValueOnce({ granted: false })
  await press('소리 내어 읽어보기')
  expect(getToast()?.message).toBe('마이크·음성 인식 권한을 허용해 주세요')
  expect(mockRecogniser.start).not.toHaveBeenCalled()
  await press('소리 내어 읽어보기')
  // With the half second in `press` this makes 6.5 seconds of listening, just short of the limit.
  // The two seconds after it pass the limit and cause the first abort; closing during the second
  // listening causes the other.
  await wait(6)
  act(() => say('고'))
  expect(mockRecogniser.abort).not.toHaveBeenCalled()
  await wait(2)
  await press('다시 읽어보기')
  await press('닫기')
  expect(mockRecogniser.abort).toHaveBeenCalledTimes(2)
})

test('a failed completion keeps the phrase, and midnight closes the screen', async () => {
  const message = '날짜가 바뀌었어요. 다시 열어 주세요'
  // Handed out in turn: the first completion fails in general, the second because the day has
  // changed. The phrase can be read again in between, as a failure returns to the button without a
  // new phrase.
  const answers = [refusal(500, 'failed'), refusal(409, 'day_changed', { message })]
  const { app } = await open({ [COMPLETE]: () => answers.shift() })
  await readOut('고마워')
  expect(getToast()?.message).toMatch('완료 처리에 실패했어요')
  await readOut('고마워')
  expect(getToast()?.message).toMatch('날짜가 바뀌었어요')
  expect(app.getPathname()).toBe('/')
})

test('a practice sends nothing, and takes the phrase of the day when no other comes', async () => {
  // The request for a phrase fails here, so the screen falls back on the phrase of the day.
  const { completions } = await open({ 'GET /daily-event/retry-phrase': refusal(500, 'failed') }, '?practice=1')
  await readOut('사랑해')
  await wait(4.5)
  expect(screen.getByText('연습이라 벨루는 그대로예요')).toBeTruthy()
  expect([completions(), balance()]).toEqual([[], 100])
})
