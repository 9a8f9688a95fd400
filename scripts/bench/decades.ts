/*
 * Fills a service's data folder with thirty years of one member's records, then asks its GET
 * routes in turn and reports the slowest. One record of each sort is made through the service
 * itself, and its stored row becomes the template for the copies, so the copies have the shape
 * that the service writes. Requests are injected into the server, so no network time is counted.
 */
import { DAY_MS } from '@/domain/time/calendarDay'
import { newId } from '@/server/core/tokens/ids'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, send } from '@/server/testMembers'
import { medianMs, report } from './measure'
import { inNewFolder } from './records'

const DAYS = 30 * 365
const ENTRIES_A_DAY = 10
const SHOWN = 12

/** Thirty years of somebody who writes and gets a letter a week, keeps a diary, and plays and earns each day. */
async function liveOn({ service: { db, ledger, items }, now }: TestService, user: Member) {
  const { id: userId } = user.user
  const friend = await personOf(user, { name: '지영', phone: '01033334444' })
  await send(user, [friend, { id: 'self' }], { body: '오늘은 비가 왔어요. '.repeat(30) })
  await user.call('POST', '/diary', { body: '별일 없는 하루였다. 그래도 저녁은 맛있었다.' })
  ledger.book(userId, 'velu_purchase', 1, { label: '벨루 채우기' })
  const [diary] = items.list<object>(userId, 'diary')
  // Reads a row that the calls above have stored, so it has to come after them.
  const first = (table: string) => db.one<{ data: object }>(`select * from ${table} where userId = ?`, userId)
  const [letter, received, entry] = ['letters', 'received', 'ledger'].map(first)

  // The later spreads win: a copy takes over the template's columns, but gets an id of its own and
  // the given times, both in the columns and inside `data`.
  const again = (table: string, row: { data: object } | null | undefined, at: string, times: object) =>
    db.put(table, { ...row, id: newId(), ...times, data: { ...row?.data, ...times, createdAt: at } })
  // One transaction for the whole life, rather than one for each of more than a hundred thousand
  // rows.
  db.tx(() => {
    for (let day = 1; day <= DAYS; day++) {
      const at = new Date(now().getTime() - day * DAY_MS).toISOString()
      items.put(userId, 'diary', at, { ...diary, id: at, day: at.slice(0, 10) })
      for (let i = 0; i < ENTRIES_A_DAY; i++) again('ledger', entry, at, { at })
      // Days 7, 14, 21 and so on get past this line: 10950 days give 1564 letters written and as
      // many received.
      if (day % 7 > 0) continue
      again('letters', letter, at, { createdAt: at, updatedAt: at, sentAt: at })
      again('received', received, at, { arrivedAt: at })
    }
  })
}

/** What the calls answer and cost that the app makes for such an account: the slowest ones. */
export const decades = () =>
  inNewFolder(async folder => {
    const service = await testService({ folder })
    await service.service.tick.stop()
    const user = await member(service, '01011112222', '김하늘')
    await liveOn(service, user)
    const { http } = service.service
    const costs: { url: string; ms: number; kb: number; againKb: number }[] = []
    for (const { method, url } of http.registered) {
      // A url with a colon has a parameter, for which there is no value here.
      if (method !== 'GET' || url.includes(':')) continue
      const ask = (known = '') => {
        const headers = { authorization: `Bearer ${user.token}`, 'if-none-match': known }
        return http.fastify.inject({ url, query: { unit: 'week' }, headers })
      }
      const kbOf = ({ rawPayload }: Awaited<ReturnType<typeof ask>>) => rawPayload.length / 1024
      const first = await ask()
      // Sends back the tag of the first answer. A route that honours it can answer without a body,
      // which is what `againKb` shows. The timing below sends no known tag, so it measures the
      // full answer.
      const again = await ask(String(first.headers.etag))
      costs.push({ url, kb: kbOf(first), againKb: kbOf(again), ms: await medianMs(() => ask(), 5) })
    }
    costs.sort((a, b) => b.ms - a.ms)
    for (const { url, ms, kb, againKb } of costs.slice(0, SHOWN))
      report(`30 years: ${url}`, `${ms.toFixed(0)} ms, ${kb.toFixed(0)} kB, ${againKb.toFixed(0)} kB when unchanged`)
    await service.close()
  })
