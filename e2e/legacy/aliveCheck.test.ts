/*
 * Sets how long a member may stay silent and then answers the check, all on one page. The balance
 * is read through the API beforehand, so the test depends only on the 3 that are added.
 */
import { app, glimpse, pointAt, press, read } from '@/e2e/browser'
import { nameGuardians } from '@/server/legacy/testing'

test('the period is dragged and stepped to its length, and an answer fills the balance', async () => {
  const { call, session } = await app.member('01055550111', '김하늘')
  const { recipient } = (await call('POST', '/recipients', { name: '지수', relation: '친구', phone: '01055550112' }))
    .body
  await nameGuardians({ call }, [recipient])
  const before = (await call('GET', '/me')).body.user.narrationPoints
  const page = await app.newPhone('/trigger/alive?go=period', session)

  const gauge = page.getByRole('slider')
  await pointAt(gauge)
  await page.mouse.down()
  // The drag ends in the corner of the window, far outside the gauge, and one key step from there
  // gives 4 days.
  await page.mouse.move(0, 0, { steps: 3 })
  await page.mouse.up()
  await gauge.press('ArrowRight')
  await press(page, '4일마다 확인할게요')
  await read(page, '4일 동안 안부가 없으면 알림을 보내요.')

  await glimpse(page, '벨루 3ml가 차올랐어요', () => press(page, '😊 저 잘 지내요!'))
  await page.getByText(String(before + 3), { exact: true }).waitFor()
})
