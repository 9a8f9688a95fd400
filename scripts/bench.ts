import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { startService } from '@/server/start'
import { testService } from '@/server/testing'
import { member, personOf, save } from '@/server/testMembers'
import { buildWeb } from './buildWeb'
import { findChromium } from './chromium'

const RUNS = 9
const LETTERS = 1000
const LOAD_SECONDS = 4
const CONNECTIONS = 8
const PEOPLE = 500
const PEOPLE_RUNS = 3
const SETTLED_MS = 800
const SCROLL_PX = 30

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0

/** An app of one text, built with the same packages in the same way: what the app costs is what it adds to this. */
function buildEmptyApp() {
  const project = resolve('node_modules/.cache/empty-app')
  mkdirSync(join(project, 'routes'), { recursive: true })
  const write = (name: string, text: string) => writeFileSync(join(project, name), text)
  const plugins = [['expo-router', { root: './routes' }]]
  write('package.json', JSON.stringify({ name: 'empty-app', version: '1.0.0', main: 'expo-router/entry' }))
  write('app.json', JSON.stringify({ expo: { name: 'empty', slug: 'empty', plugins, web: { output: 'single' } } }))
  write('babel.config.js', `module.exports = { presets: ['babel-preset-expo'] }`)
  write(
    'metro.config.js',
    `const config = require('expo/metro-config').getDefaultConfig(__dirname)
     config.watchFolders = [${JSON.stringify(resolve('.'))}]
     module.exports = config`,
  )
  write(
    'routes/index.js',
    `import { Text } from 'react-native'
     export default () => <Text>first screen</Text>`,
  )
  buildWeb('dist', project)
  return join(project, 'dist')
}

/** All scripts that the page asks for before it draws anything. */
const scriptKb = (folder: string) => {
  const page = readFileSync(join(folder, 'index.html'), 'utf8')
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path = '']) => readFileSync(join(folder, path)))
  return scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1000
}

/** Milliseconds from asking for the page until it draws something, in a browser that knows nothing yet. */
async function firstDrawingMs(webFolder: string) {
  const { address, close } = await startService({ port: 0, webFolder })
  const browser = await chromium.launch({ executablePath: findChromium() })
  const times: number[] = []
  for (let run = 0; run < RUNS; run++) {
    const page = await browser.newPage({ viewport: { width: 440, height: 956 } })
    const start = performance.now()
    await page.goto(address, { waitUntil: 'commit' })
    await page.waitForFunction(
      'document.querySelector("#root svg") || document.getElementById("root")?.innerText.trim()',
      null,
      { polling: 'raf' },
    )
    times.push(performance.now() - start)
    await page.close()
  }
  await browser.close()
  await close()
  return median(times)
}

/** Answers a second for a list of a thousand letters, by a service in a process of its own. */
async function letterListsPerSecond() {
  const folder = mkdtempSync(join(tmpdir(), 'velu-bench-'))
  const port = 4199
  const service = spawn('npx', ['tsx', 'scripts/devService.ts'], {
    env: { ...process.env, DATA_FOLDER: folder, PORT: String(port) },
    stdio: ['ignore', 'ignore', 'inherit'],
    detached: true,
  })
  const api = `http://localhost:${port}/api`
  const call = async (method: string, path: string, token = '', body?: object) => {
    const answer = await fetch(api + path, {
      method,
      headers: { Authorization: `Bearer ${token}`, ...(body && { 'Content-Type': 'application/json' }) },
      body: body && JSON.stringify(body),
    })
    return answer.json()
  }
  const started = async (): Promise<void> => {
    const up = await fetch(`${api}/app/features`).catch(() => null)
    if (!up) await new Promise(done => setTimeout(done, 100)).then(started)
  }
  try {
    await started()
    const phone = '01011112222'
    const { devCode: code } = await call('POST', '/auth/phone/request', '', { phone })
    const { token } = await call('POST', '/auth/phone/verify', '', { phone, code })
    const body = '오늘은 비가 왔어요. 창밖을 보다가 네 생각이 났어. '.repeat(8)
    for (let i = 0; i < LETTERS; i++) {
      await call('POST', '/messages', token, { title: `편지 ${i}`, body, recipients: [], attachments: [] })
    }
    let answers = 0
    const end = Date.now() + LOAD_SECONDS * 1000
    const read = async () => {
      while (Date.now() < end) {
        const { messages } = await call('GET', '/messages', token)
        if (messages.length !== LETTERS) throw new Error(`The list holds ${messages.length} letters`)
        answers++
      }
    }
    await Promise.all(Array.from({ length: CONNECTIONS }, read))
    return answers / LOAD_SECONDS
  } finally {
    if (service.pid) process.kill(-service.pid)
    rmSync(folder, { recursive: true, force: true })
  }
}

/** Counts the frames that a page draws in a second, and does something at each. */
const framesInASecond = (eachFrame = '') => `new Promise(done => {
  let frames = 0
  const end = performance.now() + 1000
  requestAnimationFrame(function count() {
    frames++
    ${eachFrame}
    if (performance.now() < end) requestAnimationFrame(count)
    else done(frames)
  })
})`

/** What moving bottles cost the page: its script's ms for each frame, and the frames a second. */
async function movingBottles(count: number) {
  const { address, close } = await startService({ port: 0, webFolder: 'dist' })
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage({ viewport: { width: 440, height: 956 } })
  await page.goto(`${address}/dev/liquid?bottles=${count}`)
  await page.waitForSelector('svg')
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Performance.enable')
  const scriptMs = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0)
  }
  const script: number[] = []
  const frames: number[] = []
  for (let run = 0; run < RUNS; run++) {
    const before = await scriptMs()
    const drawn = await page.evaluate<number>(framesInASecond())
    script.push(((await scriptMs()) - before) / drawn)
    frames.push(drawn)
  }
  await browser.close()
  await close()
  return { script: median(script), frames: median(frames) }
}

/** Milliseconds from pressing the people tab until its list stands, and the frames a second while the list scrolls. */
async function peopleTab() {
  const service = await testService({ webFolder: 'dist', now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  await user.call('POST', '/memos/dismiss', {}) // nothing is to open above the list
  const people: { id: string }[] = []
  for (let i = 0; i < PEOPLE; i++) {
    people.push(await personOf(user, { name: `사람 ${i}` }))
    if (people.length % 10 === 0) await save(user, people.slice(-10))
  }
  const browser = await chromium.launch({ executablePath: findChromium() })
  const times: number[] = []
  const frames: number[] = []
  for (let run = 0; run < PEOPLE_RUNS; run++) {
    const page = await browser.newPage({ viewport: { width: 440, height: 956 } })
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    // The page of a person needs everyone, so that the tab finds them fetched.
    await page.goto(`${service.address}/people/add?id=${people[0]?.id}`)
    await page.getByRole('button', { name: /뒤로가기/ }).click()
    await page.getByRole('tab', { name: '인연' }).waitFor()
    await page.waitForTimeout(SETTLED_MS)
    const untilListStands = `new Promise(done => {
      const start = performance.now()
      ;[...document.querySelectorAll('[role=tab]')].find(tab => tab.textContent === '인연').click()
      requestAnimationFrame(function look() {
        if (document.querySelector('[aria-label^="사람 "]')) done(performance.now() - start)
        else requestAnimationFrame(look)
      })
    })`
    times.push(await page.evaluate<number>(untilListStands))
    await page.waitForTimeout(SETTLED_MS)
    await page.evaluate(`for (
      window.list = document.querySelector('[aria-label^="사람 "]');
      getComputedStyle(list).overflowY !== 'auto';
      list = list.parentElement
    );`)
    frames.push(await page.evaluate<number>(framesInASecond(`list.scrollTop += ${SCROLL_PX}`)))
    await page.close()
  }
  await browser.close()
  await service.close()
  return { ms: median(times), frames: median(frames) }
}

async function bench() {
  const emptyApp = buildEmptyApp()
  buildWeb()
  const row = (name: string, ours: number, empty: number, unit: string) =>
    console.log(
      `${name.padEnd(28)} ${ours.toFixed(0)} ${unit}, empty app ${empty.toFixed(0)} ${unit} (× ${(ours / empty).toFixed(2)})`,
    )
  row('start-up script, compressed', scriptKb('dist'), scriptKb(emptyApp), 'kB')
  row('time to the first drawing', await firstDrawingMs('dist'), await firstDrawingMs(emptyApp), 'ms')
  console.log(
    `${`list of ${LETTERS} letters`.padEnd(28)} ${(await letterListsPerSecond()).toFixed(0)} answers a second`,
  )
  const people = await peopleTab()
  console.log(
    `${`tab of ${PEOPLE} people`.padEnd(28)} ${people.ms.toFixed(0)} ms until it stands, ${people.frames} frames a second while it scrolls`,
  )
  process.env.EXPO_PUBLIC_DEV_PAGES = '1' // where the bottles stand by themselves
  buildWeb()
  for (const count of [1, 24]) {
    const { script, frames } = await movingBottles(count)
    console.log(
      `${`moving bottles: ${count}`.padEnd(28)} ${script.toFixed(2)} ms of script a frame, ${frames} frames a second`,
    )
  }
}

bench()
