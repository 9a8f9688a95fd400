require('./scripts/jestPatience')

const app = ['components', 'device', 'e2e/phone', 'routes', 'services', 'stores']
const node = ['data', 'domain', 'formats', 'scripts', 'server']
const testsIn = folders => folders.map(folder => `<rootDir>/${folder}/**/*.test.{ts,tsx}`)
const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' }

module.exports = {
  // Real services take their time on a busy machine. The tests of the whole app give themselves more.
  testTimeout: 60_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      setupFilesAfterEnv: ['<rootDir>/scripts/jestSetup.js'],
      moduleNameMapper,
      testMatch: testsIn(app),
    },
    { displayName: 'node', testEnvironment: 'node', moduleNameMapper, testMatch: testsIn(node) },
    { displayName: 'browser', testEnvironment: 'node', moduleNameMapper, testMatch: ['<rootDir>/e2e/*.test.ts'] },
  ],
}
