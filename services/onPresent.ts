import type { Versioned } from '@/domain/records/versioned'
import { refusalOf } from './refusal'

/** More than other devices can change a record while one write goes back and forth. */
const TRIES_MAX = 5

/** The parameters by which a write names the record that it began from. */
export const from = (record: Versioned | null | undefined) => ({ from: record ? record.version : '' })

/**
 * Makes a change to a record as it is by now. `write` sends the change with what it began from. When another device has
 * changed the record since, the server refuses that and shows the present one, from which the change is made anew, as
 * long as `mayReplace` lets it: what somebody has written there must not go unseen.
 */
export async function onPresent<Known, Answer>(
  known: Known,
  write: (present: Known) => Promise<Answer>,
  mayReplace: (present: Known) => boolean | Promise<boolean> = () => true,
): Promise<Answer> {
  let present = known
  for (let tries = 1; ; tries++) {
    try {
      return await write(present)
    } catch (error) {
      const refusal = refusalOf<Known>(error)
      if (refusal.error !== 'changed_since' || refusal.present === undefined || tries === TRIES_MAX) throw error
      present = refusal.present
      if (!(await mayReplace(present))) throw error
    }
  }
}
