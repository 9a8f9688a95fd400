/** Something that becomes due: given nothing, it does whatever is due now. */
type DueWork = () => void | Promise<void>

export type Tick = ReturnType<typeof makeTick>

/** Works off what has become due, once a second and after the clock was moved. */
export function makeTick() {
  const works: DueWork[] = []
  let timer: ReturnType<typeof setInterval> | undefined
  let last = Promise.resolve()
  let unfinished = 0

  const runAll = async () => {
    for (const work of works) {
      // One failing kind of work must not hold up the others.
      await Promise.resolve().then(work).catch(console.error)
    }
    unfinished--
  }
  /** Runs never overlap: each waits for the one before. */
  const run = () => {
    unfinished++
    last = last.then(runAll)
    return last
  }

  return {
    every: (work: DueWork) => {
      works.push(work)
    },
    run,
    start: () => {
      // Behind a long run no others pile up, which `stop` would have to wait for.
      timer = setInterval(() => unfinished === 0 && run(), 1000)
    },
    stop: async () => {
      clearInterval(timer)
      await last
    },
  }
}
