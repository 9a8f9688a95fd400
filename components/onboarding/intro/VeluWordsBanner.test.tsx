/*
 * Checks on fake timers that the words wait for a real size, and that the sentences keep their
 * timetable when it changes.
 */
import { render, screen } from '@testing-library/react-native'
import { lay, shown, wait } from '@/components/onboarding/testing'
import { VeluWordsBanner } from './VeluWordsBanner'

jest.useFakeTimers()

test('the words wait for a size, and a new one places them anew without starting again', async () => {
  render(<VeluWordsBanner />)
  lay(screen.getByRole('img'), 0, 0, 0)
  await wait(10_000)
  expect(shown()).toEqual([])

  lay(screen.getByRole('img'), 0, 440, 956)
  await wait(10_000)
  expect(shown().length).toBeGreaterThan(5)
  lay(screen.getByRole('img'), 0, 956, 440)
  // The clock has already run 10,000 ms and goes on from there, so the first look is at 24,200,
  // while the first sentence is fading.
  for (const [ms, texts] of [
    [14_200, ['오늘의 이 감정도', '내일이면 흐려져요']],
    [1000, ['별것 아닌 하루에도', '의미 있는 순간이 있어요']],
    [3000, ['기억과', '사진첩에만 두면', '잊혀집니다']],
    [1500, ['지금의 마음을']],
    [60_000, ['지금의 마음을', '한 장의 편지로', '남겨 보세요']],
  ] as const) {
    await wait(ms)
    expect(shown()).toEqual(texts)
  }
})
