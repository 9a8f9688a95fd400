/*
 * Checks which tiles the grid draws for a given width, and what its last tile says about the rest.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from '@/components/kit/text/Text'
import { ThumbGrid } from './ThumbGrid'

jest.mock('@/device/storage/tokenStore')

// With a width of 200, floor(205 / 57) gives 3 tiles a row and 6 in two rows. Of 8 items the sixth
// tile then stands for itself and two more: +3.
test.each([
  ['more than there is room for', 200, 8, '123456', '+3'],
  ['as many as there is room for', 200, 6, '123456', null],
  ['a grid narrower than a tile', 40, 3, '12', '+2'],
  ['a grid that has no width yet', 0, 3, '', null],
])('%s', (_, width, count, shown, more) => {
  const items = Array.from({ length: count }, (_, i) => ({ key: `${i}`, node: <Text>{i + 1}</Text> }))
  render(<ThumbGrid items={items} size={52} />)
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } })
  expect(
    screen
      .queryAllByText(/^\d$/)
      .map(text => text.props.children)
      .join(''),
  ).toBe(shown)
  expect(screen.queryByText(/\+/)?.props.children ?? null).toBe(more)
})
