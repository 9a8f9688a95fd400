/*
 * Writes a diary line on the profile's diary tab, then chooses a district and compares the weather
 * shown with what the service answers for the same member.
 */
import { DIARY_PROMPTS } from '@/data/diaryPrompts'
import { weatherLabel } from '@/domain/diary/weather'
import { app, press, read } from '@/e2e/browser'

test('a line is written under a prompt, and gets its weather once a district is chosen', async () => {
  const { session, call } = await app.member('01012345678', '미나')
  const page = await app.newPhone('/settings/profile?tab=diary&go=write', session)
  const field = page.getByRole('textbox', { name: '일기' })
  // The field may stand before its prompt does; without this wait the attribute could still be
  // null.
  await field.and(page.locator('[placeholder]')).waitFor()
  expect(DIARY_PROMPTS).toContain(await field.getAttribute('placeholder'))
  await field.fill('첫눈을 기다렸다')
  await press(page, '남기기')
  await page.getByRole('button', { name: '첫눈을 기다렸다' }).waitFor()

  await press(page, /동네 고르기$/)
  await press(page, '정했어요')
  await read(page, '오늘은 ')
  // The expected label comes from the service, so no particular weather is assumed.
  const { weather } = (await call('GET', '/me/weather')).body
  await page.getByText(weatherLabel(weather), { exact: true }).waitFor()
})
