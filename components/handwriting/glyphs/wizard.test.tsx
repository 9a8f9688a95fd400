/*
 * Drives the whole wizard by button names and drawn strokes, and looks at the glyphs handed to
 * onSave. The three tests cover a new hand, a rewrite of a saved one and a window that changes
 * size midway. In the usual window the pad's side is 360, so a touch at 36 is stored as 0.1.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import { drawStroke } from '@/components/handwriting/testing'
import { sampleHand } from '@/domain/glyphs/testing'
import { type GlyphSet, REQUIRED_KEYS } from '@/formats/glyphSet'
import { showToast } from '@/stores/notices/toast'
import { Wizard } from './Wizard'

jest.mock('@/stores/notices/toast')

const SAVE_EARLY = '숫자·부호는 건너뛰고 저장하기'
const draw = (...points: number[]) => drawStroke('글자 쓰는 칸', points)
const press = (name: string, times = 1) => {
  for (let done = 0; done < times; done++) fireEvent.press(screen.getByRole('button', { name }))
}

/**
 * The returned function reads the latest save when it is called, and gives undefined as long as
 * nothing was saved.
 */
function open(initial: GlyphSet | null) {
  const onSave = jest.fn<void, [GlyphSet]>()
  render(<Wizard initial={initial} saving={false} onCancel={() => {}} onSave={onSave} />)
  return () => onSave.mock.lastCall?.[0].glyphs
}

test('the basic letters make a hand, also with a stroke too many and a finger that slipped off', () => {
  const saved = open(null)
  press('다음')
  expect(showToast).toHaveBeenLastCalledWith('칸에 글자를 써 주세요', 'info')

  // The limit is eight, so the ninth stroke must leave no trace.
  for (let stroke = 0; stroke < 9; stroke++) draw(36, 36)
  screen.getByText('한 글자는 8획까지 쓸 수 있어요')
  // Next is pressed before drawing, so the last required letter is still on the pad when the loop
  // ends. Saving early has to include it.
  for (const _ of REQUIRED_KEYS.slice(1)) {
    expect(screen.queryByText(SAVE_EARLY)).toBeNull()
    press('다음')
    draw(36, 36, 38, 36, 900, 36)
  }
  press(SAVE_EARLY)
  expect(Object.keys(saved() ?? {})).toEqual(REQUIRED_KEYS)
  expect(saved()?.ㄱ?.strokes).toEqual(Array(8).fill([0.1, 0.1]))
  // The point at 38 is only 2 away from the one before, under the minimum distance of 4, and is
  // dropped. The one at 900 would be 2.5 sides and is held at 1.3.
  expect(saved()?.ㅣ?.strokes).toEqual([[0.1, 0.1, 1.3, 0.1]])
})

test('a rewrite changes only what is written anew or skipped', () => {
  const mark = { strokes: [[0.5, 0.5]] }
  const saved = open({ v: 1, glyphs: { ...sampleHand().glyphs, ㄱ: mark, 0: mark, 1: mark, '~': mark } })
  press('다음')
  press('지우기')
  press('이전')
  // The first press leads to the second letter, which was cleared; the second press is refused
  // there, so the count stays at 2.
  press('다음', 2)
  screen.getByText('2 / 39')
  draw(0, 0)
  draw(72, 72)
  press('한 획 취소')
  // From the second letter, 23 presses reach the first optional one.
  press('다음', 23)
  press('건너뛰기')
  press('다음', 13)
  expect(saved()).toBeUndefined()
  press('건너뛰기')
  expect(saved()).toMatchObject({ ㄱ: mark, ㄴ: { strokes: [[0, 0]] }, 1: mark })
  // JavaScript lists integer-like keys first, so '1' comes before the letters.
  expect(Object.keys(saved() ?? {})).toEqual(['1', ...REQUIRED_KEYS])
})

test('what was written keeps its place when the window, and the pad with it, becomes smaller', () => {
  const window = Dimensions.get('window')
  const saved = open(sampleHand())
  press('지우기')
  draw(36, 36)
  act(() => Dimensions.set({ window: { ...window, height: 395 } }))
  // The pad is now 180 wide, so the same touch at 36 lies at 0.2.
  draw(36, 36)
  act(() => Dimensions.set({ window }))
  press('다음', 23)
  press(SAVE_EARLY)
  expect(saved()?.ㄱ?.strokes).toEqual([
    [0.1, 0.1],
    [0.2, 0.2],
  ])
})
