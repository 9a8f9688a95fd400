import type { Service } from '@/server/service'

const kindOf = (name: string) => `period:${name}`

export const isKnownPeriod = ({ items }: Service, name: string, period: string) =>
  items.get('', kindOf(name), period) !== null

/**
 * Takes note of a day or month that has come, and gives null for one that was there before: a clock that goes back and
 * forth brings none twice, and none that lies before the first.
 */
export function newPeriod({ db, items }: Service, name: string, period: string): { isFirst: boolean } | null {
  const kind = kindOf(name)
  const first = db.one<{ key: string | null }>(
    "select min(key) as key from items where userId = '' and kind = ?",
    kind,
  )?.key
  if ((first && period < first) || items.get('', kind, period)) return null
  items.put('', kind, period, true)
  return { isFirst: !first }
}
