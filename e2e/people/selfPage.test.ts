/*
 * Takes a past self from its making to its deletion on its own page. Name and note are typed into
 * sheets and stay unsaved until 저장하기, so a save that is cut off can simply be pressed again. The
 * server's list of personas is read after saving and after deleting.
 */
import type { Page } from 'playwright-core'
import { app, glimpse, read } from '@/e2e/browser'

// A sheet comes after the page that it lies on.
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click()
const choose = (page: Page, tab: string) => page.getByRole('tab', { name: tab }).click()
const write = async (page: Page, text: string, confirm: string) => {
  await page.getByRole('textbox').fill(text)
  await press(page, confirm)
  await page.getByRole('textbox').waitFor({ state: 'detached' })
}

test('a past self is made, renamed, remembered in a note, and deleted', async () => {
  const minsu = await app.member('01012350001', '민수')
  // The past self is the second in the list, so after the deletion this gives undefined.
  const past = async () => (await minsu.call('GET', '/me/self-personas')).body.personas[1]
  const page = await app.newPhone('/people', minsu.session)
  await press(page, /^과거의 나/)
  await press(page, /의 나 만들기$/)
  await press(page, /의 나, \d+세 · 과거의 나/)

  await choose(page, '소개')
  await press(page, /^이름 /)
  // The extra spaces are there to be tidied: 어린 민수 is what gets saved.
  await write(page, '  어린   민수 ', '바꾸기')
  await choose(page, '메모')
  await press(page, /^메모 추가/)
  await write(page, '수영을 좋아했다', '추가하기')
  await read(page, '수영을 좋아했다')

  await page.route(/self-personas/, route => route.abort())
  await glimpse(page, '저장하지 못했어요', () => press(page, '저장하기'))
  await page.unroute(/self-personas/)
  // Nothing is typed again, so name and note have to have outlived the failed try.
  await glimpse(page, '저장했어요', () => press(page, '저장하기'))
  expect(await past()).toMatchObject({ kind: 'past', label: '어린 민수', notes: ['수영을 좋아했다'] })

  await press(page, '더보기')
  await press(page, '삭제하기')
  await read(page, '어린 민수를 지울까요?')
  await press(page, '삭제')
  await page.waitForURL(/\/people$/)
  await read(page, '어린 시절의 나를 만나 보세요')
  expect(await past()).toBeUndefined()
})
