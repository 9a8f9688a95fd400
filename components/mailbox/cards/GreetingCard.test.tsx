/*
 * Renders greeting cards under fake timers and checks their two sides, the seed of their lines and
 * the lifted key. The helpers press the turn button and advance the clock, so each expectation can
 * name a moment within a turn.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { pickCardLines } from '@/domain/cards/pickCardLines'
import type { CardSpec } from '@/domain/records/letters/card'
import { GreetingCard } from './GreetingCard'
import { useLiftedKey } from './liftedCard'

const open = jest.fn()
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const flip = (index: number) =>
  screen
    .getAllByLabelText('카드 뒤집어 보기')
    .slice(index, index + 1)
    .map(button => fireEvent.press(button))

function show(...cards: CardSpec[]) {
  jest.useFakeTimers()
  // The ids `letter0`, `letter1` and so on double as item keys and as seeds for cards that have
  // none.
  const letters = cards.map((card, i) => ({ id: `letter${i}`, title: '', card }))
  render(
    <View>
      {letters.map(letter => (
        <GreetingCard key={letter.id} itemKey={letter.id} letter={letter} card={letter.card} head={null} onPress={open}>
          {null}
        </GreetingCard>
      ))}
    </View>,
  )
  // The test renderer performs no layout, so each button is given a size by hand.
  for (const button of screen.getAllByRole('button'))
    fireEvent(button, 'layout', { nativeEvent: { layout: { width: 300, height: 300 } } })
}

test('a card without a drawing shows its title, turns to its lines without opening, and opens from there', () => {
  show({ event: 'thanks', art: 'unknown' })
  const lines = pickCardLines('thanks', 'letter0').join('\n')
  screen.getByText('제목 없음')
  expect(screen.queryByText(lines)).toBeNull()

  flip(0)
  expect(screen.queryByText('제목 없음')).toBeNull()
  // The turn button lies on a card that opens when pressed, so this checks that a turn doesn't
  // count as opening.
  expect(open).not.toHaveBeenCalled()
  fireEvent.press(screen.getByRole('button', { name: lines }))
  expect(open).toHaveBeenCalledTimes(1)
})

test('a received card has the lines that its writer sees', () => {
  // The second card's id is `letter1`, but its seed is `letter0`, so both must show the lines
  // picked for `letter0`.
  show({ event: 'thanks' }, { event: 'thanks', seed: 'letter0' })
  const lines = pickCardLines('thanks', 'letter0').join('\n')
  expect(screen.getAllByText(lines, { includeHiddenElements: true })).toHaveLength(2)
})

test('the card that turned last lies on top, until it has landed on its front or is gone', () => {
  show({ event: 'thanks' }, { event: 'birthday' })
  const liftedAfter = (index: number, ms: number) => {
    flip(index)
    wait(ms)
    return useLiftedKey.getState()
  }
  // After 600 ms the card has landed on its back and is still lifted; the next turn lands it on
  // its front and clears the key.
  expect(liftedAfter(0, 600)).toBe('letter0')
  expect(liftedAfter(0, 600)).toBeNull()
  liftedAfter(0, 600)
  // At 500 ms the turn to the front is not over, so the key is still held.
  expect(liftedAfter(0, 500)).toBe('letter0')
  // The first card lands during this wait, and its landing must not clear the key that the second
  // has taken.
  expect(liftedAfter(1, 600)).toBe('letter1')
  screen.unmount()
  expect(useLiftedKey.getState()).toBeNull()
})
