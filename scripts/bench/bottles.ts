import type { Page } from 'playwright-core'
import { startService } from '@/server/start'
import { builtApp, frameCosts, onFreshPages } from './browser'
import { report } from './measure'

async function costsOfMoving(page: Page, address: string) {
  await page.goto(address)
  await page.waitForSelector('svg')
  return frameCosts(page)
}

/** What moving bottles cost the page: its script's ms for each frame, and the frames a second. */
export async function bottles() {
  const { address, close } = await startService({ port: 0, webFolder: builtApp('withDevPages') })
  for (const count of [1, 24]) {
    const [costs = ''] = await onFreshPages(page => costsOfMoving(page, `${address}/dev/liquid?bottles=${count}`), 1)
    report(`moving bottles: ${count}`, costs)
  }
  await close()
}
