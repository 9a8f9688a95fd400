import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter } from '@/domain/serviceSender'
import { isChild } from '@/domain/time/age'

type Person = Pick<Recipient, 'id' | 'name' | 'phone' | 'birthdate' | 'createdAt'>
type Sender = Pick<Memorial, 'fromName' | 'senderPhone' | 'senderBlockable' | 'senderPersonId' | 'context'>

const phoneKey = (phone: string) => `phone ${phone.replace(/\D/g, '')}`
const nameKey = (name: string) => `name ${name.trim()}`
const idKey = (id: string) => `id ${id}`

/**
 * What tells a sender from others. The service knows its people also under a new number. Anybody can call themselves
 * 엄마, so the name of another account never counts. What the service wrote in someone's stead is from none of them.
 */
export function senderKey({ context, senderPhone, senderBlockable, senderPersonId, fromName }: Sender) {
  if (isServiceLetter({ context })) return idKey('')
  if (senderPersonId) return idKey(senderPersonId)
  // The service knows whose number it is by now, and says null where it is nobody's whom the user knows.
  if (senderPhone) return `${senderPersonId === null ? 'unknown ' : ''}${phoneKey(senderPhone)}`
  return senderBlockable ? idKey('') : nameKey(fromName)
}

/**
 * What the letters of one sender have in common, also after they have corrected their name. Only that tells apart whoever
 * has no number, and in whose stead the service writes.
 */
export function correspondentKey(letter: Sender & Pick<Memorial, 'selfReply' | 'selfPersona'>) {
  const { senderPersonId, senderPhone, selfReply, selfPersona } = letter
  const name = letter.fromName.trim()
  if (isServiceLetter(letter)) return `service ${name}`
  if (selfReply) return `self ${selfPersona || 'now'}`
  return senderPersonId || senderPhone ? senderKey(letter) : `${senderKey(letter)} ${name}`
}

/** The keys under which a person may have sent letters. A child is noted with the number of a parent, who writes from it. */
function personKeys({ id, phone, name, birthdate, createdAt }: Person) {
  const isOwnPhone = phone && !(createdAt && isChild(birthdate, new Date(createdAt)))
  return [...(isOwnPhone ? [phoneKey(phone)] : []), idKey(id), nameKey(name)]
}

/** Finds who sent a letter among the user's people. */
export function matchSenderRecipient<Listed extends Person>(letter: Sender, people: readonly Listed[]): Listed | null {
  const key = senderKey(letter)
  return people.find(person => personKeys(person).includes(key)) ?? null
}

/** The user's people under each `senderKey` that means them, for asking about many senders. The first listed wins. */
export const peopleBySenderKey = <Listed extends Person>(people: readonly Listed[]) =>
  new Map([...people].reverse().flatMap(person => personKeys(person).map(key => [key, person] as const)))

/** Tells how many of the letters a person has sent. Reads the letters once, however many people are asked about. */
export function countLettersFrom(letters: readonly Sender[]): (person: Person) => number {
  const counts = new Map<string, number>()
  for (const letter of letters) {
    const key = senderKey(letter)
    counts.set(key, (counts.get(key) ?? 0) + 1)
  }
  return person => personKeys(person).reduce((sum, key) => sum + (counts.get(key) ?? 0), 0)
}
