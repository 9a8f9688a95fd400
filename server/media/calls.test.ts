/*
 * Drives the media calls of a running service over HTTP: uploads, the files served back, the sound
 * check, link cards, fonts, sample photos and music. Before each test a service starts and one
 * user signs in. `upload` sends that user's token while `get` sends none, so whatever `get` can
 * read is open to anyone. The folder's contents are noted at the start, and tests of refused
 * uploads compare the folder with that list afterwards, so that a half-written file would show up.
 */
import { readdirSync } from 'node:fs'
import disk from 'node:fs/promises'
import sharp from 'sharp'
import { DOWNLOADABLE_FONTS } from '@/data/letterFonts'
import { BGM_TRACKS } from '@/data/music/bgmTracks'
import { type TestService, testService } from '@/server/testing'

let service: TestService
let token: string
let call: TestService['call']
let filesAtStart: string[]
const files = () => readdirSync(service.service.mediaFolder)
beforeEach(async () => {
  service = await testService()
  filesAtStart = files()
  const user = await service.signIn('01012345678')
  token = user.token
  call = user.call
})
afterEach(() => service.close())

/**
 * The extra headers are spread last, so a test can replace the token with one that is not valid.
 * The body is parsed as JSON for refusals too, so an error must also answer in JSON.
 */
const upload = async (ext: string, content: BodyInit, headers: Record<string, string> = {}) => {
  const answer = await fetch(`${service.address}/api/uploads?ext=${ext}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/octet-stream', Authorization: `Bearer ${token}`, ...headers },
    body: content,
  })
  return { status: answer.status, body: await answer.json() }
}
const get = (path: string, headers: Record<string, string> = {}) => fetch(`${service.address}/api${path}`, { headers })

// A phone held upright stores its photos lying, with a note to turn them.
const photo = async () =>
  new Uint8Array(
    await sharp({ create: { width: 1200, height: 800, channels: 3, background: '#88aacc' } })
      .jpeg()
      .withMetadata({ orientation: 6 })
      .toBuffer(),
  )

test('a photo is kept as it came, with its size as seen and a thumbnail', async () => {
  const content = await photo()
  const { status, body } = await upload('jpg', content)
  expect(status).toBe(200)
  // The pixels are stored 1200 wide and 800 high, and orientation 6 means a quarter turn, so the
  // size as seen is 800 by 1200.
  expect(body).toMatchObject({ url: expect.stringMatching(/^\/uploads\/[\w-]+\.jpg$/), width: 800, height: 1200 })
  expect(body.thumbUrl).toBe(body.url.replace('.jpg', '_thumb.jpg'))

  // Compared byte for byte: encoding the photo again, or taking out its note about the turn, would
  // change the content.
  expect(new Uint8Array(await (await get(body.url)).arrayBuffer())).toEqual(content)
  const thumb = Buffer.from(await (await get(body.thumbUrl)).arrayBuffer())
  // The thumbnail has the proportions of the turned photo: 320 × 1200 / 800 = 480.
  expect(await sharp(thumb).metadata()).toMatchObject({ format: 'jpeg', width: 320, height: 480 })
})

test('a player can ask for a part of a video, from any page', async () => {
  const { body } = await upload('mp4', '0123456789')
  expect(body).toMatchObject({ thumbUrl: null, width: null, height: null })
  // Both ends of a byte range count, so 2-4 of `0123456789` is the three bytes `234`, sent with
  // 206 for a part instead of 200 for the whole. The Origin header makes this a request from a
  // page served elsewhere.
  const part = await get(body.url, { Range: 'bytes=2-4', Origin: 'http://localhost:8081' })
  expect(part.status).toBe(206)
  expect(part.headers.get('content-type')).toBe('video/mp4')
  expect(part.headers.get('access-control-allow-origin')).toBeTruthy()
  expect(await part.text()).toBe('234')
})

test.each(['html', 'svg', 'js', '../../x.html', ''])('a file sent as "%s" can never run as a page', async ext => {
  const { body } = await upload(encodeURIComponent(ext), '<script>alert(1)</script>')
  const answer = await get(body.url)
  // The two headers work together: the general type gives the browser nothing to show as a page,
  // and `nosniff` keeps it from guessing HTML from the content.
  expect(answer.headers.get('content-type')).toBe('application/octet-stream')
  expect(answer.headers.get('x-content-type-options')).toBe('nosniff')
})

test('a photo without an ending gets the one that its content has', async () => {
  // `bin` gives way to the ending found in the content, here `.jpeg`, whereas a photo sent as
  // `jpg` keeps `.jpg`.
  expect((await upload('bin', await photo())).body.url).toMatch(/\.jpeg$/)
})

test.each([
  ['nobody signed in', 'jpg', 'x', { Authorization: 'Bearer a.b.c' }, 401],
  ['nothing in it', 'jpg', '', {}, 400],
])('an upload is refused: %s', async (_, ext, content, headers, status) => {
  expect((await upload(ext, content, headers)).status).toBe(status)
  expect(files()).toEqual(filesAtStart)
})

test('a photo for whose thumbnail the disk has no room is refused, and leaves nothing behind', async () => {
  // Kept from before the spy goes in: calling `disk.writeFile` inside the mock would call the mock
  // again without end. Only the write of the thumbnail fails, so the test covers the case where
  // other files may already be on the disk.
  const write = disk.writeFile
  jest.spyOn(disk, 'writeFile').mockImplementation(async (file, ...rest) => {
    if (String(file).endsWith('_thumb')) throw new Error('ENOSPC')
    return write(file, ...rest)
  })
  // The failure is wanted here, so its log stays out of the test's output.
  jest.spyOn(console, 'error').mockImplementation()
  expect((await upload('', await photo())).status).toBe(500)
  expect(files()).toEqual(filesAtStart)
  jest.restoreAllMocks()
})

test('80 MB are the most, and what was too much leaves nothing behind', async () => {
  // The limit itself is allowed: 80,000,001 bytes are refused and 80,000,000 pass. Only one file
  // is added in the end, since a video gets no thumbnail and the refused upload leaves nothing.
  expect(await upload('mp4', new Uint8Array(80_000_001))).toMatchObject({ status: 413, body: { error: 'too_large' } })
  expect((await upload('mp4', new Uint8Array(80_000_000))).status).toBe(200)
  expect(files()).toHaveLength(filesAtStart.length + 1)
})

// `fetch` resolves the plain `..` before sending, so that row asks for `/api/secret`, while the
// encoded rows reach the service as written. In the query of the sound check none of them is
// resolved beforehand, so there the service itself must refuse the path.
test.each(['/uploads/../secret', '/uploads/%2e%2e%2fsecret', '/uploads/..%5csecret', '/uploads/'])(
  'no path leads out of the media folder: %s',
  async path => {
    expect((await get(path)).ok).toBe(false)
    expect((await call('GET', `/media/has-audio?url=${path}`)).status).toBe(400)
  },
)

test('a video that is gone has no answer about its sound', async () => {
  const { body } = await upload('mp4', 'not a video')
  // A file that is there but can't be understood gives null, which is neither yes nor no. Only a
  // missing file gives 404.
  expect((await call('GET', `/media/has-audio?url=${body.url}`)).body).toEqual({ audio: null })
  expect((await call('GET', '/media/has-audio?url=/uploads/none.mp4')).status).toBe(404)
})

test('a card from what the device read keeps only addresses of pictures', async () => {
  const url = 'https://www.blog.example/봄'
  const card = async (fields: object) =>
    (await call('POST', '/link-preview/from-meta', { url, ...fields })).body.preview
  expect(await card({ title: '봄날', image: '/uploads/a.jpg' })).toEqual({
    url,
    title: '봄날',
    description: null,
    image: '/uploads/a.jpg',
    domain: 'blog.example',
  })
  expect(await card({ title: '봄날', imageUrl: 'https://x.example/a.jpg' })).toMatchObject({
    image: 'https://x.example/a.jpg',
  })
  // A bad picture address costs only the picture, but a bad page address refuses the whole card,
  // as the next call shows.
  expect(await card({ title: '봄날', imageUrl: 'javascript:alert(1)' })).toMatchObject({ image: null })
  expect((await call('POST', '/link-preview/from-meta', { url: 'file:///etc/passwd', title: 'x' })).status).toBe(400)
})

test('every letter face comes without a sign-in, in the size by which the app knows it, and with its licence', async () => {
  const get = (path: string) => fetch(`${service.address}/api/fonts/${path}`)
  for (const { file, bytes, licenseFile } of DOWNLOADABLE_FONTS) {
    // The file's name is compared along with its size, so that a failure tells which font it was.
    expect([file, (await (await get(file)).arrayBuffer()).byteLength]).toEqual([file, bytes])
    expect(await (await get(licenseFile)).text()).toMatch(/^Copyright[\s\S]*Open Font License/)
  }
  expect((await get('maruburi-v1.ttf')).status).toBe(404)
  // `calls.ts` lies one folder above the fonts, so this path would find a real file if it were
  // followed.
  expect((await get('..%2fcalls.ts')).ok).toBe(false)
})

test.each([
  ['happy_day-0-p1', 657, 900],
  ['happy_day-4-p0', 900, 657],
])('the sample photo %s comes without a sign-in', async (id, width, height) => {
  const answer = await fetch(`${service.address}/api/brand/exp-media/${id}.jpg`)
  expect(await sharp(await answer.arrayBuffer()).metadata()).toMatchObject({ format: 'jpeg', width, height })
})

test.each(BGM_TRACKS)('the background track $id is there for anybody', async ({ id }) => {
  const answer = await fetch(`${service.address}/api/bgm/${id}.mp3`)
  expect([answer.status, answer.headers.get('content-type')]).toEqual([200, 'audio/mpeg'])
  // Reads the answer to its end, so that none is left open when the service closes.
  await answer.arrayBuffer()
})
