import { greetingTo } from '@/domain/people/names'
import { isMissed } from '@/domain/people/proposing'
import type { AgentCard } from '@/domain/records/letters/agent'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import type { Recipient } from '@/domain/records/people/recipient'
import { letterAbout } from '@/server/writing/letterAbout'
import { toneOf } from '@/server/writing/speechLevel'
import { letterTo } from './speech'

/** Somebody to write to. */
export type Named = Pick<Recipient, 'id' | 'name' | 'relation'> &
  Partial<Pick<Recipient, 'tone' | 'isToneChosen' | 'isPet' | 'anniversaries' | 'notTheirDeath' | 'unproposed'>>

/**
 * A letter around the user's own line. It may go out as it is, so it holds no word about being a draft, and no blank
 * line: the app drops those, and names the draft by its text when it has been sent.
 */
export function draftCard(
  { anniversaries = [], ...person }: Named,
  line: string,
  delivery?: DeliveryPreset,
): AgentCard {
  const { id, name, relation, tone, isToneChosen, isPet } = person
  const reader = {
    name,
    relation,
    isPet,
    // Without a tone of their own, people are spoken to as the line speaks.
    tone: tone ?? toneOf(line),
    isToneChosen,
    isMissed: isMissed({ ...person, anniversaries }),
  }
  const { title, sentences } = letterAbout(line, reader)
  return {
    kind: 'compose_to',
    label: '편지 쓰기',
    draftTitle: title,
    draft: [greetingTo(reader), ...sentences].join('\n'),
    action: letterTo({ id, name }, delivery),
  }
}
