import './facilities'

const SAVED_BY = ['expo-file-system', 'expo-secure-store'].map(name => [name, require(name)] as const)
const HOOKS = ['beforeAll', 'beforeEach', 'afterEach', 'afterAll'] as const

/** The system ends the app without a word. Gives its next run, for which only what lies on the phone is still there. */
export function restart(): typeof import('./app') {
  // What was under way gets no answer any more.
  require('axios').defaults.adapter = () => new Promise(() => {})
  jest.resetModules()
  // Those of the first run stay, and none can be added within a test.
  const hooks = HOOKS.map(name => [name, globalThis[name]])
  for (const name of HOOKS) Object.assign(globalThis, { [name]: () => {} })
  try {
    require('@/scripts/jestSetup')
    require('./facilities')
    for (const [name, library] of SAVED_BY) jest.doMock(name, () => library)
    return require('./app')
  } finally {
    Object.assign(globalThis, Object.fromEntries(hooks))
  }
}
