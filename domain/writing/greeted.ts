import { greetingTo, toneTo } from '@/domain/people/names'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'

const greeting = (person: Recipient, tone = toneTo(person)) => greetingTo({ ...person, tone, isToneChosen: true })

/**
 * A letter's text for other readers than before. Its first line may greet somebody whom it was for: then it greets the new
 * reader, and of several nobody, since none of them need know who else got it. A copy for oneself changes nothing.
 */
export function greetedAnew(body: string, before: readonly Recipient[], readers: readonly Recipient[]) {
  const [first = '', ...lines] = body.split('\n')
  // The AI speaks to people as the user writes to them, whatever is noted.
  const isGreeted = (person: Recipient) =>
    first.trim() === greeting(person, 'casual') || first.trim() === greeting(person, 'soft')
  const [reader, ...more] = readers.filter(({ id }) => !isSelfRecipientId(id))
  if (!reader || !before.some(isGreeted)) return body
  if (more.length > 0) return lines.join('\n').trimStart()
  return isGreeted(reader) ? body : [greeting(reader), ...lines].join('\n')
}
