/*
 * Mounts the letter's screen in a router with faked server answers, and checks what it shows, what
 * it requests, where it leads and what it leaves in the stores. `open` fills `answers`, signs the
 * user in and stacks the screens. Tests then press buttons through helpers that advance the clock
 * after each step, and change `answers` midway to make the next request turn out otherwise. The
 * stores outlive a test, so the draft is cleared before each one.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { sealForSend } from '@/components/seal/sealing'
import { shareText } from '@/device/sharing/shareSheet'
import type { User } from '@/domain/records/account/user'
import { formatSealCode } from '@/formats/sealCode'
import ReceivePreview from '@/routes/receive/preview'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
// The mock records its calls, which is how the share test sees the text that would have left the
// app.
jest.mock('@/device/sharing/shareSheet')

/**
 * The relation matters: to a son, the female user that `open` signs in is 엄마, and the first test
 * looks for that signature.
 */
const son = { id: 'son', name: '준호', relation: '아들', phone: '01033334444' }
const friend = { id: 'friend', name: '민수', relation: '친구' }
/**
 * Takes one digit, since the zero before it is fixed: `day('3')` is 3 March at midnight UTC.
 */
const day = (id: string) => `2027-03-0${id}T00:00:00.000Z`
/**
 * The id doubles as the day, so letter 3 is due on 3 March. `fields` come last and override any
 * default.
 */
const waiting = (id: string, fields: object = {}) => ({
  id,
  title: `제목${id}`,
  body: '보고싶다',
  recipients: [son],
  status: 'scheduled',
  deliveryMode: 'date',
  scheduledAt: day(id),
  createdAt: day('1'),
  ...fields,
})
const sent = (id: string, fields: object = {}) =>
  waiting(id, { status: 'sent', deliveryMode: 'live_share', scheduledAt: null, sentAt: day(id), ...fields })

/**
 * The async advance also lets promises settle between timers, and `act` applies the renders that
 * follow. Without it, checks would run before the faked answers arrive.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * A string must match the whole name, so 공유하기 doesn't also find the menu's 이 편지 공유하기.
 */
const press = async (name: string | RegExp, role: 'button' | 'checkbox' = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
const choose = async (row: string) => {
  await press('더보기')
  await press(row)
}
const go = async (move: () => void) => {
  act(move)
  await wait()
}
/**
 * Presses the alert's last button, the one that goes ahead: of 취소, 편지 삭제 and 나만 보기 it is 나만 보기.
 * `current` is taken before `shift`, so its handler can still be called afterwards.
 */
const confirm = () => {
  const { current, shift } = useSheetAlertStore.getState()
  return go(() => {
    shift()
    current?.buttons.at(-1)?.onPress?.()
  })
}
/**
 * Fits only a letter that the son got at his present number, since his checkbox must be missing.
 * The test with a corrected number therefore opens the list itself.
 */
const forwardTo = async (name: string) => {
  await press('다른 인연에게 보내기')
  // Who has the letter already is no other.
  expect(screen.queryByRole('checkbox', { name: son.name })).toBeNull()
  await press(name, 'checkbox')
  await press('확인')
}
const hasButton = (name: string) => screen.queryByRole('button', { name }) !== null
/**
 * Hidden elements count too, so a false result means that the text is nowhere in the tree, not
 * merely covered.
 */
const isShown = (text: string | RegExp) => screen.queryAllByText(text, { includeHiddenElements: true }).length > 0

/**
 * Kept outside `open` so that a test can replace one answer while the screen is up.
 */
let answers: Record<string, unknown>
let requests: ReturnType<typeof answerRequests>

/** Opens a letter's screen with these parameters, above the screens `beneath`. */
async function open(query: string, letters: { id: string }[], more = {}, beneath: string[] = []) {
  // Every letter is answered both in the list and at its own path. `more` comes last, so a test
  // can replace a default such as the recipients.
  answers = {
    'GET /messages': { messages: letters },
    'GET /recipients': { recipients: [friend, son] },
    'GET /me/private-view': { enabled: true },
    ...Object.fromEntries(letters.map(message => [`GET /messages/${message.id}`, { message }])),
    ...more,
  }
  requests = answerRequests(answers)
  // A new cache for each `open` keeps letters from leaking between tests. Nothing goes stale by
  // itself, so a changed answer arrives only when the app asks for it, and without retries a
  // refusal shows at once.
  const cache = new QueryClient({
    defaultOptions: {
      queries: { gcTime: Infinity, retry: false, staleTime: Infinity },
      mutations: { gcTime: Infinity },
    },
  })
  useAuthStore.setState({ token: 'token', user: { id: 'me', name: '지영', gender: 'female' } as User })
  // The lowest screen is the initial route and the letter is pushed last. With nothing in
  // `beneath`, the letter itself is the initial route and has no screen to go back to.
  const [initialUrl, ...above] = [...beneath, `/receive/preview?${query}`]
  // Tests read only the path and parameters of these routes, so they draw nothing.
  const empty = () => null
  const app = renderRouter(
    {
      // The provider sits in the layout, above the stack, so all screens share one cache and it
      // outlasts moves between them.
      _layout: () => (
        <QueryClientProvider client={cache}>
          <Stack />
        </QueryClientProvider>
      ),
      'receive/preview': ReceivePreview,
      '(tabs)/calendar': empty,
      'people/add': empty,
      'message/compose': empty,
      notifications: empty,
    },
    { initialUrl },
  )
  // Each push settles before the next, so the stack holds the screens in the given order.
  for (const path of above) await go(() => router.push(path))
  await wait()
  return app
}

beforeEach(() => useMessageStore.getState().clearDraft())

test('a letter is signed as its reader calls the writer, and steps on without losing where it was opened', async () => {
  // Letters 1 and 3 go to the son and letter 2 to the friend, so the step from 1 must skip 2 and
  // land on 3, counted as 2/2.
  const letters = [waiting('3'), sent('2', { recipients: [friend] }), sent('1', { readAt: day('2') })]
  const app = await open('id=1&mailbox=sent&from=person&personId=son&filter=보낸', letters)
  for (const text of ['준호에게 보낸', '첫 번째 편지', '읽음', /엄마가$/]) expect(isShown(text)).toBe(true)
  expect([hasButton('공유하기'), hasButton('수정하기')]).toEqual([true, false])

  await press('다음 편지')
  expect(isShown('2/2')).toBe(true)
  expect([hasButton('공유하기'), hasButton('수정하기')]).toEqual([false, true])
  expect(app.getSearchParams()).toMatchObject({ id: '3', dir: 'next', toName: '준호', mailbox: 'sent' })
  // Nothing lies beneath, so the way back is built from the parameters. Both origins are among
  // them, and the person's page wins over the mailbox, with its filter intact.
  await press(/뒤로가기/)
  expect(app.getSearchParams()).toEqual({ id: 'son', tab: 'letters', filter: '보낸' })
})

test('a letter stays when it can’t be fetched again, and goes when it is no more', async () => {
  await open('id=1', [waiting('1')])
  // The answer is swapped while another screen is in front, because coming back is what fetches
  // the letter again.
  const comeBackTo = async (answer: unknown) => {
    await go(() => router.push('/notifications'))
    answers['GET /messages/1'] = answer
    await go(router.back)
  }
  // A passing failure leaves the fetched letter on screen; only a 404 takes it away. The order
  // counts, as the first check needs the letter still there.
  await comeBackTo(refusal(503, 'unavailable'))
  expect(isShown('제목1')).toBe(true)
  await comeBackTo(refusal(404, 'not_found'))
  expect([isShown('제목1'), hasButton('돌아가기')]).toEqual([false, true])
})

test('two readers’ reactions come one after the other, and only once', async () => {
  // The son is listed first but reacted a day later, so the friend's 👏 has to come before his 😄.
  const recipients = [
    { ...son, likedAt: day('3'), likedReaction: 'smile' },
    { ...friend, likedAt: day('2'), likedReaction: 'clap' },
  ]
  await open('id=1', [sent('1', { likedAt: day('3'), recipients })])
  await wait()
  const large = screen.getAllByText(/👏|😄/, { includeHiddenElements: true })
  expect(large.map(emoji => emoji.props.children)).toEqual(['👏', '😄'])
  await wait(3000)
  expect(isShown('👏')).toBe(false)

  // Only the title differs. The new title proves that the letter was fetched again, and the
  // missing 👏 that unchanged reactions don't replay.
  answers['GET /messages/1'] = { message: sent('1', { title: '바뀜', likedAt: day('3'), recipients }) }
  await go(() => router.push('/notifications'))
  await go(router.back)
  await wait()
  expect([isShown('바뀜'), isShown('👏')]).toEqual([true, false])
})

describe('editing', () => {
  test('takes all of the letter and nothing of an earlier draft, also after a share that failed', async () => {
    const kept = { deliveryMode: 'live_share', card: { event: 'birthday' }, handwrittenText: '손글씨' }
    const app = await open('id=1&mailbox=draft', [
      waiting('1', { ...kept, bodyHandEdited: true, aiOriginalBody: '초안' }),
    ])
    // Leaves a gift and a forwarding mark behind on purpose: if editing merged into the old draft
    // instead of replacing it, they would survive.
    useMessageStore.setState({ draft: { giftPackId: 'other' }, draftForwardId: '1' })
    await press('수정하기')
    expect(app.getPathname()).toBe('/message/compose')
    // Checked by itself, since `toMatchObject` would overlook a gift that is still there.
    expect(useMessageStore.getState().draft.giftPackId).toBeUndefined()
    expect(useMessageStore.getState()).toMatchObject({
      draft: { id: '1', title: '제목1', ...kept },
      draftAiOriginalBody: '초안',
      draftForwardId: null,
      draftSkipUnsavedPrompt: true,
      draftReturnTo: { editId: '1', pathname: '/(tabs)/calendar', params: { mailbox: 'draft' } },
    })
  })

  test('of a sealed letter waits for its code, which can then be seen again', async () => {
    const code = 'ABCDEFGHJKMNPQRSTVWX'
    await open('id=1', [waiting('1', { body: sealForSend({ title: '비밀', body: '속마음', code, hint: '생일' }) })])
    await press('수정하기')
    expect(getToast()?.message).toBe('봉인 코드로 먼저 편지를 열어 주세요')

    fireEvent.changeText(screen.getByLabelText(/코드/), code)
    await press(/열기/)
    await choose('봉인 코드 보기')
    expect(isShown(formatSealCode(code))).toBe(true)
    await press('확인했어요')
    await press('수정하기')
    // The draft gets the opened text, not the sealed body, while code and hint travel beside it in
    // `draftSeal`.
    expect(useMessageStore.getState()).toMatchObject({
      draft: { title: '비밀', body: '속마음' },
      draftSeal: { code, hint: '생일' },
    })
  })

  test('waits until deleted people are restored', async () => {
    const gone = [son, friend].map(person => ({ ...person, deleted: true }))
    // Only the son's restore has an answer. The friend's fails, and one failure is enough for the
    // whole step to be reported as failed.
    await open('id=1', [waiting('1', { recipients: gone })], { 'POST /recipients/son/restore': { recipient: son } })
    await press('다시 인연에 추가하기')
    expect(getToast()?.message).toMatch(/^다시 추가하지 못했어요/)

    answers['POST /recipients/friend/restore'] = { recipient: friend }
    // The letter has to come back without `deleted` people as well, or editing would stay closed.
    answers['GET /messages/1'] = { message: waiting('1') }
    await press('다시 인연에 추가하기')
    expect(getToast()?.message).toBe('준호 외 1명을 인연에 다시 추가했어요')
    expect(hasButton('수정하기')).toBe(true)
  })
})

test.each([
  ['수정하기', waiting('1')],
  ['다른 인연에게 보내기', sent('1')],
])('%s leads back to a letter that is being written, and leaves it as it is', async (button, letter) => {
  // The compose screen beneath holds this draft. Either button must return to it, and neither may
  // put the opened letter in its place.
  useMessageStore.setState({ draft: { body: '쓰던 글' } })
  const app = await open('id=1', [letter], {}, ['/message/compose'])
  await press(button)
  expect([app.getPathname(), useMessageStore.getState().draft]).toEqual(['/message/compose', { body: '쓰던 글' }])
})

describe('passing a letter on', () => {
  const copy = { message: waiting('2', { recipients: [friend], narrationStatus: 'done' }) }

  test('opens its copy in compose', async () => {
    const app = await open('id=1', [sent('1')], { 'POST /messages/1/forward': copy })
    await forwardTo('민수')
    // Some `timeout` must be set, but its length is left open.
    expect(requests).toContainEqual({
      call: 'POST /messages/1/forward',
      body: { recipientIds: ['friend'] },
      timeout: expect.anything(),
    })
    expect(app.getPathname()).toBe('/message/compose')
    expect(useMessageStore.getState()).toMatchObject({
      draft: { id: '2', narrationStatus: 'done' },
      draftForwardId: '2',
      draftSkipUnsavedPrompt: false,
    })
  })

  test('is offered for its reader, too, once their mistyped number is corrected', async () => {
    // Same id, but no longer the number in the letter's own record, so he counts as someone who
    // hasn't got it.
    const corrected = { ...son, phone: '01033335555' }
    await open('id=1', [sent('1')], { 'GET /recipients': { recipients: [corrected] } })
    await press('다른 인연에게 보내기')
    expect(screen.getByRole('checkbox', { name: son.name })).toBeTruthy()
  })

  test('drops a copy that comes when another letter has been begun', async () => {
    // An answer may be a function. This one takes five seconds, longer than the one that `press`
    // waits, so the copy is still on its way when the new draft begins.
    const late = () => new Promise(resolve => setTimeout(resolve, 5000, copy))
    await open('id=1', [sent('1')], { 'POST /messages/1/forward': late })
    await forwardTo('민수')
    useMessageStore.setState({ draft: { body: '쓰던 글' } })
    await go(() => router.push('/message/compose'))
    await wait(5000)
    expect(useMessageStore.getState().draft).toEqual({ body: '쓰던 글' })
    // The unwanted copy already exists on the server, so it has to be deleted there too.
    expect(requests.map(({ call }) => call)).toContain('DELETE /messages/2')
  })

  test('shares its link only after the warning was confirmed', async () => {
    await open('id=1', [sent('1')], { 'POST /messages/1/share-link': { url: 'u', text: '편지 u' } })
    // Declining comes first, so a single recorded call at the end proves that it shared nothing.
    for (const answer of ['그만둘게요', '공유할게요']) {
      await choose('이 편지 공유하기')
      await press(answer)
      await wait()
    }
    expect(jest.mocked(shareText).mock.calls).toEqual([['편지 u']])
  })

  // Both requests get the same refusal: a sealed letter is given its own reason, other failures
  // the general one.
  test.each([
    [refusal(400, 'sealed'), '봉인된 편지는 전달할 수 없어요', '봉인된 편지는 공유할 수 없어요'],
    [refusal(503, 'unavailable'), '전달 편지를 만들지 못했어요', '공유 링크를 만들지 못했어요'],
  ])('says why it failed: %j', async (answer, notForwarded, notShared) => {
    await open('id=1', [sent('1')], { 'POST /messages/1/forward': answer, 'POST /messages/1/share-link': answer })
    await forwardTo('민수')
    expect(getToast()?.message).toMatch(notForwarded)
    await press('공유하기')
    await press('공유할게요')
    await wait()
    expect(getToast()?.message).toMatch(notShared)
  })
})

// The landing isn't always the screen right beneath: from a notification, the list of
// notifications is passed over too.
test.each([
  ['a person’s page', 'id=1&from=person&personId=son', ['/people/add'], '/people/add'],
  ['a notification', 'id=1', ['/calendar', '/notifications'], '/calendar'],
  ['a push above a letter being written', 'id=1', ['/calendar', '/message/compose'], '/message/compose'],
  ['its address alone', 'id=1', [], '/calendar'],
])('deleting tells its failure, then leaves a letter opened from %s', async (_, query, beneath, landing) => {
  const app = await open(query, [sent('1')], {}, beneath)
  await choose('이 편지 삭제하기')
  expect(useSheetAlertStore.getState().current?.message).toMatch(/이미 받은 분의 편지함에는 남아요.$/)
  await confirm()
  // `DELETE /messages/1` has no answer yet, so the first try fails and the letter must stay.
  expect([getToast()?.message, isShown('제목1')]).toEqual([expect.stringMatching(/^삭제하지 못했어요/), true])

  answers['DELETE /messages/1'] = {}
  await choose('이 편지 삭제하기')
  await confirm()
  expect(app.getPathname()).toBe(landing)
})

test('a letter that waits is hidden once its writer knows that it still goes out, and leaves the screen', async () => {
  const app = await open('id=1&mailbox=scheduled', [waiting('1')], { 'PATCH /messages/1/private': {} })
  await choose('이 편지는 나만 보기')
  const { message, buttons } = useSheetAlertStore.getState().current ?? {}
  expect(message).toContain("기다리는 '제목1' 편지는 정한 때에 그대로 전해져요")
  expect(buttons?.map(({ text }) => text)).toEqual(['취소', '편지 삭제', '나만 보기'])
  expect(app.getPathname()).toBe('/receive/preview')
  await confirm()
  expect([app.getPathname(), app.getSearchParams()]).toEqual(['/calendar', { mailbox: 'scheduled' }])
})

test('a letter that waits can be kept without being sent, and its day is remembered', async () => {
  const held = waiting('1', { scheduledAt: null })
  await open('id=1&mailbox=scheduled', [waiting('1')], { 'PATCH /messages/1': { message: held } })
  await choose('이 편지 삭제하기')
  const { buttons = [] } = useSheetAlertStore.getState().current ?? {}
  // The quiet button isn't the last one, so `confirm` would press another.
  await go(() => void buttons.find(({ isQuiet }) => isQuiet)?.onPress?.())
  // The old day is sent in the plan although the letter in the answer has none.
  const plan = { deliveryMode: 'date', scheduledAt: day('1') }
  expect(requests.find(({ call }) => call === 'PATCH /messages/1')?.body).toMatchObject({ status: 'scheduled', plan })
  expect(getToast()?.message).toBe('보내지 않고 임시 편지함에 두었어요')
})

test('a hidden letter that nobody awaits leaves the screen at once, also with nothing beneath it', async () => {
  // A sent letter raises no alert here, unlike a waiting one, so no `confirm` follows.
  const app = await open('id=1&mailbox=sent', [sent('1')], { 'PATCH /messages/1/private': {} })
  await choose('이 편지는 나만 보기')
  expect([app.getPathname(), app.getSearchParams()]).toEqual(['/calendar', { mailbox: 'sent' }])
})

test('a letter on which a paper is tried offers nothing but that paper', async () => {
  // This letter could otherwise be edited, so the missing button is due to `paper` alone.
  await open('id=1&paper=grid', [waiting('1')])
  expect(['닫기', '수정하기', '별 편지함에 담기'].map(hasButton)).toEqual([true, false, false])
})
