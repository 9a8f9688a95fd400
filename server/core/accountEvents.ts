import { EventEmitter } from 'node:events'
import type { UserData } from '@/server/core/requests/auth'

/**
 * What other areas may want to do when an account changes: `service.accountEvents.on('addresses', userId => …)`.
 * Listeners run at once and must not wait for anything. One that throws refuses the change where that is a transaction.
 */
type AccountEvents = {
  /** The phone or the e-mail addresses that the user has proven are others now; a new account starts with this. */
  addresses: [userId: string]
  /** The user changed their own record; only the changed fields are given. */
  profile: [userId: string, changes: Partial<UserData>]
  /** The user came back before their withdrawal took effect. */
  restored: [userId: string]
  /** The account is about to be deleted, with everything of it that isn't taken out now. */
  removed: [userId: string]
  /** Another account of the same owner has become part of this one. */
  merged: [userId: string]
  /** The user has unblocked somebody. */
  unblocked: [userId: string]
  /** One of the user's people is new, or has another name, contact or birth date, or an account now. */
  person: [userId: string, personId: string]
  /** The user saved a letter, a new one or a change. */
  letter: [userId: string]
  /** A letter that was there before has been stored sealed. */
  sealed: [letterId: string]
}

export const makeAccountEvents = () => new EventEmitter<AccountEvents>()
