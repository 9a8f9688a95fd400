import { draw } from '@/domain/math/draw'

/** Recognisers put blanks, punctuation and capitals as they please. */
const normalize = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase()

export const stripPunctuation = (text: string) => text.replace(/\p{P}/gu, '')

/** What a transcript means for a reading; nothing while it may still become the phrase. */
export function verdictOn(phrase: string, transcript: string, isFinal: boolean) {
  const [wanted, heard] = [normalize(phrase), normalize(transcript)]
  if (heard === wanted) return 'match'
  return isFinal || heard.length >= wanted.length ? 'miss' : null
}

/** The phrases shown so far with another one at their end. Once all have been shown, it begins anew. */
export function withNextPhrase(shown: readonly string[], pool: readonly string[], random = Math.random) {
  const unused = pool.filter(phrase => !shown.includes(phrase))
  return unused.length > 0 ? [...shown, ...draw(unused, 1, random)] : draw(pool, 1, random)
}
