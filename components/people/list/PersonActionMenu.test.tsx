/*
 * Checks where the menu opens and which actions it offers. The first table calls menuPlace
 * directly with a fixed window; the second renders the menu, presses each expected entry and then
 * the area around it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { menuPlace, PersonActionMenu } from './PersonActionMenu'

jest.useFakeTimers()

const WINDOW = { width: 440, height: 956 }

// With four entries of 56 the menu is 224 high. The first case fits: 300 + 92 + 8 = 400, and 624
// is within 956 - 40 = 916. The second would end at 1124, so it goes above: 800 - 224 - 8 = 568.
test.each([
  ['under the card', { x: 20, y: 300, w: 400, h: 92 }, { top: 400, left: 34 }],
  ['above a card near the end', { x: 20, y: 800, w: 400, h: 92 }, { top: 568, left: 34 }],
  ['never under the status bar', { x: 400, y: 150, w: 400, h: 800 }, { top: 60, left: 174 }],
  ['in the middle without a card', null, { top: 486, left: 16 }],
])('the menu opens %s', (_, anchor, place) => expect(menuPlace(anchor, 4, WINDOW)).toEqual(place))

const PERSON = { name: '민수', pinned: false, isPrivate: false, privateEnabled: true, canBlock: true, blocked: false }

test.each([
  ['everything', {}, ['상단 고정', '나만 보기', '차단', '삭제']],
  [
    'the way back',
    { pinned: true, isPrivate: true, blocked: true },
    ['고정 해제', '나만 보기 풀기', '차단 해제', '삭제'],
  ],
  ['without private view and a phone', { privateEnabled: false, canBlock: false }, ['상단 고정', '삭제']],
])('it offers %s', (_, changes, labels) => {
  const onSelect = jest.fn()
  const onClose = jest.fn()
  render(<PersonActionMenu visible anchor={null} {...PERSON} {...changes} onClose={onClose} onSelect={onSelect} />)
  // One more than the labels, for the layer behind the menu that closes it.
  expect(screen.getAllByRole('button')).toHaveLength(labels.length + 1)
  for (const label of labels) fireEvent.press(screen.getByRole('button', { name: label }))
  expect(onSelect).toHaveBeenCalledTimes(labels.length)
  // Choosing an entry reports the choice and nothing else; closing is left to the parent.
  expect(onClose).not.toHaveBeenCalled()
  fireEvent.press(screen.getByRole('button', { name: '민수 메뉴 닫기' }))
  expect(onClose).toHaveBeenCalledTimes(1)
})
