/*
 * Takes one phone page through a locked app: a cancelled check keeps the sheet's button out of the
 * page, a passed one lets typing begin, and going behind another tab locks it again. Tab and
 * Escape are then pressed on the lock itself, and after unlocking the half-typed text has to go on
 * where it stopped. The app is opened once before the test and closed after it.
 */
import type { Page } from 'playwright-core'
import { type App, openApp } from './browser'

let app: App
beforeAll(async () => {
  app = await openApp()
})
afterAll(() => app?.close())

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/** Another browser tab in front counts as the background. */
const setInFront = (page: Page, isInFront: boolean) =>
  page.evaluate(
    state => {
      // The own property hides the getter that document inherits. It has to be configurable,
      // because the second call defines it again and would throw otherwise.
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    isInFront ? 'visible' : 'hidden',
  )

test('the lock lets nobody see or reach the app, and what was begun goes on after it', async () => {
  const user = await app.service.signIn('01012345678')
  await user.call('PATCH', '/me', { name: '김민준', birthdate: '1990-03-01' })
  const page = await app.newPhone('/dev/sheets')
  const saved = {
    access_token: user.token,
    refresh_token: user.refreshToken,
    lock_biometric_enabled: '1',
    lock_auto_lock_enabled: '1',
  }
  // The page has already started without these entries, so the reload makes the app begin again
  // with them.
  await page.evaluate(entries => Object.assign(localStorage, entries), saved)
  await page.reload()

  const sheetButton = page.getByRole('button', { name: '입력칸', exact: true })
  await press(page, '취소')
  await page.getByText('인증에 실패했어요').waitFor()
  expect(await sheetButton.count()).toBe(0)
  await press(page, '잠금 해제')
  await press(page, '성공')

  await sheetButton.click()
  await page.keyboard.type('튤립')
  await setInFront(page, false)
  await setInFront(page, true)
  await press(page, '취소')
  // Six Tabs are more than the two buttons expected, so focus comes round again and the Set folds
  // the repeats.
  const reached = new Set<string | null>()
  for (let step = 0; step < 6; step++) {
    await page.keyboard.press('Tab')
    reached.add(
      await page.evaluate(
        () => document.querySelector('button:focus, [role=button]:focus, input:focus')?.textContent ?? null,
      ),
    )
  }
  expect([...reached].filter(Boolean).sort()).toEqual(['다른 방법이 없나요? 로그아웃', '잠금 해제'])
  for (let times = 0; times < 3; times++) await page.keyboard.press('Escape')

  await press(page, '잠금 해제')
  await press(page, '성공')
  await page.getByText('잠겨').waitFor({ state: 'detached' })
  // Nothing is clicked first, so the words land behind 튤립 only if focus and caret came back to the
  // field.
  await page.keyboard.type(' 한 송이')
  expect(await page.getByRole('textbox').inputValue()).toBe('튤립 한 송이')
})
