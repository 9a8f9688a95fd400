/*
 * Makes postcards from an album photo, a camera recording and a clip of unknown length. The
 * photo's test runs through to the reader's mailbox, the recording's to a saved draft, and the
 * clip's stays in the trimmer. Places come from two sources: the photo's own GPS data, or the
 * position that the browser reports. The media are generated on the spot, so their sizes and
 * lengths are known.
 */
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { app, pointAt, press, read, writeInEditor } from '@/e2e/browser'
import { ffmpeg } from '@/scripts/ffmpeg'
import { letters, mailbox, personOf } from '@/server/testMembers'

/**
 * Degrees, minutes and seconds as fractions, the way EXIF stores them: 38° 12′ is 38.2 north, 128°
 * 36′ is 128.6 east.
 */
const SOKCHO = {
  GPSLatitudeRef: 'N',
  GPSLatitude: '38/1 12/1 0/1',
  GPSLongitudeRef: 'E',
  GPSLongitude: '128/1 36/1 0/1',
}

async function beginPostcard(session: Record<string, string>) {
  const page = await app.newPhone('/', session)
  await page.getByRole('tab', { name: '쓰기' }).click()
  await press(page, '사진 한 장에 엽서로')
  return page
}

/**
 * `x` is where the pointer ends, not how far it travels. The mouse stays down throughout, so the
 * grip is held even when the pointer leaves it.
 */
async function dragToEdge(page: Page, grip: string, x: number) {
  await pointAt(page.getByRole('slider', { name: grip }))
  await page.mouse.down()
  await page.mouse.move(x, 800, { steps: 3 })
  await page.mouse.up()
}

test('a photo from the album arrives as a square, with its filter and the place where it was taken', async () => {
  const [writer, reader] = [await app.member('01055590001', '민준'), await app.member('01055590002', '지수')]
  await personOf(writer, { name: '지수', phone: '01055590002' })
  // Wider than high on purpose: the square cut from 900 by 600 can be no larger than 600 by 600,
  // which is what the letter must hold.
  const photo = sharp({ create: { width: 900, height: 600, channels: 3, background: 'teal' } })
  // IFD3 is the block in which sharp takes the GPS fields.
  const buffer = await photo.withExif({ IFD3: SOKCHO }).jpeg().toBuffer()
  const page = await beginPostcard(writer.session)
  await page.getByRole('checkbox', { name: '지수' }).click()

  // Waited for before the press that opens it, as the event isn't repeated.
  const chooser = page.waitForEvent('filechooser')
  await press(page, '사진첩')
  await (await chooser).setFiles({ name: 'sea.jpg', mimeType: 'image/jpeg', buffer })
  await press(page, '사진 사용')
  await press(page, '사진이 찍힌 곳 · 강원 속초시')
  await page.getByRole('radio', { name: '파스텔' }).click()
  await writeInEditor(page, '내용', '바람이 좋아')
  await press(page, '다음')
  await press(page, '지금 보내기')
  await press(page, '엽서 보내기')
  await page.waitForURL(/calendar/)

  expect(await letters(writer)).toMatchObject([{ attachments: [{ width: 600, height: 600 }] }])
  expect(await mailbox(reader)).toContainEqual(
    expect.objectContaining({ title: '강원 속초시에서', postcard: { place: '강원 속초시', filter: 'pastel' } }),
  )
})

test('a long recording is trimmed, named after the position, and saved as its stretch', async () => {
  const writer = await app.member('01055590003', '민준')
  const page = await beginPostcard(writer.session)
  // Granted before the camera is opened, so that no permission prompt stands in the way.
  await page.context().grantPermissions(['geolocation', 'camera', 'microphone'])
  await page.context().setGeolocation({ latitude: 37.5415, longitude: 127.05 })

  await press(page, '카메라')
  await page.getByRole('tab', { name: '영상' }).click()
  await press(page, '녹화 시작')
  // Passes once the timer shows none of 00:00, 00:01 and 00:02, so there is some real footage
  // before the clock is pushed on.
  await page
    .getByRole('timer')
    .filter({ hasNotText: /^00:0[0-2]$/ })
    .waitFor()
  // The camera measures by the clock, so the recording need not really last that long.
  await page.clock.fastForward(10_000)
  await press(page, '녹화 끝내기')
  await press(page, '사용')
  // The handles move once the file's own length has been read, which here is not the clock's.
  await page.waitForFunction(() => {
    const trimmer = document.querySelector('[aria-label="영상 구간 고르기"]')
    return trimmer?.textContent.includes(`전체 ${trimmer.querySelector('video')?.duration.toFixed(1)}초`)
  })
  // Pulled to the screen's left edge, the end still stops one second after the start: a stretch
  // can't be shorter than that.
  await dragToEdge(page, '구간 끝', 0)
  await read(page, '0.0초 ~ 1.0초')
  await press(page, '완료')
  await read(page, '서울 성동구에서')
  // Leaving by the back button and saving there gives a draft, not a sent postcard.
  await press(page, '쓰기로 뒤로가기')
  await press(page, '저장')
  await page.waitForURL(/calendar/)

  const [saved] = await letters(writer)
  expect(saved).toMatchObject({
    postcard: { lat: 37.5415, draft: true },
    attachments: [{ type: 'video', duration: 1 }],
  })
})

test('a clip that doesn’t tell its length can be trimmed, and plays on while its end is dragged', async () => {
  // Written into a pipe, a file can't be told its length afterwards.
  const form = ['-c:v', 'libvpx', '-f', 'webm', 'pipe:1']
  const buffer = ffmpeg('-f', 'lavfi', '-i', 'testsrc=duration=14:rate=10:size=160x120', ...form)
  const page = await beginPostcard((await app.member('01055590004', '민준')).session)
  const chooser = page.waitForEvent('filechooser')
  await press(page, '사진첩')
  await (await chooser).setFiles({ name: 'sea.webm', mimeType: 'video/webm', buffer })
  // Either second is accepted, as the length has to be found out from the file and may come out a
  // little under 14.
  await read(page, /전체 1[34]\.\d초/)

  const video = page.getByRole('dialog', { name: '영상 구간 고르기' }).locator('video')
  const playedSec = () => video.evaluate((element: HTMLVideoElement) => element.currentTime)
  await pointAt(page.getByRole('slider', { name: '구간 끝' }))
  // Playback must be past two seconds before the drag. If dragging started the clip over, the time
  // read afterwards would be below 2.
  while ((await playedSec()) < 2) await app.wait(0.1)
  await page.mouse.down()
  await page.mouse.move(250, 800, { steps: 3 })
  expect(await playedSec()).toBeGreaterThan(2)
})
