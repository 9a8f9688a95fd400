import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { encodeHandwritten } from '@/formats/handwritten/document'
import { removeAccount } from '@/server/account/accounts'
import { linkTo, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { attachmentOf, letters, member, personOf, save, send } from '@/server/testMembers'
import { letterFace } from './letter/letterFace'
import type { LetterLook } from './letter/linkLetter'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const page = async (url: string) => {
  const answer = await fetch(url)
  return { status: answer.status, type: answer.headers.get('content-type'), text: await answer.text() }
}

test('a letter’s page shows its text as text, whose links lead on', async () => {
  const minsu = await member(service, '01011112222', '<b>민수</b>')
  const friend = await personOf(minsu, { name: '지영', phone: '01033334444' })
  const script = '<script>alert("x")</script>'
  const address = 'https://sea.test/?a="><b>'
  const { message } = (
    await send(minsu, [friend], { title: `${script}&`, body: `${script}\n둘째 줄 ${address} (${address})` })
  ).body
  const { url, text } = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body
  expect(text).toContain(url)
  // Under another name for this machine the browser would not be signed in.
  expect(url.startsWith(service.address)).toBe(true)
  // That in the text message is its receiver's own.
  expect(service.service.outbox.latest().some(({ data }) => data.text.endsWith(url))).toBe(false)

  const shown = await page(url)
  expect(shown).toMatchObject({ status: 200, type: 'text/html; charset=utf-8' })
  expect(shown.text).not.toContain('<script')
  expect(shown.text).not.toContain('<b>민수')
  expect(shown.text).toContain(
    '&lt;script&gt;alert(&quot;x&quot;)&lt;/script&gt;\n둘째 줄 <a href="https://sea.test/?a=&quot;&gt;&lt;b&gt;">https',
  )
  expect(shown.text.match(/href="https:/g)).toHaveLength(1)
})

test('a letter’s page shows its pictures, and no title that nobody has written', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const friend = await personOf(minsu, { name: '지영', phone: '01033334444' })
  const photo = await attachmentOf(service, minsu, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  const shownAs = async (fields: object) => {
    await send(minsu, [friend], fields)
    const sms = service.service.outbox.latest().find(({ channel }) => channel === 'sms')
    return (await page(`${sms?.data.text.match(/http\S+/)?.[0]}`)).text
  }
  const untitled = await shownAs({ title: '제목 없음', stationery: 'aged', attachments: [photo] })
  expect(untitled).toContain('<title>민수님의 편지</title>')
  expect(untitled).not.toContain('제목 없음')
  expect(untitled).toContain(`src="/api${photo.url}"`)
  const [{ id }] = await letters(minsu)
  expect((await minsu.call('POST', `/messages/${id}/share-link`)).body.text).toMatch(/^민수가 쓴 편지\nhttp/)
  // The one script may run, and lays the paper.
  const [, script = ''] = untitled.match(/<script>(.*)<\/script>/s) ?? []
  expect(script).toContain('/api/paper/')
  const art = await page(`${service.address}/api/paper/aged?seed=a&width=400&height=600&mode=dark`)
  expect(art).toMatchObject({ status: 200, type: 'image/svg+xml' })

  const postcard = await shownAs({ postcard: { place: '"><b>속초' }, attachments: [photo] })
  expect(postcard).toContain('&quot;&gt;&lt;b&gt;속초')
  expect(await shownAs({ card: { event: 'parents', art: 'carnation' } })).toContain('aria-label="어버이날 카드"')
  const strokes = ['#1A1D21', '#FFFFFF', '#FFFF00'].map(c => ({ c, w: 3, s: [1, 2, 30, 40] }))
  const handwritten = await shownAs({ body: encodeHandwritten({ v: 1, r: 1.3, pages: [{ strokes }] }) })
  expect(handwritten).toContain('손글씨 편지 1쪽')
  // White ink would leave an empty sheet.
  expect(handwritten.match(/(?<=fill="none" stroke=")[^"]+(?=" stroke-width="3")/g)).toEqual([
    'currentColor',
    'currentColor',
    '#FFFF00',
  ])
  const sealed = await shownAs({ title: '봉인된 편지', body: 'seal1:c2VjcmV0' })
  expect(sealed).toContain('봉인된 편지예요')
  expect(sealed).not.toContain('c2VjcmV0')
})

test('the page of a sealed letter that somebody has left behind speaks of them as the rest of the page does', () => {
  const letter = { senderName: '김철수', body: 'seal1:c2VjcmV0', isLeftBehind: true } as LinkLetterData
  const { text } = letterFace(letter, {} as LetterLook)
  expect(text).toContain('김철수님께서 남기신 봉인 코드')
  expect(text).not.toMatch(/요</)
})

test('a letter’s page opens until there is no letter, also for a writer without a name', async () => {
  const minsu = await service.signIn('01011112222')
  const { message } = (await save(minsu, [])).body
  const { url } = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body
  expect((await page(url)).text).toContain('지인님이 쓴 편지예요')
  await minsu.call('DELETE', `/messages/${message.id}`)
  for (const path of [url, `${url}x`]) {
    expect(await page(path)).toMatchObject({ status: 404, type: 'text/html; charset=utf-8' })
    expect((await page(`${path}/data`)).status).toBe(404)
  }
})

test('a letter’s page names its writer, also where one of its receivers is blocked', async () => {
  const minsu = await member(service, '01011112222', '민수')
  await member(service, '01033334444', '지영')
  const friend = await personOf(minsu, { name: '지영', phone: '01033334444' })
  await minsu.call('POST', '/blocks', { phone: '01033334444', name: '지영' })
  const { message } = (await send(minsu, [friend])).body
  const { url } = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body
  expect((await page(url)).text).toContain('민수님')
})

test('the link that a parent gets says for which child the letter is, and one that is given out speaks to anybody', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const child = await personOf(minsu, { name: '정도윤', phone: '01033334444', birthdate: '2020-05-05' })
  const { message } = (await send(minsu, [child])).body
  const { url } = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body
  const [sent, givenOut] = [await page(linkTo(service, '01033334444', 'l')), await page(url)]
  expect(sent.text).toContain('민수님이 도윤이에게 보낸 편지가 도착했어요')
  expect(sent.text).toContain('만 14세부터는 편지를 받은 번호나')
  expect(givenOut.text).toContain('민수님이 쓴 편지예요')
  expect(givenOut.text).not.toMatch(/도윤|답장/)
})

test.each([
  ['우리 서준이♥', '우리 서준이♥에게'],
  ['콩콩이 2호', '콩콩이 2호에게'],
  ['계좌가 정지되었습니다 bank.test/x', '아이에게'],
])('a text to the parent of %s says that the letter is for %s', async (name, to) => {
  const minsu = await member(service, '01011112222', '민수')
  await send(minsu, [await personOf(minsu, { name, phone: '01033334444', birthdate: '2020-05-05' })])
  expect(textsTo(service, '01033334444')[0]).toContain(`민수님이 ${to} 편지를 보냈어요`)
})

test('the link of a yearly letter opens the one that it tells of', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const friend = await personOf(minsu, { name: '지영', phone: '01033334444' })
  const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 2, deferIfAlive: false }
  const { message } = (await save(minsu, [friend], { title: '첫해', ...yearly })).body
  await service.wait(86_400)
  await minsu.call('PATCH', `/messages/${message.id}`, { title: '둘째 해' })
  await service.wait(365 * 86_400)
  const [url] =
    service.service.outbox
      .latest()
      .find(({ channel }) => channel === 'sms')
      ?.data.text.match(/http\S+/) ?? []
  expect((await page(`${url}`)).text).toContain('둘째 해')
  const jiyeong = await service.signIn('01033334444')
  const { id } = (await jiyeong.call('GET', `/memorials/by-link/${url?.split('/').at(-1)}`)).body
  expect((await jiyeong.call('GET', `/memorials/${id}`)).body.memorial.title).toBe('둘째 해')
})

test('the bottle above a page loads without a sign-in', async () => {
  const [, path] = (await page(`${service.address}/api/download/`)).text.match(/<img src="(.*?)"/) ?? []
  expect(await page(service.address + path)).toMatchObject({ status: 200, type: 'image/png' })
})

test('an invitation opens in a browser until its sender is gone', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const { code, text } = (await minsu.call('GET', '/me/invite-link')).body
  const [url] = text.match(/http\S+/)
  expect(url.endsWith(`/i/${code}`)).toBe(true)
  const { text: shown } = await page(url)
  for (const address of [`talvo://invite/${code}`, `/invite/${code}`]) expect(shown).toContain(`href="${address}"`)
  service.service.db.run('update users set withdrawnAt = ?', service.now().toISOString())
  expect((await page(url)).status).toBe(404)
})

test('the legal pages can be read without an account, and say that they are no final texts', async () => {
  for (const name of ['terms', 'privacy']) {
    const { status, text } = await page(`${service.address}/api/${name}`)
    expect(status).toBe(200)
    expect(text).toContain('아직 정식 문서가 아니에요')
  }
})

test('the page that somebody was sent says what came along and is heard only in the app', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const friend = await personOf(minsu, { name: '지영', phone: '01033334444' })
  const voice = { ...(await attachmentOf(service, minsu, 'server/studio/practice-narration.mp4')), type: 'audio' }
  const { message } = (await send(minsu, [friend], { attachments: [{ ...voice, duration: 12 }] })).body
  expect((await page(linkTo(service, '01033334444', 'l'))).text).toContain('목소리도 함께 왔어요')
  const { url } = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body
  expect((await page(url)).text).not.toContain('목소리')
})

test('whoever has no account refuses a writer by the link that they were sent, and finds them blocked later', async () => {
  const JIYEONG = '01033334444'
  const minsu = await member(service, '01011112222', '민수')
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  const { message } = (await send(minsu, [friend])).body
  const url = linkTo(service, JIYEONG, 'l')
  const press = (way: string, link = url) => fetch(`${link}/${way}`, { method: 'POST', body: new FormData() })
  const isTold = async () => {
    const count = () => service.service.outbox.latest().filter(({ address }) => address === JIYEONG).length
    const before = count()
    await send(minsu, [friend])
    return count() > before
  }
  expect((await page(url)).text).toContain('그만 받기')
  // A messenger that looks at the link refuses nobody, nor can those to whom the writer gives theirs.
  await page(`${url}/stop`)
  const givenOut = (await minsu.call('POST', `/messages/${message.id}/share-link`)).body.url
  expect((await page(givenOut)).text).not.toContain('그만 받기')
  expect((await press('stop', givenOut)).status).toBe(404)
  expect(await isTold()).toBe(true)
  for (const way of ['stop', 'stop']) await press(way)
  expect(await isTold()).toBe(false)
  expect((await press('again')).url).toBe(url) // back at the letter, where nothing asks to refuse anew
  expect(await isTold()).toBe(true)

  await press('stop')
  const jiyeong = await service.signIn(JIYEONG)
  expect((await jiyeong.call('GET', '/memorials')).body.memorials).toEqual([])
  const [block] = (await jiyeong.call('GET', '/blocks')).body.blocks
  expect(block).toMatchObject({ name: '민수' })
  await jiyeong.call('DELETE', `/blocks/${block.id}`)
  expect((await jiyeong.call('GET', '/memorials')).body.memorials).toHaveLength(4)
  expect(textsTo(service, jiyeong.user.id)).toEqual(['민수님이 보낸 “안녕”'])
})

test('a writer who was refused is so still when they come back with a new account', async () => {
  const [MINSU, JIYEONG] = ['01011112222', '01033334444']
  const write = async () => {
    const minsu = await member(service, MINSU, '민수')
    await send(minsu, [await personOf(minsu, { name: '지영', phone: JIYEONG })])
    return minsu
  }
  const { user } = await write()
  await fetch(`${linkTo(service, JIYEONG, 'l')}/stop`, { method: 'POST', body: new FormData() })
  removeAccount(service.service, user.id)
  await write()
  expect(textsTo(service, JIYEONG)).toHaveLength(1)
})
