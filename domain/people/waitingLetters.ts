import { mailboxOf } from '@/domain/letters/arrival'
import { plainTitle } from '@/domain/notifications/item'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { isUnreachable } from './contacts'
import { isPetRecipient } from './pets'
import { isSelfRecipientId } from './selfPersona'

/** A letter to a pet or to the user's own selves goes to nobody else. */
export const isSentTo = (person: Recipient) =>
  !isPetRecipient(person) && !isSelfRecipientId(person.id) && !isUnreachable([person])

/** Those of the letters that wait and will go out: to this person, or else to anybody. */
export const lettersStillGoing = (letters: readonly Message[] = [], to?: Recipient) =>
  letters.filter(
    letter =>
      mailboxOf(letter) === 'scheduled' &&
      (to ? isSentTo(to) && letter.recipients.some(({ id }) => id === to.id) : letter.recipients.some(isSentTo)),
  )

/** Whoever hides, blocks or deletes somebody would not expect that letters still go to them, unless the question says so. */
export function withWaitingLetters(question: string, waiting: readonly Message[]) {
  const [first] = waiting
  if (!first) return question
  const what = waiting.length > 1 ? `등 편지 ${waiting.length}통은` : '편지는'
  return `${question}\n기다리는 '${plainTitle(first.title)}' ${what} 정한 때에 그대로 전해져요. 보내지 않으려면 보낼 편지함에서 먼저 지우거나 받는 사람을 바꿔 주세요.`
}
