import { chromium, type Page } from 'playwright-core'
import { buildWeb } from '@/scripts/buildWeb'
import { findChromium } from '@/scripts/chromium'
import { median, samples } from './measure'

const built = new Set<string>()

/** The folder of the web app, built when a subject first asks for it. Only `withDevPages` has the pages below /dev. */
export function builtApp(kind: 'released' | 'withDevPages' = 'released') {
  const folder = `node_modules/.cache/bench/${kind}`
  if (!built.has(kind)) {
    process.env.EXPO_PUBLIC_DEV_PAGES = kind === 'withDevPages' ? '1' : ''
    buildWeb(folder)
    built.add(kind)
  }
  return folder
}

/** Measures several times, each time on a page of a phone's size that knows nothing yet. */
export async function onFreshPages<T>(measure: (page: Page) => Promise<T>, runs?: number) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    return await samples(async () => {
      const page = await browser.newPage({ viewport: { width: 440, height: 956 } })
      return measure(page).finally(() => page.close())
    }, runs)
  } finally {
    await browser.close()
  }
}

/** Counts the frames that a page draws in a second, and does something at each. */
export const framesInASecond = (page: Page, eachFrame = '') =>
  page.evaluate<number>(`new Promise(done => {
  let frames = 0
  const end = performance.now() + 1000
  requestAnimationFrame(function count() {
    frames++
    ${eachFrame}
    if (performance.now() < end) requestAnimationFrame(count)
    else done(frames)
  })
})`)

/** Gives the function that tells for how many ms the page's script has run so far. */
export async function scriptClock(page: Page) {
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Performance.enable')
  return async () => {
    const { metrics } = await devTools.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0)
  }
}

/** Watches a page for some seconds: its usual frames a second, and its script's ms for each frame. */
export async function frameCosts(page: Page, count?: number) {
  const scriptMs = await scriptClock(page)
  const seconds = await samples(async () => {
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    return { frames, frameMs: ((await scriptMs()) - before) / frames }
  }, count)
  const frameMs = median(seconds.map(second => second.frameMs))
  return `${frameMs.toFixed(2)} ms of script a frame, ${median(seconds.map(second => second.frames))} frames a second`
}
