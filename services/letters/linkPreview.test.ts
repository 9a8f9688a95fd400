/*
 * Runs linkPreviewFromDevice against a real HTTP server on the loopback address, while calls to
 * the app's own API get prepared answers. Each test decides through `answerPage` what the site
 * sends, and `visited` keeps the requested paths in order. The stubbed API echoes what it is told
 * as the card, so the result shows what the device found.
 */
import { createServer, type RequestListener, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { cacheFile, uploadFile } from '@/device/storage/files'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests } from '@/services/testing'
import { linkPreviewFromDevice } from './linkPreview'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/photo', () => ({ shrinkPhoto: async (uri: string) => ({ uri }) }))
jest.mock('@/device/storage/files', () => ({
  ...jest.requireActual('@/device/storage/files'),
  fileSize: async () => null,
  cacheFile: jest.fn(async (name: string) => `file:///cache/${name}`),
  uploadFile: jest.fn(),
}))

const FROM_META = 'POST /link-preview/from-meta'
const DIAGNOSTIC = 'POST /diagnostics/link-preview'

let site: Server
let address: string
let visited: string[]
let answerPage: RequestListener

/** Pages by their paths; a redirect or a meta tag in them is all that counts. */
const serve = (pages: Record<string, string | Buffer>) => {
  answerPage = (request, response) => {
    const page = pages[request.url ?? '']
    response.writeHead(page === undefined ? 404 : 200, { 'Content-Type': 'text/html' }).end(page)
  }
}
const leadTo = (path: string) => `<meta http-equiv="refresh" content="0;url=${path}">`

beforeAll(async () => {
  // The app's own fetch needs a phone; it was put in the place of this one.
  globalThis.fetch = Reflect.get(globalThis, 'originalfetch')
  site = createServer((request, response) => {
    visited.push(request.url ?? '')
    answerPage(request, response)
  })
  // Port 0 has the system pick a free port, which is known only once the server listens. The
  // address is therefore read afterwards.
  await new Promise<void>(resolve => site.listen(0, '127.0.0.1', resolve))
  address = `http://127.0.0.1:${(site.address() as AddressInfo).port}`
})
afterAll(() => {
  // Connections that are kept alive would otherwise hold the server open after `close`.
  site.closeAllConnections()
  site.close()
})
beforeEach(() => {
  visited = []
  jest.mocked(uploadFile).mockReset().mockResolvedValue({ status: 200, body: '{"url":"/uploads/1.jpg"}' })
})

/** Stands in for the server, which makes the card from what it is told. */
const makeCards = () => {
  // The answer is a function, so that it reads the log at the time of the call, when the last
  // entry is the request being answered.
  const requests = answerRequests({
    [FROM_META]: () => ({ preview: { domain: 'a.example', ...Object(requests.at(-1)?.body) } }),
    [DIAGNOSTIC]: {},
  })
  return requests
}

test('a page is followed to the one with a title; its picture is copied to our server', async () => {
  const requests = makeCards()
  // The first page has a picture but no title, so its refresh is followed. The second has a title,
  // so the way ends there although it leads on to '/more'. It names no picture, so the one from
  // the first page stays.
  serve({
    '/': `<meta property="og:image" content="a.jpg">${leadTo('/next')}`,
    '/next': `<title>봄 편지</title><meta name="description" content="꽃">${leadTo('/more')}`,
    '/a.jpg': 'JPEG',
  })
  // `url` is the page where the title was found, not the one asked for, and the uploaded path
  // comes back absolute.
  expect(await linkPreviewFromDevice(`${address}/`)).toEqual({
    url: `${address}/next`,
    title: '봄 편지',
    description: '꽃',
    image: `${API_BASE_URL}/uploads/1.jpg`,
    domain: 'a.example',
  })
  expect(visited).toEqual(['/', '/next', '/a.jpg'])
  expect(cacheFile).toHaveBeenCalledWith(
    expect.stringMatching(/^lp_\d+\.jpg$/),
    new TextEncoder().encode('JPEG').buffer,
  )
  // The diagnostic may go out after the card has been returned, so it gets one more turn of the
  // event loop.
  await new Promise(setImmediate)
  expect(requests).toMatchObject([
    { call: FROM_META, body: { image: '/uploads/1.jpg' } },
    {
      call: DIAGNOSTIC,
      body: { card: true, cardImg: true, trace: [{ hop: 0 }, { hop: 1 }, { status: 200, hosted: true }] },
    },
  ])
})

test('a picture that cannot be copied goes along by its own address', async () => {
  const requests = makeCards()
  serve({ '/': '<title>봄 편지</title><meta property="og:image" content="/gone.jpg">' })
  await linkPreviewFromDevice(`${address}/`)
  // '/gone.jpg' answers 404, so `image` stays null and `imageUrl` carries the picture's address,
  // resolved against the page.
  expect(requests[0]?.body).toEqual({
    url: `${address}/`,
    title: '봄 편지',
    description: null,
    image: null,
    imageUrl: `${address}/gone.jpg`,
  })
})

// The first title belongs to a waiting page, whose description is dropped along with it. The bytes
// of the second aren't valid UTF-8.
test.each([
  ['says nothing', '<title>Just a moment...</title><meta name="description" content="Checking your browser">'],
  ['is in EUC-KR', Buffer.from('<title>\xba\xbd \xc6\xed\xc1\xf6</title>', 'latin1')],
])('the hint stands in for a title that %s', async (_, page) => {
  makeCards()
  serve({ '/': page })
  // The hint is a space and 201 characters. It is trimmed before it is cut to 200; the other way
  // round, 199 would be left.
  expect(await linkPreviewFromDevice(`${address}/`, ` ${'봄'.repeat(201)}`)).toMatchObject({
    title: '봄'.repeat(200),
    description: null,
  })
})

test('without a title nothing is asked of the server', async () => {
  const requests = makeCards()
  serve({ '/1': leadTo('/2'), '/2': leadTo('/3'), '/3': leadTo('/4') })
  expect(await linkPreviewFromDevice(`${address}/1`)).toBeNull()
  // '/3' leads on to '/4', which is never asked for: the search ends after three pages.
  expect(visited).toEqual(['/1', '/2', '/3'])
  expect(await linkPreviewFromDevice(`${address}/missing`)).toBeNull()
  expect(await linkPreviewFromDevice('')).toBeNull()
  // Not even a diagnostic is sent in these three cases.
  expect(requests).toEqual([])
})

test('a server that refuses leaves no card', async () => {
  answerRequests({})
  serve({ '/': '<title>봄 편지</title>' })
  expect(await linkPreviewFromDevice(`${address}/`)).toBeNull()
})

describe('a body that never ends', () => {
  afterEach(() => jest.useRealTimers())

  /** Answers at once and then sends on and on; tells when the reader has left. */
  const serveEndless = (contentType: string) =>
    new Promise<void>(left => {
      answerPage = (_, response) => {
        response.writeHead(200, { 'Content-Type': contentType }).write('<title>봄 편지</title>')
        response.on('close', left)
      }
    })

  test('is left after seven seconds', async () => {
    makeCards()
    // These three stay real because Node's network streams and the loop below depend on them.
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
    const left = serveEndless('text/html')
    const preview = linkPreviewFromDevice(`${address}/`, '힌트')
    // The clock may move only once the request has reached the site, as fake timers don't drive
    // real network traffic.
    while (!visited.length) await new Promise(setImmediate)
    await jest.advanceTimersByTimeAsync(7000)
    await left
    // The title had arrived with the first chunk, but a body that is cut off doesn't count, so the
    // hint is used.
    expect(await preview).toMatchObject({ title: '힌트' })
  })

  test('is not read at all when it is no text', async () => {
    makeCards()
    // The clock is real here: the reader has to leave because of the content type, without waiting
    // out the seven seconds.
    const left = serveEndless('video/mp4')
    expect(await linkPreviewFromDevice(`${address}/`, '힌트')).toMatchObject({ title: '힌트' })
    await left
  })
})
