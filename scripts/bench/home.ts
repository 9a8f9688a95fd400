import type { Page } from 'playwright-core'
import { testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages, scriptClock } from './browser'
import { median, report } from './measure'

const PEOPLE = 25
const RUNS = 3
const SETTLED_MS = 3000
const PHOTO_RUN_LIMIT_MS = 180_000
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

async function measure(page: Page) {
  const scriptMs = await scriptClock(page)
  await page.getByTestId('banner-stack').waitFor()
  // The photo library is gone through a few times a day; that is no part of what home costs.
  const photoRun = page.getByRole('progressbar', { name: '편지를 더 준비하고' })
  await photoRun.waitFor()
  await photoRun.waitFor({ state: 'detached', timeout: PHOTO_RUN_LIMIT_MS })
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
  return { frames: frames / THROWS, frameMs, hiddenMs: ((await scriptMs()) - hiddenAt) / (HIDDEN_MS / 1000) }
}

/** What throwing the cards of home costs, and what the whole app does while home lies behind another tab. */
export async function home() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  await user.call('POST', '/memos/dismiss', {}) // nothing is to open on the other tab
  for (let i = 0; i < PEOPLE; i++) await personOf(user, { name: `사람 ${i}` })
  const runs = await onFreshPages(async page => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.goto(service.address)
    return measure(page)
  }, RUNS)
  await service.close()
  const usual = (figure: keyof (typeof runs)[number]) => median(runs.map(run => run[figure]))
  report(
    'throwing the cards of home',
    `${usual('frameMs').toFixed(2)} ms of script a frame, ${usual('frames').toFixed(0)} frames a second`,
  )
  report('home behind another tab', `${usual('hiddenMs').toFixed(2)} ms of script a second`)
}
