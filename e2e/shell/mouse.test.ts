/*
 * Checks what a mouse does differently from a finger: dragging a row, turning the wheel, and using
 * the browser's back button. Sizes and scroll positions are read from the page, as these effects
 * have no text to wait for. The pointer's place matters throughout, because wheel and drag act on
 * what lies beneath it.
 */
import { app, atHome, pointAt, pressBack } from '@/e2e/browser'
import { personOf, save } from '@/server/testMembers'

const DESK = { width: 1280, height: 800 }

test('a mouse drags the row of people to its end, and its wheel moves the page also over the header', async () => {
  const user = await app.member('01055580001', '김하늘')
  // Fifteen people, each with a letter for their own day in January, which makes 25호 the last in
  // time.
  for (let day = 11; day <= 25; day++) {
    const person = await personOf(user, { name: `${day}호` })
    await save(user, [person], { deliveryMode: 'scheduled_share', scheduledAt: `2030-01-${day}T00:00:00.000Z` })
  }
  const page = await app.newPhone('/calendar', user.session)
  await page.setViewportSize(DESK)
  await page.getByRole('tab', { name: '보낼' }).click()
  const everyone = page.getByRole('radio', { name: /전체/ })
  await pointAt(everyone)
  await page.mouse.down()
  // The pointer ends far outside the window, and the row must keep following it there.
  await page.mouse.move(-900, 180, { steps: 3 })
  await page.mouse.up()
  expect((await page.getByRole('radio', { name: /25호/ }).boundingBox())?.x).toBeLessThan(900)

  // At this height the pointer is over the header, not over the list.
  await page.mouse.move(400, 100)
  await page.mouse.wheel(0, 400)
  // One notch of 400 must arrive in full: some element has scrolled by exactly that much.
  await page.waitForFunction(() => [...document.querySelectorAll('*')].some(({ scrollTop }) => scrollTop === 400))
  const barWidths = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('#root *')]
      .filter(({ scrollTop }) => scrollTop > 0)
      .map(({ offsetWidth, clientWidth }) => offsetWidth - clientWidth),
  )
  // One entry means that a single element has scrolled down; 0 means that its scrollbar takes no
  // width from the content.
  expect(barWidths).toEqual([0])
})

test('a wheel that comes back to the top of home refreshes nothing; one that begins there does', async () => {
  const { session } = await app.member('01055580002', '김바다')
  const page = await app.newPhone('/', session)
  await atHome(page, '바다님')
  await page.mouse.move(220, 600)
  await app.wait(1)
  let refreshes = 0
  // Number turns a match into 1 and anything else into 0, so this counts the forced refreshes.
  page.on('request', request => (refreshes += Number(request.url().includes('suggestions?force'))))
  // Three notches go down 300 px and four go up 400. The last is 100 px more than the way back,
  // yet it belongs to the same movement and must not refresh.
  for (const notch of [100, 100, 100, -100, -100, -100, -100]) await page.mouse.wheel(0, notch)
  // The pause ends that movement, so the next notch counts as a new one that begins at the top.
  await app.wait(1)
  expect(refreshes).toBe(0)
  await page.mouse.wheel(0, -300)
  await page.waitForRequest(/suggestions\?force/)
})

test('the browser’s back button closes the window on top before it leaves the page', async () => {
  const { session } = await app.member('01055580003', '김바다')
  const page = await app.newPhone('/', session)
  await page.getByRole('tab', { name: '편지함' }).click()
  await page.waitForURL('**/calendar')
  await page.getByRole('tab', { name: '쓰기' }).click()
  await pointAt(page.getByRole('heading', { name: '편지 쓰기' }))
  pressBack(page)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // Back has closed the window only; the page beneath is still the mailbox.
  expect(page.url()).toMatch(/calendar$/)
})
