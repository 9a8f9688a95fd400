/*
 * Fills an account with 5000 letters to 500 people, then times two presses on each fresh page:
 * first the mailbox tab, then the tab inside it that lists those letters. Both timings run inside
 * the browser, from the click to the first frame that finds the awaited element. Scrolling follows
 * the second press, because it needs the long list to be open.
 */
import type { Page } from 'playwright-core'
import { personOf } from '@/server/testMembers'
import { appWithUser, findList, onFreshPages, usualFrames } from './browser'
import { median, report } from './measure'
import { saveMany } from './records'

const LETTERS = 5000
const PEOPLE = 500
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

async function scroll(page: Page) {
  await page.waitForTimeout(SETTLED_MS)
  await findList(page, `${CARDS}[0]`)
  const frames = await usualFrames(page, `list.scrollTop += ${SCROLL_PX}`)
  // A jump to the middle, so that the count below shows how many of the 5000 cards are in the
  // document at once when the list is far from both ends.
  await page.evaluate('list.scrollTop = list.scrollHeight / 2')
  await page.waitForTimeout(SETTLED_MS)
  return `${frames} frames a second, ${await page.evaluate<number>(`${CARDS}.length`)} cards drawn halfway down`
}

/** How soon the mailbox tab and a long mailbox in it stand, how smoothly that scrolls, and how many cards it draws. */
export async function mailboxTab() {
  const { service, user, open } = await appWithUser()
  for (let i = 0; i < PEOPLE; i++) {
    const person = await personOf(user, { name: `사람 ${i}` })
    // 5000 / 500 makes 10 for each person: one saved by a call and nine copies. Keep the division
    // even, since saveMany rounds a fraction up.
    await saveMany(service, user, LETTERS / PEOPLE, [person], { title: TITLE, deliveryMode: 'date' })
  }
  // Filled by the first run; later runs skip the scrolling and add just their two times.
  let scrolled: string | undefined
  const runs = await onFreshPages(async page => {
    // Listening starts before the page opens, or the response could pass unnoticed.
    const fetched = page.waitForResponse('**/api/messages')
    await open(page, '/')
    await (await fetched).finished()
    await page.getByRole('tab', { name: '편지함' }).click({ trial: true })
    await page.waitForTimeout(SETTLED_MS)
    // The look has no time limit: if no element with exactly this label appears, the promise stays
    // pending.
    const tab = await page.evaluate<number>(
      untilItStands('편지함', `document.querySelector('[aria-label="전체 1통"]')`),
    )
    await page.waitForTimeout(SETTLED_MS)
    const mailbox = await page.evaluate<number>(untilItStands('임시', `${CARDS}.length`))
    scrolled ??= await scroll(page)
    return { tab, mailbox }
  })
  await service.close()
  const usual = (figure: keyof (typeof runs)[number]) => median(runs.map(run => run[figure])).toFixed(0)
  report(
    `mailbox of ${LETTERS} letters`,
    `${usual('tab')} ms until the tab stands, ${usual('mailbox')} ms until they do`,
  )
  report(`scrolling ${LETTERS} letters`, `${scrolled}`)
}
