import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { EVERYDAY_NOUNS } from '@/server/games/tables/everydayNouns'
import { ALSO_ACCEPTED, MORE_NOUNS } from '@/server/games/tables/moreNouns'
import { RAIN_WORDS } from '@/server/games/tables/rainWords'
import { SECOND_HALVES } from '@/server/games/tables/secondHalves'
import { startsAfter } from './hangul'

/** The app leaves the user at least so many everyday ways to go on. */
const FOLLOWERS_OF_A_REPLY = 3
const FOLLOWERS_OF_A_FIRST_WORD = 10

/** All that the app itself may say. */
const OWN_WORDS = new Set([...RAIN_WORDS, ...EVERYDAY_NOUNS, ...MORE_NOUNS])

const byStart = new Map<string, string[]>()
for (const word of OWN_WORDS) {
  const start = word.charAt(0)
  const others = byStart.get(start)
  if (others) others.push(word)
  else byStart.set(start, [word])
}

const followersOf = (word: string) => startsAfter(word).flatMap(start => byStart.get(start) ?? [])

export const firstWords = () => RAIN_WORDS.filter(word => followersOf(word).length >= FOLLOWERS_OF_A_FIRST_WORD)

/** What the app could answer to the last word of a chain. */
export function repliesTo(chain: string[]) {
  const unusedAfter = (word: string) => followersOf(word).filter(next => next !== word && !chain.includes(next))
  return unusedAfter(chain.at(-1) ?? '').filter(reply => unusedAfter(reply).length >= FOLLOWERS_OF_A_REPLY)
}

let dictionary: Buffer | undefined

/** The dictionary also holds obscure and coarse words, so it only judges. Searched as it lies, it needs no index. */
function isListed(word: string) {
  if (OWN_WORDS.has(word) || ALSO_ACCEPTED.includes(word)) return true
  dictionary ??= readFileSync(join(__dirname, 'tables/dictionary.txt'))
  return dictionary.includes(`\n${word}\n`)
}

/** Whether a word exists, be it listed or a compound like 신발가게, which Korean makes as it needs them. */
export function isKnownWord(word: string) {
  if (isListed(word)) return true
  for (let cut = 2; cut < word.length; cut++)
    if (SECOND_HALVES.has(word.slice(cut)) && isListed(word.slice(0, cut))) return true
  return false
}
