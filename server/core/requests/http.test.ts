/*
 * Sends requests straight into the HTTP layer to prove two rules: callers under foreign names get
 * nothing, and a repeated keyed write counts once. The tests share one service, started before the
 * first and closed after the last, so settings and balances carry over between them.
 */
import { type TestService, testService } from '@/server/testing'

let service: TestService
beforeAll(async () => {
  service = await testService()
})
afterAll(() => service.close())

/** A call, the question that a browser asks before it, and the local page. */
const askAs = (headers: Record<string, string>) => {
  const { fastify } = service.service.http
  const url = '/api/app/features'
  // Without a `host` of its own, an injected call comes as localhost, so the rows that set
  // `origin` test that alone.
  return Promise.all([
    fastify.inject({ url, headers }),
    fastify.inject({ url, method: 'OPTIONS', headers: { 'access-control-request-method': 'GET', ...headers } }),
    fastify.inject({ url: '/_local', headers }),
  ])
}

test.each<[string, Record<string, string>]>([
  ['a page of another site', { origin: 'https://evil.example' }],
  ['a site whose name begins like ours', { origin: 'http://localhost.evil.example' }],
  ['a sandboxed frame', { origin: 'null' }],
  ['a name that somebody else points here', { host: 'evil.example:4100' }],
  ['the address that browsers take for this machine too', { host: '0.0.0.0:4100' }],
])('%s is refused', async (_, headers) => {
  for (const answer of await askAs(headers)) {
    // No CORS header may appear: the refusal has to come before the plugin that would echo any
    // origin.
    expect([answer.statusCode, answer.headers['access-control-allow-origin']]).toEqual([403, undefined])
  }
})

test.each(['http://localhost:8081', 'http://127.0.0.1:8081'])('the app at %s may read the answers', async origin => {
  for (const { statusCode, headers } of await askAs({ host: 'localhost:4100', origin })) {
    // Below 300 rather than 200, as the preflight answers 204.
    expect([statusCode < 300, headers['access-control-allow-origin']]).toEqual([true, origin])
  }
})

test('a write that comes again under its key is carried out once, for that user, unless it was refused', async () => {
  const [mina, jisu] = [await service.signIn('01012345678'), await service.signIn('01022222222')]
  const buy = async ({ call }: typeof mina, key: string) =>
    (await call('POST', '/me/velu-purchase', { packId: 'velu_300' }, { 'Idempotency-Key': key })).body.balance
  service.service.settings.change({ purchasesOpen: false })
  // A refusal carries no balance, and its key is forgotten, so 'a' can still buy below.
  expect(await buy(mina, 'a')).toBeUndefined()
  service.service.settings.change({ purchasesOpen: true })

  expect([await buy(mina, 'a'), await buy(mina, 'a'), await buy(mina, 'b')]).toEqual([400, 400, 700])
  // Same key, other user: were answers shared, this purchase would never be carried out.
  await buy(jisu, 'a')
  expect((await jisu.call('GET', '/me')).body.user.narrationPoints).toBe(400)
})
