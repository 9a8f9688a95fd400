/*
 * Edits a name, leaves by way of the back button and saves from the question that this raises.
 */
import { app, press, read } from '@/e2e/browser'

test("the browser's back button asks about an edit, and saving it leaves the words as they are", async () => {
  const { session, call } = await app.member('01012340001', '김하늘')
  const page = await app.newPhone('/', session)
  await press(page, '하늘님 프로필')
  await read(page, '편지를 쓰면...')
  await page.getByRole('tab', { name: '소개' }).click()
  await press(page, '이름 김하늘')
  await page.getByRole('textbox', { name: '이름' }).fill('김바다')
  await press(page, '확인')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The page still holds the profile from before this change. Saving the name must not write its
  // older words over it.
  await call('PATCH', '/me', { frequentWords: ['대박'] }) // on another device

  // Goes back from within the page, since the app stays and asks.
  await page.evaluate(() => history.back())
  await page
    .getByRole('dialog', { name: '수정한 내용을 저장할까요?' })
    .getByRole('button', { name: '저장하기' })
    .click()
  await page.getByRole('button', { name: '바다님 프로필' }).waitFor()
  expect((await call('GET', '/me')).body.user).toMatchObject({ name: '김바다', frequentWords: ['대박'] })
})
