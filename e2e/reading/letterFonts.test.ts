/*
 * Takes one typeface through its life on the settings page: a spoilt download, a retry, a preview,
 * its use, a reload and its removal. The steps share one page, and each builds on what the one
 * before has left there.
 */
import { app, press, read } from '@/e2e/browser'

test('a face is downloaded, kept, still drawn after a reload without the service’s files, and removed', async () => {
  const { session } = await app.member('01011112222', '김하늘')
  const page = await app.newPhone('/settings/letter-font', session)
  const pressOnJua = (name: string) => page.getByRole('group', { name: '주아' }).getByRole('button', { name }).click()

  // Spoils the first download alone; the retry gets past this route.
  await page.route('**/fonts/jua-v1.ttf', route => route.fulfill({ body: 'cut short' }), { times: 1 })
  await page.getByRole('radio', { name: '고딕' }).click()
  await pressOnJua('받기 (1.3MB)')
  await pressOnJua('다시 받기 (1.3MB)')
  await pressOnJua('미리 보기')
  await press(page, '이 서체로 사용하기')
  await read(page, '주아 폰트를 쓰고 있어요')

  await page.route('**/api/fonts/*', route => route.abort())
  await app.open(page, '/settings/letter-font')
  await read(page, '주아 폰트를 쓰고 있어요')
  // The words on the page would not prove that the face is drawn from a loaded font.
  await page.waitForFunction(() =>
    [...document.fonts].some(({ family, status }) => family === 'Jua-Regular' && status === 'loaded'),
  )

  await pressOnJua('지우기')
  await page.getByRole('dialog').getByRole('button', { name: '지우기' }).click()
  await read(page, '마루부리 폰트를 쓰고 있어요')
  // A Response can't be handed out of the page, so it is turned into a yes or no there.
  expect(await page.evaluate(() => caches.match('/jua-v1.ttf').then(Boolean))).toBe(false)
})
