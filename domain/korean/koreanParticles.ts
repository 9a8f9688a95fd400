import { FINAL, lettersOf } from './hangul'

// Korean particles take the form that fits the last syllable of the word before them. Every text that puts a word from
// elsewhere before a particle goes through here; people's names come by way of domain/people/names.ts. An empty word stays
// empty.

/** No particle is longer than what it looks back at. */
const LOOK_BACK = 20
/** Hearts and brackets aren't read before a particle: 남편♥이, 엄마(집)가. */
const UNREAD = /(\s*\([^()]*\)|[^\p{L}\p{N}])+$/u
/** Read as 영, 일, 이, 삼 …: as what stands in that place ends. */
const DIGITS = '영일이삼사오육칠팔구'
/** Tom, Kevin, Jane, Paul, Michelle. */
const LATIN_CONSONANT = /(?:[mn]e?|ng|(l)e?)$/i

/** The place of the last syllable's final consonant among the 27 that there are; 0 without one. */
function finalOf(text: string) {
  const read = text
    .slice(-LOOK_BACK)
    .replace(UNREAD, '')
    .replace(/\d$/, digit => DIGITS.charAt(Number(digit)))
  if (/[가-힣]$/.test(read)) return lettersOf(read.slice(-1)).final
  const [ending, rieul] = LATIN_CONSONANT.exec(read) ?? []
  return ending ? (rieul ? FINAL.rieul : lettersOf('은').final) : 0
}

/** Adds the particle that fits, of the one for a final consonant and the one for any other ending. */
export const withParticle = (name: string, afterConsonant: string, afterVowel: string) =>
  name && name + (finalOf(name) ? afterConsonant : afterVowel)

export const particleIga = (name: string) => (finalOf(name) ? '이' : '가')
export const withTopicParticle = (name: string) => withParticle(name, '은', '는')
export const withObj = (name: string) => withParticle(name, '을', '를')
export const withWa = (name: string) => withParticle(name, '과', '와')
export const withIeyo = (name: string) => withParticle(name, '이에요', '예요')
/** Where to: 홈으로, 나로, and after ㄹ as after a vowel, 선물로. */
export const withRo = (place: string) => withParticle(place, finalOf(place) === FINAL.rieul ? '로' : '으로', '로')
/** A word in quotes, whose particle stands behind them and still fits the word: '감'을, '사과'로. */
const quotedBefore = (word: string, withEnding: string) => `'${word}'${withEnding.slice(word.length)}`
export const quotedWithObj = (word: string) => quotedBefore(word, withObj(word))
export const quotedWithRo = (word: string) => quotedBefore(word, withRo(word))
