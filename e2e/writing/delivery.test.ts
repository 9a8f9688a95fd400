/*
 * Moves a scheduled letter to another day through the browser and compares what the server stores
 * in the end. The save request is held open, so that the way back is tried before any answer has
 * come.
 */
import { app, pointAt, press, read } from '@/e2e/browser'
import { letters, personOf, save } from '@/server/testMembers'

test('a letter gets another day by a swipe of the calendar, holds the way back while it is saved, and returns to its person', async () => {
  const user = await app.member('01055560001', '민준')
  const person = await personOf(user, { name: '지수', phone: '01055560002' })
  await save(user, [person], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-20T00:00:00.000Z' })
  const page = await app.newPhone(`/people/add?id=${person.id}&tab=letters`, user.session)
  await press(page, /안녕/)
  await press(page, '수정하기')
  await press(page, '다음')

  // Pulled from the 18th to the 14th, the calendar turns to the next month and the choice goes
  // along: 20 December becomes 20 January, still at 00:00 UTC.
  await press(page, /날짜 변경/)
  await pointAt(page.getByRole('radio', { name: '12월 18일' }))
  await page.mouse.down()
  await page.getByRole('radio', { name: '12월 14일' }).hover({ force: true })
  await page.mouse.up()
  await page.getByRole('radio', { name: /^1월 20일/, checked: true }).waitFor()
  await press(page, '완료')

  // Listened for before the press, since a request that has already gone out would be missed.
  const writing = page.waitForRequest(request => request.method() === 'PATCH')
  let letThrough = () => {}
  const gate = new Promise<void>(open => (letThrough = open))
  // The request waits here until `letThrough` is called, after the step back.
  await page.route('**/api/messages/*', route => gate.then(() => route.continue()))
  await press(page, '저장하기')
  await press(page, '선택 없이 저장')
  await writing
  await page.evaluate(() => history.back())
  letThrough()

  await page.waitForURL(/people\/add.*filter=/)
  await read(page, '1월 20일')
  expect(await letters(user)).toMatchObject([{ scheduledAt: '2027-01-20T00:00:00.000Z' }])
})
