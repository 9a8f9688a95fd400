const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// These settings and those of app.json are written into the built files, so a file built with others has to be built again.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify([settings.sort(), require('./app.json')])

// The gesture package takes this one along wherever it finds it. The app's animations don't use it,
// and it would be a third of the start-up script. package.json keeps its native part out of the phone's package.
const UNUSED = 'react-native-reanimated'

// The router holds this module twice. The one that it uses loses its place in the browser's history when a busy browser
// takes more than 100 ms to go back: the app then opens anew from the address, without the screens beneath.
const LOSES_PLACE = './createMemoryHistory'
const KEEPS_PLACE = 'expo-router/build/react-navigation/native/createMemoryHistory'

config.resolver.resolveRequest = (context, name, platform) =>
  name === UNUSED
    ? { type: 'empty' }
    : context.resolveRequest(context, name === LOSES_PLACE ? KEEPS_PLACE : name, platform)

// The finished app doesn't hold the developers' pages at all.
const hasDevPages = process.env.NODE_ENV !== 'production' || process.env.EXPO_PUBLIC_DEV_PAGES === '1'
if (!hasDevPages) config.resolver.blockList = [config.resolver.blockList, /\/(routes|components)\/dev\//].flat()

// What two screens share is put into one script, most of the app, and a page would draw nothing until it had come.
// The page only starts to fetch it instead, and the app runs it behind the splash (`fetchSharedCode`).
const serialize = config.serializer.customSerializer
config.serializer.customSerializer = Object.assign(async (...parameters) => {
  const build = await serialize(...parameters)
  const shared = build.artifacts?.find(({ type, filename }) => type === 'js' && filename.includes('/web/__common-'))
  if (shared) {
    shared.metadata.isAsync = true
    const source = `<link id="shared-code" rel="preload" as="script" fetchpriority="low" href="/${shared.filename}">`
    // The one kind of output that is written into the page's head as it stands.
    build.artifacts.push({ ...shared, type: 'css-external', source, metadata: {} })
  }
  return build
}, serialize)

module.exports = config
