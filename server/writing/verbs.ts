import { type Letters, lettersOf, syllableOf } from '@/domain/korean/hangul'
import type { Tone } from '@/domain/records/people/recipient'

// How verbs end in the three ways to speak: the stem 기다리 gives 기다려, 기다려요 and 기다립니다.

export type SpeechForms = Record<Tone, string>

/** The places of vowels and finals among a syllable's letters. */
const VOWEL = { a: 0, ae: 1, eo: 4, yeo: 6, o: 8, wa: 9, wae: 10, oe: 11, u: 13, wo: 14, wi: 16, eu: 18, i: 20 }
const FINAL = { none: 0, nieun: 4, rieul: 8, bieup: 17, ssangSiot: 20 }
const IEUNG = 11

/** What 아 or 어 makes of a stem's vowel. The others stay. */
const CONTRACTED = new Map([
  [VOWEL.o, VOWEL.wa],
  [VOWEL.u, VOWEL.wo],
  [VOWEL.i, VOWEL.yeo],
  [VOWEL.oe, VOWEL.wae],
  [VOWEL.eu, VOWEL.eo],
])

/** 입다 keeps its ㅂ; 고맙다 loses it. */
const KEEPS_BIEUP = /[입잡뽑씹접업좁집꼽]$/
/** 배워 comes from 배우다; 고마워 doesn't come from 고마우다. */
const FROM_U = /[배키채지세태외비피]워$/

const changed = (word: string, letters: Partial<Letters>) =>
  word.slice(0, -1) + syllableOf({ ...lettersOf(word.slice(-1)), ...letters })

const isBright = (word: string) => [VOWEL.a, VOWEL.o].includes(lettersOf(word.slice(-1)).vowel)

function casualForm(stem: string) {
  const { vowel, final } = lettersOf(stem.slice(-1))
  const before = stem.slice(0, -1)
  if (/(하|어떠|[그이저]러)$/.test(stem)) return changed(stem, { vowel: VOWEL.ae })
  if (before && stem.endsWith('르')) return changed(before, { final: FINAL.rieul }) + (isBright(before) ? '라' : '러')
  if (before && vowel === VOWEL.eu && isBright(before)) return changed(stem, { vowel: VOWEL.a })
  if (vowel === VOWEL.wi) return `${stem}어`
  if (final === FINAL.none) return changed(stem, { vowel: CONTRACTED.get(vowel) ?? vowel })
  if (final === FINAL.bieup && !KEEPS_BIEUP.test(stem)) return `${changed(stem, { final: FINAL.none })}워`
  return stem + (final !== FINAL.ssangSiot && isBright(stem) ? '아' : '어')
}

export function verbForms(stem: string): SpeechForms {
  const casual = casualForm(stem)
  const isDrawn = [FINAL.none, FINAL.rieul].includes(lettersOf(stem.slice(-1)).final)
  const formal = isDrawn ? `${changed(stem, { final: FINAL.bieup })}니다` : `${stem}습니다`
  return { casual, soft: `${casual}요`, formal }
}

/** The stem whose vowel has taken up the 어: 기다리 for 기다려. */
function uncontracted(word: string) {
  const { initial, vowel } = lettersOf(word.slice(-1))
  if (word.endsWith('해')) return changed(word, { vowel: VOWEL.a })
  if (vowel === VOWEL.wo && initial === IEUNG && !FROM_U.test(word))
    return changed(word.slice(0, -1), { final: FINAL.bieup })
  if (/[써꺼커퍼뻐떠]$|[고아]파$|[바나]빠$/.test(word)) return changed(word, { vowel: VOWEL.eu })
  const before = word.slice(0, -1)
  if (/[라러]$/.test(word) && before && lettersOf(before.slice(-1)).final === FINAL.rieul)
    return `${changed(before, { final: FINAL.none })}르`
  const [stem = vowel] = [...CONTRACTED].find(([, drawn]) => drawn === vowel && drawn !== VOWEL.eo) ?? []
  return changed(word, { vowel: stem })
}

/** ㄶ ㅀ ㅄ ㅆ ㅈ ㅌ ㅍ ㅎ: names and nouns hardly end in these before an 아 or 어. */
const VERB_FINALS = [6, 15, 18, FINAL.ssangSiot, 22, 25, 26, 27]
const CLOSED_VERB = /[먹뿜찍믿얻읽늙입뽑웃씻벗받잡찾앉참닮알살놀울]$/
/** Among friends nothing but the verb itself tells it from a noun: 배려, 샤워, 올해 and 누나 end alike. */
const OPEN_VERB =
  /([려켜져셔쳐겨껴봐둬써돼줘]|[^샤타파]워|해|[기예]뻐|[고아]파|[바나]빠|슬퍼|[보붙줄]여|[각억신빛만끝떠어]나|[보지끝]내|(내려|올라|들어|돌아|찾아|[보놀하]러 ?)[가와])$/
const NOUN = /^(올|새|이|오|한|방|피|화)해$|[배격우염고]려$/

/** The stem of a verb that ends a sentence. */
export function stemOf(word: string): string | null {
  if (word === '안다') return '알'
  const plain = /^(.*?[가-힣])(습니다|는다|니다|다)$/.exec(word)
  if (plain) {
    const [, stem = '', ending = ''] = plain
    const { final } = lettersOf(stem.slice(-1))
    if (ending === '습니다' || ending === '는다') return stem
    const isDrawn = final === (ending === '니다' ? FINAL.bieup : FINAL.nieun)
    if (isDrawn) return changed(stem, { final: FINAL.none })
    return ending === '다' && (final !== FINAL.none || /([하프쁘]|멋지)$/.test(stem)) ? stem : null
  }
  const said = word.replace(/요$/, '')
  const isPolite = said !== word
  const [, closed] = /^(.*[가-힣])[아어]$/.exec(said) ?? []
  const final = closed ? lettersOf(closed.slice(-1)).final : FINAL.none
  if (closed && final !== FINAL.none)
    return isPolite || VERB_FINALS.includes(final) || CLOSED_VERB.test(closed) ? closed : null
  if (!said || lettersOf(said.slice(-1)).final !== FINAL.none) return null
  return isPolite || (OPEN_VERB.test(said) && !NOUN.test(said)) ? uncontracted(said) : null
}
