/*
 * Checks the ways into the app from outside: an invitation link that has to survive signing in, a
 * push that arrives while the app is open, a tapped push that starts the app in a new window, and
 * a link sent to a running one. Members and letters are made through the service's API, while the
 * page plays the one who receives them. What the page shows is then compared with what the API or
 * the address says.
 */
import type { Page } from 'playwright-core'
import { type App, openApp } from './browser'

let app: App
beforeAll(async () => {
  app = await openApp()
})
afterAll(() => app?.close())

async function member(phone: string, name: string) {
  const user = await app.service.signIn(phone)
  await user.call('PATCH', '/me', { name, birthdate: '1990-03-01' })
  return user
}

const press = (page: Page, name: string) => page.getByRole('button', { name }).click()
/**
 * The first match is taken because Playwright refuses to wait for a locator that matches several
 * elements.
 */
const read = (page: Page, text: string) => page.getByText(text).first().waitFor()

test('an invitation opened in a browser outlives the sign-in, and is answered once', async () => {
  const minsu = await member('01011110001', '민수')
  const { text } = (await minsu.call('GET', '/me/invite-link')).body
  const jisu = await member('01011110002', '지수')

  // The pathname alone is kept from the link in the text, so the page opens it on the app under
  // test.
  const page = await app.newPhone(new URL(text.match(/http\S+/)[0]).pathname)
  await page.getByRole('link', { name: '브라우저에서 이어 가기' }).click()
  await page.getByRole('button').first().waitFor()
  // This loads the page anew, so the invitation has to be kept somewhere that outlasts a load.
  await page.goto(`${app.service.address}/verify?mode=login`)
  await page.getByRole('textbox').fill('01011110002')
  await press(page, '인증번호 받기')
  await press(page, '확인')

  await read(page, '민수님이\n편지를 주고받자고 해요')
  await press(page, '인연으로 추가')
  await read(page, '민수님을 인연으로 추가했어요')
  expect((await jisu.call('GET', '/recipients')).body.recipients).toMatchObject([{ name: '민수', linked: true }])
  await page.reload()
  // The greeting is awaited first, since count() looks once and would also find nothing on a page
  // that is still blank.
  await read(page, '지수님,')
  expect(await page.getByText('편지를 주고받자고 해요').count()).toBe(0)
})

test('pushes and links open their screens, in an open app and in one that they start', async () => {
  const jisu = await member('01022220002', '지수')
  const minsu = await member('01022220001', '민수')
  const { recipient } = (await minsu.call('POST', '/recipients', { name: '지수', phone: '01022220002' })).body
  const write = async (title: string) => {
    const letter = { title, body: '잘 지내?', recipients: [{ id: recipient.id }], attachments: [] }
    const { message } = (await minsu.call('POST', '/messages', letter)).body
    await minsu.call('POST', `/messages/${message.id}/share-now`)
  }

  const page = await app.newPhone()
  const session = { access_token: jisu.token, refresh_token: jisu.refreshToken }
  await page.evaluate(entries => Object.assign(localStorage, entries), session)
  await page.goto(`${app.service.address}/_sitemap`) // the router's own list of all screens is for nobody
  await press(page, '편지함으로 돌아가기')
  await read(page, '지수님,')

  await write('첫 편지')
  await press(page, '편지가 도착했어요')
  await page.waitForURL(/\/memorial\//)
  await read(page, '잘 지내?')

  const [memorial] = (await jisu.call('GET', '/memorials')).body.memorials
  const tap = { id: 'tap', data: { type: 'memorial_arrived', memorialId: memorial.id } }
  // The wait starts before the window is opened, or the popup event could pass unheard.
  const opened = page.waitForEvent('popup')
  // The second argument of window.open is the new window's name, which its scripts can read from
  // the start. That is how the tap gets into an app that was not running.
  await page.evaluate(name => window.open('/', name), JSON.stringify({ kind: 'pushTapped', event: tap }))
  const started = await opened
  await started.waitForURL(/\/memorial\//)

  // A broadcast reaches other windows of the same origin that listen on this channel, so the first
  // page can send the started one to another screen.
  await page.evaluate(() => new BroadcastChannel('velu-outside').postMessage({ kind: 'link', event: '/notifications' }))
  await started.waitForURL(/\/notifications/)
})
