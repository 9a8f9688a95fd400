/*
 * Drives the delivery screen with a real router, real stores and a real query cache against canned
 * server answers. A test opens the screen with a draft, presses what a user would press, and then
 * checks which writes went out, in what order and with what in them, and where the user ended up.
 * `balance` and `sent` are shared with the helpers: the first is what the server says is left, the
 * second is replaced at each `open`. Time is faked, so after each action `wait` has to move the
 * clock before anything can be expected.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { AccessibilityInfo } from 'react-native'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import { SheetAlertHost } from '@/components/shell/SheetAlertHost'
import type { User } from '@/domain/records/account/user'
import type { Attachment } from '@/domain/records/letters/media'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { HOUR_MS } from '@/domain/time/calendarDay'
import Schedule from '@/routes/message/schedule'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { markLeavingSendFlow } from '@/stores/letters/sendFlow'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'

jest.mock('@/device/storage/tokenStore')

const jisu = { id: '1', name: '지수', relation: '친구', phone: '01011112222' } as Recipient
/**
 * Has no phone number, which makes this the reader without a contact, for whom 지금 is refused.
 */
const stranger = { id: '2', name: '도윤', relation: '친구' } as Recipient
const photo = { id: 'p', type: 'photo', url: 'https://velu.test/uploads/p.jpg' } as Attachment
const SAVED = { message: { id: 'a' } }
const ROOM = { enabled: true, open: false, blocked: false }

/**
 * The async form lets promises settle between the timers, so requests, sheets and screen changes
 * are all done afterwards. It also moves the faked date on by two seconds.
 */
const wait = () => act(() => jest.advanceTimersByTimeAsync(2000))
/**
 * `getByRole` throws when nothing matches, so each press also asserts that the control is there.
 * Patterns serve for labels that carry a price or a date.
 */
const press = async (name: string | RegExp, role = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
const seal = async () => {
  fireEvent(screen.getByLabelText('봉인해서 보내기'), 'valueChange', true)
  await wait()
}
/**
 * The music box belongs to the sheet that the first press brings up, so the order is fixed.
 */
const sendWithMusic = async () => {
  await press('지금 보내기')
  await press(/음악 편지/, 'checkbox')
  await press(/음악 만들어 보내기/)
}

let balance: number
let sent: ReturnType<typeof answerRequests>
/**
 * Keeps to letters and purchases, so that reads and changes to recipients or the last room don't
 * disturb the exact lists below. The dots stand for slashes: `POST /me/velu-purchase` counts,
 * `PATCH /recipients/1` does not.
 */
const writes = () => sent.filter(({ call }) => /^(POST|PATCH) .(messages|me.velu)/.test(call))
const calls = () => writes().map(({ call }) => call)
const store = useMessageStore.getState

// The stores live outside React and outlast a test, so a draft, an alert or a toast would
// otherwise leak into the next one. A balance of 100 covers the postage, so that a test about
// something else is not stopped by it.
beforeEach(() => {
  balance = 100
  store().clearDraft()
  useSheetAlertStore.setState({ current: null, queue: [] })
  dismissToast()
})

/**
 * `answers` is spread last and replaces whole entries: a test that gives its own features switches
 * off those it doesn't name. `GET /me` is a function, so a `balance` changed in mid-test shows at
 * the next request.
 */
async function open(draft: ComposeDraft = {}, answers: Record<string, unknown> = {}) {
  const user = { id: 'me', name: '민준', birthdate: '1990-03-01', narrationPoints: 100, stationery: 'kraft' } as User
  sent = answerRequests({
    'GET /me': () => ({ user: { ...user, narrationPoints: balance } }),
    'GET /app/features': { sealedLetters: true, musicLetter: true, lastRoom: true, selfReply: true },
    'GET /me/last-room': ROOM,
    'GET /recipients': { recipients: [jisu, stranger] },
    'GET /messages': { messages: [] },
    'GET /messages/a': SAVED,
    'POST /messages': SAVED,
    'PATCH /messages/a': SAVED,
    'POST /messages/a/music': {},
    'POST /messages/a/share-now': SAVED,
    ...answers,
  })
  // The app starts out believing in 100 points whatever `balance` says, which is how a test gets a
  // balance that is out of date.
  useAuthStore.setState({ token: 'token', user })
  // Merged over a letter that is ready to send, so a test names just what differs. Anything else
  // in the store, such as a seal or a preset, can be set before `open`.
  store().setDraft({ body: '잘 지내?', recipients: [jisu], ...draft })
  // Without retries a refusal shows at once, and an infinite `gcTime` leaves no clean-up timer
  // running after the test.
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  // The routes that give null are places the screen can lead to; the tests look at their path
  // alone.
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
        <SheetAlertHost />
      </QueryClientProvider>
    ),
    '(tabs)/_layout': () => <Stack />,
    '(tabs)/index': () => null,
    '(tabs)/calendar': () => null,
    'settings/points': () => null,
    'settings/plan': () => null,
    'message/schedule': Schedule,
  })
  // Pushed on top of the first tab instead of being opened directly, so that there is a screen to
  // go back to.
  act(() => router.push('/message/schedule'))
  await wait()
  return app
}

test('a second try after a failed sending writes no second letter and pays for no second song', async () => {
  // Refuses until the mock is given another value, so that the same screen can go through a
  // failure and then a success.
  const shareNow = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const app = await open({}, { 'POST /messages/a/share-now': shareNow })
  await sendWithMusic()
  expect(screen.getByText('저장 실패')).toBeTruthy()
  await press('확인')

  shareNow.mockReturnValue(SAVED)
  await press('지금 보내기')
  await press(/그냥 보내기/)
  // The list is the proof: one POST for the letter and one for the song, both from the first try.
  // The second try changes letter `a` in place and goes on to the sending.
  expect(calls()).toEqual([
    'POST /messages',
    'POST /messages/a/music',
    'POST /messages/a/share-now',
    'PATCH /messages/a',
    'POST /messages/a/share-now',
  ])
  expect(writes()[0]?.body).toMatchObject({ title: '제목 없음', stationery: 'kraft', deliveryMode: 'live_share' })
  expect(app.getSearchParams()).toMatchObject({ focus: 'a', mailbox: 'sent' })
  // Both have to be gone, or the next letter would be taken for a second try of this one.
  expect(store()).toMatchObject({ draft: {}, draftWritten: null })
})

test('a song whose answer was lost is asked for again, and not called failed', async () => {
  // `noAnswer` serves the first request alone; the next one gets the plain `{}`.
  const app = await open(
    {},
    { 'POST /messages/a/music': jest.fn<unknown, []>(() => ({})).mockImplementationOnce(noAnswer) },
  )
  await sendWithMusic()
  // Two requests come from a single press, so the repeat happens within one save and not through a
  // second try by the user.
  expect(calls().filter(call => call.endsWith('music'))).toHaveLength(2)
  expect([app.getPathname(), getToast()?.message]).toEqual(['/calendar', undefined])
})

test('a new letter is tried again under the same key, and the next letter under another', async () => {
  // Given as a value and not as a function, the refusal meets all three tries, so each of them
  // leaves exactly one POST in the list.
  const lost = { 'POST /messages': refusal(504, 'lost') }
  await open({ narrationDeclined: true }, lost)
  for (const name of ['지금 보내기', '확인', '지금 보내기', '확인']) await press(name)
  // The words stay but are no longer tied to the earlier letter. The song question, which
  // `narrationDeclined` had kept away, comes up again and has to be answered.
  act(() => store().detachDraft())
  await press('지금 보내기')
  await press(/그냥 보내기/)
  const [first, again, next] = writes().map(({ body }) => Object(body).saveKey)
  // The same key lets two tries be recognised as one letter; a key carried over to the next letter
  // would make two letters look like one.
  expect([again, next]).toEqual([first, expect.not.stringMatching(first)])
})

// Both cases run through the same requests and part at the 409. With unchanged words it confirms
// the first sending; with other words it means that what left is not this text, so the text stays
// in the step as a letter not yet written.
test.each([
  ['is a success', '잘 지내?', '/calendar', undefined],
  ['keeps what was written since as a new letter', '보고 싶어', '/message/schedule', '보고 싶어'],
])('a letter that went out though its answer was lost %s', async (_, body, pathname, keptBody) => {
  const app = await open(
    { narrationDeclined: true },
    { 'POST /messages/a/share-now': refusal(504, 'lost'), 'PATCH /messages/a': refusal(409, 'already_sent') },
  )
  await press('지금 보내기')
  await press('확인')
  act(() => store().setDraft({ body }))
  await press('지금 보내기')
  expect(calls()).toEqual(['POST /messages', 'POST /messages/a/share-now', 'PATCH /messages/a'])
  // `draftWritten` is null in both cases: after a success there is nothing left to go on with, and
  // the changed words must not be saved into the letter that has gone.
  expect([app.getPathname(), store().draft.body, store().draftWritten]).toEqual([pathname, keptBody, null])
})

test('a letter that has gone out unheard does not go out again when it is saved for later', async () => {
  const app = await open(
    { narrationDeclined: true },
    { 'POST /messages/a/share-now': refusal(504, 'lost'), 'PATCH /messages/a': refusal(409, 'already_sent') },
  )
  await press('지금 보내기')
  await press('확인')
  await press('곧', 'radio')
  await press(/에 보내기/)
  // The refused PATCH ends the matter, with no second `share-now`. The user had chosen a later
  // day, yet is led to the sent mailbox and told that the letter has arrived.
  expect(calls()).toEqual(['POST /messages', 'POST /messages/a/share-now', 'PATCH /messages/a'])
  expect([app.getSearchParams(), getToast()?.message]).toMatchObject([{ mailbox: 'sent' }, '편지는 이미 전달됐어요'])
})

test('a moment that passed while the step was open sends nothing unasked', async () => {
  // In mid-afternoon, so the jump of two hours further down stays within the same day.
  jest.setSystemTime(new Date().setHours(15))
  const app = await open({ narrationDeclined: true })
  await press('곧', 'radio')
  // Looked up before the clock jumps and pressed after it, as by a user who has left the screen
  // open.
  const moment = screen.getByRole('button', { name: /에 보내기/ })
  jest.setSystemTime(Date.now() + 2 * HOUR_MS)
  fireEvent.press(moment)
  await wait()
  // `getByText` throws if the question is missing, so a length of one means that it was asked and
  // that no write went out.
  expect([screen.getByText('정해 둔 시각이 지났어요'), ...calls()]).toHaveLength(1)
  await press('한 시간 뒤로')
  await press(/에 보내기/)
  const { scheduledAt } = Object(writes()[0]?.body)
  // The new moment is an hour from the tap, but each `wait` moves the clock on, so half an hour is
  // left as a margin.
  expect(Date.parse(scheduledAt)).toBeGreaterThan(Date.now() + HOUR_MS / 2)
  expect(app.getSearchParams()).toMatchObject({ mailbox: 'scheduled' })
})

/**
 * `meanwhile` runs just before the push, so the screen that opens sees the change from its first
 * drawing. The draft store is what carries a choice from one visit to the next.
 */
const comeBack = async (meanwhile = () => {}) => {
  act(() => router.back())
  await wait()
  act(() => {
    meanwhile()
    router.push('/message/schedule')
  })
  await wait()
}

test('a chosen day stays with the letter while a word is mended', async () => {
  await open({ narrationDeclined: true })
  await press('약속', 'radio')
  await comeBack(() => store().setDraft({ body: '잘 지내지?' }))
  // No chip is pressed after coming back, so the yearly day has to come from what the first visit
  // left behind.
  await press(/^매년 .*에 보내기$/)
  expect(writes()).toMatchObject([{ body: { deliveryMode: 'after_death_yearly', deferIfAlive: false } }])
})

/**
 * Far enough ahead that the question about a passed moment stays out of the way.
 */
const SOON = { deliveryMode: 'scheduled_share' as const, scheduledAt: '2099-01-01T00:00:00.000Z' }

// Each case gives the draft, the chips pressed in turn and the chip found checked on return. A new
// letter keeps the last choice, here 지금, while a letter that already has a day falls back to it,
// because a mere look at 지금 must not cost it that day.
test.each<[string, ComposeDraft, string[], string]>([
  ['지금, after a look at another day', {}, ['약속', '지금'], '지금'],
  ['곧, without a contact', { recipients: [stranger] }, ['약속', '곧'], '곧'],
  ['the day that the letter waits for, though 지금 was looked at', { id: 'a', ...SOON }, ['약속', '지금'], '곧'],
  [
    'the day that an edit was given before',
    { id: 'a', deliveryMode: 'after_death_yearly', plan: SOON },
    ['약속', '지금'],
    '곧',
  ],
])('whoever comes back from mending a word finds %s', async (_, draft, pressed, found) => {
  await open(draft)
  for (const chip of pressed) await press(chip, 'radio')
  await comeBack()
  expect(screen.getByRole('radio', { name: found })).toBeChecked()
})

test('a letter that was begun for a day opens on it each time', async () => {
  // Set before `open`, which touches the draft but not the preset.
  useMessageStore.setState({ draftPreset: { mode: 'scheduled_share', date: '2099-01-01' } })
  await open()
  await press('지금', 'radio')
  await comeBack()
  // The lookup is the assertion. The date of the preset is back although 지금 was pressed on the
  // first visit.
  screen.getByRole('button', { name: '1월 1일에 보내기' })
})

// Three visits: the day is an hour ahead, then the reader has no contact and the letter can be
// kept only without a date, then the first reader is back but two hours have gone by. The day has
// to survive the second visit for the third to ask about it.
test('a chosen day that has passed meanwhile sends nothing unasked, and outlasts a reader without a contact', async () => {
  const scheduledAt = new Date(Date.now() + HOUR_MS).toISOString()
  await open({ narrationDeclined: true, plan: { deliveryMode: 'scheduled_share', scheduledAt } })
  await comeBack(() => store().setDraft({ recipients: [stranger] }))
  screen.getByRole('button', { name: '도착 미정으로 저장하기' })
  await comeBack(() => {
    store().setDraft({ recipients: [jisu] })
    jest.setSystemTime(Date.now() + 2 * HOUR_MS)
  })
  await press(/에 보내기/)
  expect([screen.getByText('정해 둔 시각이 지났어요'), ...calls()]).toHaveLength(1)
})

test('a paid gift stays until a letter has taken it', async () => {
  const { keep } = usePaidGiftsStore.getState()
  const shareNow = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const answers = { 'GET /app/features': { veluGift: true }, 'POST /messages/a/share-now': shareNow }
  await open({ narrationDeclined: true, giftPackId: 'velu_300' }, answers)
  act(() => keep('velu_300'))
  // Reads the store at each call, so the same helper serves before and after the second try.
  const waiting = () => usePaidGiftsStore.getState().gifts.map(({ packId }) => packId)
  await press('지금 보내기')
  await press('확인')
  // The letter was written with the gift in it but did not go out, so the gift must still be there
  // for the second try.
  expect(waiting()).toEqual(['velu_300'])
  shareNow.mockReturnValue(SAVED)
  await press('지금 보내기')
  expect(writes()[0]?.body).toMatchObject({ giftPackId: 'velu_300' })
  expect(waiting()).toEqual([])
})

test('a gift that went along with a saved draft at a second try is not there for another letter', async () => {
  const shareNow = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const letter = { id: 'a', status: 'scheduled', recipients: [jisu], giftPackId: 'velu_300' }
  // `GET /messages` hands out this very array, so a push in mid-test changes what the next request
  // finds.
  const messages: object[] = []
  await open(
    { id: 'a', deliveryMode: 'date', narrationDeclined: true, giftPackId: 'velu_300' },
    {
      'GET /app/features': { veluGift: true },
      'GET /messages': () => ({ messages }),
      'PATCH /messages/a': { message: letter },
      'POST /messages/a/share-now': shareNow,
    },
  )
  act(() => usePaidGiftsStore.getState().keep('velu_300'))
  // From here on the list holds the letter as scheduled and with its gift, as it would once the
  // first try had been written.
  messages.push(letter)
  await press('지금 보내기')
  await press('확인')
  shareNow.mockReturnValue(SAVED)
  await press('지금 보내기')
  expect(usePaidGiftsStore.getState().gifts).toEqual([])
})

test('a letter whose answer was lost is not held up by the postage that it has paid', async () => {
  // Enough for one letter and not for two: 9 less 7 leaves 2. The second try would be held up for
  // want of postage if it were priced as a new sending.
  balance = 9
  // The postage is gone before the answer is lost, so the server has been paid while the app knows
  // nothing of it.
  const shareNow = () => {
    balance = 2
    return refusal(504, 'lost')
  }
  const app = await open(
    {},
    { 'POST /messages/a/share-now': shareNow, 'PATCH /messages/a': refusal(409, 'already_sent') },
  )
  await press('지금 보내기')
  await press(/그냥 보내기/)
  await press('확인')
  await press('지금 보내기')
  expect(app.getSearchParams()).toMatchObject({ focus: 'a', mailbox: 'sent' })
})

const DATED: ComposeDraft = { deliveryMode: 'scheduled_share', scheduledAt: '2099-01-01T00:00:00Z' }
/**
 * The age belongs to recipient `1` unless a case says otherwise.
 */
const atAge = (deliveryAge: number): ComposeDraft => ({ deliveryMode: 'age', deliveryAge, deliveryAgeRecipientId: '1' })

// With a birthday in 2000, the age of 140 lies far ahead and 10 was reached in 2010. In the last
// case the age is that of recipient `2`, to whom this letter doesn't go. A schedule that can still
// be kept survives a failed sending; the others are given up, and the user is told.
test.each<[string, ComposeDraft, boolean]>([
  ['keeps its date', DATED, true],
  ['keeps its age', atAge(140), true],
  ['is said to have lost an age that has passed', atAge(10), false],
  ['is said to have lost the age of someone else', { ...atAge(140), deliveryAgeRecipientId: '2' }, false],
])('a waiting letter that fails to go out now %s', async (_, schedule, isKept) => {
  await open(
    { id: 'a', narrationDeclined: true, ...schedule },
    {
      'GET /recipients': { recipients: [{ ...jisu, birthdate: '2000-05-05' }] },
      'POST /messages/a/share-now': refusal(500, 'broken'),
    },
  )
  await press('지금', 'radio')
  await press('지금 보내기')
  expect(calls()).toEqual(['PATCH /messages/a', 'POST /messages/a/share-now'])
  // A body with neither `status` nor `deliveryMode` leaves the schedule on the server as it was,
  // so their absence is what counts as kept.
  expect(JSON.stringify(writes()[0]?.body).match(/status|deliveryMode/) === null).toBe(isKept)
  expect(getToast()?.message).toEqual(isKept ? undefined : expect.stringContaining('예약은 풀렸어요'))
})

test('while a save runs, neither a second tap nor going back does anything', async () => {
  // Filled in once the request is made, so the test decides when the server answers.
  let answer = (_: unknown) => {}
  const app = await open({ narrationDeclined: true }, { 'POST /messages': () => new Promise(done => (answer = done)) })
  const button = screen.getByRole('button', { name: '지금 보내기' })
  // Both presses fall into one `act`, before the screen is redrawn, so a button that is disabled
  // while saving would come too late to stop the second.
  await act(async () => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  // The save is still waiting for its answer, and the screen has to stay: the path is checked
  // before `answer` is called.
  act(() => router.back())
  await wait()
  expect(app.getPathname()).toBe('/message/schedule')
  answer(SAVED)
  await wait()
  // One write and one sending for two taps, followed by the usual leaving.
  expect(calls()).toEqual(['POST /messages', 'POST /messages/a/share-now'])
  expect(app.getPathname()).toBe('/calendar')
  // Who can't see the mailbox hears it.
  expect(AccessibilityInfo.announceForAccessibility).toHaveBeenCalledWith('편지를 보냈어요')
})

test('a song that could not be made does not hold the letter up, and is told', async () => {
  // This is a refusal with a reason, unlike the lost answer further up, so the letter goes out
  // without its song.
  const app = await open({}, { 'POST /messages/a/music': refusal(400, 'unreadable') })
  await sendWithMusic()
  expect(app.getPathname()).toBe('/calendar')
  // One toast carries both halves, that the letter was sent and what it had to go without.
  expect(getToast()).toEqual({ variant: 'error', message: '편지는 보냈지만\n이 편지는 음악 편지로 만들 수 없어요' })
})

test('a code that was drawn before the step opened is still shown, and nothing readable leaves', async () => {
  const code = 'ABCD-EFGH-JKMN-PQRS-TVWX'
  // `isUnshown` marks a code that the user has not seen yet, which is what brings up the sheet at
  // the end.
  store().setDraftSeal({ code, hint: '', isUnshown: true })
  const app = await open({ title: '비밀', attachments: [photo] })
  // No sheet follows that would name the price.
  screen.getByText(/우편료 7ml가 사용돼요/)
  await press('지금 보내기')
  // Sealing is confirmed first, and until then nothing may have been written.
  expect(calls()).toEqual([])
  await press('봉인하기')
  expect(writes()[0]?.body).toMatchObject({ title: '봉인된 편지', attachments: [], narrationDeclined: true })
  // Searches the bodies of all writes at once, so neither the title nor the words could slip out
  // through some other field.
  expect(JSON.stringify(writes())).not.toMatch(/비밀|잘 지내/)
  // The code is stored under the id that the server gave, which isn't known before the write has
  // been answered.
  expect(await sealStore.get(sentSealKey('a'))).toBe(code)
  expect(screen.getByText(code)).toBeTruthy()
  // The sheet holds the step open, and the calendar comes after it has been closed.
  await press('확인했어요')
  expect(app.getPathname()).toBe('/calendar')
})

test('the code of a letter whose screen has gone meanwhile is told, and that it went out', async () => {
  const code = 'ABCD-EFGH-JKMN-PQRS-TVWX'
  store().setDraftSeal({ code, hint: '', isUnshown: true })
  let answer = (_: unknown) => {}
  // Held back so that the screen can be left between the request and its answer.
  const app = await open({}, { 'POST /messages': () => new Promise(done => (answer = done)) })
  await press('지금 보내기')
  act(() => {
    markLeavingSendFlow() // nobody is asked
    router.back()
    // With the draft gone the save no longer finds its letter on screen, so it must not navigate
    // when the answer comes.
    store().clearDraft()
  })
  await wait()
  expect(app.getPathname()).toBe('/')
  answer(SAVED)
  await wait()
  expect(getToast()?.message).toBe('편지를 보냈어요')
  // There is no sheet left to show the code, so an alert carries it; without one the user would
  // not learn what opens the letter.
  expect(useSheetAlertStore.getState().current?.message).toContain(code)
})

test('sealing asks before it takes the song of a letter away', async () => {
  // The song is known from the list of letters, not from the draft, which holds just the id.
  await open({ id: 'a' }, { 'GET /messages': { messages: [{ id: 'a', musicStatus: 'done' }] } })
  await seal()
  await press('취소')
  // Cancelling has to leave no seal behind, since a sealed letter would lose its song at the next
  // save.
  expect(store().draftSeal).toBeNull()
  await seal()
  await press('봉인하기')
  expect(store().draftSeal).toMatchObject({ hint: '', isUnshown: true })
})

test.each([
  ['is sent once it is bought', { balance: 102 }, ['POST /messages', 'POST /messages/a/share-now'], '/calendar'],
  ['waits when none is on sale', refusal(501, 'not_open'), [], '/settings/points'],
])('a letter that lacks postage offers a pack, and %s', async (_, purchase, later, pathname) => {
  // The store still holds 100, so the shortage comes to light only after the balance has been read
  // afresh.
  balance = 2 // spent since the app last heard of it
  const app = await open({ narrationDeclined: true }, { 'POST /me/velu-purchase': purchase })
  await press('지금 보내기')
  // 7 less 2 gives the gap of 5, and 100 divided by 7 gives 14 whole letters. The `s` flag lets
  // the dots run across line breaks.
  expect(screen.getByText(/벨루가 5ml 모자라요.*100ml\(편지 약 14통\)/s)).toBeTruthy()
  await press('1,000원 채우고 보내기')
  // In the first case the sending follows the purchase without another press; in the second
  // nothing is written after the refusal.
  expect(calls()).toEqual(['POST /me/velu-purchase', ...later])
  expect(app.getPathname()).toBe(pathname)
})

test('a letter that lacks postage also offers the way that costs nothing', async () => {
  balance = 2
  const app = await open({ narrationDeclined: true })
  await press('지금 보내기')
  await press('충전소에서 무료로 채우기')
  // Choosing the free way leaves the letter unwritten.
  expect([calls(), app.getPathname()]).toEqual([[], '/settings/points'])
})

test('whoever owes storage fees is offered no pack that they would eat up', async () => {
  balance = 0
  // 1160 ml owed would swallow the 100 ml of the small pack, so the offer has to give way to the
  // bill.
  const app = await open({ narrationDeclined: true }, { 'GET /me/storage-fee': { arrearsMl: 1160 } })
  await press('지금 보내기')
  screen.getByText(/편지 보관료 1,160ml가 밀려 있어서/)
  await press('벨루 채우기')
  expect([calls(), app.getPathname()]).toEqual([[], '/settings/plan'])
})

test('for someone without a contact 지금 is refused, and the letter is kept without a date but for the one it was begun for', async () => {
  useMessageStore.setState({ draftPreset: { mode: 'scheduled_share', date: '2099-01-01' } })
  const app = await open({ recipients: [stranger], narrationDeclined: true })
  await press('지금', 'radio')
  // Pressing 지금 changes nothing: the chip that was checked stays checked.
  expect(screen.getByRole('radio', { name: '곧' })).toBeChecked()
  await press('도착 미정으로 저장하기')
  // The day goes into `plan`, not into the delivery fields, so it is remembered without anything
  // being sent on it.
  expect(writes()[0]?.body).toMatchObject({ status: 'scheduled', plan: { scheduledAt: expect.any(String) } })
  expect(writes()[0]?.body).not.toHaveProperty('deliveryMode')
  expect(app.getSearchParams()).toMatchObject({ mailbox: 'draft' })
})

/**
 * Keeps the id of `jisu`, so the draft's recipient is matched with this entry and its day of
 * death, although the draft itself knows nothing of it.
 */
const father = { ...jisu, name: '아빠', anniversaries: [{ id: 'a', label: '기일', date: '2020-05-01' }] }

test('of the dead and the living only the living are named as those who get the letter', async () => {
  const mother = { ...jisu, id: '3', name: '엄마' }
  await open({ recipients: [father, mother] }, { 'GET /recipients': { recipients: [father, mother] } })
  expect(screen.getByText('엄마께')).toBeOnTheScreen()
})

test('a letter to the dead is kept, and nothing more is asked', async () => {
  const app = await open({}, { 'GET /recipients': { recipients: [father] } })
  // Someone who has died can't be given a delivery day, so there are no chips to choose from.
  expect(screen.queryByRole('radio')).toBeNull()
  await press('미리보기')
  expect(screen.getByText('이렇게 간직해 둘게요')).toBeOnTheScreen()
  await press('간직하기')
  expect(calls()).toEqual(['POST /messages'])
  // Without a `deliveryMode` the letter is kept and not scheduled, and no `share-now` follows the
  // POST.
  expect(writes()[0]?.body).not.toHaveProperty('deliveryMode')
  expect([app.getSearchParams(), getToast()?.message]).toMatchObject([{ mailbox: 'draft' }, undefined])
})

test('who is only taken for dead can be written to at once when that is denied', async () => {
  // A funeral counts as a sign of death until the user denies it. The variable is read at each
  // `GET /recipients`, so the denial also holds for later requests.
  let mother: Recipient = { ...jisu, name: '엄마', anniversaries: [{ id: 'a', label: '장례식', date: '2020-05-01' }] }
  await open(
    {},
    {
      'GET /recipients': () => ({ recipients: [mother] }),
      'PATCH /recipients/1': () => {
        mother = { ...mother, notTheirDeath: ['장례식'] }
        return { recipient: mother }
      },
    },
  )
  expect(screen.getByText('“장례식”을 엄마의 기일로 알고 편지를 간직해요')).toBeOnTheScreen()
  await press('아니에요')
  // With the denial the usual choice is back, and opens on 지금 as for anyone with a contact.
  expect(screen.getByRole('radio', { name: '지금' })).toBeChecked()
})

test('an age letter goes to the one whose age it names, with the birthday that is known by now', async () => {
  // Only the list knows a birthday, and only for the second recipient; the copies in the draft
  // have none.
  const people = { recipients: [jisu, { ...stranger, birthdate: '2020-05-05' }] }
  await open({ recipients: [jisu, stranger], narrationDeclined: true }, { 'GET /recipients': people })
  await press('약속', 'radio')
  await press('몇 살 때', 'radio')
  // The age is first that of `jisu`, whose birthday is unknown, so no day can be worked out from
  // it.
  expect(screen.getByRole('button', { name: /되는 날에 보내기/ })).toBeDisabled()
  await press('받는 사람 변경')
  await press('도윤')
  await press(/생일에 보내기/)
  // Two recipients went in and one comes out: an age letter goes to the person whose age it names.
  expect(writes()[0]?.body).toMatchObject({
    recipients: [{ id: '2' }],
    deliveryAgeRecipientId: '2',
    deferIfAlive: false,
  })
})

const LAST = { id: 'a', deliveryMode: 'after_death' as const }
const AGE = { deliveryMode: 'age' as const, deliveryAge: 60 }

// The pair says whether the chip and the link are shown. They exclude each other: the chip needs
// an open room or a letter that already had this delivery, and the link is for those who could
// still open one.
test.each<[string, typeof ROOM, ComposeDraft, boolean[]]>([
  ['a closed room offers its link', ROOM, {}, [false, true]],
  ['a blocked user gets neither', { ...ROOM, blocked: true }, {}, [false, false]],
  ['an edit can return to it', ROOM, LAST, [true, false]],
  ['so can one that was given another day meanwhile', ROOM, { ...LAST, plan: SOON }, [true, false]],
  ['an age that was only preset is no way into a closed room', ROOM, { plan: AGE }, [false, true]],
])('떠난 후: %s', async (_, room, draft, shown) => {
  await open(draft, { 'GET /me/last-room': room })
  await press('곧', 'radio')
  const chip = screen.queryByRole('radio', { name: '떠난 후' })
  expect([!!chip, !!screen.queryByText(/준비하고 싶으세요/)]).toEqual(shown)
})

test('the link opens the last room for a last letter, or says why not', async () => {
  // The first try lacks a birthdate, and the user has to be told that instead of getting a general
  // failure.
  const opening = jest.fn<unknown, []>(() => refusal(400, 'birthdate_required'))
  await open({}, { 'PUT /me/last-room': opening })
  await press(/준비하고 싶으세요/)
  await press('열기')
  expect(screen.getByText('생년월일을 먼저 알려 주세요')).toBeTruthy()
  await press('닫기')

  let answer = (_: typeof ROOM) => {}
  // Left unanswered so that another choice can be made while the room is being opened.
  opening.mockReturnValue(new Promise<typeof ROOM>(resolve => (answer = resolve)))
  await press(/준비하고 싶으세요/)
  await press('열기')
  await press('약속', 'radio')
  await press('몇 살 때', 'radio')
  answer({ ...ROOM, open: true })
  await wait()
  // The late answer still takes the user to what was asked for, although another chip was pressed
  // meanwhile.
  expect(screen.getByRole('button', { name: '떠난 후 1년 뒤에 보내기' })).toBeTruthy()
  // What was chosen while it opened is still there.
  await press('약속', 'radio')
  // The age picked during the wait is found again, so opening the room switches the choice without
  // wiping the other one.
  expect(screen.getByRole('button', { name: '지수 만 50세 되는 날에 보내기' })).toBeTruthy()
})

test('a letter to the present self is answered only while its switch is on', async () => {
  await open({ recipients: [{ id: 'self', name: '지금의 나' } as Recipient], narrationDeclined: true })
  expect(screen.getByText('잠시 후 답장이 옵니다')).toBeTruthy()
  fireEvent(screen.getByLabelText('답장 받기'), 'valueChange', false)
  await press('지금 보내기')
  // The switch is sent as an explicit false, not left out, so the server is told that no reply is
  // wanted.
  expect(writes()[0]?.body).toMatchObject({ selfReply: false })
})
