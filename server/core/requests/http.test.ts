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
    expect([answer.statusCode, answer.headers['access-control-allow-origin']]).toEqual([403, undefined])
  }
})

test.each(['http://localhost:8081', 'http://127.0.0.1:8081'])('the app at %s may read the answers', async origin => {
  for (const { statusCode, headers } of await askAs({ host: 'localhost:4100', origin })) {
    expect([statusCode < 300, headers['access-control-allow-origin']]).toEqual([true, origin])
  }
})
