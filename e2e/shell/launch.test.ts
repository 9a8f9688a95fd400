/*
 * Starts the app under bad conditions: an expired token, a missing, failing or slow service, an
 * ended session, or scripts that don't arrive. Routes are set before the app is opened, so its
 * first requests already meet them. Where the app should recover, they are lifted while the page
 * stays open, and no test reloads it.
 */
import type { Route } from 'playwright-core'
import { app, atHome, read, setInFront } from '@/e2e/browser'

/** Someone whose access token has expired since they last used the app, on a phone that has not opened it yet. */
async function returningUser(phone: string) {
  const { session, call } = await app.member(phone, '미나')
  // 86,400 seconds are a day, which outlasts the access token.
  await app.service.wait(86_400)
  return { page: await app.newPhone('/_local', session), call }
}

const EVERYTHING = '**/api/**'
const fail = (route: Route) => route.abort()
/**
 * A failing gateway answers with a page of its own, so the body is not JSON either.
 */
const beDown = (route: Route) => route.fulfill({ status: 502, body: '<html>' })
/**
 * Holds a request back for a second, then lets it through to the service.
 */
const beSlow = (route: Route) => new Promise(resolve => setTimeout(resolve, 1000)).then(() => route.continue())

test.each([
  ['without a network', '01011110001', EVERYTHING, fail],
  ['while the session can’t be renewed', '01011110002', '**/auth/refresh', beDown],
  ['over a slow network', '01011110003', EVERYTHING, beSlow],
])('a start %s leads home, and the user is known once they return', async (_, phone, calls, answer) => {
  const { page } = await returningUser(phone)
  await page.route(calls, answer)
  await app.open(page, '/')
  // Home must stand even though nobody has been able to say who the user is.
  await page.getByRole('tab', { name: '홈' }).waitFor()
  // Waits for handlers that are still at work, such as a delayed request that has yet to be passed
  // on.
  await page.unrouteAll({ behavior: 'wait' })
  // Leaving the app and coming back is what makes it ask again.
  await setInFront(page, false)
  await setInFront(page, true)
  await atHome(page, '미나님')
})

test('a session that the service has ended leads to the intro', async () => {
  const { page, call } = await returningUser('01011110004')
  // The phone still holds its old session and has to learn from the service that it has ended.
  await call('POST', '/auth/logout')
  await app.open(page, '/')
  await read(page, '건너뛰기')
})

test('the splash stands before the screens’ shared code has come, which is asked for until it does', async () => {
  const { page } = await returningUser('01011110005')
  await page.route('**/__common-*.js', fail)
  await app.open(page, '/')
  // The first attempts have failed by now. Nothing is reloaded here, so home can come only from
  // the app's own further tries.
  await page.unrouteAll({ behavior: 'wait' })
  await atHome(page, '미나님')
})

test.each([
  ['light', 'rgb(239, 242, 246)'],
  ['dark', 'rgb(17, 18, 20)'],
])('before the app has loaded, the page has the ground of the %s splash', async (theme_mode, colour) => {
  const page = await app.newPhone('/_local', { theme_mode })
  // With no script running, the colour has to come from the page as it was served.
  await page.route('**/*.js', fail)
  await page.goto(app.service.address)
  const ground = await page.evaluate(() => getComputedStyle(document.documentElement).backgroundColor)
  expect(ground).toBe(colour)
})
