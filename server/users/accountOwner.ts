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

/** Those of a user's people with an account's address whose own it can be, the likeliest first. */
export function possibleOwners<Person extends Sharer>(account: Account, people: readonly Person[]): Person[] {
  const adults = people.filter(person => !isTooYoungFor(account, person))
  const isOfGender = ({ data }: Person) => !data.gender || !account.gender || data.gender === account.gender
  const fitting = adults.filter(person => isOfGender(person) && !hasDied({ ...person.data, name: person.name }))
  if (fitting.length > 0) return fitting
  // A gender may be noted wrongly, and an account outlives its owner. But nobody signs up after their death.
  const hadDied = ({ name, data }: Person) => {
    const known = { ...data, name }
    const daysOfDeath = data.anniversaries.filter(({ label }) => signsOfDeath(known).includes(label))
    return hasSurelyDied(known) && daysOfDeath.some(({ date }) => date < account.createdAt.slice(0, 10))
  }
  const possible = adults.filter(person => !hadDied(person))
  return [...possible.filter(isOfGender), ...possible.filter(person => !isOfGender(person))]
}
