import { withCasualEge, withEge } from '@/domain/korean/koreanParticles'
import type { AiDraft } from '@/domain/records/aiWriting'
import type { Tone } from '@/domain/records/recipient'

/** Closes every text that was made by a rule, so that nobody takes it for written with thought. */
export const PRACTICE_NOTE = '(연습 초안이에요. 편하게 고쳐 주세요.)'

type Addressed = { name?: string; relation?: string; tone?: Tone | null }

export const greetingTo = ({ name = '', relation, tone }: Addressed) =>
  name && (tone === 'casual' ? withCasualEge(name) : withEge(name, relation))

/** A letter made by a rule, to someone or to no one yet. */
export const practiceLetter = (person: Addressed, title: string, text: string): AiDraft => ({
  title,
  draft: [greetingTo(person), text, PRACTICE_NOTE].filter(Boolean).join('\n\n'),
})
