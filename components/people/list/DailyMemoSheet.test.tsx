/*
 * Drives the daily memo sheet through its whole life with fake timers and canned server answers:
 * asking for a prompt, opening after a delay, saving, swapping, skipping and closing. Each test
 * starts with show, which renders the sheet inside a fake navigation screen and returns the
 * recorded phases and the switches for focus and enabled. Requests are collected in a shared
 * variable that show replaces, so sent must be called after it. Most waits are chosen around the
 * one second that the sheet takes to open.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { NavigationContext } from 'expo-router/react-navigation'
import type { ContextType } from 'react'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { answerRequests, refusal } from '@/services/testing'
import { dismissToast, getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { useMemoShownStore } from '@/stores/people/memoShown'
import { DailyMemoSheet } from './DailyMemoSheet'

jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))

const PROMPT = 'GET /memos/prompt'
const REFRESH = 'POST /memos/prompt/refresh'
const SAVE = 'POST /memos'
const DISMISS = 'POST /memos/dismiss'

const jisu = { id: 'p1', name: '지수', isSelf: false, avatarUrl: null, relation: '친구' }
const past = { id: 'self:sp1', name: '스무 살의 나', isSelf: true, avatarUrl: null, relation: '나' }
/**
 * The reward of 7 ends up in the label of the save button, which the tests look for as '+7ml'.
 */
const asking = (question: string, recipient = jisu) => ({ prompt: { recipient, question }, rewardMl: 7 })
const saved = { rewardMl: 7, notes: ['떡볶이'], noteAdded: true }

/**
 * Even zero milliseconds are useful here: they let resolved promises and the renders that follow
 * them finish inside act.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}
/**
 * The input carries the question as its label, so this finds it only while the question ends in a
 * question mark.
 */
const type = (text: string) => fireEvent.changeText(screen.getByLabelText(/\?$/), text)
const goBack = () => act(() => screen.UNSAFE_getByType(AppModal).props.onRequestClose())
/**
 * The skip button stands for the whole sheet, since the form that holds it is rendered just with
 * an offer.
 */
const isOpen = () => screen.queryByText('오늘은 건너뛰기') !== null

let requests: ReturnType<typeof answerRequests>
const sent = (call: string) => requests.filter(request => request.call === call)

/** The screen around the sheet, which the test brings to the front and away. */
function makeScreen() {
  const listeners = new Set<() => void>()
  let isFocused = true
  const navigation = {
    isFocused: () => isFocused,
    // The event name is ignored, so focus and blur listeners alike run on each change and have to
    // ask isFocused which way it went.
    addListener: (_: string, listener: () => void) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
  return {
    navigation: navigation as unknown as ContextType<typeof NavigationContext>,
    setFocused: async (to: boolean) => {
      // This has to change before the listeners run, as they would otherwise read the old state.
      isFocused = to
      act(() => {
        for (const listener of listeners) listener()
      })
      await wait()
    },
  }
}

async function show(answers: Record<string, unknown>) {
  // Answers given by a test come last and so replace the default prompt.
  requests = answerRequests({ [PROMPT]: asking('좋아하는 음식은?'), ...answers })
  // With an infinite gcTime finished mutations leave no clean-up timer behind.
  const cache = new QueryClient({ defaultOptions: { mutations: { gcTime: Infinity } } })
  const { navigation, setFocused } = makeScreen()
  const phases: string[] = []
  const sheet = (enabled: boolean) => (
    <NavigationContext value={navigation}>
      <QueryClientProvider client={cache}>
        <DailyMemoSheet enabled={enabled} onPhase={phase => phases.push(phase)} />
      </QueryClientProvider>
    </NavigationContext>
  )
  const { rerender } = render(sheet(true))
  await wait()
  const setEnabled = async (enabled: boolean) => {
    rerender(sheet(enabled))
    await wait()
  }
  return { phases, setFocused, setEnabled }
}

beforeEach(() => {
  jest.useFakeTimers()
  // The store outlives a single test, so a sheet shown in one would otherwise keep the next from
  // asking.
  useMemoShownStore.setState({ shownMs: 0 })
  jest.mocked(router.push).mockClear()
})
// Timers still pending from the toast or the sheet get ten seconds to run out before real time
// returns.
afterEach(async () => {
  dismissToast()
  await wait(10_000)
  jest.useRealTimers()
})

const personPage = { pathname: '/people/add', params: { id: 'p1', focusNote: '매운 떡볶이' } }
const selfPage = { pathname: '/people/self', params: { id: 'sp1', tab: 'memo', focusNote: '매운 떡볶이' } }
const full = { ...saved, noteAdded: false }
// The last column is the page expected to open. With full notes it is null: the line was saved,
// but there is no new chip to lead to.
test.each([
  ['a person', jisu, saved, /벨루 7ml가 늘어났어요$/, personPage],
  ['a person, without a reward', jisu, { ...saved, rewardMl: 0 }, /^한 줄을 남겼어요$/, personPage],
  ['an own self', past, saved, /벨루 7ml가 늘어났어요$/, selfPage],
  ['a person with full notes', jisu, full, /가득 차서 지수님의 메모 칩에는/, null],
  ['an own self with full notes', past, full, /가득 차서 스무 살의 나의 메모 칩에는/, null],
])('a line about %s is saved once, and its page opens', async (_, recipient, answer, message, page) => {
  const { phases } = await show({ [PROMPT]: asking('음식은?', recipient), [SAVE]: answer })
  await wait(1000)
  // The stray spaces and the line break must be gone from the saved text and from focusNote, both
  // of which are expected as '매운 떡볶이'.
  type('  매운 \n 떡볶이 ')
  await press('메모 남기기 +7ml')
  expect(getToast()?.message).toMatch(message)
  // The buttons are still rendered at this point, or press would throw. Neither a second save nor
  // a dismissal may go out.
  await press('메모 남기기 +7ml')
  await press('오늘은 건너뛰기')
  await wait(1000)
  expect(sent(SAVE)).toMatchObject([{ body: { recipientId: recipient.id, text: '매운 떡볶이', question: '음식은?' } }])
  expect(sent(DISMISS)).toEqual([])
  expect(jest.mocked(router.push).mock.calls).toEqual(page ? [[page]] : [])
  expect(phases).toEqual(['checking', 'pending', 'open', 'done'])
})

test('a line that could not be saved stays; while it is being saved nothing closes the sheet', async () => {
  // The third argument of setTimeout is passed on to resolve, so the refusal arrives after 3000
  // ms.
  const slowRefusal = () => new Promise(resolve => setTimeout(resolve, 3000, refusal(503, 'busy')))
  await show({ [SAVE]: slowRefusal })
  await wait(1000)
  // Trimmed, this is one character, below the minimum of two, so submitting from the keyboard
  // sends nothing.
  type(' 떡 ')
  fireEvent(screen.getByLabelText(/\?$/), 'submitEditing')
  expect(sent(SAVE)).toEqual([])
  type('떡볶이')
  fireEvent(screen.getByLabelText(/\?$/), 'submitEditing')
  await wait()
  goBack()
  // Two seconds in, the save is still pending and the back press must have had no effect. Two more
  // pass the refusal at three seconds, after which the text must still be there.
  await wait(2000)
  screen.getByDisplayValue('떡볶이')
  await wait(2000)
  expect(getToast()?.message).toBe('저장하지 못했어요\n잠시 후 다시 시도해 주세요')
  screen.getByDisplayValue('떡볶이')
})

test('skipping tells the server, closing does not; whoever closed the sheet is asked again after three hours', async () => {
  const { setFocused, setEnabled } = await show({})
  await wait(1000)
  goBack()
  await wait(1000)
  expect(isOpen()).toBe(false)
  // Switching off and on again right after closing must not lead to a second request, hence the
  // count of one.
  await setEnabled(false)
  await setEnabled(true)
  await wait(2000)
  expect([isOpen(), sent(PROMPT).length, sent(DISMISS).length]).toEqual([false, 1, 0])

  const lookAgain = async () => {
    await setFocused(false)
    await setFocused(true)
    await wait(2000)
  }
  await lookAgain()
  expect([isOpen(), sent(PROMPT).length]).toEqual([false, 1])
  // The fake clock moves Date as well, so this really passes three hours for the code under test.
  await wait(3 * 3_600_000)
  await lookAgain()
  await press('오늘은 건너뛰기')
  await wait(1000)
  expect([isOpen(), sent(PROMPT).length, sent(DISMISS).length]).toEqual([false, 2, 1])
})

// Both rows run the same steps, one by moving the focus and the other by the enabled prop.
test.each<[string, (shown: Awaited<ReturnType<typeof show>>, isOn: boolean) => Promise<void>]>([
  ['the screen is left', ({ setFocused }, isOn) => setFocused(isOn)],
  ['it is switched off', ({ setEnabled }, isOn) => setEnabled(isOn)],
])('when %s before it opens, the server is asked again', async (_, turn) => {
  const shown = await show({})
  await wait(800)
  await turn(shown, false)
  await wait(2000)
  expect(isOpen()).toBe(false)
  await turn(shown, true)
  // The delay starts over on return: 800 ms are not enough even though 800 had passed before, and
  // the sheet opens at 1000.
  await wait(800)
  expect([isOpen(), sent(PROMPT).length]).toEqual([false, 2])
  await wait(200)
  expect(isOpen()).toBe(true)
})

test('it waits until no other sheet is open, nor about to follow', async () => {
  await show({})
  await wait(500)
  act(markSheetOpen)
  await wait(5000)
  expect(isOpen()).toBe(false)
  act(markSheetClosed)
  // A gap of 400 ms between two other sheets is too short for this one to slip in; after the last
  // closes it takes a full second.
  await wait(400)
  act(markSheetOpen)
  await wait(5000)
  expect(isOpen()).toBe(false)
  act(markSheetClosed)
  await wait(1000)
  expect(isOpen()).toBe(true)
})

// Neither case reaches 'pending' or 'open', but 'done' must still be reported so that whoever
// listens to the phases is not left waiting.
test.each([
  ['nothing to ask', { prompt: null }],
  ['no answer', refusal(503, 'busy')],
])('%s', async (_, answer) => {
  const { phases } = await show({ [PROMPT]: answer })
  await wait(2000)
  expect(isOpen()).toBe(false)
  expect(phases).toEqual(['checking', 'done'])
})

const swap = () => press('다른 사람·질문으로 바꾸기')

test('another question takes the place of the first, but not of a line that is being saved', async () => {
  // The inner function is called per request, so the second of the delay counts from that request.
  const slow = (answer: unknown) => () => new Promise(resolve => setTimeout(resolve, 1000, answer))
  await show({ [REFRESH]: slow({ ...asking('별명은?'), rewardMl: 1 }), [SAVE]: slow(refusal(503, 'busy')) })
  await wait(1000)
  type('떡볶이')
  await swap()
  await wait(1000)
  screen.getByText('별명은?')
  expect(screen.queryByDisplayValue('떡볶이')).toBeNull()

  type('지동이')
  await swap()
  // The swap would answer at 1000 ms, but the save begins at 500 and is refused at 1500. Had the
  // late question been accepted, the typed line would be gone. The button still says 7 although
  // the swap answered with 1.
  await wait(500)
  await press('메모 남기기 +7ml')
  await wait(2000)
  screen.getByDisplayValue('지동이')
})

test('the question stays when there is no other', async () => {
  await show({ [REFRESH]: refusal(503, 'busy') })
  await wait(1000)
  await swap()
  expect(getToast()?.message).toBe('바꾸지 못했어요\n잠시 후 다시 시도해 주세요')
  screen.getByText('좋아하는 음식은?')
})
