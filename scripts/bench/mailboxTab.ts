import { testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'
import { saveMany } from './records'

const LETTERS = 5000
const PEOPLE = 500
const RUNS = 3
const SETTLED_MS = 2000
const SCROLL_PX = 30
const TITLE = '오래 남길 편지'

const CARDS = `[...document.querySelectorAll('[role=button]')].filter(card => card.textContent.includes('${TITLE}'))`

/** Milliseconds from pressing a tab until something is there. */
const untilItStands = (tab: string, isThere: string) => `new Promise(done => {
  const start = performance.now()
  ;[...document.querySelectorAll('[role=tab]')].find(tab => tab.textContent === '${tab}').click()
  requestAnimationFrame(function look() {
    if (${isThere}) done(performance.now() - start)
    else requestAnimationFrame(look)
  })
})`

/** How soon the mailbox tab and a long mailbox in it stand, how smoothly that scrolls, and how many cards it draws. */
export async function mailboxTab() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  for (let i = 0; i < PEOPLE; i++) {
    const person = await personOf(user, { name: `사람 ${i}` })
    await saveMany(service, user, LETTERS / PEOPLE, [person], { title: TITLE, deliveryMode: 'date' })
  }
  const runs = await onFreshPages(async page => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    const fetched = page.waitForResponse('**/api/messages')
    await page.goto(service.address)
    await (await fetched).finished()
    await page.getByRole('tab', { name: '편지함' }).click({ trial: true })
    await page.waitForTimeout(SETTLED_MS)
    const tab = await page.evaluate<number>(
      untilItStands('편지함', `document.querySelector('[aria-label="전체 1통"]')`),
    )
    await page.waitForTimeout(SETTLED_MS)
    const mailbox = await page.evaluate<number>(untilItStands('임시', `${CARDS}.length`))
    await page.waitForTimeout(SETTLED_MS)
    await page.evaluate(
      `for (window.list = ${CARDS}[0]; getComputedStyle(list).overflowY !== 'auto'; list = list.parentElement);`,
    )
    const frames = await framesInASecond(page, `list.scrollTop += ${SCROLL_PX}`)
    await page.evaluate('list.scrollTop = list.scrollHeight / 2')
    await page.waitForTimeout(SETTLED_MS)
    return { tab, mailbox, frames, cards: await page.evaluate<number>(`${CARDS}.length`) }
  }, RUNS)
  await service.close()
  const usual = (figure: keyof (typeof runs)[number]) => median(runs.map(run => run[figure])).toFixed(0)
  report(
    `mailbox of ${LETTERS} letters`,
    `${usual('tab')} ms until the tab stands, ${usual('mailbox')} ms until they do`,
  )
  report(
    `scrolling ${LETTERS} letters`,
    `${usual('frames')} frames a second, ${usual('cards')} cards drawn halfway down`,
  )
}
