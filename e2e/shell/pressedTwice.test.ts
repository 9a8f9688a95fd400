/*
 * Presses controls twice at the same spot and checks that nothing final is called and that what
 * the first press opened stays. fingerOn holds the page's clock, gathers final calls and finds
 * what can be pressed. The first tests walk up to a last question and keep pressing there; the
 * next ones go through the controls of each screen and of the sheets they open. These share the
 * set of pressed controls, which the last test counts, so it has to run after them.
 */
import type { Page, Request } from 'playwright-core'
import { app, holdClock } from '@/e2e/browser'
import { personOf, save, send } from '@/server/testMembers'

/** People press twice within this time, in ms. */
const GAPS = [500, 150, 900, 300, 700]
/** Deletes, buys, sends or answers. */
const FINAL_CALL = /^DELETE|purchase|share-now|like$/
const CONTROLS = 'button, a, [role=button], [role=tab], [role=link]'
/** Takes away what the others are about. */
const HIDING = /나만 보기$/

type Spot = { x: number; y: number }
/**
 * Name and place tell a control apart, since its spot may change whenever the screen is drawn
 * again.
 */
type Control = Spot & { name: string; place: string }

/** A finger on a phone whose clock moves only with it, and what its presses bring about. */
async function fingerOn(page: Page) {
  const browser = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: Spot[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints })
  const unanswered = new Set<Request>()
  const finalCalls: string[] = []
  page.on('request', request => {
    const call = `${request.method()} ${new URL(request.url()).pathname}`
    if (request.method() !== 'GET' && FINAL_CALL.test(call)) finalCalls.push(call)
    // An event stream stays open, so counting it would make each pass wait to its limit.
    if (request.resourceType() !== 'eventsource') unanswered.add(request)
  })
  page.on('requestfinished', request => unanswered.delete(request))
  page.on('requestfailed', request => unanswered.delete(request))
  await holdClock(page)

  // Moves the page's clock by ms, then gives open requests up to 200 rounds of 5 ms in real time.
  // Replies don't depend on the held clock.
  const pass = async (ms: number) => {
    await page.clock.runFor(ms)
    for (let i = 0; unanswered.size && i < 200; i++) await new Promise(done => setTimeout(done, 5))
  }
  return {
    finalCalls,
    pass,
    /** Waits until all that was begun has ended. */
    rest: async () => {
      // An answer may start new timers or requests, so 1600 ms are passed in four parts with a
      // wait for answers after each.
      for (let i = 0; i < 4; i++) await pass(400)
    },
    press: async ({ x, y }: Spot) => {
      await touch('touchStart', [{ x, y }])
      await touch('touchEnd', [])
    },
    /** The screen, and the sheets above it. */
    look: async () => {
      // The path leaves out the query, so a change of tab within the same path doesn't count as
      // another screen.
      const sheets = await page.locator('[role=dialog]').evaluateAll(all => all.map(sheet => String(sheet.ariaLabel)))
      return [new URL(page.url()).pathname, ...sheets]
    },
    /** What can be pressed, on the sheet if there is one. Its right half is where most questions have their yes. */
    controls: (): Promise<Control[]> =>
      page.evaluate(selector => {
        const sheet = [...document.querySelectorAll('[role=dialog]')].at(-1)
        return [...(sheet ?? document).querySelectorAll(selector)].flatMap(control => {
          const { left, top, width, height } = control.getBoundingClientRect()
          const [x, y] = [left + width * 0.7, top + height / 2]
          // Drops controls that are covered or outside the window at that point: elementFromPoint
          // then gives another element or null, and contains(null) is false.
          if (!control.contains(document.elementFromPoint(x, y))) return []
          // Sheets and the tab bar are the same on many screens.
          const place = sheet || control.closest('[role=navigation]') ? '' : location.pathname
          return [{ name: control.ariaLabel || control.textContent, place, x, y }]
        })
      }, CONTROLS),
  }
}

const RECEIVED = '/memorial/RECEIVED'
const DRAFT = '/receive/preview?id=DRAFT&mailbox=draft'
const PERSON = '/people/add?id=PERSON'
const SELF = '/people/self?id=SELF'
const PACKS = '/settings/plan'

let user: Awaited<ReturnType<typeof app.member>>
const ids: Record<string, string> = {}
/**
 * Puts an id in place of the capitals, so '/memorial/RECEIVED' ends in ids.RECEIVED. It has to be
 * called inside a test, because the tables are built before beforeAll has filled ids.
 */
const pathOf = (screen: string) => screen.replace(/[A-Z]+/, name => ids[name] ?? name)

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

test.each<[string, string, (string | RegExp)[]]>([
  ['a received letter is not deleted', RECEIVED, ['더보기', '이 편지 삭제하기']],
  ['nor is a draft', DRAFT, ['더보기', '이 편지 삭제하기']],
  ['nor a person', PERSON, ['더보기', /인연 삭제하기/]],
  ['nor a younger self', SELF, ['더보기', '삭제하기']],
  ['nothing is bought', PACKS, [/^1,030ml/, '다음']],
  ['a letter is not sent', DRAFT, ['수정하기', '다음']],
])('%s by pressing on', async (_, screen, steps) => {
  const page = await app.newPhone(pathOf(screen), user.session)
  const finger = await fingerOn(page)
  let spot = { x: 0, y: 0 }
  for (const name of steps) {
    await finger.rest()
    const box = await page.getByRole('button', { name, exact: true }).boundingBox()
    // A button that isn't visible has no box; the finger then stays where it was.
    if (box) spot = { x: box.x + box.width * 0.7, y: box.y + box.height / 2 }
    await finger.press(spot)
  }
  // Counted from the last step, these presses come after 600, 1500 and 1800 ms, all at the same
  // spot.
  for (const gap of [600, 900, 300]) {
    await finger.pass(gap)
    await finger.press(spot)
  }
  await finger.rest()
  const come = await finger.look()
  // A question that has been there for so long can be answered, but has no button under the finger.
  if (come.length > 1) await finger.press(spot)
  await finger.rest()
  // The last press must neither close the question nor answer it, and none of the presses may have
  // made a final call.
  expect([await finger.look(), finger.finalCalls]).toEqual([come, []])
})

/**
 * Kept across the screens, so that a control of a sheet or the tab bar, whose place is empty, is
 * tried once and not again on each screen.
 */
const pressed = new Set<string>()

test.each(['/', '/people', '/calendar', '/settings', PACKS, RECEIVED, DRAFT, PERSON, SELF])(
  'two presses on anything on %s do nothing final, and leave what the first has opened',
  async screen => {
    const path = pathOf(screen)
    const page = await app.newPhone(path, user.session)
    const finger = await fingerOn(page)

    /** Where a control is by now; `opener` opens its sheet. */
    const find = async ({ name, place }: Control, opener?: Control): Promise<Control | undefined> => {
      const way = opener && (await find(opener))
      if (way) await finger.press(way)
      if (way) await finger.rest()
      return (await finger.controls()).find(control => control.name === name && control.place === place)
    }
    // Closes open sheets one by one with Escape and looks for the control there. Loading the path
    // anew is the slower way, taken when that fails.
    const returnTo = async (control: Control, opener?: Control) => {
      for (let open = await page.locator('[role=dialog]').count(); open > 0; open--) {
        await page.keyboard.press('Escape')
        await finger.rest()
      }
      const found = await find(control, opener)
      if (found) return found
      await app.open(page, path)
      await finger.rest()
      return find(control, opener)
    }
    const pressAllTwice = async (opener?: Control) => {
      const start = await finger.look()
      for (const control of await finger.controls()) {
        const what = `${control.place} ${control.name}`
        if (pressed.has(what) || HIDING.test(what)) continue
        pressed.add(what)
        const found = await returnTo(control, opener)
        if (!found) continue // one of the suggestions that change
        await finger.press(found)
        // The control has just been added, so the first one gets GAPS[1], 150 ms, and the fifth
        // GAPS[0], 500 ms.
        await finger.pass(GAPS[pressed.size % GAPS.length] ?? 0)
        // From ['/people'] to ['/people', 'menu'], what was opened is ['menu'], and it must still
        // be there after the second press.
        const opened = (await finger.look()).filter(each => !start.includes(each))
        await finger.press(found)
        await finger.rest()
        const end = await finger.look()
        // The control's name stands on both sides so that a failure shows which one it was.
        expect([what, end, finger.finalCalls]).toEqual([what, expect.arrayContaining(opened), []])
        // Goes into a sheet the control has left open on the same screen, but not into sheets
        // opened from that sheet.
        if (!opener && end[0] === start[0] && end.length > 1) await pressAllTwice(control)
      }
    }
    await finger.rest()
    await pressAllTwice()
  },
)

test('of all that can be pressed, much was', () => expect(pressed.size).toBeGreaterThan(80))
