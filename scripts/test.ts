import { spawn } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildWeb } from './buildWeb'
import { findChromium } from './chromium'

let passed = 0
let failed = 0

const run = (command: string, parameters: string[], env: Record<string, string> = {}) =>
  new Promise<boolean>(done => {
    const child = spawn('npx', [command, ...parameters], {
      stdio: ['ignore', 'inherit', 'inherit'],
      env: { ...process.env, ...env },
    })
    child.once('exit', code => done(code === 0))
  })

const count = (worked: boolean) => {
  if (worked) passed++
  else failed++
}

const jest = async (projects: string[], env?: Record<string, string>) => {
  const folder = mkdtempSync(join(tmpdir(), 'velu-tests-'))
  const file = join(folder, 'results.json')
  await run('jest', ['--selectProjects', ...projects, '--json', `--outputFile=${file}`, '--silent'], env)
  const results = existsSync(file)
    ? JSON.parse(readFileSync(file, 'utf8'))
    : { numPassedTests: 0, numFailedTests: 0, numRuntimeErrorTestSuites: 1 }
  passed += results.numPassedTests
  // A file that doesn't even load has no tests to count.
  failed += results.numFailedTests + results.numRuntimeErrorTestSuites
  rmSync(folder, { recursive: true })
}

async function test() {
  count(await run('biome', ['check', '--error-on-warnings', '.']))
  count(await run('tsc', ['--noEmit']))
  await jest(['app', 'node'])
  process.env.EXPO_PUBLIC_DEV_PAGES = '1' // where the pieces of the interface kit can be reached one by one
  buildWeb()
  await jest(['browser'], { CHROMIUM: findChromium() })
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
