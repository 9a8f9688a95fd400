/*
 * Has letters drafted from an interview and from screenshots, and checks that the answers or the
 * chat arrive in the draft.
 */
import { app, press, read } from '@/e2e/browser'

test('a spoken and a typed answer of an interview become a letter', async () => {
  const { session } = await app.member('01055630001', '민준')
  // Sets what the recording will be heard as, so it has to be done before speaking begins.
  app.service.service.settings.change({ nextWords: '바다에 갔던 날이 떠올라.' })
  const page = await app.newPhone('/', session)
  await page.getByRole('tab', { name: '쓰기' }).click()
  await press(page, '묻는 대로 답하면')
  await press(page, '녹음 시작')
  // Waits until the timer has left 0:00, so that the recording has some length when it is ended.
  await page
    .getByRole('timer')
    .filter({ hasNotText: /^0:00$/ })
    .waitFor()
  await press(page, '녹음 끝내기')
  await read(page, '바다에 갔던 날이 떠올라.')

  await press(page, '키보드로 입력하기')
  await page.locator('textarea:focus').fill('또 같이 가자.')
  await press(page, '답변 보내기')
  // Two answers are in, one spoken and one typed, so the third question of seven is up.
  await read(page, '3/7')
  await press(page, '인터뷰 끝내기')
  await press(page, '내용 쓰기')
  // The questions are drawn: an answer to one that asks for somebody's words stands in quotes.
  expect(await page.getByRole('textbox', { name: '내용' }).inputValue()).toMatch(
    /바다에 갔던 날이 떠올라\.’?\n\n.*또 같이 가자\.’?$/,
  )
})

test('a wide picture is questioned, and screenshots of a chat become a letter', async () => {
  const { session } = await app.member('01055630002', '지수')
  const page = await app.newPhone('/message/from-screenshots', session)
  await page.getByRole('checkbox', { name: '스크린샷 5' }).click()
  await press(page, '초안 만들기')
  // Choosing again must lead back to the pictures, where another one is ticked before the draft is
  // asked for a second time.
  await press(page, '다시 고르기')
  await page.getByRole('checkbox', { name: '스크린샷 1' }).click()
  await press(page, '초안 만들기')
  await press(page, '확인')
  await read(page, '우리가 나눈 이야기')
})
