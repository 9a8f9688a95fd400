/*
 * Drives the real compose screen in a test router, with requests answered from tables and time
 * moved on by hand. openApp builds the app and starts a new record of requests; visit puts a draft
 * in the store and goes to the screen; open does both. The tests press what a user would, then
 * compare the recorded requests, the route, the toast or alert, the draft and the autosave. The
 * stores outlive a test, so they are reset before each one. sent and cache belong to the latest
 * openApp, though some tests replace sent halfway to change the answers.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderHook, renderRouter, screen } from 'expo-router/testing-library'
import type { PropsWithChildren } from 'react'
import { ComposeSheetHost } from '@/components/compose/menu/ComposeSheetHost'
import { pickForAlbum } from '@/components/media/pickForAlbum'
import { sealForSend } from '@/components/seal/sealing'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import { SheetAlertHost } from '@/components/shell/SheetAlertHost'
import { speak } from '@/components/voice/testing'
import { documents } from '@/device/storage/documents'
import { systemAlert } from '@/device/system/systemAlert'
import { fingerprint } from '@/domain/delivery/letterRecord'
import type { User } from '@/domain/records/account/user'
import type { Attachment } from '@/domain/records/letters/media'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { encodeAutosave } from '@/formats/composeAutosave'
import Compose from '@/routes/message/compose'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { clearComposeAutosave, unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { type DraftCompanions, useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { dismissToast, getToast } from '@/stores/notices/toast'

// Everything but the reading of a file stays real.
jest.mock('@/device/storage/files', () => ({
  ...jest.requireActual('@/device/storage/files'),
  // The voice test expects this very text in the body of its request.
  fileInBase64: async () => 'c291bmQ=',
}))
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert')
jest.mock('@/device/media/photo', () => ({ photoInBase64: async () => 'seen' }))
jest.mock('@/components/media/pickForAlbum')

/**
 * Cast because just the fields that these tests need are filled in.
 */
const jisu = { id: '1', name: '지수', relation: '친구' } as Recipient
const doyun = { id: '2', name: '도윤', relation: '아들' } as Recipient
const photo = { id: 'p', type: 'photo', url: 'https://api.test/uploads/p.jpg' } as Attachment
/**
 * The id in this answer is why later requests go to /messages/a.
 */
const SAVED = { message: { id: 'a' } }
/**
 * A stored letter that already has its day; tests of editing start from it.
 */
const DATED: ComposeDraft = {
  id: 'a',
  body: '생일 축하해',
  recipients: [jisu],
  status: 'scheduled',
  deliveryMode: 'scheduled_share',
  scheduledAt: '2030-01-01T00:00:00.000Z',
}
/**
 * The side state with which the tests open a stored letter as an edit.
 */
const AS_EDIT = { draftSkipUnsavedPrompt: true }

/**
 * Called anew at each use, since a state that was read earlier would not show later changes.
 */
const store = useMessageStore.getState
const alert = () => useSheetAlertStore.getState().current
/**
 * Three steps of 500 ms make 1.5 seconds of fake time. Each step has its own act, so work that is
 * started by the renders of one step can run in the next.
 */
const wait = async (times = 3) => {
  for (let i = 0; i < times; i++) await act(() => jest.advanceTimersByTimeAsync(500))
}
/**
 * Fails by itself when nothing has the role and name, as getAllByRole throws. Waiting afterwards
 * lets requests and sheets settle before the next step.
 */
const press = async (name: string, role = 'button') => {
  // What lies on top comes last.
  const [top] = screen.getAllByRole(role, { name }).reverse()
  if (top) fireEvent.press(top)
  await wait()
}
/**
 * Leaves the editor open and the text unconfirmed; write goes on to confirm it.
 */
const type = async (text: string) => {
  await press('내용 쓰기')
  fireEvent.changeText(screen.getByLabelText('내용'), text)
}
const write = async (text: string) => {
  await type(text)
  await press('저장')
}
/**
 * Without a choice this is just the back button, for cases in which no question is expected.
 */
const leave = async (choice?: string) => {
  await press('쓰기로 뒤로가기')
  if (choice) await press(choice)
}

/**
 * Reassigned whenever answerRequests is called again; from then on it lists only the requests made
 * since.
 */
let sent: ReturnType<typeof answerRequests>
let cache: QueryClient
/**
 * The dot stands for the slash. Reading and AI requests are left out, so the tests can compare the
 * full list of writes.
 */
const writes = () => sent.filter(({ call }) => /^(POST|PATCH|DELETE) .messages/.test(call))
const calls = () => writes().map(({ call }) => call)
/**
 * The body of the last such request, or undefined if there was none.
 */
const asked = (what: string) => sent.findLast(({ call }) => call === `POST /ai/${what}`)?.body

// The stationery given here is what the first test expects to find in the saved letter.
beforeEach(() => {
  useAuthStore.setState({ token: 'token', user: { id: 'me', name: '민준', stationery: 'aged' } as User })
  store().clearDraft()
  clearComposeAutosave()
  useComposeSheetStore.setState(useComposeSheetStore.getInitialState())
  useSheetAlertStore.setState({ current: null, queue: [] })
  dismissToast()
})

/**
 * The given answers are spread last, so they replace the defaults for the same route.
 */
function openApp(answers: Record<string, unknown> = {}) {
  sent = answerRequests({
    'GET /recipients': { recipients: [jisu, doyun] },
    'GET /messages': { messages: [] },
    'GET /app/features': {},
    'POST /messages': SAVED,
    'PATCH /messages/a': SAVED,
    ...answers,
  })
  // Without retries a refused request fails at once, and with an infinite gcTime the cache sets no
  // timers for clearing itself.
  const forever = { gcTime: Infinity, retry: false }
  cache = new QueryClient({ defaultOptions: { queries: forever, mutations: forever } })
  // Only the compose screen is real; the other routes draw nothing and exist to be landed on.
  return renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack screenOptions={{ headerShown: false }} />
        <ComposeSheetHost />
        <SheetAlertHost />
      </QueryClientProvider>
    ),
    '(tabs)/index': () => null,
    '(tabs)/calendar': () => null,
    'message/compose': Compose,
    notifications: () => null,
  })
}

/**
 * The draft is in the store before the route is pushed, so the screen sees it from its first
 * render. side is merged into the state, so fields it doesn't name keep their values.
 */
async function visit(draft: ComposeDraft = {}, side: Partial<DraftCompanions> = {}) {
  act(() => {
    useMessageStore.setState({ draft, ...side })
    router.push('/message/compose')
  })
  await wait()
}

async function open(draft?: ComposeDraft, side?: Partial<DraftCompanions>, answers?: Record<string, unknown>) {
  const app = openApp(answers)
  await visit(draft, side)
  return app
}

// Both values of the feature are tried with the same draft, and the chip must be there exactly
// when the feature is on.
test.each([true, false])('a letter begun with a song shows so while songs are switched on: %s', async musicLetter => {
  await open({}, { draftWantMusic: true }, { 'GET /app/features': { musicLetter } })
  expect(screen.queryByText('음악 편지로 보내기') !== null).toBe(musicLetter)
})

describe('leaving', () => {
  // Follows the button at the bottom from disabled, with no reader, to enabled with one. Saving
  // then empties both the draft and the autosave, so nothing is offered again later.
  test('a saved letter lies among the drafts, on the paper of its writer', async () => {
    const app = await open()
    await write('잘 지내?')
    expect(screen.getByRole('button', { name: '받는 사람을 골라 주세요', disabled: true })).toBeTruthy()
    await press('지수', 'checkbox')
    expect(screen.getByRole('button', { name: '다음', disabled: false })).toBeTruthy()
    await leave('저장')
    expect(writes()).toMatchObject([
      { body: { title: '', body: '잘 지내?', recipients: [jisu], stationery: 'aged', status: 'scheduled' } },
    ])
    expect(app.getPathnameWithParams()).toContain('/calendar?focus=a')
    expect([store().draft, unfinishedLetters()]).toEqual([{}, []])
  })

  // What a failed sending leaves behind: the id of the letter it had written, and the key it was
  // saved under.
  const LEFT = { draftWritten: { id: 'a' }, draftSaveKey: 'k' }
  // The columns are the draft, its side state, the answer to the deletion, the expected requests
  // and the toast. A copy that was made on the way to sending is deleted by its id, or by the save
  // key where no id came back. A letter that was never written needs no request, and an edited one
  // must not be deleted at all.
  test.each<[string, ComposeDraft, Partial<DraftCompanions>, unknown, string[], string | undefined]>([
    ['a new letter', { body: '글' }, {}, {}, [], undefined],
    ['a forwarded copy', { id: 'a', body: '글' }, { draftForwardId: 'a' }, {}, ['DELETE /messages/a'], undefined],
    ['a failed sending', { body: '글' }, LEFT, {}, ['DELETE /messages/a'], undefined],
    ['a save without an answer', { body: '글' }, { draftSaveKey: 'k' }, {}, ['DELETE /messages/k'], undefined],
    [
      'a sending that only seemed to fail',
      { body: '글' },
      LEFT,
      refusal(409, 'already_sent'),
      ['DELETE /messages/a'],
      '편지는 이미 전달됐어요',
    ],
    ['an edit that came back after a crash', DATED, { draftWritten: { id: 'a' } }, {}, [], undefined],
  ])('what is deleted when %s is thrown away', async (_, draft, side, answer, deleted, told) => {
    // Both addresses get the same answer, as a row uses at most one of them.
    const app = await open(draft, side, { 'DELETE /messages/a': answer, 'DELETE /messages/k': answer })
    await leave('저장 안 함')
    await wait()
    expect([app.getPathname(), calls(), getToast()?.message]).toEqual(['/', deleted, told])
    expect([store().draft, unfinishedLetters()]).toEqual([{}, []])
  })

  // draftBefore holds the letter as it was. The save key, put in after writing, stands for a save
  // whose outcome is unknown, so throwing the edit away has to write the old words and day back.
  // giftPackId is sent as null because the old letter had no gift.
  test('an edit that a failed save may have written is taken back, with its day, when it is thrown away', async () => {
    await open(DATED, { ...AS_EDIT, draftBefore: DATED as Message })
    await write('생일 정말 축하해')
    act(() => useMessageStore.setState({ draftSaveKey: 'k' }))
    await leave('저장 안 함')
    await wait()
    const { body, scheduledAt } = DATED
    expect(writes()).toMatchObject([{ call: 'PATCH /messages/a', body: { body, scheduledAt, giftPackId: null } }])
  })

  test('an edit that is left unchanged asks nothing, and leaves nothing for the next letter', async () => {
    const app = await open(DATED, { ...AS_EDIT, draftSeal: { code: 'ABCD', hint: '' } })
    await press('도윤', 'checkbox')
    await leave()
    expect([app.getPathname(), calls()]).toEqual(['/', []])
    // The seal lies beside the draft and not in it, so an empty draft alone wouldn't show that it
    // is gone.
    expect(store()).toMatchObject({ draftSeal: null })
    expect([store().draft, unfinishedLetters()]).toEqual([{}, []])
  })

  // With the one reader let go, saving brings up an alert and sends nothing. Once another is
  // chosen, the same way out saves.
  test('an edit keeps its day, and is not saved without a reader', async () => {
    await open(DATED, AS_EDIT)
    await write('생일 정말 축하해')
    await press('지수', 'checkbox')
    await leave('저장')
    expect([alert()?.message, calls()]).toEqual([expect.stringContaining('받는 사람'), []])

    await press('확인')
    await press('도윤', 'checkbox')
    await leave('저장')
    expect(calls()).toEqual(['PATCH /messages/a'])
    // The fields are absent rather than repeated, so the update doesn't touch the day that the
    // letter has.
    for (const field of ['status', 'deliveryMode', 'scheduledAt']) expect(writes()[0]?.body).not.toHaveProperty(field)
  })

  // It is the answer to the save that tells of the video: narrationWords says that it was made
  // from other words, and the toast gets a second line.
  test('an edit says that the video of other words stays behind', async () => {
    const message = {
      ...DATED,
      body: '생일 정말 축하해',
      attachments: [],
      narrationStatus: 'done',
      narrationWords: 'others',
    }
    await open(DATED, AS_EDIT, { 'PATCH /messages/a': { message } })
    await write('생일 정말 축하해')
    await leave('저장')
    expect(getToast()?.message).toBe('저장했어요\n낭독 영상은 고치기 전 글이라 함께 가지 않아요')
  })

  // Here the save key again marks an earlier try. Unlike a plain edit, the request names status
  // and deliveryMode, while scheduledAt stays out because the draft has no day to give.
  test('an edited letter without a day loses one that an earlier try, whose answer was lost, has given it', async () => {
    await open({ ...DATED, deliveryMode: 'date', scheduledAt: null }, { ...AS_EDIT, draftSaveKey: 'k' })
    await write('아직은 두자')
    await leave('저장')
    expect(writes()).toMatchObject([{ call: 'PATCH /messages/a', body: { status: 'scheduled', deliveryMode: 'date' } }])
    expect(writes()[0]?.body).not.toHaveProperty('scheduledAt')
  })

  // The last column is the gift that the saved letter should end up with: none for a new letter or
  // one that had none before, and the earlier one where draftBefore has it. So velu_1000, chosen
  // for the failed sending, gives way to velu_300 in the third row.
  test.each<[string, ComposeDraft, Partial<DraftCompanions>, string | null]>([
    ['a new letter', {}, LEFT, null],
    ['an edit', { ...DATED, giftPackId: 'velu_1000' }, { ...AS_EDIT, draftBefore: DATED as Message }, null],
    [
      'an edit that had one',
      { ...DATED, giftPackId: 'velu_1000' },
      { ...AS_EDIT, draftBefore: { ...DATED, giftPackId: 'velu_300' } as Message },
      'velu_300',
    ],
  ])(
    '%s that is put away after a failed sending keeps no gift that can go with another',
    async (_, draft, side, kept) => {
      // Even the new letter is saved with PATCH, since the failed sending has already written it
      // under the id a.
      await open(draft, side)
      await write('아직은 두자')
      await leave('저장')
      expect(writes()).toMatchObject([{ call: 'PATCH /messages/a', body: { giftPackId: kept } }])
    },
  )

  // The first save is refused because the letter has gone out. The words stay on the screen, and
  // after the alert a second save makes a new letter of them with POST.
  test('the edit of a letter that has gone out meanwhile stays, and is saved as a new one', async () => {
    await open(DATED, AS_EDIT, { 'PATCH /messages/a': refusal(409, 'already_sent') })
    await write('한마디 더')
    await leave('저장')
    await press('확인')
    await leave('저장')
    expect(writes().at(-1)).toMatchObject({ call: 'POST /messages', body: { body: '한마디 더' } })
  })

  // sharedAs is the fingerprint of the same letter that is on the screen. The refusal therefore
  // means that these very words have arrived, and no POST may follow the PATCH.
  test('a letter that has gone out unheard is not kept a second time', async () => {
    const letter = { body: '글', recipients: [jisu] }
    const side = { draftSaveKey: 'k', draftWritten: { id: 'a', sharedAs: fingerprint(letter) } }
    const answers = { 'PATCH /messages/a': refusal(409, 'already_sent'), 'GET /messages/a': SAVED }
    const app = await open(letter, side, answers)
    await leave('저장')
    expect([app.getPathname(), calls(), getToast()?.message]).toEqual([
      '/calendar',
      ['PATCH /messages/a'],
      '편지는 이미 전달됐어요',
    ])
  })

  // The photo is what brings up the question: leaving with a save sends nothing until that is
  // answered. Only after the code has been confirmed as seen does the route change.
  test('a sealed letter asks before its photos go, is saved unreadable, and shows its code', async () => {
    const draftSeal = { code: 'ABCDEFGHJKMNPQRSTVWX', hint: '', isUnshown: true }
    const app = await open({ body: '비밀이야', recipients: [jisu], attachments: [photo] }, { draftSeal })
    // A sealed letter must not lie readable in the autosave.
    expect(unfinishedLetters()).toEqual([])
    await leave('저장')
    expect(calls()).toEqual([])
    await press('봉인하기')
    expect(calls()).toEqual(['POST /messages'])
    // Searches the whole request, so neither the words nor the address of the photo may stand
    // anywhere in it.
    expect(JSON.stringify(writes())).not.toMatch(/비밀|p\.jpg/)
    // The same twenty characters as above, shown in groups of four.
    expect(screen.getByText('ABCD-EFGH-JKMN-PQRS-TVWX')).toBeTruthy()
    await press('확인했어요')
    expect(app.getPathname()).toBe('/calendar')
  })

  // The text is typed but not confirmed, so it is in the editor and not yet in the draft.
  // Unmounting stands for a screen that goes without a question, and the save has to pick up the
  // typed words.
  test('where nobody can be asked, the letter is kept with what the editor holds', async () => {
    const app = await open()
    await type('쓰는 중')
    app.unmount()
    await wait()
    expect(writes()).toMatchObject([{ call: 'POST /messages', body: { body: '쓰는 중' } }])
    expect([store().draft, unfinishedLetters()]).toEqual([{}, []])
  })

  // No photos this time, so nothing has to be asked before saving. With the screen gone the code
  // can't be shown there, and the alert has to carry it.
  test('the code of a letter that is sealed when its screen has gone is told', async () => {
    const draftSeal = { code: 'ABCDEFGHJKMNPQRSTVWX', hint: '', isUnshown: true }
    const app = await open({ body: '비밀이야', recipients: [jisu] }, { draftSeal })
    app.unmount()
    await wait()
    // The lookahead refuses the plain words anywhere in the request, and the rest asks for the
    // mark of a sealed body.
    expect(JSON.stringify(writes())).toMatch(/^(?!.*비밀).*seal1:/)
    expect(alert()?.message).toContain('ABCD-EFGH-JKMN-PQRS-TVWX')
  })

  // The answer is held back until the screen is gone and another draft is in the store. The late
  // refusal may then tell of itself in a toast, but must neither change that draft nor raise an
  // alert.
  test('a save that fails when the screen has gone leaves the next letter as it is', async () => {
    let fail = (_: unknown) => {}
    // Keeping the resolver outside the promise lets the test choose when the answer comes. The
    // function it starts with does nothing and gives the variable a callable type.
    const answer = new Promise(done => {
      fail = done
    })
    const app = await open({ body: '글' }, {}, { 'POST /messages': () => answer })
    await leave('저장')
    app.unmount()
    act(() => useMessageStore.setState({ draft: DATED }))
    fail(refusal(409, 'already_sent'))
    await wait()
    expect([store().draft, alert()]).toEqual([DATED, null])
    expect(getToast()?.message).toContain('편지를 저장하지 못했어요')
  })

  // The update never gets its answer, so it is still running when the screen goes. A second PATCH
  // with the old words would undo the scheduling, and the list of calls shows that none is sent.
  test('an edit that is just being scheduled is not taken back when the screen has gone', async () => {
    const side = { ...AS_EDIT, draftBefore: DATED as Message, draftSaveKey: 'k' }
    const app = await open(DATED, side, { 'PATCH /messages/a': () => new Promise(() => {}) })
    // The hook runs outside the app but on the same query client, so the screen can find the
    // running update there.
    const wrapper = ({ children }: PropsWithChildren) => (
      <QueryClientProvider client={cache}>{children}</QueryClientProvider>
    )
    const { result } = renderHook(useLetterCalls, { wrapper })
    result.current.update({ id: 'a', data: { scheduledAt: '2031-01-01T00:00:00.000Z' } })
    await wait()
    app.unmount()
    await wait()
    expect(calls()).toEqual(['PATCH /messages/a'])
  })
})

// Each press changes the readers, and the list gives the body expected after it. Starting with 지수,
// adding 도윤 makes two and drops the greeting; letting him go brings 지수's back; adding him drops it
// again; letting 지수 go leaves a greeting for 도윤.
test('the greeting follows the reader, is gone while there are several, and comes back for whoever stays', async () => {
  await open({ body: '지수님께\n\n건강하세요.', recipients: [jisu] })
  const readers: [string, string][] = [
    ['도윤', '건강하세요.'],
    ['도윤', '지수님께\n\n건강하세요.'],
    ['도윤', '건강하세요.'],
    ['지수', '도윤이에게\n\n건강하세요.'],
  ]
  for (const [name, body] of readers) {
    await press(name, 'checkbox')
    expect(store().draft.body).toBe(body)
  }
})

test('somebody chosen who has left the list since is still seen, and can be let go', async () => {
  await open()
  await press('지수', 'checkbox')
  // The new answer has no 지수 in it, and resetting the queries makes the app fetch the list again.
  sent = answerRequests({ 'GET /recipients': { recipients: [doyun] } })
  act(() => void cache.resetQueries())
  await wait()
  expect(screen.getByRole('checkbox', { name: '지수' })).toBeChecked()
  await press('지수', 'checkbox')
  // Once let go, she is neither in the list nor chosen, so nothing keeps her in the row.
  expect(screen.queryByRole('checkbox', { name: '지수' })).toBeNull()
  expect(store().draft.recipients).toEqual([])
})

/**
 * The same day as the birthday of the first reader below, which is what ties the plan to her.
 */
const YEARLY = { deliveryMode: 'after_death_yearly' as const, deliveryMonth: 12, deliveryDay: 4 }
// A new letter carries its plan as one field, a stored one as delivery fields of its own; both
// have to be understood.
test.each<[string, ComposeDraft]>([
  ['a new letter', { plan: YEARLY }],
  ['one that waits', { id: 'a', ...YEARLY }],
])('the birthday of one reader doesn’t stay the yearly day for another: %s', async (_, draft) => {
  const [mum, aunt] = [
    { ...jisu, birthdate: '1960-12-04' },
    { ...doyun, birthdate: '1965-07-20' },
  ]
  await open({ ...draft, recipients: [mum] }, {}, { 'GET /recipients': { recipients: [mum, aunt] } })
  // Letting the first go leaves nobody chosen, and the plan waits. Choosing the second then moves
  // it from 4 December to 20 July, her own birthday.
  await press('지수', 'checkbox')
  await press('도윤', 'checkbox')
  expect(store().draft).toMatchObject({ recipients: [aunt], plan: { deliveryMonth: 7, deliveryDay: 20 } })
})

// The view is unlocked while the letter is written, and clearing the token locks it again. The
// words are then covered, yet leaving from the cover still saves them.
test('a letter to somebody hidden is covered once the private view is locked, and kept when it is left', async () => {
  act(() => usePrivateViewStore.getState().setToken('open', 1800))
  const app = await open({ recipients: [{ ...jisu, isPrivate: true }] })
  await write('비밀')
  act(() => usePrivateViewStore.getState().clear())
  await wait()
  expect(screen.getByText('나만 보기로\n가려 두었어요')).toBeTruthy()
  await press('나가기')
  expect(writes()).toMatchObject([{ call: 'POST /messages', body: { body: '비밀' } }])
  expect(app.getPathname()).not.toBe('/message/compose')
})

describe('after a crash', () => {
  /** A letter that was typed, and could not be saved when its screen went. */
  async function crash(...attachments: Attachment[]) {
    const side = { draftAiNotesAppliedFor: null, draftWantMusic: true }
    const app = await open({ recipients: [jisu], attachments }, side, {
      'POST /messages': refusal(500, 'broken'),
    })
    await type('쓰는 중')
    app.unmount()
    await wait()
    openApp()
  }
  const isOffered = () => screen.queryByText('쓰다 만 편지가 있어요') !== null

  // Two files go in, one on the server and one on the device that no longer exists. The first
  // comes back, and the toast counts the second. The side state has to return too, including a
  // null that must not turn into undefined.
  test('the letter comes back, without the files that are gone', async () => {
    await crash(photo, { ...photo, id: 'gone', url: 'file:///gone.jpg' })
    await visit()
    await press('이어서 쓰기')
    expect(store()).toMatchObject({
      draft: { body: '쓰는 중', recipients: [jisu], attachments: [photo] },
      draftAiNotesAppliedFor: null,
      draftWantMusic: true,
    })
    expect(getToast()?.message).toBe('사진·영상 1개는 다시 첨부해 주세요')
  })

  test('one to somebody hidden is shown only to whoever unlocks the private view', async () => {
    await crash()
    // This answer says that the reader is hidden, so going on has to ask for the private view
    // first. As nobody unlocks it, the question stays open and the draft stays empty.
    sent = answerRequests({ 'POST /me/private-view/hides': { hidden: true } })
    await visit()
    await press('이어서 쓰기')
    expect(sent.find(({ call }) => call === 'POST /me/private-view/hides')?.body).toEqual({ recipientIds: ['1'] })
    expect([isOffered(), store().draft]).toEqual([true, {}])
  })

  // The edit is thrown away in the end, and that must not clear the other letter from the
  // autosave.
  test('an edit neither offers it nor takes its place', async () => {
    await crash()
    await visit(DATED, AS_EDIT)
    await write('생일 정말 축하해')
    expect(isOffered()).toBe(false)
    await leave('저장 안 함')
    expect(unfinishedLetters()).toMatchObject([{ draft: { body: '쓰는 중' } }])
  })

  // Two letters compete for the desk: the one from before the crash, and one just begun. The
  // columns name the answer, the words that go to the drafts, and the words that stay on the
  // screen.
  test.each([
    ['새로 쓰기', '쓰는 중', '손편지'],
    ['이어서 쓰기', '손편지', '쓰는 중'],
  ])('%s keeps the letter that gives way among the drafts', async (answer, kept, onScreen) => {
    await crash()
    await visit({ body: '손편지' })
    // Asking the sheet to close, as the back button does, is no answer, so it stays.
    fireEvent(screen.getByText('이어서 쓸까요?'), 'requestClose')
    await wait()
    expect(isOffered()).toBe(true)
    await press(answer)
    expect(writes()).toMatchObject([{ call: 'POST /messages', body: { body: kept, status: 'scheduled' } }])
    expect(getToast()?.message).toMatch(/저장했어요|임시 편지함에/)
    expect(store().draft.body).toBe(onScreen)
    expect(unfinishedLetters()).toMatchObject([{ draft: { body: onScreen } }])
  })

  // Neither letter may be lost when the request gets no answer: the sheet goes, the desk keeps its
  // letter, and both are still in the autosave to be offered again.
  test.each(['새로 쓰기', '이어서 쓰기'])('where that can’t be saved, %s replaces nothing', async answer => {
    await crash()
    sent = answerRequests({ 'POST /messages': noAnswer })
    await visit({ body: '손편지' })
    await press(answer)
    expect([isOffered(), getToast()?.variant, store().draft.body]).toEqual([false, 'error', '손편지'])
    expect(unfinishedLetters().map(({ draft }) => draft.body)).toEqual(expect.arrayContaining(['손편지', '쓰는 중']))
  })

  const CODE = 'ABCDEFGHJKMNPQRSTVWX'
  // The save key makes the server answer the first POST with the letter that it has under it. If
  // that holds the same words nothing more is sent, so one save is counted; the last row has other
  // words, which need a second save to be kept.
  test.each<[string, Partial<Message>, number, string]>([
    ['finished from the list', {}, 1, '이미 편지함에 있어요'],
    ['sealed', { body: sealForSend({ body: '쓰는 중', code: CODE }), attachments: [] }, 1, '이미 편지함에 있어요'],
    ['delivered', { status: 'sent' }, 1, '이미 전달됐어요'],
    ['delivered with other words', { status: 'sent', body: '쓰다' }, 2, '이미 전달됐어요\n쓰다 만 글은 임시 편지함에'],
  ])('of a letter that was %s meanwhile, only other words are kept', async (_, changes, saves, told) => {
    const letter = { body: '쓰는 중', recipients: [jisu], attachments: [photo] }
    // With the code at hand the sealed body can be opened and compared with the unfinished words.
    await sealStore.set(sentSealKey('a'), CODE)
    const side = { draftSaveKey: 'k' }
    // Written straight to the file, as if by an earlier run of the app, without going through a
    // crash.
    documents.write('compose-autosave.json', encodeAutosave({ userId: 'me', savedAt: 1, draft: letter, side }))
    // The server gives a relative address where the draft has a full one. That, and the
    // placeholder title below, must not count as a difference.
    const attachments = [{ ...photo, url: '/uploads/p.jpg' }]
    const present = { ...DATED, ...letter, title: '제목 없음', attachments, ...changes }
    // The first call is refused, with the present letter attached; any later one succeeds.
    const answer = jest
      .fn<unknown, []>(() => ({ message: { id: 'a', attachments } }))
      .mockReturnValueOnce(refusal(409, 'already_sent', { present }))
    await open({}, {}, { 'POST /messages': answer })
    await press('새로 쓰기')
    expect([calls().length, unfinishedLetters()]).toEqual([saves, []])
    expect(getToast()?.message).toContain(told)
  })

  // The save key says that the half-done edit may have reached the stored letter. Three writes
  // follow in order: the words become a draft of their own, the draft is hidden as the original
  // is, and the original gets its old words and day back.
  test('half an edit of a hidden letter that has its day becomes a hidden draft, and the letter stays as it was', async () => {
    const side = { draftSaveKey: 'k', draftBefore: { ...DATED, isPrivate: true } as Message }
    const letter = { userId: 'me', savedAt: 1, draft: { ...DATED, body: '생일' }, side }
    documents.write('compose-autosave.json', encodeAutosave(letter))
    await open({}, {}, { 'PATCH /messages/a/private': {} })
    await press('새로 쓰기')
    expect(writes()).toMatchObject([
      { call: 'POST /messages', body: { body: '생일' } },
      { call: 'PATCH /messages/a/private', body: { private: true } },
      { call: 'PATCH /messages/a', body: { body: DATED.body, scheduledAt: DATED.scheduledAt } },
    ])
    // The copy is a draft, so it must not be sent on the day of the original.
    expect(writes()[0]?.body).not.toHaveProperty('scheduledAt')
    expect(unfinishedLetters()).toEqual([])
  })

  // The stored letter is read before anything is written. It has the same words and has been sent,
  // so the autosave can go and the toast says what became of it.
  test('an edit that was saved and delivered unheard makes no second letter', async () => {
    const draft = { ...DATED, body: '생일 정말 축하해' }
    const side = { draftSaveKey: 'k', draftBefore: DATED as Message }
    documents.write('compose-autosave.json', encodeAutosave({ userId: 'me', savedAt: 1, draft, side }))
    await open({}, {}, { 'GET /messages/a': { message: { ...draft, status: 'sent' } } })
    await press('새로 쓰기')
    expect([calls(), unfinishedLetters(), getToast()?.message]).toEqual([[], [], '쓰다 만 편지는 이미 전달됐어요'])
  })

  // The draft equals draftBefore, so there is nothing to keep and nothing to take back.
  test('an edit that has changed nothing yet makes no second letter', async () => {
    const letter = { userId: 'me', savedAt: 1, draft: DATED, side: { draftBefore: DATED as Message } }
    documents.write('compose-autosave.json', encodeAutosave(letter))
    await open()
    await press('새로 쓰기')
    expect([calls(), unfinishedLetters()]).toEqual([[], []])
  })
})

describe('AI help', () => {
  const PRACTICE = '연습 초안이에요. 편하게 고쳐 주세요.'
  // The practice note comes at the end of the draft in parentheses. It is cut off before the words
  // reach the letter, and shown above the paper instead.
  const AI_DRAFT = { title: '응원', draft: `힘내\n\n(${PRACTICE})` }

  test('one line becomes a letter and outlives a failure; what the AI then does is undone step by step', async () => {
    // The first call is refused and the next one answered, so the same line has to be sent twice.
    const fromInstruction = jest.fn<unknown, []>(() => AI_DRAFT).mockReturnValueOnce(refusal(500, 'broken'))
    const answers = { 'POST /ai/from-instruction': fromInstruction, 'POST /ai/refine': { text: '힘내요' } }
    await open({ title: '내 제목', recipients: [jisu] }, {}, answers)
    await press('AI 도움')
    fireEvent.changeText(screen.getByPlaceholderText(/^예: /), ' 시험 응원 ')
    await press('편지 만들기')
    // Presses the first button of the last system alert. The line isn't typed again afterwards, so
    // the second try shows that it was still in the field.
    act(() => jest.mocked(systemAlert).mock.lastCall?.[2][0]?.onPress?.())
    await press('편지 만들기')
    expect(asked('from-instruction')).toMatchObject({ instruction: '시험 응원', recipientName: '지수', tone: null })
    // The note is for the writer alone, until they have made the letter their own.
    expect([store().draft.body, screen.queryByText(PRACTICE)]).toEqual(['힘내', expect.anything()])

    await write('힘내!')
    expect(screen.queryByText(PRACTICE)).toBeNull()
    await write('힘내!!')
    // Two edits in a row: the original is what the AI wrote, not the body after the first edit.
    expect(store()).toMatchObject({ draftBodyHandEdited: true, draftAiOriginalBody: '힘내' })

    // Two buttons share this name. The first press opens the sheet, and the second reaches the
    // button in the sheet, as the last match is the one on top.
    await press('다듬기')
    await press('해요체', 'radio')
    await press('다듬기')
    expect(asked('refine')).toMatchObject({ text: '힘내!!', instruction: expect.stringContaining('해요체') })
    expect(store()).toMatchObject({ draft: { title: '응원', body: '힘내요' }, draftBodyHandEdited: false })

    // Three presses: the first takes back the refining, the second the AI letter together with its
    // title, and the third brings back what the second removed. After that there is nothing left
    // to undo, and the button is gone.
    await press('되돌리기')
    expect(store()).toMatchObject({ draft: { body: '힘내!!' }, draftAiOriginalBody: '힘내' })
    await press('되돌리기')
    expect(store()).toMatchObject({ draft: { title: '내 제목', body: undefined }, draftAiNotesAppliedFor: undefined })
    await press('되돌리기')
    expect(store()).toMatchObject({ draft: { title: '응원', body: '힘내!!' }, draftAiOriginalBody: '힘내' })
    expect(screen.queryByText('되돌리기')).toBeNull()
  })

  // Both readers have the same tone, so it can be sent for the two together. The help text comes
  // in the same answer as the draft, and is shown once the body is in place.
  test('several are spoken to as one speaks to each of them, and a number to call comes once the letter is there', async () => {
    const help = '상담전화 109에 이야기해 보세요.'
    const friends: Recipient[] = [jisu, { ...jisu, id: '2', name: '민수' }].map(friend => ({
      ...friend,
      tone: 'casual',
    }))
    await open({ recipients: friends }, {}, { 'POST /ai/from-instruction': { ...AI_DRAFT, help } })
    await press('AI 도움')
    fireEvent.changeText(screen.getByPlaceholderText(/^예: /), '다 끝내고 싶어')
    await press('편지 만들기')
    expect(asked('from-instruction')).toMatchObject({ tone: 'casual' })
    expect([store().draft.body, useSheetAlertStore.getState().current?.message]).toEqual(['힘내', help])
  })

  // Undoing empties the body, but the words typed by hand were never saved. Leaving still asks,
  // and what is saved is that text and not the empty letter.
  test('what was typed before an undo that leaves nothing is not dropped without a question', async () => {
    await open({ recipients: [jisu] }, {}, { 'POST /ai/from-instruction': AI_DRAFT })
    await press('AI 도움')
    fireEvent.changeText(screen.getByPlaceholderText(/^예: /), '시험 응원')
    await press('편지 만들기')
    await write('힘내, 지수야')
    await press('되돌리기')
    expect(store().draft.body).toBeFalsy()
    await leave('저장')
    expect(writes().map(({ body }) => body)).toMatchObject([{ body: '힘내, 지수야' }])
  })

  // An answer of a single space is treated like a failed request: the old body stays and the alert
  // says so.
  test('a blank answer fails, and leaves the letter as it is', async () => {
    await open({ body: '힘내' }, {}, { 'POST /ai/refine': { text: ' ' } })
    await press('AI 도움')
    await press('문장 다듬기')
    fireEvent.changeText(screen.getByLabelText('어떻게 다듬을까요?'), '짧게')
    await press('다듬기')
    expect([store().draft.body, jest.mocked(systemAlert).mock.lastCall?.[1]]).toEqual([
      '힘내',
      expect.stringContaining('다듬기에 실패했어요'),
    ])
  })

  // The null says that the draft was written by the AI for no one in particular. 도윤 has no style
  // summary, so nothing is offered for him; 지수 has one, and is offered the fitting.
  test('a draft for nobody is offered once to be fitted to someone who is known well', async () => {
    const known = { enabled: true, memories: [], styleSummary: '다정해요', why: {} }
    const answers = {
      'GET /recipients/1/letter-memory': known,
      'GET /recipients/2/letter-memory': { ...known, styleSummary: null },
      'POST /ai/refine': { text: '지수야 힘내' },
    }
    await open({ body: '힘내' }, { draftAiNotesAppliedFor: null }, answers)
    await press('도윤', 'checkbox')
    expect(screen.queryByText(/맞춰 다듬어/)).toBeNull()
    // Lets him go again, since the offer is made for a single reader.
    await press('도윤', 'checkbox')
    await press('지수', 'checkbox')
    await press('다듬기')
    await wait()
    expect(asked('refine')).toMatchObject({ recipientId: '1', instruction: expect.stringMatching(/^지수에게.*반말로/) })
    expect(store()).toMatchObject({ draft: { body: '지수야 힘내' }, draftAiNotesAppliedFor: '1' })
    await press('되돌리기')
    // After the undo the draft would qualify again, so this shows that the offer isn't made a
    // second time.
    expect(screen.queryByText(/맞춰 다듬어/)).toBeNull()
  })

  // One of the readers has a private note. The request is compared as a whole, so a name, a note
  // or an id that slipped in would fail the test.
  test('what several will read is written to none of them, and offered to be fitted to none', async () => {
    const known = { enabled: true, memories: [], styleSummary: '다정해요', why: {} }
    const answers = { 'GET /recipients/1/letter-memory': known, 'POST /ai/from-instruction': AI_DRAFT }
    await open({ recipients: [{ ...jisu, notes: ['이혼했다'] }, doyun] }, {}, answers)
    await press('AI 도움')
    fireEvent.changeText(screen.getByPlaceholderText(/^예: /), '연말 인사')
    await press('편지 만들기')
    expect(asked('from-instruction')).toEqual({ instruction: '연말 인사', age: null, tone: null })
    expect([store().draft.body, screen.queryByText(/맞춰 다듬어/)]).toEqual(['힘내', null])
  })

  // The third column says whether the tool sits in the text editor, which then has to be opened
  // first.
  test.each([
    ['title', '제목 추천', false],
    ['spellcheck', '맞춤법', true],
    ['emojify', '이모지', true],
  ])('a sealed text goes to %s only once its writer has agreed', async (call, tool, isInEditor) => {
    await open(DATED, { ...AS_EDIT, draftSeal: { code: 'ABCD', hint: '' } })
    if (isInEditor) await press('내용 쓰기')
    await press(tool)
    // Nothing may have left before the question is answered; the last button of the alert is the
    // one that agrees.
    expect(asked(call)).toBeUndefined()
    act(() => void jest.mocked(systemAlert).mock.lastCall?.[2].at(-1)?.onPress?.())
    await wait()
    expect(JSON.stringify(asked(call))).toContain('생일 축하해')
  })

  // The first answer has a title but a blank draft. It must be refused as a whole, so the title is
  // not taken over either. The second try fills the body, and with that the reply card goes away.
  test('a blank draft of a reply is a failure', async () => {
    const draftReplyTo = { title: '안녕', body: '잘 지내?', fromName: '지수', toSelf: false }
    const replyDraft = jest.fn(() => AI_DRAFT).mockReturnValueOnce({ title: '답장', draft: ' ' })
    await open({ recipients: [jisu] }, { draftReplyTo }, { 'POST /ai/reply-draft': replyDraft })
    await press('답장 초안 쓰기')
    expect([getToast()?.variant, store().draft.title]).toEqual(['error', undefined])
    await press('답장 초안 쓰기')
    expect(asked('reply-draft')).toMatchObject({ received: { body: '잘 지내?' }, recipientId: '1', toSelf: false })
    expect([store().draft.body, screen.queryByText('답장 초안 쓰기')]).toEqual(['힘내', null])
  })
})

describe('the write menu', () => {
  // Takes what openSheet takes: first an action to start with, then the person it is for.
  const openMenu = async (...preset: Parameters<ReturnType<typeof useComposeSheetStore.getState>['openSheet']>) => {
    act(() => useComposeSheetStore.getState().openSheet(...preset))
    await wait()
  }
  const submit = async (field: RegExp, text: string) => {
    fireEvent.changeText(screen.getByPlaceholderText(field), text)
    await press('편지 만들기')
  }
  const LINK = 'https://sea.test/walk'

  // Each row names a way in the menu, what is entered there, and the draft that should come of it.
  // The link is typed with words before it and a tracking parameter behind, and comes back clean
  // at the end of the body. For the photo there is nothing to type, so that row only waits.
  test.each<[string, () => Promise<void>, ComposeDraft]>([
    ['한 줄로만', () => submit(/^예: /, '안부'), { body: '한 줄에서' }],
    ['URL 복붙해서', () => submit(/^https/, `이거 봐 ${LINK}?utm_source=x`), { body: `링크에서\n\n${LINK}` }],
    ['사진 한 장으로', wait, { body: '사진에서', attachments: [expect.objectContaining({ id: 'pick-0' })] }],
  ])('%s leads to a draft for the person it was opened for', async (way, answer, draft) => {
    // Set for all rows, though only the photo way picks anything.
    jest.mocked(pickForAlbum).mockResolvedValue([{ uri: 'file:///a.jpg', isVideo: false }])
    const app = openApp({
      'POST /ai/from-instruction': { draft: '한 줄에서' },
      'POST /ai/from-url': { draft: '링크에서', linkPreview: { url: LINK, title: '바다' } },
      'POST /ai/from-image': { draft: '사진에서', needsKey: true },
    })
    await openMenu(undefined, jisu)
    await press(way)
    await answer()
    expect(app.getPathname()).toBe('/message/compose')
    expect(store().draft).toMatchObject({ ...draft, recipients: [jisu] })
    // The draft is marked as written for this person.
    expect(store().draftAiNotesAppliedFor).toBe(jisu.id)
    expect(sent.findLast(({ call }) => call.startsWith('POST /ai/'))?.body).toMatchObject({
      recipientName: '지수',
    })
    // Only the photo answer has needsKey, so the demo notice is expected in that row and in no
    // other.
    expect(alert()?.message?.includes('데모') ?? false).toBe(!!draft.attachments)
  })

  // The first answer is blank, which leads to an alert instead of a draft. Recording again works
  // without opening the menu anew.
  test('what was not understood is recorded again, and then becomes the draft', async () => {
    const fromVoice = jest
      .fn(() => ({ title: '안부', draft: '말에서', help: '109' }))
      .mockReturnValueOnce({ title: '', draft: ' ', help: '' })
    openApp({ 'POST /ai/from-voice': fromVoice })
    await openMenu('voice', jisu)
    await speak(3000)
    expect(alert()?.message).toContain('알아듣지 못했어요')
    await press('확인')
    await wait()
    await speak(3000)
    // The audio is the fixed text from the mocked file reading. The comparison is exact, so the
    // request holds nothing about the reader.
    expect(asked('from-voice')).toEqual({ audio: { base64: 'c291bmQ=', mimeType: 'audio/mp4' } })
    expect(store().draft).toEqual({ title: '안부', body: '말에서', recipients: [jisu] })
    expect(alert()?.message).toBe('109')
  })

  // Opened with an action, the menu goes straight to the field for the link, and the list of ways
  // is not shown.
  test('an action skips it', async () => {
    openApp()
    await openMenu('url')
    expect([screen.queryByText('직접 쓰기'), screen.queryByLabelText('링크')]).toEqual([null, expect.anything()])
  })

  // The letter is still open below the notifications. Going back to it has to leave it as it was:
  // the person the menu was opened for is not added to its readers.
  test('it leads back to a letter that lies beneath another screen', async () => {
    const app = await open({ body: '잘 지내?' })
    act(() => router.push('/notifications'))
    await openMenu(undefined, jisu)
    await press('편지로')
    expect([app.getPathname(), store().draft]).toEqual(['/message/compose', { body: '잘 지내?' }])
  })
})
