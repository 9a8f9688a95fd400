import type * as phone from './textLines'

function linesOf(text: Node) {
  const range = document.createRange()
  const lines: string[] = []
  let middle = Number.NEGATIVE_INFINITY
  for (const [i, letter] of (text.textContent ?? '').split('').entries()) {
    range.setStart(text, i)
    range.setEnd(text, i + 1)
    const { top, bottom } = range.getBoundingClientRect()
    if (top > middle) lines.push('')
    lines[lines.length - 1] += letter
    middle = (top + bottom) / 2
  }
  return lines
}

// A browser doesn't report lines, but they can be read off as soon as the text stands on the page.
export const reportLines: typeof phone.reportLines = report => ({
  ref: element => {
    if (element instanceof HTMLElement && element.firstChild) report(linesOf(element.firstChild))
  },
})
