/*
 * Records a voice and keeps it, while counting the microphone streams that are still live. The
 * count must be one during the recording and zero before the voice is even saved.
 */
import { app, glimpse, press } from '@/e2e/browser'

test('a voice is recorded, heard and saved, and the microphone is closed again', async () => {
  const { session, call } = await app.member('01055550101', '하늘')
  const page = await app.newPhone('/settings/voice', session)
  // Wrapped before the recording starts, as a stream opened earlier would go uncounted. The page
  // gets the same stream that is noted here.
  const microphones = await page.evaluateHandle(() => {
    const opened: MediaStream[] = []
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
    navigator.mediaDevices.getUserMedia = wanted =>
      open(wanted).then(stream => {
        opened.push(stream)
        return stream
      })
    return opened
  })
  // A stream is active until all its tracks have ended, so stopped ones drop out of the count.
  const openCount = () => microphones.evaluate(all => all.filter(({ active }) => active).length)

  await press(page, '목소리 추가')
  await press(page, '녹음 시작')
  await page
    .getByRole('timer')
    .filter({ hasNotText: /^0:0[01]$/ })
    .waitFor()
  expect(await openCount()).toBe(1)
  await press(page, '녹음 끝내기')
  await glimpse(page, '일시정지', () => press(page, '재생'))
  expect(await openCount()).toBe(0)

  await glimpse(page, '목소리를 보관함에 저장했어요', () => press(page, '사용하기'))
  expect((await call('GET', '/me/voices')).body.voices).toMatchObject([{ audioUrl: expect.stringMatching(/\.webm$/) }])
})
