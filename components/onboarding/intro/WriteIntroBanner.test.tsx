/*
 * Follows the typed letter up to the offer of help, then checks that no timer outlives the banner,
 * whether it is left late or before the name has loaded.
 */
import { render } from '@testing-library/react-native'
import { shown, wait } from '@/components/onboarding/testing'
import { saveRecentRecipientNames } from '@/stores/people/recentRecipients'
import { WriteIntroBanner } from './WriteIntroBanner'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

const timersLeft = () => {
  jest.advanceTimersByTime(0) // drops what awaiting itself leaves behind
  return jest.getTimerCount()
}

test('a letter to someone the user writes to begins, and help is offered', async () => {
  // With a single name saved, the random choice has one outcome, and the texts below can be exact.
  await saveRecentRecipientNames(['김지우'])
  const { unmount } = render(<WriteIntroBanner />)
  await wait(0)
  for (const [ms, texts] of [
    [490, []],
    [20, ['지']],
    [400, ['지우야,']],
    [1020, ['지우야,', '잘']],
    [5000, ['지우야,', '잘 지내?']],
    [2600, ['지우야,', '잘 지내?', '첫 문장이', '막막할 때']],
    [1750, ['첫 문장이', '막막할 때']],
    [1300, ['AI', '가 도와드려요']],
  ] as const) {
    await wait(ms)
    expect(shown()).toEqual(texts)
  }
  await wait(5000)
  unmount()
  expect(timersLeft()).toBe(0)
})

test('a letter left before its name is known never begins', async () => {
  // Unmounted before the loaded name can arrive, which must then start nothing.
  render(<WriteIntroBanner />).unmount()
  await wait(0)
  expect(timersLeft()).toBe(0)
})
