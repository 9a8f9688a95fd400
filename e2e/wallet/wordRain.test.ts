/*
 * Plays one round of the falling words with the page's clock held, first leaving the tab in
 * mid-fall, then catching the word by typing.
 */
import { app, holdClock, press, read, setInFront } from '@/e2e/browser'

test('a falling word waits while the tab is left, and is caught while its last syllable is still being composed', async () => {
  const { call, session } = await app.member('01055550121', '김하늘')
  const { date, words } = (await call('GET', '/wordrain/today')).body
  const [word]: [string] = words
  // The other words are handed in as missed, so the word at index 0 is left and the day's total
  // can be 1 ml.
  for (let index = 1; index < words.length; index++)
    await call('POST', '/wordrain/result', { date, index, typed: null })
  const page = await app.newPhone('/settings/wordrain', session)
  // A trial click waits until the button can be pressed but doesn't press it. This comes first
  // because movements on the page stop once the clock is held.
  await page.getByRole('button', { name: '이어서 할게요' }).click({ trial: true })
  // With the clock held, the word stays in the air however slow the machine is.
  await holdClock(page)
  const letItFall = async () => {
    await press(page, '이어서 할게요')
    await page.getByRole('textbox').waitFor()
    await page.clock.runFor(2000)
    await read(page, word)
  }
  await letItFall()
  await setInFront(page, false)
  await page.getByRole('textbox').waitFor({ state: 'detached' })
  await page.clock.fastForward(10_000)
  await setInFront(page, true)
  await letItFall()

  const browser = await page.context().newCDPSession(page)
  await page.keyboard.insertText(word.slice(0, -1))
  // The last syllable is composed but never committed, as on a Korean keyboard. Of a word of
  // three, two are inserted and the third stays open.
  await browser.send('Input.imeSetComposition', { text: word.slice(-1), selectionStart: 1, selectionEnd: 1 })
  await read(page, '벨루 1ml가 차올랐어요')
  expect(await page.getByRole('textbox').inputValue()).toBe('')
  // The closing summary comes by timers, which need the clock to run again.
  await page.clock.resume()
  await read(page, '오늘 총 1ml가 늘어났어요')
})
