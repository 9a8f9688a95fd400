import type { Leaps } from './leaps'

/** Something that becomes due: given nothing, it does whatever is due now. */
type DueWork = () => void | Promise<void>

export type Tick = ReturnType<typeof makeTick>

/** Works off what has become due, once a second and after the clock was moved. */
export function makeTick(leaps: Leaps) {
  const works: { work: DueWork; isByDate: boolean }[] = []
  let timer: ReturnType<typeof setInterval> | undefined
  let last = Promise.resolve()
  let unfinished = 0

  const runAll = async (isDateSure: boolean) => {
    for (const { work, isByDate } of works) {
      if (isByDate && !isDateSure) continue
      // One failing kind of work must not hold up the others.
      await Promise.resolve().then(work).catch(console.error)
    }
    unfinished--
  }
  /** Runs never overlap: each waits for the one before. */
  const run = (isDateSure = true) => {
    unfinished++
    last = last.then(() => runAll(isDateSure))
    return last
  }

  /** What happens each second. */
  const beat = async () => {
    // Should this fail, nothing may become due: what waits has not been moved on yet.
    leaps.look()
    // Behind a long run no others pile up, which `stop` would have to wait for.
    if (unfinished === 0) await run(leaps.isDateSure())
  }

  return {
    every: (work: DueWork) => {
      works.push({ work, isByDate: false })
    },
    /** For what goes by the date and can't be undone: it waits while the clock may be wrong. */
    byDate: (work: DueWork) => {
      works.push({ work, isByDate: true })
    },
    /** By hand, which leaves no doubt about the date. */
    run: () => run(),
    start: () => {
      timer = setInterval(() => beat().catch(console.error), 1000)
    },
    beat,
    stop: async () => {
      clearInterval(timer)
      await last
      leaps.end()
    },
  }
}
