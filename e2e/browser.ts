import { type Browser, chromium, type Page } from 'playwright-core'
import { findChromium } from '../scripts/chromium'
import { testService } from '../server/testing'

const PHONE_SIZE = { width: 440, height: 956 }

/** The built app in a real browser, against a service of its own whose clock the test moves for both. */
export async function openApp() {
  const service = await testService({ webFolder: 'dist' })
  const browser: Browser = await chromium.launch({ executablePath: findChromium() })
  const pages: Page[] = []

  return {
    service,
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
      const page = await context.newPage()
      await page.clock.install({ time: service.now() })
      pages.push(page)
      await page.goto(service.address + path)
      return page
    },
    wait: async (seconds: number) => {
      await service.wait(seconds)
      await Promise.all(pages.map(page => page.clock.runFor(seconds * 1000)))
    },
    /** Their screens go on moving, which slows down every later test. */
    closePhones: () => Promise.all(pages.splice(0).map(page => page.context().close())),
    close: async () => {
      await browser.close()
      await service.close()
    },
  }
}

/** Another browser tab in front counts as the background. */
export const setInFront = (page: Page, isInFront: boolean) =>
  page.evaluate(
    state => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    isInFront ? 'visible' : 'hidden',
  )

/** Proves a phone number or an address. The code fills itself in. */
export async function prove(page: Page, target: string) {
  await page.getByRole('textbox').fill(target)
  await page.getByRole('button', { name: '인증번호 받기' }).click()
  await page.getByRole('button', { name: '확인' }).click()
}

export async function proveByGoogle(page: Page, email: string) {
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Google로 시작하기' }).click()
  const google = await opened
  await google.getByLabel('이메일').fill(email)
  await google.getByRole('button').click()
}

export type App = Awaited<ReturnType<typeof openApp>>
