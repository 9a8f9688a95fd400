import { hasDied } from '@/domain/people/proposing'
import type { Service } from '@/server/service'
import { type Contact, reach } from '@/server/users/addresses'
import { isReleased, isTakenForDead } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { type PersonRow, peopleAt, personById } from './people'
import { isOwnAccount, knownPerson } from './proposed'

/** One of a user's people, or somebody whom they have named as a guardian, or to be told of their death. */
export type Addressee = PersonRow | (Contact & { recipientId?: string })

/** Those of the user's people whom it may be: two can have one number. */
function peopleMeant({ db }: Service, userId: string, contact: Addressee) {
  if ('data' in contact) return [contact]
  const { recipientId, phone, email } = contact
  return recipientId
    ? [personById(db, userId, recipientId)].filter(person => person !== null)
    : peopleAt(db, userId, phone || email || null)
}

/** For somebody noted with the user's own number: a mother may have added an aunt's mail address for her daughter. */
const besidesOwn = (service: Service, userId: string, contact: Contact) =>
  [{ phone: null }, { email: null }]
    .map(without => reach(service, { ...contact, ...without, accountId: undefined }))
    .find(({ account, phone, email }) => account?.id !== userId && (phone || email))

/**
 * How a user reaches somebody, who reads it there, and why there may be no way. Whatever sends something, or promises to,
 * asks here, so that no promise is made that can't be kept.
 *
 * `by` is null where there is no way: nothing is noted, or `isDead` says that the user knows of their death. "own" is the
 * user's own account: the two share a phone, on which nobody finds what is left behind.
 */
export function wayTo(service: Service, userId: string, contact: Addressee) {
  const nowhere = { by: null, isDead: false, account: null, phone: null, email: null }
  const people = peopleMeant(service, userId, contact)
  if (people.length > 0 && people.every(person => hasDied(knownPerson(service, person))))
    return { ...nowhere, isDead: true }

  const hasLeft = isReleased(service, userId)
  const noted = reach(service, contact)
  const known = noted.account?.id === userId ? besidesOwn(service, userId, contact) : noted
  if (!known) return hasLeft ? nowhere : { ...noted, by: 'own' as const, isDead: false }

  // What is for a widow doesn't go to the account of her husband, whose phone she shared.
  const isOfDead =
    people.length > 0 &&
    known.account !== null &&
    isTakenForDead(service, known.account.id) &&
    !people.some(person => isOwnAccount(service, person))
  const account = isOfDead ? null : known.account
  // A text message names its sender by their number.
  const isMailBetter = known.email && !hasLeft && !findUser(service, userId)?.phone
  const way = { isDead: false, account, phone: isMailBetter ? null : known.phone, email: known.email }
  if (account && !account.withdrawnAt) return { ...way, by: 'account' as const }
  if (way.phone) return { ...way, by: 'sms' as const }
  return { ...way, by: way.email ? ('mail' as const) : null }
}
