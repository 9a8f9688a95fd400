import { readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { startService } from '@/server/start'
import { onFreshPages } from './browser'
import { builtApp } from './builds'
import { elapsedMs, median, report } from './measure'

const RUNS = 9

/** The scripts that the page needs before it draws anything, and the one that it fetches behind the splash. */
const FIRST_SCRIPTS = /<script src="([^"]+)"/g
const SHARED_CODE = /<link id="shared-code"[^>]* href="([^"]+)"/g

/** As they are sent. */
const scriptKb = (folder: string, tags = FIRST_SCRIPTS) => {
  const page = readFileSync(join(folder, 'index.html'), 'utf8')
  return [...page.matchAll(tags)].reduce((sum, [, path]) => sum + statSync(join(folder, `${path}.gz`)).size, 0) / 1000
}

/** Milliseconds from asking for the page until it draws something, in a browser that knows nothing yet. */
async function firstDrawingMs(webFolder: string) {
  const { address, close } = await startService({ port: 0, webFolder })
  const times = await onFreshPages(
    page =>
      elapsedMs(async () => {
        await page.goto(address, { waitUntil: 'commit' })
        await page.waitForFunction(
          'document.querySelector("#root svg") || document.getElementById("root")?.innerText.trim()',
          null,
          { polling: 'raf' },
        )
      }),
    { runs: RUNS },
  )
  await close()
  return median(times)
}

const beside = (ours: number, empty: number, unit: string) =>
  `${ours.toFixed(0)} ${unit}, empty app ${empty.toFixed(0)} ${unit} (× ${(ours / empty).toFixed(2)})`

/** Size and time of the start in a browser, beside those of an empty app. */
export async function startUp() {
  const [app, emptyApp] = await Promise.all([builtApp(), builtApp('empty')])
  report('start-up script, compressed', beside(scriptKb(app), scriptKb(emptyApp), 'kB'))
  report('shared code behind the splash, compressed', `${scriptKb(app, SHARED_CODE).toFixed(0)} kB`)
  report('time to the first drawing', beside(await firstDrawingMs(app), await firstDrawingMs(emptyApp), 'ms'))
}
