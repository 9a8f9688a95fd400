/*
 * Checks adding a person and leaving an edited one, with requests to the server cut off or refused
 * on purpose. The page is filled in through its sheets and radio buttons, and the recipients are
 * then read from the server to tell a real save from a mere message.
 */
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { app, read } from './browser'

// A sheet comes after the page that it lies on.
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click()
const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click()
const write = async (page: Page, field: RegExp, text: string) => {
  await press(page, field)
  await page.getByRole('textbox').fill(text)
  await press(page, '확인')
  // Waits until the sheet is gone, so that the next call does not fill the text box of this one.
  await page.getByRole('textbox').waitFor({ state: 'detached' })
}

test('someone is added; what was typed outlives a failed save, and a photo that is lost is told', async () => {
  const minsu = await app.member('01012340001', '민수')
  const people = async () => (await minsu.call('GET', '/recipients')).body.recipients
  const page = await app.newPhone('/people/add', minsu.session)
  await write(page, /^이름 /, '지수')
  await choose(page, '동생')
  await choose(page, '여자')
  await write(page, /^휴대폰번호 /, '+82 10-3333-4444')

  await press(page, '프로필 바꾸기')
  // Listening starts before the press, or the chooser could open unnoticed.
  const picking = page.waitForEvent('filechooser')
  await press(page, '앨범에서 사진 선택')
  const photo = await sharp({ create: { width: 80, height: 60, channels: 3, background: 'teal' } })
    .png()
    .toBuffer()
  await (await picking).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: photo })
  await press(page, '완료')

  // With both requests cut off nothing is saved, while the form keeps what was typed for the
  // second try.
  await page.route(/\/api\/(recipients|uploads)/, route => route.abort())
  await press(page, '추가하기')
  await read(page, '저장에 실패했어요')
  await press(page, '확인')
  await page.unroute(/\/api\/(recipients|uploads)/)
  expect(await people()).toEqual([])

  // A refused upload does not stop the person from being saved, only without a picture.
  await page.route(/\/api\/uploads/, route => route.fulfill({ status: 400 }))
  await press(page, '추가하기')
  await read(page, '사진·영상 1개를 올리지 못했어요')
  await page.getByRole('button', { name: /^지수, 여동생/ }).waitFor()
  expect(await people()).toMatchObject([{ name: '지수', relation: '여동생', phone: '01033334444', avatarUrl: null }])
})

test('the browser’s own back button asks before it drops changes', async () => {
  const minsu = await app.member('01012340002', '민수')
  await minsu.call('POST', '/recipients', { name: '지수', relation: '친구' })
  const tone = async () => (await minsu.call('GET', '/recipients')).body.recipients[0].tone
  const page = await app.newPhone('/people', minsu.session)
  // Goes back from inside the page, so the call does not wait for a navigation while the question
  // is open.
  const goBack = () => page.evaluate(() => history.back())
  const open = async () => {
    await page.getByRole('button', { name: /^지수, 친구/ }).click()
    await choose(page, '습니다체')
  }

  await open()
  await goBack()
  await press(page, '저장 안 함')
  await page.waitForURL(/\/people$/)
  expect(await tone()).toBeUndefined()

  // The first round dropped its change, so the tone is chosen again and this time saved.
  await open()
  await goBack()
  await read(page, '수정한 내용을 저장할까요?')
  await press(page, '저장하기')
  await page.waitForURL(/\/people$/)
  expect(await tone()).toBe('formal')
})
