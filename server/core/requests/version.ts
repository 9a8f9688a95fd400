import { z } from 'zod'
import { sha256 } from '@/server/core/tokens/sha256'
import { Refusal } from './refusal'

/** What a write says of the record that it began from: its version, or an empty one when there was no record yet. */
export const began = z.object({ from: z.string().max(100).optional() })

/** A mark of the present state of a record. */
export const versionOf = (record: object) => sha256(JSON.stringify(record)).slice(0, 16)

/** A record as it is shown, with that mark. */
export const versioned = <T extends object>(record: T) => ({ ...record, version: versionOf(record) })

/**
 * Refuses a write that began from what is no longer there, and answers what is: an old screen must not undo what was
 * finished on another device. A write that doesn't say what it began from is taken as it comes. `told` is what the caller
 * may know of it.
 */
export function requirePresent(
  from: string | undefined,
  present: { version?: string } | null,
  told: Record<string, unknown> = { present },
) {
  if (from === undefined || from === (present?.version ?? '')) return
  throw new Refusal(409, 'changed_since', '그사이 다른 기기에서 바뀌었어요. 확인하고 다시 해 주세요.', told)
}
