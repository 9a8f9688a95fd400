/*
 * Runs the API client and the session code over real connections to a local HTTP server. Each test
 * lays out replies by path, makes its calls, and then compares the errors, the recorded requests
 * and the stored tokens. The client is loaded only once the server has a port, since it reads the
 * address while loading. Before each test the replies are cleared, the same signed-in user is
 * stored and the record of requests is emptied.
 */
import { createServer, type IncomingHttpHeaders } from 'node:http'
import type { AddressInfo } from 'node:net'
import { JSDOM, VirtualConsole } from 'jsdom'
import { tokenStore } from '@/device/storage/tokenStore'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { failureText } from '@/stores/notices/failure'
import { setStepUpHandler } from './stepUp'

jest.mock('@/device/storage/tokenStore')
// The runtime version has 20 characters and two facts are null, so that the header test can see
// how long and absent values are sent.
jest.mock('@/device/system/appFacts', () => ({
  readAppFacts: () => ({ version: '1.2.3', build: null, runtimeVersion: '12345678901234567890', updateId: null }),
}))

/** What the server does with a request: it answers a status and a body, closes the connection, or never answers. */
type Reply = [status: number, body?: unknown] | 'closes' | 'silent'
/** The replies to one path in turn, the last one again and again. A function runs before its reply goes out. */
type Replies = (Reply | (() => Promise<Reply>))[]

/**
 * Keys are request paths with their query string. A path that isn't listed answers 200 with an
 * empty object.
 */
let replies: Record<string, Replies> = {}
let received: { path: string; headers: IncomingHttpHeaders; body: string }[] = []
const receivedAt = (path: string) => received.filter(request => request.path === path)

// Only time limits are waited for here, and a short real one would also end answered calls.
jest.useFakeTimers({
  doNotFake: ['Date', 'nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'],
})
/**
 * This has to reach the time limit of a call that gets no answer. If it fell short, the call would
 * go on waiting, as the faked timers don't move by themselves.
 */
const LONGEST_LIMIT_MS = 10_000

const server = createServer(async (request, response) => {
  let body = ''
  for await (const chunk of request) body += chunk
  const path = request.url ?? ''
  received.push({ path, headers: request.headers, body })
  const left = replies[path] ?? [[200, {}]]
  // Takes replies off the front until one is left: [[401], [200]] gives 401 once and 200 from then
  // on. This changes the array itself, so a list can't be used for a second run.
  const next = left.length > 1 ? left.shift() : left[0]
  // A function finishes before the reply goes out, which lets a test sign somebody in or out while
  // the client is still waiting.
  const reply = typeof next === 'function' ? await next() : next
  if (reply === 'closes') request.socket.destroy()
  // The request has arrived by now, so the client is already waiting, and moving the faked clock
  // makes its time limit run out at once.
  if (reply === 'silent') jest.advanceTimersByTime(LONGEST_LIMIT_MS)
  if (!Array.isArray(reply)) return
  const [status, answer = {}] = reply
  // A string goes out as it is, which makes broken JSON and HTML pages possible.
  response.writeHead(status).end(typeof answer === 'string' ? answer : JSON.stringify(answer))
})

// These read the server's address, and whether there is an XMLHttpRequest, as soon as they load.
let api: typeof import('./api')
let session: typeof import('./session')
let refusal: typeof import('./refusal')
let diag: typeof import('@/services/app/diag')

// The order matters: listening gives the port, the port gives the address, and both the address
// and XMLHttpRequest must be in place before the modules are required.
beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  // The page has the server's own address, so calls to it are same-origin and need no preflight
  // request. A console that nobody listens to keeps jsdom's network errors out of the test output.
  const { window } = new JSDOM('', { url: address, virtualConsole: new VirtualConsole() })
  globalThis.XMLHttpRequest = window.XMLHttpRequest
  // Unlike jest.mock, doMock isn't moved to the top of the file, so it can use the address that is
  // known only here.
  jest.doMock('./baseUrl', () => ({ API_BASE_URL: address }))
  api = require('./api')
  session = require('./session')
  refusal = require('./refusal')
  diag = require('@/services/app/diag')
})
// close() only stops new connections. The ones left open by silent replies have to be cut as well.
afterAll(() => {
  server.close()
  server.closeAllConnections()
})

/**
 * Three parts with dots between them, because a stored access token of another shape is dropped
 * before a request goes out.
 */
const jwt = (name: string) => `${name}.payload.signature`
const storedTokens = async () => [await tokenStore.get('access_token'), await tokenStore.get('refresh_token')]
const MINE = [jwt('old'), 'my refresh']
const THEIRS = [jwt('theirs'), 'their refresh']
const NONE = [null, null]

beforeEach(async () => {
  replies = {}
  await session.storeTokens(jwt('old'), 'my refresh')
  received = []
})

// The last two rows are both JSON with an error, yet only phone_required counts as a refusal. The
// 401 page must cost neither the session nor a second request.
test.each<[string, Reply, string, isRefusal?: boolean]>([
  ['a missing answer', 'silent', 'timeout'],
  ['a closed connection', 'closes', 'network'],
  ['half an answer', [200, '{"letters": ['], 'http_200'],
  ['half a refusal', [409, '{"error": "phone_'], 'http_409'],
  ['the page of a proxy', [502, '<html>Bad gateway</html>'], 'http_502'],
  ['a page for whoever has to sign in there', [401, '<html>Sign in</html>'], 'http_401'],
  ['a page for what it does not know', [404, '<html>Not found</html>'], 'http_404'],
  ['its own JSON', [404, { error: 'Not Found', message: 'No such route' }], 'http_404'],
  ['a refusal', [409, { error: 'phone_required' }], 'http_409', true],
])('%s fails the call and leaves the session alone', async (_, reply, kind, isRefusal = false) => {
  replies['/letters'] = [reply]
  const error = await api.api.get('/letters').catch(error => error)
  expect(diag.errorKind(error)).toBe(kind)
  // Even a status such as 404 counts as unanswered when its body isn't a refusal.
  expect(refusal.isUnanswered(error)).toBe(!isRefusal)
  expect(refusal.isRefusedWith(error, 404, 409)).toBe(isRefusal)
  expect(failureText(error, '')).toBe('')
  expect(receivedAt('/letters')).toHaveLength(1)
  expect(await storedTokens()).toEqual(MINE)
})

test('a refused connection fails the call and leaves the session alone', async () => {
  // A full URL leads away from the test server to a port where normally nothing listens.
  const error = await api.api.get('http://127.0.0.1:1/letters').catch(error => error)
  expect(diag.errorKind(error)).toBe('network')
  expect(await storedTokens()).toEqual(MINE)
})

// Only a refusal in JSON ends the session. A 403 with an error code removes both tokens, while a
// 403 with an HTML page keeps them, as do all replies without a new token that aren't refusals.
test.each<[string, Reply, (string | null)[]]>([
  ['refused as malformed', [400, { error: 'bad_request' }], NONE],
  ['refused', [401, { error: 'invalid_refresh' }], NONE],
  ['forbidden', [403, { error: 'forbidden' }], NONE],
  ['forbidden by a gateway', [403, '<html>Forbidden</html>'], MINE],
  ['not possible now', [503], MINE],
  ['never answered', 'silent', MINE],
  ['cut off', 'closes', MINE],
  ['answered by the page of a hotel network', [200, '<html>Sign in</html>'], MINE],
  ['answered without a token', [200, {}], MINE],
])('a refresh that is %s fails the call with its first answer', async (_, reply, after) => {
  // This code tells the first answer apart from whatever the refresh answers, so the caller is
  // shown to get the former.
  replies['/letters'] = [[401, { error: 'token_expired' }]]
  replies['/auth/refresh'] = [reply]
  await expect(api.api.get('/letters')).rejects.toMatchObject({ response: { data: { error: 'token_expired' } } })
  expect(receivedAt('/letters')).toHaveLength(1)
  expect(await storedTokens()).toEqual(after)
})

test('after a refresh the same request goes out again with the new token', async () => {
  replies['/letters'] = [[401], [200, { id: 7 }]]
  replies['/auth/refresh'] = [[200, { token: jwt('new') }]]
  const { data } = await api.api.post('/letters', { text: '안녕' })
  expect(data).toEqual({ id: 7 })
  expect(receivedAt('/letters')).toMatchObject([
    { headers: { authorization: `Bearer ${jwt('old')}` }, body: '{"text":"안녕"}' },
    { headers: { authorization: `Bearer ${jwt('new')}` }, body: '{"text":"안녕"}' },
  ])
  expect(receivedAt('/auth/refresh')).toMatchObject([{ body: '{"refreshToken":"my refresh"}' }])
  // The refresh proves itself by the refresh token in its body and must not carry the expired
  // access token.
  expect(receivedAt('/auth/refresh')[0]?.headers).not.toHaveProperty('authorization')
  expect(await storedTokens()).toEqual([jwt('new'), 'my refresh'])
})

test('a request is refreshed only once', async () => {
  // The single reply repeats, so the new token meets a 401 too. Without a limit, refreshing and
  // repeating would go on for ever.
  replies['/letters'] = [[401]]
  replies['/auth/refresh'] = [[200, { token: jwt('new') }]]
  await expect(api.api.get('/letters')).rejects.toMatchObject({ response: { status: 401 } })
  expect(receivedAt('/letters')).toHaveLength(2)
  expect(receivedAt('/auth/refresh')).toHaveLength(1)
})

const signOut = () => session.dropTokens()
const othersSignIn = () => session.storeTokens(jwt('theirs'), 'their refresh')

test('an answer that comes after someone else has signed in reaches nobody', async () => {
  // The next user is stored before this 200 goes out. The call must fail although the server
  // answered it, or one user's data would show up in the other's session.
  replies['/me'] = [() => othersSignIn().then(() => [200, { user: 'me' }])]
  await expect(api.api.get('/me')).rejects.toThrow('signed_out')
})

test.each<[string, () => Promise<void>, Reply, (string | null)[]]>([
  ['a sign-out during a refresh holds', signOut, [200, { token: jwt('new') }], NONE],
  ['a refresh leaves the tokens of the next user alone', othersSignIn, [200, { token: jwt('new') }], THEIRS],
  [
    'a refused refresh leaves the tokens of the next user alone',
    othersSignIn,
    [401, { error: 'invalid_refresh' }],
    THEIRS,
  ],
])('%s', async (_, meanwhile, reply, after) => {
  // The 200 is there to expose a wrong repeat: if the request went out again, the call would
  // succeed instead of failing with its 401.
  replies['/letters'] = [[401], [200]]
  // The tokens change while the refresh is still open, so its result belongs to a session that is
  // no longer the stored one.
  replies['/auth/refresh'] = [() => meanwhile().then(() => reply)]
  await expect(api.api.get('/letters')).rejects.toMatchObject({ response: { status: 401 } })
  expect(receivedAt('/letters')).toHaveLength(1)
  expect(await storedTokens()).toEqual(after)
})

test("a late 401 never repeats a user's request in the name of the next", async () => {
  replies['/letters'] = [() => othersSignIn().then(() => [401]), [200]]
  // This refresh would succeed for the next user, so a client that tried it would repeat the
  // request under the wrong name and get 200.
  replies['/auth/refresh'] = [[200, { token: jwt('theirs') }]]
  await expect(api.api.post('/letters', {})).rejects.toMatchObject({ response: { status: 401 } })
  expect(receivedAt('/letters')).toHaveLength(1)
})

test('a session that was left without a network ends as soon as there is one', async () => {
  const page: Reply = [403, '<html>Forbidden</html>']
  // The replies allow one course: a refresh is cut off, the next meets a page, the third works but
  // its logout meets a page, and the fourth works together with its logout. That makes four
  // refreshes and two logouts.
  replies['/auth/refresh'] = ['closes', page, [200, { token: jwt('left') }]]
  replies['/auth/logout'] = [page, [204]]
  // Has to come before the sign-out, while the refresh token is still stored.
  await session.endLater()
  await signOut()
  await session.endLeftSessions().catch(() => {})
  // There are more rounds than the replies need, which shows that a session that has ended isn't
  // ended again.
  for (let returns = 0; returns < 4; returns++) await session.endLeftSessions()
  expect(receivedAt('/auth/refresh')).toHaveLength(4)
  expect(receivedAt('/auth/logout').map(({ headers }) => headers.authorization)).toEqual(
    Array(2).fill(`Bearer ${jwt('left')}`),
  )
  // The token fetched for the logout must not be stored, or the user would be signed in again.
  expect(await storedTokens()).toEqual(NONE)
})

const STEP_UP: Reply = [401, { error: 'stepup_required' }]

// The last column lists the x-stepup header of each request in turn. Where a refresh follows the
// proof, the request goes out three times: without proof, with it and a 401, then with the same
// proof and the new access token.
test.each<[string, (() => Promise<string | null>) | null, Replies, status: number, sent: (string | undefined)[]]>([
  ['without a handler the call fails', null, [STEP_UP], 401, [undefined]],
  ['a user who gives up fails the call', async () => null, [STEP_UP], 401, [undefined]],
  ['a token repeats the call', async () => 'proof', [STEP_UP, [200]], 200, [undefined, 'proof']],
  ['a second demand fails the call', async () => 'proof', [STEP_UP], 401, [undefined, 'proof']],
  ['a refresh may follow', async () => 'proof', [STEP_UP, [401], [200]], 200, [undefined, 'proof', 'proof']],
  ['a refresh may come before', async () => 'proof', [[401], STEP_UP, [200]], 200, [undefined, undefined, 'proof']],
])('step-up: %s', async (_, handler, answers, status, sent) => {
  setStepUpHandler(handler)
  replies['/phone'] = answers
  replies['/auth/refresh'] = [[200, { token: jwt('new') }]]
  // A failed call gives its response here, so that both outcomes can be compared by status.
  const answer = await api.api.post('/phone').catch(error => error.response)
  expect(answer.status).toBe(status)
  expect(receivedAt('/phone').map(({ headers }) => headers['x-stepup'])).toEqual(sent)
})

test('a stored text that is no token is removed, and the request goes out without it', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  // The text has no dots and three characters. The warning tells only that length, not the text
  // itself.
  await tokenStore.set('access_token', 'abc')
  await api.api.get('/letters')
  expect(receivedAt('/letters')[0]?.headers).not.toHaveProperty('authorization')
  // The refresh token goes too, although nothing was wrong with it.
  expect(await storedTokens()).toEqual(NONE)
  expect(warn).toHaveBeenCalledWith('[api] 저장된 토큰이 JWT 형식이 아니라 지운다 (길이=3)')
})

test('a request tells the app it comes from, and the private-view token while there is one', async () => {
  usePrivateViewStore.getState().setToken('private', 1800)
  await api.api.get('/letters')
  usePrivateViewStore.getState().clear()
  await api.api.get('/letters')
  const [first, second] = receivedAt('/letters')
  // Of the 20 characters of the runtime version 16 are sent, and an update id of null becomes
  // "embedded".
  expect(first?.headers).toMatchObject({
    'x-private-view': 'private',
    'x-app-platform': 'android',
    'x-app-version': '1.2.3',
    'x-app-runtime': '1234567890123456',
    'x-app-update': 'embedded',
  })
  // A build of null leaves its header out altogether.
  expect(first?.headers).not.toHaveProperty('x-app-build')
  expect(second?.headers).not.toHaveProperty('x-private-view')
})

// A path counts by whole segments: /messages/7 with a query refreshes the usage, /messages-seen
// doesn't, and neither does reading /messages.
test.each([
  ['POST', '/messages', true],
  ['PATCH', '/messages/7?draft=1', true],
  ['POST', '/ai/refine', true],
  ['POST', '/me/velu-purchase', true],
  ['GET', '/messages', false],
  ['POST', '/messages-seen', false],
  ['POST', '/me/voices', false],
])('whether %s %s refreshes the usage: %s', async (method, url, wakes) => {
  const listener = jest.fn()
  api.setUsageChangedListener(listener)
  await api.api.request({ method, url })
  expect(listener).toHaveBeenCalledTimes(wakes ? 1 : 0)
  replies[url] = [[500]]
  await api.api.request({ method, url }).catch(() => {})
  // The count is the same as before, since a failed call must not refresh the usage.
  expect(listener).toHaveBeenCalledTimes(wakes ? 1 : 0)
})

// A status of 200 isn't enough to settle a write: half a body or a foreign page leaves open
// whether it was done, just like a lost answer.
test.each<[string, Reply]>([
  ['is lost', 'closes'],
  ['is cut in half', [200, '{"balance": 3']],
  ['is a page of somebody else', [200, '<html>Sign in</html>']],
])('a write that must happen once keeps its key when its answer %s', async (_, reply) => {
  replies = { '/diary': [reply, 'closes', [200]] }
  // The first and second write stay unsettled, the third repeats the first and is answered, and
  // the fourth is a new entry with the same text. So the third shares the first one's key, and the
  // fourth gets a fresh one.
  for (const body of ['비', '눈', '비', '비']) await api.api.post('/diary', { body }, { once: true }).catch(() => {})
  const [lost, other, again, next] = receivedAt('/diary').map(({ headers }) => headers['idempotency-key'])
  expect(again).toBe(lost)
  expect(new Set([lost, other, next]).size).toBe(3)
})

// The last column counts the different keys. With 2, the call in between may have undone the first
// write, so the same write is a new one. With 1, the call in between only edited the letter, and
// the key stays.
test.each([
  ['added, removed and added', 'post', '/vault', 'delete', '/vault/1', 2],
  ['removed, restored and removed', 'delete', '/people/1', 'post', '/people/1/restore', 2],
  ['a reaction, another and the first', 'post', '/letters/1/like', 'post', '/letters/1/like', 2],
  ['a song, an edit of its letter and the song', 'post', '/letters/1/song', 'patch', '/letters/1', 1],
])('a write without an answer is new once it may have been undone: %s', async (_, method, url, between, at, keys) => {
  // If both calls share a path, only the first write loses its answer. Otherwise each write loses
  // it, and the call in between gets the default 200.
  replies = { [url]: url === at ? ['closes', [200]] : ['closes'] }
  const write = () => api.api.request({ method, url, once: true }).catch(() => {})
  await write()
  await api.api.request({ method: between, url: at, data: { other: true } })
  await write()
  // Calls without a key, such as the one in between, add nothing to the set.
  expect(new Set(received.flatMap(({ headers }) => headers['idempotency-key'] ?? [])).size).toBe(keys)
})

test('the same purchase, hours after one without an answer, is a new one', async () => {
  replies = { '/purchase': ['closes'] }
  const buy = () => api.api.post('/purchase', { pack: 1 }, { once: true }).catch(() => {})
  await buy()
  // The spy still passes through to the real clock while its argument is worked out, so time then
  // stands two hours ahead.
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000)
  await buy()
  later.mockRestore()
  expect(new Set(received.map(({ headers }) => headers['idempotency-key'])).size).toBe(2)
})

test('someone whose adding lost its answer is added under the same key at the next try', async () => {
  replies = { '/recipients': ['closes', [200, { recipient: { id: '1', name: '지수' } }]] }
  // Required only here, since an import at the top would load the client before the server's
  // address is known.
  const { recipientService }: typeof import('./people/recipient') = require('./people/recipient')
  await expect(recipientService.add({ name: '지수' })).rejects.toThrow()
  expect(await recipientService.add({ name: '지수' })).toMatchObject({ id: '1' })
  const [lost, again] = receivedAt('/recipients').map(({ headers }) => headers['idempotency-key'])
  // Asking for a string matters: two missing keys would also be equal.
  expect([lost, again]).toEqual([expect.any(String), lost])
})
