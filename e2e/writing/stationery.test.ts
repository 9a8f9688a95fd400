/*
 * Chooses a default paper: from the settings to the row of papers, into the large view, one swipe
 * onward, and back to the row. The row moves by itself at first, so the test waits out that
 * movement before it presses anything there.
 */
import { app, glimpse, pointAt, press, read } from '@/e2e/browser'

test('a paper is tried on a letter, swiped on and kept, and then leads the row', async () => {
  const { session, call } = await app.member('01011112222', '김하늘')
  const page = await app.newPhone('/settings', session)
  await read(page, '내 편지지')
  // The row jumps to its far end, and follows no one until it has glided back.
  const jumped = page.evaluate(
    () =>
      new Promise(done => {
        // Scroll events of an element don't bubble, so the document hears them only while
        // capturing, which the last `true` asks for.
        document.addEventListener(
          'scroll',
          ({ target }) => target instanceof Element && target.scrollLeft > 0 && done(true),
          true,
        )
      }),
  )
  await press(page, /내 편지지/)
  await jumped
  await page.clock.runFor(2500)
  await read(page, '지금은 흰 종이를 사용 중이에요')

  // Left plus right equals the window's width when the box is centred: 150 + 250 in a window of
  // 400. The sum is off by twice the shift, so below 2 means less than one pixel.
  const isInTheMiddle = (name: string) =>
    page.waitForFunction(label => {
      const box = document.querySelector(`[aria-label="${label}"]`)?.getBoundingClientRect()
      return box && Math.abs(box.left + box.right - window.innerWidth) < 2
    }, name)
  await isInTheMiddle('흰 종이')
  await press(page, '하트 낙서')
  await read(page, '하트 낙서로 정하기')
  await press(page, '하트 낙서')
  await pointAt(page.getByText('2 / 12'))

  await page.mouse.move(380, 300)
  await page.mouse.down()
  await page.mouse.move(200, 305, { steps: 6 })
  await page.mouse.up()
  await glimpse(page, '기본 편지지를 스프링 노트로 정했어요', () => press(page, '스프링 노트로 정하기'))
  await isInTheMiddle('스프링 노트')
  await page.getByRole('button', { name: '지금은 스프링 노트를 사용 중이에요' }).waitFor()
  expect((await call('GET', '/me')).body.user.stationery).toBe('spring')
})
