import { alreadyHonorific, casualStem, honorificCall, isKinTerm, withEge } from '@/domain/korean/koreanParticles'
import { isPetRelation } from '@/domain/people/pets'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import type { Tone } from '@/domain/records/people/recipient'
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'

type Addressed = { name?: string; relation?: string; tone?: Tone | null }

/** How one calls a friend before a particle: 박지민 is 지민이. 이쁜이 and a pet named 도토리 have no family name. */
export function friendlyName(name: string, relation?: string | null) {
  if (name.length > 2 && (isPetRelation(relation) || name.endsWith('이'))) return name
  const isWhole = isKinTerm(name) || alreadyHonorific(name)
  return casualStem(isWhole ? name : honorificCall(name).slice(0, -1))
}

export const greetingTo = ({ name = '', relation, tone }: Addressed) =>
  name && (tone === 'casual' ? `${friendlyName(name, relation)}에게` : withEge(name, relation))

/** A letter made by a rule, to someone or to no one yet. */
export const practiceLetter = (person: Addressed, title: string, text: string): AiDraft => ({
  title,
  draft: [greetingTo(person), text, PRACTICE_NOTE].filter(Boolean).join('\n\n'),
})
