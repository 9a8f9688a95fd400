/*
 * Runs the page on which somebody is added or changed against a table of backend answers, and
 * checks what is written, where the user ends up and which toast or question appears. `open` puts
 * the page on top of another screen, so that closing it leads somewhere that can be told by its
 * path. Answers given as functions are worked out at each request, which lets a test change what
 * the backend holds while the page is open. `BareForm` runs the form alone and hands it out
 * through `form`. Stores outlive a test, so what one leaves behind is reset after it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { type PersonForm, usePersonForm } from '@/components/people/form/usePersonForm'
import { authenticateDevice } from '@/device/security/authentication'
import { appBecomes } from '@/device/testing'
import type { Recipient } from '@/domain/records/people/recipient'
import AddRecipient from '@/routes/people/add'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { useMessageStore } from '@/stores/letters/message'
import { markLeavingSendFlow } from '@/stores/letters/sendFlow'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')

const jisu = {
  id: '1',
  name: '지수',
  relation: '친구',
  gender: 'female',
  tone: 'casual',
  avatarUrl: null,
  gallery: [],
  anniversaries: [],
  notes: ['커피'],
} satisfies Recipient
const minsu = { ...jisu, id: '2', name: '민수' }

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * `getAllByRole` throws when nothing matches, so a missing button fails the test here instead of
 * being passed over. The second that follows lets requests and sheets settle.
 */
const press = async (name: string | RegExp, role: 'button' | 'radio' | 'tab' = 'button') => {
  // A sheet comes after the page that it lies on.
  for (const found of screen.getAllByRole(role, { name }).slice(-1)) fireEvent.press(found)
  await wait()
}
/**
 * The name is typed in a sheet of its own, and reaches the form with its 확인 button.
 */
const writeName = async (name: string) => {
  await press(/^이름 /)
  fireEvent.changeText(screen.getByPlaceholderText('이름 또는 호칭'), name)
  await press('확인')
}

/**
 * Replaced by each `open`. Tests use it to see or alter the list of people as the page has it,
 * without a request.
 */
let cache: QueryClient
let form: PersonForm
/** Whom that form is about. */
let noted: Recipient = jisu
let requests: ReturnType<typeof answerRequests>
/**
 * Filters anew at each call, because the record keeps growing as requests are made. Reads are left
 * out, so a test isn't bound to how often the page loads something.
 */
const writes = () => requests.filter(({ call }) => !call.startsWith('GET'))

/** A form without its fields, for what other parts of the page bring in. */
function BareForm() {
  form = usePersonForm({ id: '1' }, noted)
  return null
}

/**
 * The given answers are spread last, so a test can replace the default list of two people. Without
 * retries a refused request fails at once, and with an infinite `staleTime` a query isn't read
 * again by default merely because another screen mounts.
 */
async function open(path: string, answers: Record<string, unknown> = {}, below = '/people/pick-contact') {
  requests = answerRequests({ 'GET /recipients': { recipients: [jisu, minsu] }, ...answers })
  cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false, staleTime: Infinity } } })
  useAuthStore.setState({ token: 'token' })
  const app = renderRouter({
    // The screens that render nothing are there as destinations: the tests only compare their
    // paths.
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
      </QueryClientProvider>
    ),
    '(tabs)/index': () => null,
    '(tabs)/people': () => null,
    '(tabs)/calendar': () => null,
    'people/pick-contact': () => null,
    'people/bare': BareForm,
    'people/add': AddRecipient,
    'memorial/[id]': () => null,
  })
  // The order matters: the screen below has to be in the stack before the page, or closing the
  // page would not lead back to it.
  act(() => router.push(below as never))
  act(() => router.push(path as never))
  await wait()
  return app
}

// An alert left in the queue, or a view still unlocked, would otherwise change what the next test
// finds.
afterEach(() => {
  noted = jisu
  usePrivateViewStore.getState().clear()
  useSheetAlertStore.setState({ current: null, queue: [] })
})

test('a name that is taken is told without a request, and a failed save keeps all that was typed', async () => {
  // A mock, so that the same route can refuse the first save and accept the second.
  const add = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const app = await open('/people/add', { 'POST /recipients': add })
  await press('여자', 'radio')
  // The spaces around the name are dropped before it is compared, so ' 지수 ' meets the 지수 already
  // listed and no request goes out.
  await writeName(' 지수 ')
  await press('추가하기')
  expect(getToast()).toMatchObject({ variant: 'error', message: expect.stringContaining('(지수)') })
  expect(writes()).toEqual([])

  await writeName('새봄')
  await press('추가하기')
  expect(useSheetAlertStore.getState().current?.title).toBe('실패')
  expect(app.getPathname()).toBe('/people/add')

  add.mockReturnValue({ recipient: { ...jisu, id: '3' } })
  await press('추가하기')
  // Nothing was typed between the two saves, so the same name in both bodies shows that the form
  // outlived the failure.
  expect(writes().map(({ body }) => body)).toEqual(Array(2).fill(expect.objectContaining({ name: '새봄' })))
  expect(app.getPathname()).toBe('/people')
  expect(app.getSearchParams()).toMatchObject({ focus: '3' })
})

test.each([
  ['', '/people'],
  ['&vp=1', '/people'],
  ['&from=death-notice', '/people/pick-contact'],
  ['&from=compose&vp=1', '/'],
  ['&from=letter', '/people/pick-contact'],
])('after adding%s comes %s', async (params, path) => {
  // The draft starts with 민수 alone. Only the row with `from=compose` puts the new person in front
  // of him, giving ['1', '2']; in the other rows the draft stays ['2'].
  useMessageStore.getState().setDraft({ recipients: [minsu] })
  const app = await open(`/people/add?cName=새봄&cGender=female${params}`, { 'POST /recipients': { recipient: jisu } })
  await press('추가하기')
  expect(app.getPathname()).toBe(path)
  const isForLetter = params.includes('compose')
  expect(useMessageStore.getState().draft.recipients?.map(({ id }) => id)).toEqual(isForLetter ? ['1', '2'] : ['2'])
})

describe('whoever answers a letter is led back to it', () => {
  const phone = '01077778888'
  const CHILD = { birthdate: '2020-05-05', createdAt: '2026-01-01T00:00:00Z' }
  // Opens the page as a letter's reply link does, with `known` as the only person listed. An added
  // person gets the id 3 and a changed one keeps 1, so the `to` of the final address tells which
  // of the two the reply goes to.
  const answering = async (name: string, known: Recipient, senderId = 'stranger', cPhone = phone) => {
    const app = await open(`/people/add?cName=${name}&cPhone=${cPhone}&cGender=female&from=reply&letterId=7`, {
      'GET /recipients': { recipients: [known] },
      'GET /memorials/7': { memorial: { id: '7', fromName: name, senderId } },
      'POST /recipients': { recipient: { ...jisu, id: '3' } },
      'PATCH /recipients/1': { recipient: { ...jisu, phone } },
    })
    await press('친구', 'radio')
    await press('추가하고 편지 쓰기')
    return app
  }

  test.each([
    ['once a stranger is added', jisu, '3', ['POST /recipients']],
    ['where another device has added them by another name', { ...jisu, phone }, '1', []],
    ['where a child is noted with their number', { ...jisu, phone, ...CHILD }, '3', ['POST /recipients']],
  ])('%s', async (_, known, to, calls) => {
    // Passing undefined brings in the default sender, 'stranger'. Only the row that expects '1'
    // has a letter whose sender is the listed person, and there nothing is written at all.
    const app = await answering('새봄', known, to === '1' ? '1' : undefined)
    expect([app.getPathname(), app.getSearchParams()]).toEqual(['/memorial/7', { id: '7', reply: '1', to }])
    expect(writes().map(({ call }) => call)).toEqual(calls)
  })

  // The last column lists the bodies that are written. Denying it leaves the user on the page with
  // nothing sent, while confirming it changes the listed person instead of adding a second one,
  // even over another number noted before.
  test.each([
    ['이름만 같아요', jisu, phone, '/people/add', []],
    ['맞아요', jisu, phone, '/memorial/7', [{ phone }]],
    ['맞아요', { ...jisu, phone: '01099990000' }, phone, '/memorial/7', [{ phone }]],
    // A daughter abroad, whose account has no number, while her old one is still noted.
    ['맞아요', { ...jisu, phone: '01099990000' }, '', '/memorial/7', [{ letterId: '7' }]],
  ])('after saying whether a namesake wrote it: %s', async (choice, known, cPhone, path, changes) => {
    const app = await answering(jisu.name, known, undefined, cPhone)
    // The question is read from the store and answered through its button's own handler. It is
    // awaited within `act`, because the handler may go on to send a request.
    const { title, buttons = [] } = useSheetAlertStore.getState().current ?? {}
    expect(title).toBe('지수님은 이미 인연에 있어요')
    await act(async () => buttons.find(({ text }) => text === choice)?.onPress?.())
    await wait()
    expect([app.getPathname(), writes().map(({ body }) => body)]).toEqual([path, changes])
  })
})

test('a mother is spoken to politely, unless the user picks otherwise', async () => {
  await open('/people/add?cName=엄마&cGender=female', { 'POST /recipients': { recipient: jisu } })
  // Nobody has touched the tone yet: it follows from the name 엄마 in the address. The later pick
  // has to be sent with `isToneChosen`, along with the tone itself.
  expect(screen.getByRole('radio', { name: '해요체' })).toBeChecked()
  await press('반말체', 'radio')
  expect(screen.getByRole('radio', { name: '반말체' })).toBeChecked()
  await press('추가하기')
  expect(writes()[0]?.body).toMatchObject({ tone: 'casual', isToneChosen: true })
})

test.each([
  ['저장 안 함', []],
  ['저장하기', ['PATCH /recipients/1']],
])('whoever leaves with unsaved changes is asked: %s', async (choice, calls) => {
  const app = await open('/people/add?id=1', { 'PATCH /recipients/1': { recipient: jisu } })
  await press('해요체', 'radio')
  await press(/뒤로가기/)
  // Going back is held up by the question, so the page is still there. Both answers then close it,
  // and only 저장하기 writes.
  expect(app.getPathname()).toBe('/people/add')
  await press(choice)
  expect(writes().map(({ call }) => call)).toEqual(calls)
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('what another device has changed is no change of the user’s, and isn’t taken back', async () => {
  let notes = ['커피']
  // This first page leaves the list with 커피 alone in the cache. The page pushed next therefore
  // starts from outdated notes and gets the newer ones while it is open.
  await open('/people/add', {
    'GET /recipients': () => ({ recipients: [{ ...jisu, notes }] }),
    'PATCH /recipients/1': { recipient: jisu },
  })
  notes = ['고양이', '커피']
  act(() => router.push('/people/add?id=1'))
  await wait()
  // The notes have changed under the form, yet there is nothing to save. The later save then sends
  // the newer notes along with the tone.
  expect(screen.getByRole('button', { name: '저장하기' })).toBeDisabled()
  await press('해요체', 'radio')
  await press('저장하기')
  expect(writes()[0]?.body).toMatchObject({ tone: 'soft', notes })
})

test('someone whom another device has just added is not called missing while the list is read', async () => {
  let answer = () => {}
  const read = jest.fn<unknown, []>(() => ({ recipients: [minsu] }))
  await open('/people/add', { 'GET /recipients': read })
  // The second read is held open until `answer` is called. Meanwhile the cached list has only 민수,
  // which is the moment when 지수 could wrongly be called missing.
  read.mockReturnValue(new Promise(resolve => (answer = () => resolve({ recipients: [jisu, minsu] }))))
  act(() => router.push('/people/add?id=1'))
  await wait()
  expect(screen.queryByText(/찾을 수/)).toBeNull()
  await act(async () => answer())
  await wait()
  expect(screen.getByRole('heading', { name: '지수' })).toBeOnTheScreen()
})

test('what another device changes while the page is open stays, in the same lists too', async () => {
  const days = [{ id: 'a', label: '처음 만난 날', date: '2019-05-21' }]
  let listed: Recipient = { ...jisu, notes: ['커피', '차'], anniversaries: days }
  await open('/people/add?id=1&tab=memo', {
    'GET /recipients': () => ({ recipients: [listed] }),
    'PATCH /recipients/1': { recipient: jisu },
  })
  await press('차')
  await press('삭제')
  await press(/^메모 추가/)
  fireEvent.changeText(screen.getByLabelText('메모'), '고양이')
  await press('추가하기')
  // The save merges three states. The page opened with 커피 and 차; the user removed 차 and added 고양이;
  // the other device added 수영, a number and removed the anniversary. The result is 고양이, 수영, 커피,
  // with the number kept and no anniversary.
  listed = { ...jisu, phone: '01012345678', notes: ['수영', '커피', '차'], anniversaries: [] }
  await press('저장하기')
  expect(writes()[0]?.body).toMatchObject({
    phone: '01012345678',
    notes: ['고양이', '수영', '커피'],
    anniversaries: [],
  })
})

test('changes to someone whom another device has deleted can bring them back', async () => {
  let recipients = [jisu]
  const app = await open('/people/add?id=1', {
    'GET /recipients': () => ({ recipients }),
    'POST /recipients/1/restore': () => {
      // The person has to be listed again from here on, since the save that follows the restoring
      // may read the list once more.
      recipients = [jisu]
      return { recipient: jisu }
    },
    'PATCH /recipients/1': { recipient: jisu },
  })
  await press('해요체', 'radio')
  recipients = []
  await press('저장하기')
  expect(writes()).toEqual([])
  // `current` is held before `shift` takes the question out of the store, so its button can still
  // be pressed afterwards.
  const { current, shift } = useSheetAlertStore.getState()
  shift()
  act(() => current?.buttons.find(({ text }) => text === '다시 추가하기')?.onPress?.())
  await wait()
  // The restoring comes first, and the change that was waiting follows as a second request.
  expect(writes()).toMatchObject([{ call: 'POST /recipients/1/restore' }, { body: { tone: 'soft' } }])
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('changes to someone who was hidden meanwhile can still be saved, by whoever may see them', async () => {
  // The two results are used up in order: the first save is stopped by the cancelled check and
  // writes nothing, the second unlocks the view and then sends the change.
  jest.mocked(authenticateDevice).mockResolvedValueOnce('cancelled').mockResolvedValueOnce('ok')
  const app = await open('/people/add?id=1', {
    'PATCH /recipients/1': { recipient: jisu },
    'POST /me/private-view/unlock': { token: 'key' },
  })
  await press('해요체', 'radio')
  // Brings about what hiding somebody leaves behind: an entry among the hidden, and a list without
  // them.
  act(() => usePrivateViewStore.getState().addHidden({ kind: 'recipient', id: '1', title: '', sub: '' }))
  act(() => cache.setQueryData(['recipients'], [minsu]))
  await press('저장하기')
  expect(writes()).toEqual([])
  await press('저장하기')
  expect(writes().map(({ call }) => call)).toEqual(['POST /me/private-view/unlock', 'PATCH /recipients/1'])
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('memories are sent once, however often the button is pressed', async () => {
  let answer = (_: unknown) => {}
  const app = await open('/people/bare', {
    'PATCH /recipients/1': { recipient: jisu },
    'DELETE /recipients/1/letter-memory/m': () => new Promise(resolve => (answer = resolve)),
  })
  act(() => form.setMemoryEdits({ deletedIds: ['m'], edits: {} }))
  act(() => form.submit())
  await wait()
  expect(form).toMatchObject({ isSaving: true, hasChanges: true })
  act(() => form.submit())
  await act(async () => answer(refusal(500, 'broken')))
  await wait()
  // One change of the person and one deletion: the second `submit` has added neither. The refused
  // deletion is told in a toast, but the page closes all the same.
  expect(writes()).toHaveLength(2)
  expect(getToast()?.message).toContain('기억 메모 일부를 저장하지 못했어요')
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('a page that was saved beneath another screen closes itself and not that one', async () => {
  let answer = () => {}
  // The answer is kept back until another screen lies on top, so that the save ends while its page
  // is covered.
  const app = await open('/people/add?id=1', {
    'PATCH /recipients/1': () => new Promise(resolve => (answer = () => resolve({ recipient: jisu }))),
  })
  await press('해요체', 'radio')
  await press('저장하기')
  act(() => router.push('/people/bare' as never))
  await act(async () => answer())
  await wait()
  expect(app.getPathname()).toBe('/people/bare')
  // Going back passes over the saved page and lands on the screen below it, which shows that the
  // page has left the stack.
  act(() => router.back())
  await wait()
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('what was changed beneath a letter is saved when its sending takes the page along', async () => {
  const app = await open('/people/add?id=1', { 'PATCH /recipients/1': { recipient: jisu } })
  await press('해요체', 'radio')
  act(() => {
    // The mark has to be set before the page is dismissed. The change is then saved by a single
    // request, with no question to answer on the way.
    markLeavingSendFlow()
    router.dismissTo('/(tabs)')
  })
  await wait()
  expect(writes()).toHaveLength(1)
  expect(app.getPathname()).toBe('/')
})

// The tab needn't be named by `tab`: `focusNote` alone opens the notes, and `go=style` wins over
// `tab=memory`.
test.each([
  ['', '소개'],
  ['&tab=album', '앨범'],
  ['&tab=memory&go=style', '말투'],
  ['&focusNote=커피', '메모'],
])('the page opened with%s begins with %s', async (params, tab) => {
  await open(`/people/add?id=1${params}`)
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(tab)
})

/**
 * Says that the person hasn't installed the app. Tests that need another state spread it and
 * replace the `status`.
 */
const INVITE = { status: 'not_installed', channels: { share: true }, lastInvite: {}, to: {}, preview: { share: {} } }

// The address names the letters tab in every row, so it is `go` alone that leads elsewhere. The
// second column is a text that can be seen once the page has got there.
test.each([
  ['phone', '확인'],
  ['photo', '색상 선택'],
  ['anniversary', '결혼기념일'],
  ['birthdate', '완료'],
  ['memo', '추가하기'],
  ['invite', '공유하기'],
])('the page opened for %s leads there by itself', async (go, button) => {
  await open(`/people/add?id=1&tab=letters&go=${go}`, { 'GET /recipients/1/invite': INVITE })
  await wait()
  expect(screen.getByText(button)).toBeOnTheScreen()
})

test('a number that is asked for at the top is saved beneath it, and letters that waited for one are brought up', async () => {
  // A scheduled letter by date that has no date yet. Saving a number is what brings it up in the
  // toast.
  const draft = { id: 'a', status: 'scheduled', deliveryMode: 'date', recipients: [jisu] }
  await open('/people/add?id=1&tab=letters', {
    'GET /recipients/1/invite': { ...INVITE, status: 'no_contact' },
    'GET /messages': { messages: [draft] },
    'PATCH /recipients/1': { recipient: { ...jisu, phone: '01012345678' } },
  })
  await press(/등록하기/)
  // Ten digits, where eleven are needed, so the button is disabled and says that one is missing.
  // The next entry is complete: its +82 becomes a 0, and 01012345678 is saved.
  fireEvent.changeText(screen.getByLabelText('휴대폰번호'), '010-1234-567')
  expect(screen.getByRole('button', { name: '휴대폰번호가 한 자리 모자라요' })).toBeDisabled()
  fireEvent.changeText(screen.getByLabelText('휴대폰번호'), '+82 10-1234-5678')
  await press('확인')
  await press('저장하기')
  expect(writes()[0]?.body).toMatchObject({ phone: '01012345678' })
  expect(getToast()?.message).toContain('써 둔 편지의 날짜를 정해 주세요')
})

test.each([
  [{ type: 'field', field: 'birthdate' }, '소개', '완료'],
  [{ type: 'field', field: 'notes' }, '메모', '추가하기'],
  [{ type: 'album' }, '앨범', '저장하기'],
])('the proposal %j is taken up', async (action, tab, button) => {
  const actions = [{ kind: 'proposal', title: '제안', action: { ...action, label: '해보기' } }]
  await open('/people/add?id=1&tab=letters', { 'GET /recipients/1/next-actions': { actions } })
  await press(/해보기/)
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(tab)
  expect(screen.getByText(button)).toBeOnTheScreen()
})

test('what was done meanwhile on another screen is proposed no longer', async () => {
  const proposal = (kind: string) => ({ kind, title: kind, action: { type: 'album', label: '해보기' } })
  let actions = [proposal('편지 읽기'), proposal('사진 담기')]
  await open('/people/add?id=1', { 'GET /recipients/1/next-actions': () => ({ actions }) })
  act(() => router.push('/people/bare' as never))
  // Changed while the page is covered, so only a new read on the way back can bring it in.
  // `getByRole` also fails if both proposals are still offered.
  actions = actions.slice(1)
  act(() => router.back())
  await wait()
  expect(screen.getByRole('button', { name: /해보기/ })).toHaveAccessibleName(/^사진 담기/)
})

test('memories are changed with the next save, and one that was reworded before it was deleted is only deleted', async () => {
  const memories = [
    { id: 'a', text: '수영을 배운다' },
    { id: 'b', text: '차를 마신다' },
  ]
  await open('/people/add?id=1&tab=memory', {
    'GET /recipients/1/letter-memory': { enabled: true, learning: 'idle', memories },
    'PATCH /recipients/1': { recipient: jisu },
    'DELETE /recipients/1/letter-memory/a': {},
    'PATCH /recipients/1/letter-memory/b': {},
  })
  // Both memories are reworded first. The first one is then listed by its new words, which is why
  // it is pressed by them below.
  for (const { text } of memories) {
    await press(text)
    fireEvent.changeText(screen.getByLabelText('편지에서 기억해 둔 것'), `${text}고 한다`)
    await press('고치기')
  }
  await press('수영을 배운다고 한다')
  await press('지우기')
  expect(writes()).toEqual([])
  await press('저장하기')
  // The person is written first, then the deletion, then the rewording. Memory a has no PATCH, as
  // its new words went with it.
  expect(writes().map(({ call }) => call)).toEqual([
    'PATCH /recipients/1',
    'DELETE /recipients/1/letter-memory/a',
    'PATCH /recipients/1/letter-memory/b',
  ])
})

test('what is chosen in the menu waits until it has gone; whoever is deleted takes the page along', async () => {
  const listed = { ...jisu, phone: '01012345678' }
  const app = await open('/people/add?id=1', {
    'GET /recipients': { recipients: [listed] },
    'DELETE /recipients/1': {},
  })
  await press('해요체', 'radio')
  await press('더보기')
  // Pressed without `press`, which would wait a second: the test has to see the moment at which
  // the menu is still closing and no question is up yet.
  fireEvent.press(screen.getByRole('button', { name: '지수가 보내는 편지 차단하기' }))
  expect(useSheetAlertStore.getState().current).toBeNull()
  await wait()
  expect(useSheetAlertStore.getState().current?.title).toBe('발신인 차단')

  await press('더보기')
  await press('지수와의 인연 삭제하기')
  await press('취소')
  await press('더보기')
  await press('지수와의 인연 삭제하기')
  expect(screen.getByText('지수님을 목록에서 지울까요?')).toBeOnTheScreen()
  await press('삭제')
  // The tone was changed too, but no PATCH is sent and nothing is asked about it: the deletion
  // closes the page over its unsaved changes.
  expect(writes().map(({ call }) => call)).toEqual(['DELETE /recipients/1'])
  expect(app.getPathname()).toBe('/people/pick-contact')
})

test('the question before a deletion leads to the letters that would still go out', async () => {
  const listed = { ...jisu, phone: '01012345678' }
  // Dated far ahead, so that it still counts as waiting whatever the clock says.
  const waiting = {
    id: 'm',
    title: '생일',
    status: 'scheduled',
    scheduledAt: '2099-01-01T00:00:00Z',
    recipients: [listed],
  }
  const app = await open('/people/add?id=1', {
    'GET /recipients': { recipients: [listed] },
    'GET /messages': { messages: [waiting] },
  })
  await press('더보기')
  await press('지수와의 인연 삭제하기')
  await press('보낼 편지 보기')
  expect(app.getPathname()).toBe('/calendar')
  expect(writes()).toEqual([])
})

test('whoever is hidden stays listed until their page has gone, which asks for its changes first', async () => {
  usePrivateViewStore.getState().setEnabled(true)
  const app = await open('/people/add?id=1', { 'PATCH /recipients/1/private': {} })
  const listed = () => cache.getQueryData<Recipient[]>(['recipients'])?.map(({ id }) => id)
  await press('해요체', 'radio')
  await press('더보기')
  await press('지수는 나만 보기')
  expect(screen.getByText('수정한 내용을 저장할까요?')).toBeOnTheScreen()
  // Hiding has been chosen, but the list keeps both people while the question is open. Only once
  // the page has closed is 지수 taken out.
  expect(listed()).toEqual(['1', '2'])
  await press('저장 안 함')
  expect(app.getPathname()).toBe('/people/pick-contact')
  expect(listed()).toEqual(['2'])
})

test('a link to someone else in the same place takes no change along', async () => {
  await open('/people/add?id=1', { 'PATCH /recipients/1': { recipient: jisu } })
  await press('해요체', 'radio')
  act(() => router.navigate('/people/add?id=2'))
  await wait()
  expect(screen.getByRole('radio', { name: '해요체' })).not.toBeChecked()
  // The change is saved for the person it was made to, as the name in the body shows, and the form
  // for 민수 starts from his own tone.
  expect(writes()).toMatchObject([{ call: 'PATCH /recipients/1', body: { name: '지수', tone: 'soft' } }])
})

describe('a private person’s page that was locked while the user was away', () => {
  // The cancelled result is queued before the return, because the page asks for the unlocking as
  // soon as the app is active. Clearing the store in the background is what locks the view.
  const leaveAndReturn = async () => {
    jest.mocked(authenticateDevice).mockResolvedValueOnce('cancelled')
    await appBecomes('background')
    act(() => usePrivateViewStore.getState().clear())
    await appBecomes('active')
    await wait()
  }
  const openPrivate = () => {
    // The view has to be unlocked before the page opens, so that it shows the private person from
    // the start.
    usePrivateViewStore.getState().setToken('key', 1800)
    const answers = {
      'GET /recipients': { recipients: [{ ...jisu, isPrivate: true }] },
      'POST /me/private-view/unlock': { token: 'key' },
    }
    return open('/people/add?id=1', answers)
  }

  test('closes when it stays locked', async () => {
    const app = await openPrivate()
    await leaveAndReturn()
    expect(app.getPathname()).toBe('/people/pick-contact')
  })

  test('keeps what is being typed', async () => {
    const app = await openPrivate()
    await press(/^이름 /)
    // Not confirmed yet, so the form itself has no change. The text lives in the open sheet alone,
    // and even so it keeps the page from closing.
    fireEvent.changeText(screen.getByPlaceholderText('이름 또는 호칭'), '지수 언니')
    await leaveAndReturn()
    expect(app.getPathname()).toBe('/people/add')
    jest.mocked(authenticateDevice).mockResolvedValueOnce('ok')
    await press('보기 켜기')
    expect(screen.getByDisplayValue('지수 언니')).toBeOnTheScreen()
  })

  test('keeps what was typed until it is unlocked', async () => {
    const app = await openPrivate()
    await press('해요체', 'radio')
    await leaveAndReturn()
    expect(app.getPathname()).toBe('/people/add')
    jest.mocked(authenticateDevice).mockResolvedValueOnce('ok')
    await press('보기 켜기')
    expect(screen.queryByText('보기 켜기')).toBeNull()
    expect(screen.getByRole('radio', { name: '해요체' })).toBeChecked()
  })
})

const days = (label: string) => [{ id: 'a', label, date: '2020-02-05' }]

// 장례식 is only taken as a sign of a death, so the alert offers 아니에요 to deny it. 기일 says it
// outright, and that button is left out.
test.each([
  ['장례식', '“장례식”을 지수의 기일로 알고 있어요', ['닫기', '편지 보기', '아니에요']],
  ['기일', '기다리던 편지 1통은 보내지 않고 간직할게요', ['닫기', '편지 보기']],
])(
  'who notes %s with somebody hears at once that letters are kept, and may deny what is only guessed',
  async (...row) => {
    const [label, title, buttons] = row
    const person = { ...jisu, anniversaries: days(label) }
    const letter = { id: 'm', status: 'scheduled', scheduledAt: '2099-01-01T00:00:00Z', recipients: [jisu] }
    await open('/people/bare', {
      'GET /messages': { messages: [letter] },
      'PATCH /recipients/1': { recipient: person },
    })
    act(() => form.change({ anniversaries: person.anniversaries }))
    act(() => form.submit())
    await wait()
    const { current } = useSheetAlertStore.getState()
    expect([current?.title, current?.buttons.map(({ text }) => text)]).toEqual([title, buttons])
  },
)

test.each([
  ['divorced', '전처', ['닫기', '편지 보기', '믿는 사람 보기']],
  ['noted as a wife by mistake', '어머니', undefined],
])('of somebody %s, who was entrusted with much: %s', async (_, relation, buttons) => {
  const wife = { ...jisu, relation: '배우자', linked: true }
  // Has to be set before `open`, as `BareForm` reads it when it renders.
  noted = wife
  const letter = {
    id: 'm',
    title: '먼 훗날',
    status: 'scheduled',
    scheduledAt: '2099-01-01T00:00:00Z',
    recipients: [wife],
  }
  await open('/people/bare', {
    'GET /recipients': { recipients: [wife, minsu] },
    'GET /messages': { messages: [letter] },
    'GET /legacy': { legacy: { willReaders: ['1'], vaultReaders: [] } },
    'PATCH /recipients/1': { recipient: { ...wife, relation } },
  })
  act(() => form.change({ relation }))
  act(() => form.submit())
  await wait()
  // Turning a wife into 전처 brings up both the waiting letter and the access to the will. Turning
  // her into 어머니 raises no alert, so there are no buttons to read and the result is undefined.
  expect(useSheetAlertStore.getState().current?.buttons.map(({ text }) => text)).toEqual(buttons)
})

test.each([
  ['of a friend, letters are awaited', [], '지수의 편지가 오면\n이 자리에 차곡차곡 쌓여요'],
  ['of the dead, none is', days('기일'), '지수의 편지는\n이 자리에 간직해요'],
])('%s', async (_, anniversaries, line) => {
  await open('/people/add?id=1&tab=letters', {
    'GET /recipients': { recipients: [{ ...jisu, anniversaries }] },
    'GET /messages': { messages: [] },
    'GET /memorials': { memorials: [] },
    'GET /me/stars': { stars: [] },
  })
  expect(screen.getByText(line)).toBeOnTheScreen()
})

test('a page names the words by which somebody is taken for dead, until that is denied', async () => {
  let person: Recipient = { ...jisu, anniversaries: days('장례식') }
  await open('/people/add?id=1', {
    'GET /recipients': () => ({ recipients: [person] }),
    'PATCH /recipients/1': () => {
      // The list is answered from the same variable, so a later read agrees with the denial.
      person = { ...person, notTheirDeath: ['장례식'] }
      return { recipient: person }
    },
  })
  expect(screen.getByText('“장례식”을 지수의 기일로 알고 편지를 간직해요')).toBeOnTheScreen()
  await press('아니에요')
  // The denial is sent at once, without the save button, and carries nothing but the denied words.
  expect(writes().map(({ body }) => body)).toEqual([{ notTheirDeath: ['장례식'] }])
  expect(screen.queryByText(/기일로 알고/)).toBeNull()
})
