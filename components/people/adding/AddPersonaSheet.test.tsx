/*
 * Drives the sheet through its buttons against faked answers, with a real query client and fake
 * timers. `open` renders it inside `Owner`, which takes `onClose` seriously, and notes the
 * requests; the tests then look at the texts, the toast, the pushed routes and the requests that
 * were sent. Time moves only through `wait`, so whatever the sheet delays needs a wait before it
 * can be expected.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { type ComponentProps, useState } from 'react'
import { answerRequests, refusal } from '@/services/testing'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { AddPersonaSheet } from './AddPersonaSheet'

jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))

const LIST = 'GET /me/self-personas'
const CREATE = 'POST /me/self-personas'
/**
 * The id joins kind and age, so `self('future', 40)` is `future40`, the id expected in the route
 * below.
 */
const self = (kind: string, age: number | null) => ({ id: `${kind}${age}`, kind, label: '나', avatarUrl: null, age })
/**
 * Four past selves: they fill a `max` of 4 and leave one place with 5, as the present self does
 * not count.
 */
const others = [6, 7, 8, 9].map(age => self('past', age))

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

/**
 * Holds `visible` as a real screen would, so that closing the sheet really takes it away.
 */
function Owner(props: Partial<ComponentProps<typeof AddPersonaSheet>>) {
  const [visible, setVisible] = useState(true)
  return <AddPersonaSheet visible={visible} onClose={() => setVisible(false)} {...props} />
}

let requests: ReturnType<typeof answerRequests>
async function open(answers: Record<string, unknown>, props = {}) {
  requests = answerRequests(answers)
  // Without retries a refusal arrives at once, and an infinite `gcTime` leaves no clean-up timers
  // behind.
  const cache = new QueryClient({
    defaultOptions: { queries: { retry: false, gcTime: Infinity }, mutations: { gcTime: Infinity } },
  })
  render(
    <QueryClientProvider client={cache}>
      <Owner {...props} />
    </QueryClientProvider>,
  )
  await wait(500)
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(router.push).mockClear()
})
afterEach(async () => {
  dismissToast()
  // Lets the timers that are left run out while they are still fake.
  await wait(10_000)
  jest.useRealTimers()
})

test('without a birth date the sheet leads to it', async () => {
  await open({ [LIST]: { personas: [self('now', null)] } })
  await press('생일 알려주기')
  await wait(1000)
  expect(router.push).toHaveBeenCalledWith('/settings/profile?go=birthdate')
  expect(screen.queryByText('생일을 알려 주세요')).toBeNull()
})

test('as many selves as there may be leave no room for another', async () => {
  await open({ [LIST]: { personas: [self('now', 30), ...others], max: 4 } })
  screen.getByText('나는 최대 4명까지 만들 수 있어요\n안 쓰는 나를 지우면 새로 만들 수 있어요')
})

test('the last self that there is room for is made once, and its page opens', async () => {
  await open({ [LIST]: { personas: [self('now', 30), ...others], max: 5 }, [CREATE]: { persona: self('future', 40) } })
  screen.getByText('20세의 나 만들기')
  fireEvent.press(screen.getByRole('radio', { name: '미래의 나' }))
  // Looked up once, because the label changes to “만드는 중” as soon as the making is drawn.
  const make = screen.getByRole('button', { name: '40세의 나 만들기' })
  // Both presses have waited for a busy phone.
  act(() => {
    fireEvent.press(make)
    fireEvent.press(make)
  })
  await wait()
  // The sheet still leaves, with the wheel and without another press.
  expect(screen.queryByText('더 만들 수 없어요')).toBeNull()
  // The button must still be there after the success, and pressing it must not send a second
  // request.
  await press('만드는 중')
  await wait(1000)
  expect(requests.filter(({ call }) => call === CREATE)).toMatchObject([{ body: { age: 40 } }])
  expect(jest.mocked(router.push).mock.calls).toEqual([[{ pathname: '/people/self', params: { id: 'future40' } }]])
})

// At 31, a preset of 40 lies ahead and is taken. 20 is no future age, so the wheel falls back to
// the usual one, 41.
test.each([
  [40, 40],
  [20, 41],
])(
  'with the direction given and %d years preset, the new self is made and the screen stays',
  async (presetAge, chosen) => {
    const persona = self('future', chosen)
    await open({ [LIST]: { personas: [self('now', 31)] }, [CREATE]: { persona } }, { fixedDir: 'future', presetAge })
    await press(`${chosen}세의 나 만들기`)
    await wait(1000)
    expect(getToast()?.message).toBe('미래의 나를 만들었어요')
    expect(router.push).not.toHaveBeenCalled()
  },
)

// At 5 there is no past age to offer. The one request is the loading of the list.
test('without an age to choose nothing is made', async () => {
  await open({ [LIST]: { personas: [self('now', 5)] } })
  await press('만들기')
  expect(requests).toHaveLength(1)
})

// The list comes without a `max`, so the 5 in the first message is the default. The second press
// proves that a refusal unlocks the button again.
test.each([
  ['limit_reached', '나는 최대 5명까지 만들 수 있어요'],
  ['birthdate_required', '생일을 먼저 알려 주세요'],
  ['busy', '만들지 못했어요\n잠시 후 다시 시도해 주세요'],
])('refused with %s, the user is told and can try again', async (code, message) => {
  await open({ [LIST]: { personas: [self('now', 30)] }, [CREATE]: refusal(409, code) })
  await press('20세의 나 만들기')
  expect(getToast()).toMatchObject({ message, variant: 'error' })
  await press('20세의 나 만들기')
  expect(requests.filter(({ call }) => call === CREATE)).toHaveLength(2)
})
