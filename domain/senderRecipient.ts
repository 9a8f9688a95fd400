import type { Recipient } from './records/recipient'

const digitsOf = (phone: string) => phone.replace(/\D/g, '')

/** Finds who sent a letter among the user's people. Names may repeat, so they count only without a phone. */
export function matchSenderRecipient<Person extends Pick<Recipient, 'name' | 'phone'>>(
  senderPhone: string | null | undefined,
  senderName: string,
  people: readonly Person[],
): Person | null {
  const isSender = senderPhone
    ? ({ phone }: Person) => !!phone && digitsOf(phone) === digitsOf(senderPhone)
    : ({ name }: Person) => name.trim() === senderName.trim()
  return people.find(isSender) ?? null
}
