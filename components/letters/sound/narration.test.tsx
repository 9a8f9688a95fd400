/*
 * Runs the narration video of a letter through the real screens of its writer and its receiver,
 * with the requests answered from a table. `openOwn` and `openReceived` each build a letter from
 * shared defaults and hand it to `open`, which fills the store, renders the routes and lets the
 * first requests settle. A test may then change `answers` to decide what the next request gets.
 * Time moves only through `wait`, which `press` also calls, so each press costs a second of the
 * fake clock.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { Text } from 'react-native'
import * as video from '@/device/media/videoPlayer'
import type { User } from '@/domain/records/account/user'
import ReceivedScreen from '@/routes/memorial/[id]'
import ReceivePreview from '@/routes/receive/preview'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/postcard/AutoVideo', () => ({ AutoVideo: () => null }))

const LONG_AGO = '2020-03-01T00:00:00.000Z'
/**
 * A video costs 5 in these tests, so 100 is plenty and the 4 given to one writer below is exactly
 * one short.
 */
const ME = { id: 'me', name: '지영', narrationPoints: 100 } as User
const LETTER = { id: '1', title: '봄', body: '보고싶다', createdAt: LONG_AGO, narrationAvailable: true }
/**
 * Laid over `LETTER` to give it a finished video. The start in 2020 is what the newer portrait of
 * 2021 is compared with.
 */
const DONE = { narrationStatus: 'done', narrationVideoUrl: '/uploads/a.mp4', narrationStartedAt: LONG_AGO }
const ROW = /AI 낭독 영상 만들기/
const TILE = '낭독 영상 크게 보기'

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * `getByRole` throws when there is no such button, so a press also proves that the button was
 * there.
 */
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}
const hasButton = (name: string | RegExp) => screen.queryByRole('button', { name }) !== null
/**
 * Called at the time of the request, so a video begun this way has only just started, unlike one
 * with `LONG_AGO`.
 */
const begun = () => ({ status: 'pending', startedAt: new Date().toISOString() })

/**
 * `open` passes this very object to `answerRequests`. Tests add entries to it afterwards; putting
 * a new object in its place would not reach the requests.
 */
let answers: Record<string, unknown>
let requests: ReturnType<typeof answerRequests>
/**
 * The bodies of the requests that start a video, in order. A start without a body counts as
 * `undefined`, so the length is still the number of starts.
 */
const starts = () => requests.filter(({ call }) => /POST .*narration/.test(call)).map(({ body }) => body)

async function open(initialUrl: string, given: object, user: Partial<User> = {}) {
  answers = { 'GET /recipients': { recipients: [] }, 'GET /me': { user: ME }, ...given }
  requests = answerRequests(answers)
  useAuthStore.setState({ token: 'token', user: { ...ME, ...user } })
  // Without retries a refused request fails at once instead of holding the test up. Nothing goes
  // stale or is collected either, so data is not fetched again just because a screen mounts. Each
  // `open` has its own client, which keeps one test's letters out of the next.
  const kept = { gcTime: Infinity, retry: false }
  const cache = new QueryClient({ defaultOptions: { queries: { ...kept, staleTime: Infinity }, mutations: kept } })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  renderRouter({ _layout, 'receive/preview': ReceivePreview, 'memorial/[id]': ReceivedScreen }, { initialUrl })
  await wait()
}

function openOwn(fields: object, user?: Partial<User>) {
  // `fields` comes last so that a test can override any default, such as the status of a letter
  // that was already sent.
  const message = { ...LETTER, recipients: [], status: 'scheduled', deliveryMode: 'after_death', ...fields }
  return open(
    '/receive/preview?id=1',
    { 'GET /messages': { messages: [message] }, 'GET /messages/1': { message } },
    user,
  )
}

function openReceived(fields: object) {
  const memorial = { ...LETTER, fromName: '김순자', senderPhone: '01033334444', gallery: [], ...fields }
  return open('/memorial/1', { 'GET /memorials': { memorials: [memorial] }, 'GET /memorials/1': { memorial } })
}

beforeEach(() => {
  // The player becomes a line of text, so a test can read which address it was given.
  jest.spyOn(video, 'VideoPlayer').mockImplementation(({ uri }) => <Text>{`plays ${uri}`}</Text>)
})

test('a video that fails is given back, and made again only after its cost was agreed to again', async () => {
  await openOwn({})
  // These answers are set after the screen has opened, and count from the first press. The start
  // takes 5 from 100 and leaves 95; the failure reports the same 5 as refunded.
  answers['POST /messages/1/narration'] = () => ({ ...begun(), points: 95, chargedMl: 5 })
  answers['GET /messages/1/narration'] = { status: 'failed', startedAt: LONG_AGO, refundedMl: 5 }
  await press(ROW)
  expect(screen.getByText('5ml가 사용돼요')).toBeTruthy()
  await press('사용하고 만들기')
  expect([hasButton(ROW), useAuthStore.getState().user?.narrationPoints]).toEqual([false, 95])

  // Long enough for the screen to ask about the video again and learn that it failed.
  await wait(3000)
  expect(getToast()?.message).toBe('AI 낭독 영상 생성에 실패했어요\n사용한 5ml은 환불해드렸어요')
  expect(useAuthStore.getState().user?.narrationPoints).toBe(100)

  // While the service has not answered, the only start on record is that of the failed video.
  answers['POST /messages/1/narration'] = () => new Promise(() => {})
  await press('다시 생성')
  // The press on its own only asks about the cost again. The second start follows once that is
  // agreed to, and carries `force`, which the first did not.
  expect(starts()).toHaveLength(1)
  await press('사용하고 만들기')
  expect(starts()).toEqual([undefined, { force: true }])
  expect(screen.getByLabelText('낭독 영상 생성 중').props['aria-valuenow']).toBeLessThan(20)
})

test.each([
  ['one ml short', {}, { narrationPoints: 4 }, '벨루가 부족해요'],
  ['without a portrait', { narrationAvailable: false }, {}, '사진을 먼저 등록해 주세요'],
])('a writer %s is told so, and nothing starts', async (_, letter, user, told) => {
  await openOwn(letter, user)
  await press(ROW)
  expect(screen.getByText(told)).toBeTruthy()
  // Being told is not enough: the button that would agree to the cost must be missing too.
  expect(hasButton('사용하고 만들기')).toBe(false)
})

test.each([
  ['went out without one', { status: 'sent' }],
  ['was meant to have none', { narrationDeclined: true }],
  ['is sealed', { body: 'seal1:x' }],
  ['is handwritten', { body: 'hw1:{}' }],
])('a letter that %s offers no video', async (_, letter) => {
  await openOwn(letter)
  // The menu button shows that the letter did load. Without it, an empty screen would also pass
  // for one that offers no video.
  expect([hasButton('더보기'), hasButton(ROW)]).toEqual([true, false])
})

test.each([
  ['writer', openOwn],
  ['receiver', openReceived],
])('a finished video plays for its %s after all portraits are gone', async (_, openLetter) => {
  // `narrationAvailable` overrides the default of true: it bears on making a video, not on playing
  // one that exists.
  await openLetter({ ...DONE, narrationAvailable: false })
  await press(TILE)
  expect(screen.getByText('plays https://api.test/uploads/a.mp4')).toBeTruthy()
})

const NEW_PHOTO = { portraitUrl: '/uploads/p.jpg', portraitFormalUpdatedAt: '2021-01-01T00:00:00.000Z' }
// The last column is the reason shown beside the offer to make the video again, and null means
// that no such offer is made. The two rows for a sent letter with null show that a newer photo or
// a failed attempt is no reason once the reader has the video, while words that no longer match
// still are.
test.each([
  ['whose portrait is newer', {}, NEW_PHOTO, '새로운 사진 등록됨'],
  ['that reads other words', { narrationWords: 'others' }, {}, '고치기 전 글을 읽는 영상이에요'],
  [
    'without which its letter went out',
    { status: 'sent', narrationWords: 'others' },
    {},
    '고치기 전 글을 읽는 영상이에요',
  ],
  ['made before the writer had a voice', {}, { voiceRegisteredAt: LONG_AGO }, '내 목소리로 다시 만들 수 있어요'],
  ['in the writer’s own voice', { narrationOwnVoice: true }, { voiceRegisteredAt: LONG_AGO }, null],
  ['that its reader has, and would keep', { status: 'sent' }, NEW_PHOTO, null],
  ['that its reader has, after another has failed', { status: 'sent', narrationError: 'failed' }, {}, null],
])('a video %s: why it may be made again', async (_, letter, user, why) => {
  await openOwn({ ...DONE, ...letter }, user)
  // The third entry is true without a look when no reason is expected. Otherwise `getByText`
  // throws if the reason is missing.
  expect([hasButton(TILE), hasButton('다시 생성'), !why || !!screen.getByText(why)]).toEqual([true, !!why, true])
})

test('a receiver has the video made without being asked to pay', async () => {
  await openReceived({})
  answers['POST /memorials/1/narration'] = begun
  answers['GET /memorials/1/narration'] = { status: 'done', videoUrl: '/uploads/a.mp4' }
  await press(/김순자님의 모습과 목소리로/)
  // This second press lands on the row that shows the progress. It brings a notice and no second
  // request, hence the single start.
  await press(/% 생성 중/)
  expect([getToast()?.message, starts().length]).toEqual(['아직 생성 중이에요', 1])
  await wait(2000)
  expect([getToast()?.message, hasButton(TILE)]).toEqual(['AI 낭독 영상이 완성됐어요', true])
})
