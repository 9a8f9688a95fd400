/*
 * Runs the letter and link screens in a small router against scripted answers, and checks what the
 * user sees, where they end up and what was sent. Each test opens a path with open, which sets up
 * the answers, a new query cache and the stores, and then acts through helpers that let timers run
 * after each step. The answers stay open to change, so a test can make a call fail first and
 * succeed later. A call without an answer is used as a failing one.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import axios, { AxiosError } from 'axios'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { CardStage } from '@/components/cards/viewer/CardStage'
import { mayReadContacts, readContacts } from '@/device/sharing/contacts'
import type { User } from '@/domain/records/account/user'
import LetterLinkDetail from '@/routes/l/[token]'
import MemorialDetail from '@/routes/memorial/[id]'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
// Replaced by mocks, as contacts belong to the device. The one test that needs them says what they
// hold.
jest.mock('@/device/sharing/contacts')

const mum = { anniversaries: [], id: 'mum', name: '엄마', phone: '01033334444' }
/**
 * The id is also the day in createdAt, so ids must be single digits from 1 up and their order is
 * the order in time. The fields come last and override the rest.
 */
const letter = (id: string, fields: object = {}) => ({
  id,
  title: `제목${id}`,
  body: '보고싶다',
  fromName: '김순자',
  senderId: mum.id,
  senderPhone: mum.phone,
  createdAt: `2026-03-0${id}T00:00:00.000Z`,
  ...fields,
})

/** From an account without a number. */
const STRANGER = { senderId: 'stranger', senderPhone: null, senderBlockable: true }

/**
 * Advances fake time within act, so promises and renders settle as well. The default second
 * outlasts the 400 ms that the menu waits before its toast.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp, role: 'button' | 'radio' = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
/**
 * Presses the last button of the current alert, which is the one that goes ahead. The alert is
 * read before shift takes it off the queue, and without one nothing is pressed.
 */
const confirm = async () => {
  const { current, shift } = useSheetAlertStore.getState()
  act(() => {
    shift()
    current?.buttons.at(-1)?.onPress?.()
  })
  await wait()
}
const choose = async (row: string) => {
  await press('더보기')
  await press(row)
}

let cache: QueryClient
/**
 * Handed to answerRequests as this very object, so changing an entry later in a test changes what
 * the next request gets.
 */
let answers: Record<string, unknown>
let requests: ReturnType<typeof answerRequests>
/**
 * The bodies in the order they were sent. Their number also tells how often a call was made.
 */
const bodiesOf = (call: string) => requests.filter(sent => sent.call === call).map(({ body }) => body)

/** Opens the app at a path, with these letters in the mailbox and nothing beneath. */
async function open(path: string, letters: ReturnType<typeof letter>[], more: Record<string, unknown> = {}) {
  // Each letter is served in the list and on its own. What a test passes as more comes last, so it
  // can replace any of these, for instance one letter with a refusal.
  answers = {
    'GET /memorials': { memorials: letters },
    'GET /recipients': { recipients: [mum] },
    'GET /me/private-view': { enabled: true },
    ...Object.fromEntries(letters.map(memorial => [`GET /memorials/${memorial.id}`, { memorial }])),
    ...more,
  }
  requests = answerRequests(answers)
  // A new cache for each opening keeps tests apart. Without retries a failure shows at once, and
  // as data never goes stale, a refresh comes from an explicit request for one.
  cache = new QueryClient({
    defaultOptions: {
      queries: { gcTime: Infinity, retry: false, staleTime: Infinity },
      mutations: { gcTime: Infinity },
    },
  })
  useAuthStore.setState({ token: 'token', user: { id: 'me', name: '지영', phone: '01011112222' } as User })
  // The store outlives a render, so an earlier test could otherwise leave the sheet open.
  useComposeSheetStore.setState({ open: false })
  // Routes that are only arrived at render nothing, since the tests check just their path and
  // params.
  const app = renderRouter(
    {
      _layout: () => (
        <QueryClientProvider client={cache}>
          <Stack />
        </QueryClientProvider>
      ),
      'memorial/[id]': MemorialDetail,
      'l/[token]': LetterLinkDetail,
      '(tabs)/index': () => null,
      '(tabs)/calendar': () => null,
      'people/add': () => null,
    },
    { initialUrl: path },
  )
  // The first wait lets the first answers in, and the second whatever those set off, such as a
  // redirect or another request.
  await wait()
  await wait()
  return app
}

test('a letter has its place among its sender’s, and steps on without losing where it was opened', async () => {
  // She has corrected her name since.
  const letters = [letter('3'), letter('2', { senderId: 'other' }), letter('1', { fromName: '순자' })]
  const app = await open('/memorial/1?from=person&personId=mum&filter=받은&reply=0', letters)
  expect(screen.getByText('첫 번째 편지')).toBeTruthy()
  expect(screen.getByRole('button', { name: '이전 편지' })).toBeDisabled()

  // The step skips letter 2 and counts 3 as the second of two. Where the letter was opened from
  // stays in the params, and the request to reply is dropped.
  await press('다음 편지')
  expect(screen.getByText('2/2')).toBeTruthy()
  expect(app.getSearchParams()).toEqual({ id: '3', dir: 'next', from: 'person', personId: 'mum', filter: '받은' })
  // Back leads to the person's page and not to letter 1. The personId becomes that page's id, and
  // the filter comes along.
  await press(/뒤로가기/)
  expect([app.getPathname(), app.getSearchParams()]).toEqual([
    '/people/add',
    { id: 'mum', tab: 'letters', filter: '받은' },
  ])
})

// A full name loses its surname and takes 이 after its final consonant, giving 하준이. A form of
// address such as 우리 아들 is used as it stands.
test.each([
  ['이하준', '하준이에게 남긴 편지'],
  ['우리 아들', '우리 아들에게 남긴 편지'],
])('a father reads whom the letter is for that his wife has left to their small son %s', async (forName, line) => {
  await open('/memorial/1', [letter('1', { forName, isLeftBehind: true })])
  expect(screen.getByText(line)).toBeTruthy()
})

test('a letter that was read is no news any more, and one that could not be loaded still is', async () => {
  // The store is shared between tests, so it is emptied before the ids are compared.
  useNotificationSeenStore.setState({ seenIds: new Set() })
  const letters = [letter('3'), letter('2'), letter('1')]
  await open('/memorial/1', letters, { 'GET /memorials/3': refusal(503, 'busy') })
  // The two steps go from 1 to 2 and from 2 to 3, whose request is refused. Its id must be absent
  // from the seen ones.
  await press('다음 편지')
  await press('다음 편지')
  expect(screen.queryByText('보고싶다')).toBeNull()
  expect([...useNotificationSeenStore.getState().seenIds]).toEqual(['memorial:1', 'memorial:2'])
})

test('a letter that the list lacks has it fetched once more, and then no place', async () => {
  // The mailbox is empty while the letter itself can still be fetched, so the list is asked for
  // twice: at first, and once more on finding the letter missing.
  await open('/memorial/1', [], { 'GET /memorials/1': { memorial: letter('1') } })
  expect(screen.getByText('순서 미정')).toBeTruthy()
  expect(bodiesOf('GET /memorials')).toHaveLength(2)
})

test('a letter stays through a failed refresh, but not once it is gone', async () => {
  const app = await open('/memorial/1', [letter('1')])
  // Data never goes stale here, so invalidating the key is what makes the screen ask again and
  // meet the new answer.
  const refreshWith = async (status: number) => {
    answers['GET /memorials/1'] = refusal(status, 'no')
    await act(() => cache.invalidateQueries({ queryKey: ['memorial'] }))
    await wait()
  }
  await refreshWith(500)
  expect(screen.getByText('첫 번째 편지')).toBeTruthy()
  // A 500 leaves the loaded letter in view, while a 404 says that it no longer exists. There is
  // nothing beneath to go back to, so the way out is the mailbox.
  await refreshWith(404)
  await press('돌아가기')
  expect(app.getPathname()).toBe('/calendar')
})

describe('a reply', () => {
  // The columns after the fields are the button's label, the recipient and part of what the reply
  // refers to. It names the sender as the user does, 엄마 rather than 김순자. An empty object matches
  // any reference, while null demands that there is none, as for a body still sealed.
  test.each([
    ['a person', {}, '답장 편지 보내기', 'mum', { body: '보고싶다', fromName: '엄마', toSelf: false }],
    ['what the dead have left', { isLeftBehind: true }, '엄마께 편지 쓰기', 'mum', { fromName: '엄마' }],
    ['a sealed letter', { body: 'seal1:x' }, '답장 편지 보내기', 'mum', null],
    ['one’s own self', { selfReply: true, selfPersona: 'gone' }, '나에게 다시 쓰기', 'self', { toSelf: true }],
    ['one’s own letter', { senderId: 'self' }, '답장 편지 보내기', 'self', {}],
  ])('to %s opens the write menu', async (_, fields, button, id, replyTo) => {
    await open('/memorial/1', [letter('1', fields)])
    await press(button)
    expect(useComposeSheetStore.getState()).toMatchObject({ open: true, recipient: { id }, replyTo })
  })

  test('to what the dead sent while they lived doesn’t sound as if they waited', async () => {
    // The death is recorded with the person and not with the letter, which alone would give the
    // usual label.
    await open('/memorial/1', [letter('1')], { 'GET /recipients': { recipients: [{ ...mum, unproposed: 'dead' }] } })
    screen.getByRole('button', { name: '엄마께 편지 쓰기' })
  })

  test('that a link asks for waits until the sender is one of the user’s people', async () => {
    jest.mocked(mayReadContacts).mockResolvedValue(true)
    // Her number is written differently from the letter's but is the same one, so the contacts
    // supply the name 이모. A name is not enough to begin the reply.
    jest
      .mocked(readContacts)
      .mockResolvedValue([{ id: '', name: '이모', phoneNumbers: [{ number: '+82 10-3333-4444' }] }])
    await open('/memorial/1?reply=1', [letter('1')], { 'GET /recipients': { recipients: [] } })
    expect(screen.getByRole('button', { name: '보낸 사람 이모' })).toBeTruthy()
    expect(useComposeSheetStore.getState().open).toBe(false)

    // Putting her into the cached list has the effect of adding her. The reply then opens without
    // another press.
    act(() => cache.setQueryData(['recipients'], [mum]))
    await wait()
    await wait()
    expect(useComposeSheetStore.getState()).toMatchObject({ open: true, recipient: mum })
  })

  test('is aimed at whom the user has named, where the letter itself can’t tell', async () => {
    // This sender has no phone and an id that belongs to none of the user's people, so the person
    // named in the address is what settles it.
    await open('/memorial/1?reply=1&to=mum', [letter('1', STRANGER)])
    await wait()
    expect(useComposeSheetStore.getState()).toMatchObject({ open: true, recipient: { id: 'mum' } })
  })

  test('to a stranger who is named like a person adds them first', async () => {
    // Sharing the name 엄마 must not make the stranger that person. The params hold no phone or
    // picture, as the letter has neither and empty ones are left out.
    const app = await open('/memorial/1', [letter('1', { ...STRANGER, fromName: '엄마' })])
    await press('엄마께 답장 편지 보내기')
    const params = { cName: '엄마', letterId: '1', from: 'reply' }
    expect([app.getPathname(), app.getSearchParams()]).toEqual(['/people/add', params])
  })
})

// The rows are those to block and to report. Deleting is offered in all three cases, but its label
// doesn't match the pattern.
test.each([
  ['a person', {}, 2],
  ['the user', { senderId: 'self' }, 0],
  ['the service', { context: '부고 안내' }, 0],
])('the menu of a letter from %s has its rows to block and report', async (_, fields, rows) => {
  await open('/memorial/1', [letter('1', fields)])
  await press('더보기')
  expect(screen.queryAllByRole('button', { name: /차단하기|신고하기/ })).toHaveLength(rows)
})

test('a sender without a phone is blocked by their letter, and a failure is told', async () => {
  // No answer is given for the block, so it fails. The name already ends in 씨, so the texts add no
  // further title to it.
  await open('/memorial/1', [letter('1', { ...STRANGER, fromName: '민수씨' })])
  await choose('민수씨 차단하기')
  expect(useSheetAlertStore.getState().current?.message).toBe('민수씨가 보내는 편지를 더 이상 받지 않을까요?')
  await confirm()
  // The letter's id stands for the sender, and no phone is sent.
  expect(bodiesOf('POST /blocks')).toEqual([{ memorialId: '1', name: '민수씨' }])
  expect(getToast()?.message).toContain('차단하지 못했어요')
})

describe('whoever is blocked still gets the letters that wait for them', () => {
  // Scheduled for the person who is about to be blocked, which is what makes the warning appear.
  const planned = {
    id: 'a',
    title: '기념일',
    status: 'scheduled',
    scheduledAt: '2027-02-14T00:00:00Z',
    recipients: [mum],
  }
  const told = "기다리는 '기념일' 편지는 정한 때에 그대로 전해져요"

  test('which the question says', async () => {
    await open('/memorial/1', [letter('1')], { 'GET /messages': { messages: [planned] } })
    await press('더보기')
    await press(/차단하기$/)
    expect(useSheetAlertStore.getState().current?.message).toContain(told)
    await confirm()
    // The block has no answer here, but its request is recorded all the same, and that it was sent
    // is what counts.
    expect(bodiesOf('POST /blocks')).toHaveLength(1)
  })

  test('which is told after a report that blocked them', async () => {
    // This object hides the outer answers within the test. With the report answered, and blocking
    // on by default, the alert about waiting letters comes up.
    const answers = { 'GET /messages': { messages: [planned] }, 'POST /reports': {} }
    const app = await open('/memorial/1', [letter('1')], answers)
    await choose('신고하기')
    await press('스팸·광고성 내용이에요', 'radio')
    await press('신고하기')
    expect(useSheetAlertStore.getState().current?.message).toContain(told)
    // The alert's last button shows the waiting letters, which leads to the calendar path.
    await confirm()
    expect(app.getPathname()).toBe('/calendar')
  })
})

test('a report keeps its choices when it fails, and is sent once however often it is pressed', async () => {
  // Reports have no answer yet, so the first one fails and the same form is used again for the
  // second.
  await open('/memorial/1', [letter('1')])
  await choose('신고하기')
  expect(screen.getByRole('button', { name: '신고하기' })).toBeDisabled()
  await press('기타', 'radio')
  fireEvent.changeText(screen.getByPlaceholderText('어떤 문제가 있었는지 적어주세요'), ' 자꾸 와요 ')
  await press('확인')
  await press('신고하기')
  expect(getToast()?.message).toContain('신고하지 못했어요')

  // At 1500 ms the answer outlasts one press, which waits 1000. The second press therefore falls
  // while the first request is still running, and by the end of its wait the answer is in.
  answers['POST /reports'] = () => new Promise(resolve => setTimeout(resolve, 1500, {}))
  await press('스팸·광고성 내용이에요', 'radio')
  fireEvent(screen.getByLabelText(/함께 차단/), 'valueChange', false)
  await press('신고하기')
  await press('신고하기')
  expect(getToast()?.message).toBe('신고가 접수됐어요')
  // One entry for the failed report and one for the two presses after it. The detail is trimmed in
  // the first and null in the second, although the typed text was still in the form.
  expect(bodiesOf('POST /reports')).toEqual([
    { memorialId: '1', reason: 'other', detail: '자꾸 와요', alsoBlock: true },
    { memorialId: '1', reason: 'spam', detail: null, alsoBlock: false },
  ])
})

test.each([
  ['deleting', '이 편지 삭제하기', 'DELETE /memorials/1', '삭제하지 못했어요'],
  ['hiding', '이 편지는 나만 보기', 'PATCH /memorials/1/private', '바꾸지 못했어요'],
])('%s tells its failure, ends in the mailbox, and leaves nothing to open again', async (_, row, call, failure) => {
  // The call has no answer at first, so the same choice fails and leaves the user on the letter.
  // Once it is answered, the same steps end in the mailbox.
  const app = await open('/memorial/1', [letter('1')])
  await choose(row)
  await confirm()
  expect([getToast()?.message, app.getPathname()]).toEqual([expect.stringContaining(failure), '/memorial/1'])

  answers[call] = {}
  await choose(row)
  await confirm()
  expect(app.getPathname()).toBe('/calendar')

  // This answer never comes, so anything shown on opening the letter again would have to come from
  // the cache. Its absence proves that the cached letter was removed.
  answers['GET /memorials/1'] = () => new Promise(() => {})
  act(() => router.push('/memorial/1'))
  await wait()
  expect([app.getPathname(), screen.queryByText('보고싶다')]).toEqual(['/memorial/1', null])
})

describe('a link', () => {
  // The public copy is fetched through axios.get and not through the scripted answers, so it is
  // mocked apart from them.
  const get = jest.spyOn(axios, 'get')
  // Set before each test, since some of those below make the call fail and the spy would keep
  // that.
  beforeEach(() =>
    get.mockResolvedValue({
      data: { title: '안녕\n친구', body: '', senderName: '민수씨', ordinal: 2, arrivedAt: '2026-03-01T00:00:00.000Z' },
    }),
  )

  test('leads its recipient to their own copy', async () => {
    // The link resolves to the reader's own letter, so the public copy gives way to it, and the
    // request to reply is carried over.
    const app = await open('/l/abc?reply=1', [letter('1')], { 'GET /memorials/by-link/abc': { id: '1' } })
    expect([app.getPathname(), app.getSearchParams()]).toEqual(['/memorial/1', { id: '1', reply: '1' }])
  })

  test('shows anybody else the public copy, asked for without a name and not for ever', async () => {
    // No answer says that the letter is the reader's own, so the public copy stays. Its ordinal of
    // 2 becomes the title.
    await open('/l/abc', [])
    expect(screen.getByText('두 번째 편지')).toBeTruthy()
    expect(screen.getByText(/민수씨가$/)).toBeTruthy()
    expect(get.mock.lastCall?.[1]).toMatchObject({ headers: { 'X-App-Hw': '1' }, timeout: 10_000 })
  })

  test('that went to a former number brings the letter here, once that number is named', async () => {
    // Empty at first, which means that the link leads to no letter of this account. Naming the
    // former number fills in the id, and the lookup reads it anew on each request.
    const byLink: { id?: string } = {}
    const path = '/memorials/by-link/abc'
    const app = await open('/l/abc', [letter('1')], {
      [`GET ${path}`]: () => byLink,
      [`GET ${path}/former-number`]: { isAwaited: true },
      [`POST ${path}/former-number`]: () => {
        byLink.id = '1'
        return {}
      },
    })
    await press('예전 번호로 온 편지 받기')
    fireEvent.changeText(screen.getByLabelText('예전 번호나 이메일'), '010-5555-6666')
    await press('편지 받기')
    expect(app.getPathname()).toBe('/memorial/1')
    expect(getToast()?.message).toBe('이제 이 계정으로 전해 드릴게요')
  })

  test('on a dead line can be tried again, and then leads to their own copy, too', async () => {
    // Both the lookup and the public copy fail, so there is nothing to show but the offer to try
    // again.
    get.mockRejectedValue(new AxiosError('Network Error', AxiosError.ERR_NETWORK))
    const app = await open('/l/abc', [letter('1')], { 'GET /memorials/by-link/abc': noAnswer })
    screen.getByText('편지를\n펼치지\n못했어요')
    // Only the lookup recovers, while the public copy goes on failing. The retry must therefore
    // ask for the reader's own copy again, too.
    answers['GET /memorials/by-link/abc'] = { id: '1' }
    await press('다시 시도')
    expect(app.getPathname()).toBe('/memorial/1')
  })

  test('to nothing has a way out', async () => {
    // A plain error, unlike the network failure above, and the screen for it offers the way home.
    get.mockRejectedValue(new Error('404'))
    const app = await open('/l/abc', [])
    await press('돌아가기')
    expect(app.getPathname()).toBe('/')
  })
})

// Both letters carry the same card, and the context alone makes the second one the service's.
test.each([
  ['a letter with a card is drawn as that card', {}, false],
  ['what the service sends stays on paper', { context: '부고 안내' }, true],
])('%s', async (_, fields, isOnPaper) => {
  await open('/memorial/1', [letter('1', { card: { event: 'birthday' }, ...fields })])
  // The paper has the title as a heading and the card doesn't, so the heading tells the two apart.
  expect(!!screen.queryByRole('heading', { name: '제목1' })).toBe(isOnPaper)
  // The card is found by its component and its data read from the props. Without a card this is
  // undefined, which is what the letter on paper expects.
  const shown = screen.UNSAFE_queryByType(CardStage)?.props.d
  expect(shown && [shown.title, shown.body, shown.fromLabel]).toEqual(
    isOnPaper ? undefined : ['제목1', '보고싶다', '엄마가'],
  )
})
