/** The entry that lies so far along the list; `share` goes from 0 up to, but not including, 1. */
export const oneOf = <T>(entries: readonly T[], share = Math.random()): T | undefined =>
  entries[Math.floor(share * entries.length)]

/** As many of the entries, in random order and none of them twice; all of them when there are fewer. */
export function draw<T>(entries: readonly T[], count: number, random = Math.random): T[] {
  const left = [...entries]
  const drawOne = () => left.splice(Math.floor(random() * left.length), 1)
  return Array.from({ length: Math.min(count, left.length) }, drawOne).flat()
}
