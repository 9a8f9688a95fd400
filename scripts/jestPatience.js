// Jest 29 gives a worker half a second to end, and then warns of a leak. But a worker that has run many files needs
// about that long just to hand its memory back. With more time, only one that something keeps alive is warned of.
// From Jest 30.4 on, the setting `workerGracefulExitTimeout` replaces this file.
const WORKER_EXIT_MS = 10_000

const { Worker } = require(require.resolve('jest-worker', { paths: [require.resolve('jest-runner')] }))
const { end } = Worker.prototype

Worker.prototype.end = function () {
  // The only timers that `end` sets before it returns are the workers' deadlines.
  const { setTimeout } = globalThis
  globalThis.setTimeout = giveUp => setTimeout(giveUp, WORKER_EXIT_MS)
  try {
    return end.call(this)
  } finally {
    globalThis.setTimeout = setTimeout
  }
}
