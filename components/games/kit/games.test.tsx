/*
 * Plays whole word games through their screens, against canned service answers and on fake timers.
 * `open` sets the route's parameters, the user and the cache, renders the screen, reports the
 * liquid as filled and hands back a reader of the bodies posted so far. A test then presses, types
 * and lets time pass, and compares what is shown, the liquid's level, the balance and those
 * bodies. Mocks and stores are shared between tests, so `open` has to come first in each.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType, PropsWithChildren } from 'react'
import { AppState } from 'react-native'
import { VeluFillBackdrop } from '@/components/kit/liquid/VeluFillBackdrop'
import { backOr } from '@/components/kit/screens/startAt'
import { chainAfter, newChain } from '@/domain/games/chain'
import { NOT_GUESSED } from '@/domain/games/guessing'
import type { User } from '@/domain/records/account/user'
import ChosungQuizScreen from '@/routes/settings/chosung-quiz'
import CrosswordScreen from '@/routes/settings/crossword'
import SpellingQuizScreen from '@/routes/settings/spelling-quiz'
import WordChainScreen from '@/routes/settings/wordchain'
import WordRainScreen from '@/routes/settings/wordrain'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { markSheetClosed, markSheetOpen, showToast } from '@/stores/notices/toast'

/**
 * Replaced by `open` before it renders. Jest lets a hoisted mock factory use an outer variable
 * only if its name starts with `mock`.
 */
let mockParams = {}
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/drawing/animation', () => ({ NATIVE_DRIVER: false }))
jest.mock('@/components/kit/screens/startAt')
jest.mock('@/components/kit/text/OdometerText', () => ({ OdometerText: () => null }))
// Draws just its children, so texts within the liquid stay in the tree, and `onFilled` waits until
// it is called by hand.
jest.mock('@/components/kit/liquid/VeluFillBackdrop', () => ({
  VeluFillBackdrop: ({ children }: PropsWithChildren) => children,
}))
// The sheet marks stay real, because the word rain has to react to them.
jest.mock('@/stores/notices/toast', () => ({ ...jest.requireActual('@/stores/notices/toast'), showToast: jest.fn() }))
jest.mock('expo-router', () => ({ useLocalSearchParams: () => mockParams }))

const date = '2026-03-10'
const UNPLAYED = { date, completed: false, rightCount: 0, grantedMl: 0 }
const LOVE = { id: 'q', chosung: 'ㅅㄹㅎ', revealed: 'ㅅㄹㅎ', length: 3, hint: '고백', ...NOT_GUESSED }
const CHOSUNG = { ...UNPLAYED, questions: [LOVE] }
const GUESSED = { done: true, right: true }
const CHOSUNG_WON = { date, completed: true, rightCount: 1, questions: [{ ...LOVE, ...GUESSED, answer: '사랑해' }] }

/**
 * Goes in steps of at most 200 ms, each in its own `act`, so that timers set by a redraw or a
 * settled promise can run in the next step. 500 ms become 200, 200 and 100.
 */
async function pass(ms: number) {
  for (let left = ms; left > 0; left -= 200) await act(() => jest.advanceTimersByTimeAsync(Math.min(left, 200)))
}
const liquid = () => screen.UNSAFE_getByType(VeluFillBackdrop).props
const balance = () => useAuthStore.getState().user?.narrationPoints
const field = () => screen.getByPlaceholderText(/./)
/**
 * Accepts several matches, as a text may be drawn more than once; with none, the query itself
 * throws.
 */
const sees = (text: string | RegExp) => expect(screen.getAllByText(text)).not.toHaveLength(0)
async function press(name: string | RegExp) {
  fireEvent.press(screen.getByRole('button', { name }))
  await pass(600)
}
async function send(text: string) {
  fireEvent.changeText(field(), text)
  await press('보내기')
}

/**
 * An empty `practice` plays today's game, '1' a practice. The cache is filled before the screen
 * mounts, as if left from an earlier visit.
 */
async function open(Game: ComponentType, answers: Record<string, unknown>, { practice = '', cached = {} } = {}) {
  jest.clearAllMocks()
  mockParams = { practice }
  AppState.currentState = 'active'
  useAuthStore.setState({ user: { name: '나', narrationPoints: 10 } as User })
  const requests = answerRequests(answers)
  const { cache } = renderQueryHook(() => {})
  for (const [key, day] of Object.entries(cached)) cache.setQueryData([key], day)
  render(
    <QueryClientProvider client={cache}>
      <Game />
    </QueryClientProvider>,
  )
  // A game leaves its filling phase only when its record is there and the first fill is done, so
  // both are brought about here.
  act(() => liquid().onFilled())
  await pass(200)
  // Filters at the time of the call, so one reader also covers requests made after `open` has
  // returned.
  return () => requests.filter(({ call }) => call.startsWith('POST')).map(({ body }) => body)
}

describe('the initial consonants', () => {
  const play = async (answer: unknown) => {
    const sent = await open(ChosungQuizScreen, { 'GET /chosung/today': CHOSUNG, 'POST /chosung/answer': answer })
    await press('풀어볼게요')
    return sent
  }

  test.each([
    [1, '벨루 1ml가 늘어났어요'],
    [0, '벨루는 아까 받으셨어요'],
  ])('a right answer that earns %i ml says "%s", raises the liquid and then the balance', async (grantedMl, label) => {
    // The level goes from 50 to 64 in both cases: a right answer lifts the liquid by one step even
    // if it earns 0 ml now.
    const sent = await play({ ...GUESSED, grantedMl, veluTotal: 11, state: CHOSUNG_WON })
    // Two syllables where three are needed are turned down on the device, which is why only one
    // body is expected at the end.
    await send('사랑')
    sees('3글자예요')
    await send('사 랑 해')
    await pass(2000)
    sees(label)
    // The liquid has risen but the balance still shows 10, since it rolls to `veluTotal` only
    // after a further pause.
    expect([liquid().targetPct, balance()]).toEqual([64, 10])
    await pass(2000)
    sees('오늘 총 1ml가 늘어났어요')
    expect([sent(), balance()]).toEqual([[{ date, questionId: 'q', answer: '사랑해' }], 11])
  })

  test('are drawn dark, and white within the liquid', async () => {
    await play({})
    // The copy within the liquid is hidden from accessibility, so a plain query would miss it.
    const [dry, wet] = screen.getAllByText('ㅅㄹㅎ', { includeHiddenElements: true })
    expect(dry).toHaveStyle({ color: '#1A1D21' })
    expect(wet).toHaveStyle({ color: '#FFFFFF' })
  })

  // A 500 puts the game back to asking, while `day_changed` shows the service's own message and
  // leaves the screen. Neither reaches the step that clears the field.
  test.each([
    [refusal(500, 'failed'), '답을 보내지 못했어요', 0],
    [refusal(409, 'day_changed', { message: '날짜가 바뀌었어요' }), '날짜가 바뀌었어요', 1],
  ])('a refused answer is kept and told; only midnight closes the game (%#)', async (answer, message, closings) => {
    await play(answer)
    await send('사랑해')
    expect(jest.mocked(showToast).mock.lastCall?.[0]).toContain(message)
    expect(backOr).toHaveBeenCalledTimes(closings)
    expect(field().props).toMatchObject({ value: '사랑해', editable: true })
  })

  // Only a successful fetch made since mounting is taken as the record. If it fails, the game
  // stays in its filling phase under the same title.
  test.each([
    ['comes', CHOSUNG],
    ['fails', refusal(500, 'failed')],
  ])("yesterday's summary is not shown when today's record %s", async (_, today) => {
    await open(ChosungQuizScreen, { 'GET /chosung/today': today }, { cached: { chosung: CHOSUNG_WON } })
    sees(/맞혀 볼까요/)
    expect(liquid().targetPct).toBe(50)
  })

  // The service says only right or wrong here, so the misses are counted on the device. ㅅㄹㅎ
  // becomes 사ㄹㅎ, then 사랑ㅎ, and the third miss tells the answer.
  test('in practice each miss gives away a syllable, and the third loses the word', async () => {
    const answers = {
      'GET /chosung/practice': { questions: [LOVE] },
      'POST /chosung/practice/check': { right: false, correct: '사랑해' },
    }
    await open(ChosungQuizScreen, answers, { practice: '1' })
    await press('풀어볼게요')
    for (const shown of ['사ㄹㅎ', '사랑ㅎ', '😢 정답은 사랑해']) {
      await send('소리함')
      sees(shown)
      // With the 600 ms inside `send` this makes 2800 ms, longer than a miss or a loss stays on
      // the button.
      await pass(2200)
    }
    sees('연습 끝! 0문제 맞혔어요')
  })
})

test('a practice that does not load closes the screen', async () => {
  // No answers are given, so the request for the puzzle fails.
  await open(CrosswordScreen, {}, { practice: '1' })
  expect(showToast).toHaveBeenCalledWith('연습 퍼즐을 불러오지 못했어요', 'error')
  expect(backOr).toHaveBeenCalled()
})

test('spelling practice is judged on the device and changes nothing', async () => {
  const questions = [
    { id: 'a', options: ['며칠', '몇일'], correct: '며칠' },
    { id: 'b', options: ['금새', '금세'], correct: '금세' },
  ]
  const sent = await open(SpellingQuizScreen, { 'GET /spelling-quiz/practice': { questions } }, { practice: '1' })
  await press('풀어볼게요')
  for (const [option, label] of [
    ['며칠', '연습이라 벨루는 그대로예요'],
    ['금새', '올바른 표기는 금세'],
  ] as const) {
    await press(option)
    await pass(2000)
    sees(label)
    await pass(2200)
  }
  sees('연습 끝! 1문제 맞혔어요')
  // No request was posted, and neither the liquid nor the balance has moved from where it began.
  expect([sent(), liquid().targetPct, balance()]).toEqual([[], 50, 10])
})

test('a crossword resumes at its first open word, and a clash with a crossing letter is not sent', async () => {
  const clue = { ...NOT_GUESSED, n: 1, r: 0, c: 0, length: 2 }
  // Both words start in the same cell, so the solved 사과 fixes the first letter of the other as 사:
  // 여우 clashes, 사자 fits.
  const words = [
    { ...clue, ...GUESSED, index: 0, dir: 'across', hint: '과일', answer: '사과' },
    { ...clue, index: 1, dir: 'down', hint: '동물' },
  ]
  const sent = await open(CrosswordScreen, { 'GET /crossword/today': { ...UNPLAYED, rightCount: 1, words } })
  await press('풀어볼게요')
  sees('세로 1 · 동물 · 2글자')
  await send('여우')
  sees('채워진 글자와 달라요')
  await send('사자')
  expect([sent(), liquid().targetPct]).toEqual([[{ date, wordIndex: 1, answer: '사자' }], 58])
})

describe('the word chain', () => {
  const chain = newChain(date, '사과')

  test('a word whose first answer got lost still counts as a link', async () => {
    // The record already holds 과자 and its reply 자전거, as if the service had taken the word but its
    // answer never arrived. The game then goes on from 거, the reply's last syllable.
    const state = { ...chainAfter(chain, '과자', { ok: true, reply: '자전거' }), grantedMl: 1 }
    const again = { ok: false, reason: 'already_used', grantedMl: 0, veluTotal: 11, state }
    await open(WordChainScreen, { 'GET /wordchain/today': chain, 'POST /wordchain/play': again })
    await press('시작할게요')
    await send('과자')
    await pass(1600)
    sees('벨루는 아까 받으셨어요')
    await pass(1800)
    sees('‘거’로 시작하는 말')
    expect(balance()).toBe(11)
  })

  test('a practice counts its own chances, and is quit without the service', async () => {
    const answers = {
      'GET /wordchain/practice/start': { word: '사과' },
      'POST /wordchain/practice/play': { ok: false, reason: 'unknown_word' },
    }
    const sent = await open(WordChainScreen, answers, { practice: '1' })
    await press('시작할게요')
    await send('과뷁')
    sees('없는 말 같아요 (기회 2번 남음)')
    await pass(1600)
    await press('그만하기')
    // The question whether to quit is not drawn here, so its second button is pressed through the
    // store.
    await act(async () => useSheetAlertStore.getState().current?.buttons[1]?.onPress?.())
    await pass(600)
    sees('연습 끝! 0번 이었어요')
    // The one body is the unknown word; quitting posts nothing.
    expect(sent()).toHaveLength(1)
  })
})

describe('the word rain', () => {
  const rain = { date, words: ['행복', '마음'], results: [null, null] }
  const play = async (answer: unknown) => {
    const sent = await open(WordRainScreen, { 'GET /wordrain/today': rain, 'POST /wordrain/result': answer })
    await press('시작할게요')
    // By now the first word is falling and can be typed.
    await pass(1200)
    return sent
  }

  test.each([
    [
      'confirmed',
      { grantedMl: 1, veluTotal: 11, state: { ...rain, results: [true, null] } },
      '오늘 총 1ml가 늘어났어요',
      11,
    ],
    ['not saved', refusal(500, 'failed'), '오늘은 벨루가 늘어나지 않았어요', 10],
  ])('one word is caught and one lands; the summary claims what is %s', async (_, answer, label, ml) => {
    const sent = await play(answer)
    // Typing alone catches the word, with no button pressed. The other is left to land, which is
    // reported with `typed: null`.
    fireEvent.changeText(field(), '행복')
    await pass(7400)
    sees(label)
    expect(sent()).toEqual([
      { date, index: 0, typed: '행복' },
      { date, index: 1, typed: null },
    ])
    expect(balance()).toBe(ml)
  })

  test('what fits no word is wiped, but for a lone consonant, which ten keys still turn into another', async () => {
    await play({})
    // 해 is on the way to 행복, and 사 begins neither word. ㅅ stays because it shares a key with ㅎ on
    // a common Korean ten-key layout.
    for (const [typed, kept] of [
      ['ㅅ', 'ㅅ'],
      ['해', '해'],
      ['사', ''],
    ]) {
      fireEvent.changeText(field(), typed)
      expect(field().props.value).toBe(kept)
    }
  })

  test('a sheet in front takes the falling words back', async () => {
    const sent = await play({})
    act(markSheetOpen)
    // Nothing may land during this wait, or a result would have been posted.
    await pass(6000)
    act(markSheetClosed)
    await press('이어서 할게요')
    await pass(1200)
    sees('행복')
    expect(sent()).toEqual([])
  })
})
