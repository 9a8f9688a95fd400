require('./scripts/jestPatience')

const app = ['components', 'device', 'e2e/phone', 'routes', 'services', 'stores']
const node = ['data', 'domain', 'formats', 'scripts', 'server']
const testsIn = folders => folders.map(folder => `<rootDir>/${folder}/**/*.test.{ts,tsx}`)
const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' }

const phone = require('jest-expo/android/jest-preset')
// The ciphers come as ES modules only, which Jest can't load as they are. From version 2 on `cookie` does so too, and needs
// Node 22: package.json keeps the service on the one before.
const [appPackages, ...appLeftAlone] = phone.transformIgnorePatterns
const appUntransformed = [appPackages.replace('(?!(', '(?!(@noble|'), ...appLeftAlone]
// Components are compiled as for a release: the React Compiler keeps what it takes for unchanged.
const SCRIPTS = '\\.[jt]sx?$'
const [babel, { caller }] = phone.transform[SCRIPTS]
const compiled = { [SCRIPTS]: [babel, { caller: { ...caller, supportsReactCompiler: true } }] }
const onNode = { testEnvironment: 'node', moduleNameMapper, transformIgnorePatterns: ['/node_modules/(?!@noble/)'] }

module.exports = {
  // Real services take their time on a busy machine. The tests of the whole app give themselves more.
  testTimeout: 60_000,
  testSequencer: './scripts/jestOrder.js',
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      fakeTimers: { doNotFake: ['performance'] },
      setupFilesAfterEnv: ['<rootDir>/scripts/jestSetup.js'],
      moduleNameMapper,
      transform: compiled,
      transformIgnorePatterns: appUntransformed,
      testMatch: testsIn(app),
    },
    { displayName: 'node', ...onNode, testMatch: testsIn(node) },
    { displayName: 'browser', ...onNode, testMatch: testsIn(['e2e/!(phone)']) },
  ],
}
