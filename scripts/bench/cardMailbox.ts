import { CARD_EVENTS } from '@/data/cards/cardEvents'
import { testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'
import { saveMany } from './records'

const OF_EACH_OCCASION = 3
const RUNS = 3
/** By then every particle has set out. */
const SETTLED_MS = 6000
const SCROLL_PX = 30

/** How smoothly a mailbox of greeting cards with their particles stands and scrolls. */
export async function cardMailbox() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const person = await personOf(user, { name: '민수' })
  for (const { id, repArt } of CARD_EVENTS) {
    await saveMany(service, user, OF_EACH_OCCASION, [person], {
      deliveryMode: 'date',
      card: { event: id, art: repArt },
    })
  }
  const runs = await onFreshPages(async page => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.goto(`${service.address}/calendar?mailbox=draft`)
    await page.getByTestId('card-motion').first().waitFor()
    await page.waitForTimeout(SETTLED_MS)
    await page.evaluate(
      `for (window.list = document.querySelector('[data-testid=card-motion]'); getComputedStyle(list).overflowY !== 'auto'; list = list.parentElement);`,
    )
    return {
      resting: await framesInASecond(page),
      scrolling: await framesInASecond(page, `list.scrollTop += ${SCROLL_PX}`),
    }
  }, RUNS)
  await service.close()
  const usual = (figure: keyof (typeof runs)[number]) => median(runs.map(run => run[figure])).toFixed(0)
  report(
    'mailbox of greeting cards',
    `${usual('resting')} frames a second at rest, ${usual('scrolling')} while scrolling`,
  )
}
