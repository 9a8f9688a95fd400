const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// These settings and those of app.json are written into the built files, so a file built with others has to be built again.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify([settings.sort(), require('./app.json')])

// The gesture package takes this one along wherever it finds it. The app's animations don't use it,
// and it would be a third of the start-up script.
const UNUSED = 'react-native-reanimated'
config.resolver.resolveRequest = (context, name, platform) =>
  name === UNUSED ? { type: 'empty' } : context.resolveRequest(context, name, platform)

// The finished app doesn't hold the developers' pages at all.
const hasDevPages = process.env.NODE_ENV !== 'production' || process.env.EXPO_PUBLIC_DEV_PAGES === '1'
if (!hasDevPages) config.resolver.blockList = [config.resolver.blockList, /\/(routes|components)\/dev\//].flat()

module.exports = config
