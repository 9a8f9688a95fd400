/*
 * Checks that CardArt loads its drawings only for an art it knows, colours them by family, and
 * mounts new shapes when the art changes. Each drawing is replaced by the same white disc, so a
 * fill other than white must come from the family's colouring.
 */
import { render, screen } from '@testing-library/react-native'
import { Circle } from 'react-native-svg'
import { CardArt } from './CardArt'

const mockBuilt = jest.fn()
jest.mock('@/data/cardArt/sets', () => {
  // Runs when the module is first loaded, not at each render, so one call would show that the
  // drawings were fetched.
  mockBuilt()
  const { circle, drawing } = require('@/data/cardArt/shapes')
  const whiteDisc = drawing(circle(100, 100, 50, '#FFFFFF'))
  const sets = () => [{ toycar: whiteDisc, redapple: whiteDisc, santa: whiteDisc }]
  return { ART_SETS: { kids: sets, teacher: sets, christmas: sets } }
})

// First, while nothing has been drawn yet.
test.each([undefined, '', 'dragon', 'constructor'])('the art %p takes no room and builds no drawings', id => {
  // 'constructor' is a key that plain objects inherit, so a lookup that didn't ask for own keys
  // would take it for an art.
  render(<CardArt id={id} size={100} />)
  expect(screen.toJSON()).toBeNull()
  expect(mockBuilt).not.toHaveBeenCalled()
})

test.each([
  ['toycar', '#D3EDEF'],
  ['redapple', '#E6C98A'],
  ['santa', '#FFFFFF'],
])('%s is shown in the colours of its family', (id, fill) => {
  render(<CardArt id={id} size={100} />)
  expect(screen.UNSAFE_getByType(Circle).props.fill).toBe(fill)
})

test('another art gets shapes of its own, so that nothing of the last one sticks to them', () => {
  render(<CardArt id="toycar" size={100} />)
  const before = screen.UNSAFE_getByType(Circle).instance
  screen.rerender(<CardArt id="santa" size={100} />)
  expect(screen.UNSAFE_getByType(Circle).instance === before).toBe(false)
})
