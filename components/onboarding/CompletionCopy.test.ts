import { fitFont } from './CompletionCopy'

/** How wide a text measured at size 100 is at another size: the space between its letters doesn't grow. */
const widthAt = (size: number, { text, width }: { text: string; width: number }) => {
  const spacing = -0.5 * (text.length - 1)
  return ((width - spacing) * size) / 100 + spacing
}

test.each([300, 440, 600])('in a column %i wide the longer line takes nearly 80 %%, and none takes more', column => {
  const lines = [
    { text: '보낼 곳이 없던 말', width: 765 },
    { text: '다시, 편지로', width: 540 },
  ]
  const size = fitFont(lines, column)
  const widest = Math.max(...lines.map(line => widthAt(size, line))) / column
  expect(widest).toBeLessThan(0.8)
  expect(widest).toBeGreaterThan(0.75)
  expect(size).toBe(Math.round(size * 10) / 10)
})
