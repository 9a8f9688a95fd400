import { member, personOf, send } from '@/server/testMembers'
import { appWithUser, framesInASecond, onFreshPages, scriptClock } from './browser'
import { median, report } from './measure'

/** By then the sheet stands and its liquid rises. */
const ARRIVED_MS = 600

/** How smoothly a gift's confetti flies, over its bottles and the liquid in its sheet. */
export async function confetti() {
  const { service, open } = await appWithUser()
  const giver = await member(service, '01033334444', '민수')
  await send(giver, [await personOf(giver, { name: '하늘', phone: '01011112222' })], { giftPackId: 'velu_3000' })
  const runs = await onFreshPages(async page => {
    await open(page, '/people')
    const scriptMs = await scriptClock(page)
    await page.getByTestId('gift-confetti').waitFor()
    await page.waitForTimeout(ARRIVED_MS)
    const before = await scriptMs()
    const frames = await framesInASecond(page)
    return { frames, frameMs: ((await scriptMs()) - before) / frames }
  })
  await service.close()
  const frameMs = median(runs.map(run => run.frameMs)).toFixed(2)
  report(
    'confetti of a gift',
    `${frameMs} ms of script a frame, ${median(runs.map(run => run.frames))} frames a second`,
  )
}
