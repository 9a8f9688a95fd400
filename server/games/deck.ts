import { draw } from '@/domain/math/draw'
import { seededRandom } from '@/domain/math/seededRandom'

const PRACTICE_SHARE = 1 / 7

/** An id tells where the entry lies in its deck, and so nothing about its answer. */
type Dealt<Entry> = Entry & { id: string }

/** That many entries from a place on, beginning again after the last. */
export const walk = <Entry>(entries: readonly Entry[], from: number, count: number) =>
  Array.from({ length: count }, (_, step) => entries[(from + step) % entries.length]).filter(
    entry => entry !== undefined,
  )

/** In an order that looks random and is the same at every start. */
export const mixed = <Entry>(table: readonly Entry[]) => draw(table, table.length, seededRandom('games'))

/**
 * A table of questions, of which every day takes the next ones: none comes again before all have had their day.
 * Practice has a part of its own, since it gives its answers away.
 */
export function deckOf<Entry extends object>(table: () => readonly Entry[], perRun: number) {
  const deal = () => {
    const entries = mixed(table()).map((entry, place): Dealt<Entry> => ({ ...entry, id: `q${place}` }))
    return { practice: entries.splice(0, Math.floor(entries.length * PRACTICE_SHARE)), daily: entries }
  }
  // For the first player, so that the service's start doesn't wait for it.
  let parts: ReturnType<typeof deal> | undefined
  const dealt = () => (parts ??= deal())
  return {
    ofDay: (dayNumber: number) => walk(dealt().daily, dayNumber * perRun, perRun),
    forPractice: () => draw(dealt().practice, perRun),
    inPractice: (id: string) => dealt().practice.find(entry => entry.id === id),
  }
}
