/*
 * Tries the photo viewer with two fingers, one finger, the wheel and double taps, and the cutting
 * of a photo down to the pixels that come out. The window is 440 wide and a photo at rest fills
 * that width, so sizes are given as multiples of 440. For the cut, sharp both paints the photo
 * that goes in and reads the one that comes out.
 */
import sharp from 'sharp'
import { app, holdClock, touch } from '@/e2e/browser'

test('fingers and a mouse wheel enlarge a photo; fingers move it about and turn the page', async () => {
  const page = await app.newPhone('/dev/media')
  await page.getByRole('button', { name: '500장' }).click()
  await app.wait(1)
  const photo = page.getByRole('slider', { name: '사진' }).locator('img').first()
  const widthOf = async () => (await photo.boundingBox())?.width
  const shows = (count: string) => page.locator(`[aria-valuetext="${count}"]`).waitFor()
  const swipe = async () => (await touch(page, [[400, 500]], [[100, 500]]))()
  const doubleTap = async () => {
    await holdClock(page) // or a busy machine makes two single taps of it
    for (let i = 0; i < 2; i++) await page.mouse.click(200, 500)
    await page.clock.resume()
    await app.wait(1)
  }

  // The fingers go from 40 to 80 pixels apart, which doubles the photo. They stay down until lift
  // is called, and then it falls back to its own width.
  const lift = await touch(
    page,
    [
      [200, 500],
      [240, 500],
    ],
    [
      [180, 500],
      [260, 500],
    ],
  )
  expect(await widthOf()).toBeCloseTo(2 * 440, 0)
  await lift()
  expect(await widthOf()).toBeCloseTo(440, 0)

  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, -300)
  await app.wait(1)
  expect(await widthOf()).toBeGreaterThan(1.5 * 440)
  // Turned further back than it was turned in, the wheel still stops at the full width and makes
  // the photo no smaller.
  await page.mouse.wheel(0, 900)
  await app.wait(1)
  expect(await widthOf()).toBeCloseTo(440, 0)

  await doubleTap()
  // On an enlarged photo the swipe moves the photo, so the count stays at 1. After the next double
  // tap has made it small again, the same swipe turns the page.
  await swipe()
  expect(await widthOf()).toBeCloseTo(2.5 * 440, 0)
  await shows('1 / 500')
  await doubleTap()
  await swipe()
  await shows('2 / 500')
})

test('a photo is turned and cut as it is seen', async () => {
  const page = await app.newPhone('/dev/media')
  // Has to wait before the click, as the chooser opens during it.
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '사진 골라 자르기' }).click()
  // Red on the left, blue on the right: turned, the red lies above, and most of it is pushed out.
  const red = await sharp({ create: { width: 300, height: 400, channels: 3, background: 'red' } })
    .png()
    .toBuffer()
  const blue = { create: { width: 600, height: 400, channels: 3, background: 'blue' } } as const
  const buffer = await sharp(blue)
    .composite([{ input: red, left: 0, top: 0 }])
    .png()
    .toBuffer()
  await (await choosing).setFiles({ name: 'photo', mimeType: 'image/png', buffer })

  const turn = page.getByRole('button', { name: '사진 90도 돌리기' })
  await turn.click()
  await turn.click({ trial: true }) // free again once the photo has been turned, which would undo an earlier drag
  await app.wait(1)
  await (await touch(page, [[220, 400]], [[220, 300]]))()
  await page.getByRole('button', { name: '완료' }).click()
  await app.wait(1)
  const cut = await page.getByLabel('자른 사진').locator('img').getAttribute('src')
  // The address is fetched inside the page, where it is valid. The bytes travel back as a plain
  // array, because evaluate can only return what can be serialized.
  const bytes = await page.evaluate(
    url =>
      fetch(url)
        .then(file => file.arrayBuffer())
        .then(buffer => [...new Uint8Array(buffer)]),
    cut ?? '',
  )
  const { data, info } = await sharp(Buffer.from(bytes)).raw().toBuffer({ resolveWithObject: true })
  const colorAt = (x: number, y: number) => {
    // Raw pixels lie row by row. With 3 channels and a width of 400, the point (5, 80) starts at 3
    // * (80 * 400 + 5) = 96015. Green is skipped.
    const [r = 0, , b = 0] = data.subarray(info.channels * (y * info.width + x))
    return r > b ? 'red' : 'blue'
  }
  expect(info).toMatchObject({ width: 400, height: 400 })
  // Turned, the photo is 400 wide and 600 high, with red in its upper 300 rows. A cut from the
  // middle would be red down to row 200, and one pushed up as far as possible down to row 100. Red
  // at 80 and blue at 150 therefore show both the turn and the drag.
  expect([colorAt(5, 80), colorAt(395, 80), colorAt(5, 150), colorAt(395, 150)]).toEqual(['red', 'red', 'blue', 'blue'])
})
