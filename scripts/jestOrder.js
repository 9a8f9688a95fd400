const Sequencer = require('@jest/test-sequencer').default

// Jest begins with the tests that took longest, so that nobody waits for one at the end. A fresh clone doesn't know them
// yet and goes by the size of the files, but these are short to read and long to run.
const LONG = /e2e.pressedTwice/

module.exports = class extends Sequencer {
  sort(tests) {
    const isLong = ({ path }) => LONG.test(path)
    const sorted = super.sort(tests)
    return [...sorted.filter(isLong), ...sorted.filter(test => !isLong(test))]
  }
}
