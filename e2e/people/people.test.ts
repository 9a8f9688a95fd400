/*
 * Runs the people tab through its gestures, its menus and a whole acquaintance between two
 * members. Most of the setup goes through the API, and openPeople hands back a page on which the
 * member's own card is already drawn, so that later measurements hold. Messages that soon vanish
 * are caught with glimpse, which is given the action that causes them. The last test keeps two
 * phones open side by side, where an action on one has to show up on the other, and checks
 * balances, mailbox and lists on the server.
 */
import type { Page } from 'playwright-core'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { app, glimpse, pointAt, press, read, writeInEditor } from '@/e2e/browser'
import { balance, mailbox, personOf, send } from '@/server/testMembers'

/**
 * A card's label begins with the name and a comma, and the comma keeps 사람5 apart from 사람59.
 */
const card = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name},`) })
const gone = (page: Page, name: string) => card(page, name).waitFor({ state: 'detached' })

/** The people tab of someone who knows these people, with nothing else to be asked today. */
async function openPeople(phone: string, people: object[], pathFor: (lastId: string) => string = () => '/people') {
  const user = await app.member(phone, '김하늘')
  let lastId = ''
  // Awaited in turn, so lastId belongs to the last person given and pathFor can lead to them.
  for (const person of people) lastId = (await personOf(user, person)).id
  await user.call('POST', '/memos/dismiss', {})
  const page = await app.newPhone(pathFor(lastId), user.session)
  // The user's own selves come with the service's switches, which may answer last, and push everyone else down.
  await card(page, '김하늘').waitFor()
  return { user, page }
}

async function swipe(page: Page, name: string) {
  // The pointer is brought to the card before the box is read, since the drag starts from measured
  // coordinates that do not follow a card that moves later.
  await pointAt(card(page, name))
  const box = await card(page, name).boundingBox()
  if (!box) throw new Error(`${name} is not on the screen`)
  // The drag begins in the middle of the card and ends 200 pixels to the left at the same height,
  // so it is purely sideways.
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  await page.mouse.down()
  await page.mouse.move(x - 200, y, { steps: 8 })
  await page.mouse.up()
}
const openMenu = (page: Page, name: string) => card(page, name).click({ button: 'right' })

test('holding the pictures of a card opens its menu, and a tap its album', async () => {
  const { page } = await openPeople('01011110099', [{ name: '민수', relation: '친구', gallery: ['/uploads/a.jpg'] }])
  await pointAt(page.getByRole('button', { name: '민수 앨범 보기' }))
  // The button stays down until the menu shows; releasing it earlier would make this a tap, which
  // opens the album.
  await page.mouse.down()
  await page.getByRole('button', { name: '상단 고정' }).waitFor()
  await page.mouse.up()
  await glimpse(page, '맨 위에 고정했어요', () => press(page, '상단 고정'))
  // Letting go after the hold must not count as a tap as well, so the address is still that of the
  // list.
  expect(new URL(page.url()).pathname).toBe('/people')

  await press(page, '민수 앨범 보기')
  await page.waitForURL(/tab=album/)
})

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
  // Both cards have been swiped by now, yet one pin button is left: opening 지영's side closes 민수's.
  await page.waitForFunction(() => document.querySelectorAll('[aria-label="상단 고정"]').length === 1)
  await glimpse(page, '맨 위에 고정했어요', () => press(page, '상단 고정'))
  await read(page, '고정')
  expect(new URL(page.url()).pathname).toBe('/people')

  // Without a network the next two changes have to fail aloud, and the cards have to stay as they
  // were.
  await page.context().setOffline(true)
  await openMenu(page, '지영')
  await glimpse(page, '고정을 바꾸지 못했어요', () => press(page, '고정 해제'))
  await app.wait(0.4)
  // Looked at after a short wait, so that a success message which came late would be counted.
  expect(await page.getByText('고정을 풀었어요').count()).toBe(0)
  await openMenu(page, '민수')
  await press(page, '삭제')
  await glimpse(page, '삭제하지 못했어요', () => press(page, '삭제'))
  // The card of 민수 has to be there again after the failed deletion.
  await card(page, '민수').waitFor()
  await page.context().setOffline(false)

  await openMenu(page, '민수')
  await press(page, '차단')
  await read(page, '민수님이 보내는 편지를 더 이상 받지 않을까요?')
  await glimpse(page, '차단했어요', () => press(page, '차단'))
  await openMenu(page, '민수')
  await press(page, '차단 해제')
  // The question is cancelled, so 민수 is still blocked when he is deleted below.
  await press(page, '취소')

  await swipe(page, '서연')
  await glimpse(page, '나만 보기로 가렸어요', () => press(page, '나만 보기'))
  await gone(page, '서연')

  await openMenu(page, '민수')
  await press(page, '삭제')
  await glimpse(page, '인연에서 삭제했어요', () => press(page, '삭제'))
  await gone(page, '민수')
  const { recipients } = (await user.call('GET', '/recipients')).body
  // One entry is expected, so the hidden 서연 and the deleted 민수 have to be missing, and 지영 has to
  // have kept the pin that could not be removed offline.
  expect(recipients).toMatchObject([{ name: '지영', pinnedAt: expect.any(String) }])
})

test('a long list knows its length before it is drawn, and leads to someone at its end', async () => {
  const relations = ['아들', '강아지', '친구', '어머니', '동료', '은사님']
  // The six relations repeat, so 사람0 and 사람6 are both 아들, and 사람59 gets index 59 % 6 = 5, 은사님.
  const people = Array.from({ length: 60 }, (_, i) => ({ name: `사람${i}`, relation: relations[i % relations.length] }))
  const { page } = await openPeople('01011110002', people, id => `/people?focus=${id}`)
  await read(page, '인연')
  const length = () =>
    card(page, '김하늘').evaluate(first => {
      let list: Element | null = first
      while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement
      // The room for the header is a guess until that has been measured.
      const content = list?.firstElementChild
      // The top padding is taken off, so what is compared is the height of the list itself and a
      // header measured later does not change it.
      return content && content.clientHeight - parseFloat(getComputedStyle(content).paddingTop)
    })
  // Measured before the last card is awaited. If the height grew while cards were drawn, the place
  // to scroll to would shift with it.
  const before = await length()
  await card(page, '사람59').waitFor()
  await page.waitForFunction(() => {
    const box = document.querySelector('[aria-label^="사람59,"]')?.getBoundingClientRect()
    // The whole card has to be inside the window, not merely in the document.
    return box && box.top > 0 && box.bottom < innerHeight
  })
  expect(await length()).toBe(before)
})

test('two people meet by an invitation, write to each other and part', async () => {
  const minjun = await app.member('01011110003', '민준')
  await app.wait(60)
  const jisu = await app.member('01011110004', '지수')
  // Dismissed for both, so that no memo question lies over the screens that follow.
  for (const { call } of [minjun, jisu]) await call('POST', '/memos/dismiss', {})

  const his = await app.newPhone('/people', minjun.session)
  await press(his, '소중한 사람 추가')
  await press(his, /^초대하기/)
  const invitation = await his.getByText('벨루로 편지 주고받을래요?').innerText()
  await his.keyboard.press('Escape')

  // The address is cut out of the invitation's text and reduced to its path, which her phone opens
  // on the same app.
  const hers = await app.newPhone(new URL(invitation.match(/http\S+/)?.[0] ?? '').pathname, jisu.session)
  await hers.getByRole('link', { name: '브라우저에서 이어 가기' }).click()
  await read(hers, '민준님이\n편지를 주고받자고 해요')
  await glimpse(hers, '민준님을 인연으로 추가했어요', () => press(hers, '인연으로 추가'))

  // His phone was not reloaded: the news of her acceptance has to reach the page that is already
  // open.
  await press(his, /지수님이 초대를 받아들였어요/)
  await press(his, '인연으로 추가하기')
  // He has to say who she is to him himself, as accepting an invitation gives no relation.
  for (const name of ['친구', '여자']) await his.getByRole('radio', { name, exact: true }).click()
  await press(his, '추가하기')
  await card(his, '지수').click()
  await glimpse(his, '환영 인사를 보냈어요', () => press(his, /환영 인사 보내기$/))

  await press(hers, /민준님이 환영 인사를 보냈어요/)
  await press(hers, '민준이에게 편지 쓰기')
  await writeInEditor(hers, '제목', '반가워')
  await writeInEditor(hers, '내용', '초대해 줘서 고마워')
  await press(hers, '다음')
  await press(hers, '지금 보내기')
  await press(hers, '그냥 보내기')
  // The letter is awaited on his phone before the balances are read, so her sending is over by
  // then.
  await his.getByRole('button', { name: /에 받음 반가워/ }).waitFor()
  // He ends with 200, and she with 150 less the price of the one letter that she has written so
  // far.
  expect([await balance(minjun), await balance(jisu)]).toEqual([100 + 100, 100 + 50 - LETTER_SEND_COST_ML])

  const menu = async (page: Page, entry: string) => {
    await app.wait(5) // Notifications lie over the button that long.
    await press(page, '더보기')
    await press(page, entry)
  }
  const write = async (title: string) => {
    // Her list is read anew for each letter, and its first entry is 민준, the one person she knows.
    const [person] = (await jisu.call('GET', '/recipients')).body.recipients
    await send(jisu, [person], { title })
  }
  await menu(his, '지수가 보내는 편지 차단하기')
  await read(his, '지수님이 보내는 편지를 더 이상 받지 않을까요?')
  await glimpse(his, '차단했어요', () => press(his, '차단'))
  // Sent while he blocks her. The call goes through, but the count below shows that the letter
  // does not reach him.
  await write('혹시 받았어?')
  await menu(his, '지수가 보내는 편지 차단 해제하기')
  await glimpse(his, '차단을 해제했어요', () => press(his, '해제'))
  await write('다시 쓸게')
  await his.getByRole('button', { name: /다시 쓸게/ }).waitFor()
  // She has written three letters. The one from the time of the block must not turn up once it is
  // lifted, which leaves two.
  expect(await mailbox(minjun)).toHaveLength(2)

  await menu(his, '지수는 나만 보기')
  await gone(his, '지수')
  await his.getByRole('tab', { name: '나', exact: true }).click()
  await press(his, '설정')
  await press(his, /^나만 보기/)
  await his.getByRole('switch', { name: '가려 둔 사람이나 편지보기' }).click()
  // Showing what is hidden asks for a check first, and this button passes it.
  await press(his, '성공')
  await read(his, '가려 둔 사람 1명')
  // The way back uses the app's own buttons, so the page is not loaded anew between showing the
  // hidden people and opening her card.
  await press(his, '설정으로 뒤로가기')
  await press(his, '나로 뒤로가기')
  await his.getByRole('tab', { name: '인연', exact: true }).click()
  await card(his, '지수').click()
  await glimpse(his, '나만 보기를 풀었어요', () => menu(his, '지수는 나만 보기 풀기'))

  await menu(his, '지수와의 인연 삭제하기')
  await read(his, '지수님을 목록에서 지울까요?')
  await glimpse(his, '인연에서 삭제했어요', () => press(his, '삭제'))
  await gone(his, '지수')
  // Deleting is one-sided: she still has him, and still as linked.
  expect((await jisu.call('GET', '/recipients')).body.recipients).toMatchObject([{ name: '민준', linked: true }])
})
