import type { Page } from 'playwright-core'
import { KINDS_BY_GROUP } from '@/components/icons/iconGroups'
import { startService } from '@/server/start'
import { framesInASecond, onPage, openApp, scriptClock } from './browser'
import { builtApp } from './builds'
import { median, report } from './measure'

/** Waits until the icon in front begins to move. */
const FIRST_MOVE = `new Promise(done => new MutationObserver(() => done()).observe(
  document.querySelector('[data-testid=front]'),
  { subtree: true, attributes: true, childList: true },
))`

/** The first second of each group's first gesture, when its code is still cold. */
async function gestures(page: Page, address: string) {
  const scriptMs = await scriptClock(page)
  const measured = []
  for (const [group, [kind]] of Object.entries(KINDS_BY_GROUP)) {
    await openApp(page, `${address}/dev/icons?kind=${kind}`)
    await page.getByTestId('front').waitFor()
    await page.evaluate(FIRST_MOVE)
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    measured.push({ group, frames, frameMs: ((await scriptMs()) - before) / frames })
  }
  return measured
}

/** What the icon of home's front card costs while it plays: the script's ms for each frame, and the frames a second. */
export async function icons() {
  const { address, close } = await startService({ port: 0, webFolder: await builtApp('withDevPages') })
  const measured = await onPage(page => gestures(page, address))
  const cost = (frameMs: number, frames: number) =>
    `${frameMs.toFixed(2)} ms of script a frame, ${frames} frames a second`
  report(
    'a banner icon playing',
    cost(median(measured.map(icon => icon.frameMs)), median(measured.map(icon => icon.frames))),
  )
  for (const { group, frameMs, frames } of measured.sort((a, b) => b.frameMs - a.frameMs).slice(0, 1))
    report(`the costliest: ${group}`, cost(frameMs, frames))
  await close()
}
