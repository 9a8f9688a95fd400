/*
 * Follows one phone through sign-up, a reload, sign-out and the sign-in of someone else. The
 * friend acts through the service's own calls without a screen, so the page learns of the letter
 * only from the service.
 */
import { type App, openApp } from './browser'

let app: App
beforeAll(async () => {
  app = await openApp()
})
afterAll(() => app?.close())

test('an account is made, signed in and still there after a reload; a letter reaches it', async () => {
  const page = await app.newPhone()
  await page.getByLabel('휴대폰 번호').fill('010-1234-5678')
  await page.getByRole('button', { name: '인증번호 받기' }).click()
  await page.getByRole('button', { name: '확인' }).click()
  await page.getByLabel('이름').fill('김민준')
  await page.getByRole('button', { name: '다음' }).click()
  await page.getByText('민준님,').waitFor()

  const friend = await app.service.signIn('01087654321')
  await friend.call('PATCH', '/me', { name: '박지수' })
  // The number is the one typed above with hyphens: the letter finds the account by it, not by the
  // name.
  const { recipient } = (await friend.call('POST', '/recipients', { name: '민준', phone: '01012345678' })).body
  const letter = { title: '첫 편지', body: '잘 지내?', recipients: [{ id: recipient.id }], attachments: [] }
  const { message } = (await friend.call('POST', '/messages', letter)).body
  await friend.call('POST', `/messages/${message.id}/share-now`)

  // One reload shows two things: the sign-in was kept, and the letter sent meanwhile is fetched.
  await page.reload()
  await page.getByText('민준님,').waitFor()
  await page.getByText('첫 편지').waitFor()

  // The next user of this phone finds nothing of the one before. To reach the service of this machine needs no network.
  await page.getByRole('button', { name: '로그아웃' }).click()
  // Only the event is played, and the connection stays, so the sign-in below has to get through
  // although the app was told it is offline.
  await page.evaluate(() => window.dispatchEvent(new Event('offline')))
  await page.getByLabel('휴대폰 번호').fill('01087654321')
  await page.getByRole('button', { name: '인증번호 받기' }).click()
  await page.getByRole('button', { name: '확인' }).click()
  await page.getByText('지수님,').waitFor()
  await page.getByText('아직 받은 편지가 없어요').waitFor()
})
