/*
 * Checks that animations stop when nobody can see them, by comparing what is drawn at two moments.
 * Neither test sets a limit of its own: each loops until the wanted state is seen, and a failure
 * shows as the test running out of time.
 */
import { app, press } from '@/e2e/browser'

test('a bottle moves while it can be seen, and rests once it lies outside the window', async () => {
  const page = await app.newPhone('/dev/liquid?bottles=1')
  const liquid = page.locator('svg g path').first()
  const moves = async () => {
    const before = await liquid.getAttribute('d')
    await app.wait(1)
    return (await liquid.getAttribute('d')) !== before
  }
  const until = async (moving: boolean) => {
    // A single look could fall into the change from one state to the other, so it is repeated
    // until it fits.
    while ((await moves()) !== moving);
  }
  await until(true)
  // A window only 60 high leaves the bottle below its edge.
  await page.setViewportSize({ width: 440, height: 60 })
  await until(false)
  await page.setViewportSize({ width: 440, height: 956 })
  await until(true)
})

test.each(['liquid', 'effects', 'controls', 'text', 'icons'])(
  'nothing on the page %s moves on beneath another page',
  async name => {
    const page = await app.newPhone(`/dev/${name}`)
    await page.waitForLoadState('networkidle') // the page itself comes after its bar
    await press(page, '목록')
    await page.getByRole('button', { name: '움직임' }).waitFor()
    const drawn = async () => {
      await app.wait(5)
      return page.evaluate('document.body.innerHTML')
    }
    // What could be measured only now still rolls to its place, once.
    let before = await drawn()
    // Ends when two pictures of the whole body, five seconds apart, are the same. An animation
    // that went on in the markup would keep them different.
    for (let after = await drawn(); after !== before; after = await drawn()) before = after
  },
)
