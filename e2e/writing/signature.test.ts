/*
 * Draws a second signature on the page turned sideways, then picks it by a swipe and checks which
 * one the member now has. The first is stored by a call beforehand, so that there is one in use to
 * swipe away from.
 */
import type { Page } from 'playwright-core'
import { app, glimpse, pointAt, press, read } from '@/e2e/browser'

async function drag(page: Page, [x, y]: [number, number], to: [number, number]) {
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(...to, { steps: 10 })
  await page.mouse.up()
}

test('a signature is drawn on the turned page, swiped to and put under letters', async () => {
  const { session, call } = await app.member('01011112222', '김하늘')
  await call('POST', '/me/signatures', { signature: { w: 20, h: 20, strokes: [[6, 6, 14, 14]] } })
  const page = await app.newPhone('/settings', session)
  await press(page, /내 서명/)
  await press(page, '서명 추가')
  await press(page, '가로로 쓰기')
  await pointAt(page.getByRole('button', { name: '저장하기' }))
  // Down the screen is along the line when the page is turned: 300 pixels of height become a
  // signature 312 wide and only 13 high.
  await drag(page, [220, 300], [220, 600])
  await press(page, '저장하기')
  await read(page, '사용하려면 썸네일을 눌러 선택해 주세요')

  await press(page, '서명 1, 사용 중')
  await pointAt(page.getByRole('button', { name: '닫기' }))
  await drag(page, [380, 480], [60, 480])
  await glimpse(page, '이 서명으로 바꿨어요', () => press(page, '이 서명으로 사용'))
  expect((await call('GET', '/me')).body.user.signature).toMatchObject({ w: 312, h: 13 })
})
