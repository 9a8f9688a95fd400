/*
 * Requests a service with a small built app and checks what arrives: which scripts come packed,
 * and which pages refuse to be framed. The folder has to be filled before the service starts,
 * because the start page is read once, when the routes are set up.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { type TestService, testService } from './testing'

const SCRIPT = 'start()'
let webFolder: string
let service: TestService
beforeAll(async () => {
  webFolder = mkdtempSync(join(tmpdir(), 'velu-web-'))
  const write = (name: string, content: string | Buffer) => writeFileSync(join(webFolder, name), content)
  write('index.html', '<!doctype html>')
  write('app.js', SCRIPT)
  write('app.js.gz', gzipSync(SCRIPT))
  // Has no packed twin, so even a browser that accepts gzip must get the plain bytes and no
  // encoding header.
  write('old.js', SCRIPT)
  service = await testService({ webFolder })
})
afterAll(async () => {
  // The service serves from the folder, so it closes before the folder goes.
  await service.close()
  rmSync(webFolder, { recursive: true })
})

const ask = (url: string, headers = {}) => service.service.http.fastify.inject({ url, headers })

test.each([
  ['packed', '/app.js', 'gzip, deflate, br', 'gzip', gzipSync(SCRIPT)],
  ['as it is to whoever can’t unpack it', '/app.js', 'identity', undefined, Buffer.from(SCRIPT)],
  ['as it is when an older build has no packed one', '/old.js', 'gzip, deflate, br', undefined, Buffer.from(SCRIPT)],
])('a script is sent %s', async (_, path, accepted, encoding, content) => {
  const { headers, rawPayload } = await ask(path, { 'accept-encoding': accepted })
  expect([headers['content-encoding'], headers['content-type']]).toEqual([
    encoding,
    'application/javascript; charset=utf-8',
  ])
  // Compares the raw bytes, since a decoded payload would hide whether they were packed.
  expect(rawPayload).toEqual(content)
})

test.each([
  ['the app', '/people'],
  ['the local page', '/_local'],
  ['the practice sign-in', '/_local/google'],
  ['a page behind a link', '/api/l/unknown'],
])('another site can’t show %s in a frame', async (_, path) => {
  const { headers } = await ask(path, { accept: 'text/html' })
  expect([headers['content-type'], headers['content-security-policy']]).toEqual([
    expect.stringContaining('text/html'),
    expect.stringContaining("frame-ancestors 'none'"),
  ])
})
