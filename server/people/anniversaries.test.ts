/*
 * Runs a whole service on a test clock and checks which day a proposed letter is set to. The first
 * test sends one birthday through four calls that propose letters, ahead of the day and on it. The
 * second gives two people the same exam, saves a letter for one of them, and follows suggestions
 * and reminders up to the exam. The tests move the clock with service.wait, so each expected date
 * depends on the sum of the waits before it.
 */
import { testService } from '@/server/testing'
import { type Member, member, personOf, save } from '@/server/testMembers'

const AHEAD = { mode: 'scheduled_share', date: '2026-12-04' }

type Proposal = { action?: object; preset?: object; marks?: { action: object }[]; cards?: { action: object }[] }
const answerTo = async (me: Member, call: string, body?: object) => {
  const [method = '', path = ''] = call.split(' ')
  return (await me.call(method, path, body)).body
}

test.each<[string, (me: Member, id: string) => Promise<Proposal | undefined>]>([
  ['home', async me => (await answerTo(me, 'GET /suggestions?force=1')).suggestions[0]],
  [
    'the page of the person',
    async (me, id) => (await answerTo(me, `GET /recipients/${id}/next-actions`)).actions[0]?.action,
  ],
  ['the briefing', async me => (await answerTo(me, 'POST /agent/briefing', { greeting: '' })).marks[0]?.action],
  [
    'a line for the agent',
    async me => {
      const messages = [{ role: 'user', text: '지수에게 생일 축하한다고 전해 줘' }]
      return (await answerTo(me, 'POST /agent/chat', { messages })).cards[0]?.action
    },
  ],
])('a letter that %s proposes before a birthday arrives on it, and on the day at once', async (_, proposed) => {
  // It is 1 December 2026 in Korea.
  const service = await testService()
  const me = await member(service, '01011112222', '하늘')
  const { id } = await personOf(me, { name: '지수', phone: '01033334444', birthdate: '1990-12-04' })
  expect(await proposed(me, id)).toMatchObject({ preset: AHEAD })
  await service.wait(3 * 86_400)
  // anything() matches neither null nor undefined, so an action with an empty preset passes as
  // well as one without it.
  expect(await proposed(me, id)).toEqual(expect.not.objectContaining({ preset: expect.anything() }))
  await service.close()
})

test('what wishes well for an exam arrives the day before, and whoever has written it long ago is not asked for another', async () => {
  const service = await testService()
  const me = await member(service, '01011112222', '하늘')
  const anniversaries = [{ id: 'exam', label: '수능', date: '2026-12-20' }]
  const son = await personOf(me, { name: '예찬', relation: '아들', phone: '01033334444', anniversaries })
  const niece = await personOf(me, { name: '서아', relation: '조카', phone: '01033335555', anniversaries })
  await save(me, [son], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-19T09:00:00+09:00' })
  // Sixteen days from 1 December make it the 17th: the exam is three days off, the day before it
  // two.
  for (let day = 0; day < 16; day++) await service.wait(86_400)
  const { suggestions } = await answerTo(me, 'GET /suggestions?force=1')
  const proposed = suggestions.filter(({ preset }: Proposal) => preset)
  expect(proposed).toMatchObject([{ recipient: { id: niece.id }, preset: { ...AHEAD, date: '2026-12-19' } }])
  // Three more days reach the 20th. toMatchObject compares array lengths too, so the niece's
  // reminder must be the only one among the pushes looked at.
  for (let day = 0; day < 3; day++) await service.wait(86_400)
  const reminders = service.service.outbox.latest(100).filter(({ data }) => data.push?.type === 'anniversary_soon')
  expect(reminders).toMatchObject([{ data: { push: { recipientId: niece.id } } }])
  await service.close()
})
