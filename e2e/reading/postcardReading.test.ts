/*
 * Follows one video from the mailbox into its letter and on into the large viewer, asking at each
 * stage whether it plays and can be heard. videosAre compares the whole page's videos at once, so
 * a stray second one fails the wait as well. Two postcards are sent, yet a single video is
 * expected in the mailbox.
 */
import type { Page } from 'playwright-core'
import { app, press, setInFront } from '@/e2e/browser'
import { attachmentOf, member, personOf, send } from '@/server/testMembers'

/** Waits until the videos of the page are doing just this. */
const videosAre = (page: Page, ...expected: ('silent' | 'sounding' | 'paused')[]) =>
  page.waitForFunction(wanted => {
    // Paused is asked first, since a paused video may be muted too.
    const stateOf = ({ paused, muted }: HTMLVideoElement) => (paused ? 'paused' : muted ? 'silent' : 'sounding')
    // Both sides become text joined by commas: two videos could give "silent,paused", and a page
    // without videos gives an empty text.
    return `${[...document.querySelectorAll('video')].map(stateOf)}` === wanted
  }, `${expected}`)

test('a video postcard plays in the mailbox, sounds in its letter, and turns over to as much text as fits', async () => {
  const { session } = await app.member('01055550012', '박지영')
  const writer = await member(app.service, '01055550011', '김하늘')
  const reader = await personOf(writer, { name: '지영', phone: '01055550012' })
  const attachments = [await attachmentOf(app.service, writer, 'server/studio/practice-narration.mp4')]
  // 속초 해변 is sent last, and its card is the one whose video is waited for below.
  for (const place of ['한강', '속초 해변']) {
    await app.wait(60)
    await send(writer, [reader], { body: '바다가 맑아. '.repeat(60), postcard: { place, filter: 'moon' }, attachments })
  }

  const page = await app.newPhone('/calendar?mailbox=received', session)
  await page.getByRole('button', { name: '엽서, 속초 해변' }).locator('video').waitFor()
  await videosAre(page, 'silent')
  await setInFront(page, false)
  // With no states named, this waits until the page has no video left.
  await videosAre(page)
  await setInFront(page, true)
  await videosAre(page, 'silent')

  // By key, since the cards may still be moving.
  await page.getByRole('button', { name: '엽서, 속초 해변' }).press('Enter')
  await press(page, '소리 켜기')
  await videosAre(page, 'sounding')

  await press(page, '엽서 크게 보기')
  const viewer = page.getByRole('dialog', { name: '엽서 보기' })
  await viewer.getByRole('button', { name: '일시정지' }).waitFor()
  await viewer.getByRole('button', { name: '엽서 뒤집어 보기' }).click()
  // One video is still expected: with the viewer open, the letter behind it shows none of its own.
  await videosAre(page, 'paused')
  await app.wait(2)
  const [text, sign] = await Promise.all(
    [/바다가 맑아/, /김하늘님이/].map(words => viewer.getByText(words).boundingBox()),
  )
  expect(text?.height).toBeGreaterThan(200)
  // The text's box must end above the signature, so long text is cut to the card and does not run
  // under its foot.
  expect((text?.y ?? 0) + (text?.height ?? 0)).toBeLessThan(sign?.y ?? 0)

  // Pulls the viewer down by 280 px in small moves, as a drag and not a jump.
  await page.mouse.move(60, 320)
  await page.mouse.down()
  await page.mouse.move(60, 600, { steps: 6 })
  await page.mouse.up()
  await viewer.waitFor({ state: 'detached' })
  // The letter gets its video back with the sound still on.
  await videosAre(page, 'sounding')
})
