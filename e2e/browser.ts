import { type Browser, chromium, type Locator, type Page } from 'playwright-core'
import { findChromium } from '@/scripts/chromium'
import { testService } from '@/server/testing'

const PHONE_SIZE = { width: 440, height: 956 }
/** The heights of the status bar and of the phone's own buttons, over which the app draws. */
const PHONE_BARS = { top: 48, bottom: 24 }
const PLAYED_CAMERA = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream']
const SPLASH_MS = 2000
const ENTRANCE_MS = 1000
// A busy machine is ten times slower. What never comes runs into the first limit, whose message says what it was.
const STEP_LIMIT_MS = 60_000
const TEST_LIMIT_MS = 300_000

jest.setTimeout(TEST_LIMIT_MS)

/**
 * The app moves by the test's clock, whose frames are not the browser's, and some entrances begin with a pause: a moving
 * button may pass for one at rest, and slip from under the mouse between down and up. A finger would keep hold of it; so
 * does this, until the mouse itself moves.
 */
function holdPressedButtons() {
  addEventListener('pointerdown', ({ target, pointerId, pointerType }) => {
    if (pointerType !== 'mouse' || !(target instanceof Element)) return
    const button = target.closest('[role=button], [role=radio], [role=checkbox], [role=switch], [role=tab]')
    button?.setPointerCapture(pointerId)
    addEventListener('pointermove', () => button?.releasePointerCapture(pointerId), { once: true })
  })
}

/**
 * A test presses as soon as it finds a button, sometimes where it has just pressed another. It has looked all the same,
 * which the app takes from any other key in between. Its fingers press as people's do.
 */
function lookBeforePressing() {
  for (const type of ['pointerdown', 'keydown'])
    addEventListener(
      type,
      event => {
        const isFinger = event instanceof PointerEvent && event.pointerType === 'touch'
        if (event.isTrusted && !isFinger) dispatchEvent(new KeyboardEvent('keydown', { key: 'Shift' }))
      },
      true,
    )
}

async function openApp() {
  const service = await testService({ webFolder: 'dist' })
  const browser: Browser = await chromium.launch({
    executablePath: findChromium(),
    args: PLAYED_CAMERA,
    ignoreDefaultArgs: ['--hide-scrollbars'], // they are there on most desks
  })
  const pages: Page[] = []

  /** Loads a page anew. The splash stays for a while after its first drawing: that time is skipped, not waited for. */
  const open = async (page: Page, path: string) => {
    await page.goto(service.address + path)
    if (!(await page.locator('#root').count())) return // a page of the service
    await page.locator('#root svg').first().waitFor({ state: 'attached' })
    await page.clock.fastForward(SPLASH_MS)
  }

  return {
    service,
    open,
    /** Someone who has been through the first steps, and what their phone keeps of the sign-in. */
    member: async (phone: string, name: string) => {
      const { call, user, token, refreshToken } = await service.signIn(phone)
      await call('PATCH', '/me', { name, birthdate: '1990-03-01' })
      return { call, id: user.id, session: { access_token: token, refresh_token: refreshToken } }
    },
    /** A phone of its own: nothing is shared between two of them. `saved` is what the app finds there. */
    newPhone: async (path = '/', saved: Record<string, string> = {}): Promise<Page> => {
      const localStorage = Object.entries(saved).map(([name, value]) => ({ name, value }))
      const context = await browser.newContext({
        viewport: PHONE_SIZE,
        locale: 'ko-KR',
        timezoneId: 'Asia/Seoul',
        storageState: { cookies: [], origins: [{ origin: service.address, localStorage }] },
      })
      context.setDefaultTimeout(STEP_LIMIT_MS)
      await context.addInitScript(holdPressedButtons)
      await context.addInitScript(lookBeforePressing)
      const page = await context.newPage()
      const browserOfPage = await context.newCDPSession(page)
      await browserOfPage.send('Emulation.setSafeAreaInsetsOverride', { insets: PHONE_BARS })
      await page.clock.install({ time: service.now() })
      pages.push(page)
      await open(page, path)
      return page
    },
    wait: async (seconds: number) => {
      await service.wait(seconds)
      await Promise.all(pages.map(page => page.clock.runFor(seconds * 1000)))
    },
    closePhones: () => Promise.all(pages.splice(0).map(page => page.context().close())),
    close: async () => {
      await browser.close()
      await service.close()
    },
  }
}

/** The built app in a real browser, against a service of its own whose clock the test moves for both. */
export let app: Awaited<ReturnType<typeof openApp>>
beforeAll(async () => {
  app = await openApp()
})
// Their screens go on moving, which slows down every later test.
afterEach(() => app?.closePhones())
afterAll(() => app?.close())

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click()
export const read = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor()
/** Waits until home stands, and knows the user who is called so. */
export const atHome = (page: Page, call: string) => page.getByRole('button', { name: `${call} 프로필` }).waitFor()

/** Puts the mouse on something before a drag. Its entrance is played out first, since no drag is tried a second time. */
export async function pointAt(target: Locator) {
  await target.waitFor()
  await target.page().clock.runFor(ENTRANCE_MS)
  await target.hover()
}

/** Stops the page's clock, which then moves only with the test. A clock can be stopped only at a time still to come. */
export const holdClock = async (page: Page) =>
  page.clock.pauseAt((await page.evaluate(() => Date.now())) + TEST_LIMIT_MS)

/** Waits for a text or label that `act` shows for a moment only. It is watched for within the page, so none is missed. */
export async function glimpse(page: Page, text: string, act: () => Promise<unknown>) {
  const watch = await page.evaluateHandle(wanted => {
    const seen = { isSeen: false }
    new MutationObserver(() => {
      seen.isSeen ||= !!(
        document.body.textContent?.includes(wanted) || document.querySelector(`[aria-label="${wanted}"]`)
      )
    }).observe(document.body, { subtree: true, childList: true, characterData: true, attributeFilter: ['aria-label'] })
    return seen
  }, text)
  await act()
  await page.waitForFunction(({ isSeen }) => isSeen, watch)
}

/** Writes a text of the letter on the compose screen. */
export async function writeInEditor(page: Page, label: '제목' | '내용', text: string) {
  await press(page, `${label} 쓰기`)
  await page.getByRole('textbox', { name: label }).fill(text)
  await press(page, '저장')
  await page.getByRole('dialog', { name: `${label} 쓰기` }).waitFor({ state: 'detached' })
}

/** Presses the browser's own back button where the app stays on its page, so that the browser never says it went back. */
export const pressBack = (page: Page) => void page.goBack().catch(() => {})

/** Another browser tab in front counts as the background. */
export const setInFront = (page: Page, isInFront: boolean) =>
  page.evaluate(
    state => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    isInFront ? 'visible' : 'hidden',
  )

/** Opens a link from outside the app. */
export const openLink = (page: Page, path: string) =>
  page.evaluate(event => new BroadcastChannel('velu-outside').postMessage({ kind: 'link', event }), path)

/** Presses a notification, as the phone reports it. */
export const tapPush = (page: Page, data: Record<string, unknown>) =>
  page.evaluate(event => new BroadcastChannel('velu-outside').postMessage({ kind: 'pushTapped', event }), {
    id: JSON.stringify(data),
    data,
  })

/** Proves a phone number or an address. The code fills itself in. */
export async function prove(page: Page, target: string) {
  await page.getByRole('textbox').fill(target)
  await page.getByRole('button', { name: '인증번호 받기' }).click()
  await page.getByRole('button', { name: '확인' }).click()
  // The next screen may be there before this sheet has slid away.
  await page.getByLabel('인증번호', { exact: true }).waitFor({ state: 'detached' })
}

export async function proveByGoogle(page: Page, email: string) {
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Google로 시작하기' }).click()
  const google = await opened
  await google.getByLabel('이메일').fill(email)
  const closed = google.waitForEvent('close')
  google
    .getByRole('button')
    .click()
    .catch(() => {}) // the window may close before the click has ended
  await closed
}

type Finger = [x: number, y: number]

/** Moves fingers over the page; they stay down until the function it gives is called. */
export async function touch(page: Page, from: Finger[], to = from) {
  const browser = await page.context().newCDPSession(page)
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', fingers: Finger[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: fingers.map(([x, y], id) => ({ x, y, id })) })
  await send('touchStart', from)
  for (const way of [0.1, 0.4, 0.7, 1]) {
    const between = (start = 0, end = 0) => start + (end - start) * way
    await send(
      'touchMove',
      from.map(([x, y], i) => [between(x, to[i]?.[0]), between(y, to[i]?.[1])]),
    )
  }
  return async () => {
    await send('touchEnd', [])
    await app.wait(1)
  }
}
