import { nim, withTopicParticle } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/people/recipient'
import { isPetRecipient } from './pets'
import { isSelfRecipientId } from './selfPersona'

/** A number as the service keeps it, whatever blanks, hyphens or country code came with it. */
export const phoneDigits = (phone: string) => phone.replace(/\D/g, '').replace(/^82(?=\d{9})/, '0')

type WithNumbers = { phoneNumbers: readonly { number: string }[] }

/** The first mobile number of a contact in the phone's address book, written as it is there. */
export const mobileNumberOf = ({ phoneNumbers }: WithNumbers): string | undefined =>
  phoneNumbers.find(({ number }) => /^01[016789]\d{7,8}$/.test(phoneDigits(number)))?.number

/** Tells whose number one is. A pet has none of its own. */
export function ownersOfNumbers(people: readonly Recipient[]): (number: string) => Recipient | undefined {
  const owners = new Map(people.filter(person => !isPetRecipient(person)).map(person => [person.phone, person]))
  return number => owners.get(phoneDigits(number))
}

/** Tells who gets a letter that has been sent only once there is a way to them; null when that is nobody. */
export function waitForContact(people: readonly Recipient[]): string | null {
  const names = people.filter(person => isUnreachable([person]) && !person.email).map(({ name }) => nim(name))
  return names.length > 0 ? `${withTopicParticle(names.join(', '))} 연락처를 등록하면 받아요` : null
}

/** Whether a letter can reach someone. */
export const recipientHasContact = ({ phone, linked }: Pick<Recipient, 'phone' | 'linked'>) =>
  !!phone || linked === true

/** Whether there is no way to any of the people that a letter is for. The user's own selves don't count. */
export function isUnreachable(recipients: readonly Recipient[]) {
  const others = recipients.filter(({ id }) => !isSelfRecipientId(id))
  return others.length > 0 && !others.some(person => isPetRecipient(person) || recipientHasContact(person))
}
