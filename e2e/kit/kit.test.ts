/*
 * Tries the sheets, wheels, radio buttons and alerts of the kit on their pages under /dev, with
 * the mouse and with keys. Positions and values are read from the page as a user or a screen
 * reader would meet them. Movements run in real time, so many steps wait a second for things to
 * come to rest before they measure or go on.
 */
import { app, press } from '@/e2e/browser'

test('a sheet follows the mouse and keeps what is typed in it', async () => {
  const page = await app.newPhone('/dev/sheets')
  const title = page.getByText('지수에 대해 기억할 한 가지')
  const topOf = async () => (await title.boundingBox())?.y ?? 0
  await press(page, '입력칸')
  await page.keyboard.type('튤립')
  await app.wait(1)
  // Measured after the sheet has come to rest, since every later position is compared with this
  // one.
  const rest = await topOf()

  const drag = async (by: number) => {
    await page.mouse.move(200, rest + 10)
    await page.mouse.down()
    await page.mouse.move(200, rest + 10 + by / 2)
    await page.mouse.move(200, rest + 10 + by)
    await app.wait(0.1)
    const top = await topOf()
    // The pause and this second move to the same place leave no travel just before the button is
    // let go. The top is read earlier, while the sheet is still held.
    await page.mouse.move(200, rest + 10 + by)
    await page.mouse.up()
    await app.wait(1)
    return top
  }
  // The limit lies between the two drags: after 100 pixels the sheet returns to its place with its
  // text, after 101 it closes. The 0 digits allow a difference of less than half a pixel.
  expect(await drag(100)).toBeCloseTo(rest + 100, 0)
  expect(await topOf()).toBeCloseTo(rest, 0)
  expect(await page.getByRole('textbox').inputValue()).toBe('튤립')
  await drag(101)
  await title.waitFor({ state: 'detached' })
})

test('a wheel is turned with keys, a click and the mouse wheel', async () => {
  const page = await app.newPhone('/dev/pickers')
  // Waits for the value that the wheel reports to assistive technology, so a row that merely
  // passes by in the picture is not enough.
  const rests = (value: string) => page.locator(`[aria-label="나이"][aria-valuetext="${value}"]`).waitFor()
  const age = page.getByRole('spinbutton', { name: '나이' })
  await rests('30살')
  await age.focus()
  await page.keyboard.press('ArrowDown')
  await rests('31살')
  await page.getByText('33살').click()
  await rests('33살')
  await age.hover()
  // A negative delta turns the wheel back to smaller numbers, here from 33 to 20.
  await page.mouse.wheel(0, -800)
  await rests('20살')
})

test('a day stays chosen while the months around it are shorter and longer', async () => {
  const page = await app.newPhone('/dev/pickers')
  await page.getByRole('button', { name: '2026-12-01T' }).click()
  const turn = async (wheel: string, key: string, value: string) => {
    await page.getByRole('spinbutton', { name: wheel, exact: true }).press(key)
    await page.locator(`[aria-label="${wheel}"][aria-valuetext="${value}"]`).waitFor()
    // The wheel may report its value while it still turns, and the next key should meet wheels at
    // rest.
    await app.wait(1)
  }
  await turn('일', 'End', '31일')
  await turn('월', 'Home', '1월')
  await turn('월', 'ArrowDown', '2월')
  await turn('월', 'ArrowDown', '3월')
  // The 31st becomes the 28th in February. March has 31 days again, but the day stays at 28 and
  // doesn't jump back.
  expect(await page.getByRole('spinbutton', { name: '일', exact: true }).getAttribute('aria-valuetext')).toBe('28일')
})

test('keys alone open and leave a sheet, and choose', async () => {
  const page = await app.newPhone('/dev/sheets')
  const opener = page.getByRole('button', { name: '입력칸', exact: true })
  await opener.press('Enter')
  await app.wait(1)
  await page.getByRole('textbox').press('Escape')
  await app.wait(1)
  // Closing the sheet has to give the focus back to the button that opened it, or someone using
  // keys would lose their place.
  expect(await opener.evaluate(element => element === document.activeElement)).toBe(true)

  await app.open(page, '/dev/controls')
  const choice = page.getByRole('radio', { name: '음악 편지' })
  await choice.press('Space')
  expect(await choice.isChecked()).toBe(true)
})

test('an alert is answered with the mouse and with keys, and so is the one of the system', async () => {
  const page = await app.newPhone('/dev/notices')
  await press(page, '버튼 둘')
  await press(page, '지우기')
  await page.getByText('지우기: 골랐어요').waitFor()
  await press(page, '버튼 둘')
  await app.wait(1)
  // Escape counts as 취소 in this alert, unlike in the one of the system below.
  await page.keyboard.press('Escape')
  await page.getByText('취소: 골랐어요').waitFor()
  await press(page, '시스템 알림')
  // It can't be left without an answer.
  for (let i = 0; i < 3; i++) await page.keyboard.press('Escape')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await page.getByText('지우기: 골랐어요').waitFor()
})
