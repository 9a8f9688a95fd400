import { app, press } from '@/e2e/browser'
import { letters, personOf } from '@/server/testMembers'

const ALL_SHOWN_S = 30

test('a photo that home suggests is sent in a letter, and the device learns whom it is for', async () => {
  const user = await app.member('01055570001', '민준')
  const person = await personOf(user, { name: '지수', phone: '01055570002' })
  const page = await app.newPhone('/', user.session)
  // The card of this day in an earlier year comes first, and the later ones push it down and out of the list. They are
  // shown one by one, also when all are made.
  await page.waitForFunction(() => localStorage.getItem('suggestion-photo-cache.json'))
  const card = page.getByText('3년 전 그날')
  await page.getByRole('progressbar', { name: /더 준비하고/ }).waitFor({ state: 'detached' })
  await app.wait(ALL_SHOWN_S)
  while (!(await card.count())) await press(page, '더 보기')
  await card.click()
  await page.getByRole('checkbox', { name: '지수' }).click()
  await press(page, '다음')
  await press(page, '지금 보내기')
  await press(page, '그냥 보내기')
  await page.waitForURL(/calendar/)

  expect(await letters(user)).toMatchObject([{ attachments: [{ url: expect.stringMatching(/^\/uploads\//) }] }])
  expect(await page.evaluate(() => localStorage.getItem('suggestion-photo-corrections.json'))).toContain(person.id)
})
