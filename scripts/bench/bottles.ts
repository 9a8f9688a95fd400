import { startService } from '@/server/start'
import { frameCosts, onPage, openApp } from './browser'
import { builtApp } from './builds'
import { report } from './measure'

/** What moving bottles cost the page: its script's ms for each frame, and the frames a second. */
export async function bottles() {
  const { address, close } = await startService({ port: 0, webFolder: await builtApp('withDevPages') })
  for (const count of [1, 24]) {
    const costs = await onPage(async page => {
      await openApp(page, `${address}/dev/liquid?bottles=${count}`)
      await page.getByRole('button', { name: '목록' }).click({ trial: true })
      return frameCosts(page)
    })
    report(`moving bottles: ${count}`, costs)
  }
  await close()
}
