import { personaIdOf, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { SelfLearned } from '@/domain/records/learned/selfLearned'
import { PERSON_STYLE_LETTERS_NEEDED } from '@/domain/records/learned/styleType'
import type { UserRow } from '@/server/core/requests/auth'
import type { UserCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { correct, readLetters } from './readLetters'
import { styleSections, writingStyle } from './writingStyle'

export const STATEMENT_MAX = 80

/** Sentences with these words are news; the others tell of the self that the letter goes to. */
const NEWS = /요즘|지금|오늘|어제|내일|이번|올해|최근|얼마 전/

const TOPICS = [
  { title: '좋아하는 것', words: /좋아|즐겨|취미/ },
  { title: '마음에 걸리는 것', words: /싫어|아프|아팠|아파|병원|수술|걱정/ },
  { title: '지나온 일과 앞둔 일', words: /./ },
]

type Call = Pick<UserCall, 'user' | 'params'>

/** One of the user's own selves as letters name it. */
function selfRecipientId(service: Service, user: UserRow, key: string) {
  const persona = personaById(service, user, key)
  if (!persona) throw notFound()
  return persona.kind === 'now' ? SELF_RECIPIENT_ID : `${SELF_RECIPIENT_ID}:${persona.id}`
}

function digestOf(statements: { text: string }[], texts: string[]) {
  const lines = statements.map(({ text }) => text)
  const topicOf = (line: string) => TOPICS.find(({ words }) => words.test(line))
  const told = TOPICS.map(topic => ({
    title: topic.title,
    body: lines.filter(line => topicOf(line) === topic).join('\n'),
  }))
  return [...told, ...styleSections(writingStyle(texts))]
    .flatMap(({ title, body }) => (body ? `## ${title}\n${body}` : []))
    .join('\n')
}

/** What the user's letters to one of their own selves tell. Nothing is ever learned from hidden ones. */
function learnedFrom(service: Service, userId: string, recipientId: string): SelfLearned {
  const options = { userId, recipientId, showPrivate: false, maxLength: STATEMENT_MAX }
  const { letters, texts, learning, statements } = readLetters(service, options)
  return {
    enabled: true,
    learning,
    items: statements.map(({ id, text, sentence }) => ({
      id: `${recipientId}.${id}`,
      text,
      kind: NEWS.test(sentence) ? 'told' : 'own',
      edited: text !== sentence,
    })),
    voice: texts.length >= PERSON_STYLE_LETTERS_NEEDED ? { digest: digestOf(statements, texts) } : null,
    letterCount: letters.length,
  }
}

export const selfLearned = (service: Service, { user, params }: Call) =>
  learnedFrom(service, user.id, selfRecipientId(service, user, params.id))

/** Rewords a statement, or deletes it when the text is null. Deleting what is gone is no failure. */
export function correctStatement(service: Service, { user, params }: Call, text: string | null) {
  const [named = '', statementId = ''] = params.id.split('.')
  const recipientId = selfRecipientId(service, user, personaIdOf(named) ?? '')
  const isThere = () => learnedFrom(service, user.id, recipientId).items.some(({ id }) => id === params.id)
  if (text !== null && !isThere()) throw notFound()
  correct(service, user.id, recipientId, statementId, text)
}
