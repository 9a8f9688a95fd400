import type { Page } from 'playwright-core'
import { startService } from '@/server/start'
import { builtApp, framesInASecond, onFreshPages, scriptClock } from './browser'
import { median, report, samples } from './measure'

async function secondsOfMoving(page: Page, address: string) {
  await page.goto(address)
  await page.waitForSelector('svg')
  const scriptMs = await scriptClock(page)
  return samples(async () => {
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    return { frames, frameMs: ((await scriptMs()) - before) / frames }
  })
}

/** What moving bottles cost the page: its script's ms for each frame, and the frames a second. */
export async function bottles() {
  const { address, close } = await startService({ port: 0, webFolder: builtApp('withDevPages') })
  for (const count of [1, 24]) {
    const [seconds = []] = await onFreshPages(
      page => secondsOfMoving(page, `${address}/dev/liquid?bottles=${count}`),
      1,
    )
    const frameMs = median(seconds.map(second => second.frameMs))
    const frames = median(seconds.map(second => second.frames))
    report(`moving bottles: ${count}`, `${frameMs.toFixed(2)} ms of script a frame, ${frames} frames a second`)
  }
  await close()
}
