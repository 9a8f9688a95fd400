import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { app, holdClock, press } from '@/e2e/browser'

/** The page of all icons at the moment they start, on a clock that only the test moves. */
async function openIcons(theme: string) {
  const page = await app.newPhone('/dev/icons', { theme_mode: theme })
  await page.getByTestId('front').waitFor()
  await press(page, '목록')
  await page.getByRole('button', { name: '배너 아이콘' }).click({ trial: true })
  await holdClock(page)
  await page.getByRole('button', { name: '배너 아이콘' }).dispatchEvent('click')
  await page.getByRole('slider').waitFor()
  const tiles = page.getByTestId('tiles').last()
  await tiles.scrollIntoViewIfNeeded()
  // An icon plays once it is known to be on the screen, which a busy browser tells late. A new observer hears it last.
  await tiles.evaluate(tile => new Promise(hear => new IntersectionObserver(hear).observe(tile)))
  return page
}

async function pictureAfter(page: Page, ms: number) {
  await page.clock.runFor(ms)
  return sharp(await page.getByTestId('tiles').last().screenshot())
    .raw()
    .toBuffer()
}

/** Edges that are drawn anew may come out some 40 shades apart. What has moved by half a pixel differs by over 100. */
const lookAlike = (one: Buffer, other: Buffer) => one.every((shade, i) => Math.abs(shade - (other[i] ?? 0)) < 80)

test.each(['light', 'dark'])('in the %s theme the icons move, and none jumps at its reset', async theme => {
  const page = await openIcons(theme)
  const playing = await pictureAfter(page, 1000)
  // An icon that a busy browser starts a little late has still ended before the first of them is reset.
  const ended = await pictureAfter(page, 1500)
  const reset = await pictureAfter(page, 1500)
  expect([lookAlike(playing, ended), lookAlike(ended, reset)]).toEqual([false, true])
})

test('the liquid square follows the tilt', async () => {
  const page = await app.newPhone('/dev/icons')
  const slider = page.getByRole('slider', { name: '기울기' })
  const { width = 0 } = (await slider.boundingBox()) ?? {}
  await slider.click({ position: { x: (width * 5) / 8, y: 10 } })
  // The slider is a little shorter until the font has come, and the liquid rests a hair beside the angle: 43 to 45 degrees.
  const tilted = [42, 43, 44, 45].map(degrees => `[style*="rotate(-${degrees}."]`).join()
  await page.getByTestId('front').locator(tilted).waitFor({ state: 'attached' })
})
