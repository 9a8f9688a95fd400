import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type TestService, testService } from './testing'

let webFolder: string
let service: TestService
beforeAll(async () => {
  webFolder = mkdtempSync(join(tmpdir(), 'velu-web-'))
  writeFileSync(join(webFolder, 'index.html'), '<!doctype html>')
  service = await testService({ webFolder })
})
afterAll(async () => {
  await service.close()
  rmSync(webFolder, { recursive: true })
})

const ask = (url: string, headers = {}) => service.service.http.fastify.inject({ url, headers })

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
