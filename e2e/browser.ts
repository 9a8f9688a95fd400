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
    /** A phone of its own: nothing is shared between two of them. */
    newPhone: async (path = '/'): Promise<Page> => {
      const context = await browser.newContext({ viewport: PHONE_SIZE, locale: 'ko-KR', timezoneId: 'Asia/Seoul' })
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

export type App = Awaited<ReturnType<typeof openApp>>
