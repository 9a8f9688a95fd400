/*
 * Posts contact messages over the test service's calls, then reads the stored items and the outbox
 * to see what was kept, mailed or refused. A new service for each test keeps messages from
 * carrying over.
 */
import { type TestService, testService } from '@/server/testing'
import { supportMessages } from './support'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

/**
 * The blanks and the line break around the title must survive: the schema trims only for its
 * check, not for what is stored.
 */
const message = { kind: 'inquiry', title: ' 낭독\n영상 ', body: '여기를 누르세요 https://evil.example' }
const mails = () => service.service.outbox.latest().filter(({ channel }) => channel === 'mail')

test.each([
  ['with an address', { email: 'Mina@example.com' }, ['mina@example.com']],
  ['without one', {}, []],
])('a message %s is kept as written, and no receipt repeats it', async (_, more, addresses) => {
  const { call, user } = await service.signIn('01011112222')
  const { body } = await call('POST', '/contact-messages', { ...message, ...more })
  expect(body).toEqual({ confirmation: addresses.length > 0 })
  expect(supportMessages(service.service)).toMatchObject([{ userId: user.id, data: message }])
  expect(mails().map(({ address }) => address)).toEqual(addresses)
  expect(JSON.stringify(mails())).not.toMatch(/낭독|evil/)
})

// Each case spoils one field of a good message. A title of blanks fails because nothing is left of
// it once trimmed.
test.each([{ kind: 'praise' }, { title: ' \n' }, { body: '' }, { email: 'mina' }])('%j is refused', async wrong => {
  const { call } = await service.signIn('01011112222')
  expect((await call('POST', '/contact-messages', { ...message, ...wrong })).status).toBe(400)
  expect(supportMessages(service.service)).toEqual([])
})
