import type { Locator } from 'playwright-core'
import { mulberry32 } from '@/domain/math/seededRandom'
import { encodeHandwritten } from '@/formats/handwritten/document'
import type { TestService } from '@/server/testing'
import { type Member, member, personOf, save, send } from '@/server/testMembers'
import { appWithUser, onPage } from './browser'
import { elapsedMs, report } from './measure'

/** What many plans leave once their data are used up: 400 kbit/s, and 300 ms each way and back. */
const LINE = { offline: false, latency: 300, downloadThroughput: 50_000, uploadThroughput: 50_000 }
/** That each of two people has sent to the other. */
const LETTERS = 24
const LONG_LETTER_PAGES = 9
const LONGEST_MS = 180_000
const SETTLED_MS = 5000
/** What has just come under the finger is not pressed by whoever presses on, so this bench looks first. */
const READ_MS = 1500

const random = mulberry32(1)
const among = (range: number) => Math.round(range * random())

/** A stroke as a finger leaves it: a line of points that lie close together, each with a width of its own. */
function stroke(place: number) {
  const [x, y] = [50 + 90 * (place % 10), 60 + 60 * Math.floor(place / 10)]
  const points = Array.from({ length: 12 }, (_, i) => [x + 4 * i + among(8), y + among(30)])
  return { c: '#1A1D21', w: 3.4, s: points.flat(), p: points.map(() => 28 + among(8)) }
}
function handwritten(pageCount: number) {
  const page = () => ({ strokes: Array.from({ length: 200 }, (_, place) => stroke(place)) })
  return encodeHandwritten({ v: 1, r: 1.3, pages: Array.from({ length: pageCount }, page) })
}

/** Two people write each other many letters and a long one, of which the user's own is still a draft. */
async function writeByHand(service: TestService, user: Member) {
  const friend = await member(service, '01033334444', '김순자')
  const toFriend = await personOf(user, { name: '순자', phone: '01033334444' })
  const toUser = await personOf(friend, { name: '하늘', phone: '01011112222' })
  for (const { user: writer } of [user, friend]) {
    service.service.ledger.book(writer.id, 'velu_purchase', 1000, { label: '벨루' })
  }
  for (let i = 0; i < LETTERS; i++) {
    await send(user, [toFriend], { body: handwritten(2) })
    await send(friend, [toUser], { body: handwritten(2) })
  }
  await send(friend, [toUser], { title: '긴 편지', body: handwritten(LONG_LETTER_PAGES) })
  await save(user, [toFriend], { title: '긴 답장', body: handwritten(LONG_LETTER_PAGES) })
}

/** Whether the app works on a line that has become slow, for somebody with many handwritten letters, and how long they wait. */
export async function slowLine() {
  const { service, user, open } = await appWithUser()
  await onPage(async page => {
    page.setDefaultTimeout(LONGEST_MS)
    // A phone has the app itself already.
    for (const path of ['/', '/calendar', '/message/compose']) {
      await open(page, path)
      await page.waitForTimeout(SETTLED_MS)
    }
    await writeByHand(service, user)
    const line = await page.context().newCDPSession(page)
    await line.send('Network.enable')
    await line.send('Network.emulateNetworkConditions', LINE)

    const button = (name: string | RegExp) => page.getByRole('button', { name }).first()
    const readButton = async (name: string | RegExp) => {
      await button(name).waitFor()
      await page.waitForTimeout(READ_MS)
      return button(name)
    }
    const tab = (name: string, selected?: boolean) => page.getByRole('tab', { name, selected })
    const untilThere = async (what: string, press: () => Promise<unknown>, sign: Locator) => {
      const ms = await elapsedMs(() => press().then(() => sign.waitFor()))
      report(`${what} on a slow line`, `${(ms / 1000).toFixed(0)} s`)
    }
    await untilThere('home', () => open(page, '/'), page.getByTestId('banner-stack'))
    await untilThere('the mailbox', () => tab('편지함').click(), button(/긴 편지/))
    await untilThere('a long letter', () => button(/긴 편지/).click(), button(`손글씨 편지 ${LONG_LETTER_PAGES}쪽`))
    await page.goBack()
    await tab('임시').click()
    for (const name of [/긴 답장/, '수정하기', '다음', '지금 보내기']) await (await readButton(name)).click()
    const sendButton = await readButton(/^보내기/)
    await untilThere('sending another', () => sendButton.click(), tab('보낸', true))
  })
  await service.close()
}
