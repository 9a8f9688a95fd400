import { isUnreachable } from '@/domain/people/contacts'
import { withOthersEge } from '@/domain/people/names'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { LetterRecipient, Message } from '@/domain/records/letters/message'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { byArrival } from './arrival'
import { ageExactDateLabel, deliveryLabel } from './deliveryLabels'

export const NOBODY_NAME = '누군가'

/** The one of a letter's people from whose side it is shown. */
export const focusRecipient = ({ recipients }: Message, toName?: string): LetterRecipient | undefined =>
  recipients.find(({ name }) => name === toName) ?? withSelfLast(recipients)[0]

const isUndated = ({ deliveryMode, scheduledAt }: Message) => deliveryMode === 'date' && !scheduledAt

function headingPrefix(letter: Message) {
  if (letter.status === 'sent' || letter.deliveryMode === 'live_share') return ''
  if (letter.deliveryMode === 'scheduled_share' || isUndated(letter)) return '곧, '
  return letter.deferIfAlive === false ? '약속, ' : '떠난 후, '
}

/** Leads up to a letter's ordinal: "떠난 후, 엄마께 보내는". */
export function headingLine(letter: Message, focus: LetterRecipient | undefined) {
  const to = focus ? withOthersEge(focus, letter.recipients.length - 1) : `${NOBODY_NAME}에게`
  const verb = letter.status === 'sent' ? '보낸' : focus ? '보내는' : '보낼'
  return `${headingPrefix(letter)}${to} ${verb}`
}

/** When a letter went out, or will. */
export function sendingLine(letter: Message) {
  const { deliveryMode, deliveryAge, deliveryHour, deliveryMinute, sentAt } = letter
  const aging = letter.recipients.find(({ id }) => id === letter.deliveryAgeRecipientId)
  const birthday =
    deliveryMode === 'age' && ageExactDateLabel(aging?.birthdate, deliveryAge, deliveryHour, deliveryMinute)
  if (birthday) return letter.deferIfAlive === false ? birthday : `떠난 후 · ${birthday}`
  if (isUndated(letter) && !sentAt && isUnreachable(letter.recipients)) return '도착일 미정'
  const time = sentAt || letter.scheduledAt
  return deliveryLabel(letter, time ? formatFullDateTime(time) : '', { withRecipientName: false })
}

/** Once it has gone out, a letter stands where that was, whatever it had waited for. */
const timeOf = ({ deliveryMode, sentAt, scheduledAt }: Message) =>
  Date.parse(sentAt ?? (deliveryMode === 'live_share' ? null : scheduledAt) ?? '') || null

function byTime(a: Message, b: Message) {
  const [timeA, timeB] = [timeOf(a), timeOf(b)]
  if (timeA && timeB) return timeA - timeB
  if (timeA || timeB) return timeA ? -1 : 1
  return byArrival(a, b)
}

/** The ids of all letters to a person, in the order in which they reach them. */
export const letterSequence = (letters: readonly Message[], personId: string | undefined) =>
  letters
    .filter(({ recipients }) => recipients.some(({ id }) => id === personId))
    .sort(byTime)
    .map(({ id }) => id)

/** How a letter's readers have reacted, earliest first. `key` changes whenever one of them reacts anew. */
export function readerReactions({ id, likedAt, likedReaction, recipients }: Message) {
  if (!likedAt) return null
  const reactors = recipients
    .flatMap(person => (person.likedAt ? { ...person, likedAt: person.likedAt } : []))
    .sort((a, b) => a.likedAt.localeCompare(b.likedAt))
    .map(person => ({ id: person.id, reaction: person.likedReaction || 'heart' }))
  const latest = likedReaction || 'heart'
  return {
    key: `${id}:${reactors.map(reactor => `${reactor.id}:${reactor.reaction}`).join() || latest}`,
    reactions: reactors.length > 1 ? reactors.map(({ reaction }) => reaction) : [latest],
  }
}
