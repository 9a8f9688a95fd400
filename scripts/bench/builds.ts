import { mkdirSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { buildWeb } from '@/scripts/buildWeb'

/** An app of one text, built with the same packages in the same way: what the app costs is what it adds to this. */
async function buildEmptyApp() {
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
  await buildWeb('dist', { project })
  return join(project, 'dist')
}

async function buildApp(name: string, hasDevPages: boolean) {
  const folder = `node_modules/.cache/bench/${name}`
  await buildWeb(folder, { hasDevPages })
  return folder
}

const BUILDS = {
  released: () => buildApp('released', false),
  withDevPages: () => buildApp('withDevPages', true),
  empty: buildEmptyApp,
}
const begun: Partial<Record<keyof typeof BUILDS, Promise<string>>> = {}

/** The folder of a web app, built when it is first asked for. Only `withDevPages` has the pages below /dev. */
export const builtApp = (kind: keyof typeof BUILDS = 'released') => (begun[kind] ??= BUILDS[kind]())

export const buildAll = () => Promise.all([builtApp('released'), builtApp('withDevPages'), builtApp('empty')])
