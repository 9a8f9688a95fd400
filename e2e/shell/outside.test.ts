/*
 * Brings the app into contact with what comes from outside it: invitations, pushes, links, a
 * required version and a downloaded update. Events that happen outside the page are played through
 * browser means, such as a new window, stored values or a clock moved ahead. Where a window or
 * message may come at once, the test starts waiting before it sets it off.
 */
import type { PlayedPhone } from '@/device/played/playedPhone'
import { app, atHome, glimpse, openLink, press, prove, read, setInFront, tapPush } from '@/e2e/browser'

test('an invitation opened in a browser outlives the sign-in', async () => {
  const minsu = await app.member('01011110001', '민수')
  const { text } = (await minsu.call('GET', '/me/invite-link')).body
  const jisu = await app.member('01011110002', '지수')

  // The link is cut out of the invitation's text, and its path opened on a phone without a
  // session.
  const page = await app.newPhone(new URL(text.match(/http\S+/)[0]).pathname)
  await page.getByRole('link', { name: '브라우저에서 이어 가기' }).click()
  await page.getByRole('button').first().waitFor()
  // A new page load: the invitation has to outlive it and the sign-in without being in the
  // address.
  await app.open(page, '/verify?mode=login')
  await prove(page, '01011110002')

  await read(page, '민수님이\n편지를 주고받자고 해요')
  // The press is handed over, not made beforehand, so a message that shows briefly can't slip by.
  await glimpse(page, '민수님을 인연으로 추가했어요', () => press(page, '인연으로 추가'))
  // Asked of the service as 지수: the inviter is now in her list, and linked to his account.
  expect((await jisu.call('GET', '/recipients')).body.recipients).toMatchObject([{ name: '민수', linked: true }])
})

test('pushes and links open their screens, in an open app and in one that they start', async () => {
  const jisu = await app.member('01022220002', '지수')
  const minsu = await app.member('01022220001', '민수')
  const { recipient } = (await minsu.call('POST', '/recipients', { name: '지수', phone: '01022220002' })).body
  const letter = { title: '첫 편지', body: '잘 지내?', recipients: [{ id: recipient.id }], attachments: [] }
  const { message } = (await minsu.call('POST', '/messages', letter)).body

  const page = await app.newPhone('/_sitemap', jisu.session) // the router's own list of all screens is for nobody
  await press(page, '편지함으로 돌아가기')
  await atHome(page, '지수님')
  // Sent while her app is open, so the notice must appear there without a reload.
  await minsu.call('POST', `/messages/${message.id}/share-now`)
  await press(page, /편지가 도착했어요/)
  await page.waitForURL(/\/memorial\//)
  await read(page, '잘 지내?')

  const [memorial] = (await jisu.call('GET', '/memorials')).body.memorials
  // The tap names the memorial by the id it has for the recipient, which differs in kind from the
  // message's id used above.
  const tap = { id: 'tap', data: { type: 'memorial_arrived', memorialId: memorial.id } }
  const opened = page.waitForEvent('popup')
  // The window's name carries the tap as JSON, so the app that starts in it has the event from the
  // beginning.
  await page.evaluate(name => window.open('/', name), JSON.stringify({ kind: 'pushTapped', event: tap }))
  const started = await opened
  await started.waitForURL(/\/memorial\//)

  await openLink(page, '/notifications')
  // The link is opened from the first page, but it is the app in the second window that must
  // follow it.
  await started.waitForURL(/\/notifications/)
})

test('notices that are pressed while a letter is being written lead to their screens, and back to the letter', async () => {
  const { call, session } = await app.member('01022220003', '유진')
  const { recipient } = (await call('POST', '/recipients', { name: '지수', relation: '친구' })).body
  const page = await app.newPhone('/message/compose', session)
  await press(page, '내용 쓰기')
  await page.getByRole('textbox', { name: '내용' }).fill('아직 쓰는 중')
  await tapPush(page, { type: 'system_letter_arrived', letterId: 'welcome' })
  await page.waitForURL('**/notice/welcome')
  // The sheet for writing must be closed, or it would lie over the notice.
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await openLink(page, `/people/add?id=${recipient.id}`)
  await page.getByRole('tab', { name: '소개' }).click()
  // An unsaved change: it makes the next tap ask before it leaves this page.
  await page.getByRole('radio', { name: '배우자', exact: true }).click()
  await tapPush(page, { type: 'anniversary_soon', recipientId: recipient.id, label: '생일', days: 3 })
  await press(page, '저장 안 함')
  // With the change dropped, the way leads back to the letter, whose text must have survived both
  // detours.
  await page.waitForURL('**/message/compose')
  await read(page, '아직 쓰는 중')
})

/**
 * Stored beside the session, as JSON under a single key, to describe the phone that is played.
 */
const played = (phone: PlayedPhone) => ({ 'velu.playedPhone': JSON.stringify(phone) })

test('an app that is too old is held back until the service takes that back', async () => {
  const { session } = await app.member('01033330001', '미나')
  // Versions must be compared part by part as numbers: 9 is less than 10, though as text "1.9.5"
  // would come after "1.10.0".
  app.service.service.settings.change({ minVersion: '1.10.0' })
  const page = await app.newPhone('/', { ...session, ...played({ version: '1.9.5' }) })
  const download = page.waitForEvent('popup')
  await press(page, '업데이트 받기')
  await (await download).getByRole('heading', { name: '벨루 내려받기' }).waitFor()

  // The app asks once a day, when its user comes back to it.
  app.service.service.settings.change({ minVersion: '' })
  // Moves the page's clock by a whole day, so that the daily question is due when the app comes to
  // the front.
  await page.clock.fastForward('24:00:00')
  await setInFront(page, true)
  await atHome(page, '미나님')
})

test('a downloaded update runs after a restart, and tells what it has changed', async () => {
  const { session } = await app.member('01033330002', '미나')
  app.service.service.settings.change({ releaseNotes: ['편지가 더 빨리 열려요'] })
  // The update is dated now and the last bundle seen is from an earlier time, so the app has
  // something new to tell.
  const page = await app.newPhone('/', {
    ...session,
    ...played({ updatesOn: true, nextUpdateCreatedAt: app.service.now().toISOString() }),
    update_channel_override: 'staging',
    last_seen_bundle_created: '2026-01-01T00:00:00.000Z',
  })
  await read(page, '편지가 더 빨리 열려요')
  await press(page, '확인')
  // The message about the update must also go away again by itself or with the press.
  await page.getByText('업데이트됐어요').waitFor({ state: 'detached' })
})
