/*
 * Drives the home page in a browser: the stack of cards under a finger, the way back from failed
 * requests, the row of people, and the dialogs that come at a start. Every test signs in a member
 * of its own with its own number. The tests work against one app, so what one of them posts for
 * everybody is still there for the next.
 */
import { app, atHome, pointAt, press, read, touch } from '@/e2e/browser'
import { personOf } from '@/server/testMembers'

test('a finger throws the cards both ways, and a tap opens the top one', async () => {
  const mina = await app.member('01011110001', '미나')
  const page = await app.newPhone('/', mina.session)
  const card = (name: RegExp) => page.getByRole('button', { name })
  await pointAt(card(/첫 편지.* 1번째/))

  // The call to touch resolves to the function that lifts the finger, so the last pair of brackets
  // ends the drag.
  const drag = async (from: number, to: number) => (await touch(page, [[from, 300]], [[to, 300]]))()
  await drag(100, 380)
  // The \1 asks for the same number twice, as in "5장 중 5번째": thrown to the right, the first card
  // gives way to the last one.
  await card(/(\d+)장 중 \1번째/).waitFor()
  await drag(380, 100)
  await card(/ 1번째/).waitFor()
  await drag(380, 100)
  await card(/엽서.* 2번째/).click()
  await page.waitForURL('**/message/compose')
})

test('home finds its way back when the service does, and its row leads to everybody', async () => {
  const mina = await app.member('01011110002', '미나')
  for (let i = 1; i <= 25; i++) {
    await personOf(mina, { name: `친구${i}` })
    // A second between them keeps the order by time clear, newest first.
    await app.service.wait(1)
  }
  // The phone starts on another page so that the requests are already blocked when home loads for
  // the first time.
  const page = await app.newPhone('/_local', mina.session)
  await page.route('**/api/**', route => route.abort())
  await app.open(page, '/')
  await read(page, '길을 잃었어요')
  await page.unrouteAll()
  await press(page, '다시 시도')
  await atHome(page, '미나님')

  const chips = page.getByRole('button', { name: /편지 보기$/ })
  await chips.nth(19).waitFor()
  // Of the 25 people the row holds the newest 20, from 친구25 down to 친구6. 친구1 can be reached only
  // after 더보기.
  expect([await chips.count(), await chips.first().textContent()]).toEqual([20, expect.stringMatching(/^친구25/)])
  await page.getByRole('button', { name: '더보기' }).press('Enter')
  await page.getByRole('button', { name: '친구1 편지 보기' }).press('Enter')
  await page.waitForURL('**/people/add?*tab=letters')
})

// The last one here, since its notices reach every user.
test('an address that asks home for something is heard at a cold start, and the notices wait for that', async () => {
  const mina = await app.member('01011110003', '미나')
  const local = await app.newPhone('/_local')
  for (const title of ['점검 안내', '새 편지지']) {
    await local.getByLabel('공지 제목').fill(title)
    await press(local, '공지 올리기')
    await local.getByRole('listitem').getByText(title).waitFor()
  }

  const page = await app.newPhone('/?go=aihelp', mina.session)
  await page.getByRole('dialog').getByRole('textbox').waitFor()
  await page.keyboard.press('Escape')
  // The notice posted last comes first, and the older one follows once it is confirmed.
  await page.getByRole('heading', { name: '새 편지지' }).waitFor()
  await press(page, '확인했어요')
  await page.getByRole('heading', { name: '점검 안내' }).waitFor()

  await app.open(page, '/')
  // Only the confirmed notice is gone for good. Waiting for the other one first keeps the count
  // below from being taken before the notices have come.
  await page.getByRole('heading', { name: '점검 안내' }).waitFor()
  expect(await page.getByText('새 편지지').count()).toBe(0)
})
