import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { buildWeb } from '@/scripts/buildWeb'
import { startService } from '@/server/start'
import { builtApp, onFreshPages } from './browser'
import { elapsedMs, median, report } from './measure'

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

/** The scripts that the page needs before it draws anything, and the one that it fetches behind the splash. */
const FIRST_SCRIPTS = /<script src="([^"]+)"/g
const SHARED_CODE = /<link id="shared-code"[^>]* href="([^"]+)"/g

const scriptKb = (folder: string, tags = FIRST_SCRIPTS) => {
  const page = readFileSync(join(folder, 'index.html'), 'utf8')
  const scripts = [...page.matchAll(tags)].map(([, path = '']) => readFileSync(join(folder, path)))
  return scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1000
}

/** Milliseconds from asking for the page until it draws something, in a browser that knows nothing yet. */
async function firstDrawingMs(webFolder: string) {
  const { address, close } = await startService({ port: 0, webFolder })
  const times = await onFreshPages(page =>
    elapsedMs(async () => {
      await page.goto(address, { waitUntil: 'commit' })
      await page.waitForFunction(
        'document.querySelector("#root svg") || document.getElementById("root")?.innerText.trim()',
        null,
        { polling: 'raf' },
      )
    }),
  )
  await close()
  return median(times)
}

const beside = (ours: number, empty: number, unit: string) =>
  `${ours.toFixed(0)} ${unit}, empty app ${empty.toFixed(0)} ${unit} (× ${(ours / empty).toFixed(2)})`

/** Size and time of the start in a browser, beside those of an empty app. */
export async function startUp() {
  const [app, emptyApp] = [builtApp(), buildEmptyApp()]
  report('start-up script, compressed', beside(scriptKb(app), scriptKb(emptyApp), 'kB'))
  report('shared code behind the splash, compressed', `${scriptKb(app, SHARED_CODE).toFixed(0)} kB`)
  report('time to the first drawing', beside(await firstDrawingMs(app), await firstDrawingMs(emptyApp), 'ms'))
}
