/*
 * Plays the chat intro on fake timers and reads which texts are on view at chosen moments. Sizes
 * are handed out by layChat, as the show waits for them before it starts.
 */
import { render, screen } from '@testing-library/react-native'
import { lay, shown, wait } from '@/components/onboarding/testing'
import { SNS_CHAT } from '@/data/intro/snsChat'
import { SnsIntroBanner } from './SnsIntroBanner'

jest.useFakeTimers()

/** Lays out the box and the bubbles of the chat, all but those left out. */
function layChat(leftOut = 0) {
  lay(screen.getByRole('img'), 0, 400, 900)
  // Host elements are the ones with a string as type; the first that has onLayout is the banner
  // itself, and is skipped.
  const [, ...bubbles] = screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.onLayout)
  expect(bubbles).toHaveLength(SNS_CHAT.length)
  for (const [i, bubble] of bubbles.entries()) if (i >= leftOut) lay(bubble, 70 * i, 200, 50)
}

test('a chat rushes by, then four lines and the title come one after another', async () => {
  render(<SnsIntroBanner />)
  layChat()
  expect(shown()).toEqual([])
  await wait(1500)
  expect(shown()[0]).toBe(SNS_CHAT[0]?.[1])
  await wait(10_000)
  expect(shown().at(-1)).toBe(SNS_CHAT.at(-1)?.[1])
  expect(shown().length).toBeLessThan(20)

  // These waits follow 11,500 ms already spent: the first looks at 15,000, while the first line
  // stands, and the third at 23,150, between the last line and the title.
  for (const [ms, texts] of [
    [3500, ['스쳐 지나간\n대화들 속에서']],
    [2300, ['못다 한 말은\n없었나요?']],
    [5850, []],
    [350, ['다시,']],
    [1000, ['다시, 편지로']],
  ] as const) {
    await wait(ms)
    expect(shown()).toEqual(texts)
  }
})

test('the show waits until every bubble has its place', async () => {
  render(<SnsIntroBanner />)
  layChat(1)
  await wait(30_000)
  expect(shown()).toEqual([])
})

test('a show left halfway leaves nothing running', async () => {
  const { unmount } = render(<SnsIntroBanner />)
  layChat()
  await wait(5000)
  unmount()
  jest.advanceTimersByTime(0)
  expect(jest.getTimerCount()).toBe(0)
})
