import { type TestService, testService } from '@/server/testing'

const print = jest.fn()
let running: TestService
beforeEach(async () => {
  print.mockReset()
  running = await testService({ print })
})
afterEach(() => running.close())

test('a message names its sender, and is kept with the commit, also when nothing after it gets done', () => {
  const { db, outbox } = running.service
  const end = () => {
    throw new Error('killed')
  }
  const send = () => {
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
