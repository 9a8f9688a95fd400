import { mailboxOf } from '@/domain/letters/arrival'
import { plainTitle } from '@/domain/notifications/item'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { isUnreachable } from './contacts'
import { withObjParticle } from './names'

/** Asks about taking someone from the list. Letters that wait for them still go, which nobody would expect unsaid. */
export function deletionQuestion(person: Recipient, letters: readonly Message[] = []) {
  const question = `${withObjParticle(person)} 목록에서 지울까요?`
  const waiting = letters.filter(
    letter => mailboxOf(letter) === 'scheduled' && letter.recipients.some(({ id }) => id === person.id),
  )
  const [first] = waiting
  if (!first) return question
  if (isUnreachable([person]))
    return `${question}\n기다리는 '${plainTitle(first.title)}' 편지는 연락처가 없어서 전해지지 않아요.`
  const what = waiting.length > 1 ? `등 편지 ${waiting.length}통은` : '편지는'
  return `${question}\n기다리는 '${plainTitle(first.title)}' ${what} 정한 때에 그대로 전해져요. 보내지 않으려면 보낼 편지함에서 지워 주세요.`
}
