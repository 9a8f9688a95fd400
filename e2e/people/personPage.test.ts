/*
 * Covers the page on which a person is added or edited: saving that fails whole or in part,
 * leaving with unsaved changes, going back through history, and the tabs for album, notes and
 * letters. The tests fill in the page by its buttons and sheets, cut off chosen requests with
 * page.route, and then read the recipients from the server to see what was truly saved. Each test
 * signs in a member of its own, so the lists start empty and do not mix.
 */
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { app, atHome, glimpse, openLink, read } from '@/e2e/browser'
import { personOf, send } from '@/server/testMembers'

const CLIP = 'server/studio/practice-narration.mp4'
/**
 * A real PNG is encoded here, because the browser has to be able to show the picture that is
 * picked.
 */
const tealPhoto = () =>
  sharp({ create: { width: 80, height: 60, channels: 3, background: 'teal' } })
    .png()
    .toBuffer()

// A sheet comes after the page that it lies on.
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click()
const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click()
const write = async (page: Page, field: RegExp, text: string) => {
  await press(page, field)
  await page.getByRole('textbox').fill(text)
  await press(page, '확인')
  // The sheet has to be gone before the next field is opened, or its text box could be the one
  // that is filled next.
  await page.getByRole('textbox').waitFor({ state: 'detached' })
}

test('someone is added; what was typed outlives a failed save, and a photo that is lost is told', async () => {
  const minsu = await app.member('01012340001', '민수')
  const people = async () => (await minsu.call('GET', '/recipients')).body.recipients
  const page = await app.newPhone('/people/add', minsu.session)
  // One character above the limit of 200, so the save is turned down with a message and the name
  // is typed again below.
  await write(page, /^이름[ ,]/, '지'.repeat(201))
  // 동생 and 여자 are chosen apart and come back from the server as the one relation 여동생.
  await choose(page, '동생')
  await choose(page, '여자')
  await write(page, /^휴대폰번호[ ,]/, '+82 10-3333-4444')
  await press(page, '추가하기')
  await read(page, '이름은 200자까지 쓸 수 있어요.')
  await press(page, '확인')
  await write(page, /^이름[ ,]/, '지수')

  await press(page, '프로필 바꾸기')
  // The wait for the chooser begins before the press that opens it, and is awaited only
  // afterwards.
  const picking = page.waitForEvent('filechooser')
  await press(page, '앨범에서 사진 선택')
  await (await picking).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: await tealPhoto() })
  await press(page, '완료')

  // Both kinds of request are cut off, so neither the person nor the photo can get through.
  await page.route(/\/api\/(recipients|uploads)/, route => route.abort())
  await press(page, '추가하기')
  await read(page, '저장에 실패했어요')
  await press(page, '확인')
  // The route has to go before the second try, which starts from the same page without anything
  // being typed again.
  await page.unroute(/\/api\/(recipients|uploads)/)
  expect(await people()).toEqual([])

  // This time only uploads are refused. The person is saved all the same, and the photo is
  // reported as lost.
  await page.route(/\/api\/uploads/, route => route.fulfill({ status: 400 }))
  await glimpse(page, '사진·영상 1개를 올리지 못했어요', () => press(page, '추가하기'))
  await page.getByRole('button', { name: /^지수, 여동생/ }).waitFor()
  // The number typed as +82 10-3333-4444 is kept as 01033334444, and avatarUrl is null because the
  // upload was refused.
  expect(await people()).toMatchObject([{ name: '지수', relation: '여동생', phone: '01033334444', avatarUrl: null }])
})

test('the browser’s own back button asks before it drops changes', async () => {
  const minsu = await app.member('01012340002', '민수')
  await minsu.call('POST', '/memos/dismiss', {}) // nothing else is to be asked
  await minsu.call('POST', '/recipients', { name: '지수', relation: '친구' })
  const tone = async () => (await minsu.call('GET', '/recipients')).body.recipients[0].tone
  const page = await app.newPhone('/people', minsu.session)
  // Called inside the page, so the test does not wait for a navigation that the question may hold
  // up.
  const goBack = () => page.evaluate(() => history.back())
  const open = async () => {
    await page.getByRole('button', { name: /^지수, 친구/ }).click()
    await page.getByRole('tab', { name: '소개' }).click()
    await choose(page, '습니다체')
  }

  await open()
  await goBack()
  await press(page, '저장 안 함')
  await page.waitForURL(/\/people$/)
  // The tone was never set, so dropping the change leaves it undefined rather than at some
  // default.
  expect(await tone()).toBeUndefined()

  // The choice is made once more, since the first one was thrown away.
  await open()
  await goBack()
  await read(page, '수정한 내용을 저장할까요?')
  await press(page, '저장하기')
  await page.waitForURL(/\/people$/)
  expect(await tone()).toBe('formal')
})

test('a page is as it was left, also when a busy browser takes a while to go back to it', async () => {
  const minsu = await app.member('01012340009', '민수')
  const { recipient } = (await minsu.call('POST', '/recipients', { name: '지수', relation: '친구' })).body
  const page = await app.newPhone('/', minsu.session)
  await atHome(page, '민수님')
  await openLink(page, `/people/add?id=${recipient.id}&tab=basic`)
  // Chosen but not saved, so it lives in the page alone and shows later whether that page was
  // kept.
  await choose(page, '배우자')
  await openLink(page, '/settings/stationery')
  await page.waitForURL('**/settings/stationery')
  await page.evaluate(() => {
    // The app soon gives up waiting, and notes where it is. A browser that goes back in that very moment drops one of the two.
    const { go, replaceState } = history
    // Replaces history.go with one that does not move yet. It waits for the app's next
    // replaceState, lets that through, and goes back a second later, so the two do not fall into
    // the same moment.
    history.go = steps => {
      history.replaceState = (...entry) => {
        // The real method is put back before it is used, so the detour serves a single call and
        // does not call itself.
        history.replaceState = replaceState
        history.replaceState(...entry)
        setTimeout(() => go.call(history, steps), 1000)
      }
    }
    // The mark on the body tells the test when the browser has really gone back, which the delay
    // puts off by a second.
    addEventListener('popstate', () => document.body.classList.add('is-back'))
  })
  await press(page, '나로 뒤로가기')
  await page.locator('.is-back').waitFor()
  // Found only if 배우자 is still the checked choice.
  await page.getByRole('radio', { name: '배우자', exact: true, checked: true }).click() // no question lies above it
})

test('a browser asks before it drops changes; a page loaded anew still has somewhere to go', async () => {
  const minsu = await app.member('01012340004', '민수')
  await minsu.call('POST', '/memos/dismiss', {})
  const { body } = await minsu.call('POST', '/recipients', { name: '지수', relation: '친구' })
  const page = await app.newPhone(`/people/add?id=${body.recipient.id}&vp=1`, minsu.session)
  await choose(page, '습니다체')
  const asked = page.waitForEvent('dialog')
  // Not awaited yet: the reload hangs on the browser's question, and the line below has to accept
  // that first.
  const loaded = page.reload()
  await (await asked).accept()
  await loaded
  // The reload dropped 습니다체, so another tone is chosen, and the server ends with soft instead of
  // formal.
  await choose(page, '해요체')
  await press(page, '저장하기')
  await page.waitForURL(/\/people$/)
  expect((await minsu.call('GET', '/recipients')).body.recipients).toMatchObject([{ tone: 'soft' }])
})

test('on a narrow phone the tab that a page opens with is in full view', async () => {
  const minsu = await app.member('01012340008', '민수')
  const { id } = await personOf(minsu, { name: '지수' })
  const page = await app.newPhone('/people', minsu.session)
  await page.setViewportSize({ width: 360, height: 780 })
  await app.open(page, `/people/add?id=${id}`)
  const tab = await page.getByRole('tab', { name: '소개', selected: true }).elementHandle()
  // With a width of 360 the tab's right edge has to be left of 350, so it is neither cut off nor
  // touching the edge.
  await page.waitForFunction(tab => tab && tab.getBoundingClientRect().right < innerWidth - 10, tab)
})

test('links from one person to the next leave alone what is being typed', async () => {
  const minsu = await app.member('01012340007', '민수')
  const [jisu, jiyeong] = [await personOf(minsu, { name: '지수' }), await personOf(minsu, { name: '지영' })]
  const page = await app.newPhone('/people/add', minsu.session)
  const shows = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor()
  // Typed into the form for a new person and not saved; the test ends by finding it there again.
  await write(page, /^이름[ ,]/, '서연')
  await openLink(page, `/people/add?id=${jisu.id}`)
  await shows('지수')
  await openLink(page, `/people/add?id=${jiyeong.id}`)
  await shows('지영')
  // Two steps back undo the two links: from 지영 to 지수, and from there to the form with 서연.
  await page.goBack()
  await shows('지수')
  await page.goBack()
  await page.getByRole('button', { name: /^이름 .*서연/ }).waitFor()
})

test('a note and an album are saved together, and a photo of it that is lost is told', async () => {
  const minsu = await app.member('01012340003', '민수')
  const { body } = await minsu.call('POST', '/recipients', { name: '지수', relation: '친구', notes: ['차'] })
  const page = await app.newPhone(`/people/add?id=${body.recipient.id}&tab=album`, minsu.session)
  const picking = page.waitForEvent('filechooser')
  await press(page, '사진·영상 추가')
  const chooser = await picking
  // Two of the four files cannot be shown: the heic holds plain text and the cut clip stops after
  // 1000 bytes. They are reported, and the other two are still taken.
  await glimpse(page, '사진이나 영상을 불러오지 못했어요', async () =>
    chooser.setFiles([
      { name: 'a.png', mimeType: 'image/png', buffer: await tealPhoto() },
      { name: 'iphone.heic', mimeType: 'image/heic', buffer: Buffer.from('which browsers can not show') },
      { name: 'cut-short.mp4', mimeType: 'video/mp4', buffer: readFileSync(CLIP).subarray(0, 1000) },
      { name: 'clip', mimeType: 'video/mp4', buffer: readFileSync(CLIP) },
    ]),
  )
  // The picture comes first and the whole clip second, so the two broken files left no gap in the
  // count.
  await page.getByRole('button', { name: '2번째 동영상' }).waitFor()

  await page.getByRole('tab', { name: '메모' }).click()
  await press(page, /^메모 추가/)
  await page.getByRole('textbox').fill(' 커피를   좋아함 ')
  await press(page, '추가하기')
  // Spaces at the ends are removed and those between the words shrink to one.
  await read(page, '커피를 좋아함')

  // Only the PNG's upload is refused, so the clip beside it and the new note still have to be
  // saved.
  await page.route(/\/api\/uploads\?ext=png/, route => route.fulfill({ status: 400 }))
  await glimpse(page, '사진·영상 1개를 올리지 못했어요', () => press(page, '저장하기'))
  const [saved] = (await minsu.call('GET', '/recipients')).body.recipients
  // The new note stands before the old 차, and the gallery holds the clip alone.
  expect(saved).toMatchObject({ notes: ['커피를 좋아함', '차'], gallery: [expect.stringMatching(/\.mp4$/)] })
})

test('a person’s letters, memories and menu are on their page; changes to someone who is then hidden are saved', async () => {
  const minsu = await app.member('01012340005', '민수')
  const jiyeong = await app.member('01012340006', '지영')
  await minsu.call('POST', '/memos/dismiss', {})
  const friend = await personOf(minsu, { name: '지영', phone: '01012340006' })
  const memories = async () => (await minsu.call('GET', `/recipients/${friend.id}/letter-memory`)).body.memories
  // The memory that is edited below starts with the words of this letter.
  await send(minsu, [friend], { body: '요즘 수영을 배우기 시작했다고 들었어. 정말 대단하다.', bodyHandEdited: true })
  await send(jiyeong, [await personOf(jiyeong, { name: '민수', phone: '01012340005' })], { title: '답장' })
  await app.wait(60)

  const page = await app.newPhone('/people', minsu.session)
  const open = () => page.getByRole('button', { name: /^지영, 친구/ }).click()
  const showTab = (name: string) => page.getByRole('tab', { name }).click()
  await open()
  await press(page, /답장/)
  await page.waitForURL(/\/memorial\//)
  await page.goBack()
  // The arrow keys go from tab to tab.
  for (const name of ['편지', '말투', '메모']) await page.getByRole('tab', { name }).press('ArrowRight')
  // Pressing the remembered sentence opens it for editing, and the change reaches the server with
  // 저장하기.
  await press(page, /^요즘 수영/)
  await page.getByRole('textbox').fill('수영을 배운다')
  await press(page, '고치기')
  await press(page, '저장하기')
  await page.waitForURL(/\/people$/)
  expect(await memories()).toMatchObject([{ text: '수영을 배운다' }])

  await open()
  await showTab('소개')
  await choose(page, '습니다체')
  // Hiding is chosen while the new tone is still unsaved, so the question about saving comes first
  // and the check after it.
  await press(page, '더보기')
  await press(page, '지영이는 나만 보기')
  await read(page, '수정한 내용을 저장할까요?')
  await press(page, '저장하기')
  await press(page, '성공')
  await page.waitForURL(/\/people$/)
  // A hidden person is listed for a request that carries the token from unlocking, so it is
  // fetched before looking.
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  const { recipients } = (await minsu.call('GET', '/recipients', undefined, { 'X-Private-View': token })).body
  // Both have to have arrived: the tone that was saved on the way and the hiding itself.
  expect(recipients).toMatchObject([{ name: '지영', tone: 'formal', isPrivate: true }])
})
