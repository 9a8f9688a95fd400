import { particleIga } from '@/domain/korean/koreanParticles'
import { selfIga, withNimGa } from '@/domain/people/names'
import { DEFAULT_NOW_LABEL } from '@/domain/people/selfPersona'
import { matchSenderRecipient } from '@/domain/people/senderRecipient'
import type { User } from '@/domain/records/account/user'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, isServiceSender, SERVICE_SIGN } from '@/domain/serviceSender'

type Reader = Pick<User, 'name' | 'phone'> | null

/** Whether the reader wrote a received letter themselves. Without a phone the name tells, where no other account bears it. */
function isSelfSent(letter: Memorial, reader: Reader) {
  if (isServiceLetter(letter)) return false
  if (letter.senderPhone) return letter.senderPhone === reader?.phone
  return !letter.senderBlockable && !letter.selfReply && !letter.petReply && letter.fromName === reader?.name
}

/** Who wrote a received letter, as its reader knows them. */
export type Sender = {
  /** "service" writes in someone's stead; "reader" is the user's own hand, "persona" one of their selves. */
  kind: 'service' | 'reader' | 'persona' | 'pet' | 'other'
  person: Recipient | null
  name: string
}

export function senderOf(letter: Memorial, reader: Reader, people: readonly Recipient[]): Sender {
  const known = (kind: Sender['kind'], person: Recipient | null = null) => ({
    kind,
    person,
    name: person?.name || letter.fromName,
  })
  if (isServiceLetter(letter)) return known('service')
  if (letter.selfReply) return known('persona')
  if (isSelfSent(letter, reader)) return { kind: 'reader', person: null, name: '나' }
  if (letter.petReply)
    return known(
      'pet',
      people.find(({ id }) => id === letter.petRecipientId),
    )
  return known('other', matchSenderRecipient(letter, people))
}

/** The line under the date at the end of a letter. */
export function signedBy({ kind, name }: Sender) {
  switch (kind) {
    case 'service':
      return SERVICE_SIGN
    case 'reader':
      return '내가'
    case 'persona':
      return isServiceSender(name) ? '벨루가' : selfIga(name || DEFAULT_NOW_LABEL)
    case 'pet':
      return name + particleIga(name)
    case 'other':
      return withNimGa(name)
  }
}

const arrivalTime = ({ arrivedAt, createdAt }: Memorial) => Date.parse(arrivedAt || createdAt)

/** The ids of all letters that came as this one did, under the same name and by the same hand, oldest first. */
export const sequenceFrom = (letter: Memorial, letters: readonly Memorial[]) =>
  letters
    .filter(other => other.fromName === letter.fromName && isServiceLetter(other) === isServiceLetter(letter))
    .sort((a, b) => arrivalTime(a) - arrivalTime(b))
    .map(({ id }) => id)
