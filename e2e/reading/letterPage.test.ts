/*
 * Measures a letter on the development page with boxes from the browser, then pinches and taps its
 * first photo. The order matters: the pinch must leave no dialog behind before the tap is allowed
 * to open one.
 */
import { app, read, touch } from '@/e2e/browser'

test('no word runs off the paper, no emoji leaves its word, and a photo grows under two fingers without opening', async () => {
  const page = await app.newPhone('/dev/letter')
  await read(page, '하늘아, 마당에 목련이')
  const column = await page.getByRole('heading', { name: '목련이 피었단다' }).boundingBox()
  for (const word of [/^https:/, /^🌸+$/u, /^밥은.*자렴/]) {
    // scrollWidth also counts what spills out of the box, so a word that is too long shows up here
    // although its box ends at the column.
    const rightEdge = await page
      .getByText(word)
      .last()
      .evaluate(box => box.getBoundingClientRect().left + box.scrollWidth)
    // An emoji is drawn slightly wider than its place.
    expect(rightEdge).toBeLessThan((column?.x ?? 0) + (column?.width ?? 0) + 5)
  }
  // After a word of several lines, an emoji follows its last syllable.
  const heart = await page.getByText('❤️', { exact: true }).boundingBox()
  // An emoji pushed onto a line of its own would start at the column's left edge.
  expect(heart?.x).toBeGreaterThan((column?.x ?? 0) + 10)

  const tile = page.getByRole('button', { name: '1번째 사진' })
  await tile.evaluate(element => element.scrollIntoView({ block: 'center' }))
  await app.wait(1)
  const { x = 0, y = 0, width = 0 } = (await tile.boundingBox()) ?? {}
  const copies = page.locator(`img[src="${await tile.locator('img').getAttribute('src')}"]`)
  // Two fingers, one on either side of the middle: apart(20) puts them 40 px from each other and
  // apart(50) 100 px, a spread of 2.5 times.
  const apart = (px: number) => [-1, 1].map((side): [number, number] => [x + width / 2 + side * px, y + 100])
  const lift = await touch(page, apart(20), apart(50))
  // The second image with the same source is the one that grows; it exists just while the fingers
  // are down.
  await copies.nth(1).waitFor({ state: 'attached' })
  expect((await copies.nth(1).boundingBox())?.width).toBeGreaterThan(2 * width)
  await lift()
  await copies.nth(1).waitFor({ state: 'detached' })
  expect(await page.getByRole('dialog').count()).toBe(0)

  await tile.click()
  await page.locator('[aria-valuetext="1 / 4"]').waitFor()
})
