import type { LearningState } from '@/domain/records/learned/letterMemory'

/** How often a view asks again while the server reads letters, and for how long it goes on. */
const LEARNING_POLL_MS = 3000
export const LEARNING_POLL_MAX_MS = 120_000

/** An answer's state; what isn't known, or left out, counts as done. */
export const learningOf = (state: unknown): LearningState =>
  state === 'queued' || state === 'running' ? state : 'idle'

type LearningQuery = { state: { data?: { learning?: LearningState } } }

/** The refetch rule for the query of a view that shows what was learned; it takes when the view first showed. */
export const learningRefetchInterval =
  (mountedAt: number) =>
  ({ state: { data } }: LearningQuery) => {
    const isLearning = (data?.learning ?? 'idle') !== 'idle'
    return isLearning && Date.now() - mountedAt < LEARNING_POLL_MAX_MS && LEARNING_POLL_MS
  }
