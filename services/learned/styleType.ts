/*
 * Builds a style type from an answer whose shape is not relied on. Small readers check each
 * value's kind, and the parser combines them, giving null, a default or an empty list where a
 * value does not fit. Entries of a list that lack their main text are left out, and the others
 * keep their order.
 */
import { isRecord } from '@/domain/isRecord'
import type { StyleType } from '@/domain/records/learned/styleType'

/** The first type needs as many letters, and is looked at again after that many more. */
const LETTERS_NEEDED = 5
const LETTERS_TO_RECHECK = 10

const recordsOf = (value: unknown) => (Array.isArray(value) ? value.filter(isRecord) : [])

const textOf = (value: unknown) => (typeof value === 'string' ? value : null)
/**
 * The `||` also turns a text of mere blanks into null, so ' ' and a missing value look the same.
 */
const filledTextOf = (value: unknown) => textOf(value)?.trim() || null

/** Reads a type of writing, the user's own or that towards one person. Null when the server has none. */
export function parseStyleType(answer: unknown): StyleType | null {
  if (!isRecord(answer)) return null
  const { progress, fresh, compare } = answer
  // These defaults cover only undefined. Null or text is dealt with by `Number` below.
  const { have = 0, need = 0 } = isRecord(progress) ? progress : {}
  // News of another kind is dropped whole, so that a view meets just the two kinds it can tell.
  const isFresh = isRecord(fresh) && (fresh.kind === 'first' || fresh.kind === 'change')
  // `Number(x) || fallback` treats 0 like a missing number: a `need` of '0' gives 5, while '2'
  // gives 2. `head` uses `??` instead, so a blank one survives as ''. A line in the history is
  // kept as it came, untrimmed.
  return {
    line: filledTextOf(answer.line),
    name: filledTextOf(answer.name),
    head: textOf(answer.head)?.trim() ?? null,
    since: textOf(answer.since),
    sinceLetters: Number(answer.sinceLetters) || 0,
    progress: { have: Number(have) || 0, need: Number(need) || LETTERS_NEEDED },
    recheckEvery: Number(answer.recheckEvery) || LETTERS_TO_RECHECK,
    fresh: isFresh
      ? { kind: fresh.kind === 'change' ? 'change' : 'first', prev: textOf(fresh.prev), at: String(fresh.at ?? '') }
      : null,
    history: recordsOf(answer.history).flatMap(({ line, prev, kind, at }) =>
      typeof line === 'string'
        ? { line, prev: textOf(prev), kind: kind === 'change' ? 'change' : 'first', at: String(at ?? '') }
        : [],
    ),
    compare:
      isRecord(compare) && Array.isArray(compare.diffs)
        ? {
            same: !!compare.same,
            diffs: recordsOf(compare.diffs).flatMap(({ label, usual, here }) =>
              typeof label === 'string' ? { label, usual: String(usual ?? ''), here: String(here ?? '') } : [],
            ),
          }
        : null,
  }
}
