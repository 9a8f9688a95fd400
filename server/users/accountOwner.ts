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

/** Those of a user's people with an account's address whose own it can be. */
export function possibleOwners<Person extends Sharer>(account: Account, people: readonly Person[]): Person[] {
  const adults = people.filter(person => !isTooYoungFor(account, person))
  const fitting = adults.filter(({ name, data }) => {
    const isOfOtherGender = data.gender && account.gender && data.gender !== account.gender
    return !isOfOtherGender && !hasDied({ ...data, name })
  })
  // A gender may be noted wrongly, and an account outlives its owner. But nobody signs up after their death.
  const hadDied = ({ name, data }: Person) => {
    const known = { ...data, name }
    const daysOfDeath = data.anniversaries.filter(({ label }) => signsOfDeath(known).includes(label))
    return hasSurelyDied(known) && daysOfDeath.some(({ date }) => date < account.createdAt.slice(0, 10))
  }
  return fitting.length > 0 ? fitting : adults.filter(person => !hadDied(person))
}
