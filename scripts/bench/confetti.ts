import { testService } from '@/server/testing'
import { member, personOf, send } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages, scriptClock } from './browser'
import { median, report } from './measure'

const RUNS = 5
/** By then the sheet stands and its liquid rises. */
const ARRIVED_MS = 600

/** How smoothly a gift's confetti flies, over its bottles and the liquid in its sheet. */
export async function confetti() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const giver = await member(service, '01011112222', '민수')
  const user = await member(service, '01033334444', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  await send(giver, [await personOf(giver, { name: '하늘', phone: '01033334444' })], { giftPackId: 'velu_3000' })
  const runs = await onFreshPages(async page => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.goto(`${service.address}/people`)
    const scriptMs = await scriptClock(page)
    await page.getByTestId('gift-confetti').waitFor()
    await page.waitForTimeout(ARRIVED_MS)
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    return { frames, frameMs: ((await scriptMs()) - before) / frames }
  }, RUNS)
  await service.close()
  const frameMs = median(runs.map(run => run.frameMs)).toFixed(2)
  report(
    'confetti of a gift',
    `${frameMs} ms of script a frame, ${median(runs.map(run => run.frames))} frames a second`,
  )
}
