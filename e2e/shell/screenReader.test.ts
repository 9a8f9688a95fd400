/*
 * Checks what people meet who use the keyboard or a screen reader: where the Tab key stops, and
 * which names sheets and controls carry.
 */
import type { Page } from 'playwright-core'
import { app, press } from '@/e2e/browser'

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true }).waitFor()

test('the Tab key passes over the controls of covered tabs', async () => {
  const { session } = await app.member('01012340001', '김하늘')
  const page = await app.newPhone('/settings', session)
  // The handle is taken while the button is uncovered and keeps pointing at that same element once
  // another tab lies over it.
  const covered = await page.getByRole('button', { name: '김하늘 내 정보' }).elementHandle()
  await page.getByRole('tab', { name: '편지함' }).click()
  await page.getByRole('tab', { name: '받은' }).waitFor()
  for (let stop = 0; stop < 20; stop++) {
    await page.keyboard.press('Tab')
    expect(await covered?.evaluate(button => button === document.activeElement)).toBe(false)
  }
  await page.getByRole('tab', { name: '나', exact: true }).click()
  // Once its tab is back in front, the button must work again.
  await press(page, '김하늘 내 정보')
})

test('a sheet is named after its label, its title or its field, and no icon is part of a name', async () => {
  const { session, call } = await app.member('01012340002', '김하늘')
  const { recipient } = (await call('POST', '/recipients', { name: '지수', relation: '친구' })).body
  const page = await app.newPhone(`/people/add?id=${recipient.id}`, session)
  await press(page, '이름 지수')
  await sheet(page, '이름')
  await page.keyboard.press('Escape')
  await press(page, '더보기')
  await sheet(page, '지수 메뉴')

  await app.open(page, '/settings')
  // Without this wait the snapshot could be taken of a page that has not drawn its controls yet.
  await page.getByRole('tab', { name: '쓰기' }).waitFor()
  // Icon fonts keep their glyphs in the private use range of Unicode, so such a character in the
  // snapshot means that an icon is read out as text.
  expect(await page.locator('body').ariaSnapshot()).not.toMatch(/\p{Private_Use}/u)
  await page.getByRole('tab', { name: '쓰기' }).click()
  await sheet(page, '편지 쓰기')
})
