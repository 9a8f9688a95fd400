/*
 * Follows a reaction from the tap to the service's answer, and the bar of choices from opening to
 * closing. The first three tests run `useReaction` against a faked service whose like requests
 * hang until the test answers them, so what shows while a request runs can be told from what
 * remains after it. The last test renders two real rows side by side. Time is fake throughout and
 * moves only through `pass`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Animated } from 'react-native'
import { useLikeSystemLetter, useSystemLetters } from '@/services/letters/systemLetterQueries'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { ReactionActionRow } from './ReactionActionRow'
import { useReaction } from './useReaction'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

/**
 * The async form lets promises settle between timers, so even `pass(0)` is enough for the faked
 * letter to arrive.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/**
 * Each like request leaves its resolver in `answers`, and `answer` takes the oldest one first.
 * Until then the mutation is pending and `useReaction` shows the tapped value.
 */
async function readLetter(letter: object) {
  const answers: ((answer: unknown) => void)[] = []
  answerRequests({
    'GET /system-letters': { systemLetters: [{ id: '1', ...letter }] },
    'POST /system-letters/1/like': () => new Promise(resolve => answers.push(resolve)),
  })
  const { result } = renderQueryHook(() => useReaction(useSystemLetters().data?.[0] ?? {}, useLikeSystemLetter('1')))
  await pass(0)
  return {
    result,
    tap: (key: string) => act(async () => result.current.row.onSelect(key)),
    answer: (answer: unknown) => act(async () => answers.shift()?.(answer)),
  }
}

test('a reaction shows at once, is celebrated for a moment, and stays as the service answers it', async () => {
  const { result, tap, answer } = await readLetter({ likedAt: null })
  await tap('wow')
  expect(result.current).toMatchObject({ row: { reaction: 'wow' }, overlay: { visible: false } })
  await answer({ likedAt: 'now', reaction: 'wow' })
  // Covers the wait before the pop, so the overlay has its emoji by now; the 5000 ms below outlast
  // the pop, the hold and the exit.
  await pass(500)
  expect(result.current).toMatchObject({ row: { reaction: 'wow' }, overlay: { visible: true, emoji: '😲' } })
  await pass(5000)
  expect(result.current.overlay.visible).toBe(false)
})

test('an old like counts as the heart, and taking it back is not celebrated', async () => {
  const { result, tap } = await readLetter({ likedAt: 'then', reaction: null })
  expect(result.current.row.reaction).toBe('heart')
  // The tapped key equals the shown reaction, so the next one is null. The request is never
  // answered here: the empty row comes from the tap, not from the letter.
  await tap('heart')
  await pass(500)
  expect(result.current).toMatchObject({ row: { reaction: null }, overlay: { visible: false } })
})

test('two taps that both fail leave no reaction behind', async () => {
  const { result, tap, answer } = await readLetter({ likedAt: null })
  await tap('heart')
  // While the first request runs, `heart` already shows, so this tap asks for null. Once both have
  // failed nothing is pending, and the row falls back to the letter, whose `likedAt` is null.
  await tap('heart')
  await answer(refusal(500, 'down'))
  await answer(refusal(500, 'down'))
  expect(result.current.row.reaction).toBeNull()
})

test('the bar closes at a choice, by itself, and when another opens', async () => {
  const onSelect = jest.fn()
  const row = (reaction: string | null) => (
    <ReactionActionRow reaction={reaction} onSelect={onSelect} buttonScale={new Animated.Value(1)}>
      {null}
    </ReactionActionRow>
  )
  render(
    <>
      {row(null)}
      {row('cry')}
    </>,
  )
  const openBars = () => screen.queryAllByRole('button', { expanded: true }).length
  const open = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }))

  open(/반응 남기기/)
  // Opening the second row's bar has to close the first, hence one expanded button and not two.
  open(/지금은 눈물나요/)
  expect(openBars()).toBe(1)
  fireEvent.press(screen.getByRole('button', { name: '기뻐요' }))
  expect([onSelect.mock.calls, openBars()]).toEqual([[['smile']], 0])

  open(/반응 남기기/)
  await pass(4000)
  // Whoever goes through the reactions by keyboard is still choosing.
  for (const cell of screen.getAllByRole('button', { name: '기뻐요' })) fireEvent(cell, 'focus')
  // The focus starts the wait afresh: the bar outlives 4000 + 4999 ms in all, and closes 5000 ms
  // after the last focus.
  await pass(4999)
  expect(openBars()).toBe(1)
  await pass(1)
  expect(openBars()).toBe(0)
})
