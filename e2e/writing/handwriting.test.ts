/*
 * Takes a handwritten letter from its first stroke to its preview: a line by touch, a sticker by
 * mouse, then a second visit whose change is thrown away. What the first visit finished has to
 * outlive the second.
 */
import type { Page } from 'playwright-core'
import { app, pointAt, press, touch } from '@/e2e/browser'

const pad = (page: Page) => page.getByLabel('손글씨 쓰는 곳')

test('a finger writes a page and moves a sticker, and the way back from a change is held up', async () => {
  const { session } = await app.member('01011112222', '민수')
  const page = await app.newPhone('/settings', session)
  await page.getByRole('tab', { name: '쓰기' }).click()
  await press(page, '손글씨로 써서 손편지로')
  await pointAt(pad(page))

  // The line shows while the finger is still down.
  const lift = await touch(page, [[100, 300]], [[300, 350]])
  await pad(page).locator('path[d*="Q"]').waitFor()
  await lift()

  await press(page, '이모지 스티커 추가')
  await press(page, '🥰')
  const sticker = page.getByRole('button', { name: '🥰 스티커' })
  await pointAt(sticker)
  await page.mouse.down()
  await page.mouse.move(300, 650, { steps: 4 })
  await page.mouse.up()
  // Minus one digit allows a difference below 5 pixels, so the sticker's top edge may lie between
  // 610 and 620.
  expect((await sticker.boundingBox())?.y).toBeCloseTo(615, -1)

  await press(page, '완료')
  await press(page, '손글씨 이어서 쓰기')
  await pad(page).click()
  await page.evaluate('history.back()')
  await press(page, '저장 안 함')
  await page.waitForURL(/compose/)
  // The one path is the finger's line; the click on the pad in the second visit has left none.
  expect(await page.getByRole('button', { name: '손글씨 편지 1쪽 크게 보기' }).locator('path').count()).toBe(1)
})
