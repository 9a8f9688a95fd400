/*
 * Checks which strokes the capture hook tells of, by mounting a bare pad and sending it touches of
 * chosen fingers. Each callback adds a line to `told`, emptied before each test, so one comparison
 * covers the order, the points and the number of calls.
 */
import { render } from '@testing-library/react-native'
import { View } from 'react-native'
import { drawStroke, touchPad } from './testing'
import { useStrokeCapture } from './useStrokeCapture'

let told: string[]
beforeEach(() => {
  told = []
})

function Pad({ mayStart = true }) {
  const { handlers } = useStrokeCapture({
    minDistance: 4,
    mayStart,
    onStart: ({ x, y }) => told.push(`start ${x} ${y}`),
    onMove: ({ x, y }, last) => told.push(`${last.x} ${last.y} to ${x} ${y}`),
    onEnd: () => told.push('end'),
  })
  return <View aria-label="칸" {...handlers} />
}

test('small moves add up until they reach the least distance, and a stroke goes on beyond the edge', () => {
  render(<Pad />)
  drawStroke('칸', [10, 10, 12, 10, 14, 10, -30, 10])
  // The point at 12 is only 2 from the start and is left out; 14 is measured from 10 again,
  // reaches the least distance of 4 and is told.
  expect(told).toEqual(['start 10 10', '10 10 to 14 10', '14 10 to -30 10', 'end'])
})

test('a stroke of whose moves nothing was told reaches to where the finger was lifted', () => {
  render(<Pad />)
  touchPad('칸', 'Grant', 10, 10)
  touchPad('칸', 'End', 22, 10)
  expect(told).toEqual(['start 10 10', '10 10 to 22 10', 'end'])
})

test('a second finger neither draws nor ends the stroke, nor takes it over', () => {
  render(<Pad />)
  touchPad('칸', 'Grant', 10, 10)
  touchPad('칸', 'Move', 90, 90, { identifier: 1 })
  touchPad('칸', 'End', 90, 90, { identifier: 1 })
  touchPad('칸', 'Move', 20, 10)
  touchPad('칸', 'End', 20, 10)
  touchPad('칸', 'Move', 50, 50, { identifier: 2 })
  // The stroke is over by now, so this release must not add a second 'end'.
  touchPad('칸', 'Release', 50, 50, { identifier: 2 })
  expect(told).toEqual(['start 10 10', '10 10 to 20 10', 'end'])
})

test('a pad that may not start tells nothing', () => {
  render(<Pad mayStart={false} />)
  drawStroke('칸', [10, 10, 50, 50])
  expect(told).toEqual([])
})
