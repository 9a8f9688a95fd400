import type * as phone from './textLines'

/** Each UTF-16 unit of an element's text, through all its runs, with its place in the window. */
function* lettersOf(element: HTMLElement) {
  const range = document.createRange()
  const runs = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  for (let run = runs.nextNode(); run; run = runs.nextNode()) {
    for (const [i, letter] of (run.textContent ?? '').split('').entries()) {
      range.setStart(run, i)
      range.setEnd(run, i + 1)
      yield { letter, box: range.getBoundingClientRect() }
    }
  }
}

function linesOf(element: HTMLElement) {
  const { left, top } = element.getBoundingClientRect()
  const lines: phone.TextLine[] = []
  let height = Number.parseFloat(getComputedStyle(element).lineHeight)
  for (const { letter, box } of lettersOf(element)) {
    height ||= box.height
    const middle = box.top + box.height / 2 - top
    let line = lines.at(-1)
    if (!line || (box.height > 0 && middle > line.y + height)) {
      line = { text: '', x: box.left - left, y: Math.floor(middle / height) * height, width: 0, height }
      lines.push(line)
    }
    line.text += letter
    line.width = Math.max(line.width, box.right - left - line.x)
  }
  return lines
}

// A browser doesn't report lines, but they can be read off as soon as the text stands on the page.
export const reportLines: typeof phone.reportLines = report => {
  let shown: unknown
  const read = () => {
    // A covered screen is not laid out.
    if (shown instanceof HTMLElement && shown.offsetParent && shown.firstChild) report(linesOf(shown))
  }
  return {
    ref: element => {
      shown = element
      read()
    },
    onLayout: read,
  }
}

// Here every run brings the height of a whole line along, around its own middle.
export const WITHIN_LINE: typeof phone.WITHIN_LINE = { lineHeight: 0 }
