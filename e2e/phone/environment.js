const PhoneEnvironment = require(require('jest-expo/android/jest-preset').testEnvironment)
const tsx = require('tsx/cjs/api')

/** Starts a service beside the test's world, where a phone's stand-ins and its stopped clock can't reach it. */
module.exports = class extends PhoneEnvironment {
  constructor({ globalConfig, projectConfig }, context) {
    // Requests need the first two. Said here because the router's test helper sets up the clock anew, without options.
    const fakeTimers = { doNotFake: ['nextTick', 'setImmediate', 'performance'] }
    super({ globalConfig, projectConfig: { ...projectConfig, fakeTimers } }, context)
  }

  async setup() {
    await super.setup()
    const { testService } = tsx.require('@/server/testing.ts', __filename)
    this.service = await testService()
    this.global.serviceOfTest = this.service
    // For what needs Node's own fetch, which inside is the phone's.
    this.global.requireOutside = file => tsx.require(file, __filename)
    this.global.setTimeZone = zone => {
      process.env.TZ = zone
    }
  }

  async teardown() {
    await this.service?.close()
    delete process.env.TZ
    await super.teardown()
  }
}
