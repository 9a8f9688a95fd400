import { hasSurelyDied } from '@/domain/people/deathGuess'
import { hasDied, signsOfDeath } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'

// Several people may share a phone, of whom one has the account: grandparents, or a small child and its mother.

/** Somebody whom a user has noted with the address of an account. */
export type Sharer = {
  name: string
  data: Pick<Recipient, 'relation' | 'gender' | 'birthdate' | 'anniversaries' | 'notTheirDeath'>
}

type Account = { gender?: string | null; createdAt: string }

/** Nobody signs up so young: the account is a parent's, and stays theirs when the child has grown up. */
export const isTooYoungFor = ({ createdAt }: Pick<Account, 'createdAt'>, { data }: Sharer) =>
  isChild(data.birthdate, new Date(createdAt))

/** The first of the days that tell of somebody's death, if any is noted. */
export function dayOfDeath({ name, data }: Sharer) {
  const signs = signsOfDeath({ ...data, name })
  const days = data.anniversaries.filter(({ label }) => signs.includes(label)).map(({ date }) => date)
  return days.sort().at(0)
}

/**
 * Those of a user's people with an account's address whose own it can be, the likeliest first. By now that is one of the
 * living. Of what has "ever" come from it, whoever has died since it began is as likely.
 */
export function possibleOwners<Person extends Sharer>(
  account: Account,
  people: readonly Person[],
  when: 'now' | 'ever' = 'now',
): Person[] {
  const adults = people.filter(person => !isTooYoungFor(account, person))
  const isOfGender = ({ data }: Person) => !data.gender || !account.gender || data.gender === account.gender
  const begun = account.createdAt.slice(0, 10)
  const hasDiedSince = (person: Person) => (dayOfDeath(person) ?? '') >= begun
  const isLiving = (person: Person) => !hasDied({ ...person.data, name: person.name })
  const fitting = adults.filter(
    person => isOfGender(person) && (isLiving(person) || (when === 'ever' && hasDiedSince(person))),
  )
  if (fitting.length > 0) return fitting
  // A gender may be noted wrongly, and an account outlives its owner. But nobody signs up after their death.
  const hadDied = (person: Person) => {
    const day = dayOfDeath(person)
    return day !== undefined && day < begun && hasSurelyDied({ ...person.data, name: person.name })
  }
  const possible = adults.filter(person => !hadDied(person))
  return [...possible.filter(isOfGender), ...possible.filter(person => !isOfGender(person))]
}
