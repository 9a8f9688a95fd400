const app = ['components', 'device', 'routes', 'services', 'stores']
const node = ['data', 'domain', 'formats', 'scripts', 'server']
const testsIn = folders => folders.map(folder => `<rootDir>/${folder}/**/*.test.{ts,tsx}`)
const moduleNameMapper = { '^@/(.*)$': '<rootDir>/$1' }

module.exports = {
  // Real services and browsers take their time on a busy machine.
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
    { displayName: 'browser', testEnvironment: 'node', moduleNameMapper, testMatch: testsIn(['e2e']) },
  ],
}
