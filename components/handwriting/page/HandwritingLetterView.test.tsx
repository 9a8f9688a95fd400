/*
 * Renders an encoded letter and checks its buttons, its viewer and its pen colours, then the box
 * computed for a photo sticker.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Path } from 'react-native-svg'
import { encodeHandwritten } from '@/formats/handwritten/document'
import { useThemeStore } from '@/stores/look/theme'
import { HandwritingLetterView } from './HandwritingLetterView'
import { stickerBox } from './StickerGlyph'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const pageIn = (c: string) => ({ strokes: [{ c, w: 3.4, s: [1, 2] }] })
/**
 * The last page has no strokes. It is trimmed away, so the first test finds two buttons and '2 /
 * 2'.
 */
const BODY = encodeHandwritten({ v: 1, r: 1.3, pages: [pageIn('#1a1d21'), pageIn('#FF3B30'), { strokes: [] }] })

function show(zoomable: boolean) {
  render(<HandwritingLetterView body={BODY} zoomable={zoomable} />)
  // Pages are drawn only after a layout with a width; 300.5 is rounded down to 300.
  fireEvent(screen.getByTestId('handwriting'), 'layout', { nativeEvent: { layout: { width: 300.5 } } })
}

test('each written page opens over the whole window', () => {
  show(true)
  expect(screen.getAllByRole('button')).toHaveLength(2)
  fireEvent.press(screen.getByRole('button', { name: '손글씨 편지 2쪽 크게 보기' }))
  expect(screen.getByLabelText('사진').props['aria-valuetext']).toBe('2 / 2')
})

test.each([
  ['light', ['#1a1d21', '#FF3B30']],
  ['dark', ['#F4F5F7', '#FF3B30']],
] as const)('in the %s theme the pens are %j', (mode, pens) => {
  useThemeStore.setState({ mode })
  // Without zoom there is a single stack and no viewer, so each stroke's path is found once.
  show(false)
  expect(screen.UNSAFE_getAllByType(Path).map(({ props }) => props.stroke)).toEqual(pens)
  expect(screen.queryByRole('button')).toBeNull()
})

test('a photo keeps its own height unless it is cut to a shape', () => {
  const photo = { e: '', u: '/uploads/a.jpg', ar: 1.5, x: 500, y: 650, z: 320, a: 0 }
  // The sticker is 320 × 0.3 = 96 wide and 96 × 1.5 = 144 high. Its centre is at (150, 195), which
  // puts the corner at 150 - 48 = 102 and 195 - 72 = 123.
  expect(stickerBox(photo, 0.3)).toMatchObject({ left: 102, top: 123, width: 96, height: 144 })
  expect(stickerBox({ ...photo, m: 'heart' }, 0.3)).toMatchObject({ width: 96, height: 96 })
})
