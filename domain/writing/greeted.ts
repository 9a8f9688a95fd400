import { greetingTo } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'

/**
 * A letter's text for other readers than before. Its first line may greet the one whom it was written for: then it greets
 * the new one, and of several nobody, since none of them need know who else got it.
 */
export function greetedAnew(body: string, before: readonly Recipient[], readers: readonly Recipient[]) {
  const [greeting = '', ...lines] = body.split('\n')
  const [reader, ...others] = readers
  if (!reader || !before.some(person => greeting.trim() === greetingTo(person))) return body
  return others.length > 0 ? lines.join('\n').trimStart() : [greetingTo(reader), ...lines].join('\n')
}
