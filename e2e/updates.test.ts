/*
 * Plays an app that is too old and an app that receives new code, and checks what its user sees
 * after a reload. One tab holds the app, the other a panel that sets what the phone reports. Both
 * tests change the settings of one shared service, so what the first leaves there is met by the
 * second.
 */
import type { Page } from 'playwright-core'
import { type App, openApp } from './browser'

let app: App
beforeAll(async () => {
  app = await openApp()
})
afterAll(() => app?.close())

const TOO_OLD = '새로운 버전이 나왔어요'
const press = (page: Page, name: string) => page.getByRole('button', { name }).click()

/** Someone signed in, and in a second tab the page that plays their phone. */
async function openBoth(phone: string) {
  const user = await app.service.signIn(phone)
  await user.call('PATCH', '/me', { name: '미나', birthdate: '1990-03-01' })
  const page = await app.newPhone()
  const session = { access_token: user.token, refresh_token: user.refreshToken }
  // Storage belongs to an origin, so the page has to be open before the session is written. Both
  // tests reload it later, which starts the app with that session.
  await page.evaluate(entries => Object.assign(localStorage, entries), session)
  const panel = await page.context().newPage()
  await panel.goto(`${app.service.address}/dev/outside`)
  return { page, panel }
}

test('an app that is too old is held back until the service takes that back', async () => {
  const { page, panel } = await openBoth('01011110001')
  app.service.service.settings.change({ minVersion: '1.10.0' })
  // As text, '1.9.5' would come after '1.10.0'. The app is held back if the parts are compared as
  // numbers, 9 being less than 10.
  await panel.getByLabel('버전').fill('1.9.5')
  await press(panel, '지난 확인 잊기')
  await page.reload()
  await page.getByText(TOO_OLD).waitFor()
  const download = page.waitForEvent('popup')
  await press(page, '업데이트 받기')
  await (await download).getByRole('heading', { name: '벨루 내려받기' }).waitFor()

  app.service.service.settings.change({ minVersion: '' })
  // The phone can still be changed, and have the app ask again.
  await panel.reload()
  await press(panel, '지난 확인 잊기')
  await page.reload()
  await page.getByText('미나님,').waitFor()
  // count doesn't wait, so it is asked after the greeting has shown that the app is through.
  expect(await page.getByText(TOO_OLD).count()).toBe(0)
})

test('a downloaded update runs after a restart, and tells what it has changed', async () => {
  const { page, panel } = await openBoth('01011110002')
  app.service.service.settings.change({ releaseNotes: ['편지가 더 빨리 열려요'] })
  await panel.getByRole('switch', { name: '업데이트 서비스' }).click()
  await panel.getByRole('switch', { name: '새 코드' }).click()
  await page.evaluate(() => {
    localStorage.setItem('update_channel_override', 'staging')
    localStorage.setItem('last_seen_bundle_created', '2026-01-01T00:00:00.000Z')
  })
  await page.reload()
  await page.getByText('편지가 더 빨리 열려요').waitFor()
  await press(page, '확인')
  await page.getByText('업데이트됐어요').waitFor({ state: 'detached' })
  // The panel is not reloaded here, so its switch has to follow what happened in the other tab.
  expect(await panel.getByRole('switch', { name: '새 코드' }).isChecked()).toBe(false)
})
