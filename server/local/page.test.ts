/*
 * Drives the calls under `/_local` on a running service and checks what they show and change. A
 * new service is started before each test and closed after it. Where a test changes something,
 * `change` posts to one of the calls, and then `state` or an ordinary app call shows what came of
 * it. Two tests inject their request into the server instead of using `fetch`, which gives them
 * full say over body and headers.
 */
import { type TestService, testService } from '@/server/testing'
import { mailbox, member, personOf, save } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const state = async () => (await fetch(`${service.address}/_local`)).json()
/**
 * The default is read at each call, so it means the service of the current test. A test that
 * starts a second one passes it as the third argument.
 */
const change = (path: string, body: unknown, { address } = service) =>
  fetch(`${address}/_local/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  })

test('a browser gets a page, a test the messages and reports', async () => {
  await service.signIn('01012345678')
  await service.call('POST', '/me/client-diag', { kind: 'birthdate_save_failed', detail: {} })
  // The report's text is the parsed body written out again, so its keys stand in the order in
  // which they were sent.
  expect(await state()).toMatchObject({
    sent: [
      { channel: 'sms', address: '01012345678', data: { text: expect.stringMatching(/^\[벨루\] 인증번호 \d{6}\./) } },
    ],
    reports: [{ path: '/me/client-diag', text: '{"kind":"birthdate_save_failed","detail":{}}' }],
  })
  const page = await fetch(`${service.address}/_local`, { headers: { Accept: 'text/html' } })
  expect(page.headers.get('content-type')).toContain('text/html')
})

test('a report that is nested too deeply to be written down is kept without its text', async () => {
  // The body is 100,000 characters of valid JSON. It is put together as text because
  // `JSON.stringify` could run out of stack on such an array, which is also why `reportCalls` asks
  // `isShallow` first.
  const { statusCode } = await service.service.http.fastify.inject({
    method: 'POST',
    url: '/api/me/client-diag',
    headers: { 'content-type': 'application/json' },
    payload: '['.repeat(50_000) + ']'.repeat(50_000),
  })
  expect(statusCode).toBe(204)
  expect((await state()).reports).toMatchObject([{ path: '/me/client-diag', text: '' }])
})

test('a link on another site does not lead here', async () => {
  const headers = { 'Sec-Fetch-Site': 'cross-site' }
  const { statusCode } = await service.service.http.fastify.inject({ url: '/_local', headers })
  expect(statusCode).toBe(403)
})

test('switches hold for everybody', async () => {
  await change('switches', { features: { storageFees: false }, freeStorageLetters: 3 })
  // Names `card` alone: `storageFees` and `freeStorageLetters` from the call before must survive
  // it, so changes are merged, not replaced.
  await change('switches', { features: { card: false } })
  const { body } = await service.call('GET', '/app/features')
  expect(body).toMatchObject({ storageFees: false, card: false, postcard: true, zodiacPreview: false })
  expect((await state()).settings.freeStorageLetters).toBe(3)
})

test('the app learns from here of newer ones', async () => {
  const latestBuild = { build: 42, builtAt: '2026-12-01T00:00:00.000Z' }
  await change('switches', { minVersion: '1.10.0', latestBuild, releaseNotes: ['더 빨라졌어요'] })
  const ask = async (path: string) => (await service.call('GET', path)).body
  expect(await ask('/app/version-check')).toEqual({ minVersion: '1.10.0' })
  expect(await ask('/app/latest-build')).toEqual({ android: latestBuild })
  expect(await ask('/app/release-notes')).toEqual({ notes: [{ text: '더 빨라졌어요' }] })
  expect((await fetch(`${service.address}/api/download/`)).status).toBe(200)
})

test('a letter that waits can be sent at once, with the real time on it', async () => {
  const writer = await member(service, '01011112222', '민수')
  const reader = await member(service, '01033334444', '지영')
  const person = await personOf(writer, { name: '지영', phone: '01033334444' })
  await save(writer, [person], { deliveryMode: 'scheduled_share', scheduledAt: '2030-01-01T00:00:00.000Z' })
  // Takes the first row, so nothing else may be due before the letter.
  const [waiting] = (await state()).waiting
  expect(waiting).toMatchObject({ kind: 'letter', dueAt: '2030-01-01T00:00:00.000Z' })
  await change('run', { id: waiting.id })
  expect(await mailbox(reader)).toMatchObject([{ arrivedAt: service.now().toISOString() }])
})

test('tests move the clock; nobody else does', async () => {
  const now = '2027-01-01T00:00:00.000Z'
  await change('clock', { now })
  expect((await state()).now).toBe(now)

  // Without `moveClock` this service has no `clock.move`, and the call is refused with 409.
  const running = await testService({ moveClock: undefined })
  expect((await change('clock', { now }, running)).status).toBe(409)
  await running.close()
})

test("a user's pushes arrive as they are sent, and only theirs", async () => {
  const mina = await service.signIn('01012345678')
  const answer = await fetch(`${service.address}/_local/pushes?user=${mina.user.id}`)
  const reader = answer.body?.pipeThrough(new TextDecoderStream()).getReader()
  // Once this line has arrived, the handler is listening to the outbox, so the pushes below can't
  // be missed.
  expect((await reader?.read())?.value).toBe(':\n\n')

  const { outbox } = service.service
  // Goes out first, so that it would be what the next read finds if pushes weren't filtered by
  // user.
  outbox.push('somebody else', { type: 'letter_read', from: null }, '', '')
  outbox.push(mina.user.id, { type: 'letter_read', from: null, messageId: 'l1' }, '벨루', '편지를 읽었어요')
  const line = (await reader?.read())?.value ?? ''
  expect(JSON.parse(line.replace(/^data: /, ''))).toMatchObject({ data: { push: { messageId: 'l1' } } })
  await reader?.cancel()
})
