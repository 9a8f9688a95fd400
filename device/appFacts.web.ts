import type * as phone from './appFacts'

// A browser installs nothing: it runs the code the service hands it.
export const readAppFacts: typeof phone.readAppFacts = () => ({
  version: null,
  build: null,
  runtimeVersion: null,
  updateId: null,
})
