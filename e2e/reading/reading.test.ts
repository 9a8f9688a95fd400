/*
 * Uses a mouse where a phone would have a finger. The first test takes a letter from its shared
 * link to a reaction and then asks the writer's side what has arrived; the second closes the
 * greeting by a drag.
 */
import { app, pointAt, press, read } from '@/e2e/browser'

test('a link leads its recipient to their letter, where a mouse unfolds, dismisses and uses the reactions', async () => {
  const writer = await app.member('01011112222', '민수')
  const reader = await app.member('01033334444', '지영')
  const { recipient } = (
    await writer.call('POST', '/recipients', { name: '지영', relation: '친구', phone: '01033334444' })
  ).body
  const letter = {
    title: '첫눈',
    body: '보고 싶다',
    recipients: [recipient],
    status: 'scheduled',
    deliveryMode: 'live_share',
  }
  const { id } = (await writer.call('POST', '/messages', letter)).body.message
  await writer.call('POST', `/messages/${id}/share-now`)
  const { url } = (await writer.call('POST', `/messages/${id}/share-link`)).body

  // The link's path is enough here: the page opens it at the address it is run on.
  const page = await app.newPhone(new URL(url).pathname, reader.session)
  await page.getByRole('link', { name: '벨루 앱에서 열기' }).click()
  await page.waitForURL(/\/memorial\//)
  await read(page, '첫 번째 편지')

  await press(page, '반응 남기기')
  // A click beside the unfolded reactions is meant to fold them.
  await page.getByRole('heading', { name: '첫 번째 편지' }).click()
  // The button is matched only while it is folded, so this click also proves that the one before
  // it dismissed the reactions.
  await page.getByRole('button', { name: '반응 남기기', expanded: false }).click()
  // Listening starts before the press, or a quick answer could be missed.
  const answered = page.waitForResponse(/\/like$/)
  await press(page, '뭉클해요')
  await answered
  const { message } = (await writer.call('GET', `/messages/${id}`)).body
  // Read with the writer's session: one reading and the reaction's stored name, not its label.
  expect(message).toMatchObject({ readCount: 1, likedReaction: 'touched' })
})

test('the manager’s greeting is pulled down to close it', async () => {
  const { session } = await app.member('01055556666', '하나')
  const page = await app.newPhone('/manager-intro', session)
  await pointAt(page.getByRole('button', { name: '닫기' }))
  await page.mouse.move(200, 300)
  await page.mouse.down()
  await page.mouse.move(200, 500, { steps: 5 })
  await page.mouse.up()
  // The greeting's video has to leave the page, not merely slide out of sight.
  await page.locator('video').waitFor({ state: 'detached' })
  await page.getByRole('tab', { name: '편지함' }).waitFor()
})
