/*
 * Presses both step buttons from each place in a sequence of three, and from a letter outside it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { LetterSteps } from './LetterSteps'

jest.mock('@/device/storage/tokenStore')

test.each([
  ['a', '1/3', ['next b']],
  ['b', '2/3', ['prev a', 'next c']],
  ['c', '3/3', ['prev b']],
  ['unlisted', undefined, []],
])('from the letter %s', (id, count, expected) => {
  const steps: string[] = []
  render(
    <LetterSteps
      sequence={['a', 'b', 'c']}
      id={id}
      picture={{ uri: '' }}
      onStep={(to, dir) => steps.push(`${dir} ${to}`)}
    />,
  )
  // A disabled button adds no step, so either end yields one and the unlisted letter none.
  for (const name of ['이전 편지', '다음 편지']) fireEvent.press(screen.getByRole('button', { name }))
  expect(steps).toEqual(expected)
  expect(screen.queryByText(/\d\/\d/)?.props.children).toBe(count)
})
