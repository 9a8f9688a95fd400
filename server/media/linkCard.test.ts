import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import sharp from 'sharp'
import { testService } from '@/server/testing'
import { linkCard, readLinkCard, withOwnPicture } from './linkCard'

const pages: Record<string, { headers?: Record<string, string>; status?: number; body?: string | Buffer }> = {
  '/spring': { body: '<title>봄 편지</title><meta property="og:image" content="/a.jpg">' },
  '/old': {
    headers: { 'Content-Type': 'text/html; charset=euc-kr' },
    // 봄날 in the encoding that older Korean pages have.
    body: Buffer.concat([Buffer.from('<title>'), Buffer.from([0xba, 0xbd, 0xb3, 0xaf]), Buffer.from('</title>')]),
  },
  '/moved': { status: 302, headers: { Location: '/spring' } },
  '/inwards': { status: 302, headers: { Location: 'http://127.0.0.1:1/' } },
  '/video': { headers: { 'Content-Type': 'video/mp4' }, body: '<title>x y</title>' },
  '/blocked': { body: '<title>Just a moment...</title>' },
  '/missing': { status: 404, body: '<title>없는 페이지</title>' },
  '/long': { body: `<title>긴 글</title>${' '.repeat(3_000_000)}` },
}

let server: Server
let host: string
beforeAll(async () => {
  server = createServer((request, response) => {
    const { status = 200, headers, body } = pages[request.url ?? ''] ?? { status: 404 }
    response.writeHead(status, { 'Content-Type': 'text/html', ...headers }).end(body)
  })
  // Port 0 lets the system choose a free port, so `host` can be put together only once the server
  // listens.
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  host = `http://www.blog.example:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())

/** A name service that knows one public page, here on this machine. */
const blog: Parameters<typeof readLinkCard>[1] = (name, _options, done) =>
  done(name === 'www.blog.example' ? null : new Error(`unknown host ${name}`), '127.0.0.1', 4)

// `/long` is about 3 MB, beyond the 1,000,000 bytes that are read, but its title stands at the
// front and survives the cut.
test.each([
  ['/spring', '봄 편지'],
  ['/old', '봄날'],
  ['/long', '긴 글'],
])('%s gives a card', async (path, title) => {
  expect(await readLinkCard(host + path, blog)).toMatchObject({ title, domain: 'blog.example' })
})

test('the card of a page that moved names the new address', async () => {
  // The page names its picture as `/a.jpg`, which is resolved against the address where the
  // redirect ended.
  expect(await readLinkCard(`${host}/moved`, blog)).toMatchObject({ url: `${host}/spring`, image: `${host}/a.jpg` })
})

// Each fails at another step: a redirect to a bare address, a type that is not HTML although the
// body has a title, a title that counts as junk, and a status of 404.
test.each(['/inwards', '/video', '/blocked', '/missing'])('%s gives none', async path => {
  expect(await readLinkCard(host + path, blog)).toBeNull()
})

test("a saved card's picture lies here, and one that can't be had is left out", async () => {
  const picture = { create: { width: 20, height: 10, channels: 3, background: 'red' } } as const
  pages['/a.jpg'] = { headers: { 'Content-Type': 'image/jpeg' }, body: await sharp(picture).jpeg().toBuffer() }
  const running = await testService()
  const { user } = await running.signIn('01012345678')
  const imageOf = async (image: string) => {
    const card = linkCard(`${host}/spring`, { title: '봄 편지', description: null, image })
    return (await withOwnPicture(running.service, user.id, card, blog)).image
  }
  expect(await imageOf(`${host}/a.jpg`)).toMatch(/^\/uploads\/.+\.jpeg$/)
  expect(await imageOf('/uploads/mine.jpg')).toBe('/uploads/mine.jpg')
  // `/spring` does answer, but with HTML, so whatever was taken in is no photo and is dropped
  // again. That is why only one row is left in `media` at the end.
  for (const path of ['/spring', '/missing', '/inwards']) expect(await imageOf(host + path)).toBeNull()
  expect(await imageOf('http://127.0.0.1/a.jpg')).toBeNull()
  expect(running.service.db.all('select path from media')).toHaveLength(1)
  await running.close()
})

test.each(['localhost', '127.0.0.1', '[::1]', '2130706433', '0x7f.1', '[::ffff:127.0.0.1]'])(
  'the service never reads its own machine: %s',
  async name => {
    let wasAsked = false
    // A card can be null for many reasons, so the test also watches whether any request reached
    // the server.
    server.once('request', () => {
      wasAsked = true
    })
    expect(await readLinkCard(`${host.replace('www.blog.example', name)}/spring`)).toBeNull()
    expect(wasAsked).toBe(false)
  },
)

// The first three parse as URLs but have the wrong protocol. The last makes `new URL` throw, which
// also ends in null.
test.each(['file:///etc/passwd', 'data:text/html,<title>봄날</title>', 'ftp://blog.example/', 'no address'])(
  'only web pages are read: %s',
  async url => expect(await readLinkCard(url)).toBeNull(),
)
