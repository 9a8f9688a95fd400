import { ignoreDragClick } from '@/device/input/touch/dragClick'

const DRAG_PX = 4

/** What scrolls that way around a part of the page, from the innermost out. */
function scrollersAround(part: EventTarget | null, way: 'sideways' | 'upright'): Element[] {
  const found: Element[] = []
  for (let at = part instanceof Element ? part : null; at; at = at.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(at)
    const [overflow, spare] =
      way === 'sideways' ? [overflowX, at.scrollWidth - at.clientWidth] : [overflowY, at.scrollHeight - at.clientHeight]
    if (overflow === 'auto' && spare > 0) found.push(at)
  }
  return found
}

/** A row that snaps has its own way with a mouse, and in a field a drag marks the text. */
function rowUnder(part: EventTarget | null) {
  const row = scrollersAround(part, 'sideways')[0]
  const isField = part instanceof Element && part.closest('input, textarea')
  return row && !isField && getComputedStyle(row).scrollSnapType === 'none' ? row : undefined
}

function dragRows() {
  let held: { row: Element; x: number; left: number; isDragged: boolean } | undefined
  window.addEventListener('pointerdown', ({ pointerType, button, target, clientX }) => {
    const row = pointerType === 'mouse' && button === 0 ? rowUnder(target) : undefined
    held = row && { row, x: clientX, left: row.scrollLeft, isDragged: false }
  })
  window.addEventListener('pointermove', ({ pointerId, clientX }) => {
    if (!held || (!held.isDragged && Math.abs(clientX - held.x) < DRAG_PX)) return
    if (!held.isDragged) held.row.setPointerCapture(pointerId)
    held.isDragged = true
    held.row.scrollLeft = held.left + held.x - clientX
  })
  const letGo = () => {
    if (held?.isDragged) ignoreDragClick()
    held = undefined
  }
  window.addEventListener('pointerup', letGo)
  window.addEventListener('pointercancel', letGo)
  // Else the browser would mark the names, or carry a picture away.
  for (const type of ['selectstart', 'dragstart'])
    window.addEventListener(type, event => held && event.preventDefault())
}

/** Over a header, which doesn't scroll by itself, the wheel moves the page in the middle of the window. */
function wheelOverHeaders() {
  window.addEventListener('wheel', event => {
    const { target, deltaY, ctrlKey, defaultPrevented } = event
    if (ctrlKey || defaultPrevented || scrollersAround(target, 'upright').length > 0) return
    const page = scrollersAround(document.elementFromPoint(innerWidth / 2, innerHeight / 2), 'upright').at(-1)
    page?.scrollBy({ top: deltaY })
  })
}

/** A browser scrolls by finger as a phone does, but its mouse would reach neither the end of a row nor past a header. */
export function scrollByMouse() {
  dragRows()
  wheelOverHeaders()
}
