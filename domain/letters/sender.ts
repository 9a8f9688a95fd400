import { casualStem, isSelfName, selfIga, type Who, withNimGa } from '@/domain/people/names'
import { DEFAULT_NOW_LABEL } from '@/domain/people/selfPersona'
import { correspondentKey, senderKey } from '@/domain/people/senderRecipient'
import type { User } from '@/domain/records/account/user'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, isServiceSender, SERVICE_SENDER_NAME, SERVICE_SIGN } from '@/domain/serviceSender'
import { arrivalOf } from './arrival'

export type Reader = Partial<Pick<User, 'name' | 'phone' | 'avatarUrl'>> | null | undefined

/** Whether the reader wrote a received letter themselves. Without a phone the name tells, where no other account bears it. */
function isSelfSent(letter: Memorial, reader: Reader) {
  if (isServiceLetter(letter)) return false
  if (letter.senderPhone) return letter.senderPhone === reader?.phone
  return !letter.senderBlockable && !letter.selfReply && !letter.petReply && letter.fromName === reader?.name
}

/** Of the letters from one's own self, those that aren't from another age. */
export const isPresentSelf = ({ selfPersona }: Memorial) => (selfPersona || 'now') === 'now'

/** Who wrote a received letter, as its reader knows them. */
export type Sender = {
  /** "service" writes in someone's stead; "reader" is the user's own hand, "persona" one of their selves. */
  kind: 'service' | 'reader' | 'persona' | 'pet' | 'other'
  person: Recipient | null
  name: string
  /** As texts that name them take them. */
  who: Who
  /** They have died, and it is somebody else who wrote from their account. */
  isByOthers?: boolean
}

/** `people` are the reader's, by `peopleBySenderKey`. */
export function senderOf(letter: Memorial, reader: Reader, people: ReadonlyMap<string, Recipient>): Sender {
  const known = (kind: Sender['kind'], person: Recipient | null = null) => {
    const name = person?.name || letter.fromName
    const who = person ?? (kind === 'pet' ? { name, isPet: true } : name)
    return { kind, person, name, who, isByOthers: letter.isByOthers }
  }
  if (isServiceLetter(letter)) return known('service')
  if (letter.selfReply) return known('persona')
  if (isSelfSent(letter, reader)) return { kind: 'reader', person: null, name: '나', who: '나' }
  const { petReply, petRecipientId, senderPersonId } = letter
  const from = petReply ? { ...letter, senderPersonId: petRecipientId || senderPersonId } : letter
  return known(petReply ? 'pet' : 'other', people.get(senderKey(from)))
}

/** Anyone can give their account such a name. */
const strangerGa = (name: string) => (isSelfName(name) || isServiceSender(name) ? `${name}님이` : withNimGa(name))

/**
 * The writer of a letter as the subject of whatever its reader is told of it: 엄마가, 지은이가, 김민수님이, and 내가 for the
 * reader. The letter's own last line, mailbox, bell and push all say the same.
 */
export function senderGa({ kind, name, who, isByOthers }: Pick<Sender, 'kind' | 'name' | 'who' | 'isByOthers'>) {
  switch (kind) {
    case 'service':
      return withNimGa(SERVICE_SENDER_NAME)
    case 'reader':
      return '내가'
    case 'persona':
      return isServiceSender(name) ? '벨루가' : selfIga(name || DEFAULT_NOW_LABEL)
    case 'pet':
      return withNimGa(who)
    case 'other':
      if (isByOthers) return `${casualStem(who)} 계정에서`
      return typeof who === 'string' ? strangerGa(who) : withNimGa(who)
  }
}

/** The line under the date at the end of a letter. */
export const signedBy = (sender: Parameters<typeof senderGa>[0]) =>
  sender.kind === 'service' ? SERVICE_SIGN : senderGa(sender)

/** The ids of all letters that came as this one did, by the same hand, oldest first. */
export function sequenceFrom(letter: Memorial, letters: readonly Memorial[]) {
  // As the list has it, which may know less of its sender, or more.
  const key = correspondentKey(letters.find(({ id }) => id === letter.id) ?? letter)
  return letters
    .filter(other => correspondentKey(other) === key)
    .sort((a, b) => arrivalOf(a) - arrivalOf(b))
    .map(({ id }) => id)
}
