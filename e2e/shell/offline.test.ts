/*
 * Separates two kinds of trouble without a connection: a screen whose code never came, and a
 * screen that opens but lacks its data. Both start on a blank local page, so that routes and
 * listeners are in place before the app makes its first request. In both, a retry after the
 * connection is back must be enough, without a reload.
 */
import type { Page } from 'playwright-core'
import { app, atHome, openLink, press, read } from '@/e2e/browser'
import { personOf } from '@/server/testMembers'

const showTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

test('a screen that could not be fetched says so, and opens once the connection is back', async () => {
  const { session } = await app.member('01011110001', '미나')
  const page = await app.newPhone('/_local', session)
  // Keeps this one screen's code from being fetched ahead while the phone is still online.
  await page.route('**/js/web/notifications-*.js', route => route.abort())
  await app.open(page, '/')
  await atHome(page, '미나님')
  await page.context().setOffline(true)
  await openLink(page, '/notifications')
  // This retry is meant to fail, and to say so in words of its own.
  await press(page, '다시 시도')
  await read(page, '아직 연결되지 않았어요')

  // Both obstacles have to go, the blocked file and the missing network, or the next retry fails
  // too.
  await page.unrouteAll()
  await page.context().setOffline(false)
  await press(page, '다시 시도')
  await page.getByRole('heading', { name: '알림을' }).waitFor()
})

test('screens that were never opened open offline, and what they could not load is tried again', async () => {
  const mina = await app.member('01011110002', '미나')
  await mina.call('POST', '/memos/dismiss', {})
  await personOf(mina, { name: '지영' })
  const page = await app.newPhone('/_local', mina.session)
  // Listening begins before the app opens, since the file may come at once.
  const fetched = page.waitForEvent('requestfinished', request => request.url().includes('/js/web/pages-'))
  await app.open(page, '/people')
  // Going offline before this file has finished would leave the other screens without their code.
  await Promise.all([fetched, read(page, '지영')])
  await page.context().setOffline(true)

  await press(page, /^지영, /)
  await showTab(page, '말투')
  await read(page, '말투를\n읽지 못했어요')
  await showTab(page, '기억')
  await read(page, '기억을\n꺼내지 못했어요')
  await page.context().setOffline(false)
  // Pressed on 기억, the tab shown last, whose empty state then replaces the failure.
  await press(page, '다시 시도')
  await read(page, '이야기가 쌓이면...')
})
