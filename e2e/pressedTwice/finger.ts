import type { Request } from 'playwright-core'
import { app, holdClock } from '@/e2e/browser'
import { personOf, save, send } from '@/server/testMembers'

/** Deletes, buys, sends or answers. */
const FINAL_CALL = /^DELETE|purchase|share-now|like$/
const CONTROLS = 'button, a, [role=button], [role=tab], [role=link]'

export const RECEIVED = '/memorial/RECEIVED'
export const DRAFT = '/receive/preview?id=DRAFT&mailbox=draft'
export const PERSON = '/people/add?id=PERSON'
export const SELF = '/people/self?id=SELF'
export const PACKS = '/settings/plan'

let user: Awaited<ReturnType<typeof app.member>>
const ids: Record<string, string> = {}

beforeAll(async () => {
  user = await app.member('01055590001', '김하늘')
  const friend = await app.member('01055590002', '이지수')
  const person = await personOf(user, { name: '지수', phone: '01055590002' })
  await send(friend, [await personOf(friend, { name: '하늘', phone: '01055590001' })], { title: '보고 싶어' })
  ids.PERSON = person.id
  ids.RECEIVED = (await user.call('GET', '/memorials')).body.memorials[0].id
  ids.DRAFT = (await save(user, [person], { status: 'draft' })).body.message.id
  ids.SELF = (await user.call('POST', '/me/self-personas', { age: 12 })).body.persona.id
})

type Spot = { x: number; y: number }
export type Control = Spot & { name: string; place: string }

/** A finger on a phone whose clock moves only with it, and what its presses bring about. */
export async function fingerOn(screen: string) {
  const path = screen.replace(/[A-Z]+/, name => ids[name] ?? name)
  const page = await app.newPhone('/_local', user.session)
  const browser = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: Spot[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints })
  const unanswered = new Set<Request>()
  const finalCalls: string[] = []
  page.on('request', request => {
    const call = `${request.method()} ${new URL(request.url()).pathname}`
    if (request.method() !== 'GET' && FINAL_CALL.test(call)) finalCalls.push(call)
    if (request.resourceType() !== 'eventsource') unanswered.add(request)
  })
  page.on('requestfinished', request => unanswered.delete(request))
  page.on('requestfailed', request => unanswered.delete(request))
  const beAnswered = async () => {
    for (let i = 0; unanswered.size && i < 2000; i++) await new Promise(done => setTimeout(done, 5))
  }

  await app.open(page, path)
  // The app gives up what is unanswered when its clock leaps ahead to be held, and one answer may lead to the next call.
  for (let i = 0; i < 10; i++) {
    await page.waitForTimeout(30)
    await beAnswered()
  }
  await holdClock(page)
  const pass = async (ms: number) => {
    await page.clock.runFor(ms)
    await beAnswered()
  }
  return {
    page,
    openAnew: () => app.open(page, path),
    finalCalls,
    pass,
    /** Waits until all that was begun has ended. */
    rest: async () => {
      for (let i = 0; i < 4; i++) await pass(400)
    },
    press: async ({ x, y }: Spot) => {
      await touch('touchStart', [{ x, y }])
      await touch('touchEnd', [])
    },
    /** The screen, and the sheets above it. */
    look: async () => {
      const sheets = await page.locator('[role=dialog]').evaluateAll(all => all.map(sheet => String(sheet.ariaLabel)))
      return [new URL(page.url()).pathname, ...sheets]
    },
    /** What can be pressed, on the sheet if there is one. Its right half is where most questions have their yes. */
    controls: (): Promise<Control[]> =>
      page.evaluate(selector => {
        const sheet = [...document.querySelectorAll('[role=dialog]')].at(-1)
        // Icons are characters of their font, in an area that no text uses.
        const nameOf = (control?: Element | null) =>
          control?.ariaLabel || control?.textContent.replace(/\p{Co}/gu, '') || ''
        return [...(sheet ?? document).querySelectorAll(selector)].flatMap(control => {
          const { left, top, width, height } = control.getBoundingClientRect()
          const [x, y] = [left + width * 0.7, top + height / 2]
          if (!control.contains(document.elementFromPoint(x, y))) return []
          // Sheets and the tab bar are met on many screens, and known by what comes first there.
          const shared = sheet ?? control.closest('[role=navigation]')
          const place = shared ? nameOf(shared.querySelector(selector)) : location.pathname
          return [{ name: nameOf(control), place, x, y }]
        })
      }, CONTROLS),
  }
}
