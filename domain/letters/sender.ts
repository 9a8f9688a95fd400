import { casualStem, isSelfName, selfIga, type Who, withNimGa } from '@/domain/people/names'
import { DEFAULT_NOW_LABEL, SELF_RECIPIENT_ID, selfRecipientId } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, isServiceSender, SERVICE_SENDER_NAME, SERVICE_SIGN } from '@/domain/serviceSender'
import { arrivalOf } from './arrival'

// Who sent a received letter? The service finds it out (`sendersAmong`) and answers with the letter's `senderId`. `kindOf`
// tells what kind of sender that is, `senderOf` how they are called, and `senderGa` says it in a sentence. Whatever shows
// or tells of a letter asks here, and nothing goes by a number or a name. Under which of the mailbox's chips a letter lies
// is told by `sendersOf` (`domain/mailbox/senders.ts`).

export type Reader = Partial<Pick<User, 'name' | 'avatarUrl'>> | null | undefined

/** What a letter tells of its sender. The writing agent reads these fields by themselves (`server/agent/known.ts`). */
export type Sent = Pick<Memorial, 'fromName' | 'senderId'> &
  Partial<Pick<Memorial, 'context' | 'selfReply' | 'selfPersona' | 'petReply' | 'isByOthers'>>

/**
 * "service" writes in someone's stead, "persona" is one of the reader's own selves, and "account" that of somebody who has
 * died, from which others write.
 */
function kindOf(letter: Sent) {
  if (isServiceLetter(letter)) return 'service'
  if (letter.selfReply) return 'persona'
  if (letter.senderId === SELF_RECIPIENT_ID) return 'reader'
  if (letter.petReply) return 'pet'
  return letter.isByOthers ? 'account' : 'other'
}

/** What all letters of one sender share. Of the reader's people and selves it is the id by which they are written to. */
export function senderKey(letter: Sent) {
  const kind = kindOf(letter)
  if (kind === 'persona') return selfRecipientId(letter.selfPersona)
  return kind === 'pet' || kind === 'other' ? letter.senderId : `${kind} ${letter.senderId}`
}

/** Of the letters from one's own self, those that aren't from another age. */
export const isPresentSelf = ({ selfPersona }: Pick<Memorial, 'selfPersona'>) => (selfPersona || 'now') === 'now'

/** Who wrote a received letter, as its reader knows them. */
export type Sender = {
  kind: ReturnType<typeof kindOf>
  /** With the kind "account" whose it was. */
  person: Recipient | null
  name: string
  /** As texts that name them take them. */
  who: Who
}

/** Whether the reader hears from themselves, at whatever age. */
export const isOneself = ({ kind }: Sender) => kind === 'reader' || kind === 'persona'

/** `person` is the one among the reader's people whom `senderId` names. */
export function senderOf(letter: Sent, person: Recipient | null = null): Sender {
  const kind = kindOf(letter)
  if (kind === 'reader') return { kind, person: null, name: '나', who: '나' }
  const { fromName } = letter
  if (kind === 'service' || kind === 'persona') return { kind, person: null, name: fromName, who: fromName }
  const name = person?.name || fromName
  const who = person ?? (kind === 'pet' ? { name, isPet: true } : name)
  return { kind, person, name: kind === 'account' ? `${casualStem(who)} 계정` : name, who }
}

/** Anyone can give their account such a name. */
const strangerGa = (name: string) => (isSelfName(name) || isServiceSender(name) ? `${name}님이` : withNimGa(name))

/**
 * The writer of a letter as the subject of whatever its reader is told of it: 엄마가, 지은이가, 김민수님이, and 내가 for the
 * reader. The letter's own last line, mailbox, bell and push all say the same.
 */
export function senderGa({ kind, name, who }: Pick<Sender, 'kind' | 'name' | 'who'>): string {
  switch (kind) {
    case 'service':
      return withNimGa(SERVICE_SENDER_NAME)
    case 'reader':
      return '내가'
    case 'persona':
      return isServiceSender(name) ? '벨루가' : selfIga(name || DEFAULT_NOW_LABEL)
    case 'pet':
      return withNimGa(who)
    case 'account':
      return `${name}에서`
    case 'other':
      return typeof who === 'string' ? strangerGa(who) : withNimGa(who)
  }
}

/** The line under the date at the end of a letter. */
export const signedBy = (sender: Parameters<typeof senderGa>[0]) =>
  sender.kind === 'service' ? SERVICE_SIGN : senderGa(sender)

/** The ids of all letters that came as this one did, by the same hand, oldest first. */
export function sequenceFrom(letter: Memorial, letters: readonly Memorial[]) {
  // As the list has it, which may know less of its sender, or more.
  const key = senderKey(letters.find(({ id }) => id === letter.id) ?? letter)
  return letters
    .filter(other => senderKey(other) === key)
    .sort((a, b) => arrivalOf(a) - arrivalOf(b))
    .map(({ id }) => id)
}
