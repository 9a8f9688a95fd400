/*
 * Works through the people tab with a mouse: cards are swiped or right-clicked to pin, hide, block
 * and delete, and a long list is opened at its last person. openPeople makes the member and the
 * people through the API and opens the page with that member's session; the helpers below then
 * find a card by the start of its label. The first test ends by asking the server what is left, so
 * a message on the screen is not enough to pass.
 */
import type { Page } from 'playwright-core'
import { personOf } from '../server/testMembers'
import { app, press, read } from './browser'

/**
 * The comma ends the name, so 사람5 does not also match the card of 사람59.
 */
const card = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name},`) })
const gone = (page: Page, name: string) => card(page, name).waitFor({ state: 'detached' })

/** The people tab of someone who knows these people, with nothing else to be asked today. */
async function openPeople(phone: string, people: object[], pathFor: (lastId: string) => string = () => '/people') {
  const user = await app.member(phone, '김하늘')
  let lastId = ''
  // The people are made one after another, which makes lastId the id of the last in the array.
  for (const person of people) lastId = (await personOf(user, person)).id
  await user.call('POST', '/memos/dismiss', {})
  return { user, page: await app.newPhone(pathFor(lastId), user.session) }
}

async function swipe(page: Page, name: string) {
  // Hovering scrolls the card into view and waits until it is still, so the box measured next is
  // where the mouse goes down.
  await card(page, name).hover()
  const box = await card(page, name).boundingBox()
  if (!box) throw new Error(`${name} is not on the screen`)
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  await page.mouse.down()
  // Eight steps send moves along the way, as a drag does, instead of one jump of 200 pixels.
  await page.mouse.move(x - 200, y, { steps: 8 })
  await page.mouse.up()
}
const openMenu = (page: Page, name: string) => card(page, name).click({ button: 'right' })

test('someone is pinned, hidden, blocked and deleted without opening their page', async () => {
  const people = [
    { name: '민수', relation: '친구', phone: '01022223333' },
    { name: '지영', relation: '딸', phone: '01022224444' },
    { name: '서연', relation: '동료' },
  ]
  const { page, user } = await openPeople('01011110001', people)

  await swipe(page, '민수')
  await page.getByRole('button', { name: '상단 고정' }).waitFor()
  await swipe(page, '지영')
  // Swiping the second card has to close the first, so just one pin button may be left.
  await page.waitForFunction(() => document.querySelectorAll('[aria-label="상단 고정"]').length === 1)
  await press(page, '상단 고정')
  await read(page, '맨 위에 고정했어요')
  await read(page, '고정')
  expect(new URL(page.url()).pathname).toBe('/people')

  await page.context().setOffline(true)
  await openMenu(page, '지영')
  await press(page, '고정 해제')
  await read(page, '고정을 바꾸지 못했어요')
  // The wait gives a late success message time to appear, because count() does not wait.
  await app.wait(0.4)
  expect(await page.getByText('고정을 풀었어요').count()).toBe(0)
  await openMenu(page, '민수')
  await press(page, '삭제')
  // The first press picks the menu entry, the second answers the question that follows.
  await press(page, '삭제')
  await read(page, '삭제하지 못했어요')
  await card(page, '민수').waitFor()
  await page.context().setOffline(false)

  await openMenu(page, '민수')
  await press(page, '차단')
  await read(page, '민수님이 보내는 편지를 더 이상 받지 않을까요?')
  await press(page, '차단')
  await read(page, '차단했어요')
  await openMenu(page, '민수')
  await press(page, '차단 해제')
  // Cancelling leaves the block as it was.
  await press(page, '취소')

  await swipe(page, '서연')
  await press(page, '나만 보기')
  await read(page, '나만 보기로 가렸어요')
  await gone(page, '서연')

  await openMenu(page, '민수')
  await press(page, '삭제')
  await press(page, '삭제')
  await read(page, '인연에서 삭제했어요')
  await gone(page, '민수')
  const { recipients } = (await user.call('GET', '/recipients')).body
  // The array has to match in length too, so this also proves that 민수 is deleted and 서연 is left
  // out.
  expect(recipients).toMatchObject([{ name: '지영', pinnedAt: expect.any(String) }])
})

test('a long list knows its length before it is drawn, and leads to someone at its end', async () => {
  const relations = ['아들', '강아지', '친구', '어머니', '동료', '은사님']
  const people = Array.from({ length: 60 }, (_, i) => ({ name: `사람${i}`, relation: relations[i % relations.length] }))
  const { page } = await openPeople('01011110002', people, id => `/people?focus=${id}`)
  await read(page, '인연')
  const length = () =>
    card(page, '김하늘').evaluate(first => {
      let list: Element | null = first
      // Climbs from the first card to the nearest ancestor that scrolls, whose scrollHeight covers
      // the cards out of sight as well.
      while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement
      return list?.scrollHeight
    })
  const before = await length()
  await card(page, '사람59').waitFor()
  // Being in the page is not enough: the card has to lie wholly between the top and bottom edges
  // of the window.
  await page.waitForFunction(() => {
    const box = document.querySelector('[aria-label^="사람59,"]')?.getBoundingClientRect()
    return box && box.top > 0 && box.bottom < innerHeight
  })
  expect(await length()).toBe(before)
})
