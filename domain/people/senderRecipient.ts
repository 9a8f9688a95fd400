import type { Recipient } from '@/domain/records/recipient'

type Person = Pick<Recipient, 'name' | 'phone'>
type Sender = { senderPhone?: string | null; fromName: string }

const phoneKey = (phone: string) => `phone ${phone.replace(/\D/g, '')}`
const nameKey = (name: string) => `name ${name.trim()}`

/** What tells a sender from others. Names may repeat, so they count only without a phone. */
const senderKey = ({ senderPhone, fromName }: Sender) => (senderPhone ? phoneKey(senderPhone) : nameKey(fromName))

/** The keys under which a person may have sent letters. */
const personKeys = ({ phone, name }: Person) => [...(phone ? [phoneKey(phone)] : []), nameKey(name)]

/** Finds who sent a letter among the user's people. */
export function matchSenderRecipient<Listed extends Person>(
  senderPhone: string | null | undefined,
  senderName: string,
  people: readonly Listed[],
): Listed | null {
  const key = senderKey({ senderPhone, fromName: senderName })
  return people.find(person => personKeys(person).includes(key)) ?? null
}

/** Tells how many of the letters a person has sent. Reads the letters once, however many people are asked about. */
export function countLettersFrom(letters: readonly Sender[]): (person: Person) => number {
  const counts = new Map<string, number>()
  for (const letter of letters) {
    const key = senderKey(letter)
    counts.set(key, (counts.get(key) ?? 0) + 1)
  }
  return person => personKeys(person).reduce((sum, key) => sum + (counts.get(key) ?? 0), 0)
}
