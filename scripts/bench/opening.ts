import type { Page } from 'playwright-core'
import { DAY_MS } from '@/domain/time/calendarDay'
import { liveALife } from '@/e2e/phone/life'
import { testService } from '@/server/testing'
import { onFreshPages, signInOn } from './browser'
import { builtApp } from './builds'
import { median, report } from './measure'
import { saveMany } from './records'

const SCREENS = {
  'the mailbox': '/calendar',
  people: '/people',
  settings: '/settings',
  'the card picker': '/message/card',
  'the plan': '/settings/plan',
  'the agent': '/agent',
  'a new letter': '/message/compose',
  handwriting: '/message/handwriting',
  stationery: '/settings/stationery',
  'the wallet': '/settings/points',
  'the profile': '/settings/profile',
  'the word chain': '/settings/wordchain',
  "the day's game": '/settings/daily-event',
}
const DRAFTS = 200
/** A little longer than the life that the account has lived. */
const LIFE_MS = 70 * DAY_MS

const OPENED_MS = 2000
const CLOSED_MS = 1000
/** By then its first suggestions stand. */
const HOME_OPENED_MS = 6000
/** The splash stays for two seconds. What is done until shortly before its end keeps nobody waiting. */
const SPLASH_MS = 1800

const TRACED = { categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'] }
type TraceEvent = { name: string; pid: number; tid: number; ts: number; tdur?: number }

const MARK_HOME = `requestAnimationFrame(function look() {
  if (document.querySelector('#root svg')) setTimeout(() => performance.mark('opening'), ${SPLASH_MS})
  else requestAnimationFrame(look)
})`

/** Opens a screen as a link from outside does. */
const follow = (page: Page, link: string) =>
  page.evaluate(event => {
    performance.mark('opening')
    new BroadcastChannel('velu-outside').postMessage({ kind: 'link', event })
  }, link)

/**
 * The longest that the page's thread is busy with one thing, and answers to nothing, after the mark that `open` sets.
 * The ms are the processor's own, so that other programs change them little.
 */
async function longestTaskMs(page: Page, open: () => Promise<unknown>) {
  const browser = page.context().browser()
  await browser?.startTracing(page, TRACED)
  await open()
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(`${await browser?.stopTracing()}`)
  const mark = traceEvents.find(({ name }) => name === 'opening')
  if (!mark) throw new Error('Nothing was opened')
  const isTask = ({ name, pid, tid, ts }: TraceEvent) =>
    name === 'RunTask' && pid === mark.pid && tid === mark.tid && ts > mark.ts
  return Math.max(...traceEvents.filter(isTask).map(({ tdur = 0 }) => tdur / 1000))
}

/** Someone with people, an estate, letters of every kind and many drafts, and one of the letters. */
async function richUser() {
  // Guardians are written to by day only: the life begins at noon in Korea.
  const startsAt = new Date(new Date(Date.now() - LIFE_MS).setUTCHours(3))
  const service = await testService({ webFolder: await builtApp(), startsAt })
  const { user, addresses } = await liveALife(service)
  await service.wait((Date.now() - service.now().getTime()) / 1000)
  const { recipients } = (await user.call('GET', '/recipients')).body
  await saveMany(service, user, DRAFTS, recipients.slice(0, 1), { deliveryMode: 'date' })
  await user.call('POST', '/memos/dismiss', {}) // nothing is to open above the people
  return { service, user: await service.signIn(user.user.phone), letter: addresses['/memorial/[id]']?.[0] ?? '' }
}

/** How long the app doesn't answer while a screen opens. */
export async function opening() {
  const { service, user, letter } = await richUser()
  const runs = await onFreshPages(
    async page => {
      await signInOn(page, user)
      await page.addInitScript(MARK_HOME)
      const openHome = async () => {
        await page.goto(service.address)
        await page.getByTestId('banner-stack').waitFor()
        await page.waitForTimeout(HOME_OPENED_MS)
      }
      const found = [{ name: 'home', ms: await longestTaskMs(page, openHome) }]
      for (const [name, link] of Object.entries({ ...SCREENS, 'a letter': letter })) {
        const open = () => follow(page, link).then(() => page.waitForTimeout(OPENED_MS))
        found.push({ name, ms: await longestTaskMs(page, open) })
        await page.goBack()
        await page.waitForTimeout(CLOSED_MS)
      }
      return found
    },
    { likeAPhone: true },
  )
  await service.close()
  for (const [i, { name }] of runs[0]?.entries() ?? [])
    report(`opening ${name}`, `longest task ${median(runs.map(run => run[i]?.ms ?? 0)).toFixed(0)} ms`)
}
