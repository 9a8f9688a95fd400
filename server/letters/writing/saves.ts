import { z } from 'zod'
import type { Caller } from '@/server/core/requests/http'
import { Refusal } from '@/server/core/requests/refusal'
import { type began, requirePresent } from '@/server/core/requests/version'
import { type LetterRow, letterAnswer, letterById } from '@/server/letters/letters'
import { isHidden } from '@/server/people/hidden'
import type { Service } from '@/server/service'

// Answers get lost, saves come in late, and another device may be quicker. Three keys see to it that a letter is neither
// doubled nor undone:
//
// - `saveKey` names a letter while one device writes it, and all its saves go under it. A new letter that comes again
//   is the same letter, and whoever never heard its id finds it by the key.
// - `version` names what a single save has left. A write says by `from` which one it began from, and is refused once
//   there is another. Whoever got no answer says their `saveKey`: it does as long as nobody else has saved the letter.
// - `tryKey` names a single request. A later one tells by `overtakes` which got no answer.
//
// The `saveKey` of a letter that was thrown away has ended, and so has an overtaken `tryKey`: nothing more is saved
// under them.

const SAVED = 'letterSaveKey'
const ENDED = 'letterThrownAway'

const key = z.string().max(100).optional()
export const oneTry = z.object({ tryKey: key, overtakes: z.string().max(5000).optional() })
export type Try = z.output<typeof oneTry>
export type Began = { query: z.output<typeof began> }

type Key = string | undefined

export function endKeys({ items }: Service, userId: string, keys: Key[]) {
  for (const key of keys) if (key) items.put(userId, ENDED, key, true)
}

export function refuseEnded({ items }: Service, userId: string, keys: Key[]) {
  if (keys.some(key => key && items.get(userId, ENDED, key))) throw new Refusal(409, 'thrown_away')
}

export function noteSaved({ items }: Service, { id, userId, data: { saveKey } }: LetterRow) {
  if (saveKey) items.put(userId, SAVED, saveKey, id)
}

/** The letter that was saved under a key, also when others have saved it since. */
export const savedUnder = ({ db, items }: Service, userId: string, key: Key) =>
  key ? letterById(db, items.get<string>(userId, SAVED, key)) : null

/** What a refused write is told of the letter that is there: nothing of a hidden one while private view is locked. */
export function toldOf(service: Service, call: Caller, letter: LetterRow) {
  if (!call.showPrivate && isHidden(service.db, { messageId: letter.id })) return {}
  const { saveKey, version = saveKey } = letter.data
  return { present: { ...letterAnswer(service, call, letter), version } }
}

/** Refuses a write that began from what is no longer there, unless it comes again: `ownKey` is what it saves under. */
export function requireAsLeft(service: Service, call: Caller & Began, letter: LetterRow, ownKey?: string) {
  const { from } = call.query
  const { saveKey, version = saveKey } = letter.data
  if (!version || (saveKey && [ownKey, from].includes(saveKey))) return
  requirePresent(from, { version }, toldOf(service, call, letter))
}
