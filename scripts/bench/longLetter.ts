/*
 * Sends a reader one 300-line letter on each paper, titled with the paper's name, and times how
 * each opens when the next-letter button is pressed. The script from openNext watches frame by
 * frame for the title and art, then for the closing word, and leaves the scrolling element in
 * window.page. The scroll step needs that variable, so it has to come after openNext.
 */
import { PAPERS } from '@/domain/paper/papers'
import { mailbox, member, personOf, send } from '@/server/testMembers'
import { appWithUser, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'

const LINES = 300
const SETTLED_MS = 500
const SCROLL_PX = 60

const SENTENCES = ['오늘은 아침부터 비가 왔어요.', '창밖을 보다가 문득 네 생각이 났어.', '밥은 꼭 챙겨 먹고 다니렴 🌷']
/**
 * None of the three sentences contains 끝, so the 끝 added on sending shows that the last line has
 * arrived.
 */
const BODY = Array.from({ length: LINES }, (_, line) => SENTENCES[line % SENTENCES.length]).join('\n')

/** Milliseconds from the press until the letter has been painted on its paper, and until its last line is there too. */
const openNext = (title: string, hasArt: boolean) => `(async () => {
  const start = performance.now()
  const paintedWhen = isThere => new Promise(done => requestAnimationFrame(function look() {
    if (isThere()) setTimeout(() => done(performance.now() - start))
    else requestAnimationFrame(look)
  }))
  const sheet = () => [...document.querySelectorAll('[role=heading]')].find(each => each.textContent === '${title}')?.parentElement
  ;[...document.querySelectorAll('[role=button]')].find(button => button.textContent.includes('다음 편지')).click()
  const standsMs = await paintedWhen(() => sheet() && (${!hasArt} || sheet().firstChild.querySelector('svg')))
  const wholeMs = await paintedWhen(() => sheet().textContent.includes('끝'))
  for (window.page = sheet(); getComputedStyle(page).overflowY !== 'auto'; page = page.parentElement);
  return { standsMs, wholeMs }
})()`

/** A long letter on each paper in turn: how long it takes to open and how it scrolls, on the paper that is worst at it. */
export async function longLetter() {
  const { service, user: reader, open } = await appWithUser()
  const writer = await member(service, '01033334444', '김순자')
  const to = [await personOf(writer, { name: '하늘', phone: '01011112222' })]
  // The page starts on this letter, so that even the first paper is reached by a press.
  await send(writer, to)
  const [first] = await mailbox(reader)
  for (const { id, name } of PAPERS) {
    const { body } = await send(writer, to, { title: name, body: `${BODY} 끝`, stationery: id })
    if (body.error) throw new Error(`The letter was refused: ${body.error}`)
  }

  const frames: number[] = []
  const runs = await onFreshPages(async page => {
    await open(page, `/memorial/${first.id}`)
    // A trial click waits until the button can be pressed, without pressing it. openNext looks for
    // the button just once and would throw if it were missing.
    await page.getByRole('button', { name: '다음 편지' }).click({ trial: true })
    const figures = []
    for (const [place, { id, name }] of PAPERS.entries()) {
      const times = await page.evaluate<{ standsMs: number; wholeMs: number }>(openNext(name, id !== 'plain'))
      figures.push({ id, ...times })
      await page.waitForTimeout(SETTLED_MS)
      // Measured in the first run alone: once a place has its number, ??= skips the call.
      frames[place] ??= await framesInASecond(page, `page.scrollTop += ${SCROLL_PX}`)
    }
    return figures
  })
  await service.close()

  // Takes the median for each paper, then the slowest: 120, 180 and 150 ms give 180. The two
  // figures may come from different papers.
  const worst = (figure: 'standsMs' | 'wholeMs') =>
    Math.max(...PAPERS.map(({ id }) => median(runs.flat().flatMap(run => (run.id === id ? run[figure] : []))))).toFixed(
      0,
    )
  report(
    `letter of ${LINES} lines`,
    `${worst('standsMs')} ms until it stands, ${worst('wholeMs')} ms until its last line, ${Math.min(...frames)} frames a second while it scrolls`,
  )
}
