import { isPresentSelf, senderGa, senderOf } from '@/domain/letters/sender'
import { selfIga, withNimGa } from '@/domain/people/names'
import { DEFAULT_NOW_LABEL } from '@/domain/people/selfPersona'
import { correspondentKey, peopleBySenderKey } from '@/domain/people/senderRecipient'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, isServiceSender, SERVICE_SENDER_NAME } from '@/domain/serviceSender'

/** Someone whose letters lie under one chip. */
export type Correspondent = {
  /** Tells them from the others of one mailbox. */
  key: string
  /** Finds them again in another mailbox: their name, unless that is a stranger's copy of one the user knows. */
  alias: string
  label: string
  /** What their picture is chosen from; the service has its bottle instead. */
  picture: Partial<Recipient> | 'service'
}

export type Sender = Correspondent & {
  /** The person among the user's people, if they are one. */
  person?: Recipient
  /** As the subject of a sentence: 엄마가, 김민수님이. */
  phrase: string
}

/** Who the user is, and whom they know. */
export type Circle = {
  me: { name?: string; phone?: string | null; label: string; avatarUrl: string }
  people: readonly Recipient[]
}

export const SELF_KEY = 'self'

const BY_SERVICE = {
  fromName: SERVICE_SENDER_NAME,
  context: '',
  senderPhone: undefined,
  senderPersonId: undefined,
  senderBlockable: false,
}

/** What the service wrote in someone's stead lies with its own letters: nobody sends the news of their own death. */
const asWritten = (letter: Memorial) => (isServiceLetter(letter) ? { ...letter, ...BY_SERVICE } : letter)

/** Only the user's own selves, their pets and the service write without an account, and so can be taken at their name. */
const isFromAccount = ({ senderPhone, senderBlockable }: Memorial) => !!senderPhone || !!senderBlockable

function isFromSelf(letter: Memorial, { name, phone, label }: Circle['me']) {
  if (letter.selfReply) return isPresentSelf(letter)
  if (isFromAccount(letter)) return !!phone && letter.senderPhone === phone
  return [name, DEFAULT_NOW_LABEL, label].includes(letter.fromName)
}

/**
 * Tells who each of these letters is from. A sender is known by their phone, so that a stranger who takes the name of
 * the user's mother gets neither her chip nor her picture.
 */
export function sendersOf(letters: readonly Memorial[], { me, people }: Circle): (letter: Memorial) => Sender {
  const personOf = peopleBySenderKey(people)
  const knownNames = new Set([me.label, ...people.map(({ name }) => name)])
  const portraits = new Map<string, string>()
  for (const letter of letters) {
    const avatarUrl = letter.senderAvatarUrl?.trim()
    if (avatarUrl && !portraits.has(correspondentKey(letter))) portraits.set(correspondentKey(letter), avatarUrl)
  }
  const self = { key: SELF_KEY, alias: me.label, label: me.label, picture: { avatarUrl: me.avatarUrl } }

  return received => {
    const letter = asWritten(received)
    const { fromName, selfReply, petReply } = letter
    if (isFromSelf(letter, me)) return { ...self, phrase: selfReply ? selfIga(fromName || me.label) : '내가' }
    const key = correspondentKey(letter)
    const picture = { name: fromName, avatarUrl: portraits.get(key) }
    const named = { key, alias: fromName, label: fromName, picture }
    if (!selfReply && !petReply && !isFromAccount(letter) && isServiceSender(fromName))
      return { ...named, picture: 'service', phrase: withNimGa(fromName) }

    const sender = senderOf(letter, me, personOf)
    const phrase = senderGa(sender)
    if (selfReply) return { ...named, picture: { ...picture, relation: '나' }, phrase }
    const { person } = sender
    if (!person) return { ...named, alias: knownNames.has(fromName) ? key : fromName, phrase }
    const { name } = person
    return { key, alias: name, label: name, picture: person, person, phrase }
  }
}
