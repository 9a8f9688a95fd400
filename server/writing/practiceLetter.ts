import { withCasualEge, withEge } from '@/domain/korean/koreanParticles'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import type { Tone } from '@/domain/records/people/recipient'
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'

type Addressed = { name?: string; relation?: string; tone?: Tone | null }

export const greetingTo = ({ name = '', relation, tone }: Addressed) =>
  name && (tone === 'casual' ? withCasualEge(name) : withEge(name, relation))

/** A letter made by a rule, to someone or to no one yet. */
export const practiceLetter = (person: Addressed, title: string, text: string): AiDraft => ({
  title,
  draft: [greetingTo(person), text, PRACTICE_NOTE].filter(Boolean).join('\n\n'),
})
