import { isPresentSelf, senderGa, senderKey, senderOf } from '@/domain/letters/sender'
import { withNimGa } from '@/domain/people/names'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { SERVICE_SENDER_NAME } from '@/domain/serviceSender'

/** Someone whose letters lie under one chip. */
export type Correspondent = {
  /**
   * Tells them from the others of one mailbox. Where letters have come it is the id by which they are written to, if there
   * is one: by it their own page finds those letters, too.
   */
  key: string
  /** Finds them again in another mailbox: their name, unless that is a stranger's copy of one the user knows. */
  alias: string
  label: string
  /** What their picture is chosen from; the service has its bottle instead. */
  picture: Partial<Recipient> | 'service'
}

export type Sender = Correspondent & {
  /** As the subject of a sentence: 엄마가, 김민수님이. */
  phrase: string
}

/** Who the user is, and whom they know. */
export type Circle = {
  me: { label: string; avatarUrl: string }
  people: readonly Recipient[]
}

/** What the service wrote in someone's stead lies with its own letters: nobody sends the news of their own death. */
export const SERVICE: Sender = {
  key: 'service',
  alias: SERVICE_SENDER_NAME,
  label: SERVICE_SENDER_NAME,
  picture: 'service',
  phrase: withNimGa(SERVICE_SENDER_NAME),
}

/** Tells under which chip, name and picture each of these letters lies. */
export function sendersOf(letters: readonly Memorial[], { me, people }: Circle): (letter: Memorial) => Sender {
  const known = new Map(people.map(person => [person.id, person]))
  const knownNames = new Set([me.label, ...people.map(({ name }) => name)])
  const portraits = new Map<string, string>()
  for (const letter of letters) {
    const avatarUrl = letter.senderAvatarUrl?.trim()
    if (avatarUrl && !portraits.has(senderKey(letter))) portraits.set(senderKey(letter), avatarUrl)
  }

  return letter => {
    const sender = senderOf(letter, known.get(letter.senderId))
    const { kind, person, name } = sender
    const key = senderKey(letter)
    const phrase = senderGa(sender)
    const named = { key, alias: name, label: name, phrase }
    const drawn = { name, avatarUrl: portraits.get(key) }
    // What the user has sent to themselves lies with the answers of their present self.
    const self = { alias: me.label, label: me.label, picture: { avatarUrl: me.avatarUrl }, phrase }
    switch (kind) {
      case 'service':
        return SERVICE
      case 'reader':
        return { ...self, key: SELF_RECIPIENT_ID }
      case 'persona':
        return isPresentSelf(letter) ? { ...self, key } : { ...named, picture: { ...drawn, relation: '나' } }
      default:
        if (person) return { ...named, picture: person }
        return { ...named, alias: knownNames.has(name) ? key : name, picture: drawn }
    }
  }
}
