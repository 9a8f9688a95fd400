import { spawn } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildWeb } from './buildWeb'
import { findChromium } from './chromium'
import { findTool } from './tools'

let passed = 0
let failed = 0

const run = (command: string, ...parameters: string[]) =>
  new Promise<boolean>(done => {
    const child = spawn('npx', [command, ...parameters], { stdio: ['ignore', 'inherit', 'inherit'] })
    child.once('exit', code => done(code === 0))
  })

const count = (worked: boolean) => {
  if (worked) passed++
  else failed++
}

const jest = async (...projects: string[]) => {
  const folder = mkdtempSync(join(tmpdir(), 'velu-tests-'))
  const file = join(folder, 'results.json')
  await run('jest', '--selectProjects', ...projects, '--json', `--outputFile=${file}`, '--silent')
  const results = existsSync(file)
    ? JSON.parse(readFileSync(file, 'utf8'))
    : { numPassedTests: 0, numFailedTests: 0, numRuntimeErrorTestSuites: 1 }
  passed += results.numPassedTests
  // A file that doesn't even load has no tests to count.
  failed += results.numFailedTests + results.numRuntimeErrorTestSuites
  rmSync(folder, { recursive: true })
}

async function test() {
  count(await run('biome', 'check', '--error-on-warnings', '.'))
  count(await run('tsc', '--noEmit'))
  findTool('ffmpeg') // installed, if need be, before several tests look for it at once
  await jest('app', 'node')
  await buildWeb('dist', { hasDevPages: true }) // where the pieces of the interface kit can be reached one by one
  findChromium() // likewise
  await jest('browser')
}

test()
  .catch(error => {
    console.error(error.message)
    failed++
  })
  .finally(() => {
    console.log(`\n${passed} passed, ${failed} failed`)
    process.exit(failed ? 1 : 0)
  })
