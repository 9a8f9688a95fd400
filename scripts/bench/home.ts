import type { Page } from 'playwright-core'
import { personOf } from '@/server/testMembers'
import { appWithUser, framesInASecond, onPage, scriptClock } from './browser'
import { median, report } from './measure'

const PEOPLE = 25
const SETTLED_MS = 3000
/** Longer than the pause between two gestures of an icon. */
const HIDDEN_MS = 6000

/** A mouse that throws a card each second: it drags for a third of it, and then the next card's icon plays. */
const THROWING = `{
  const mouse = (type, clientX) => document.querySelector('[data-testid=banner-stack]').dispatchEvent(
    new MouseEvent(type, { bubbles: true, buttons: type === 'mouseup' ? 0 : 1, clientX, clientY: 300 }),
  )
  if (frames === 1) mouse('mousedown', 380)
  else if (frames < 20) mouse('mousemove', 380 - 12 * frames)
  else if (frames === 20) mouse('mouseup', 140)
}`
const THROWS = 5

const BAND = '[role=progressbar][aria-label*="편지를 더 준비하고"]'
/**
 * Keeps the band of a photo run in sight, and the place below it out of sight: cards wait while that is being read. False
 * once the run is over.
 */
const WATCH_THE_BAND = `{
  const band = document.querySelector('${BAND}')
  band?.scrollIntoView({ block: 'end' })
  band !== null
}`

async function measure(page: Page) {
  const scriptMs = await scriptClock(page)
  await page.getByTestId('banner-stack').waitFor()
  // The photo library is gone through a few times a day, while the user watches the cards come.
  await page.locator(BAND).waitFor()
  const runFrames = []
  while (await page.evaluate(WATCH_THE_BAND)) runFrames.push(await framesInASecond(page))
  await page.getByTestId('banner-stack').evaluate(stack => stack.scrollIntoView({ block: 'end' }))
  await page.waitForTimeout(SETTLED_MS)
  const start = await scriptMs()
  let frames = 0
  for (let i = 0; i < THROWS; i++) frames += await framesInASecond(page, THROWING)
  const frameMs = ((await scriptMs()) - start) / frames
  await page.getByRole('button', { name: `장 중 ${THROWS + 1}번째` }).waitFor()

  await page.getByRole('tab', { name: '인연' }).click()
  await page.waitForTimeout(SETTLED_MS)
  const hiddenAt = await scriptMs()
  await page.waitForTimeout(HIDDEN_MS)
  return { runFrames, frames: frames / THROWS, frameMs, hiddenMs: ((await scriptMs()) - hiddenAt) / (HIDDEN_MS / 1000) }
}

/** How home runs while it makes suggestions, what throwing its cards costs, and what the whole app does while home lies behind another tab. */
export async function home() {
  const { service, user, open } = await appWithUser()
  await user.call('POST', '/memos/dismiss', {}) // nothing is to open on the other tab
  for (let i = 0; i < PEOPLE; i++) await personOf(user, { name: `사람 ${i}` })
  const { runFrames, frames, frameMs, hiddenMs } = await onPage(async page => {
    await open(page, '/')
    return measure(page)
  })
  await service.close()
  report(
    'home while it looks through photos',
    `${median(runFrames)} frames a second, at worst ${Math.min(...runFrames)}`,
  )
  report(
    'throwing the cards of home',
    `${frameMs.toFixed(2)} ms of script a frame, ${frames.toFixed(0)} frames a second`,
  )
  report('home behind another tab', `${hiddenMs.toFixed(2)} ms of script a second`)
}
