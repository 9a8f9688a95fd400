/*
 * Checks that words survive what can interrupt writing: a reload, the way back, the Esc key and a
 * change of the screen's width. Each test types into the letter, interrupts it and looks for the
 * words again.
 */
import { app, press, read } from '@/e2e/browser'
import { letters, personOf } from '@/server/testMembers'

const LINK = 'https://sea.test/walk'
const CARD = { url: LINK, title: '겨울 바닷길', description: null, image: null, domain: 'sea.test' }

test('what is typed around a link outlives a reload, and the browser’s way back asks before it is lost', async () => {
  const user = await app.member('01055550001', '민준')
  await personOf(user, { name: '지수' })
  const page = await app.newPhone('/', user.session)
  // A dialog of the browser itself holds up the page until it is answered, for instance when
  // leaving with unsaved words.
  page.on('dialog', dialog => dialog.accept())
  // The preview is answered here, so the card is the same each time and no request for it leaves
  // the browser.
  await page.route('**/link-preview', route => route.fulfill({ json: { preview: CARD } }))
  const begin = async () => {
    await page.getByRole('tab', { name: '쓰기' }).click()
    await press(page, '직접 마음을 담아 편지로')
  }

  await begin()
  await press(page, '내용 쓰기')
  await page.getByRole('textbox', { name: '내용' }).pressSequentially(`여기 ${LINK}`)
  await read(page, CARD.title)
  await page.keyboard.type('\n같이 가자')
  // The new line moves on to the field beneath the card and is not part of its value.
  expect(await page.getByRole('textbox', { name: '링크 아래' }).inputValue()).toBe('같이 가자')
  await app.wait(1)

  await app.open(page, '/')
  await begin()
  await press(page, '이어서 쓰기')
  await page.getByRole('checkbox', { name: '지수' }).click()
  await page.evaluate(() => history.back())
  await press(page, '저장')
  await page.waitForURL(/calendar/)
  // The two fields are joined again by a line break, and the list must hold this one letter and no
  // second copy from the reload.
  expect(await letters(user)).toMatchObject([
    { body: `여기 ${LINK}\n같이 가자`, linkPreview: CARD, recipients: [{ name: '지수' }] },
  ])
})

test('whoever touches Esc in a letter and types on loses no word', async () => {
  const user = await app.member('01055550002', '민준')
  const page = await app.newPhone('/message/compose', user.session)
  await press(page, '내용 쓰기')
  const field = page.getByRole('textbox', { name: '내용' })
  await field.pressSequentially('평안하십니까')
  await field.press('Escape')
  await read(page, '저장하시겠습니까?')
  // Goes to whatever has the focus, not to the field by name. The leading space matters, since it
  // would press a focused button.
  await page.keyboard.type(' 오늘도')
  await field.waitFor({ state: 'detached' })
  await read(page, '평안하십니까')
})

test('whoever unfolds their phone while writing finds the letter as it was', async () => {
  const user = await app.member('01055550003', '서연')
  const page = await app.newPhone('/message/compose', user.session)
  await press(page, '내용 쓰기')
  await page.getByRole('textbox', { name: '내용' }).pressSequentially('평안하십니까')
  await press(page, '저장')
  // Wide when unfolded, then narrow again; the words must be there after both changes.
  for (const width of [840, 412]) {
    await page.setViewportSize({ width, height: 900 })
    await app.wait(1)
    await read(page, '평안하십니까')
  }
})
