const RUNS = 9

/** One line of the bench: what was measured, and what came out. */
export const report = (name: string, result: string) => console.log(`${name.padEnd(36)} ${result}`)

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0

/** Measures several times, one after the other. */
export async function samples<T>(measure: () => Promise<T>, runs = RUNS) {
  const results: T[] = []
  for (let run = 0; run < runs; run++) results.push(await measure())
  return results
}

export async function elapsedMs(work: () => unknown) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** How long something usually takes. */
export const medianMs = async (work: () => unknown, runs = RUNS) => median(await samples(() => elapsedMs(work), runs))
