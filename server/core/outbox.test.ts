/*
 * Runs the outbox inside a whole test service and checks when a message is kept, printed and
 * heard. The first two tests tie it to the outcome of a transaction; the last lets a push wait
 * through the night while its letter or user changes. Each test gets a service of its own, which
 * is closed afterwards.
 */
import { type TestService, testService } from '@/server/testing'
import { type Member, member, save, withdraw } from '@/server/testMembers'

const HOUR_S = 3600

const print = jest.fn()
let running: TestService
beforeEach(async () => {
  print.mockReset()
  running = await testService({ print })
})
afterEach(() => running.close())

/**
 * Goes past the API and leaves `updatedAt` alone: a letter changed later than the push was said
 * would have it dropped, not masked.
 */
const hide = (letterId: string) => running.service.db.run('update letters set isPrivate = 1 where id = ?', letterId)

test('a message names its sender, and is kept with the commit, also when nothing after it gets done', () => {
  const { db, outbox } = running.service
  const end = () => {
    throw new Error('killed')
  }
  const send = () => {
    // Throws only after the commit, so the error leaves `db.tx` although the row is already
    // stored.
    db.afterCommit(end)
    outbox.sms(null, '01011112222', '편지가 왔어요')
  }
  expect(() => db.tx(send)).toThrow('killed')
  expect(outbox.latest()).toMatchObject([{ address: '01011112222', data: { text: '[벨루] 편지가 왔어요' } }])
})

test('a message of a transaction that fails is neither kept, printed nor heard', () => {
  const { db, outbox } = running.service
  const listener = jest.fn()
  outbox.listen(listener)
  const send = () => {
    outbox.sms(null, '01011112222', '편지가 왔어요')
    throw new Error('refused')
  }
  expect(() => db.tx(send)).toThrow('refused')
  expect([outbox.latest(), print.mock.calls, listener.mock.calls]).toEqual([[], [], []])
})

test.each<[string, (user: Member, letterId: string) => unknown, string[]]>([
  ['is heard in the morning', () => {}, ['편지를 옮겼어요']],
  ['shows nothing of a letter that is hidden by then', (_, id) => hide(id), ['새 소식이 있어요']],
  ['is left out when the letter is deleted', ({ call }, id) => call('DELETE', `/messages/${id}`), []],
  ['is left out when the letter is changed', ({ call }, id) => call('PATCH', `/messages/${id}`, { title: '또' }), []],
  ['is left out when its user leaves', user => withdraw(user), []],
])('what is said of a letter at night %s', async (_, act, heard) => {
  const user = await member(running, '01011112222', '민수')
  const { message } = (await save(user, [{ id: 'self' }], { deliveryMode: undefined, status: undefined })).body
  const { outbox } = running.service
  // This wait has to end at night, and the hour after it too; the last wait ends 24 hours after
  // the start, by day.
  await running.wait(13 * HOUR_S)
  outbox.byDay.push(user.user.id, { type: 'letter_deferred', messageId: message.id }, '편지', '편지를 옮겼어요')
  await running.wait(HOUR_S)
  await act(user, message.id)
  const pushes = () => outbox.latest().flatMap(({ channel, data }) => (channel === 'push' ? data.text : []))
  // Still night: the push lies among the waiting items, and the outbox has no row for it yet.
  expect(pushes()).toEqual([])
  await running.wait(10 * HOUR_S)
  expect(pushes()).toEqual(heard)
})
