import { chromium, type Page } from 'playwright-core'
import { findChromium } from '@/scripts/chromium'
import type { ServiceOptions } from '@/server/start'
import { testService } from '@/server/testing'
import { type Member, member } from '@/server/testMembers'
import { builtApp } from './builds'
import { median, samples } from './measure'

const RUNS = 3
const SECONDS = 3
/** As a phone's engine does, this browser interprets the app's script. Others compile it, and hide what is slow. */
const INTERPRETING = ['--js-flags=--jitless']

/** The splash stays for two seconds by the date. Moving only that on leaves timers and frames as they are. */
const SKIP_SPLASH = `requestAnimationFrame(function look() {
  if (!document.querySelector('#root svg')) return requestAnimationFrame(look)
  const { now } = Date
  setTimeout(() => { Date.now = () => now() + 2000 })
})`

/** Loads an address of the app, without waiting out the splash. */
export async function openApp(page: Page, address: string) {
  await page.goto(address, { waitUntil: 'commit' })
  await page.evaluate(SKIP_SPLASH)
}

/** Lets a page find a user signed in. */
export const signInOn = (page: Page, { token, refreshToken }: Member) =>
  page.addInitScript(saved => Object.assign(localStorage, saved), { access_token: token, refresh_token: refreshToken })

/** The built app on a service of its own, and a user who has been through the first steps. */
export async function appWithUser(clock: Partial<ServiceOptions> = { now: () => new Date() }) {
  const service = await testService({ webFolder: await builtApp(), ...clock })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const open = async (page: Page, path: string) => {
    await signInOn(page, user)
    await openApp(page, service.address + path)
  }
  return { service, user, open }
}

async function inBrowser<T>(work: (newPage: () => Promise<Page>) => Promise<T>, likeAPhone = false) {
  const args = likeAPhone ? INTERPRETING : []
  const browser = await chromium.launch({ executablePath: findChromium(), args })
  return work(() => browser.newPage({ viewport: { width: 440, height: 956 } })).finally(() => browser.close())
}

/** Measures on a page of a phone's size. For what goes on, and can be watched for as long as one likes. */
export const onPage = <T>(measure: (page: Page) => Promise<T>) => inBrowser(async newPage => measure(await newPage()))

/** Measures several times, each time on a page that knows nothing yet. For what is slowest the first time. */
export const onFreshPages = <T>(measure: (page: Page) => Promise<T>, { runs = RUNS, likeAPhone = false } = {}) =>
  inBrowser(
    newPage =>
      samples(async () => {
        const page = await newPage()
        return measure(page).finally(() => page.close())
      }, runs),
    likeAPhone,
  )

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

/** The frames of a usual second among several. */
export const usualFrames = async (page: Page, eachFrame = '', seconds = SECONDS) =>
  median(await samples(() => framesInASecond(page, eachFrame), seconds))

/** Names `list` in the page what scrolls around an element. */
export const findList = (page: Page, element: string) =>
  page.evaluate(
    `for (window.list = ${element}; getComputedStyle(list).overflowY !== 'auto'; list = list.parentElement);`,
  )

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
export async function frameCosts(page: Page, count = SECONDS) {
  const scriptMs = await scriptClock(page)
  const seconds = await samples(async () => {
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    return { frames, frameMs: ((await scriptMs()) - before) / frames }
  }, count)
  const frameMs = median(seconds.map(second => second.frameMs))
  return `${frameMs.toFixed(2)} ms of script a frame, ${median(seconds.map(second => second.frames))} frames a second`
}
