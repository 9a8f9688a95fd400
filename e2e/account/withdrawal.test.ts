/*
 * Withdraws from an account in the settings and asks the service, before and after the
 * confirmation, whether the session still counts.
 */
import { app, glimpse, press } from '@/e2e/browser'

test('a withdrawal needs the step-up, and ends at the intro', async () => {
  const { session, call } = await app.member('01012340009', '김하늘')
  const page = await app.newPhone('/settings/withdraw', session)
  await page.getByRole('checkbox', { name: /^예약된 편지는/ }).click()
  await page.getByRole('checkbox', { name: /^보유한 벨루는/ }).click()
  await press(page, '탈퇴하기')
  await page.getByRole('dialog').waitFor()
  // The dialog alone changes nothing: until it is confirmed, the account answers as before.
  expect((await call('GET', '/me')).status).toBe(200)

  await glimpse(page, '탈퇴가 접수됐어요', () => press(page, '확인'))
  await page.getByRole('button', { name: '건너뛰기' }).waitFor()
  expect((await call('GET', '/me')).status).toBe(401)
})
