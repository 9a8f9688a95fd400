/*
 * Writes a will, leaves it by the back button while saving is impossible, and seals it once the
 * connection is back. The text must stay in the field through the failure, since it is never typed
 * again.
 */
import { app, glimpse, press, pressBack, read } from '@/e2e/browser'

test('a will is kept through the back button and a lost connection, and sealed', async () => {
  const { call, session } = await app.member('01055550101', '김하늘')
  await call('POST', '/recipients', { name: '지수', relation: '배우자' })
  const page = await app.newPhone('/settings', session)
  await press(page, /^마지막 편지.*준비하기/)
  await press(page, '열기')
  await press(page, /^유언장/)
  await press(page, /^지수에게/)
  const field = page.getByRole('textbox', { name: '유언장 내용' })
  await field.click()
  await field.fill('함께해 줘서 고마웠어')

  // Only requests for a single will fail, so the rest of the page goes on working.
  await page.route('**/api/legacy/wills/*', route => route.abort())
  pressBack(page)
  await glimpse(page, '저장에 실패했어요', () => press(page, '저장'))
  await page.unrouteAll()

  await press(page, '봉인하기')
  await page.getByRole('alertdialog').getByRole('button', { name: '봉인하기' }).click()
  await read(page, '미처 다 하지 못한 말')
  const { wills } = (await call('GET', '/legacy/wills')).body
  // The service has the text although the first attempt to save it failed.
  expect(wills).toMatchObject([{ willText: '함께해 줘서 고마웠어', willSealedAt: expect.any(String) }])
})
