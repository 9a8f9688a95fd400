import { withTopicParticle } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/people/recipient'
import { nim } from './names'
import { isPetRecipient } from './pets'
import { hasDied } from './proposing'
import { isSelfRecipientId } from './selfPersona'

/**
 * A number as the service keeps it, whatever blanks, hyphens or country code came with it. One from a table may have lost
 * the 0 at its beginning.
 */
export const phoneDigits = (phone: string) =>
  phone
    .replace(/\D/g, '')
    .replace(/^82(?=\d{9})0?/, '0')
    .replace(/^(?=10\d{8}$)/, '0')

/** What a field takes for a number: as many digits as there can be anywhere, since one cut short may be another's. */
export const typedPhone = (text: string) => phoneDigits(text).slice(0, 15)

/** Older phones still have numbers of ten digits, but none that begins with 010. */
const isMobileNumber = (digits: string) => /^(010\d{8}|01[16789]\d{7,8})$/.test(digits)

/** What is to be done about a number to which no letter can go. */
export function phoneProblem(digits: string): string | null {
  if (!digits || isMobileNumber(digits)) return null
  if (digits.length < 10) return '휴대폰번호를 입력해 주세요'
  if (!/^01[016789]/.test(digits)) return '한국 휴대폰번호나 이메일을 적어 주세요'
  return digits.length < 11 ? '휴대폰번호가 한 자리 모자라요' : '휴대폰번호가 너무 길어요'
}

type WithNumbers = { phoneNumbers: readonly { number: string }[] }

/** The first mobile number of a contact in the phone's address book, written as it is there. */
export const mobileNumberOf = ({ phoneNumbers }: WithNumbers): string | undefined =>
  phoneNumbers.find(({ number }) => isMobileNumber(phoneDigits(number)))?.number

/** Whether a person goes by such a name elsewhere: 우리 엄마 by 엄마. */
export function isCalled(person: Recipient, name: string) {
  const one = person.name.replace(/\s/g, '')
  const other = name.replace(/\s/g, '')
  return one.includes(other) || other.includes(one)
}

/** Tells whose number one is: of several who share a phone whoever is called like that. A pet has none of its own. */
export function ownersOfNumbers(people: readonly Recipient[]) {
  const owners = new Map<string, Recipient[]>()
  for (const person of people) {
    if (person.phone && !isPetRecipient(person)) owners.set(person.phone, [...(owners.get(person.phone) ?? []), person])
  }
  return (number: string, name = ''): Recipient | undefined => {
    const sharers = owners.get(phoneDigits(number)) ?? []
    return sharers.find(person => isCalled(person, name)) ?? sharers[0]
  }
}

/** Whether a letter can reach someone. */
const recipientHasContact = ({ phone, email, linked }: Pick<Recipient, 'phone' | 'email' | 'linked'>) =>
  !!phone || !!email || linked === true

/** Nobody is reached who has died. A letter to a pet goes to nobody anyway. Someone hidden is without their days. */
const isGone = ({ anniversaries = [], ...person }: Recipient) =>
  !isPetRecipient(person) && hasDied({ ...person, anniversaries })

const besidesSelves = (recipients: readonly Recipient[]) => recipients.filter(({ id }) => !isSelfRecipientId(id))

/** Whether all whom a letter is for have died: it is kept. The user's own selves don't count. */
export function isForTheDead(recipients: readonly Recipient[]) {
  const others = besidesSelves(recipients)
  return others.length > 0 && others.every(isGone)
}

/** Whom a letter names: the dead only where it is kept for them, and goes to nobody. */
export function addresseesAmong(people: readonly Recipient[]) {
  const living = people.filter(person => !isForTheDead([person]))
  return living.length > 0 ? living : [...people]
}

/** Of several readers the first decides on ages and days. */
export const livingFirst = (people: readonly Recipient[]) =>
  [...people].sort((one, other) => Number(isGone(one)) - Number(isGone(other)))

/** Whether there is no way to any of the people that a letter is for. The user's own selves don't count. */
export function isUnreachable(recipients: readonly Recipient[]) {
  const others = besidesSelves(recipients)
  const isReached = (person: Recipient) => isPetRecipient(person) || (!isGone(person) && recipientHasContact(person))
  return others.length > 0 && !others.some(isReached)
}

export type Own = { id: string; phone?: string | null; email?: string | null }
type Contacts = Pick<Recipient, 'phone' | 'email' | 'linked' | 'userId'>

const besidesOwn = <Person extends Contacts>(person: Person, own: Own): Person => ({
  ...person,
  phone: person.phone === own.phone ? null : person.phone,
  email: person.email === own.email ? null : person.email,
  linked: person.linked && person.userId !== own.id,
})

/** Whether somebody is noted with the user's own contact alone, on which nobody finds what the user leaves behind. */
export const sharesOwnContact = (person: Contacts, own: Own) =>
  recipientHasContact(person) && !recipientHasContact(besidesOwn(person, own))

/**
 * Tells who gets a letter only once there is a way to them, a line for each reason. What its writer leaves behind finds
 * nobody who is noted with the writer's own number.
 */
export function waitForContact(people: readonly Recipient[], leftBy?: Own | null): string[] {
  const living = people.filter(person => !isGone(person))
  const unreached = living.filter(person => isUnreachable([person]))
  const sharers = living.filter(
    person => leftBy && !unreached.includes(person) && isUnreachable([besidesOwn(person, leftBy)]),
  )
  const line = (waiting: Recipient[], contact: string) =>
    waiting.length > 0 ? [`${withTopicParticle(waiting.map(nim).join(', '))} ${contact}를 등록하면 받아요`] : []
  return [...line(unreached, '연락처'), ...line(sharers, '내 번호 말고 다른 연락처')]
}
