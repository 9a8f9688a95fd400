/*
 * Checks that answered writes survive a sudden death of the service. A child process serves a
 * temporary folder and is killed amid many parallel writes; then a second service opens the same
 * folder in this process, and what it holds is compared with the batches that were answered.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { createInterface } from 'node:readline'
import { testService } from './testing'

// A process of its own takes a while to start on a busy machine.
jest.setTimeout(60_000)

let folder: string
let child: ChildProcess | undefined
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'velu-restart-'))
})
// Also ends a child that a failed test has left running, before its folder goes.
afterEach(() => {
  child?.kill('SIGKILL')
  rmSync(folder, { recursive: true })
})

/** The service in a process of its own, as `npm start` runs it. */
const start = async () => {
  // Port 0 takes any free port, so the printed address is how the test learns where to call.
  const source = `
    const { startService } = require('./server/start')
    startService({ folder: ${JSON.stringify(relative('.', folder))}, port: 0 }).then(({ address }) => console.log(address))`
  child = spawn(process.execPath, ['--require', 'tsx/cjs', '--eval', source], { stdio: ['ignore', 'pipe', 'inherit'] })
  if (!child.stdout) throw new Error('No output')
  // The first line printed is the address; if the output ends without one, the loop falls through
  // to the error below.
  for await (const address of createInterface(child.stdout)) return address
  throw new Error('The service did not start')
}

test('a process that is killed while it writes keeps what it answered, and no half of anything', async () => {
  const address = await start()
  const call = async (path: string, body: unknown, token = '') => {
    const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` }
    return fetch(`${address}/api${path}`, { method: 'POST', headers, body: JSON.stringify(body) })
  }
  const phone = '01012345678'
  const { devCode } = await (await call('/auth/phone/request', { phone })).json()
  const { token, refreshToken } = await (await call('/auth/phone/verify', { phone, code: devCode })).json()

  const answered: string[] = []
  const write = async (batch: string) => {
    const ids = Array.from({ length: 400 }, (_, index) => `${batch}:${index}`)
    await call('/me/notification-seen', { ids }, token)
    // Reached only after an answer came: a call cut off by the kill rejects above and isn't
    // counted.
    answered.push(batch)
    if (answered.length === 5) child?.kill('SIGKILL')
  }
  const batches = Array.from({ length: 40 }, (_, index) => `batch${index}`)
  await Promise.allSettled(batches.map(write))
  // If all 40 had been answered, the kill would have interrupted nothing.
  expect(answered.length).toBeLessThan(batches.length)

  const again = await testService({ folder })
  const renewed = (await again.call('POST', '/auth/refresh', { refreshToken })).body.token
  const { ids } = (await again.call('GET', '/me/notification-seen', undefined, { Authorization: `Bearer ${renewed}` }))
    .body
  await again.close()

  // The colon keeps "batch1" from counting the ids of "batch10".
  const kept = batches.map(batch => ids.filter((id: string) => id.startsWith(`${batch}:`)).length)
  expect(kept.filter(count => count > 0 && count < 400)).toEqual([])
  // An unanswered batch may be there whole or not at all; an answered one needs all 400 ids.
  expect(answered.filter(batch => kept[batches.indexOf(batch)] !== 400)).toEqual([])
})
