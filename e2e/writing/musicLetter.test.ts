/*
 * Follows a letter's song from the order to the player, once with its file and once without. Both
 * tests begin with the same helper, which schedules a letter, asks for its music and opens the
 * preview while the song is still being made. The waits after it give the song time to be
 * finished.
 */
import { app, glimpse, pointAt, press, read } from '@/e2e/browser'

async function openLetterWithSong(phone: string) {
  const { call, session } = await app.member(phone, '김하늘')
  const { recipient } = (await call('POST', '/recipients', { name: '엄마', relation: '엄마' })).body
  const letter = {
    title: '봄',
    body: '잘 지내요?',
    recipients: [recipient],
    status: 'scheduled',
    deliveryMode: 'live_share',
  }
  const { id } = (await call('POST', '/messages', letter)).body.message
  await call('POST', `/messages/${id}/music`, { genre: 'ballad' })
  const page = await app.newPhone(`/receive/preview?id=${id}`, session)
  await glimpse(page, '조금만 기다려 주세요', () => press(page, '음악 편지를 만드는 중이에요'))
  return page
}

test('a letter’s song sounds once it is made, and its full player is scrubbed and pulled away', async () => {
  const page = await openLetterWithSong('01055550001')
  await app.wait(10)
  await read(page, '노래가 나오고 있어요')

  await press(page, '음악 편지 들으면서 보기')
  const player = page.getByRole('dialog', { name: '봄 (연습곡)' })
  // Paused before the slider is pressed, so that the time stands still to be read: half of 27
  // seconds is 13.5, shown as 0:13.
  await player.getByRole('button', { name: '멈춤' }).click()
  await player.getByRole('button', { name: '재생' }).waitFor()
  // A press lands in the middle of the bar, and so of the 27 seconds.
  await player.getByRole('slider').click()
  await player.getByText('0:13', { exact: true }).waitFor()

  await pointAt(player.getByRole('heading'))
  await page.mouse.down()
  await page.mouse.move(220, 300, { steps: 4 })
  await page.mouse.up()
  await player.waitFor({ state: 'detached' })
})

test('a song whose file is missing stays silent, and is no fault of the app', async () => {
  const page = await openLetterWithSong('01055550002')
  const faults: Error[] = []
  page.on('pageerror', fault => faults.push(fault))
  // In place before the song is finished, so that its file can't be loaded ahead of the 404.
  await page.route('**/uploads/*.wav', route => route.fulfill({ status: 404 }))
  await app.wait(10)
  await press(page, '음악 편지 들으면서 보기')
  await page.getByRole('dialog').getByRole('button', { name: '재생' }).click()
  // A rejected play would surface only after the press, so the page gets a moment before the
  // faults are counted.
  await app.wait(2)
  expect(faults).toEqual([])
})
