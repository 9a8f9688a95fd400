/*
 * Hands a row its measurements and scroll offset through events, as no real layout runs in a test,
 * and reads which edges fade.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { EdgeFade } from './EdgeFade'
import { FadingRow } from './FadingRow'

// At a width of 360, content of 500 scrolls by 140 at most, so 70 leaves more on both sides.
test.each([
  ['a row that fits', 360, 0, []],
  ['a longer one at its start', 500, 0, ['right']],
  ['on the way', 500, 70, ['left', 'right']],
  ['at its end', 500, 140, ['left']],
])('fades where more lies: %s', (_, content, x, edges) => {
  render(<FadingRow testID="row" color="#fff" />)
  const row = screen.getByTestId('row')
  fireEvent(row, 'layout', { nativeEvent: { layout: { width: 360, height: 50 } } })
  fireEvent(row, 'contentSizeChange', content, 50)
  fireEvent.scroll(row, { nativeEvent: { contentOffset: { x, y: 0 } } })
  expect(screen.UNSAFE_queryAllByType(EdgeFade).map(({ props }) => props.edge)).toEqual(edges)
})
