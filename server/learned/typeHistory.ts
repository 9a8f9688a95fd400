import type { StyleType } from '@/domain/records/learned/styleType'
import { DAY_MS } from '@/domain/time/calendarDay'
import type { Service } from '@/server/service'
import { typeOfStyle, writingStyle } from './writingStyle'

/** A type holds for at least so many days. */
const DAYS_TO_RECHECK = 14

type Rules = {
  /** Under which the types are kept. */
  kind: string
  lettersNeeded: number
  /** A type holds for at least so many letters. */
  lettersToRecheck: number
  /** How many of the latest letters are read; without it, all. */
  lettersRead?: number
}

/** A type that the user had, and how many letters there were when it began. */
type PastType = StyleType['history'][number] & { letters: number; isSeen: boolean } & ReturnType<typeof typeOfStyle>

/** The types of writing that a user has had under one key: towards a person, or towards all. */
export function typeHistory({ items, clock }: Service, rules: Rules, userId: string, key: string) {
  const { kind, lettersNeeded, lettersToRecheck, lettersRead = Number.POSITIVE_INFINITY } = rules
  /** The present one first. */
  const stored = () => items.get<PastType[]>(userId, kind, key) ?? []

  return {
    /** Looks at the type again when it is time, and gives it if it is a new one. The oldest text comes first. */
    update: (texts: string[]): PastType | null => {
      const types = stored()
      const [latest] = types
      const isTime = latest
        ? texts.length - latest.letters >= lettersToRecheck &&
          clock.now().getTime() - Date.parse(latest.at) >= DAYS_TO_RECHECK * DAY_MS
        : texts.length >= lettersNeeded
      if (!isTime) return null
      const type = typeOfStyle(writingStyle(texts.slice(-lettersRead)))
      if (type.line === latest?.line) return null
      const now: PastType = {
        ...type,
        prev: latest?.line ?? null,
        kind: latest ? 'change' : 'first',
        at: clock.iso(),
        letters: texts.length,
        isSeen: false,
      }
      items.put(userId, kind, key, [now, ...types])
      return now
    },

    answer: (letters: number): StyleType => {
      const types = stored()
      const [latest] = types
      return {
        line: latest?.line ?? null,
        name: latest?.name ?? null,
        head: latest?.head ?? null,
        since: latest?.at ?? null,
        sinceLetters: latest ? Math.max(0, letters - latest.letters) : 0,
        progress: { have: letters, need: lettersNeeded },
        recheckEvery: lettersToRecheck,
        fresh: latest && !latest.isSeen ? { kind: latest.kind, prev: latest.prev, at: latest.at } : null,
        history: types.map(({ line, prev, kind, at }) => ({ line, prev, kind, at })),
        compare: null,
      }
    },

    markSeen: () => {
      const [latest, ...older] = stored()
      if (latest) items.put(userId, kind, key, [{ ...latest, isSeen: true }, ...older])
    },
  }
}
