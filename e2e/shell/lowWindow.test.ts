/*
 * Opens three screens in a window just 390 px high and tries each enabled button in front. Some
 * screens show the buttons in question only after a few steps, which the lead function of their
 * row takes first.
 */
import type { Page } from 'playwright-core'
import { app, press } from '@/e2e/browser'

/** A phone's, held sideways. */
const LOW = { width: 844, height: 390 }

/**
 * Goes as far as the writing field, so that its controls are tried and not those of the start
 * page.
 */
async function beginOwnHand(page: Page) {
  await press(page, '내 필체 만들기')
  await page.getByLabel('글자 쓰는 칸').click()
}

async function chooseColor(page: Page) {
  await press(page, '프로필 바꾸기')
  await press(page, '색상 선택')
  await page.getByRole('radio', { name: '산호색' }).click()
}

test.each([
  ['/message/handwriting', async () => {}],
  ['/settings/handwriting', beginOwnHand],
  ['/settings/profile', chooseColor],
])('in a low window every button of %s can be reached', async (path, lead) => {
  const { session } = await app.member('01055550001', '김하늘')
  const page = await app.newPhone(path, session)
  await page.setViewportSize(LOW)
  await lead(page)
  await app.wait(1)
  // The last match in the page's order is taken, so a dialog that follows the main part is tested
  // in its place.
  const inFront = page.getByRole('main').or(page.getByRole('dialog')).last()
  // Tried only: a button that is covered or cut off can't be pressed.
  for (const button of await inFront.getByRole('button', { disabled: false }).all()) await button.click({ trial: true })
})
