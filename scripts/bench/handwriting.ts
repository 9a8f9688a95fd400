/*
 * Fills the handwriting pad with strokes by mouse events, then draws one more long stroke several
 * times and measures how it keeps up. The scripts run inside the page, where they can tie each
 * move to a frame. Filling has to come first, as the figures are meant for a full page, and the
 * pad must be on screen before either script looks it up.
 */
import { appWithUser, onPage } from './browser'
import { median, report, samples } from './measure'

const STROKES = 500
const POINTS_PER_STROKE = 40
const MOVES = 120
const RUNS = 3

/** Runs in the page: `write` moves the mouse over the pad, whose size is taken as 1 by 1. */
const PEN = `
  const pad = document.querySelector('[aria-label="손글씨 쓰는 곳"]')
  const box = pad.getBoundingClientRect()
  const write = (type, x, y) => pad.dispatchEvent(new MouseEvent(type, {
    bubbles: true, buttons: type === 'mouseup' ? 0 : 1, clientX: box.x + x * box.width, clientY: box.y + y * box.height,
  }))
  const painted = () => new Promise(done => requestAnimationFrame(() => setTimeout(done)))`

/**
 * Twenty small curls to a row, 25 rows in all: stroke 27 is in column 7 of row 1 and is centred on
 * 0.379, 0.078. The last centre is 0.943, 0.952, so the curls stay inside the pad. Each stroke is
 * painted before the next begins.
 */
const FILL_THE_PAGE = `(async () => {${PEN}
  for (let stroke = 0; stroke < ${STROKES}; stroke++) {
    const [x, y] = [0.05 + (stroke % 20) * 0.047, 0.04 + Math.floor(stroke / 20) * 0.038]
    for (let point = 0; point < ${POINTS_PER_STROKE}; point++) {
      write(point ? 'mousemove' : 'mousedown', x + 0.02 * Math.cos(point / 2), y + 0.015 * Math.sin(point / 3))
    }
    write('mouseup', x, y)
    await painted()
  }
})()`

/** One move before each frame. It is late when the frame that follows doesn't hold it. */
const ONE_MORE_STROKE = `(async () => {${PEN}
  const line = () => pad.lastChild.querySelector('path').getAttribute('d')
  write('mousedown', 0.5, 0.5)
  await painted()
  let late = 0
  const start = performance.now()
  for (let move = 1; move <= ${MOVES}; move++) {
    const before = line()
    write('mousemove', 0.5 + 0.4 * Math.sin(move / 9), 0.5 + 0.4 * Math.sin(move / 14))
    await new Promise(done => requestAnimationFrame(() => done(line() === before && late++)))
    await new Promise(done => setTimeout(done))
  }
  const lifted = performance.now()
  write('mouseup', 0.5, 0.5)
  await painted()
  return { late, frameMs: (lifted - start) / ${MOVES}, liftMs: performance.now() - lifted }
})()`

/** How closely a stroke follows the finger on a page that is full of writing. */
export async function handwriting() {
  const { service, open } = await appWithUser()

  const runs = await onPage(async page => {
    await open(page, '/message/handwriting')
    // Hovering waits for the pad to appear. The script that follows would otherwise find null and
    // fail.
    await page.getByLabel('손글씨 쓰는 곳').hover()
    await page.evaluate(FILL_THE_PAGE)
    // The runs share one page and nothing is cleared between them.
    return samples(() => page.evaluate<{ late: number; frameMs: number; liftMs: number }>(ONE_MORE_STROKE), RUNS)
  })
  await service.close()

  const ms = (figure: 'frameMs' | 'liftMs') => median(runs.map(run => run[figure])).toFixed(1)
  // The worst run counts here, while the times above are medians, so a single bad run still shows.
  const late = Math.max(...runs.map(run => run.late))
  report(
    `stroke on a page of ${STROKES * POINTS_PER_STROKE} points`,
    `${late} of ${MOVES} moves miss their frame, ${ms('frameMs')} ms a frame, ${ms('liftMs')} ms until it is kept`,
  )
}
