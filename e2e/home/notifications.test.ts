/*
 * Follows the notices of one member from their arrival to being read, in the bell, the page title
 * and the list. The list is opened through the bell, one notice is read by opening its letter and
 * the rest are marked at once. A second browser with the same session then shows that the state is
 * kept by the service and not by the page.
 */
import type { Page } from 'playwright-core'
import { app, press, read } from '@/e2e/browser'
import { personOf, send } from '@/server/testMembers'

const bell = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first()
const titleIs = (page: Page, title: RegExp) => page.waitForFunction(wanted => wanted.test(document.title), title)

test('a letter is announced until it is opened, and what was read holds in another browser', async () => {
  const mina = await app.member('01011110001', '미나')
  const jun = await app.member('01011110002', '준호')
  const page = await app.newPhone('/', jun.session)
  // The welcome letter and the manager's introduction.
  await bell(page, '알림, 안 읽음 2개').waitFor()

  await send(mina, [await personOf(mina, { name: '준호', phone: '01011110002' })], { title: '첫눈' })
  // The title and the bell count differently: 2 in the title goes with 3 at the bell.
  await titleIs(page, /^\(2\) /)
  await bell(page, '알림, 안 읽음 3개').click()
  await press(page, /^안 읽음, 미나님이 보낸 첫 번째 편지 '첫눈'이 도착했어요/)
  await page.waitForURL(/\/memorial\//)
  await page.goBack()

  // Opening the letter has taken one off the 3.
  await page.getByRole('tab', { name: '안 읽음 2' }).click()
  // Listened for before the press, or a quick answer would be missed. The second browser must not
  // open before this is saved.
  const saved = page.waitForResponse(answer => answer.request().postData()?.includes('manager_intro') ?? false)
  await press(page, '모두 읽음으로')
  await Promise.all([saved, read(page, '읽었어요'), titleIs(page, /^[^(]/)])

  const other = await app.newPhone('/notifications', jun.session)
  // An unread notice has a name that starts with "안 읽음, ", so the ^ matches only one that has been
  // read.
  await other.getByRole('button', { name: /^미나님이 보낸 첫 번째 편지/ }).waitFor()
  await other.getByRole('tab', { name: '안 읽음', exact: true }).waitFor()
})
