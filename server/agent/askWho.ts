import type { AgentCard } from '@/domain/records/letters/agent'
import type { Db } from '@/server/core/database/db'
import { quietNews } from './briefing'
import type { Named } from './draft'
import type { Known } from './known'
import { letterTo, say } from './speech'

const CHOICES_MAX = 4

/** A wish, and whom it names. */
export type Asked = { text: string; someone?: Named; known: Known; db: Db }

/** Has the user pick a person, and so say the wish again with a name in it. */
export function askAmong(people: Named[], question: string, wish: (name: string) => string) {
  const choice = (to: Named): AgentCard => ({
    kind: 'choice',
    label: to.name,
    ask: wish(to.name),
    action: letterTo(to),
  })
  return say([question], { cards: people.map(choice) })
}

export function askWho(question: string, { known }: Asked, wish: (name: string) => string, others: Named[] = []) {
  if (known.people.length === 0 && others.length === 0) return say(quietNews(known) ?? [])
  return askAmong([...known.proposed.slice(0, CHOICES_MAX), ...others], question, wish)
}
